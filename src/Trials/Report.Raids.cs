namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>Where the ordinary army is compared with others.</summary>
    static readonly int[] compared = [4, 6, 8, 10, 13, 16, 20];

    /// <summary>Here everything that one has is new, and nothing of it has been trained for long.</summary>
    static readonly int[] newest = [14, 15, 16, 17, 18];

    static double Won(IEnumerable<Battles.Outcome> all) => all.Average(one => one.Stars > 0 ? 1 : 0);

    /// <param name="only">Levels of the command centre; none for all.</param>
    void WriteRaids(int[] only)
    {
        int[] levels = only.Length > 0 ? only : [.. Enumerable.Range(1, Realm.Highest)];
        var player = Live([("U", 1)], Longest, player => player.Centre >= levels.Max())[0];
        var raids = new Raids(realm, battles, player);
        var raided = raids.Fight([
            .. levels.SelectMany(level => new Raids.Plan[] { new(level), new(level, Turn: 1), new(level, Leads: true) }),
            .. newest.Intersect(levels).Select(level => new Raids.Plan(level, "newest")),
        ]);
        Battles.Outcome[] Watched(int level) => [.. raided[new(level)], .. raided[new(level, Turn: 1)]];
        Battles.Outcome[] Led(int level) => raided[new(level, Leads: true)];
        Say(
            $"""
            RAIDS of an ordinary army on the six neighbours of its level: the stars of those who land at one place and watch, and of those
            who lead. The other columns are the middle of those who watch. How strong a neighbour is says "guarded": for his level in
            content/tables/balance.txt, for his plan at the end of Server.txt
              level   watch                     lead          base destroyed   seconds   army lost
            """
        );
        foreach (var level in levels)
        {
            var usual = Battles.Middle(Watched(level));
            Say(
                $"  {level, 5}   {Stars(Watched(level))}   {Stars(Led(level))}   {Percent(usual.Destroyed), 12} %   {usual.Seconds, 7:0}   {Percent(usual.Lost), 7} %"
            );
        }
        Say($"");
        void Ask(string what, IEnumerable<int> at, Func<int, bool> isFault) => Judge(what, at, isFault, level => $"{level}");
        Ask("an army of its own level that lands together wins two of three raids", levels, level => Won(Watched(level)) < 0.66);
        Ask("so does one of only the newest kinds", newest.Intersect(levels), level => Won(raided[new(level, "newest")]) < 0.66);
        Ask(
            "after the second level no more than half of them bring every star",
            levels,
            level => level > 2 && Watched(level).Count(one => one.Stars == 3) > Raids.Neighbours
        );
        Ask("raids last 90 to 182 s", levels, level => Battles.Middle(raided[new(level)]).Seconds is < 90 or > 182);
        // Whoever is weaker is beaten by those of his own level, too
        bool IsBeaten((int Level, int Which) one) =>
            !levels.Contains(one.Level) || raided.Any(fights => fights.Key.Level == one.Level && fights.Value[one.Which - 1].Stars > 0);
        Ask(
            "the search shows nobody a base that he can't beat",
            levels,
            level => battles.Offered[level].Any(one => one.Level > level || !IsBeaten(one))
        );
        JudgeLeading("raids", levels.SelectMany(Watched), levels.SelectMany(Led));
        if (only.Length == 0)
            Compare(raids);
    }

    /// <summary>The ordinary army beside others. They are closer to each other than one landing to the next: all fight two rounds.</summary>
    void Compare(Raids raids)
    {
        (string Name, Func<int, Raids.Plan> Plan)[] armies =
        [
            ("ordinary", level => new(level)),
            ("of nation G", level => new(level, Nation: "G")),
            ("infantry", level => new(level, "infantry")),
            ("tanks", level => new(level, "tanks")),
            ("guns", level => new(level, "guns")),
            ("landed anywhere", level => new(level, IsScattered: true)),
            ("in equipment", level => new(level, IsDressed: true)),
        ];
        var plans = armies.SelectMany(army => compared.Select(army.Plan)).ToArray();
        var raided = raids.Fight([.. plans, .. plans.Select(plan => plan with { Turn = 1 })]);
        Battles.Outcome[] Both(int army, int level) =>
            armies[army].Plan(level) is var plan ? [.. raided[plan], .. raided[plan with { Turn = 1 }]] : [];
        double Part(int army, int level) => Battles.Middle(Both(army, level)).Destroyed;
        double Mean(int army, int above = 0) => compared.Where(level => level > above).Average(level => Part(army, level));

        Say($"OTHER ARMIES in the same raids: the part of a base that they destroy, in %");
        Say($"  level   {string.Join("   ", armies.Select(army => army.Name))}");
        foreach (var level in compared)
            Say($"  {level, 5}   {string.Join("   ", armies.Select((army, at) => Percent(Part(at, level)).PadLeft(army.Name.Length)))}");
        Say($"");
        void Ask(string what, int one, int other, Func<double, bool> holds, int above = 0) =>
            Judge($"{what} ({Percent(Mean(one, above))} to {Percent(Mean(other, above))} %)", holds(Mean(one, above) - Mean(other, above)));
        Ask("both nations are about as strong", 0, 1, more => Math.Abs(more) < 0.1);
        foreach (var single in Enumerable.Range(2, 3))
            Ask($"a mixed army beats one of {armies[single].Name}", 0, single, more => more > 0.05);
        Ask("to land together beats to land anywhere", 0, 5, more => more > 0.1);
        Ask("equipment helps and doesn't decide: 3 to 20 % more of a base falls", 6, 0, more => more is >= 0.03 and <= 0.2, above: 5);
        var careless = compared.Average(level => Won(Both(5, level)));
        Judge($"who lands anywhere loses every third raid, or more ({Percent(1 - careless)} %)", careless < 0.67);
    }
}
