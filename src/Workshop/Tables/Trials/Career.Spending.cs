namespace Foothold.Workshop.Tables;

/// <summary>How an ordinary player spends: what is new first, then what is cheap, and always with an eye on the next command centre.</summary>
public sealed partial class Career
{
    /// <summary>In this order when two are equally attractive.</summary>
    enum Order { Centre, New, Merge, Room, Ship, Unit, Improve, Part, Upgrade }

    readonly record struct Move(double Urge, Order Order, int Id, int Place, int[] Price);

    /// <summary>Orders until nothing more can be paid; the number of buildings among them.</summary>
    int Spend()
    {
        var built = 0;
        while (true)
        {
            var moves = Moves();
            if (moves.Count == 0)
            {
                if (BuyCrate()) continue;
                return built;
            }
            var move = moves.MinBy(move => (move.Urge, move.Order, move.Id, move.Place));
            for (var resource = 0; resource < 4; resource++) wallet[resource] -= move.Price[resource];
            if (Do(move)) built++;
        }
    }

    List<Move> Moves()
    {
        var (centre, moves) = (Centre, new List<Move>());
        var free = centre <= 4 || works.Count < builders;
        var mine = village.SelectMany(own => own.Value.Select((level, place) => (Kind: realm.Buildings[own.Key], Place: place, Level: level))).ToArray();
        var done = mine.Where(one => one.Kind.Id != Realm.Centre && one.Kind.Levels > 1 && one.Level > 0)
            .Select(one => one.Level >= realm.Reach(one.Kind, centre) ? 1.0 : 0).DefaultIfEmpty(0).Average();
        var caps = Caps();
        // Whoever has seen nothing new twice wants the next one soon
        var saves = (done > 0.5 || dull > 1 || Math.Min(wallet[0] / caps[0], wallet[1] / caps[1]) > 0.6) && centre < Realm.Highest && !works.Exists(work => work.Id == Realm.Centre);
        var next = saves ? realm.Buildings[Realm.Centre].Price(centre + 1) : [0, 0, 0, 0];
        if (saves && free && Can(next)) moves.Add(new(-9, Order.Centre, Realm.Centre, 0, next));
        if (free)
        {
            foreach (var id in realm.Book.Finished["SpecNationShopList"]["listBuilding"][nation].SelectMany(tab => tab).Select(cell => cell.Int))
                if (realm.Buildings[id] is var kind && (village.GetValueOrDefault(id)?.Count ?? 0) < realm.Allowed(kind, centre) && kind.Kind != "DFO" && Can(kind.Price(1)))
                    moves.Add(new(village.ContainsKey(id) ? -1 : -5, Order.New, id, 0, kind.Price(1)));
            foreach (var (kind, place, level) in mine)
                if (kind.Id != Realm.Centre && !(kind.Kind == "TRD" && IsAtSea) && level > 0 && level < kind.Levels && realm.Needs(kind, level + 1) <= centre
                    && !works.Exists(work => work.Id == kind.Id && work.Place == place) && kind.Price(level + 1) is var price && Can(price, next))
                    moves.Add(new(price.Max() / realm.Worth(0, centre) - Favour(kind), Order.Upgrade, kind.Id, place, price));
        }
        if (room < centre && Can([(int)realm.SquadPrice[room], 0, 0, 0], next)) moves.Add(new(-2, Order.Room, 0, 0, [(int)realm.SquadPrice[room], 0, 0, 0]));
        foreach (var unit in realm.Units.Where(unit => unit.Nation == nation))
            if (units.GetValueOrDefault(unit.Id) is var level && level < unit.Levels && unit.Needs[level] <= Lab(unit) && Has(unit.PartsFrom(level))
                && Can([(int)unit.Research[level], 0, 0, 0], next))
                moves.Add(new(level == 0 ? -4 : 0.1, Order.Unit, unit.Id, level, [(int)unit.Research[level], 0, 0, 0]));
        // A ship needs naval base and shipyard of the same level
        var docks = Math.Min(village[Realm.Harbour][0], village[realm.Of("SYD").First().Id][0]);
        foreach (var ship in realm.Ships.Where(ship => ship.Text("nation") == nation))
            if (ships.GetValueOrDefault(ship.Whole("id")) is var level && level < ship.Whole("levelLimit") && ship.Numbers("maxLv")[level] <= docks
                && Has(ShipParts(ship, level)) && Realm.PriceOf(ship, level) is var price && Can(price, next))
                moves.Add(new(level == 0 ? -3 : 0.15, Order.Ship, ship.Whole("id"), level, price));
        foreach (var (piece, gold) in kit.Merges()) Offer(-2, Order.Merge, piece, gold);
        foreach (var (piece, need, count, gold) in kit.Steps())
            if (supplies.GetValueOrDefault(need) >= count) Offer(-1, Order.Improve, piece, gold);
        foreach (var part in PartsToMake()) Offer(-1, Order.Part, part.Whole("id"), part.Whole("cost_gold"));
        return moves;

        void Offer(double urge, Order order, int id, int gold)
        {
            if (Can([gold, 0, 0, 0], next)) moves.Add(new(urge, order, id, 0, [gold, 0, 0, 0]));
        }
    }

    /// <summary>Laboratories, harbour, docks and stores open more than they cost.</summary>
    static double Favour(BuildingKind kind) => kind.Kind switch { "ACA" or "FAC" => 1.5, "HAR" or "SYD" or "TRD" => 0.6, "RST" when kind.Resource < 4 => 0.7, _ => 0 };

    bool Has(IEnumerable<(int Part, int Count)> needs) => needs.All(need => parts.GetValueOrDefault(need.Part) >= need.Count);

    static IEnumerable<(int Part, int Count)> ShipParts(Row ship, int level) => ship.Ids("partsId").Zip([(int)ship.Numbers("p_cnt1")[level], (int)ship.Numbers("p_cnt2")[level]]);

    bool Can(int[] price, int[]? spare = null)
    {
        for (var resource = 0; resource < 4; resource++)
            if (price[resource] > 0 && wallet[resource] < price[resource] + (spare?[resource] ?? 0)) return false;
        return true;
    }

    /// <summary>True for a building.</summary>
    bool Do(Move move)
    {
        switch (move.Order)
        {
            case Order.Room:
                room++;
                return false;
            case Order.Merge:
                if (FirstMerge == 0) FirstMerge = day;
                Take(new(GoodsKind.Equipment, kit.Merge(move.Id)));
                return false;
            case Order.Improve:
                Improve(move.Id);
                return false;
            case Order.Part:
                Make(realm.Row("SpecParts", move.Id));
                return false;
            case Order.Unit:
                units[move.Id] = move.Place + 1;
                if (move.Place == 0) news.Add(realm.Units[move.Id].Row.Text("name"));
                foreach (var (part, count) in realm.Units[move.Id].PartsFrom(move.Place)) parts[part] -= count;
                return false;
            case Order.Ship:
                var ship = realm.Ships[move.Id];
                ships[move.Id] = move.Place + 1;
                if (move.Place == 0) news.Add(ship.Text("name"));
                foreach (var (part, count) in ShipParts(ship, move.Place)) parts[part] -= count;
                return false;
        }
        var (kind, levels, place) = (realm.Buildings[move.Id], Own(move.Id), move.Place);
        if (move.Order == Order.New)
        {
            place = levels.Count;
            levels.Add(0);
            if (seen.Add(move.Id)) news.Add(kind.Row.Text("name"));
        }
        var wait = kind.Time[levels[place]];
        // Up to command centre 4 everything can be finished at once for nothing
        if (Centre <= 4 || wait == 0)
        {
            levels[place]++;
            deeds["building_levels"]++;
            if (move.Order == Order.Centre) news.Add($"command centre {Centre}");
        }
        else works.Add((now + wait / 3600, move.Id, place));
        deeds["command_centre"] = Centre;
        return true;
    }

    /// <summary>The market sells ten parts for gold to whoever lacks nothing else.</summary>
    bool BuyCrate()
    {
        var gold = Caps()[0];
        if (wallet[0] <= 0.5 * gold) return false;
        foreach (var unit in Squads().Where(unit => units[unit.Id] < unit.Levels))
            foreach (var (part, count) in unit.PartsFrom(units[unit.Id]).Where(need => parts.GetValueOrDefault(need.Part) < need.Count))
            {
                var price = realm.Row("SpecStoreItems", $"parts{part:00}_s").Whole("price");
                if (wallet[0] - price <= 0.4 * gold) return false;
                wallet[0] -= price;
                AddPart(part, 10);
                Crates++;
                return true;
            }
        return false;
    }
}
