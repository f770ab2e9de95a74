namespace Foothold.Client;

/// <summary>A tracer: the streak of light from the muzzle to the point of impact.</summary>
public sealed class Trace : Component
{
    const float Speed = 32;

    /// <summary>The height at which tracers end: nobody aims at the feet.</summary>
    const float Height = 0.45f;

    readonly Flight flight = new();

    public void Fly(Vector3 from, Vector3 goal) => flight.Begin(Object, null, from, goal with { Y = Height }, Speed);

    protected override void OnFrame()
    {
        if (flight.Move(Clock.FrameTime))
            Object.Active = false;
    }
}
