namespace Foothold.Stage;

/// <summary>The volume occupied by an object, in the object's own coordinates. Queries filter by the object's layer.</summary>
public abstract class Collider : Component
{
    readonly Action moved;
    Volume volume;
    int measuredMoveCount = -1;

    /// <summary>The collider's index in the list of all colliders.</summary>
    internal int Index = -1;

    /// <summary>Whether the collider's bounds have changed since the last query.</summary>
    internal bool IsOutdated;

    private protected Collider() => moved = () => World.Space.MarkOutdated(this);

    public Vector3 Centre
    {
        get;
        set => Reshape(out field, value);
    }

    public Bounds Bounds => Volume.Bounds;

    internal ref readonly Volume Volume
    {
        get
        {
            if (measuredMoveCount == Object.MoveCount)
                return ref volume;
            volume = Measure(Object.Matrix);
            measuredMoveCount = Object.MoveCount;
            return ref volume;
        }
    }

    private protected abstract Volume Measure(in Matrix4x4 place);

    private protected void Reshape<T>(out T field, T value)
    {
        field = value;
        measuredMoveCount = -1;
        if (Index >= 0)
            World.Space.MarkOutdated(this);
    }

    protected override void OnEnabled()
    {
        Object.HasMoved += moved;
        World.Space.Add(this);
    }

    protected override void OnDisabled()
    {
        Object.HasMoved -= moved;
        World.Space.Remove(this);
    }
}
