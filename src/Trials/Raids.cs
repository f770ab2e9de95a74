namespace Foothold.Trials;

/// <summary>Raids on neighbours of the own level: each of the six who live there once.</summary>
/// <param name="player">Somebody ordinary, who tells what units wear and ships know at each level.</param>
public sealed class Raids(Realm realm, Battles battles, Commander player)
{
    public const int Neighbours = 6;
    static readonly int[] beaches = [26, 14, 38];

    readonly Army army = new(realm);

    /// <param name="Army">One of its plans.</param>
    /// <param name="Turn">Another number, another place for each of them, and other dice.</param>
    /// <param name="Leads">He gives orders, and his ships fire.</param>
    /// <param name="IsScattered">He doesn't land at one place, but anywhere.</param>
    public readonly record struct Plan(
        int Level,
        string Army = "mixed",
        string Nation = "U",
        int Turn = 0,
        bool Leads = false,
        bool IsScattered = false,
        bool IsDressed = false
    );

    /// <summary>Every raid of a plan, in the order of the neighbours.</summary>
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
                        army.Gather(plan.Level, plan.Army, plan.Nation, plan.IsDressed ? player.Kits.GetValueOrDefault(plan.Level) : null),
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
