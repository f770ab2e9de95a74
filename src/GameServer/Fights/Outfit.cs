using Foothold.Rules;
using static Foothold.Rules.EquipmentTable;

namespace Foothold.GameServer;

/// <summary>What equipment makes of the numbers of a building or a kind of soldier, as the game reckons it.</summary>
/// <param name="worn">How much of something it adds.</param>
sealed class Outfit(ArmedRow row, Func<Status, float> worn)
{
    public readonly Arms Arms = new Arms(row).Wearing(worn);

    /// <summary>How many times the row's hit points.</summary>
    public readonly float Health = 1 + worn(Status.hp);

    /// <summary>How many times the row's speed.</summary>
    public readonly float Speed = 1 + worn(Status.moveSpeed);

    /// <summary>The part of all damage that it keeps off.</summary>
    public readonly float Cover = worn(Status.def);

    /// <summary>Hit points that come back in a second.</summary>
    public readonly float Repair = worn(Status.repair);

    readonly float beds = worn(Status.unitSize);

    public int Squad(int count) => Fitting.Squad(count, beds);
}
