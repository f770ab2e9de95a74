namespace Foothold.Client;

/// <summary>
/// Everything that can be shot at has one. All damage and all healing goes through it: it knows the side, the armour and what
/// is going on with its owner, which keeps the hit points.
/// </summary>
public sealed partial class Health : Component, ISteady
{
    /// <summary>Armour, as tables name it.</summary>
    public enum Attribute
    {
        Etc,
        Man,
        Ac,
        Tank,
        Wood,
        Concrete,
        steel,
    }

    /// <summary>A attacks, B defends.</summary>
    public enum Team
    {
        A,
        B,
    }

    public enum HitTargetType
    {
        Building,
        Unit,
        Air,
    }

    public enum HpBarType
    {
        A,
        B,
        C,
    }

    /// <summary>It is gone for good, and nothing touches it any more.</summary>
    public bool hasDestroyed;

    public Attribute attribute;
    public HpBarType hpBarType = HpBarType.B;
    public Building? bld;
    public UnitBattle? unit;
    public Team team;

    // What its own damage is multiplied with, by the armour of the target. All houses count as steel
    public float toMan = 1;
    public float toTank = 1;
    public float toAc = 1;
    public float toSteel = 1;

    // What its equipment keeps off: a part of all damage, and more of what mines and gas do
    public float equip_def;
    public float equip_defTrap;
    public float equip_gasdamage;

    /// <summary>Attackers look for it, and it counts.</summary>
    public bool attackerBle;

    /// <summary>It fights back: only such a building can be stunned.</summary>
    public bool defenceMode;

    public bool defenceWire;
    public bool isMine;

    /// <summary>It has fallen, but its loot still lies there.</summary>
    public bool isResBox;

    public HitTargetType hitTargetType => unit is null ? HitTargetType.Building : HitTargetType.Unit;

    /// <summary>How wide a sign on it is.</summary>
    public float unitSize => unit is null ? Get<BoxCollider>()?.Size.X ?? 1 : MathF.Max(1, 2 * unit.villageRadius);

    protected override void OnCreated()
    {
        bld = Get<Building>();
        unit = Get<UnitBattle>();
    }

    /// <summary>Takes over what the row of the unit or the building says.</summary>
    public void SetAttribut()
    {
        if (unit?.spec is { } man)
            Take(man, man.attribute);
        if (bld?.specBldInfo is not { } house)
            return;
        Take(house, house.attribute);
        defenceMode = house.def_bld != 0;
        attackerBle = house.atk_bld != 0;
        defenceWire = house.ex_type == SpecBuilding.exType.DFO;
        isMine = house.ex_type == SpecBuilding.exType.MIN;
    }

    void Take(ArmedRow row, string? armour)
    {
        attribute = Named(armour);
        toMan = row.toMan;
        toTank = row.toTank;
        toAc = row.toAC;
        toSteel = row.toSteel;
    }

    static Attribute Named(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return Attribute.Etc;
        if (Enum.TryParse<Attribute>(name, out var known) && Enum.GetName(known) == name)
            return known;
        Log.Warning($"Nobody knows the armour {name}");
        return Attribute.Etc;
    }

    /// <summary>What is left of it, from 0 to 1.</summary>
    public float GetHealthPercentage() => unit?.hpPercentage ?? bld?.hpPercentage ?? 0;

    /// <summary>Of the other side, and still there: whatever a side fires, throws or sets on fire can hurt it.</summary>
    public bool IsFoeOf(Team side) => team != side && !hasDestroyed;

    /// <summary>Nobody sees a mine until a flare shows it.</summary>
    bool IsSeen => !isMine || Get<Mine>() is { isView: true };

    /// <summary>
    /// Whoever of a side sees it shoots at it by himself: people, buildings that count, and mines that were found. Loot, wire and
    /// what lies outside the base are no targets.
    /// </summary>
    public bool IsTargetOf(Team side) => IsFoeOf(side) && !isResBox && (unit is not null || attackerBle || isMine) && IsSeen;

    /// <summary>The player can send his squads at it: also for loot, and at what they wouldn't attack by themselves.</summary>
    public bool IsAimOf(Team side) => IsFoeOf(side) && !defenceWire && IsSeen;

    /// <summary>Guns of buildings and the small turrets of tanks leave mines and guard posts to others.</summary>
    public bool IsGunTargetOf(Team side) => IsTargetOf(side) && !isMine && bld?.specBldInfo?.btn_type != SpecBuilding.btnType.DFA;
}
