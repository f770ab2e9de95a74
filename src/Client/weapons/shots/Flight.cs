namespace Foothold.Client;

/// <summary>The path of a projectile from the muzzle to its target: straight or in an arc, at a constant acceleration.</summary>
sealed class Flight
{
    const float ArrivalDistance = 0.05f;
    const float MinLength = 0.001f;

    SceneObject? projectile;
    SceneObject? lifted;
    float length;
    float height;
    float swing;
    float speed;
    float acceleration;
    float flown;

    public Vector3 From { get; private set; }
    public Vector3 To { get; private set; }
    public bool IsOver { get; private set; } = true;

    /// <param name="lifted">
    /// The part of the projectile that rises while the rest, such as its shadow, stays on the ground. If null, the whole
    /// object rises.
    /// </param>
    /// <param name="acceleration">The acceleration per second.</param>
    /// <param name="height">The height of the arc at its midpoint.</param>
    /// <param name="swing">How far the lifted part swings to the right, and then to the left, if the projectile faces its target.</param>
    public void Begin(
        SceneObject projectile,
        SceneObject? lifted,
        Vector3 from,
        Vector3 to,
        float speed,
        float acceleration = 0,
        float height = 0,
        float swing = 0
    )
    {
        this.projectile = projectile;
        this.lifted = lifted;
        this.speed = speed;
        this.acceleration = acceleration;
        this.height = height;
        this.swing = swing;
        From = from;
        To = to;
        length = LengthOf(from, to);
        flown = 0;
        IsOver = false;
        Place(0);
        // Points the projectile upwards, along the start of its arc
        (lifted ?? projectile).Rotation = Angles.Towards(to - from + new Vector3(0, MathF.PI * height, 0));
    }

    /// <summary>Returns the length of the flight, which is never zero.</summary>
    public static float LengthOf(Vector3 from, Vector3 to) => MathF.Max(Vector3.Distance(from, to), MinLength);

    /// <summary>Moves the projectile. Returns true when it has just arrived.</summary>
    public bool Move(float seconds)
    {
        if (IsOver)
            return false;
        flown += speed * seconds;
        speed += acceleration * seconds;
        var seen = lifted ?? projectile!;
        var before = seen.Position;
        Place(MathF.Min(1, flown / length));
        if (height != 0 && Vector3.DistanceSquared(seen.Position, before) > MinLength)
            seen.Rotation = Angles.Towards(seen.Position - before);
        return IsOver = length - flown < ArrivalDistance;
    }

    void Place(float part)
    {
        var ground = Vector3.Lerp(From, To, part);
        var up = MathF.Max(0, ground.Y + MathF.Sin(MathF.PI * part) * height);
        if (lifted is null)
            projectile!.Position = ground with { Y = up };
        else
        {
            projectile!.Position = ground with { Y = 0 };
            lifted.LocalPosition = new(MathF.Sin(2 * MathF.PI * part) * swing, up, 0);
        }
    }
}
