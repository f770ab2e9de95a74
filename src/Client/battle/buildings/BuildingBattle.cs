namespace Foothold.Client;

/// <summary>
/// The gun of a building: it looks for an attacker, turns towards the target and fires until that is gone. At home, HeadMoving
/// makes its crew look around.
/// </summary>
public sealed partial class BuildingBattle : Component, IFixedStep
{
    // Set by the template
    public SpriteView? headSprite;
    public SpriteView? bodySprite;

    /// <summary>The gun at rest, fully recoiled, and halfway back.</summary>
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

    /// <summary>The current turn of the gun in a replay.</summary>
    Routine? turn;

    public Weapon.Property? property => gun?.Property;

    protected override void OnCreated()
    {
        bld = Object.GetInParents<Building>();
        health = Object.GetInParents<Health>();
        if (headSprite is not null)
            dirHeadSnap = headSprite.Heading;
    }

    /// <summary>Prepares the gun for a battle. A building still under construction has none yet.</summary>
    public void Init(SpecBuilding.Info row, int level)
    {
        if (initialized || level < 1)
            return;
        initialized = true;
        shootNum = row.shootNum;
        atkSpeed = row.atkSpeed;
        var stats = new WeaponStats(row, level, bld?.Equipment);
        atkMaxRange = stats.MaxRange;
        atkMinRange = stats.MinRange;
        atkDelay = row.atkDelay;
        magazine = row.shootNum;
        if (TFGrid.gridMyVill)
            return;
        RecordInit(row, level);
        health?.CheckHealthCrt();
        if (!qz_demomanager.IsPlayback)
            Run(Guard());
    }

    /// <summary>Prepares the gun for a replay, where the recording says when it turns and fires.</summary>
    public void RecordInit(SpecBuilding.Info row, int level)
    {
        this.level = level;
        Get<HeadMoving>()?.Destroy();
        if (!muzzleFx.Exists() && (muzzlePrefab ?? qz_bundlemanager.GetSafePrefab(WeaponModels.DefaultMuzzle)) is { } flash)
        {
            muzzleFx = flash.Make(Object);
            muzzleFx.Active = false;
        }
        var stats = new WeaponStats(row, level, bld?.Equipment);
        var property = Weapon.ConvertSpecBuildingToWeapon(row, level);
        property.damageRange = stats.Blast;
        // Flames have to reach whatever the gun aims at
        property.maxRanage = stats.MaxRange;
        gun = new(Object.GetInParents<Weapon>()?.projPrefab, property);
    }

    public void MyVillageInit()
    {
        if (headSprite is not null)
            Object.GetOrAdd<HeadMoving>();
    }

    /// <summary>Turns the gun step by step, the shorter way round.</summary>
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
                yield return Wait.Seconds(BattleRules.GunTurnSeconds);
        }
    }

    /// <summary>Shows the gun in its current direction.</summary>
    public void SetHeadDir() => headSprite?.Heading = dirHeadSnap;

    // For replays

    public void PlayHeadMove(DemoRecord rec)
    {
        turn?.Stop();
        turn = Run(TurnTo(rec.subDir));
    }

    public void PlayAttack(DemoRecord rec)
    {
        turn?.Stop();
        dirHeadSnap = rec.subDir;
        SetHeadDir();
        if (magazine <= 0)
            magazine = property!.shootNum;
        magazine--;
        gun!.Play(Flash(), rec.targetPosition, bld!.Object);
        Run(Recoil());
    }
}
