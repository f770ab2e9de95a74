namespace Foothold.Client;

/// <summary>
/// Copies of one template that come and go, so that nothing has to be created in the middle of a battle. Normally one is
/// always free, and another is created if need be. In a ring the number is fixed, and the oldest copy is reused.
/// </summary>
public sealed partial class PoolManager
{
    Template? obj;
    SceneObject? pool;
    List<SceneObject> listObj = [];
    List<SceneObject> listPopObject = [];
    bool recycle;
    int nowArr;

    /// <summary>How many seconds each copy plays.</summary>
    internal float? Duration;

    /// <param name="transform">The parent of the object that holds all copies.</param>
    /// <param name="recycle">Whether to make the pool a ring.</param>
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

    /// <summary>Returns a copy that is already in its place when it starts playing.</summary>
    internal SceneObject? PopObject(Vector3 position, float size) => Pop(position, size);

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
        return listObj[i].OrNull();
    }

    /// <summary>Returns the copy that has been free for longest; null if none is free.</summary>
    SceneObject? TakeFree()
    {
        while (listObj.Count > 0)
        {
            var one = listObj[0];
            listObj.RemoveAt(0);
            if (!one.Exists())
                continue;
            one.Require<PoolCrt>().IsFree = false;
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

    /// <summary>Takes a copy back. One that is already free is ignored, or it would be handed out twice.</summary>
    public void PushObject(SceneObject? obj)
    {
        if (!obj.Exists() || !pool.Exists())
            return;
        if (!recycle)
        {
            var link = obj.Require<PoolCrt>();
            if (link.IsFree)
                return;
            link.IsFree = true;
            listObj.Add(obj);
            listPopObject.Remove(obj);
        }
        PutAway(obj);
    }

    public void AddList(SceneObject obj)
    {
        listObj.Add(obj);
        PutAway(obj);
    }

    void PutAway(SceneObject one)
    {
        if (one.Parent != pool)
            one.SetParent(pool);
        // A waiting marker must not keep its last target in memory, and that target's whole battle with it
        if (one.Get<Marker>() is { } marker)
            marker.To = null;
        one.LocalPosition = Vector3.Zero;
        one.Active = false;
    }

    public bool CheckObj(Template obj) => this.obj == obj;

    /// <summary>Frees every copy that is still a child of the holder.</summary>
    public void ResetPool()
    {
        listObj.Clear();
        if (!pool.Exists())
            return;
        listObj.AddRange(pool.Children);
        foreach (var one in listObj)
            one.Require<PoolCrt>().IsFree = true;
        listPopObject.RemoveAll(static one => one.IsDestroyed || one.Require<PoolCrt>().IsFree);
        for (var i = 0; i < listObj.Count; i++)
            listObj[i].Active = false;
    }

    /// <summary>Destroys the pool with all its copies.</summary>
    public void ClearPool()
    {
        listObj.Clear();
        pool.OrNull()?.Destroy();
    }
}
