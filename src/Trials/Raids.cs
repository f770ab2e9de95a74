namespace Foothold.Trials;

/// <summary>Raids on neighbours of the own level: each of the six who live there once.</summary>
/// <param name="kits">What an ordinary player's units wear, by level of his command centre.</param>
public sealed class Raids(Realm realm, Battles battles, IReadOnlyDictionary<int, Dictionary<int, Worn[]>> kits)
{
    public const string Anywhere = "anywhere";
    public const int Neighbours = 6;
    static readonly int[] beaches = [26, 14, 38];

    readonly Army army = new(realm);

    /// <param name="Turn">Another number, another place for each of them.</param>
    /// <param name="Leads">He gives orders, and his ships fire.</param>
    public readonly record struct Plan(
        int Level,
        string Army,
        string Nation = "U",
        string? Beach = null,
        bool IsDressed = false,
        int Turn = 0,
        bool Leads = false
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
                        army.Gather(plan.Level, plan.Army, plan.Nation, plan.IsDressed ? kits[plan.Level] : null),
                        $"field neighbour {plan.Level} {i + 1}",
                        plan.Beach ?? $"{beaches[(i + plan.Turn) % beaches.Length]}{(plan.Leads ? " led" : "")}"
                    ))
            ),
        ]);
        return plans.Zip(outcomes.Chunk(Neighbours)).ToDictionary(one => one.First, one => one.Second);
    }

    /// <summary>What is usual: the middle of all, line by line.</summary>
    public static Battles.Outcome Middle(Battles.Outcome[] all) =>
        new(
            Middle(all, one => one.Destroyed),
            (int)Math.Round(Middle(all, one => one.Stars)),
            Middle(all, one => one.Seconds),
            Middle(all, one => one.Lost)
        );

    static double Middle(Battles.Outcome[] all, Func<Battles.Outcome, double> of)
    {
        double[] sorted = [.. all.Select(of).Order()];
        return (sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2;
    }

    /// <summary>Gold for a whole army.</summary>
    public double Price(int level, string plan) =>
        army.Gather(level, plan, "U").Sum(squad => squad.Count * squad.Unit.Training[squad.Level - 1]);
}
