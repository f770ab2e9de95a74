namespace Foothold.Client;

/// <summary>
/// The side, the armour and the conditions of a unit or building. Everything that can be shot at has this component, and all
/// damage and healing goes through it; the hit points themselves are in UnitBattle or Building.
/// </summary>
public sealed partial class Health : Component, IFixedStep
{
    /// <summary>The kinds of armour, named as in the tables.</summary>
    public enum Attribute
    {
        Etc = Armour.Etc,
        Man = Armour.Man,
        Ac = Armour.Ac,
        Tank = Armour.Tank,
        Wood = Armour.Wood,
        Concrete = Armour.Concrete,
        steel = Armour.steel,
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

    /// <summary>Whether the unit or building is gone for good: nothing may use it any more.</summary>
    public bool hasDestroyed;

    public Attribute attribute;
    public HpBarType hpBarType = HpBarType.B;
    public Building? bld;
    public UnitBattle? unit;
    public Team team;

    // Multipliers for the damage that the unit or building deals, by the target's armour. All buildings count as steel
    public float toMan = 1;
    public float toTank = 1;
    public float toAc = 1;
    public float toSteel = 1;

    // The fractions that a unit's equipment absorbs: of all damage, and in addition of damage by mines and by gas
    public float equip_def;
    public float equip_defTrap;
    public float equip_gasdamage;

    /// <summary>Whether attackers look for this building, and its loss counts towards the result.</summary>
    public bool attackerBle;

    /// <summary>Whether this building fights back: only such buildings can be stunned.</summary>
    public bool defenceMode;

    public bool defenceWire;
    public bool isMine;

    /// <summary>Whether this building has fallen, but its loot is still there.</summary>
    public bool isResBox;

    public HitTargetType hitTargetType => unit is null ? HitTargetType.Building : HitTargetType.Unit;

    /// <summary>Whether the unit or building belongs to the base, even if it fights for the attacker at the moment.</summary>
    bool IsDefender => unit is null or { isDefender: true };

    /// <summary>The width that a marker on it needs.</summary>
    public float unitSize => unit is null ? Get<BoxCollider>()?.Size.X ?? 1 : MathF.Max(1, 2 * unit.villageRadius);

    protected override void OnCreated()
    {
        bld = Get<Building>();
        unit = Get<UnitBattle>();
    }

    /// <summary>Copies the values from the row of the unit or building.</summary>
    public void SetAttribut()
    {
        if (unit?.spec is { } unitRow)
            ReadRow(unitRow);
        if (bld?.specBldInfo is not { } buildingRow)
            return;
        ReadRow(buildingRow);
        defenceMode = buildingRow.def_bld != 0;
        attackerBle = buildingRow.atk_bld != 0;
        defenceWire = buildingRow.ex_type == SpecBuilding.exType.DFO;
        isMine = buildingRow.ex_type == SpecBuilding.exType.MIN;
    }

    void ReadRow(ArmedRow row)
    {
        attribute = (Attribute)row.armour;
        Factors = new(row.toMan, row.toAC, row.toTank, row.toSteel);
    }

    /// <summary>The multipliers for the damage that the unit or building deals.</summary>
    internal DamageFactors Factors
    {
        get => new(toMan, toAc, toTank, toSteel);
        set => (toMan, toAc, toTank, toSteel) = value;
    }

    /// <summary>The fraction of hit points left, from 0 to 1.</summary>
    public float GetHealthPercentage() => unit?.hpPercentage ?? bld?.hpPercentage ?? 0;

    /// <summary>
    /// Whether the unit or building is an enemy of this side and still exists: then anything that this side fires, throws or
    /// sets alight can hurt it.
    /// </summary>
    public bool IsFoeOf(Team side) => team != side && !hasDestroyed;

    /// <summary>Whether the other side can see the building: mines are invisible until a flare reveals them.</summary>
    internal bool IsSeen => !isMine || Get<Mine>() is { isView: true };

    /// <summary>
    /// Whether this side's units shoot at the unit or building without an order: they do at people, buildings that count, and
    /// mines that have been found. Loot, wire and anything outside the base are not targets.
    /// </summary>
    public bool IsTargetOf(Team side) => IsFoeOf(side) && !isResBox && (unit is not null || attackerBle || isMine) && IsSeen;

    /// <summary>
    /// Whether the player can order squads to attack it: this includes loot, and targets that squads wouldn't attack on their
    /// own.
    /// </summary>
    public bool IsOrderTargetOf(Team side) => IsFoeOf(side) && !defenceWire && IsSeen;

    /// <summary>
    /// Whether the guns of buildings and the small turrets of tanks fire at the unit or building: they ignore mines and guard
    /// posts.
    /// </summary>
    public bool IsGunTargetOf(Team side) => IsTargetOf(side) && !isMine && bld?.specBldInfo?.btn_type != SpecBuilding.btnType.DFA;
}
