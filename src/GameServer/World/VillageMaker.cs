using Foothold.Rules;
using exType = Foothold.Rules.SpecBuilding.exType;

namespace Foothold.GameServer;

/// <summary>
/// Builds the bases of players who don't exist. They follow the same limits as real ones: what the command centre allows, as
/// high as it allows, round the centre with lanes between.
/// </summary>
public sealed class VillageMaker(Game game)
{
    /// <summary>Between the places that the owner and an attacker look at first.</summary>
    const int MiddleX = 21, MiddleZ = 24;
    const int FirstIndex = 1001;
    static readonly string[] first = ["Falk", "Mara", "Tomas", "Ingrid", "Noor", "Elias", "Hanna", "Oskar", "Lena", "Viktor", "Ada", "Bruno", "Petra", "Jonas", "Selma", "Anton", "Ruth", "Emil", "Greta", "Hugo"];
    static readonly string[] second = ["Reed", "Stone", "Holm", "Vale", "Marsh", "Brook", "Frost", "Ridge", "Thorn", "Wells"];

    /// <summary>Three neighbours of each nation for a level of the command centre, made when somebody first looks for them.</summary>
    public void PeopleLevel(int centre)
    {
        for (var i = 0; i < 6; i++)
        {
            var identity = $"local:{centre}-{i}";
            if (game.Store.AccountOf(identity) != 0) continue;
            var account = Math.Max(game.Store.NextAccount(), lastMade + 1);
            lastMade = account;
            var dice = new Random(centre * 100 + i);
            var player = Player.Create(game, account, Name(account), i % 2 == 0 ? "U" : "G");
            (player.Identity, player.Tree["_simulated"]) = (identity, true);
            Grow(player, centre, dice);
            game.Players.Add(player);
        }
    }

    int lastMade;

    static string Name(int account) => $"{first[account % first.Length]} {second[account / first.Length % second.Length]}" is var name && account < first.Length * second.Length ? name : $"{first[account % first.Length]} {account}";

    /// <summary>Somebody real, with a village as if it had been played.</summary>
    public void Settle(string identity, string nick, string nation, int centre)
    {
        var player = Player.Create(game, game.Store.NextAccount(), nick, nation);
        player.Identity = identity;
        if (centre > 1) Grow(player, centre, new Random(centre));
        game.Players.Add(player);
        game.Players.Save();
    }

    public void Grow(Player player, int centre, Random dice)
    {
        var (user, tree) = (player.User, player.Tree);
        (user["hq_lv"], user["lv"], user["match_score"]) = (centre, centre + 2, Math.Max(0, centre * centre * 12 - 40 + dice.Next(80)));
        user["exp"] = game.Tables.ExperienceOf(centre + 2) + dice.Next(50);
        var wanted = game.Tables.Orderable(player.Nation).SelectMany(row => Enumerable.Repeat(row, SpecBuilding.Info.At(row.refCount, centre - 1))).ToList();
        wanted.InsertRange(0, game.Tables.Buildings.Where(row => row.ex_type == exType.COM).Take(1));
        Build(player, wanted.Select(row => (row, LevelAt(row, centre, player))), dice);
        // Nobody can order the yard that everybody begins with
        var (yard, (x, z)) = (game.Tables.Buildings.First(row => row.ex_type == exType.BAR), FixedPlaces.Of(exType.BAR)[0]);
        player.Buildings.Add(player.NewBuilding(FirstIndex + player.Buildings.Count, yard.id, 1, (int)x, (int)z));
        var caps = player.Caps();
        for (var i = 0; i < 4; i++) user[$"res_{i}"] = (int)(caps[i] * (0.3 + 0.5 * dice.NextDouble()));
        Muster(player, centre);
        foreach (var tech in tree["tech_unit"]) tech["tech_lv"] = Math.Clamp(centre - 1, 1, game.Tables.Unit(tech["spec_unit_id"].Int)!.maxLevel);
        Guard(player, centre);
    }

    /// <summary>Puts buildings on the field: the first ones nearest to the middle.</summary>
    public void Build(Player player, IEnumerable<(BuildingRow Row, int Level)> wanted, Random dice)
    {
        player.Tree["building"] = Json.NewArray();
        var index = FirstIndex;
        // Guns stand between the middle and the rim, mines and wire outside; a little chance makes no two bases alike
        var order = wanted.Where(want => want.Level > 0).OrderBy(want => Ring(want.Row.ex_type) + dice.NextDouble()).ToList();
        foreach (var (row, level) in order)
        {
            (int X, int Z)? place = FixedPlaces.Of(row.ex_type) is { Length: > 0 } places
                ? player.Of(row.ex_type).Count() is var taken && taken < places.Length ? ((int)places[taken].X, (int)places[taken].Z) : null
                : row.ex_type == exType.DFO ? Fence(player, row) : Room(player, row, dice);
            if (place is not { } at) continue;
            player.Buildings.Add(player.NewBuilding(index++, row.id, level, at.X, at.Z));
        }
        var things = player.Tree["user_vill_obj"];
        foreach (var thing in things.ToArray())
            if (player.Buildings.Any(building => game.Tables.Footprint(thing["id"].Int).Meets(thing["x"].Int, thing["z"].Int, game.Tables.Footprint(building["spec_bld_id"].Int), building["pos_x"].Int, building["pos_z"].Int)))
                things.Remove(thing);
    }

    static double Ring(exType kind) => kind switch
    {
        exType.COM => 0,
        exType.RST or exType.SCB or exType.CFC => 1,
        exType.DFB or exType.NULL => 1.6,
        exType.ACA or exType.FAC or exType.PRT or exType.DUB => 2.2,
        exType.MIN or exType.DFO => 6,
        _ => 3,
    };

    /// <summary>Wire runs around all the rest, from the corners on.</summary>
    (int X, int Z)? Fence(Player player, BuildingRow row)
    {
        const int away = 2;
        var own = game.Tables.Footprint(row.id);
        var (lowX, lowZ, highX, highZ) = (Footprint.Field, Footprint.Field, 0, 0);
        foreach (var building in player.Buildings)
        {
            if (player.Row(building).ex_type is var kind && (kind is exType.DFO or exType.MIN || FixedPlaces.Of(kind).Length > 0)) continue;
            var (cells, x, z) = (game.Tables.Footprint(building["spec_bld_id"].Int), building["pos_x"].Int, building["pos_z"].Int);
            (lowX, lowZ) = (Math.Min(lowX, x + cells.LowX - away), Math.Min(lowZ, z + cells.LowZ - away));
            (highX, highZ) = (Math.Max(highX, x + cells.LowX + cells.Wide - 1 + away), Math.Max(highZ, z + cells.LowZ + cells.Deep - 1 + away));
        }
        var alongX = own.Wide > own.Deep;
        var (from, to, length) = alongX ? (lowX, highX, own.Wide) : (lowZ, highZ, own.Deep);
        for (var step = length / 2; from + step <= (from + to) / 2; step += length)
            foreach (var along in (int[])[from + step, to - step])
                foreach (var side in alongX ? (int[])[lowZ, highZ] : [lowX, highX])
                    if ((alongX ? (along, side) : (side, along)) is var (x, z) && player.IsFree(row.id, x, z)) return (x, z);
        return null;
    }

    (int X, int Z)? Room(Player player, BuildingRow row, Random dice)
    {
        var own = game.Tables.Footprint(row.id);
        var lane = row.ex_type is exType.MIN or exType.DFO ? 0 : 1;
        var wide = new Footprint(own.Wide + 2 * lane, own.Deep + 2 * lane);
        var start = dice.NextDouble() * Math.Tau;
        for (var way = 0.0; way < 36; way += 0.5)
            for (var turn = 0; turn < 16; turn++)
            {
                var (sin, cos) = Math.SinCos(start + turn * Math.Tau / 16);
                int x = MiddleX + (int)Math.Round(cos * way), z = MiddleZ + (int)Math.Round(sin * way);
                if (own.IsInField(x, z) && !player.Buildings.Any(other => wide.Meets(x, z, game.Tables.Footprint(other["spec_bld_id"].Int), other["pos_x"].Int, other["pos_z"].Int))) return (x, z);
            }
        return null;
    }

    static int LevelAt(BuildingRow row, int centre, Player player) => row.ex_type switch
    {
        exType.COM => centre,
        // Shipyards and runways follow the harbour and the airfield, which follow the centre
        exType.SYD or exType.TRN => Math.Clamp(centre / 3, 1, row.levelLimit),
        _ => row.refLv.Count(needed => needed <= centre),
    };

    /// <summary>Every squad and every berth is filled, the newest kinds first.</summary>
    void Muster(Player player, int centre)
    {
        player.User["unit_capa"] = game.Tables.Hq(centre).val1;
        var (deck, fleet, slot) = (player.Tree["unit_deck"], player.Tree["ship_arrange"], 0);
        var units = game.Tables.Units.Where(unit => GameTables.Fits(unit.nation, player.Nation) && SpecBuilding.Info.At(unit.techBuildingLv, 0) <= centre).OrderByDescending(unit => unit.techBuildingLv[0]).ToArray();
        for (var squad = 1; squad <= player.Squads; squad++)
        {
            var unit = units[(squad - 1) % units.Length];
            player.KnowUnit(unit.id);
            (deck[$"id{squad}"], deck[$"n{squad}"]) = (unit.id, player.SquadOf(unit));
        }
        foreach (var row in game.Tables.Ships.Where(row => GameTables.Fits(row.nation, player.Nation) && SpecBuilding.Info.At(row.maxLevel, 0) <= player.Level(exType.SYD)).Reverse().Take(game.Tables.Berths(player.Level(exType.HAR))))
        {
            player.KnowShip(row.id);
            var ship = player.Ship(row.id)!;
            ship["lv"] = Math.Clamp(centre / 2, 1, row.levelLimit);
            player.OpenSlots(ship);
            fleet[$"slot{slot++}"] = row.id;
        }
    }

    void Guard(Player player, int centre)
    {
        foreach (var garrison in player.Of(exType.DUB))
        {
            var unit = game.Tables.Units.FirstOrDefault(unit => GameTables.Fits(unit.nation, player.Nation) && unit.trainbd_id?.Contains(garrison["spec_bld_id"].Int) == true);
            if (unit is null) continue;
            garrison["holding_unit_id"] = unit.id;
            garrison["holding_units"] = Math.Max(1, player.RoomFor(garrison, unit));
            player.KnowUnit(unit.id, Math.Min(centre, unit.maxLevel));
        }
        player.Tree.Remove("_news");
    }
}
