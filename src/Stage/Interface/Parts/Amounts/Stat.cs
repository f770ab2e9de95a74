namespace Foothold.Stage;

/// <summary>A value, and the one that follows it.</summary>
public sealed class Stat : Component
{
    public const float High = 60;
    public const float Flat = 42;

    public Image Icon { get; internal set; } = null!;
    public Label Name { get; internal set; } = null!;
    public Label Now { get; internal set; } = null!;

    /// <summary>What something else adds to it.</summary>
    public Label Bonus { get; internal set; } = null!;
    public Label Next { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;
    internal Image Arrow = null!;

    /// <summary>More of it is no gain.</summary>
    public void ShowAsPrice()
    {
        Next.Style = Next.Style.In(Look.Ink);
        Bar.OtherColour = Look.FillWarn;
    }

    /// <summary>
    /// Part and more are the lengths of the bar today and later. A value that has no most has no bar, and needs less room.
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
        this.High(part > 0 ? High : Flat);
        Icon.Hang(0, .5f, part > 0 ? 48 : 39, part > 0 ? 48 : 39, part > 0 ? 3 : 7.5f);
    }
}
