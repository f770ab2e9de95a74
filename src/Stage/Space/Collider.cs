namespace Foothold.Stage;

/// <summary>
/// The room that an object takes up, in the object's own measure. Queries find it by the object's layer. One that watches
/// layers is a trigger: no query finds it, but it tells which colliders of those layers come in and go out.
/// </summary>
public abstract class Collider : Component
{
    readonly Action moved;
    Volume volume;
    int moves = -1;

    /// <summary>Its place in the list of all.</summary>
    internal int Index = -1;

    /// <summary>It has moved since the last query.</summary>
    internal bool IsNoted;

    /// <summary>Whom a watching one holds.</summary>
    internal readonly List<Collider> Inside = [];

    private protected Collider() => moved = () => World.Space.Note(this);

    public Vector3 Centre
    {
        get;
        set => Reshape(out field, value);
    }

    /// <summary>A mask of layers. 0, as usual, makes it solid.</summary>
    public uint Watches { get; set; }

    /// <summary>Told at the physics step, in the order in which the others came to life.</summary>
    public event Action<Collider>? Entered;

    /// <summary>Told at the physics step, also when the other one was destroyed or switched off.</summary>
    public event Action<Collider>? Left;

    public Bounds Bounds => Volume.Bounds;

    internal ref readonly Volume Volume
    {
        get
        {
            if (moves == Object.Moves)
                return ref volume;
            volume = Measure(Object.Matrix);
            moves = Object.Moves;
            return ref volume;
        }
    }

    private protected abstract Volume Measure(in Matrix4x4 place);

    private protected void Reshape<T>(out T field, T value)
    {
        field = value;
        moves = -1;
        if (Index >= 0)
            World.Space.Note(this);
    }

    internal void Tell(bool entered, Collider other)
    {
        try
        {
            (entered ? Entered : Left)?.Invoke(other);
        }
        catch (Exception e)
        {
            Log.Error($"What follows a contact of {Object} with {other.Object} failed", e);
        }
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
        Inside.Clear();
    }
}
