namespace Foothold.Workshop.Tables;

/// <summary>Everything that isn't bought: what stars, stages and the freighter bring, and what it is good for.</summary>
public sealed partial class Career
{
    /// <summary>One is put into the parts factory before each battle, and one before he leaves.</summary>
    const int PartsInSession = 3;

    readonly Wardrobe kit;
    readonly SpecEquipParts.Info[] pieces;
    readonly Dictionary<int, int> supplies = [], materials = [], skillParts = [], skills = [];
    readonly HashSet<string> fitted = [];
    List<Goods> cargo = [];
    double home;
    int sailed, made;

    bool IsAtSea => home > now;

    /// <summary>Things to improve equipment with, and materials for parts: how many came, and how many were of use.</summary>
    public (int Came, int Used) Stuff { get; private set; }

    /// <summary>The days on which he first had a piece of equipment, on which all places of a squad were taken, and on which he made a better piece. 0: none.</summary>
    public int FirstPiece { get; private set; }
    public int FirstKit { get; private set; }
    public int FirstMerge { get; private set; }

    /// <summary>The freighter is unloaded as soon as somebody sees it.</summary>
    void Unload()
    {
        if (IsAtSea) return;
        foreach (var goods in cargo) Take(goods);
        cargo = [];
    }

    /// <summary>It leaves again with the next offer, unless its dock is being built.</summary>
    void Sail()
    {
        var dock = realm.Of("TRD").First();
        if (IsAtSea || village.GetValueOrDefault(dock.Id) is not [> 0 and var level] || works.Exists(work => work.Id == dock.Id)) return;
        var chances = realm.Book.Finished["Server"]["voyages"][$"{level}"];
        for (var slot = 0; slot < 3; slot++)
            if (Wishes.Draw(chances, dice) is { } goods) cargo.Add(Choose(goods["goods"].Text, goods["count"].Int));
        home = now + dock.Room[level - 1] / 3600;
        // A bigger dock has other goods
        if (level > sailed) news.Add(sailed == 0 ? "first voyage" : $"longer voyages {level}");
        sailed = Math.Max(sailed, level);
    }

    /// <summary>Some goods are named by their kind alone: he gets those that he has a use for.</summary>
    Goods Choose(string code, int count)
    {
        if (code.Length > 2) return Goods.Read(code, count);
        var kind = Goods.KindOf(code);
        int[] useful = kind switch
        {
            GoodsKind.Parts => [Wishes.Part(PartsNeeded(), part => parts.GetValueOrDefault(part), dice)],
            GoodsKind.Material => [.. realm.Rows("SpecMaterial").Select(row => row.Whole("id"))],
            GoodsKind.SkillParts => [.. ships.Keys.SelectMany(ship => realm.Ships[ship].Ids("enskills"))],
            GoodsKind.UpgradeParts => Wishes.Supplies(pieces, kit.Owned),
            GoodsKind.Equipment => Wishes.Pieces(pieces),
            _ => throw new FormatException($"Nobody knows which {code} to choose"),
        };
        return new(kind, useful[dice.Next(useful.Length)], count);
    }

    void Take(Goods goods)
    {
        var (kind, number, count) = goods;
        switch (kind)
        {
            case GoodsKind.Resource when number == Goods.Gems: EarnGems(count); break;
            case GoodsKind.Resource: Gain([.. Enumerable.Range(0, 4).Select(resource => resource == number ? (double)count : 0)]); break;
            case GoodsKind.Equipment:
                if (FirstPiece == 0) FirstPiece = day;
                for (var i = 0; i < count; i++)
                    if (kit.Add(number)) news.Add(realm.Row("SpecEquipParts", number).Text("name"));
                break;
            default:
                var store = kind switch
                {
                    GoodsKind.Parts => parts, GoodsKind.Material => materials, GoodsKind.SkillParts => skillParts, GoodsKind.UpgradeParts => supplies,
                    _ => throw new FormatException($"Nobody knows what he does with {goods}"),
                };
                store[number] = store.GetValueOrDefault(number) + count;
                if (store == materials || store == supplies) Stuff = (Stuff.Came + count, Stuff.Used);
                break;
        }
    }

    /// <summary>Parts of a kind that a squad, a unit to be unlocked or a ship needs next.</summary>
    void FindParts(int count) => AddPart(Wishes.Part(PartsNeeded(), part => parts.GetValueOrDefault(part), dice), count);

    List<(int Part, int Count)> PartsNeeded()
    {
        var waiting = realm.Units.Where(unit => unit.Nation == nation && !units.ContainsKey(unit.Id) && unit.Needs[0] <= Lab(unit));
        var needs = Squads().Distinct().Where(unit => units.GetValueOrDefault(unit.Id) < unit.Levels).Concat(waiting).SelectMany(unit => unit.PartsFrom(units.GetValueOrDefault(unit.Id))).ToList();
        foreach (var ship in realm.Ships.Where(ship => ship.Text("nation") == nation && ship.Numbers("maxLv")[0] <= village[Realm.Harbour][0]))
            if (ships.GetValueOrDefault(ship.Whole("id")) is var level && level < ship.Whole("levelLimit")) needs.AddRange(ShipParts(ship, level));
        return needs;
    }

    IEnumerable<Wardrobe.Wearer> Wearers() =>
    [
        .. Squads().Distinct().Select(unit => new Wardrobe.Wearer(unit.Row.Text("attribute"), unit.Id)),
        .. realm.Of("COM").Concat(realm.Of("DFB")).SelectMany(kind => Enumerable.Range(0, village.GetValueOrDefault(kind.Id, []).Count).Select(place => new Wardrobe.Wearer("Bld", kind.Id, place))),
    ];

    Wardrobe.Worn[] WornBy(UnitKind unit) => kit.On(new(unit.Row.Text("attribute"), unit.Id));

    /// <summary>Whatever fits is worn, and every skill that can be learned is.</summary>
    void FitOut()
    {
        kit.Dress([.. Wearers()]);
        foreach (var unit in Squads().Distinct())
            // A kit is as good as its worst piece
            if (WornBy(unit) is { Length: Fitting.Slots } worn && $"{unit.Row.Text("name")} wears a whole kit of grade {worn.Min(one => pieces[one.Row].grade)}" is var whole && fitted.Add(whole))
            {
                if (FirstKit == 0) FirstKit = day;
                news.Add(whole);
            }
        foreach (var ship in ships.Keys)
            foreach (var id in realm.Ships[ship].Ids("enskills"))
            {
                var (row, own) = (realm.Row("SpecSkill", id), ((string[])["skillA", "skillB"]).Select(realm.Ships[ship].Text));
                if (own.Contains(row.Text("uniqueId"))) skills.TryAdd(id, 1);
                var level = skills.GetValueOrDefault(id);
                if (level >= row.Whole("maxLevel") || skillParts.GetValueOrDefault(id) < row.Numbers("numofparts")[level]) continue;
                skillParts[id] -= (int)row.Numbers("numofparts")[level];
                skills[id] = level + 1;
                if (level == 0) news.Add($"skill {row.Text("name")}");
            }
    }

    void Improve(int piece)
    {
        var (_, kind, count, _) = kit.Steps().First(step => step.Piece == piece);
        supplies[kind] -= count;
        Stuff = (Stuff.Came, Stuff.Used + count);
        kit.Improve(piece);
    }

    /// <summary>The parts that the factory could make now, and that somebody waits for.</summary>
    IEnumerable<Row> PartsToMake()
    {
        var factory = village.GetValueOrDefault(realm.Of("PRT").First().Id, []).FirstOrDefault();
        if (factory == 0 || made >= PartsInSession) return [];
        return from need in PartsNeeded()
               where parts.GetValueOrDefault(need.Part) < need.Count
               let part = realm.Row("SpecParts", need.Part)
               where part.Whole("ref_lv") <= factory && Recipe(part).All(one => materials.GetValueOrDefault(one.Material) >= one.Count)
               select part;
    }

    static IEnumerable<(int Material, int Count)> Recipe(Row part) => ((string[])["need_0", "need_1", "need_2"]).Select(part.Whole).Zip(part.Ids("need_count"));

    void Make(Row part)
    {
        foreach (var (material, count) in Recipe(part))
        {
            materials[material] -= count;
            Stuff = (Stuff.Came, Stuff.Used + count);
        }
        AddPart(part.Whole("id"), 1);
        made++;
    }
}
