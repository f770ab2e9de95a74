using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Builds the bases of players who don't exist. They follow the same limits as real ones: what the command centre allows, as
/// high as it allows. Where it stands, somebody has drawn.
/// </summary>
public sealed class VillageMaker(Game game)
{
    const int FirstIndex = 1001;

    /// <summary>The face of an even account is a woman's.</summary>
    // csharpier-ignore
    static readonly string[] first =
    [
        "Mara", "Falk", "Ingrid", "Tomas", "Noor", "Elias", "Hanna", "Oskar", "Lena", "Viktor", "Ada", "Bruno", "Petra",
        "Jonas", "Selma", "Anton", "Ruth", "Emil", "Greta", "Hugo",
    ];
    static readonly string[] second = ["Reed", "Stone", "Holm", "Vale", "Marsh", "Brook", "Frost", "Ridge", "Thorn", "Wells"];

    /// <summary>
    /// Three neighbours of each nation for a level of the command centre, made when somebody first looks for them. They stand in the
    /// store at once, and alone: whoever looked may still be refused, and then nothing of what he did is kept.
    /// </summary>
    public void PeopleLevel(int centre) =>
        game.Store.Together(() =>
        {
            for (var i = 0; i < 6; i++)
            {
                var identity = Identity.OfNeighbour(centre, i);
                if (game.Store.AccountOf(identity) != 0)
                    continue;
                var account = game.Players.NextAccount();
                var dice = new Random(centre * 100 + i);
                var player = Player.Create(game, account, Name(account), i % 2 == 0 ? "U" : "G");
                player.Identity = identity;
                player.Tree["_simulated"] = true;
                Grow(player, centre, dice, centre + i * game.Tables.NeighbourPlans.Length / 6);
                game.Store.Write(player);
            }
        });

    /// <summary>Everybody has his own, and neighbours aren't one family.</summary>
    static string Name(int account) =>
        $"{first[account % first.Length]} {second[(7 * account + account / first.Length) % second.Length]}" is var name
        && account < first.Length * second.Length
            ? name
            : $"{first[account % first.Length]} {account}";

    /// <summary>Somebody real, with a village as if it had been played.</summary>
    public void Settle(string identity, string nick, string nation, int centre)
    {
        var player = Player.Create(game, game.Players.NextAccount(), nick, nation);
        player.Identity = identity;
        player.Muster();
        player.User["tutorial"] = Tour.Finished;
        if (centre > 1)
        {
            Grow(player, centre, new Random(centre), centre);
            Remember(player, centre);
        }
        game.Players.Add(player);
        game.Save();
    }

    /// <summary>What he must have done to come so far, and what his agents know of the first of the others.</summary>
    void Remember(Player player, int centre)
    {
        player.Recall();
        player.Count(Deed.units_trained, 60 * centre);
        player.Count(Deed.raids_won, 4 * centre);
        for (var resource = 0; resource < 4; resource++)
            player.Count(Deed.collected_gold + resource, (long)centre * player.User[$"res_{resource}"].Int);
        foreach (
            var (target, i) in game
                .Tables.SpyUnits.Where(row =>
                    player.Level(exType.SCB) >= row.spy_lv
                    && game.Tables.Unit(row.id) is { showList: true, isCash: not 1 } unit
                    && !TableReader.Fits(unit.nation, player.Nation)
                )
                .Take(2)
                .Select((row, i) => (row, i))
        )
        {
            var file = player.SpyFile(target.id, 1);
            (file["spy_point"], file["spy_state"]) = i == 0 ? (target.spy_point, Player.Known) : (target.spy_point / 3, Player.Resting);
            if (i == 0)
                player.KnowUnit(target.id);
        }
        player.Tree.Remove("_news");
    }

    /// <summary>
    /// The best of the coast are far apart, up to the last league: whoever has
    /// built everything still has somebody to catch up with.
    /// </summary>
    static int Lead(Player player, int centre) =>
        player.IsSimulated && centre == BuildingTable.HighestLevel ? 250 * (1 + player.Account % 6) : 0;

    /// <param name="plan">Another number, another plan.</param>
    void Grow(Player player, int centre, Random dice, int plan)
    {
        var user = player.User;
        var tree = player.Tree;
        user["hq_lv"] = centre;
        user["lv"] = centre + 2;
        player.AddMedals(centre * centre * 12 - 40 + dice.Next(80) + Lead(player, centre));
        user["exp"] = game.Tables.Levels.Start(centre + 2) + dice.Next(50);
        var (name, guarded) = game.Tables.NeighbourPlans[plan % game.Tables.NeighbourPlans.Length];
        guarded = player.IsSimulated ? Math.Min(1, guarded * game.Tables.Guarded(centre)) : 1;
        var wanted = game.Tables.Orderable(player.Nation).SelectMany(row => Enumerable.Repeat(row, Count(row))).ToList();
        wanted.InsertRange(0, game.Tables.Buildings.Where(row => row.ex_type == exType.COM).Take(1));
        Build(player, wanted.Select(row => (row, LevelAt(row, centre, player))), name);
        // Nobody can order the yard that everybody begins with
        var yard = game.Tables.Buildings.First(row => row.ex_type == exType.BAR);
        var (x, z) = FixedPlaces.Of(exType.BAR)[0];
        player.Buildings.Add(player.NewBuilding(FirstIndex + player.Buildings.Count, yard.id, 1, (int)x, (int)z));
        var caps = player.Caps();
        for (var i = 0; i < 4; i++)
            user[$"res_{i}"] = (int)(caps[i] * (0.3 + 0.5 * dice.NextDouble()));
        // What the buildings have made known on the way up
        foreach (var school in (exType[])[exType.ACA, exType.FAC, exType.HAR])
            player.Grant(school);
        Muster(player, centre);
        foreach (var tech in tree["tech_unit"])
        {
            var unit = game.Tables.Unit(tech["spec_unit_id"].Int)!;
            // A player has learned what the schools below his centre teach
            tech["tech_lv"] = Math.Clamp(
                player.IsSimulated ? centre : Math.Min(centre - 1, unit.techBuildingLv.Count(needed => needed < centre)),
                1,
                unit.maxLevel
            );
        }
        Guard(player, centre);

        int Count(BuildingRow row)
        {
            var all = row.refCount.At(centre - 1);
            return row.ex_type is exType.DFB or exType.DUB or exType.MIN or exType.DFO
                ? (int)Math.Round(guarded * all, MidpointRounding.AwayFromZero)
                : all;
        }
    }

    /// <summary>Puts buildings where the plan has room for them; what it has no room for is left out.</summary>
    public void Build(Player player, IEnumerable<(BuildingRow Row, int Level)> wanted, string plan)
    {
        player.Tree["building"] = Json.NewArray();
        var index = FirstIndex;
        var places = game.Tables.Plan(plan).ToList();
        foreach (var (row, level) in wanted.Where(want => want.Level > 0))
        {
            if (FixedPlaces.Of(row.ex_type) is { Length: > 0 } outside)
            {
                if (player.Of(row.ex_type).Count() is var taken && taken < outside.Length)
                    player.Buildings.Add(player.NewBuilding(index++, row.id, level, (int)outside[taken].X, (int)outside[taken].Z));
                continue;
            }
            // Of two forms that can change into each other, the plan says which one stands there. Both nations have their own
            BuildingRow[] forms = [row, .. row.transformTo.Select(id => game.Tables.Buildings[id])];
            var place = places.FindIndex(place => forms.Any(form => form.art == place.Row.art));
            if (place < 0)
                continue;
            player.Buildings.Add(
                player.NewBuilding(
                    index++,
                    forms.First(form => form.art == places[place].Row.art).id,
                    level,
                    places[place].X,
                    places[place].Z
                )
            );
            places.RemoveAt(place);
        }
        Plant(player, [.. places.Where(place => place.Row.ex_type == exType.RMO)]);
    }

    /// <summary>Adds the plan's trees and rocks to those that still have their ground.</summary>
    void Plant(Player player, (BuildingRow Row, int X, int Z)[] scenery)
    {
        var things = player.Tree["user_vill_obj"];
        var taken = player
            .Buildings.Select(building => (player.Row(building), building["pos_x"].Int, building["pos_z"].Int))
            .Concat(scenery)
            .ToArray();
        foreach (var thing in things.ToArray())
            if (
                taken.Any(
                    ((BuildingRow Row, int X, int Z) other) =>
                        game.Tables.Footprint(thing["id"].Int).Meets(thing["x"].Int, thing["z"].Int, other.Row.cells, other.X, other.Z)
                )
            )
                things.Remove(thing);
        foreach (var (row, x, z) in scenery)
        {
            var thing = Json.NewObject();
            thing["bd_idx"] = player.NewIndex();
            thing["id"] = row.id;
            thing["lv"] = 1;
            thing["x"] = x;
            thing["z"] = z;
            things.Add(thing);
        }
    }

    /// <summary>How high somebody builds it under a command centre of this level.</summary>
    public static int LevelAt(BuildingRow row, int centre, Player player) =>
        row.ex_type switch
        {
            exType.COM or exType.PEB => centre,
            // Shipyards and runways follow the harbour and the airfield, which follow the centre
            exType.SYD or exType.TRN => Math.Clamp(centre / 3, 1, row.levelLimit),
            // Who has only just raised his centre has all the rest still before him
            _ when player.IsSimulated => Math.Max(1, row.refLv.Count(needed => needed < centre)),
            _ => row.refLv.Count(needed => needed <= centre),
        };

    /// <summary>Every squad and every berth is filled, the newest kinds first.</summary>
    void Muster(Player player, int centre)
    {
        player.User["unit_capa"] = game.Tables.HighestArmyRoom(centre);
        var deck = player.Tree["unit_deck"];
        var fleet = player.Tree["ship_arrange"];
        var slot = 0;
        var units = game
            .Tables.Units.Where(unit => TableReader.Fits(unit.nation, player.Nation) && unit.techBuildingLv.At(0) <= centre)
            .OrderByDescending(unit => unit.techBuildingLv[0])
            .ToArray();
        for (var squad = 1; squad <= player.Squads; squad++)
        {
            var unit = units[(squad - 1) % units.Length];
            player.KnowUnit(unit.id);
            deck[$"id{squad}"] = unit.id;
            deck[$"n{squad}"] = player.SquadOf(unit);
        }
        foreach (
            var row in game
                .Tables.Ships.Where(row => TableReader.Fits(row.nation, player.Nation) && row.maxLevel.At(0) <= player.Level(exType.SYD))
                .Reverse()
                .Take(game.Tables.Berths(player.Level(exType.HAR)))
        )
        {
            player.KnowShip(row.id);
            var ship = player.Ship(row.id)!;
            ship["lv"] = Math.Clamp(centre / 2, 1, row.levelLimit);
            player.OpenSlots(ship);
            fleet[$"slot{slot++}"] = row.id;
        }
        FillPlaces(player);
    }

    /// <summary>A free place of a ship holds the first skill that fits there and that no other ship has.</summary>
    void FillPlaces(Player player)
    {
        var ships = player.Tree["ship_v2"];
        foreach (var ship in ships)
            for (var place = ship["base_open_slot"].Int + 1; place <= ship["add_open_slot"].Int; place++)
                if (
                    game
                        .Tables.Ship(ship["spec_ship_id"].Int)!
                        .usableSkills!.Select(id => game.Tables.Skills[id])
                        .FirstOrDefault(skill => !ships.Any(other => Has(other, skill))) is
                    { } free
                )
                {
                    ship[$"slot_{place}"] = free.uniqueId!;
                    if (player.Tree["ship_v2_skill"][$"s{free.id}"].Int < 1)
                        player.Tree["ship_v2_skill"][$"s{free.id}"] = 1;
                }

        static bool Has(Json ship, SkillRow skill) =>
            Enumerable.Range(1, ShipTable.maxSkillCount).Any(place => ship[$"slot_{place}"].Text == skill.uniqueId);
    }

    void Guard(Player player, int centre)
    {
        foreach (var garrison in player.Of(exType.DUB))
            if (
                game.Tables.Units.FirstOrDefault(unit =>
                    TableReader.Fits(unit.nation, player.Nation) && unit.trainbd_id?.Contains(garrison["spec_bld_id"].Int) == true
                ) is
                { } unit
            )
                Guard(player, garrison, unit, Math.Min(centre, unit.maxLevel));
        player.Tree.Remove("_news");
    }

    /// <summary>Fills a garrison.</summary>
    public static void Guard(Player player, Json garrison, UnitRow unit, int level)
    {
        garrison["holding_unit_id"] = unit.id;
        garrison["holding_units"] = Math.Max(1, player.RoomFor(garrison, unit));
        player.KnowUnit(unit.id, level);
    }
}
