namespace Foothold.Stage;

/// <summary>A value, and the one after an upgrade.</summary>
public sealed class Stat : Component
{
    public const float Height = 60;
    public const float Flat = 42;

    public Image Icon { get; internal set; } = null!;
    public Label Name { get; internal set; } = null!;
    public Label Now { get; internal set; } = null!;

    /// <summary>The bonus from equipment and the like.</summary>
    public Label Bonus { get; internal set; } = null!;
    public Label Next { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;
    internal Image Arrow = null!;

    /// <summary>Shows the value as a price, where a higher one isn't an improvement.</summary>
    public void ShowAsPrice()
    {
        Next.Style = Next.Style.In(Theme.Ink);
        Bar.OtherColour = Theme.FillWarn;
    }

    /// <summary>
    /// Part and more are the current and the future length of the bar. A value without a maximum has no bar, and takes up less
    /// space.
    /// </summary>
    public void Show(string now, string next = "", float part = 0, float more = 0, string bonus = "")
    {
        Now.Text = now;
        Next.Text = next;
        Bonus.Text = bonus;
        Arrow.Object.Active = next.Length > 0;
        Next.Object.Active = next.Length > 0;
        Bonus.Object.Active = bonus.Length > 0;
        Bar.Object.Active = part > 0;
        Bar.Value = part;
        Bar.Other = more;
        this.Height(part > 0 ? Height : Flat);
        Icon.AnchorAt(0, .5f, part > 0 ? 48 : 39, part > 0 ? 48 : 39, part > 0 ? 3 : 7.5f);
    }
}
