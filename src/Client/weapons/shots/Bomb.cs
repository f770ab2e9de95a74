namespace Foothold.Client;

/// <summary>A bomb that falls from a plane, and hurts everyone near its point of impact, on either side.</summary>
public sealed partial class Bomb : Component, IFixedStep
{
    const string DefaultBlast = "FX_1/33_EFX_DST_BLD02";
    const float ExplosionHeight = 1;

    public Template? boomEft;
    public Sound? boomSound;

    /// <summary>How fast the bomb falls: the loss of height per second, as a multiple of its current height.</summary>
    public float gravity = 10;

    /// <summary>Whether the bomb has landed.</summary>
    public bool deleteObj;

    public Weapon.Property? wp;
    readonly List<Collider> victims = [];
    PoolManager? m;
    PoolManager? boomPool;

    protected override void OnCreated()
    {
        if ((boomEft ?? qz_bundlemanager.GetSafePrefab(DefaultBlast)) is { } blast)
            boomPool = BoomPrefabMng.Instance.SetBoomEffect(blast);
    }

    public void Init(PoolManager _m, Weapon.Property _wp)
    {
        m = _m;
        wp = _wp;
        deleteObj = false;
    }

    protected override void OnPhysicsStep()
    {
        if (deleteObj || wp is null)
            return;
        var position = Object.Position;
        Object.Position = position with { Y = position.Y * (1 - (float)Clock.Step * gravity) };
        if (Object.Position.Y <= ExplosionHeight)
            RemovePool();
    }

    /// <summary>Makes the bomb explode where it is.</summary>
    public void RemovePool()
    {
        deleteObj = true;
        var position = Object.Position with { Y = 0 };
        SoundMng.inst.OrNull()?.Effect(boomSound, 1, 100);
        if (boomPool?.Show(position) is not null)
            Effect.Instance.BombMark(position, wp!.damageRange);
        Show(false);
        Run(AddDmgCrt(position));
    }

    /// <summary>Hurts everyone near the point of impact, the nearest first.</summary>
    IEnumerator<Wait> AddDmgCrt(Vector3 position)
    {
        World.Space.InSphere(position, wp!.damageRange, Layers.Fighting, victims);
        victims.Sort(
            (a, b) => Vector3.DistanceSquared(a.Object.Position, position).CompareTo(Vector3.DistanceSquared(b.Object.Position, position))
        );
        return Blast.Hurt(victims, wp, null, ReturnToPool);
    }

    void ReturnToPool()
    {
        Show(true);
        m!.PushObject(Object);
    }

    void Show(bool visible)
    {
        foreach (var view in Object.GetInChildren<SpriteView>())
            view.Enabled = visible;
    }
}
