namespace Foothold.Stage;

/// <summary>One float of a vector or colour.</summary>
sealed class AnimatedAxis(Animated whole, int axis) : Animated
{
    internal override Animated Whole => whole.Whole;
    internal override int Axis => axis;

    internal override Vector4 Read(Thing owner) => new(whole.Read(owner)[axis], 0, 0, 0);

    internal override void Write(Thing owner, Vector4 value)
    {
        var all = whole.Read(owner);
        all[axis] = value.X;
        whole.Write(owner, all);
    }
}
