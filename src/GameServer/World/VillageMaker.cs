using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Builds bases from hand-drawn plans, for neighbours and for campaign stages.</summary>
public sealed class VillageMaker(Game game)
{
    internal const int FirstIndex = 1001;

    /// <summary>Places buildings where the plan has room for them, and leaves out the rest.</summary>
    public void Build(Player player, IEnumerable<(BuildingRow Row, int Level)> wanted, string plan)
    {
        player.Tree.Buildings = Json.NewArray();
        var index = FirstIndex;
        var places = game.Tables.Plan(plan).ToList();
        foreach (var (row, level) in wanted.Where(want => want.Level > 0))
        {
            if (FixedPlaces.Of(row.ex_type) is { Length: > 0 } outside)
            {
                var taken = player.Of(row.ex_type).Count();
                if (taken < outside.Length)
                    player.Buildings.Add(player.NewBuilding(index++, row.id, level, outside[taken].X, outside[taken].Z));
                continue;
            }
            // If a building can be converted to another form, the plan says which one to use. Each nation has its own
            BuildingRow[] forms = [row, .. row.transformTo.Select(id => game.Tables.Buildings[id])];
            var at = places.FindIndex(place => forms.Any(form => form.IsSame(place.Row)));
            if (at < 0)
                continue;
            var (drawn, x, z) = places[at];
            var chosen = forms.First(form => form.IsSame(drawn));
            player.Buildings.Add(player.NewBuilding(index++, chosen.id, level, x, z));
            places.RemoveAt(at);
        }
        Plant(player, [.. places.Where(place => place.Row.ex_type == exType.RMO)]);
    }

    /// <summary>Adds the plan's trees and rocks wherever the ground is still free.</summary>
    void Plant(Player player, (BuildingRow Row, int X, int Z)[] scenery)
    {
        var things = player.Tree.Obstacles;
        foreach (var thing in things.ToArray())
        {
            var own = game.Tables.Footprint(thing["id"].Int);
            var (atX, atZ) = (thing["x"].Int, thing["z"].Int);
            if (
                scenery.Any(one => own.Overlaps(atX, atZ, one.Row.cells, one.X, one.Z))
                || player.Buildings.Any(one => own.Overlaps(atX, atZ, player.Row(one).cells, one.CellX, one.CellZ))
            )
                things.Remove(thing);
        }
        foreach (var (row, x, z) in scenery)
        {
            var thing = Json.NewObject();
            thing.UniqueId = player.NewIndex();
            thing["id"] = row.id;
            thing.Level = 1;
            thing["x"] = x;
            thing["z"] = z;
            things.Add(thing);
        }
    }

    /// <summary>The level of a building in the base of a player with this command centre.</summary>
    public static int LevelAt(BuildingRow row, int centre, Player player) =>
        row.ex_type switch
        {
            exType.COM or exType.PEB => centre,
            // Shipyards and runways follow the harbour and the airfield, which in turn follow the command centre
            exType.SYD or exType.TRN => Math.Clamp(centre / 3, 1, row.levelLimit),
            // After upgrading the command centre, neighbours haven't had time to upgrade anything else, except at the highest level
            _ when player.IsSimulated && centre < BuildingTable.HighestLevel => Math.Max(1, row.refLv.Count(needed => needed < centre)),
            _ => row.refLv.Count(needed => needed <= centre),
        };

    /// <summary>Fills a garrison with guards.</summary>
    public static void Guard(Player player, Json garrison, UnitRow unit, int level)
    {
        garrison.GarrisonType = unit.id;
        garrison.GarrisonSize = Math.Max(1, player.CountThatFits(garrison, unit));
        player.UnlockUnit(unit.id, level);
    }
}
