namespace Foothold.Client;

/// <summary>What the eye sees of a shot: a streak of light from the muzzle to where it hits.</summary>
public sealed class Trace : Component
{
    const float Speed = 32;
    const float Height = 0.45f;

    Vector3 to;
    float left;

    public void Fly(Vector3 from, Vector3 goal)
    {
        // Nobody shoots at feet
        to = goal with
        {
            Y = Height,
        };
        left = Vector3.Distance(from, to);
        Object.Rotation = Angles.Towards(to - from);
    }

    protected override void OnFrame()
    {
        var step = Speed * Clock.FrameTime;
        if (left <= step)
        {
            Object.Active = false;
            return;
        }
        left -= step;
        Object.Position += Vector3.Normalize(to - Object.Position) * step;
    }
}
