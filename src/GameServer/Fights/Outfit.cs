using Foothold.Rules;
using static Foothold.Rules.EquipmentTable;

namespace Foothold.GameServer;

/// <summary>What equipment makes of the numbers of a building or a kind of soldier, as the game reckons it.</summary>
/// <param name="worn">How much of something it adds.</param>
sealed class Outfit(ArmedRow row, Func<Status, float> worn)
{
    public readonly Arms Arms = new Arms(row).Wearing(worn);

    /// <summary>Times as much.</summary>
    public readonly float Health = 1 + worn(Status.hp);
    public readonly float Speed = 1 + worn(Status.moveSpeed);

    /// <summary>The part of all damage that it keeps off, and the hit points that come back in a second.</summary>
    public readonly float Cover = worn(Status.def);
    public readonly float Repair = worn(Status.repair);

    readonly float beds = worn(Status.unitSize);

    public int Squad(int count) => Fitting.Squad(count, beds);
}
