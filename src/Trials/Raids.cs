using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>Raids the neighbours of the player's own level, each of the six once.</summary>
/// <param name="player">An ordinary player, who provides the equipment and skills for each level.</param>
public sealed class Raids(BalanceModel balance, Battles battles, SimulatedPlayer player)
{
    public const int Neighbours = PlayerFactory.NeighboursPerLevel;
    static readonly int[] beaches = [26, 14, 38];

    readonly Army army = new(balance);

    /// <param name="Army">One of the plans in Army.</param>
    /// <param name="Turn">Different numbers give different landing places and dice.</param>
    /// <param name="Leads">Whether the player gives orders and the ships fire.</param>
    /// <param name="IsScattered">Whether the squads land anywhere instead of together.</param>
    public readonly record struct Plan(
        int Level,
        string Army = "mixed",
        string Nation = "U",
        int Turn = 0,
        bool Leads = false,
        bool IsScattered = false,
        bool IsEquipped = false
    );

    /// <summary>Fights the raids of some plans. The results are in the order of the neighbours.</summary>
    public Dictionary<Plan, Battles.Outcome[]> Fight(IReadOnlyList<Plan> plans)
    {
        var outcomes = battles.Fight([
            .. plans.SelectMany(plan =>
                Enumerable
                    .Range(0, Neighbours)
                    .Select(i => new Battles.Order(
                        plan.Nation,
                        plan.Level,
                        player.SkillsAt(plan.Level),
                        army.Gather(plan.Level, plan.Army, plan.Nation, plan.IsEquipped ? player.Kits.GetValueOrDefault(plan.Level) : null),
                        $"field neighbour {plan.Level} {i + 1}",
                        plan.IsScattered ? "anywhere" : $"{beaches[(i + plan.Turn) % beaches.Length]}",
                        plan.Leads,
                        plan.Turn + 1
                    ))
            ),
        ]);
        return plans.Zip(outcomes.Chunk(Neighbours)).ToDictionary(one => one.First, one => one.Second);
    }
}
