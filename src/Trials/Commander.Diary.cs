namespace Foothold.Trials;

/// <summary>What he writes down in the evening, for whoever wants to know how the game plays.</summary>
public sealed partial class Commander
{
    readonly IReadOnlyList<Row> stages;
    readonly HashSet<string> known = [];
    readonly List<int> stars = [];
    int idle;
    int dull;
    int used;

    /// <param name="Stars">Of his battles.</param>
    /// <param name="Full">The part of each store that is full.</param>
    /// <param name="Rank">The command centre that the best of his units belong to.</param>
    /// <param name="Worn">Pieces of equipment that his squads wear, of all that they could.</param>
    /// <param name="Supplies">Things to improve equipment with that he has left.</param>
    /// <param name="Materials">Those that the parts factory works with.</param>
    public sealed record Session(
        int Day,
        int Number,
        int Centre,
        int Orders,
        string Builders,
        string Stars,
        double[] Full,
        int Gems,
        double Rank,
        string Worn,
        int Supplies,
        int Materials,
        string[] News
    );

    /// <summary>A day of earning and shopping.</summary>
    public sealed class Evening(int day)
    {
        public int Day => day;
        public long Gold { get; set; }
        public int Gems { get; set; }
        public int Held { get; set; }
        public List<string> Bought { get; } = [];

        /// <summary>Pieces of equipment that could be improved if he had more of what they take.</summary>
        public int Supplies { get; set; }

        /// <summary>How many parts are missing for the next level of every skill.</summary>
        public int SkillParts { get; set; }
    }

    Evening today = new(1);

    public List<Session> Sessions { get; } = [];
    public List<Evening> Evenings { get; } = [];

    /// <summary>
    /// The days on which he first had a piece of equipment, all places of a squad
    /// taken, a piece that was merged, and four builders. 0: never.
    /// </summary>
    public int FirstPiece { get; private set; }
    public int FirstKit { get; private set; }
    public int FirstMerge { get; private set; }
    public int FourthBuilder { get; private set; }

    /// <summary>Things to improve equipment with, and materials for parts: how many came, and how many were of use.</summary>
    public (int Came, int Used) Stuff => (used + Left, used);

    /// <summary>The longest run of sessions in which a free builder found nothing that could be paid.</summary>
    public int Idle { get; private set; }

    /// <summary>What his squads wore in the end, by level of his command centre and by unit.</summary>
    public Dictionary<int, Dictionary<int, Worn[]>> Kits { get; } = [];

    /// <summary>How far the skills of his ships had come, by level of his command centre.</summary>
    public Dictionary<int, Dictionary<int, int>> Skills { get; } = [];

    void Note(int orders)
    {
        string[] news = [.. Everything().Where(known.Add)];
        dull = news.Contains($"command centre {Centre}") ? 0 : dull + (news.Length == 0 ? 1 : 0);
        idle = Sessions.Count > 0 && orders == 0 && Me.FreeBuilders > 0 ? idle + 1 : 0;
        Idle = Math.Max(Idle, idle);
        var builders = Held("engineer", "open_cnt");
        var worn = Squads.ToDictionary(unit => unit.id, KitOf);
        Kits[Centre] = worn;
        Skills[Centre] = Tables
            .Skills.Select(skill => (skill.id, Level: Held("ship_v2_skill", $"s{skill.id}")))
            .Where(skill => skill.Level > 0)
            .ToDictionary();
        var ranks =
            from tech in Me.Tree["tech_unit"]
            where tech["tech_lv"].Int > 0
            select Tables.Unit(tech["spec_unit_id"].Int)!.techBuildingLv[tech["tech_lv"].Int - 1];
        FirstPiece = First(FirstPiece, Owned.Length > 0);
        FirstKit = First(FirstKit, worn.Values.Any(kit => kit.Length == Fitting.Slots));
        FirstMerge = First(FirstMerge, Owned.Any(item => Piece(item).grade > 1));
        FourthBuilder = First(FourthBuilder, builders > 3);
        Sessions.Add(
            new(
                Today,
                Sessions.Count % hours.Length + 1,
                Centre,
                orders,
                $"{builders - Me.FreeBuilders}/{builders}",
                string.Join(' ', stars),
                [.. Me.Resources.Zip(Me.Caps(), (has, most) => most > 0 ? has / (double)most : 0)],
                Me.Gems,
                ranks.OrderDescending().Take(6).Average(),
                $"{worn.Values.Sum(kit => kit.Length)}/{Fitting.Slots * worn.Count}",
                Me.Tree["user_upgrade_parts"].Sum(one => one.Int),
                Me.Tree["material"].Sum(one => one.Int),
                news
            )
        );
        stars.Clear();
        if (Sessions.Count % hours.Length == 0)
            EndDay();
    }

    int First(int known, bool isThere) => known == 0 && isThere ? Today : known;

    /// <summary>What he holds of everything that equipment and parts are made of.</summary>
    int Left => Me.Tree["user_upgrade_parts"].Sum(one => one.Int) + Me.Tree["material"].Sum(one => one.Int);

    void EndDay()
    {
        today.Held = Me.Gems;
        today.Supplies = Steps().Count(LacksSupplies);
        today.SkillParts = server.Game.Rewards.Useful(Me, GoodsKind.SkillParts).Distinct().Sum(MissingFor);
        Evenings.Add(today);
        today = new(Today + 1);
    }

    Worn[] KitOf(UnitRow unit) =>
        [.. Owned.Where(item => item["bind_unit_id"].Int == unit.id).Select(item => new Worn(item["spec_id"].Int, item["lv"].Int))];

    /// <summary>All that he has ever had or done, in the words that tell of it.</summary>
    IEnumerable<string> Everything() =>
        [
            $"command centre {Centre}",
            .. Me.Buildings.Select(building => realm.Buildings[building["spec_bld_id"].Int].Row.Text("name")),
            .. Me.Of(exType.TRD).Where(dock => dock["act_state"].Int == ActState.Voyage).Select(dock => $"voyages {dock["lv"].Text}"),
            .. Me.Tree["tech_unit"]
                .Where(tech => tech["tech_lv"].Int > 0)
                .Select(tech => realm.Units[tech["spec_unit_id"].Int].Row.Text("name")),
            .. Me.Tree["ship_v2"].Where(ship => ship["lv"].Int > 0).Select(ship => realm.Ships[ship["spec_ship_id"].Int].Text("name")),
            .. Tables
                .Skills.Where(skill => Held("ship_v2_skill", $"s{skill.id}") > 0)
                .Select(skill => $"skill {realm.Row("SpecSkill", skill.id).Text("name")}"),
            .. Owned.Select(item => realm.Row("SpecEquipParts", item["spec_id"].Int).Text("name")),
            // A kit is as good as its worst piece
            .. from unit in Squads
            let kit = KitOf(unit)
            where kit.Length == Fitting.Slots
            select $"{realm.Units[unit.id].Row.Text("name")} wears a whole kit of grade {kit.Min(worn => Tables.EquipParts[worn.Row].grade)}",
            .. Enumerable.Range(3, Math.Max(0, Held("engineer", "open_cnt") - 2)).Select(builder => $"builder {builder}"),
            .. stages.Take(Arrivals.Count).Select(stage => $"stage {stage.Text("desc")}"),
        ];
}
