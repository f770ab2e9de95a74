namespace Foothold.Workshop.Tables;

/// <summary>Where a formula finds its names. What this place doesn't know is asked farther out.</summary>
public class Scope(Scope? outer = null)
{
    readonly Dictionary<string, object> names = [];

    public object this[string name]
    {
        get => Find(name) ?? throw new FormatException($"nothing is called \"{name}\"");
        set => names[name] = value;
    }

    public virtual object? Find(string name) => names.TryGetValue(name, out var value) ? value : outer?.Find(name);
}
