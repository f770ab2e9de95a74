namespace Foothold.Client;

/// <summary>A key that breathes as long as the next tap on the field is meant for it.</summary>
/// <param name="size">How large it becomes.</param>
public abstract class BouncingKey(float size) : Component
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

    /// <summary>Draws it as it is now. In the player's hand it looks different.</summary>
    public virtual void Show() { }
}
