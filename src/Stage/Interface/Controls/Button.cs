namespace Foothold.Stage;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control
{
    public event Action? Clicked;

    public override bool IsAnswered => base.IsAnswered || Clicked is not null;

    /// <summary>The same as a tap, from code. It works on a button that is switched off, too.</summary>
    public void Click() => Clicked?.Invoke();

    protected override void OnTapped()
    {
        base.OnTapped();
        Click();
    }
}
