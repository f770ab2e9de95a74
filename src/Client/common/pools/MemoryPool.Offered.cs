using System.Collections;

namespace Foothold.Client;

/// <summary>A fixed number of copies. Those that are in use can be walked through.</summary>
public class MemoryPool : IEnumerable<SceneObject>, IDisposable
{
    Item[] table = [];
    int num;

    sealed class Item(SceneObject one)
    {
        public readonly SceneObject Object = one;
        public bool active;

        public void Use(bool use)
        {
            if (active == use)
                return;
            active = use;
            Object.Active = use;
        }
    }

    public void Create(Template template, int count, SceneObject? pr) => CreateRd([template], count, pr);

    /// <summary>Each copy comes from any of the templates.</summary>
    public void CreateRd(Template[] templates, int count, SceneObject? pr)
    {
        Dispose();
        table = new Item[count];
        for (var i = 0; i < count; i++)
        {
            table[i] = new(templates[World.Current.Effects.Between(0, templates.Length)].Make(pr));
            table[i].Object.Active = false;
        }
    }

    /// <summary>The next in turn, whether or not it is in use.</summary>
    public SceneObject? NewItemOrder()
    {
        if (table.Length == 0)
            return null;
        if (num >= table.Length)
            num = 0;
        var item = table[num++];
        item.Use(true);
        return item.Object;
    }

    /// <summary>None while all are in use.</summary>
    public SceneObject? NewItem()
    {
        var item = Array.Find(table, static item => !item.active);
        item?.Use(true);
        return item?.Object;
    }

    public void RemoveItem(SceneObject one) => Array.Find(table, item => item.Object == one)?.Use(false);

    public void ClearItem()
    {
        foreach (var item in table)
            item.Use(false);
    }

    public void Dispose()
    {
        foreach (var item in table)
            item.Object.Destroy();
        table = [];
        GC.SuppressFinalize(this);
    }

    public IEnumerator<SceneObject> GetEnumerator() =>
        table.Where(static item => item.active).Select(static item => item.Object).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
