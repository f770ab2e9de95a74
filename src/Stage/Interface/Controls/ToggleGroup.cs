namespace Foothold.Stage;

/// <summary>Toggles that switch each other off.</summary>
public sealed class ToggleGroup
{
    readonly List<Toggle> toggles = [];

    public IReadOnlyList<Toggle> Toggles => toggles;

    public int IndexOf(Toggle toggle) => toggles.IndexOf(toggle);

    public Toggle? On { get; private set; }

    internal void Add(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.IsOn)
            Choose(toggle);
    }

    internal void Remove(Toggle toggle)
    {
        toggles.Remove(toggle);
        if (On == toggle)
            On = null;
    }

    internal void Choose(Toggle toggle)
    {
        On = toggle;
        foreach (var other in toggles)
            if (other != toggle)
                other.IsOn = false;
    }
}
