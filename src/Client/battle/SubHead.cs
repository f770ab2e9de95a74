namespace Foothold.Client.pell;

/// <summary>
/// The smaller turrets of a large tank. Each has its own target: it turns there step by step and fires a burst, whatever the
/// large gun does.
/// </summary>
public sealed partial class SubHead : Component, ISteady
{
    /// <summary>One row serves all.</summary>
    const int Row = 50;
    const int Landwards = 2;
    const double checktime = 1;
    const double TurnSeconds = 0.05;

    public sealed class Head
    {
        public int uid;
        public int idx;
        public int shootNum;
        public int bulletNum;
        public int dirHeadSnap = Landwards;
        public SceneObject? target;
        public SceneObject? muzzle;
        public Health? targetHealth;
        public required SpriteView head;

        /// <summary>At rest, and while it kicks.</summary>
        public SpriteSet[] steps = [];
        public Template? muzzlePrefab;
        public Template? weaponPrefab;
        public PoolManager poolWeapon = new();
        public SpecSubWeapon.Info? info;
        public Weapon.Property property = new();
        public float radius;
        public float atkSpeed;
        public float reloadTime;
        public double reloadTimer;
        public Weapon.Wtype wType;
        public Sound? attackSound;
        internal Routine? turn;
    }

    public readonly List<Head> subHeads = [];
    static readonly List<Collider> near = [];
    UnitBattle? unitBattle;

    /// <summary>When the next one may look around: they take turns.</summary>
    double timer;

    public void Init()
    {
        unitBattle = Get<UnitBattle>();
        timer = Clock.StepTime;
        for (var i = 0; i < subHeads.Count; i++)
        {
            var h = subHeads[i];
            h.uid = Row;
            h.idx = i;
            h.info = SpecSubWeapon.GetInfo(Row);
            h.target = null;
            h.targetHealth = null;
            // Without numbers it stays idle
            if (Weapon.ConvertSpecSubHeadToWeapon(h.info, null, unitBattle!.level) is not { } property)
            {
                Log.Error($"해더의 (uid : {h.uid}) 정보가 없습니다.");
                h.info = null;
                continue;
            }
            h.property = property;
            h.shootNum = h.info!.shootNum;
            h.bulletNum = h.info.shootNum;
            h.reloadTimer = 0;
            h.reloadTime = h.info.attackDelay;
            h.radius = h.info.atkMaxRange;
            h.atkSpeed = h.info.atkSpeed;
            Load(h);
            Run(HeadMove(h));
        }
    }

    static void Load(Head h)
    {
        if (h.weaponPrefab is not null)
            h.poolWeapon = WeaponPrefabMng.Instance.PoolOf(h.weaponPrefab);
        h.wType = Weapon.KindOf(h.poolWeapon, h.wType);
        SetHeadDir(h, Landwards);
    }

    static void SetHeadDir(Head h, int side) => h.head.Heading = h.dirHeadSnap = side;

    protected override void OnPhysicsStep()
    {
        if (unitBattle is not { battleStarted: true } || Clock.StepTime <= timer)
            return;
        foreach (var h in subHeads)
            if (h.info is not null && !h.target.Exists())
            {
                timer = Clock.StepTime + checktime;
                CheckTarget(h);
                return;
            }
    }

    bool IsBlind => unitBattle!.health is { buffType: Health.BuffType.Stun } or { etcType: Health.EtcType.InSmoke };

    /// <summary>The first that it sees will do.</summary>
    void CheckTarget(Head h)
    {
        if (IsBlind)
            return;
        var place = Object.Position;
        var least = h.info!.atkMinRange;
        foreach (var collider in World.Space.InSphere(place, h.radius, Layers.Fighting, near))
        {
            if (collider.Object == Object || collider.Object.Get<Health>() is not { } one || !one.IsGunTargetOf(unitBattle!.health.team))
                continue;
            var distance = Vector3.DistanceSquared(one.Object.Position, place);
            if (distance > h.radius * h.radius || distance < least * least)
                continue;
            h.target = one.Object;
            h.targetHealth = one;
            return;
        }
    }

    int SideOf(Head h) => Headings.Of(h.target!.Position - Object.Position);

    /// <summary>Its target is still one. True when the turret points there.</summary>
    bool CheckAttackTarget(Head h)
    {
        if (
            h.target.Exists()
            && h.targetHealth.Exists()
            && !IsBlind
            && h.targetHealth.IsGunTargetOf(unitBattle!.health.team)
            && Vector3.Distance(h.target.Position, Object.Position) <= h.radius
        )
            return SideOf(h) == h.dirHeadSnap;
        h.target = null;
        h.targetHealth = null;
        return false;
    }

    static IEnumerator<Wait> RotationHeadCrt(Head h, int angle)
    {
        while (h.dirHeadSnap != angle)
        {
            SetHeadDir(h, Headings.Next(h.dirHeadSnap, angle));
            if (h.dirHeadSnap != angle)
                yield return Wait.Seconds(TurnSeconds);
        }
    }
}
