namespace Foothold.Stage;

/// <summary>Finding things in the scene tree.</summary>
public sealed partial class World
{
    /// <summary>An active object by name, or by its path from the root: "/UIRoot/Popup".</summary>
    public SceneObject? Find(string nameOrPath)
    {
        if (!nameOrPath.StartsWith('/'))
            return Names.FirstActive(nameOrPath);
        var parts = nameOrPath[1..].Split('/', 2);
        foreach (var root in Scenes.Roots)
            if (
                root.Name == parts[0]
                && root.ActiveInTree
                && (parts.Length == 1 ? root : root.Child(parts[1])) is { ActiveInTree: true } match
            )
                return match;
        return null;
    }

    public SceneObject? FindTag(string tag) => Tags.FirstActive(tag);

    public IEnumerable<SceneObject> FindAllTagged(string tag) => Tags.AllActive(tag);

    /// <summary>All components of this kind, roots first.</summary>
    public IEnumerable<T> All<T>(bool alsoInactive = false)
        where T : class => Scenes.Roots.SelectMany(root => root.GetInChildren<T>(alsoInactive));
}
