namespace Foothold.Client;

/// <summary>A button that pulses while it is selected: the next tap on the field is for its squad or skill.</summary>
/// <param name="size">The scale up to which the button grows.</param>
public abstract class PulsingButton(float size) : Component
{
    const double PulseSeconds = 0.3;

    Tween? tn;

    public void BounceOn()
    {
        BounceOff();
        tn = World.Tweens.Scale(Object).To(new(size), PulseSeconds).Repeat(Loop.YoYo);
    }

    public void BounceOff()
    {
        tn?.Stop();
        Object.LocalScale = Vector3.One;
    }

    /// <summary>Redraws the button in its current state: a selected one looks different.</summary>
    public virtual void Show() { }
}
