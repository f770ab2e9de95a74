namespace Foothold.Client;

/// <summary>The pools of explosions: one for each kind, whatever causes it. They are destroyed with their field.</summary>
public sealed class BoomPrefabMng : Component
{
    static BoomPrefabMng? instance => World.The<BoomPrefabMng>();

    public List<PoolManager> pm = [];
    readonly List<(PoolManager Pool, SceneObject Effect, double Due)> burning = [];

    public static BoomPrefabMng Instance => instance.OrNull() ?? new SceneObject("Boom Folder").Add<BoomPrefabMng>();

    public PoolManager SetBoomEffect(Template template)
    {
        foreach (var known in pm)
            if (known.CheckObj(template))
                return known;
        var pool = new PoolManager();
        pool.InitPool(template, 1, Object, false);
        pm.Add(pool);
        return pool;
    }

    /// <param name="time">Seconds of game time until the explosion has burnt out.</param>
    public void RemoveBoomEffect(PoolManager m, SceneObject o, float time) => burning.Add((m, o, Clock.Time + time));

    protected override void OnFrame()
    {
        var kept = 0;
        for (var i = 0; i < burning.Count; i++)
            if (burning[i].Due > Clock.Time)
                burning[kept++] = burning[i];
            else
                burning[i].Pool.PushObject(burning[i].Effect);
        burning.RemoveRange(kept, burning.Count - kept);
    }
}
