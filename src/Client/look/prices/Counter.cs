namespace Foothold.Client;

/// <summary>How much there is of a resource, and how full its stores are.</summary>
public sealed class Counter : Component
{
    public Label Amount { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;

    /// <summary>A full store shows its number in red. Resources without a limit have no bar.</summary>
    public void Show(string amount, float full = -1)
    {
        Amount.Text = amount;
        Amount.Style = Amount.Style.In(full >= 1 ? Theme.BadOnDark : Theme.White);
        Amount.Object.Require<Box>().Fill(60, 0, Object.Child("Plus") is null ? 15 : 60, full < 0 ? 0 : 14);
        Bar.Object.Active = full >= 0;
        Bar.Value = full;
    }
}
