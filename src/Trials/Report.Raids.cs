namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>The levels at which the ordinary army is compared with others.</summary>
    static readonly int[] compared = [4, 6, 8, 10, 13, 16, 20];

    /// <summary>The levels at which the newest units are tested, because they are hardly trained yet.</summary>
    static readonly int[] newest = [14, 15, 16, 17, 18];

    static double Won(IEnumerable<Battles.Outcome> all) => all.Average(one => one.Stars > 0 ? 1 : 0);

    /// <param name="only">Levels of the command centre; empty for all.</param>
    void WriteRaids(int[] only)
    {
        int[] levels = only.Length > 0 ? only : [.. Enumerable.Range(1, BalanceModel.MaxLevel)];
        var player = Simulate([("U", 1)], MaxDays, player => player.Centre >= levels.Max())[0];
        var raids = new Raids(balance, battles, player);
        var raided = raids.Fight([
            .. levels.SelectMany(level => Twice(new(level)).Append(new(level, Leads: true))),
            .. newest.Intersect(levels).SelectMany(level => Twice(new(level, "newest"))),
        ]);
        Battles.Outcome[] Both(Raids.Plan plan) => [.. Twice(plan).SelectMany(turn => raided[turn])];
        Battles.Outcome[] Watched(int level) => Both(new(level));
        Battles.Outcome[] Newest(int level) => Both(new(level, "newest"));
        Battles.Outcome[] Led(int level) => raided[new(level, Leads: true)];
        Write(
            $"""
            RAIDS of an ordinary army on the six neighbours of its level: the stars of those who land at one place and watch, and of those
            who lead. The other columns are the median of those who watch. "guarded" sets how strong neighbours are: for each level in
            content/tables/balance.txt, for each base at the end of Server.txt
              level   watch                     lead          base destroyed   seconds   army lost
            """
        );
        foreach (var level in levels)
        {
            var usual = Battles.Median(Watched(level));
            Write(
                $"  {level, 5}   {Stars(Watched(level))}   {Stars(Led(level))}   {Percent(usual.Destroyed), 12} %   {usual.Seconds, 7:0}   {Percent(usual.Lost), 7} %"
            );
        }
        Write($"");
        void Ask(string what, IEnumerable<int> at, Func<int, bool> isFault) => Judge(what, at, isFault, level => $"{level}");
        // With this few battles, nothing can be said about a single level
        const string Everywhere = "wins at least half of its raids at every level";
        Ask($"an army that lands together {Everywhere}", levels, level => Won(Watched(level)) < 0.5);
        Ask($"an army of only the newest kinds {Everywhere}", newest.Intersect(levels), level => Won(Newest(level)) < 0.5);
        Ask(
            "after the second level no more than half of the raids bring every star",
            levels,
            level => level > 2 && Watched(level).Count(one => one.Stars == 3) > Raids.Neighbours
        );
        Ask("raids last longer than 90 s", levels, level => Battles.Median(Watched(level)).Seconds < 90);
        // Whether an opponent can be beaten by players of their own level
        bool IsBeaten(Battles.Opponent one) =>
            !levels.Contains(one.Level) || raided.Any(fights => fights.Key.Level == one.Level && fights.Value[one.Which - 1].Stars > 0);
        bool FindsBeatableOpponents(int level)
        {
            var shown = battles.FoundOpponents.Where(one => one.Centre == level).ToArray();
            return shown.Length > 0 && Array.TrueForAll(shown, one => one.Level <= level && IsBeaten(one));
        }
        Ask("the search finds an opponent for everybody, and never one they can't beat", levels, level => !FindsBeatableOpponents(level));
        if (only.Length > 0)
            return;
        void AskForMost(string who, double won) => Judge($"{who} wins two of three raids on the whole ({Percent(won)} %)", won > 0.67);
        AskForMost("an army that lands together", Won(levels.SelectMany(Watched)));
        AskForMost("an army of only the newest kinds", Won(newest.SelectMany(Newest)));
        JudgeLeading("raids", levels.SelectMany(Watched), levels.SelectMany(Led));
        Compare(raids);
    }

    /// <summary>
    /// Repeats a raid at another place. Results differ more between two landings than between many levels or armies, so one landing
    /// isn't enough.
    /// </summary>
    static Raids.Plan[] Twice(Raids.Plan plan) => [plan, plan with { Turn = 1 }];

    /// <summary>Compares the ordinary army with others.</summary>
    void Compare(Raids raids)
    {
        const string Ordinary = "ordinary";
        const string OtherNation = "of nation G";
        const string Scattered = "landed anywhere";
        const string Equipped = "in equipment";
        string[] oneSided = ["infantry", "tanks", "guns"];
        var armies = new Dictionary<string, Raids.Plan>
        {
            [Ordinary] = new(0),
            [OtherNation] = new(0, Nation: "G"),
            [Scattered] = new(0, IsScattered: true),
            [Equipped] = new(0, IsEquipped: true),
        };
        foreach (var kind in oneSided)
            armies[kind] = new(0, kind);
        Raids.Plan[] Plans(string army, int level) => Twice(armies[army] with { Level = level });
        var raided = raids.Fight([.. armies.Keys.SelectMany(army => compared.SelectMany(level => Plans(army, level)))]);
        Battles.Outcome[] Fought(string army, int level) => [.. Plans(army, level).SelectMany(plan => raided[plan])];
        double DestroyedPart(string army, int level) => Fought(army, level).Average(one => one.Destroyed);

        Write($"OTHER ARMIES in the same raids: the part of a base that they destroy, in %");
        Write($"  level   {string.Join("   ", armies.Keys)}");
        foreach (var level in compared)
            Write(
                $"  {level, 5}   {string.Join("   ", armies.Keys.Select(army => Percent(DestroyedPart(army, level)).PadLeft(army.Length)))}"
            );
        Write($"");
        void Ask(string what, string one, string other, Func<double, bool> holds, int above = 0)
        {
            var levels = compared.Where(level => level > above).ToArray();
            var many = levels.Average(level => DestroyedPart(one, level));
            var few = levels.Average(level => DestroyedPart(other, level));
            Judge($"{what} ({Percent(many)} to {Percent(few)} %)", holds(many - few));
        }
        Ask("both nations are about as strong", Ordinary, OtherNation, more => Math.Abs(more) < 0.1);
        foreach (var kind in oneSided)
            Ask($"an army of nothing but {kind} is no better than a mixed one", Ordinary, kind, more => more > 0);
        Ask("landing together beats landing anywhere", Ordinary, Scattered, more => more > 0.1);
        Ask(
            "equipment helps and doesn't decide: 3 to 20 % more of a base falls",
            Equipped,
            Ordinary,
            more => more is >= 0.03 and <= 0.2,
            above: 5
        );
        var won = Won(compared.SelectMany(level => Fought(Scattered, level)));
        Judge($"armies that land anywhere lose at least a third of their raids ({Percent(1 - won)} %)", won < 0.67);
    }
}
