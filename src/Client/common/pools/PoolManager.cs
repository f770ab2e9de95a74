namespace Foothold.Client;

/// <summary>
/// Copies of one template that come and go, so that nothing has to be made in the middle of a battle. Usually there is always a
/// free one, and one more is made if need be. In a ring their number stays, and the oldest is taken over.
/// </summary>
public sealed partial class PoolManager
{
    Template? obj;
    SceneObject? pool;
    List<SceneObject> listObj = [];
    List<SceneObject> listPopObject = [];
    bool recycle;
    int nowArr;

    /// <summary>Seconds that a copy plays; all are alike.</summary>
    internal float? Length;

    /// <param name="transform">What the holder of all copies hangs on.</param>
    /// <param name="recycle">A ring.</param>
    public void InitPool(Template obj, int poolSize, SceneObject transform, bool recycle)
    {
        listObj = new(poolSize);
        listPopObject = [];
        this.recycle = recycle;
        this.obj = obj;
        pool = new(obj.Name, transform);
        for (var i = 0; i < poolSize; i++)
            if (recycle)
                AddList(Make(obj));
            else
                PushObject(Make(obj));
    }

    public SceneObject? PopObject() => Pop(null);

    /// <summary>One that begins to play there, as if it had always been there.</summary>
    internal SceneObject? PopObject(Vector3 place, float size) => Pop(place, size);

    SceneObject? Pop(Vector3? place, float? size = null)
    {
        if (obj is null || !pool.Exists())
            return null;
        var one = recycle ? NextOfRing() : TakeFree();
        if (one is null && !recycle)
        {
            one = Make(obj);
            if (place is not null)
                one.Active = false;
        }
        if (one is not null)
        {
            if (size is { } whole)
                one.LocalScale = new(whole);
            if (place is { } at)
                one.LocalPosition = at;
            one.Active = true;
        }
        if (one is not null && !recycle)
            listPopObject.Add(one);
        return one;
    }

    SceneObject? NextOfRing()
    {
        if (listObj.Count == 0)
            return null;
        var i = nowArr < listObj.Count ? nowArr : 0;
        nowArr = i + 1;
        return listObj[i].OrNone();
    }

    /// <summary>The one that has been free for longest.</summary>
    SceneObject? TakeFree()
    {
        while (listObj.Count > 0)
        {
            var one = listObj[0];
            listObj.RemoveAt(0);
            if (!one.Exists())
                continue;
            one.Need<PoolCrt>().IsFree = false;
            return one;
        }
        return null;
    }

    SceneObject Make(Template template)
    {
        var copy = template.Make(pool);
        copy.Add<PoolCrt>().Init(this);
        return copy;
    }

    /// <summary>Takes a copy back. One that is free already stays as it is, or it would be handed out twice.</summary>
    public void PushObject(SceneObject? obj)
    {
        if (!obj.Exists() || !pool.Exists())
            return;
        if (!recycle)
        {
            var link = obj.Need<PoolCrt>();
            if (link.IsFree)
                return;
            link.IsFree = true;
            listObj.Add(obj);
            listPopObject.Remove(obj);
        }
        Rest(obj);
    }

    public void AddList(SceneObject obj)
    {
        listObj.Add(obj);
        Rest(obj);
    }

    void Rest(SceneObject one)
    {
        if (one.Parent != pool)
            one.SetParent(pool);
        // A sign that waits must not keep its last owner in memory, and his whole battle with him
        if (one.Get<Marker>() is { } marker)
            marker.To = null;
        one.LocalPosition = Vector3.Zero;
        one.Active = false;
    }

    public bool CheckObj(Template obj) => this.obj == obj;

    /// <summary>Frees every copy that still hangs under the holder.</summary>
    public void ResetPool()
    {
        listObj.Clear();
        if (!pool.Exists())
            return;
        listObj.AddRange(pool.Children);
        foreach (var one in listObj)
            one.Need<PoolCrt>().IsFree = true;
        listPopObject.RemoveAll(static one => one.IsDestroyed || one.Need<PoolCrt>().IsFree);
        for (var i = 0; i < listObj.Count; i++)
            listObj[i].Active = false;
    }

    /// <summary>The end of the pool and all its copies.</summary>
    public void ClearPool()
    {
        listObj.Clear();
        pool.OrNone()?.Destroy();
    }
}
