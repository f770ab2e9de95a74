using static Foothold.Rules.EquipmentTable;

namespace Foothold.Rules;

/// <summary>The values of a soldier or a vehicle in battle, at one level and with its equipment.</summary>
public sealed class UnitStats
{
    public UnitStats(UnitRow row, int level, EquipmentBonus? worn = null)
    {
        worn ??= EquipmentBonus.None;
        Weapon = new(row, level, worn);
        Health = row.hp.At(level - 1) * worn.Factor(Status.hp);
        Speed = row.moveSpeed * BattleRules.CellsPerSpeedPoint * worn.Factor(Status.moveSpeed);
        Absorption = worn.Added(Status.def);
        MineAbsorption = worn.Added(Status.defTrap);
        GasAbsorption = worn.Added(Status.gasdamage);
    }

    public WeaponStats Weapon { get; }
    public float Health { get; }

    /// <summary>The speed in cells per second.</summary>
    public float Speed { get; }

    // The fractions that equipment absorbs: of all damage, and in addition of damage by mines and by gas
    public float Absorption { get; }
    public float MineAbsorption { get; }
    public float GasAbsorption { get; }
}
