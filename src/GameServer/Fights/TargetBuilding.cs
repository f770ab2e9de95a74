using System.Numerics;
using Foothold.Rules;
using static Foothold.Rules.EquipmentTable;

namespace Foothold.GameServer;

/// <summary>A building of a base under attack.</summary>
sealed class TargetBuilding(BuildingRow row, int level, int index, Vector3 position, int number, bool isArmed, EquipmentBonus worn)
{
    public readonly BuildingRow Row = row;

    public readonly int Level = level;

    /// <summary>The building's number on the server.</summary>
    public readonly int Index = index;

    /// <summary>The building's number in the replay.</summary>
    public readonly int Number = number;
    public readonly Vector3 Position = position;
    public readonly WeaponStats Weapon = new(row, level, worn);
    public readonly float Absorption = worn.Added(Status.def);

    /// <summary>The hit points regained per second.</summary>
    public readonly float Repair = worn.Added(Status.repair);
    public readonly float MaxHealth = row.hp.At(level - 1);
    public readonly bool IsMine = row.ex_type == exType.MIN;
    public readonly bool IsWire = row.ex_type == exType.DFO;
    public readonly bool HasGun = isArmed && level > 0 && row.attackable && row.ex_type != exType.MIN;
    public float Health = row.hp.At(level - 1);
    public float ReportedHealth = 1;
    public bool HasFallen;

    /// <summary>Whether its crew is repairing it.</summary>
    public bool IsUnderRepair;
    public double RepairEnds;

    /// <summary>The loot in the building, by resource; null if there is none, or none left.</summary>
    public int[]? Loot;

    /// <summary>How much of the loot was carried away.</summary>
    public int Taken;

    /// <summary>The replay's number for the box with its loot.</summary>
    public int Box = -1;
    public double NextBoxCheck;

    /// <summary>When the barbed wire tears, because a tank has driven into it.</summary>
    public double TearsAt = double.PositiveInfinity;

    /// <summary>Whether the mine is about to explode.</summary>
    public bool IsTriggered;

    // Its gun
    public Fighter? Aim;
    public int Side;
    public int Magazine = row.shootNum;
    public double Ready;

    /// <summary>Returns the distance between the building's walls and a place.</summary>
    public float To(Vector3 place)
    {
        var (x, z) = (place.X - Position.X - Row.cells.LowX + 0.5f, place.Z - Position.Z - Row.cells.LowZ + 0.5f);
        return new Vector2(x - Math.Clamp(x, 0, Row.cells.Width), z - Math.Clamp(z, 0, Row.cells.Depth)).Length();
    }

    public bool CanBeHurt => !HasFallen && Level > 0 && !IsWire;

    public bool IsTarget => Row.atk_bld == 1 && Level > 0 && (!HasFallen || Loot is not null);
}
