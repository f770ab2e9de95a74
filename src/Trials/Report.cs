using System.Globalization;

namespace Foothold.Trials;

/// <summary>
/// How the numbers play: the first hour, two weeks, raids, armies against
/// each other, the campaign, and the texts that are missing.
/// </summary>
/// <param name="content">The finished content, for the server.</param>
public sealed class Report(Realm realm, string content, TextWriter to, Battles battles)
{
    static readonly string[] nations = ["U", "G"];

    /// <summary>Where the ordinary army is compared with others.</summary>
    static readonly int[] compared = [4, 6, 8, 10, 13, 16, 20];

    /// <summary>By the longest of them an ordinary player has the highest command centre.</summary>
    const int Days = 14;
    const int Longest = 200;

    /// <summary>Nobody's luck decides alone: what holds for most of so many players holds.</summary>
    const int Lives = 3;

    readonly List<(string What, bool Holds)> verdict = [];

    /// <summary>By level of the command centre: what an ordinary player's units wear.</summary>
    IReadOnlyDictionary<int, Dictionary<int, Worn[]>> kits = new Dictionary<int, Dictionary<int, Worn[]>>();

    /// <summary>Whether everything is as it should be.</summary>
    /// <param name="part">Only this one: "hour", "weeks", "raids", "campaign"; null for all.</param>
    /// <param name="only">Of the raids these levels, of the campaign these campaigns or stages; none for all.</param>
    public bool Write(string? part, string[] only)
    {
        if (part is null or "hour")
            WriteFirstHour();
        if (part is null or "weeks")
            WriteWeeks();
        if (part is null or "raids" or "campaign")
        {
            int[] levels = part == "raids" ? [.. only.Select(level => int.Parse(level, CultureInfo.InvariantCulture))] : [];
            var highest = part == "campaign" ? 0 : levels.DefaultIfEmpty(Realm.Highest).Max();
            var last = part == "raids" ? 0 : Campaign.Rows(realm).FindLastIndex(row => Campaign.IsAmong(row, only));
            var players = Enumerable
                .Range(1, Lives)
                .AsParallel()
                .AsOrdered()
                .Select(luck =>
                {
                    var player = new Commander(realm, content, "U", luck);
                    player.PlayDays(Longest, () => player.Centre >= highest && player.Arrivals.Count > last);
                    return player;
                })
                .ToArray();
            kits = players[0].Kits;
            battles.Skills = players[0].Skills;
            // Whoever comes late to a stage may win it easily. It is made for those who come first
            int[] arrivals =
            [
                .. Enumerable
                    .Range(0, players.Min(player => player.Arrivals.Count))
                    .Select(stage => players.Min(player => player.Arrivals[stage])),
            ];
            foreach (var player in players)
                player.Dispose();
            if (part != "campaign")
                WriteRaids(levels);
            if (part != "raids")
                WriteCampaign(only, arrivals);
        }
        Say($"VERDICT");
        foreach (var (what, holds) in verdict)
            Say($"  {(holds ? "yes" : "NO"), -5} {what}");
        return verdict.TrueForAll(line => line.Holds);
    }

    void Say(FormattableString line) => to.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    static string Percent(double share) => (100 * share).ToString("0", CultureInfo.InvariantCulture);

    void WriteFirstHour()
    {
        foreach (var nation in nations)
        {
            using var newcomer = new Commander(realm, content, nation);
            Say($"FIRST HOUR, nation {nation}: gold/iron/gas/titanium at every step that spends");
            foreach (var line in newcomer.Expenses.Concat(newcomer.Stuck))
                Say($"{line}");
            Say($"");
            verdict.Add(($"{nation}: the first hour can be paid without waiting", newcomer.Stuck.Count == 0));
        }
    }

    /// <summary>Here everything that one has is new, and nothing of it has been trained for long.</summary>
    static readonly int[] newest = [14, 15, 16, 17, 18];

    static Raids.Plan Even(int level) => new(level, "mixed");

    static Raids.Plan Again(int level) => Even(level) with { Turn = 1 };

    static Raids.Plan Led(int level) => Even(level) with { Leads = true };

    static double Won(IEnumerable<Battles.Outcome> fights) => fights.Average(one => one.Stars > 0 ? 1 : 0);

    void WriteRaids(int[] only)
    {
        int[] levels = only.Length > 0 ? only : [.. Enumerable.Range(1, Realm.Highest)];
        var raids = new Raids(realm, battles, kits);
        var raided = raids.Fight([
            .. levels.SelectMany(level => new[] { Even(level), Again(level), Led(level) }),
            .. newest.Intersect(levels).Select(level => new Raids.Plan(level, "newest")),
        ]);
        Battles.Outcome[] Watched(int level) => [.. raided[Even(level)], .. raided[Again(level)]];
        Say(
            $"RAIDS of an ordinary army on the six neighbours of its level: the stars of who lands at one place and watches, and of who leads; the middle of all who watch"
        );
        Say($"  level                     lands         leads   destroyed  seconds  lost   army costs, gold");
        foreach (var level in levels)
        {
            var one = Raids.Middle(Watched(level));
            Say(
                $"  {level, 5}   {Stars(Watched(level))}   {Stars(raided[Led(level)])}   {100 * one.Destroyed, 7:0} %  {one.Seconds, 7:0}  {100 * one.Lost, 3:0} %   {raids.Price(level, "mixed"), 16:0}"
            );
        }
        Say($"");
        Judge(
            "an army of its own level that lands together wins two of three raids",
            levels,
            level => Won(Watched(level)) < 0.66,
            level => $"{level}"
        );
        Judge(
            "so does one of only the newest kinds",
            newest.Intersect(levels),
            level => Won(raided[new(level, "newest")]) < 0.66,
            level => $"{level}"
        );
        Judge(
            "after the second level no more than half of them bring every star",
            levels,
            level => level > 2 && Watched(level).Count(one => one.Stars == 3) > Raids.Neighbours,
            level => $"{level}"
        );
        // Whoever is weaker is beaten by those of his own level, too
        bool IsBeaten((int Level, int Which) one) =>
            !levels.Contains(one.Level) || raided.Any(fights => fights.Key.Level == one.Level && fights.Value[one.Which - 1].Stars > 0);
        Judge(
            "the search shows nobody a base that he can't beat",
            levels,
            level => battles.Offered[level].Any(one => one.Level > level || !IsBeaten(one)),
            level => $"{level}"
        );
        AddLeading("raids", levels.SelectMany(Watched), levels.SelectMany(level => raided[Led(level)]));
        if (only.Length == 0)
            Compare(raids, levels, raided);
    }

    /// <summary>The ordinary army beside others, and in equipment.</summary>
    void Compare(Raids raids, int[] levels, Dictionary<Raids.Plan, Battles.Outcome[]> even)
    {
        static Raids.Plan Dressed(int level) => Even(level) with { IsDressed = true };
        static Raids.Plan Careless(int level) => new(level, "mixed", Beach: Raids.Anywhere);
        static Raids.Plan Others(int level) => Even(level) with { Nation = "G" };
        string[] single = ["infantry", "tanks", "guns"];
        int[] dressed = [.. levels.Where(level => Pieces(level) > 0)];
        var raided = raids.Fight([
            .. dressed.Select(Dressed),
            .. compared.Select(Careless),
            .. compared.Select(Others),
            .. compared.SelectMany(level => single.Select(army => new Raids.Plan(level, army))),
        ]);
        var fought = raided.Concat(even).ToDictionary(one => one.Key, one => Raids.Middle(one.Value));
        // Kinds of armies are closer to each other than one landing to the next: both rounds count
        var others = raided
            .Concat(even)
            .Concat(raids.Fight([.. compared.SelectMany(level => single.Select(army => new Raids.Plan(level, army, Turn: 1)))]))
            .ToDictionary();
        double Twice(Raids.Plan plan) => Raids.Middle([.. others[plan], .. others[plan with { Turn = 1 }]]).Destroyed;
        string Share(Raids.Plan plan, int width) => $"{Percent(fought[plan].Destroyed)} %".PadLeft(width);
        Say($"OTHER ARMIES: the part of a base that falls");
        Say($"  level   ordinary   nation G   {string.Join("   ", single)}   landed anywhere: stars   in equipment: pieces destroyed lost");
        foreach (var level in compared)
            Say(
                $"  {level, 5}   {Share(Even(level), 8)}   {Share(Others(level), 8)}   {string.Join("   ", single.Select(army => $"{Percent(Twice(new(level, army)))} %".PadLeft(army.Length)))}   {Stars(raided[Careless(level)]), 22}   {(dressed.Contains(level) ? $"{Pieces(level), 20} {Share(Dressed(level), 9)} {Percent(fought[Dressed(level)].Lost), 2} %" : "")}"
            );
        Say($"");
        double Mean(IEnumerable<int> at, Func<int, Raids.Plan> plan) => at.Average(level => fought[plan(level)].Destroyed);
        var together = Mean(compared, Even);
        var anywhere = Mean(compared, Careless);
        var careless = compared.Average(level => Won(raided[Careless(level)]));
        verdict.Add(($"who lands anywhere loses every third raid, or more ({Percent(1 - careless)} %)", careless < 0.67));
        verdict.Add(("raids last 90 to 182 s", levels.All(level => fought[Even(level)].Seconds is >= 90 and <= 182)));
        verdict.Add(($"to land together beats to land anywhere ({Percent(together)} to {Percent(anywhere)} %)", together > anywhere + 0.1));
        foreach (var army in single)
        {
            var mixed = compared.Average(level => Twice(Even(level)));
            var alone = compared.Average(level => Twice(new(level, army)));
            verdict.Add(($"a mixed army beats one of {army} ({Percent(mixed)} to {Percent(alone)} %)", mixed > alone + 0.05));
        }
        int[] later = [.. dressed.Where(level => level > 5)];
        var bare = Mean(later, Even);
        var worn = Mean(later, Dressed);
        verdict.Add(
            (
                $"equipment helps and doesn't decide: 3 to 20 % more of a base falls ({Percent(bare)} to {Percent(worn)} %)",
                worn - bare is >= 0.03 and <= 0.2
            )
        );
    }

    int Pieces(int level) => kits.GetValueOrDefault(level, []).Values.Sum(worn => worn.Length);

    void WriteCampaign(string[] only, IReadOnlyList<int> arrivals)
    {
        var stages = new Campaign(realm, battles, arrivals).Fight(only);
        static string Often(Battles.Outcome[] all) => Stars(Campaign.Usually(all));
        Say(
            $"CAMPAIGN with the ordinary army of each stage's level, landed at three places, three times each: the stars that each place usually brings to who watches, and to who leads"
        );
        Say(
            $"  stage                    level   lands   leads   middle of those who land: destroyed seconds lost   first army: lands   leads   as the tutorial leaves it: lands"
        );
        foreach (var stage in stages)
            Say(
                $"  {stage.Name, -24} {stage.Level, 5}   {Often(stage.Landings)}   {Often(stage.Led)}   {100 * stage.Usual.Destroyed, 35:0} % {stage.Usual.Seconds, 7:0} {100 * stage.Usual.Lost, 3:0} %   {Often(stage.Newcomers), 17}   {Often(stage.Stubborn), 5}   {Often(stage.Beginners), 32}"
            );
        Say($"");
        static bool BringEveryStar(Battles.Outcome[] landings) =>
            landings.Length > 0 && Campaign.Usually(landings).All(one => one.Stars == 3);
        void Ask(string what, Func<Campaign.Stage, bool> isFault) => Judge(what, stages, isFault, stage => stage.Name);
        bool IsFirst(Campaign.Stage stage, int from, int to) =>
            stage.Row.Whole("campaign") == 1 && stage.Row.Whole("stage") >= from && stage.Row.Whole("stage") <= to;
        Ask("whoever lands wins the first four stages", stage => IsFirst(stage, 1, 4) && stage.Newcomers.Any(one => one.Stars == 0));
        Ask(
            "from the fifth stage on the third star needs a choice: not every landing brings it",
            stage => !IsFirst(stage, 1, 4) && (BringEveryStar(stage.Landings) || BringEveryStar(stage.Beginners))
        );
        Ask(
            "from the tenth on the army of the beginning wins nothing, however it is led",
            stage => IsFirst(stage, 10, 15) && stage.Newcomers.Concat(stage.Stubborn).Any(one => one.Stars > 0)
        );
        Ask("every stage is won by the army that one has by then, if it is led", stage => Raids.Middle(stage.Led).Stars == 0);
        // The first one is fought with the tutorial, which gives its stars
        Ask(
            "a good landing or good orders win three stars in every stage after the first",
            stage => stage.Best.Stars < 3 && !IsFirst(stage, 1, 1)
        );
        Ask(
            "after the first campaign every stage costs somebody his life",
            stage => stage.Row.Whole("campaign") > 1 && stage.Usual.Lost < 0.05
        );
        Ask("no stage is won in less than half a minute", stage => stage.Best.Seconds < 30);
        AddLeading("the campaign", stages.SelectMany(stage => stage.Landings), stages.SelectMany(stage => stage.Led));
    }

    /// <summary>Clearly more: every second battle brings a star more, or nearly so, and somebody more comes home.</summary>
    void AddLeading(string where, IEnumerable<Battles.Outcome> watched, IEnumerable<Battles.Outcome> led)
    {
        var few = watched.Average(one => one.Stars);
        var many = led.Average(one => one.Stars);
        var dear = watched.Average(one => one.Lost);
        var cheap = led.Average(one => one.Lost);
        verdict.Add(
            (
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"in {where} who leads wins clearly more than who only lands: {many:0.0} to {few:0.0} stars, {Percent(cheap)} to {Percent(dear)} % lost"
                ),
                many > few + 0.4 && cheap < dear
            )
        );
    }

    /// <summary>One star count for each battle.</summary>
    static string Stars(IEnumerable<Battles.Outcome> battles) => string.Join(' ', battles.Select(one => one.Stars));

    /// <summary>Holds when there is no fault; otherwise all that are faulty are named.</summary>
    void Judge<T>(string what, IEnumerable<T> all, Func<T, bool> isFault, Func<T, string> name)
    {
        var faults = all.Where(isFault).Select(name).ToArray();
        verdict.Add((faults.Length == 0 ? what : $"{what}; not so: {string.Join(", ", faults)}", faults.Length == 0));
    }

    /// <summary>
    /// Of each nation some ordinary players, who differ in nothing but luck, and
    /// one who saves his gems. Only the first is told about.
    /// </summary>
    void WriteWeeks()
    {
        var lives = from nation in nations from life in Enumerable.Range(0, Lives + 1) select (Nation: nation, Life: life);
        var players = lives
            .AsParallel()
            .AsOrdered()
            .Select(one =>
            {
                var player = new Commander(realm, content, one.Nation, Math.Max(1, one.Life), saves: one.Life == 0);
                player.PlayDays(Days);
                return player;
            })
            .ToArray();
        foreach (var (nation, all) in nations.Zip(players.Chunk(Lives + 1)))
        {
            var saver = all[0];
            var ordinary = all[1..];
            WriteSessions(nation, ordinary[0]);
            WriteShop(ordinary[0], saver);
            void Ask(string what, Func<Commander, bool> holds, Func<Commander, FormattableString>? tell = null)
            {
                var told = tell is null
                    ? ""
                    : $": {string.Join("; ", ordinary.Select(one => tell(one).ToString(CultureInfo.InvariantCulture)))}";
                verdict.Add(($"{nation}: {what}{told}", ordinary.Count(holds) > Lives / 2));
            }
            // Whoever loses twice in a session may go home with nothing new
            Ask(
                "something new in nearly every session of the first week",
                player => Dull(player) <= 2,
                player => $"{Dull(player)} without"
            );
            Ask(
                "every day of the second week brings something new",
                player => player.Sessions.GroupBy(one => one.Day).All(day => day.Any(one => one.News.Length > 0))
            );
            Ask("never more than two sessions in a row without an order that can be paid", player => player.Idle <= 2);
            Ask(
                "the first equipment comes by day 3, a squad wears a whole kit by day 7, and pieces are merged by day 12",
                player => player is { FirstPiece: > 0 and <= 3, FirstKit: > 0 and <= 7, FirstMerge: > 0 and <= 12 },
                player => $"{player.FirstPiece}, {player.FirstKit}, {player.FirstMerge}"
            );
            Ask(
                "what equipment and parts are made of neither piles up nor runs out",
                player => player.Stuff is var (came, used) && used > 0.5 * came && used < 0.97 * came,
                player => $"{player.Stuff.Used} of {player.Stuff.Came} used"
            );
            Ask(
                "a raid that he wins brings 5 to 20 % of what his command centre is worth",
                player => player.Loot.Average() is >= 0.05 and <= 0.2,
                player => $"{Percent(player.Loot.Average())} %"
            );
            Ask(
                "the army keeps up with the command centre and doesn't run away from it",
                player => player.Sessions[^1] is var end && Math.Abs(end.Rank - end.Centre) <= 2,
                player => $"rank {player.Sessions[^1].Rank:0.0} at level {player.Centre}"
            );
            Ask(
                "whoever doesn't save buys something at least every other day",
                player => player.Evenings.Zip(player.Evenings.Skip(1)).All(days => days.First.Bought.Count + days.Second.Bought.Count > 0)
            );
            Ask("there is always something that he lacks", player => player.Evenings.TrueForAll(one => one.Supplies + one.SkillParts > 0));
            verdict.Add(
                (
                    $"{nation}: whoever saves has the fourth builder in the second week (day {saver.FourthBuilder})",
                    saver.FourthBuilder is > 7 and <= 14
                )
            );
        }
        foreach (var player in players)
            player.Dispose();
    }

    /// <summary>Sessions of the first week that brought nothing new.</summary>
    static int Dull(Commander player) => player.Sessions.Count(one => one.Day <= 7 && one.News.Length == 0);

    void WriteSessions(string nation, Commander player)
    {
        Say($"TWO WEEKS, nation {nation}: six sessions a day, eight minutes each; the first one is the first hour above");
        Say(
            $"  Stars are those of his two battles. Equipment: pieces that his squads wear, of all that they could. Supplies improve it; the parts factory works with materials."
        );
        Say($"  day.session  centre orders busy  stars  stores gold iron gas titanium %  gems  army  equipment  supplies  materials  new");
        foreach (var one in player.Sessions)
        {
            var full = string.Join(' ', one.Full.Select(share => Percent(share).PadLeft(4)));
            var news = string.Join(", ", one.News.Take(6)) + (one.News.Length > 6 ? $" and {one.News.Length - 6} more" : "");
            Say(
                $"  {one.Day, 6}.{one.Number}     {one.Centre, 3}    {one.Orders, 3}     {one.Builders}    {one.Stars, -3}           {full}       {one.Gems, 4}  {one.Rank, 4:0.0}  {one.Worn, 9}  {one.Supplies, 8}  {one.Materials, 9}  {news}"
            );
        }
        Say($"");
    }

    void WriteShop(Commander player, Commander saver)
    {
        Say($"  SHOP: what he earns and buys in a day, and what he lacks in the evening. Whoever saves holds the gems on the right");
        Say($"  day   gold earned   gems: earned held saved   short of supplies for   of skill parts   bought");
        foreach (var (one, other) in player.Evenings.Zip(saver.Evenings))
            Say(
                $"  {one.Day, 3}   {one.Gold, 11}   {one.Gems, 12} {one.Held, 4} {other.Held, 5}   {one.Supplies, 12} pieces   {one.SkillParts, 14}   {string.Join(", ", one.Bought.CountBy(what => what).Select(what => what.Value > 1 ? $"{what.Value} x {what.Key}" : what.Key))}"
            );
        Say($"");
    }
}
