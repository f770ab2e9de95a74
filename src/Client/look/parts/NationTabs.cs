namespace Foothold.Client;

/// <summary>One tab for each nation. The selected one is taller and shows the nation's colours brightly.</summary>
public sealed class NationTabs : Component
{
    readonly List<(Surface Face, SideColours Coat, Badge Badge)> tabs = [];

    public event Action<int>? SelectionChanged;

    public int Selected
    {
        get;
        set
        {
            if (field != value)
                Object.GetInParents<Canvas>()?.TurnPage();
            field = value;
            for (var i = 0; i < tabs.Count; i++)
            {
                var (face, colours, _) = tabs[i];
                face.Recipe = Recipes.Tab(i == value ? colours : colours with { Low = colours.Deep }, i == value);
                face.Height(i == value ? 72 : 63);
            }
        }
    } = -1;

    internal void Mark(int tab, int waiting) => tabs[tab].Badge.Count(waiting);

    internal void Add(SideColours colours)
    {
        var index = tabs.Count;
        var face = this.Surface(Recipes.Tab(colours, false), "Nation").Sized(102, 63);
        var button = face.Object.Add<Button>().Hint(Nations.NameOf(colours), Side.Above);
        button.Clicked += () => SelectionChanged?.Invoke(index);
        face.Emblem(colours).AnchorAt(.5f, .5f, 54, 54);
        var badge = face.Badge();
        // Held from below, it doesn't rise behind the window's X when the tab grows; further out the next tab would cover it
        badge.Object.Require<Box>().AnchorAt(1, 0, 0, 36, -3, 36);
        tabs.Add((face, colours, badge));
    }
}
