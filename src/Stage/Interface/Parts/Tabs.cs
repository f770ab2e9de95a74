namespace Foothold.Stage;

/// <summary>Several pages in one place, each with its tab.</summary>
public sealed class Tabs : Component
{
    readonly ToggleGroup group = new();

    public event Action<int>? Chosen;

    public int Count => group.Toggles.Count;

    public int Selected
    {
        get => group.On is { } on ? group.IndexOf(on) : -1;
        set => group.Toggles[value].IsOn = true;
    }

    public Toggle this[int tab] => group.Toggles[tab];

    /// <summary>Says that something new waits behind a tab, or no longer.</summary>
    public void Mark(int tab, string text = "!") => this[tab].Object.NeedChild("Badge").Need<Badge>().Text = text;

    /// <summary>Says how many wait behind a tab; nothing when there are none.</summary>
    public void Mark(int tab, int waiting) => Mark(tab, waiting > 0 ? World.Language.Number(waiting) : "");

    internal void Add(string words, string icon, float width)
    {
        var index = Count;
        var tab = this.Put<Toggle>("Tab", toggle => toggle.Group = group).Wide(width);
        var row = tab.Row(12, new(18, 0), Align.Center, "Face").Fill();
        row.Picture(icon, 42);
        row.Text(words, Look.OnDark(Look.Body), Align.Center);
        tab.Badge().Object.Need<Box>().Position = new(-27, -3);
        tab.Object.Add<TabFace>();
        tab.Changed += on =>
        {
            if (on)
                Chosen?.Invoke(index);
        };
        if (index == 0)
            tab.IsOn = true;
    }
}
