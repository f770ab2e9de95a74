namespace Foothold.Client;

/// <summary>Walks from one place to the next, then straight back to the first, for ever.</summary>
public sealed class Bg_Patrol : Component
{
    const float ArrivalDistance = 1e-5f;

    /// <summary>The figure's speed, in units per second.</summary>
    public float speed = 1;
    public Vector3[] Locations = [];

    /// <summary>The index of the place to which the figure is walking.</summary>
    public int i;

    protected override void OnFrame()
    {
        if (Locations.Length == 0)
            return;
        var direction = Locations[i] - Object.Position;
        var left = direction.Length();
        var step = speed * Clock.FrameTime;
        if (left < ArrivalDistance)
            i = (i + 1) % Locations.Length;
        else if (left <= step)
            Object.Position = Locations[i];
        else
            Object.Position += direction * (step / left);
    }
}
