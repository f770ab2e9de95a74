namespace Foothold.Stage;

/// <summary>Several pages sharing one place, with a tab for each.</summary>
public sealed class Tabs : Component
{
    readonly ToggleGroup group = new();

    public event Action<int>? SelectionChanged;

    public int Count => group.Toggles.Count;

    public int Selected
    {
        get => group.On is { } on ? group.IndexOf(on) : -1;
        set => group.Toggles[value].IsOn = true;
    }

    public Toggle this[int tab] => group.Toggles[tab];

    /// <summary>Marks a tab with something new, or removes the mark.</summary>
    public void Mark(int tab, string text = "!") => this[tab].Object.RequireChild("Badge").Require<Badge>().Text = text;

    /// <summary>Shows on a tab how many things are waiting there; nothing if there are none.</summary>
    public void Mark(int tab, int waiting) => Mark(tab, waiting > 0 ? World.Language.Number(waiting) : "");

    internal void Add(string words, string icon, float width)
    {
        var index = Count;
        var tab = this.Put<Toggle>("Tab", toggle => toggle.Group = group).Width(width);
        var row = tab.Row(12, new(18, 0), Align.Center, "Face").Fill();
        row.Picture(icon, 42);
        row.Text(words, Theme.OnDark(Theme.Body), Align.Center);
        tab.Badge().Object.Require<Box>().Position = new(-27, -3);
        tab.Object.Add<TabFace>();
        tab.Changed += on =>
        {
            if (!on)
                return;
            Object.GetInParents<Canvas>()?.TurnPage();
            SelectionChanged?.Invoke(index);
        };
        if (index == 0)
            tab.IsOn = true;
    }
}
