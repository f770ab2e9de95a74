using System.Collections;

namespace Foothold.Client;

/// <summary>A fixed number of copies. The visible ones are in use, and can be enumerated.</summary>
public class MemoryPool : IEnumerable<SceneObject>, IDisposable
{
    SceneObject[] table = [];
    int num;

    public void Create(Template template, int count, SceneObject? pr) => CreateRd([template], count, pr);

    /// <summary>Creates each copy from a random one of the templates.</summary>
    public void CreateRd(Template[] templates, int count, SceneObject? pr)
    {
        Dispose();
        table = [.. Enumerable.Range(0, count).Select(_ => World.Current.CosmeticDice.Pick(templates).Make(pr))];
        ClearItem();
    }

    /// <summary>Returns the next copy in turn, whether or not it is in use.</summary>
    public SceneObject? NewItemOrder()
    {
        if (table.Length == 0)
            return null;
        num = num < table.Length ? num : 0;
        return Use(table[num++]);
    }

    /// <summary>Returns a free copy; null while all are in use.</summary>
    public SceneObject? NewItem() => Use(Array.Find(table, static one => !one.Active));

    static SceneObject? Use(SceneObject? one)
    {
        one?.Active = true;
        return one;
    }

    public void RemoveItem(SceneObject one) => Array.Find(table, item => item == one)?.Active = false;

    public void ClearItem() => Array.ForEach(table, static one => one.Active = false);

    public void Dispose()
    {
        Array.ForEach(table, static one => one.Destroy());
        table = [];
        GC.SuppressFinalize(this);
    }

    public IEnumerator<SceneObject> GetEnumerator() => table.Where(static one => one.Active).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
