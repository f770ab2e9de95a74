namespace Foothold.Trials;

/// <summary>
/// Fights the stages of the campaign from three places on the beach, with the armies that ordinary players have when they get
/// there: once just landing and watching, once giving orders. The first campaign is also fought by beginners.
/// </summary>
public sealed partial class Campaign(BalanceModel balance, Battles battles, IReadOnlyList<SimulatedPlayer> players)
{
    /// <summary>The level of the command centre after the tutorial.</summary>
    internal const int LevelAfterTutorial = 2;
    static readonly int[] beaches = [12, 26, 40];

    /// <summary>
    /// How often the same landing is repeated if only a few stages are requested, or if a stage seems to be too easy or too hard:
    /// a single result would be too random.
    /// </summary>
    const int Repetitions = 3;

    readonly Army army = new(balance);
    readonly List<Row> rows = Rows(balance);

    /// <summary>One way of fighting a stage.</summary>
    /// <param name="Beach">The place where all squads land.</param>
    /// <param name="Leads">Whether ships and squads get orders after the landing.</param>
    /// <param name="IsBeginner">Whether the army is the one that players have after the tutorial.</param>
    /// <param name="Dice">The seed, which is different for every landing at the same place.</param>
    public readonly record struct Landing(SimulatedPlayer Player, int Beach, bool Leads, bool IsBeginner, int Dice);

    /// <param name="Levels">Each player's command centre on reaching this stage.</param>
    public sealed record Stage(Row Row, int[] Levels, (Landing How, Battles.Outcome Outcome)[] Fought)
    {
        public string Name { get; } = NameOf(Row);
        public Battles.Outcome[] Watched { get; } = Of(Fought, how => how is { Leads: false, IsBeginner: false });
        public Battles.Outcome[] Led { get; } = Of(Fought, how => how is { Leads: true, IsBeginner: false });
        public Battles.Outcome[] Beginners { get; } = Of(Fought, how => how.IsBeginner);

        public Battles.Outcome[] LedBy(string nation) =>
            Of(Fought, how => how is { Leads: true, IsBeginner: false } && how.Player.Nation == nation);

        /// <summary>The results of the battles, grouped by the place of the landing.</summary>
        public IEnumerable<Battles.Outcome[]> Places(bool lead, bool areBeginners = false) =>
            beaches.Select(beach => Of(Fought, how => how.Beach == beach && how.Leads == lead && how.IsBeginner == areBeginners));

        static Battles.Outcome[] Of((Landing How, Battles.Outcome Outcome)[] fought, Func<Landing, bool> isMeant) =>
            [.. fought.Where(one => isMeant(one.How)).Select(one => one.Outcome)];
    }

    internal static string NameOf(Row row) => $"{row.Text("campaign")}-{row.Text("stage")} {row.Text("desc")}";

    public static List<Row> Rows(BalanceModel balance) =>
        [.. balance.Rows("SpecPve").OrderBy(row => row.Text("id"), StringComparer.Ordinal)];

    /// <param name="only">Campaigns, or stages such as "3-12"; empty for all.</param>
    public static bool IsAmong(Row row, string[] only) =>
        only.Length == 0 || only.Contains(row.Text("campaign")) || only.Contains($"{row.Text("campaign")}-{row.Text("stage")}");

    public List<Stage> Fight(string[] only) => FightTwice(only, FightOnTime, stage => stage.Row, IsExtreme);

    /// <summary>Fights all stages, and those with an unclear result again, as often as if only they had been asked for.</summary>
    /// <param name="fight">Fights some of the stages, with this many battles for each way of fighting them.</param>
    List<T> FightTwice<T>(string[] only, Func<Func<Row, bool>, int, List<T>> fight, Func<T, Row> rowOf, Func<T, bool> isUnclear)
    {
        if (only.Length > 0)
            return fight(row => IsAmong(row, only), Repetitions);
        var stages = fight(_ => true, 1);
        var unclear = stages.Where(isUnclear).Select(rowOf).ToHashSet();
        return
        [
            .. stages
                .Where(stage => !unclear.Contains(rowOf(stage)))
                .Concat(fight(unclear.Contains, Repetitions))
                .OrderBy(stage => rows.IndexOf(rowOf(stage))),
        ];
    }

    /// <summary>Whether nearly every landing brings all stars, or hardly any battle does.</summary>
    static bool IsExtreme(Stage stage) =>
        Battles.ShareWithAllStars(stage.Watched) > 0.85 || Battles.ShareWithAllStars(stage.Watched.Concat(stage.Led)) < 0.35;

    List<Stage> FightOnTime(Func<Row, bool> isMeant, int rounds)
    {
        var landings = (
            from stage in Enumerable.Range(0, rows.Count)
            where isMeant(rows[stage])
            from how in Landings(stage, rounds)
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
        var level = how.IsBeginner ? LevelAfterTutorial : how.Player.CentreAt(stage);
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

    /// <summary>The journey steps that load a stage. The one before it has to be won first.</summary>
    internal static string Field(Row row)
    {
        var steps = $"field stage {row.Text("campaign")} {row.Text("stage")}";
        var before = row.Whole("need_clear_stage");
        return before == 0 ? steps : $"server won {before / 1000} {before % 1000}\n{steps}";
    }
}
