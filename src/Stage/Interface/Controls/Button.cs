namespace Foothold.Stage;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control
{
    const float SwingDistance = 6;
    const double SwingSeconds = 0.05;
    const int SwingCount = 4;

    public event Action? Clicked;

    public override bool HasHandler => base.HasHandler || Clicked is not null;

    /// <summary>Triggers the same as a tap, from code. It even works on a disabled button.</summary>
    public void Click() => Clicked?.Invoke();

    /// <summary>Shakes the button, because what it does isn't possible now.</summary>
    public void Refuse()
    {
        var box = Object.Require<Box>();
        var shaking = World.Tweens.Shift(box).Stop();
        box.Shift = new(-SwingDistance, 0);
        shaking.To(new(SwingDistance, 0), SwingSeconds).Repeat(Loop.YoYo, SwingCount).InRealTime().Then(() => box.Shift = Vector2.Zero);
    }

    protected override void OnTapped()
    {
        base.OnTapped();
        Click();
    }
}
