namespace Foothold.Trials;

/// <summary>
/// Every stage of the campaign, fought from three places of the beach with the
/// army that one has by then: by whoever lands and watches, and by
/// whoever leads. The first campaign also by beginners.
/// </summary>
/// <param name="arrivals">The command centre of an ordinary player when he gets to each stage.</param>
public sealed class Campaign(Realm realm, Battles battles, IReadOnlyList<int> arrivals)
{
    /// <summary>The tutorial has led everybody to the second command centre before the first stage.</summary>
    const int First = 2;

    /// <summary>How often everybody lands at each place: one lucky shot tells nothing about a stage.</summary>
    const int Tries = 3;
    static readonly int[] beaches = [12, 26, 40];

    /// <summary>Every battle is listed; those at the same place stand beside each other.</summary>
    /// <param name="Led">The same landings, and then ships and squads got orders.</param>
    /// <param name="Newcomers">In the first campaign: with the army that everybody begins with.</param>
    /// <param name="Stubborn">The same army, led as well as it can be.</param>
    /// <param name="Beginners">With that of the second command centre, as the tutorial leaves it.</param>
    public sealed record Stage(
        Row Row,
        int Level,
        Battles.Outcome[] Landings,
        Battles.Outcome[] Led,
        Battles.Outcome[] Newcomers,
        Battles.Outcome[] Stubborn,
        Battles.Outcome[] Beginners
    )
    {
        public string Name { get; } = $"{Row.Text("campaign")}-{Row.Text("stage")} {Row.Text("desc")}";

        /// <summary>What the best place and the better way to fight usually bring.</summary>
        public Battles.Outcome Best { get; } =
            Usually(Landings)
                .Concat(Usually(Led))
                .OrderByDescending(one => one.Stars)
                .ThenByDescending(one => one.Destroyed)
                .ThenBy(one => one.Lost)
                .First();
        public Battles.Outcome Usual { get; } = Raids.Middle(Landings);
    }

    /// <summary>What each place usually brings, whatever the dice.</summary>
    public static Battles.Outcome[] Usually(Battles.Outcome[] all) => [.. all.Chunk(Tries).Select(Raids.Middle)];

    public static List<Row> Rows(Realm realm) => [.. realm.Rows("SpecPve").OrderBy(row => row.Text("id"), StringComparer.Ordinal)];

    /// <param name="only">Campaigns, or stages as "3-12"; none for all.</param>
    public static bool IsAmong(Row row, string[] only) =>
        only.Length == 0 || only.Contains(row.Text("campaign")) || only.Contains($"{row.Text("campaign")}-{row.Text("stage")}");

    public List<Stage> Fight(string[] only)
    {
        var army = new Army(realm);
        var all = Rows(realm);
        var chosen = all.Select((row, at) => (Row: row, Level: Math.Max(First, at < arrivals.Count ? arrivals[at] : row.Whole("LV"))))
            .Where(one => IsAmong(one.Row, only))
            .ToArray();
        var rows = chosen.Select(one => one.Row).ToList();
        var levels = chosen.Select(one => one.Level).ToArray();
        IEnumerable<Battles.Order> Land(Row row, int level, string how = "", string plan = "mixed") =>
            beaches.SelectMany(beach =>
                Enumerable
                    .Range(1, Tries)
                    .Select(dice => new Battles.Order("U", level, army.Gather(level, plan, "U"), Field(row), $"{beach}{how}", dice))
            );
        bool IsFirst(Row row) => row.Whole("campaign") == 1;
        var orders = rows.SelectMany(
            (row, at) =>
                Land(row, levels[at])
                    .Concat(Land(row, levels[at], " led"))
                    .Concat(IsFirst(row) ? Land(row, 1).Concat(Land(row, 1, " led")).Concat(Land(row, First, plan: "taught")) : [])
        );
        var fought = new Queue<Battles.Outcome[]>(battles.Fight([.. orders]).Chunk(beaches.Length * Tries));
        return
        [
            .. rows.Select((row, at) => new Stage(row, levels[at], fought.Dequeue(), fought.Dequeue(), Next(row), Next(row), Next(row))),
        ];

        Battles.Outcome[] Next(Row row) => IsFirst(row) ? fought.Dequeue() : [];
    }

    /// <summary>Nobody gets there who hasn't won the stage before.</summary>
    static string Field(Row row)
    {
        var there = $"field stage {row.Text("campaign")} {row.Text("stage")}";
        var before = row.Whole("need_clear_stage");
        return before == 0 ? there : $"server won {before / 1000} {before % 1000}\n{there}";
    }
}
