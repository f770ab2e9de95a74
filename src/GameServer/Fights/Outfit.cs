using Foothold.Rules;
using static Foothold.Rules.EquipmentTable;

namespace Foothold.GameServer;

/// <summary>How equipment changes the values of a building or a kind of soldier, calculated as in the game.</summary>
/// <param name="worn">Returns how much the equipment adds to a value.</param>
sealed class Outfit(ArmedRow row, Func<Status, float> worn)
{
    public readonly WeaponStats Weapon = new WeaponStats(row).Wearing(worn);

    /// <summary>The multiplier for the row's hit points.</summary>
    public readonly float Health = 1 + worn(Status.hp);

    /// <summary>The multiplier for the row's speed.</summary>
    public readonly float Speed = 1 + worn(Status.moveSpeed);

    /// <summary>The fraction of all damage that the equipment absorbs.</summary>
    public readonly float Absorption = worn(Status.def);

    /// <summary>The hit points regained per second.</summary>
    public readonly float Repair = worn(Status.repair);

    readonly float beds = worn(Status.unitSize);

    public int Squad(int count) => EquipmentRules.SquadSize(count, beds);
}
