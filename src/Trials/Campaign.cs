namespace Foothold.Trials;

/// <summary>
/// The stages of the campaign, fought from three places of the beach with the armies that ordinary players have when they get
/// there: by whoever lands and watches, and by whoever leads. The first campaign also by beginners.
/// </summary>
public sealed class Campaign(Realm realm, Battles battles, IReadOnlyList<Commander> players)
{
    /// <summary>The tutorial leads everybody to this command centre.</summary>
    const int First = 2;
    static readonly int[] beaches = [12, 26, 40];

    readonly Army army = new(realm);
    readonly List<Row> rows = Rows(realm);

    /// <summary>Every battle is listed: at the first place one of each player, then those at the next.</summary>
    /// <param name="Levels">The command centre that each player had when he got there.</param>
    /// <param name="Led">The same landings, and then ships and squads got orders.</param>
    /// <param name="Beginners">In the first campaign: with the army that the tutorial leaves behind.</param>
    /// <param name="LedBeginners">The same army, led as well as it can be.</param>
    public sealed record Stage(
        Row Row,
        int[] Levels,
        Battles.Outcome[] Landings,
        Battles.Outcome[] Led,
        Battles.Outcome[] Beginners,
        Battles.Outcome[] LedBeginners
    )
    {
        public string Name { get; } = $"{Row.Text("campaign")}-{Row.Text("stage")} {Row.Text("desc")}";
        public Battles.Outcome Usual { get; } = Battles.Middle(Landings);

        /// <summary>What each place usually brings, whoever comes and whatever the dice.</summary>
        public Battles.Outcome[] ByPlace(Battles.Outcome[] all) => [.. all.Chunk(Levels.Length).Select(Battles.Middle)];
    }

    public static List<Row> Rows(Realm realm) => [.. realm.Rows("SpecPve").OrderBy(row => row.Text("id"), StringComparer.Ordinal)];

    /// <param name="only">Campaigns, or stages as "3-12"; none for all.</param>
    public static bool IsAmong(Row row, string[] only) =>
        only.Length == 0 || only.Contains(row.Text("campaign")) || only.Contains($"{row.Text("campaign")}-{row.Text("stage")}");

    public List<Stage> Fight(string[] only)
    {
        int[] chosen = [.. Enumerable.Range(0, rows.Count).Where(stage => IsAmong(rows[stage], only))];
        var orders = chosen.SelectMany(stage =>
            Land(stage)
                .Concat(Land(stage, leads: true))
                .Concat(HasBeginners(stage) ? Land(stage, areBeginners: true).Concat(Land(stage, areBeginners: true, leads: true)) : [])
        );
        var fought = new Queue<Battles.Outcome[]>(battles.Fight([.. orders]).Chunk(beaches.Length * players.Count));
        return
        [
            .. chosen.Select(stage => new Stage(
                rows[stage],
                [.. players.Select(player => player.CentreAt(stage))],
                fought.Dequeue(),
                fought.Dequeue(),
                HasBeginners(stage) ? fought.Dequeue() : [],
                HasBeginners(stage) ? fought.Dequeue() : []
            )),
        ];
    }

    bool HasBeginners(int stage) => rows[stage].Whole("campaign") == 1;

    IEnumerable<Battles.Order> Land(int stage, bool areBeginners = false, bool leads = false) =>
        from beach in beaches
        from player in players.Index()
        let level = areBeginners ? First : player.Item.CentreAt(stage)
        select new Battles.Order(
            player.Item.Nation,
            level,
            player.Item.SkillsAt(level),
            army.Gather(level, areBeginners ? "taught" : "mixed", player.Item.Nation),
            Field(rows[stage]),
            $"{beach}",
            leads,
            player.Index + 1
        );

    /// <summary>Nobody gets there who hasn't won the stage before.</summary>
    static string Field(Row row)
    {
        var there = $"field stage {row.Text("campaign")} {row.Text("stage")}";
        var before = row.Whole("need_clear_stage");
        return before == 0 ? there : $"server won {before / 1000} {before % 1000}\n{there}";
    }
}
