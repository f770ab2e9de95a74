namespace Foothold.Stage;

/// <summary>
/// Walks over the field: round what is blocked, past others, and as near to its destination as anybody can get. To a house it
/// goes up to the wall. It moves its object at the physics steps and never turns it; the velocity tells where to look.
/// </summary>
public sealed partial class Walker : Component
{
    Vector3? destination;

    /// <summary>Units a second.</summary>
    public float Speed { get; set; } = 1.5f;

    public float Radius { get; set; } = 0.3f;

    /// <summary>So far from its destination it stands still.</summary>
    public float StoppingDistance { get; set; }

    /// <summary>Stands, and keeps its destination.</summary>
    public bool IsStopped { get; set; }

    /// <summary>Null is none. Switched off, it forgets where it wanted to go.</summary>
    public Vector3? Destination
    {
        get => destination;
        set => GoTo(value);
    }

    /// <summary>What is left of the way, or of as much of it as can be walked.</summary>
    public float Remaining { get; private set; }

    /// <summary>It has come as near to its destination as houses and others let it.</summary>
    public bool HasArrived => isThere;

    /// <summary>Here it could stay: it crowds nobody who stays, and nobody behind it waits for it to get on.</summary>
    public bool HasRoom { get; private set; } = true;

    /// <summary>Units a second; zero while it stands, whoever pushes it.</summary>
    public Vector3 Velocity => new(speedX, 0, speedZ);

    protected override void OnEnabled() => World.Walkers.Add(this);

    protected override void OnDisabled()
    {
        World.Walkers.Remove(this);
        speedX = 0;
        speedZ = 0;
        Destination = null;
    }
}
