namespace Foothold.Client;

/// <summary>So much of a part is there, and so much is needed. What is missing can be bought.</summary>
public sealed class Need : Component
{
    internal Surface Well = null!;
    internal Image Picture = null!;

    public Label Name { get; internal set; } = null!;
    public Label Amount { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;

    /// <summary>Some things can't be bought.</summary>
    public Button? Plus { get; internal set; }

    public void Show(string picture, string name, int held, int needed)
    {
        var isShort = held < needed;
        Picture.Picture = picture;
        Name.Text = name;
        Amount.Text = TFUtil.OutOf(held, needed);
        Amount.Style = Amount.Style.In(isShort ? Look.Bad : Look.Good);
        Bar.Value = needed > 0 ? Math.Min((float)held / needed, 1) : 1;
        Bar.Colour = isShort ? Look.FillWarn : Look.FillGood;
        if (Plus is not null)
            Plus.Object.Active = isShort;
        Well.Recipe = Recipes.Well(isShort ? Look.BadPale : null);
    }
}
