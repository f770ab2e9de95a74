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
        public Sound? attackSound;

        public int shootNum;

        /// <summary>The shots left in the current burst.</summary>
        public int bulletNum;

        /// <summary>When the next burst may begin.</summary>
        public double reloadTimer;

        public int dirHeadSnap = UnitBattle.Landwards;
        public Health? targetHealth;

        /// <summary>The values for the tank's level. If there are none, this is null and the turret stays idle.</summary>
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
        foreach (var turret in subHeads)
        {
            turret.targetHealth = null;
            turret.info = SpecSubWeapon.GetInfo(UnitId.TwinTurretTank);
            if (Weapon.ConvertSpecSubHeadToWeapon(turret.info, unitBattle.level) is not { } property)
            {
                Log.Error($"해더의 (uid : {UnitId.TwinTurretTank}) 정보가 없습니다.");
                turret.info = null;
                continue;
            }
            turret.shootNum = property.shootNum;
            turret.bulletNum = property.shootNum;
            turret.reloadTimer = 0;
            Load(turret, property);
            Run(HeadMove(turret));
        }
    }

    static void Load(Head turret, Weapon.Property property)
    {
        turret.gun = new(turret.weaponPrefab, property);
        SetHeadDir(turret, UnitBattle.Landwards);
    }

    static void SetHeadDir(Head turret, int direction)
    {
        turret.dirHeadSnap = direction;
        turret.head.Heading = direction;
    }

    protected override void OnPhysicsStep()
    {
        if (!unitBattle.battleStarted || Clock.StepTime <= timer)
            return;
        foreach (var turret in subHeads)
        {
            if (turret.info is null || turret.targetHealth.Exists())
                continue;
            timer = Clock.StepTime + checktime;
            CheckTarget(turret);
            return;
        }
    }

    /// <summary>Looks for a target for a turret that has none.</summary>
    void CheckTarget(Head turret) =>
        turret.targetHealth = GunTargeting.First(Object.Position, unitBattle.health, turret.info!.atkMinRange, turret.info.atkMaxRange);

    int DirectionToTarget(Head turret) => Headings.Of(turret.targetHealth!.Object.Position - Object.Position);

    /// <summary>Whether a turret's target is still valid and the turret points at it.</summary>
    bool CheckAttackTarget(Head turret)
    {
        if (
            turret.targetHealth.Exists()
            && !unitBattle.health.IsBlind
            && turret.targetHealth.IsGunTargetOf(unitBattle.health.team)
            && GunTargeting.IsInRange(turret.targetHealth, Object.Position, 0, turret.info!.atkMaxRange)
        )
            return DirectionToTarget(turret) == turret.dirHeadSnap;
        turret.targetHealth = null;
        return false;
    }

    static IEnumerator<Wait> RotationHeadCrt(Head turret, int angle)
    {
        while (turret.dirHeadSnap != angle)
        {
            SetHeadDir(turret, Headings.Next(turret.dirHeadSnap, angle));
            if (turret.dirHeadSnap != angle)
                yield return Wait.Seconds(TurnSeconds);
        }
    }
}
