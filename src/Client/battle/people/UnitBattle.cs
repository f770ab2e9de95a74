namespace Foothold.Client;

/// <summary>
/// A soldier or a vehicle: on parade at home, fighting on either side of a battle, or a puppet in a replay. It finds targets
/// and fights on its own; the player only tells squads where to go.
/// </summary>
public sealed partial class UnitBattle : Component, IFixedStep
{
    sealed class FieldState
    {
        public readonly List<UnitBattle> unitList = [];
        public readonly List<UnitBattle> Fighters = [];
        public SceneObject? unitContainner;
    }

    public enum State
    {
        Idle = UnitDeed.Idle,
        Moving = UnitDeed.Moving,
        Attacking = UnitDeed.Attacking,
        SeekingNear = UnitDeed.SeekingNear,
        Stun = UnitDeed.Stun,
        Dead = UnitDeed.Dead,
        Win = UnitDeed.Win,
    }

    /// <summary>The attackers who are ashore and alive.</summary>
    public static List<UnitBattle> unitList => Site.Now.Of<FieldState>().unitList;

    /// <summary>Everyone fighting, on both sides, in the order in which they joined.</summary>
    internal static List<UnitBattle> Fighters => Site.Now.Of<FieldState>().Fighters;

    /// <summary>The parent of all units; they disappear with it.</summary>
    public static ref SceneObject? unitContainner => ref Site.Now.Of<FieldState>().unitContainner;

    // Set by the template
    public int specId;
    public Template? boomPrefabs;
    public Template? muzzlePrefab;

    /// <summary>The radius of the space that the figure takes up.</summary>
    public float villageRadius = 0.5f;

    // Where the unit's row on the parade ground begins
    public float yardOffsetX;
    public float yardOffsetZ;

    public Health health = null!;
    public Weapon weapon = null!;
    public Walker navAgent = null!;

    /// <summary>Makes others walk around this unit while it stands and fires.</summary>
    public Obstacle? obstacle;

    public SphereCollider sphereCollider = null!;
    public SoundObject? sObj;

    public SpecUnit.Info? spec;
    public string prefabName = "";
    public int uniqueIdBuilding;
    public int level = 1;
    public float maxHp;
    public float hp;
    public float hpPercentage = 1;
    public float initMoveSpeed;
    public float moveSpeed;
    public float shootNum;
    public float atkSpeed;
    public float atkDelay;
    public float atkMaxRange;
    public float atkMinRange;
    public WeaponType weaponType;

    public State curState;

    /// <summary>Whether the unit is an attacker: it can withdraw, and picks up loot.</summary>
    public bool isLoad;

    public bool battleStarted;
    public bool isDead;
    public bool initialized;

    /// <summary>Whether the unit was created as a defender. A turncoat signal doesn't change this, only health.team.</summary>
    internal bool isDefender;

    protected override void OnCreated()
    {
        health = Object.Require<Health>();
        weapon = Object.Require<Weapon>();
        navAgent = Object.Require<Walker>();
        sphereCollider = Object.Require<SphereCollider>();
        obstacle = Get<Obstacle>();
        sObj = Get<SoundObject>();
        if (Building.isMyBld)
        {
            navAgent.Enabled = false;
            weapon.Enabled = false;
        }
        // A unit from a pool already has its place in the tree
        else if (Get<PoolCrt>() is null && unitContainner.Exists())
            Object.SetParent(unitContainner);
    }

    protected override void OnDestroyed()
    {
        unitList.Remove(this);
        Fighters.Remove(this);
    }

    /// <summary>Creates the parent of all units on a new field.</summary>
    public static void ResetContainner() => unitContainner = new("UNITS");
}
