namespace Foothold.Client;

/// <summary>Shows how much the player has of a resource, and how full its stores are.</summary>
public sealed class Counter : Component
{
    public Label Amount { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;

    /// <summary>Shows the amount, in red if the stores are full. Resources without a limit have no bar.</summary>
    public void Show(string amount, float full = -1)
    {
        Amount.Text = amount;
        Amount.Style = Amount.Style.In(full >= 1 ? Theme.BadOnDark : Theme.White);
        Amount.Object.Require<Box>().Fill(60, 0, Object.Child("Plus") is null ? 15 : 60, full < 0 ? 0 : 14);
        Bar.Object.Active = full >= 0;
        Bar.Value = full;
    }
}
