namespace Foothold.Stage;

/// <summary>Objects by name or by tag, in order of creation.</summary>
sealed class ObjectIndex
{
    readonly Dictionary<string, List<SceneObject>> entries = [];

    public void Add(string key, SceneObject one)
    {
        if (!entries.TryGetValue(key, out var list))
        {
            list = [];
            entries.Add(key, list);
        }
        list.Add(one);
    }

    public void Remove(string key, SceneObject one)
    {
        if (entries.TryGetValue(key, out var list) && list.Remove(one) && list.Count == 0)
            entries.Remove(key);
    }

    public SceneObject? FirstActive(string key) => entries.TryGetValue(key, out var list) ? list.Find(one => one.ActiveInTree) : null;

    public IEnumerable<SceneObject> AllActive(string key) =>
        entries.TryGetValue(key, out var list) ? list.Where(one => one.ActiveInTree).ToArray() : [];
}
