using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>The bases of campaign stages and neighbours, as they are built from their plans.</summary>
public sealed class BaseTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    [Fact]
    public void Every_stage_has_the_buildings_that_its_missions_and_loot_need()
    {
        var player = server.NewPlayer();
        var tables = server.Host.Game.Tables;
        foreach (var key in tables.Stages.Keys)
        {
            var stage = tables.Stages[key];
            var number = int.Parse(key);
            var village = player.Ask("/Game/GetPveInfo", ("story", number / 1000), ("stage", number % 1000))["data"]["village_json"];
            var buildings = PlacedBuildings(village);
            Assert.Contains(buildings, building => building.Row.ex_type == exType.COM);
            for (var good = 0; good < 4; good++)
                Assert.True(
                    stage[$"res_{good}"].Int == 0 || buildings.Exists(building => building.Row.resType == good),
                    $"{key} has no place for resource {good}"
                );
            if (stage["mission_b"].Text == "CAMP_GUARDS")
                Assert.Contains(village.Buildings, building => building.GarrisonSize > 0);
            server.Change(player, home => Win(home.Tree.Campaign, number));
        }
    }

    [Fact]
    public void Neighbours_own_every_building_that_their_level_allows()
    {
        var tables = server.Host.Game.Tables;
        var drawn = tables.NeighbourPlans.SelectMany(plan => tables.Plan(plan.Name)).Select(place => place.Row).Distinct().ToArray();
        // One of them rises from the first level to the last
        var grown = server.Host.Neighbour(1, 1).Account;
        for (var centre = 1; centre <= BuildingTable.HighestLevel; centre++)
        {
            Check(server.Host.Neighbour(centre, 1 + centre % 6).Village());
            Check(server.Host.Game.Players.Peek(grown)!.Village());
            if (centre < BuildingTable.HighestLevel)
                server.Host.Handler.BetweenRequests(players => server.Host.Game.Neighbours.Promote(players.Find(grown)!));
        }
        Assert.Equal(BuildingTable.HighestLevel, server.Saved(grown).User.CentreLevel);

        void Check(Json village)
        {
            var buildings = PlacedBuildings(village);
            var level = village.User.CentreLevel;
            var allowed = tables
                .Orderable(village.User.Nation)
                .Where(row => FixedPlaces.Of(row.ex_type).Length == 0 && drawn.Any(row.IsSame))
                .ToLookup(IsGuard, row => (Building: row.id, Count: row.refCount[level - 1]));
            // If a plan has no room for one of them, "workshop check" names the plan
            Assert.Equal(
                allowed[false]
                    .Where(one => one.Count > 0)
                    .Append((Building: BuildingId.CommandCentre, Count: 1))
                    .Select(one => $"{one.Building}: {one.Count}")
                    .Order(),
                buildings.Where(one => !IsGuard(one.Row)).CountBy(one => one.Row.id).Select(one => $"{one.Key}: {one.Value}").Order()
            );
            // Only a part of the guns and mines, or players of the same level couldn't win
            var guards = allowed[true].Sum(one => one.Count);
            Assert.InRange(buildings.Count(building => IsGuard(building.Row)), guards / 3, guards);
            // Even raids should be winnable: everything except the command centre is one level behind, until nothing is left to build
            var last = level < BuildingTable.HighestLevel ? level - 1 : level;
            Assert.All(
                village.Buildings.Where(one => tables.Buildings[one.BuildingType].ex_type == exType.DFB),
                tower =>
                    Assert.InRange(tower.Level, 1, Math.Max(1, tables.Buildings[tower.BuildingType].refLv.Count(needed => needed <= last)))
            );
        }
    }

    static bool IsGuard(BuildingRow row) => row.ex_type is exType.DFB or exType.DUB or exType.MIN or exType.DFO;

    /// <summary>Returns the buildings on the field, and checks that no two objects share a cell.</summary>
    List<(BuildingRow Row, int X, int Z)> PlacedBuildings(Json village)
    {
        var tables = server.Host.Game.Tables;
        var buildings = village
            .Buildings.Select(one => (Row: tables.Buildings[one.BuildingType], X: one.CellX, Z: one.CellZ))
            .Where(one => FixedPlaces.Of(one.Row.ex_type).Length == 0)
            .ToList();
        var all = buildings
            .Concat(village.Obstacles.Select(one => (Row: tables.Buildings[one["id"].Int], X: one["x"].Int, Z: one["z"].Int)))
            .ToArray();
        for (var i = 0; i < all.Length; i++)
        {
            Assert.True(all[i].Row.cells.IsInField(all[i].X, all[i].Z));
            for (var j = 0; j < i; j++)
                Assert.False(
                    all[i].Row.cells.Overlaps(all[i].X, all[i].Z, all[j].Row.cells, all[j].X, all[j].Z),
                    $"{all[i].Row.id} and {all[j].Row.id} share a cell"
                );
        }
        return buildings;
    }

    static void Win(Json progress, int stage)
    {
        var won = Json.NewObject();
        won["story"] = stage / 1000;
        won["stage"] = stage % 1000;
        won["clear_yn"] = "Y";
        progress.Add(won);
    }
}
