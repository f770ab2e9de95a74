namespace Foothold.Client;

/// <summary>
/// A soldier or a vehicle: on parade at home, in a battle on either side, or a puppet of a recorded one. It looks for targets
/// and fights by itself; the player only tells squads where to go.
/// </summary>
public sealed partial class UnitBattle : Component, ISteady
{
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
    public static List<UnitBattle> unitList => Site.Now.attackers;

    /// <summary>Everybody who fights, of both sides, in the order in which they joined.</summary>
    internal static List<UnitBattle> Fighters => Site.Now.fighters;

    /// <summary>All of them hang on it, and go with it.</summary>
    public static ref SceneObject? unitContainner => ref Site.Now.people;

    // What the template says
    public int specId;
    public Template? boomPrefabs;
    public Template? muzzlePrefab;

    /// <summary>The room that a figure takes.</summary>
    public float villageRadius = 0.5f;

    // Where its row on parade begins
    public float yardOffsetX;
    public float yardOffsetZ;

    public Health health = null!;
    public Weapon weapon = null!;
    public Walker navAgent = null!;

    /// <summary>Others walk round somebody who stands and fires.</summary>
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
    public Weapon.WeaponType weaponType;

    public State curState;

    /// <summary>It attacks: it can withdraw, and picks up loot.</summary>
    public bool isLoad;

    public bool battleStarted;
    public bool isDead;
    public bool initialized;

    /// <summary>The side that it was made for. A turncoat signal changes the other one for a while.</summary>
    bool isDefender;

    static bool IsPlayback => qz_demomanager.IsPlayback;

    protected override void OnCreated()
    {
        health = Object.Need<Health>();
        weapon = Object.Need<Weapon>();
        navAgent = Object.Need<Walker>();
        sphereCollider = Object.Need<SphereCollider>();
        obstacle = Get<Obstacle>();
        sObj = Get<SoundObject>();
        if (Building.isMyBld)
        {
            navAgent.Enabled = false;
            weapon.Enabled = false;
        }
        // From a pool it comes with its own place in the tree
        else if (Get<PoolCrt>() is null && unitContainner.Exists())
            Object.SetParent(unitContainner);
    }

    protected override void OnDestroyed()
    {
        unitList.Remove(this);
        Fighters.Remove(this);
    }

    /// <summary>A new field begins with nobody.</summary>
    public static void ResetContainner() => unitContainner = new("UNITS");
}
