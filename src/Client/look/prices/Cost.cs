namespace Foothold.Client;

/// <summary>A price. If it can't be paid it says how much is missing and offers the rest; the key that needs it stays usable.</summary>
public sealed class Cost : Component
{
    public Label Amount { get; internal set; } = null!;
    public Label Missing { get; internal set; } = null!;
    public Button Plus { get; internal set; } = null!;
    internal Component Words = null!;

    public void Show(string amount, string missing = "")
    {
        var isShort = missing.Length > 0;
        Amount.Text = amount;
        Missing.Text = missing;
        Amount.Style = Amount.Style.In(isShort ? Look.Bad : Look.Ink);
        Missing.Object.Active = Plus.Object.Active = isShort;
        Words.Fill(69, 0, isShort ? 54 : 12);
        Object.Need<Surface>().Recipe = Recipes.Well(isShort ? Look.BadPale : null);
    }
}
