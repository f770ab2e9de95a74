namespace Foothold.Client;

/// <summary>One tab for each nation. The chosen one is higher and wears its coat brightly.</summary>
public sealed class NationTabs : Component
{
    readonly List<(Surface Face, Coat Coat)> tabs = [];

    public event Action<int>? Chosen;

    public int Selected
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < tabs.Count; i++)
            {
                var (face, coat) = tabs[i];
                face.Recipe = Recipes.Tab(i == value ? coat : coat with { Low = coat.Deep }, i == value);
                face.High(i == value ? 72 : 63);
            }
        }
    } = -1;

    internal void Add(Coat coat)
    {
        var index = tabs.Count;
        var face = this.Surface(Recipes.Tab(coat, false), "Nation").Sized(102, 63);
        var key = face.Object.Add<Button>().Hint(Nations.NameOf(coat), Side.Above);
        key.Clicked += () => Chosen?.Invoke(index);
        face.Emblem(coat).Hang(.5f, .5f, 54, 54);
        tabs.Add((face, coat));
    }
}
