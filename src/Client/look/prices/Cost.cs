namespace Foothold.Client;

/// <summary>
/// Shows a price. If the player can't pay it, it also shows how much is missing and offers to buy the rest; the button for the
/// purchase itself stays enabled.
/// </summary>
public sealed class Cost : Component
{
    public Label Amount { get; internal set; } = null!;
    public Label Missing { get; internal set; } = null!;
    public Button Plus { get; internal set; } = null!;
    internal Component Words = null!;

    /// <param name="canBuy">Whether to offer what is missing.</param>
    public void Show(string amount, string missing = "", bool canBuy = true)
    {
        var isShort = missing.Length > 0;
        Amount.Text = amount;
        Missing.Text = missing;
        Amount.Style = Amount.Style.In(isShort ? Theme.Bad : Theme.Ink);
        Missing.Object.Active = isShort;
        Plus.Object.Active = isShort && canBuy;
        Words.Fill(54, 0, isShort && canBuy ? 48 : 12);
        Object.Require<Surface>().Recipe = Recipes.Well(isShort ? Theme.BadPale : null);
    }
}
