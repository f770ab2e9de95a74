namespace Foothold.Stage;

/// <summary>
/// Walks across the field: around obstacles, past other people, and as close to its destination as possible. A building is
/// approached up to its wall. It moves its object on physics steps and never rotates it; use the velocity for that.
/// </summary>
public sealed partial class Walker : Component
{
    Vector3? destination;

    /// <summary>The walker's normal speed, in units per second.</summary>
    public float Speed { get; set; } = 1.5f;

    public float Radius { get; set; } = 0.3f;

    /// <summary>The distance from its destination at which the walker stops.</summary>
    public float StoppingDistance { get; set; }

    /// <summary>Whether the walker is stopped. Its destination stays the same.</summary>
    public bool IsStopped { get; set; }

    /// <summary>Where the walker wants to go; null for nowhere. Disabling the walker clears it.</summary>
    public Vector3? Destination
    {
        get => destination;
        set => GoTo(value);
    }

    /// <summary>The remaining distance, or as much of it as can be walked.</summary>
    public float Remaining { get; private set; }

    /// <summary>Whether the walker has come as close to its destination as buildings and other people allow.</summary>
    public bool HasArrived { get; private set; }

    /// <summary>Whether the walker could stay here, without being in anyone's way.</summary>
    public bool HasRoom { get; private set; } = true;

    /// <summary>The current speed in units per second. It is zero while the walker is standing, even if others push it.</summary>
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
