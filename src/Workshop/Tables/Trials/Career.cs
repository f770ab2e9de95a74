namespace Foothold.Workshop.Tables;

/// <summary>Two weeks of an ordinary player: six sessions of eight minutes a day, each with a campaign stage and a raid.</summary>
public sealed partial class Career
{
    public const int Days = 14;
    static readonly double[] hours = [8, 10.5, 13, 16, 19, 21.5];

    readonly Realm realm;
    readonly string nation;
    readonly Army army;
    readonly IReadOnlyDictionary<int, Battles.Outcome> raids;
    readonly IReadOnlyDictionary<int, Dressed> dressed;
    readonly Random dice;
    readonly double[] wallet;
    readonly Dictionary<int, int> parts, units, ships;
    readonly Dictionary<int, List<int>> village = [];
    readonly List<(double Ends, int Id, int Place)> works = [];
    readonly HashSet<int> seen;
    readonly HashSet<Row> claimed = [];
    readonly Dictionary<string, double> deeds;
    readonly IReadOnlyList<Campaign.Stage> stages;
    int day, gems, room = 2, stage = 1, builders = 2;
    double now = 9, last = 9;
    List<string> news = [];

    /// <param name="raids">How a raid on somebody of the same level usually ends.</param>
    /// <param name="stages">How the stages of the campaign were fought, in their order.</param>
    /// <param name="dressed">The same raids with equipment, where they were fought.</param>
    /// <param name="saves">He spends gems on builders and on nothing else.</param>
    public Career(Realm realm, string nation, IReadOnlyDictionary<int, Battles.Outcome> raids, IReadOnlyList<Campaign.Stage> stages, Random dice, IReadOnlyDictionary<int, Dressed>? dressed = null, int days = Days, bool saves = false)
    {
        (this.realm, this.nation, this.raids, this.stages, this.dice, army, this.dressed, this.saves) = (realm, nation, raids, stages, dice, new(realm), dressed ?? new Dictionary<int, Dressed>(), saves);
        store = [.. SpecStore.ReadItems(realm.Book.Finished["SpecStoreItems"]).Values];
        crates = [.. SpecAdmobRewardList.Read(realm.Book.Finished["SpecAdmobRewardList"]).Values];
        crateLimits = SpecAdmbbBoxList.Read(realm.Book.Finished["SpecAdmobBoxList"]).ToDictionary(box => box.Key, box => box.Value.max_watch_num);
        pieces = TableReader.Rows(realm.Book.Finished["SpecEquipParts"], row => new SpecEquipParts.Info(row));
        kit = new(pieces);
        var start = new FirstHour(realm, nation);
        (wallet, parts, gems) = ([.. start.Wallet.Select(amount => (double)amount)], start.Parts, start.Gems);
        foreach (var building in realm.Book.Finished["Server"]["new_account"]["building"]) Own(building["spec_bld_id"].Int).Add(building["lv"].Int);
        (village[Realm.Centre], village[Realm.Academy]) = ([2], [2]);
        foreach (var kind in (BuildingKind[])[realm.Of("SCB").First(), realm.Of("DFB").First(tower => tower.Nation == nation), realm.Of("DUB").First()]) village[kind.Id] = [1];
        units = new() { [army.Of(0, nation).Id] = 2, [army.Of(1, nation).Id] = 1, [army.Of(3, nation).Id] = 1, [army.Of(10, nation).Id] = 1 };
        ships = new() { [realm.Ships.First(row => row.Text("nation") == nation).Whole("id")] = 1 };
        seen = [.. village.Keys];
        deeds = new()
        {
            ["building_levels"] = 8, ["command_centre"] = 2, ["units_trained"] = 30, ["raids_won"] = 0, ["campaign_stars"] = 3,
            ["collected_gold"] = 2500, ["collected_iron"] = 2500, ["collected_gas"] = 0, ["collected_titanium"] = 0,
        };
        for (day = 1; day <= days; day++)
        {
            // The first session is the tutorial
            for (var session = day == 1 ? 1 : 0; session < hours.Length; session++) Play(session);
            EndDay();
        }
    }

    /// <summary>The same before anybody has fought: every battle ends as most of them should.</summary>
    public static Career Expected(Realm realm, int days = Days)
    {
        var won = new Battles.Outcome(0.6, 2, 180, 0.5);
        return new(realm, "U", Enumerable.Range(1, Realm.Highest).ToDictionary(level => level, _ => won), [.. Campaign.Rows(realm).Select(row => new Campaign.Stage(row, row.Whole("LV"), [won], [], [], [], []))], new(7), days: days);
    }

    /// <summary>How raids end in equipment, and how many pieces that is.</summary>
    public readonly record struct Dressed(Battles.Outcome Outcome, int Pieces);

    /// <param name="Worn">Pieces of equipment that his squads wear, of all that they could.</param>
    /// <param name="Supplies">Things to improve equipment with that he has left.</param>
    /// <param name="Materials">Those that the parts factory works with.</param>
    public sealed record Session(int Day, int Number, int Centre, int Orders, string Builders, double[] Full, int Gems, double Rank, string Worn, int Supplies, int Materials, List<string> News);

    public List<Session> Sessions { get; } = [];

    /// <summary>The longest run of sessions in which a free builder found nothing that could be paid.</summary>
    public int Idle { get; private set; }

    /// <summary>Crates of parts that were bought with gold.</summary>
    public int Crates { get; private set; }

    /// <summary>The command centre that he had in each stage of the campaign.</summary>
    public List<int> Arrivals { get; } = [];

    /// <summary>What his squads wore in the end, by level of his command centre and by unit.</summary>
    public Dictionary<int, Dictionary<int, Wardrobe.Worn[]>> Kits { get; } = [];

    /// <summary>How far the skills of his ships had come, by level of his command centre.</summary>
    public Dictionary<int, Dictionary<int, int>> Skills { get; } = [];

    int Centre => village[Realm.Centre][0];
    List<int> Own(int id) => village.TryGetValue(id, out var levels) ? levels : village[id] = [];

    void Play(int session)
    {
        (now, news, made) = ((day - 1) * 24 + hours[session], [], 0);
        FinishWorks();
        Collect();
        Unload();
        FitOut();
        var whole = army.Gather(Centre, "mixed", nation).Sum(squad => squad.Count * squad.Unit.Training[squad.Level - 1]);
        for (var battle = 0; battle < 2; battle++)
        {
            // Whoever fell is trained again
            wallet[0] -= Math.Min(wallet[0], Fight(battle) * whole);
            deeds["units_trained"] += 12;
        }
        Claim();
        if (session == 0) OpenGift();
        OpenCrate();
        Hire();
        if (session == 1) Stroll();
        var orders = Spend();
        FitOut();
        Sail();
        last = now;
        if (news.Count == 0) dull++;
        Idle = Math.Max(Idle, idle = orders == 0 && works.Count < builders ? idle + 1 : 0);
        var best = units.Select(unit => realm.Units[unit.Key].Needs[0] + unit.Value - 1).OrderDescending().Take(6).ToArray();
        var caps = Caps();
        double[] full = [.. wallet.Zip(caps, (has, most) => most > 0 ? has / most : 0)];
        var squads = Squads().Distinct().Select(unit => (unit.Id, Worn: WornBy(unit))).ToArray();
        Skills[Centre] = new(skills);
        Kits[Centre] = squads.ToDictionary(squad => squad.Id, squad => squad.Worn);
        Sessions.Add(new(day, session + 1, Centre, orders, $"{works.Count}/{builders}", full, gems, best.Average(), $"{squads.Sum(squad => squad.Worn.Length)}/{Fitting.Slots * squads.Length}", supplies.Values.Sum(), materials.Values.Sum(), news));
    }

    int idle;

    /// <summary>Sessions at this command centre that brought nothing new.</summary>
    int dull;

    void FinishWorks()
    {
        var before = Centre;
        foreach (var (_, id, place) in works.Where(work => work.Ends <= now)) village[id][place]++;
        deeds["building_levels"] += works.RemoveAll(work => work.Ends <= now);
        if (Centre == before) return;
        news.Add($"command centre {Centre}");
        dull = 0;
    }

    void Collect()
    {
        foreach (var mine in realm.Of("RES"))
            foreach (var level in village.GetValueOrDefault(mine.Id, []).Where(level => level > 0))
            {
                var made = Math.Min(mine.Capacity(level)[mine.Resource], mine.Output(level)[mine.Resource] * (now - last));
                Gain([.. Enumerable.Range(0, 4).Select(resource => resource == mine.Resource ? made * (1 + realm.Buildings[Realm.Centre].Room[Centre - 1]) : 0)]);
            }
    }

    /// <summary>A stage of the campaign if the next one is open, otherwise a raid. Gives back which part of the army is lost.</summary>
    double Fight(int battle)
    {
        var even = Even();
        var share = Math.Min(1, Math.Max(0.1, even.Destroyed * dice.Between(0.7, 1.3)));
        var stars = share <= 0.35 ? 0 : 1 + (share >= 0.5 ? 1 : 0) + (share >= 1 ? 1 : 0);
        // Whoever finds no way in comes back when he is stronger
        if (battle == 0 && stage < stages.Count && stages[stage].Row.Whole("LV") <= Centre && (stages[stage].Best.Stars > 0 || stages[stage].Level < Centre))
        {
            var (row, usual, won) = (stages[stage].Row, stages[stage].Usual, Math.Max(1, stages[stage].Usual.Stars));
            stage++;
            Arrivals.Add(Centre);
            deeds["campaign_stars"] += won;
            Gain([.. Enumerable.Range(0, 4).Select(resource => 0.8 * row.Whole($"res_{resource}"))]);
            for (var star = 1; star <= won; star++)
                Take(Goods.Read(row.Text($"s{star}_pts_id"), row.Whole($"s{star}_pts_n")));
            news.Add($"stage {row.Text("desc")}");
            return usual.Lost;
        }
        double[] stock = [.. realm.FullStore(Centre, 1).Select(full => dice.Between(0.3, 0.8) * full)];
        var mines = realm.Of("RES").OrderBy(mine => mine.Resource).ToArray();
        Gain([.. Enumerable.Range(0, 4).Select(resource =>
        {
            if (!realm.IsAsked(resource, Centre)) return 0;
            var mine = mines[resource];
            var held = realm.Allowed(mine, Centre) * mine.Capacity(Math.Max(1, realm.Reach(mine, Centre - 1)))[resource] * 0.35;
            return share * (Math.Min(0.2 * stock[resource], 0.35 * realm.Worth(resource, Centre)) + 0.5 * held);
        })]);
        wallet[0] -= Math.Min(wallet[0], RaidTerms.SearchPrices[Centre]);
        if (stars > 0) deeds["raids_won"]++;
        for (var star = 0; star < stars; star++) FindParts(RaidTerms.PartsOfStar(Centre));
        return even.Lost;
    }

    /// <summary>How a raid on somebody of his level ends with what his people wear by now.</summary>
    Battles.Outcome Even()
    {
        if (!dressed.TryGetValue(Centre, out var whole) || whole.Pieces == 0) return raids[Centre];
        var share = Math.Min(1, Squads().Distinct().Sum(unit => WornBy(unit).Length) / (double)whole.Pieces);
        return raids[Centre].Toward(whole.Outcome, share);
    }

    void Claim()
    {
        foreach (var row in realm.Rows("SpecAchievement"))
            if (deeds.TryGetValue(row.Text("cntype"), out var done) && done >= row.Whole("count") && claimed.Add(row))
                EarnGems(realm.Book.Finished["SpecRewardList"][row.Text("rwdGIgrd")]["1"]["BSCH"]["r_min"].Int);
    }

    void OpenGift()
    {
        var text = realm.Row("SpecVars", $"visit_reward{(day - 1) % 28 + 1}").Text(nation == "U" ? "val1" : "val2");
        Take(Goods.Gift(text));
        if (day <= Trees) EarnGems(luck.Next(MostUnderATree + 1));
    }

    double[] Caps()
    {
        var caps = new double[4];
        foreach (var kind in realm.Of("COM").Concat(realm.Of("RST")))
            foreach (var level in village.GetValueOrDefault(kind.Id, []).Where(level => level > 0))
                for (var resource = 0; resource < 4; resource++) caps[resource] += kind.Capacity(level)[resource];
        return caps;
    }

    void Gain(double[] amounts)
    {
        var caps = Caps();
        string[] deed = ["collected_gold", "collected_iron", "collected_gas", "collected_titanium"];
        for (var resource = 0; resource < 4; resource++)
        {
            wallet[resource] = Math.Min(Math.Max(caps[resource], wallet[resource]), wallet[resource] + amounts[resource]);
            deeds[deed[resource]] += amounts[resource];
            if (resource == 0) goldToday += amounts[resource];
        }
    }

    void AddPart(int part, int count) => parts[part] = parts.GetValueOrDefault(part) + count;

    int Lab(UnitKind unit) => village[unit.IsInfantry ? Realm.Academy : Realm.Laboratory][0];

    List<UnitKind> Squads()
    {
        var known = army.Gather(Centre, "mixed", nation).Select(squad => squad.Unit).Where(unit => units.ContainsKey(unit.Id)).ToList();
        return known.Count > 0 ? known : [army.Of(0, nation)];
    }
}
