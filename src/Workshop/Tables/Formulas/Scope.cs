namespace Foothold.Workshop.Tables;

/// <summary>Resolves the names in a formula. Unknown names are looked up in the enclosing scope.</summary>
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
