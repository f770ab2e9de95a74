namespace Foothold.Client;

/// <summary>Falls from a plane, and hurts whoever is below, of whatever side.</summary>
public sealed class Bomb : Component, ISteady
{
    const string UsualBlast = "FX_1/33_EFX_DST_BLD02";
    const float Ground = 1;

    public Template? boomEft;
    public Sound? boomSound;
    public float gravity = 10;
    public float dmg;
    public float dmgRange;
    public bool deleteObj;
    public Weapon.Property? wp;
    readonly List<Collider> found = [];
    PoolManager? m;
    PoolManager? boomPool;

    protected override void OnCreated()
    {
        if ((boomEft ?? qz_bundlemanager.GetSafePrefab(UsualBlast)) is { } blast)
            boomPool = BoomPrefabMng.Instance.SetBoomEffect(blast);
    }

    public void Init(PoolManager _m, Weapon.Property _wp)
    {
        m = _m;
        wp = _wp;
        dmg = _wp.damageShot;
        dmgRange = _wp.damageRange;
        deleteObj = false;
    }

    protected override void OnPhysicsStep()
    {
        if (deleteObj || wp is null)
            return;
        var place = Object.Position;
        Object.Position = place with { Y = place.Y * (1 - (float)Clock.Step * gravity) };
        if (Object.Position.Y <= Ground)
            RemovePool();
    }

    /// <summary>It goes off where it is.</summary>
    public void RemovePool()
    {
        deleteObj = true;
        var place = Object.Position with { Y = 0 };
        if (boomSound is not null)
            SoundMng.inst.OrNone()?.Effect(boomSound, 1, 100);
        if (boomPool?.Show(place) is not null)
            Effect.Instance.BombMark(place, dmgRange);
        Run(AddDmgCrt(place));
    }

    IEnumerator<Wait> AddDmgCrt(Vector3 place)
    {
        foreach (var view in Object.GetInChildren<SpriteView>())
            view.Enabled = false;
        World.Space.InSphere(place, dmgRange, Layers.Fighting, found);
        found.Sort(
            (a, b) => Vector3.DistanceSquared(a.Object.Position, place).CompareTo(Vector3.DistanceSquared(b.Object.Position, place))
        );
        for (var i = 0; i < found.Count; i++)
        {
            if (!found[i].Exists() || found[i].Object.Get<Health>() is not { } one)
                continue;
            one.AddDamage(dmg, place, Vector3.Zero, wp);
            // Many at once would cost a frame
            if (i % 3 == 0)
                yield return Wait.Frame;
        }
        foreach (var view in Object.GetInChildren<SpriteView>())
            view.Enabled = true;
        m!.PushObject(Object);
    }
}
