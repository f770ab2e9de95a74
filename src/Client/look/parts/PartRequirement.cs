namespace Foothold.Client;

/// <summary>Shows how many of a part the player has, and how many are needed. Missing ones can be bought.</summary>
public sealed class PartRequirement : Component
{
    internal Surface Well = null!;
    internal Image Picture = null!;

    public Label Name { get; internal set; } = null!;
    public Label Amount { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;

    /// <summary>The button that buys the part; null if it can't be bought.</summary>
    public Button? Plus { get; internal set; }

    public void Show(string picture, string name, int held, int needed)
    {
        var isShort = held < needed;
        Picture.Picture = picture;
        Name.Text = name;
        Amount.Text = TFUtil.OutOf(held, needed);
        Amount.Style = Amount.Style.In(isShort ? Theme.Bad : Theme.Good);
        Bar.Value = needed > 0 ? Math.Min((float)held / needed, 1) : 1;
        Bar.Colour = isShort ? Theme.FillWarn : Theme.FillGood;
        if (Plus is not null)
            Plus.Object.Active = isShort;
        Well.Recipe = Recipes.Well(isShort ? Theme.BadPale : null);
    }
}
