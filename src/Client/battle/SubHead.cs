namespace Foothold.Client.pell;

/// <summary>
/// The smaller turrets of a large tank. Each turret chooses its own target, turns towards it step by step and fires bursts,
/// whatever the main gun is doing.
/// </summary>
public sealed partial class SubHead : Component, IFixedStep
{
    const double checktime = 1;
    const double TurnSeconds = 0.05;

    public sealed class Head
    {
        // Set by the template
        public required SpriteView head;

        /// <summary>The turret at rest, and while it recoils.</summary>
        public SpriteSet[] steps = [];

        public Template? muzzlePrefab;
        public Template? weaponPrefab;

        public int shootNum;

        /// <summary>The shots left in the current burst.</summary>
        public int bulletNum;

        /// <summary>When the next burst may begin.</summary>
        public double reloadTimer;

        public int dirHeadSnap = UnitBattle.Landwards;
        public Health? targetHealth;

        /// <summary>Null if there are no values for the tank's level: then it stays idle.</summary>
        internal SpecSubWeapon.Info? info;

        internal Gun? gun;
        internal SceneObject? muzzle;
        internal Routine? turn;
    }

    public readonly List<Head> subHeads = [];
    UnitBattle unitBattle = null!;

    /// <summary>When the next turret may look for a target: they take turns.</summary>
    double timer;

    protected override void OnCreated() => unitBattle = Object.Require<UnitBattle>();

    public void Init()
    {
        timer = Clock.StepTime;
        foreach (var h in subHeads)
        {
            h.targetHealth = null;
            h.info = SpecSubWeapon.GetInfo(UnitId.TwinTurretTank);
            if (Weapon.ConvertSpecSubHeadToWeapon(h.info, unitBattle.level) is not { } property)
            {
                Log.Error($"해더의 (uid : {UnitId.TwinTurretTank}) 정보가 없습니다.");
                h.info = null;
                continue;
            }
            h.shootNum = property.shootNum;
            h.bulletNum = property.shootNum;
            h.reloadTimer = 0;
            Load(h, property);
            Run(HeadMove(h));
        }
    }

    static void Load(Head h, Weapon.Property property)
    {
        h.gun = new(h.weaponPrefab, property);
        SetHeadDir(h, UnitBattle.Landwards);
    }

    static void SetHeadDir(Head h, int side)
    {
        h.dirHeadSnap = side;
        h.head.Heading = side;
    }

    protected override void OnPhysicsStep()
    {
        if (!unitBattle.battleStarted || Clock.StepTime <= timer)
            return;
        foreach (var h in subHeads)
        {
            if (h.info is null || h.targetHealth.Exists())
                continue;
            timer = Clock.StepTime + checktime;
            h.targetHealth = GunTargeting.First(Object.Position, unitBattle.health, h.info.atkMinRange, h.info.atkMaxRange);
            return;
        }
    }

    int SideOf(Head h) => Headings.Of(h.targetHealth!.Object.Position - Object.Position);

    /// <summary>Whether its target is still valid and the turret points at it.</summary>
    bool CheckAttackTarget(Head h)
    {
        if (
            h.targetHealth.Exists()
            && !unitBattle.health.IsBlind
            && h.targetHealth.IsGunTargetOf(unitBattle.health.team)
            && GunTargeting.IsInRange(h.targetHealth, Object.Position, 0, h.info!.atkMaxRange)
        )
            return SideOf(h) == h.dirHeadSnap;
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
