namespace Foothold.Client;

/// <summary>A button that pulses while the next tap on the field is meant for it.</summary>
/// <param name="size">How large it grows.</param>
public abstract class PulsingButton(float size) : Component
{
    const double Seconds = 0.3;

    Tween? tn;

    public void BounceOn()
    {
        BounceOff();
        tn = World.Tweens.Scale(Object).To(new(size), Seconds).Repeat(Loop.YoYo);
    }

    public void BounceOff()
    {
        tn?.Stop();
        Object.LocalScale = Vector3.One;
    }

    /// <summary>Redraws it in its current state. While the player holds it, it looks different.</summary>
    public virtual void Show() { }
}
