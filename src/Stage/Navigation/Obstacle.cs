namespace Foothold.Stage;

/// <summary>
/// Something in people's way while it is enabled: it blocks all cells whose centre it covers. A soft one doesn't block any but
/// is walked around, such as somebody standing and firing. The size ignores scale and rotation.
/// </summary>
public sealed class Obstacle : Component
{
    /// <summary>The object's MoveCount when its cells were last blocked; -1 if they have to be checked again.</summary>
    int settledMoveCount = -1;

    Patch? blocked;

    public Vector3 Centre
    {
        get;
        set
        {
            field = value;
            settledMoveCount = -1;
        }
    }
    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            settledMoveCount = -1;
        }
    } = Vector3.One;
    public bool IsSoft
    {
        get;
        set
        {
            field = value;
            settledMoveCount = -1;
        }
    }

    Vector3 Middle => Object.Position + Centre;

    internal Crowd.Body BodyIn(Terrain terrain) =>
        new(Middle.X + terrain.ShiftX, Middle.Z + terrain.ShiftZ, 0, 0, MathF.Min(Size.X, Size.Z) / 2, true, true);

    /// <summary>Blocks the cells underneath, if they have changed.</summary>
    internal void Settle(Terrain terrain)
    {
        if (settledMoveCount == Object.MoveCount)
            return;
        settledMoveCount = Object.MoveCount;
        var covered = IsSoft ? (Patch?)null : Cover(terrain);
        if (covered == blocked)
            return;
        if (covered is { } next)
            terrain.Block(next);
        if (blocked is { } last)
            terrain.Open(last);
        blocked = covered;
    }

    internal void Leave(Terrain terrain)
    {
        if (blocked is { } last)
            terrain.Open(last);
        blocked = null;
        settledMoveCount = -1;
    }

    Patch Cover(Terrain terrain)
    {
        var (x, width) = Across(Middle.X + terrain.ShiftX, Size.X);
        var (z, depth) = Across(Middle.Z + terrain.ShiftZ, Size.Z);
        return new(x, z, width, depth);

        static (int First, int Count) Across(float middle, float size)
        {
            var first = (int)MathF.Ceiling(middle - size / 2 - 0.5f);
            return (first, (int)MathF.Floor(middle + size / 2 - 0.5f) - first + 1);
        }
    }

    protected override void OnEnabled() => World.Walkers.Add(this);

    protected override void OnDisabled() => World.Walkers.Remove(this);
}
