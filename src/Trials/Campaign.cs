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

    /// <summary>How often the same landing is fought when somebody asks for a few stages: he wants numbers that hold with any dice.</summary>
    const int Rounds = 3;

    readonly Army army = new(realm);
    readonly List<Row> rows = Rows(realm);

    /// <summary>How somebody fights for a stage.</summary>
    /// <param name="Beach">The place where everybody lands.</param>
    /// <param name="Leads">Ships and squads get orders after the landing.</param>
    /// <param name="IsBeginner">He comes with the army that the tutorial leaves behind.</param>
    /// <param name="Dice">No two of those who land at the same place have the same.</param>
    public readonly record struct Landing(Commander Player, int Beach, bool Leads, bool IsBeginner, int Dice);

    /// <param name="Levels">The command centre that each player had when he got there.</param>
    public sealed record Stage(Row Row, int[] Levels, (Landing How, Battles.Outcome Outcome)[] Fought)
    {
        public string Name { get; } = $"{Row.Text("campaign")}-{Row.Text("stage")} {Row.Text("desc")}";
        public Battles.Outcome[] Watched { get; } = Of(Fought, how => how is { Leads: false, IsBeginner: false });
        public Battles.Outcome[] Led { get; } = Of(Fought, how => how is { Leads: true, IsBeginner: false });
        public Battles.Outcome[] Beginners { get; } = Of(Fought, how => how.IsBeginner);

        public Battles.Outcome[] LedBy(string nation) =>
            Of(Fought, how => how is { Leads: true, IsBeginner: false } && how.Player.Nation == nation);

        /// <summary>The battles at each place of the beach.</summary>
        public IEnumerable<Battles.Outcome[]> Places(bool lead, bool areBeginners = false) =>
            beaches.Select(beach => Of(Fought, how => how.Beach == beach && how.Leads == lead && how.IsBeginner == areBeginners));

        static Battles.Outcome[] Of((Landing How, Battles.Outcome Outcome)[] fought, Func<Landing, bool> isMeant) =>
            [.. fought.Where(one => isMeant(one.How)).Select(one => one.Outcome)];
    }

    public static List<Row> Rows(Realm realm) => [.. realm.Rows("SpecPve").OrderBy(row => row.Text("id"), StringComparer.Ordinal)];

    /// <param name="only">Campaigns, or stages as "3-12"; none for all.</param>
    public static bool IsAmong(Row row, string[] only) =>
        only.Length == 0 || only.Contains(row.Text("campaign")) || only.Contains($"{row.Text("campaign")}-{row.Text("stage")}");

    public List<Stage> Fight(string[] only)
    {
        var landings = (
            from stage in Enumerable.Range(0, rows.Count)
            where IsAmong(rows[stage], only)
            from how in Landings(stage, only.Length == 0 ? 1 : Rounds)
            select (Stage: stage, How: how)
        ).ToArray();
        var outcomes = battles.Fight([.. landings.Select(one => Order(one.Stage, one.How))]);
        return
        [
            .. landings
                .Zip(outcomes, (landing, outcome) => (landing.Stage, landing.How, Outcome: outcome))
                .GroupBy(one => one.Stage)
                .Select(stage => new Stage(
                    rows[stage.Key],
                    [.. players.Select(player => player.CentreAt(stage.Key))],
                    [.. stage.Select(one => (one.How, one.Outcome))]
                )),
        ];
    }

    IEnumerable<Landing> Landings(int stage, int rounds) =>
        from isBeginner in (bool[])(rows[stage].Whole("campaign") == 1 ? [false, true] : [false])
        from leads in (bool[])[false, true]
        from beach in beaches
        from dice in Enumerable.Range(0, rounds * players.Count)
        select new Landing(players[dice % players.Count], beach, leads, isBeginner, dice + 1);

    Battles.Order Order(int stage, Landing how)
    {
        var level = how.IsBeginner ? First : how.Player.CentreAt(stage);
        return new(
            how.Player.Nation,
            level,
            how.Player.SkillsAt(level),
            army.Gather(level, how.IsBeginner ? "taught" : "mixed", how.Player.Nation),
            Field(rows[stage]),
            $"{how.Beach}",
            how.Leads,
            how.Dice
        );
    }

    /// <summary>Nobody gets there who hasn't won the stage before.</summary>
    static string Field(Row row)
    {
        var there = $"field stage {row.Text("campaign")} {row.Text("stage")}";
        var before = row.Whole("need_clear_stage");
        return before == 0 ? there : $"server won {before / 1000} {before % 1000}\n{there}";
    }
}
