namespace Foothold.Client;

/// <summary>Walks through places in their order, then straight back to the first, for ever.</summary>
public sealed class Bg_Patrol : Component
{
    const float Near = 1e-10f;

    /// <summary>Units a second.</summary>
    public float speed = 1;
    public Vector3[] Locations = [];

    /// <summary>The place that it walks to.</summary>
    public int i;

    protected override void OnFrame()
    {
        if (Locations.Length == 0)
            return;
        var way = Locations[i] - Object.Position;
        if (way.LengthSquared() < Near)
            i = (i + 1) % Locations.Length;
        else
            Object.Position =
                way.Length() is var left && left <= speed * Clock.FrameTime
                    ? Locations[i]
                    : Object.Position + way * (speed * Clock.FrameTime / left);
    }
}
