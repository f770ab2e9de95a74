namespace Foothold.Client;

/// <summary>Shakes the camera when something large falls.</summary>
public sealed class CameraShake : Component
{
    const double ShakeSeconds = 0.5;
    const float Degrees = 0.2f;
    const int JoltsPerSecond = 10;

    Tween? tn;

    public bool shaking;

    public void Shake(float velocity)
    {
        tn?.Stop();
        shaking = true;
        tn = World.Tweens.Rotation(Object).Shake(new(velocity * Degrees), ShakeSeconds, JoltsPerSecond).Then(() => shaking = false);
    }
}
