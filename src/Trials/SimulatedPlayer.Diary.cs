namespace Foothold.Trials;

/// <summary>The record of the player's progress, for judging how the game plays.</summary>
public sealed partial class SimulatedPlayer
{
    // The milestones of a player's progress, as named in the news
    public const string FirstPiece = "first equipment";
    public const string FirstKit = "first whole kit";
    public const string FirstMerge = "first merged equipment";
    public const string FourthBuilder = "builder 4";

    readonly IReadOnlyList<Row> stages;

    /// <summary>Everything the player has ever had or done, with the day on which it was new.</summary>
    readonly Dictionary<string, int> known = [];
    readonly List<int> stars = [];
    readonly List<string> bought = [];
    int idleSessions;
    int sessionsWithoutNews;

    /// <param name="Rank">The command centre level that the player's best units belong to.</param>
    /// <param name="Stars">The stars of each battle that day.</param>
    /// <param name="Full">How full each store is, as a fraction.</param>
    /// <param name="IsWanting">Whether an upgrade is held up by missing supplies.</param>
    /// <param name="Raided">The stars of all neighbours who may raid the base in the following night.</param>
    public sealed record Evening(
        int Centre,
        double Rank,
        int[] Stars,
        double[] Full,
        int Gems,
        string[] Bought,
        string[] News,
        bool IsWanting,
        int[] Raided
    );

    /// <summary>What was new in each session.</summary>
    public List<string[]> News { get; } = [];
    public List<Evening> Evenings { get; } = [];

    /// <summary>The longest run of sessions in which a builder was free but nothing was affordable.</summary>
    public int LongestIdleRun { get; private set; }

    /// <summary>How many levels the units have learned in lessons.</summary>
    public int Lessons { get; private set; }

    /// <summary>How many levels the units have gained at once, for parts.</summary>
    public int Upgrades { get; private set; }

    /// <summary>How many supplies for equipment and materials for parts were used.</summary>
    public int SuppliesUsed { get; private set; }

    /// <summary>How many supplies and materials are left.</summary>
    public int SuppliesLeft => Me.Tree.UpgradeParts.Sum(one => one.Int) + Me.Tree.Materials.Sum(one => one.Int);

    /// <summary>The squads' last equipment at each level of the command centre, by unit.</summary>
    public Dictionary<int, Dictionary<int, Worn[]>> Kits { get; } = [];

    /// <summary>The levels of the ships' skills, by the command centre level from which they applied.</summary>
    readonly Dictionary<int, Dictionary<int, int>> skills = new() { [1] = [] };

    /// <summary>The levels of the ships' skills at a level of the command centre.</summary>
    public IReadOnlyDictionary<int, int> SkillsAt(int centre) => skills[skills.Keys.Where(known => known <= centre).Max()];

    /// <summary>The day on which something was new; 0 if it never was.</summary>
    public int DayOf(string news) => known.GetValueOrDefault(news);

    /// <param name="orders">How many building orders were placed.</param>
    void EndSession(int orders)
    {
        Kits[Centre] = Squads.ToDictionary(unit => unit.id, KitOf);
        skills[Centre] = Tables
            .Skills.Select(skill => (skill.id, Level: Held("ship_v2_skill", $"s{skill.id}")))
            .Where(skill => skill.Level > 0)
            .ToDictionary();
        string[] news = [.. Everything().Where(what => known.TryAdd(what, Today))];
        if (news.Contains($"command centre {Centre}"))
            sessionsWithoutNews = 0;
        else if (news.Length == 0)
            sessionsWithoutNews++;
        idleSessions = News.Count > 0 && orders == 0 && Me.FreeBuilders > 0 ? idleSessions + 1 : 0;
        LongestIdleRun = Math.Max(LongestIdleRun, idleSessions);
        News.Add(news);
        if (News.Count % hours.Length != 0)
            return;
        EndDay();
        if (habit == Habit.Evenings)
            LookBack();
    }

    void EndDay()
    {
        var ranks =
            from tech in Me.Tree.Units
            where tech.TechLevel > 0
            select Tables.Unit(tech.UnitType)!.techBuildingLv[tech.TechLevel - 1];
        Evenings.Add(
            new(
                Centre,
                ranks.OrderDescending().Take(6).Average(),
                [.. stars],
                [.. Me.Resources.Zip(Me.Caps(), (has, max) => has / (double)max)],
                Me.Gems,
                [.. bought],
                [.. News.TakeLast(hours.Length).SelectMany(news => news)],
                EquipmentUpgrades().Any(LacksSupplies)
                    || server.Game.Rewards.Useful(Me, GoodsKind.SkillParts).Any(skill => MissingFor(skill) > 0),
                [.. Defend()]
            )
        );
        stars.Clear();
        bought.Clear();
    }

    Worn[] KitOf(UnitRow unit) => [.. Owned.Where(item => item.WearerId == unit.id).Select(item => new Worn(item.ItemType, item.Level))];

    /// <summary>Everything the player has or has done, as text.</summary>
    IEnumerable<string> Everything()
    {
        yield return $"command centre {Centre}";
        foreach (var building in Me.Buildings)
            yield return balance.Buildings[building.BuildingType].Row.Text("name");
        foreach (var dock in Me.Of(exType.TRD).Where(dock => dock.Level > 0))
            yield return $"voyages {dock.Level}";
        foreach (var tech in Me.Tree.Units.Where(tech => tech.TechLevel > 0))
            yield return balance.Units[tech.UnitType].Row.Text("name");
        foreach (var ship in Me.Tree.Ships.Where(ship => ship.Level > 0))
            yield return balance.Ships[ship.ShipType].Text("name");
        foreach (var skill in Tables.Skills.Where(skill => Held("ship_v2_skill", $"s{skill.id}") > 0))
            yield return $"skill {balance.Row("SpecSkill", skill.id).Text("name")}";
        foreach (var item in Owned)
        {
            yield return FirstPiece;
            if (Piece(item).grade > 1)
                yield return FirstMerge;
            yield return balance.Row("SpecEquipParts", item.ItemType).Text("name");
        }
        foreach (var unit in Squads)
            if (KitOf(unit) is { Length: EquipmentRules.Slots } kit)
            {
                yield return FirstKit;
                // A full kit counts with the grade of its worst piece
                yield return $"{balance.Units[unit.id].Row.Text("name")} in a whole kit of grade {kit.Min(worn => Tables.EquipParts[worn.Row].grade)}";
            }
        for (var builder = 3; builder <= Held("engineer", "open_cnt"); builder++)
            yield return $"builder {builder}";
        foreach (var stage in stages.Take(Arrivals.Count))
            yield return $"stage {stage.Text("desc")}";
    }
}
