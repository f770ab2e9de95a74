namespace Foothold.Stage;

/// <summary>Templates by path, for code that names them.</summary>
public sealed class Templates
{
    readonly Dictionary<string, Template> known = [];
    readonly Dictionary<string, Template> names = new(StringComparer.OrdinalIgnoreCase);

    public IEnumerable<Template> All => known.Values;

    public void Add(Template template)
    {
        if (!known.TryAdd(template.Path, template))
            throw new ArgumentException($"Two templates are called {template.Path}.");
        names.TryAdd(template.Name, template);
    }

    public void Add(string path, Action<SceneObject> build, Action<SceneObject>? sample = null) =>
        Add(new Template(path, build) { Sample = sample });

    public Template? Find(string path) => known.GetValueOrDefault(path);

    /// <summary>Finds a template by the last part of its path, ignoring case; if there are several, the one added first.</summary>
    public Template? FindByName(string name) => names.GetValueOrDefault(name);
}
