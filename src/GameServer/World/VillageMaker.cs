using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Builds bases by the plans that somebody has drawn: neighbours live in them, and stages of the campaign.</summary>
public sealed class VillageMaker(Game game)
{
    internal const int FirstIndex = 1001;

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
                var taken = player.Of(row.ex_type).Count();
                if (taken < outside.Length)
                    player.Buildings.Add(player.NewBuilding(index++, row.id, level, (int)outside[taken].X, (int)outside[taken].Z));
                continue;
            }
            // Of two forms that can change into each other, the plan says which one stands there. Both nations have their own
            BuildingRow[] forms = [row, .. row.transformTo.Select(id => game.Tables.Buildings[id])];
            var at = places.FindIndex(place => forms.Any(form => form.art == place.Row.art));
            if (at < 0)
                continue;
            var (drawn, x, z) = places[at];
            var chosen = forms.First(form => form.art == drawn.art);
            player.Buildings.Add(player.NewBuilding(index++, chosen.id, level, x, z));
            places.RemoveAt(at);
        }
        Plant(player, [.. places.Where(place => place.Row.ex_type == exType.RMO)]);
    }

    /// <summary>Adds the plan's trees and rocks to those that still have their ground.</summary>
    void Plant(Player player, (BuildingRow Row, int X, int Z)[] scenery)
    {
        var things = player.Tree["user_vill_obj"];
        foreach (var thing in things.ToArray())
        {
            var own = game.Tables.Footprint(thing["id"].Int);
            var (atX, atZ) = (thing["x"].Int, thing["z"].Int);
            if (
                scenery.Any(one => own.Meets(atX, atZ, one.Row.cells, one.X, one.Z))
                || player.Buildings.Any(one => own.Meets(atX, atZ, player.Row(one).cells, one["pos_x"].Int, one["pos_z"].Int))
            )
                things.Remove(thing);
        }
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

    /// <summary>Fills a garrison.</summary>
    public static void Guard(Player player, Json garrison, UnitRow unit, int level)
    {
        garrison["holding_unit_id"] = unit.id;
        garrison["holding_units"] = Math.Max(1, player.RoomFor(garrison, unit));
        player.KnowUnit(unit.id, level);
    }
}
