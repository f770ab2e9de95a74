namespace Foothold.Trials;

public sealed partial class Campaign
{
    /// <summary>How many levels the command centre of players who come too early is below that of the base.</summary>
    const int MissingLevels = 3;

    /// <summary>The armies that are compared: plans in Army, of which the first has units of every kind.</summary>
    public static readonly string[] EarlyArmies = ["mixed", "infantry", "tanks", "paratroopers"];

    /// <summary>A stage fought by players who come too early, with each of their armies.</summary>
    public sealed record EarlyStage(Row Row, IReadOnlyDictionary<string, Battles.Outcome[]> Fought)
    {
        public string Name { get; } = NameOf(Row);

        /// <summary>Whether an army of one kind wins where a mixed one dies.</summary>
        public bool IsOnlyFor(string kind) =>
            Battles.Median(Fought[kind]).Stars > 0 && Fought[EarlyArmies[0]].All(battle => battle.Stars == 0);
    }

    /// <summary>
    /// Fights the stages with armies that are too weak for them. All players give orders, and those who
    /// have only paratroopers drop them behind the guns.
    /// </summary>
    public List<EarlyStage> FightEarly(string[] only) =>
        FightTwice(only, FightTooEarly, stage => stage.Row, stage => EarlyArmies.Any(stage.IsOnlyFor));

    List<EarlyStage> FightTooEarly(Func<Row, bool> isMeant, int rounds)
    {
        var landings = (
            from stage in Enumerable.Range(0, rows.Count)
            where isMeant(rows[stage])
            from kind in EarlyArmies
            from beach in beaches
            from dice in Enumerable.Range(0, rounds)
            select (Stage: stage, Army: kind, Beach: beach, Dice: dice + 1)
        ).ToArray();
        var outcomes = battles.Fight([.. landings.Select(one => EarlyOrder(one.Stage, one.Army, one.Beach, one.Dice))]);
        return
        [
            .. landings
                .Zip(outcomes, (landing, outcome) => (landing.Stage, landing.Army, Outcome: outcome))
                .GroupBy(one => one.Stage)
                .Select(stage => new EarlyStage(
                    rows[stage.Key],
                    stage.GroupBy(one => one.Army).ToDictionary(army => army.Key, army => army.Select(one => one.Outcome).ToArray())
                )),
        ];
    }

    Battles.Order EarlyOrder(int stage, string kind, int beach, int dice)
    {
        var player = players[0];
        var level = Math.Max(LevelAfterTutorial, rows[stage].Whole("LV") - MissingLevels);
        return new(
            player.Nation,
            level,
            player.SkillsAt(level),
            army.Gather(level, kind, player.Nation),
            Field(rows[stage]),
            $"{beach}",
            Leads: true,
            dice
        );
    }
}
