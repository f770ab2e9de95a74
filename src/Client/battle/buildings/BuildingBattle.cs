namespace Foothold.Client;

/// <summary>
/// The gun of a building: against attackers it looks for somebody, turns to him and fires until he is gone. At home HeadMoving lets
/// its crew look around.
/// </summary>
public sealed partial class BuildingBattle : Component, ISteady
{
    // What the template says
    public SpriteView? headSprite;
    public SpriteView? bodySprite;

    /// <summary>At rest, thrown back by a shot, half way home.</summary>
    public SpriteSet[] buildingSprites = [];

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
    public Building? bld;
    public bool initialized;
    public Health? health;
    SceneObject? muzzleFx;
    Gun? gun;

    public Weapon.Property? property => gun?.Property;

    protected override void OnCreated()
    {
        bld = Object.GetInParents<Building>();
        health = Object.GetInParents<Health>();
        if (headSprite is not null)
            dirHeadSnap = headSprite.Heading;
    }

    /// <summary>Makes it ready for a battle. What is still being built has no gun yet.</summary>
    public void Init(SpecBuilding.Info row, int level)
    {
        if (initialized || level < 1)
            return;
        initialized = true;
        shootNum = row.shootNum;
        atkSpeed = row.atkSpeed;
        atkMaxRange = row.atkMaxRange + Worn(SpecEquipParts.C_atkMaxRange);
        atkMinRange = row.atkMinRange;
        atkDelay = row.atkDelay;
        magazine = row.shootNum;
        if (TFGrid.gridMyVill)
            return;
        RecordInit(row, level);
        health?.CheckHealthCrt();
        if (!qz_demomanager.IsPlayback)
            Run(Guard());
    }

    /// <summary>For a recorded battle, in which others say what it does.</summary>
    public void RecordInit(SpecBuilding.Info row, int level)
    {
        this.level = level;
        Get<HeadMoving>()?.Destroy();
        if (!muzzleFx.Exists() && (muzzlePrefab ?? qz_bundlemanager.GetSafePrefab(WeaponModels.UsualMuzzle)) is { } flash)
        {
            muzzleFx = flash.Make(Object);
            muzzleFx.Active = false;
        }
        var how = Weapon.ConvertSpecBuildingToWeapon(row, level);
        how.damageRange += Worn(SpecEquipParts.C_damageRange);
        gun = new(Object.GetInParents<Weapon>()?.projPrefab, how);
    }

    /// <summary>What its equipment adds.</summary>
    float Worn(string status) => MathF.Max(0, bld?.infoJson?[UICommon.BUILDING_EQUIP_KEY][status].Float ?? 0);

    public void MyVillageInit()
    {
        if (headSprite is not null)
            Object.GetOrAdd<HeadMoving>();
    }

    /// <summary>Step by step, the shorter way round.</summary>
    public IEnumerator<Wait> TurnTo(int goal)
    {
        if (headSprite is not { } head)
        {
            dirHeadSnap = goal;
            yield break;
        }
        while (dirHeadSnap != goal)
        {
            head.Heading = dirHeadSnap = Headings.Next(dirHeadSnap, goal, -1);
            if (dirHeadSnap != goal)
                yield return Wait.Seconds(Fighting.GunTurn);
        }
    }

    // Of a recorded battle

    public void PlayHeadMove(DemoRecord rec) => Run(TurnTo(rec.subDir));

    public void PlayAttack(DemoRecord rec)
    {
        dirHeadSnap = rec.subDir;
        if (headSprite is not null)
            headSprite.Heading = rec.subDir;
        gun!.Play(Flash(), rec.targetPosition);
        Run(Kick());
    }
}
