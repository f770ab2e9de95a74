namespace Foothold.Stage;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control
{
    const float Sway = 6;
    const double Swing = 0.05;
    const int Swings = 4;

    public event Action? Clicked;

    public override bool HasHandler => base.HasHandler || Clicked is not null;

    /// <summary>Triggers the same as a tap, from code. It even works on a disabled button.</summary>
    public void Click() => Clicked?.Invoke();

    /// <summary>Shakes the button: that isn't possible now.</summary>
    public void Refuse()
    {
        var box = Object.Require<Box>();
        var shaking = World.Tweens.Shift(box).Stop();
        box.Shift = new(-Sway, 0);
        shaking.To(new(Sway, 0), Swing).Repeat(Loop.YoYo, Swings).InRealTime().Then(() => box.Shift = Vector2.Zero);
    }

    protected override void OnTapped()
    {
        base.OnTapped();
        Click();
    }
}
