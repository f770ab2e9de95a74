namespace Foothold.Client;

/// <summary>
/// The gun of a building. At home its crew looks around; against attackers it looks for somebody, turns to him and fires until
/// he is gone.
/// </summary>
public sealed partial class BuildingBattle : Component, ISteady
{
    const double FirstLook = 4;
    const double LastLook = 8;
    const string UsualMuzzle = "FX/Muzzle/fx_muzzle_rifle_01";

    // What the template says
    public SpriteView? headSprite;
    public SpriteView? bodySprite;

    /// <summary>At rest, thrown back by a shot, half way home.</summary>
    public SpriteSet[] buildingSprites = [];
    public float frameAttackInterval = Fighting.ShotFrame;
    public Template? muzzlePrefab;

    public int level;
    public int magazine;
    public int dirHeadSnap;
    public float shootNum;
    public float atkSpeed;
    public float atkMaxRange;
    public float atkMinRange;
    public float atkDelay;
    public Health? targetHealth;
    public Health? health;
    public Weapon? weapon;
    public Building? bld;
    public SceneObject? muzzleFx;
    public bool initialized;
    public Weapon.Property? property;
    public Weapon.Wtype wType;
    PoolManager poolWeapon = new();

    protected override void OnCreated()
    {
        bld = Object.GetInParents<Building>();
        health = Object.GetInParents<Health>();
        weapon = Object.GetInParents<Weapon>();
        if (headSprite is not null)
            dirHeadSnap = headSprite.Heading;
    }

    /// <summary>Makes it ready for a battle. What is still being built has no gun yet.</summary>
    public void Init(SpecBuilding.Info row, int level)
    {
        if (initialized)
            return;
        this.level = level;
        if (level < 1)
            return;
        shootNum = row.shootNum;
        atkSpeed = row.atkSpeed;
        atkMaxRange = row.atkMaxRange;
        atkMinRange = row.atkMinRange;
        atkDelay = row.atkDelay;
        magazine = row.shootNum;
        if (Worn(SpecEquipParts.C_atkMaxRange) is > 0 and var farther)
            atkMaxRange += farther;
        initialized = true;
        if (TFGrid.gridMyVill)
            return;
        StopRoutines();
        Arm(row);
        health?.CheckHealthCrt();
        if (!IsPlayback)
            Run(Guard());
    }

    /// <summary>For a recorded battle, in which others say what it does.</summary>
    public void RecordInit(SpecBuilding.Info row, int level)
    {
        this.level = level;
        StopRoutines();
        Arm(row);
    }

    void Arm(SpecBuilding.Info row)
    {
        if ((muzzlePrefab ?? qz_bundlemanager.GetSafePrefab(UsualMuzzle)) is { } flash && !muzzleFx.Exists())
        {
            muzzleFx = flash.Make(Object);
            muzzleFx.Active = false;
        }
        property = Weapon.ConvertSpecBuildingToWeapon(row, level);
        if (Worn(SpecEquipParts.C_damageRange) is > 0 and var wider)
            property.damageRange += wider;
        if ((weapon?.projPrefab ?? qz_bundlemanager.GetSafePrefab("Weapon Prefabs/riffle_bullet_01")) is not { } template)
            return;
        poolWeapon = WeaponPrefabMng.Instance.PoolOf(template);
        wType = Weapon.KindOf(poolWeapon, Weapon.Wtype.bullet);
    }

    /// <summary>What its equipment adds.</summary>
    float Worn(string status) => bld?.infoJson?[UICommon.BUILDING_EQUIP_KEY][status].Float ?? 0;

    /// <summary>At home the crew looks around.</summary>
    public void MyVillageInit()
    {
        if (headSprite is null)
            return;
        StopRoutines();
        Run(LookAround());
    }

    IEnumerator<Wait> LookAround()
    {
        double pause = World.Effects.Between((float)FirstLook, (float)LastLook);
        while (true)
        {
            yield return Run(TurnTo(World.Effects.Between(0, Headings.Count)));
            yield return Wait.Seconds(pause);
        }
    }
}
