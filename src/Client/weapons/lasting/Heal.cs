namespace Foothold.Client;

/// <summary>An area in which everyone on one side is healed for a while.</summary>
public sealed partial class Heal : Component, IFixedStep
{
    sealed class FieldState
    {
        public readonly List<Heal> shown = [];
    }

    static List<Collider> near => World.Current.Of<SearchResults<Heal>>();
    static List<Heal> shown => Site.Now.Of<FieldState>().shown;

    public const string Path = "Weapon Prefabs/heal";

    /// <summary>How many seconds the area heals.</summary>
    float healTimer = 2;

    /// <summary>Seconds between two heals.</summary>
    float speed = 0.5f;
    float range;
    float dmg;
    SceneObject? attacker;
    PoolManager? signs;
    bool isShown;

    protected override void OnCreated()
    {
        if (qz_bundlemanager.GetSafePrefab("FX/Mark_Environment/fx_Healed") is { } template)
            signs = BoomPrefabMng.Instance.SetBoomEffect(template);
    }

    public void SetTimer(float _timer, float _speed)
    {
        healTimer = _timer;
        speed = _speed;
    }

    public void Init(Vector3 _targetPosi, float _range, float _dmg, SceneObject? _attacker)
    {
        range = _range;
        dmg = _dmg;
        attacker = _attacker;
        Place(_targetPosi);
        Run(HealLoop());
    }

    /// <summary>Shows the area in a replay, where it heals nobody.</summary>
    public void RecordInit(Vector3 _targetPosi, float _range, SceneObject? _attacker) => Init(_targetPosi, _range, 0, _attacker);

    void Place(Vector3 position)
    {
        Object.Position = position;
        Object.LocalScale = new(MathF.Max(0.5f, range));
        Object.Restart();
        // If several medics heal in the same place, only one light is shown: together they would outshine the people
        shown.RemoveAll(area => area == this || !area.Exists() || !area.Object.ActiveInTree);
        isShown = !shown.Exists(area => Vector3.DistanceSquared(area.Object.Position, position) < 1);
        if (isShown)
            shown.Add(this);
        foreach (var view in Object.GetInChildren<SpriteView>())
            view.Enabled = isShown;
        Object.Require<PoolCrt>().Remove(healTimer);
    }

    /// <summary>Heals a unit, and shows that if it was wounded.</summary>
    void HealUnit(Health unit)
    {
        if (isShown && unit.GetHealthPercentage() < 1)
            signs?.ShowOn(unit, speed);
        unit.Heal(dmg);
    }

    IEnumerator<Wait> HealLoop()
    {
        var rhythm = new FixedInterval(Clock);
        for (var left = healTimer; ; left -= speed)
        {
            var side = attacker.OrNull()?.Get<Health>()?.team ?? Health.Team.A;
            foreach (var collider in World.Space.InSphere(Object.Position, range, 1u << Layers.Unit, near))
                if (collider.Object.Get<Health>() is { } unit && unit.team == side)
                    HealUnit(unit);
            if (left <= speed)
                yield break;
            yield return rhythm.After(speed);
        }
    }
}
