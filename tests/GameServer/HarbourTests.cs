using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>The freighter and the fleet.</summary>
public sealed class HarbourTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_voyage_brings_the_offered_goods_once()
    {
        var sailor = server.NewVeteran("Sailor", 5, "G");
        var dock = sailor.Building(TransportDock).UniqueId;
        var offer = sailor.Tree.Cargo;
        int Ask(string what) => sailor.Do($"/Explore/{what}", ("bd_idx", dock), ("is_cash", 0));
        Assert.Equal("I", offer["state"].Text);
        var gold = sailor.User.Gold;
        Assert.Equal(0, Ask("Refresh"));
        Assert.True(sailor.User.Gold < gold);
        offer = sailor.Last.Cargo;
        Assert.Equal((400, 0, 400, 408), (Ask("ObtainReward"), Ask("Start"), Ask("Refresh"), Ask("Complete")));
        server.Host.Game.Clock.Skip(14400);
        Assert.Equal((0, 0), (Ask("Complete"), Ask("Complete")));
        Assert.Equal(("C", ActState.Idle), (sailor.Last.Cargo["state"].Text, sailor.Last.Buildings[0].ActionState));
        var before = server.Saved(sailor);
        Assert.Equal((0, 400), (Ask("ObtainReward"), Ask("ObtainReward")));
        var after = server.Saved(sailor);
        Assert.Equal("I", after.Cargo["state"].Text);
        foreach (var slot in (int[])[0, 1, 2])
        {
            var code = offer[$"id_{slot}"].Text;
            string[] place = code[..2] switch
            {
                "PS" => ["parts", "p"],
                "ML" => ["material", "m"],
                "SK" => ["ship_v2_skill_parts", "sp"],
                "UP" => ["user_upgrade_parts", "id"],
                _ => [],
            };
            if (place.Length > 0)
                Assert.True(
                    after[place[0]][place[1] + int.Parse(code[2..])].Int
                        >= before[place[0]][place[1] + int.Parse(code[2..])].Int + offer[$"cnt_{slot}"].Int,
                    code
                );
        }
    }

    /// <summary>
    /// If the content is older than the game, the search for a voyage that isn't in any table must not go on for ever.
    /// </summary>
    [Fact]
    public void A_dock_without_voyages_is_an_error_and_does_not_hang_the_server()
    {
        var sailor = server.NewVeteran("Sailor", 5, "G");
        var dock = sailor.Building(TransportDock);
        var voyages = server.Host.Game.Tables.Voyages(dock.Level);
        while (voyages.Count > 0)
            voyages.RemoveAt(0);
        Assert.NotEqual(0, sailor.Do("/Explore/Refresh", ("bd_idx", dock.UniqueId), ("is_cash", 0)));
        Assert.Contains("no voyage", Assert.Single(server.Failures));
        Assert.NotEmpty(server.NewPlayer().Tree.Buildings);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void Each_new_ship_takes_one_berth(int first, int second)
    {
        var player = server.NewPlayer();
        Assert.Equal(-1, server.Saved(player).Berths["slot0"].Int);
        server.Change(
            player,
            owner =>
            {
                foreach (var building in owner.Buildings.Where(building => building.BuildingType is NavalBase or Shipyard))
                    building.Level = 3;
                owner.UnlockShip(1);
                for (var i = 0; i < 4; i++)
                    owner.User[$"res_{i}"] = 90_000;
            }
        );
        foreach (var ship in (int[])[first, second])
        {
            Assert.Equal(
                0,
                player.Do("/Ship/Make_v1", ("bd_idx", player.Building(Shipyard).UniqueId), ("spec_ship_id", ship), ("is_cash", 0))
            );
            server.Host.Game.Clock.Skip(100_000);
            Assert.Equal(
                0,
                player.Do("/Ship/Complete_v1", ("bd_idx", player.Building(Shipyard).UniqueId), ("spec_ship_id", ship), ("is_cash", 0))
            );
        }
        Assert.Equal([first, second, -1, -1], player.Last.Berths.Select(berth => berth.Int));
        // Chosen for the other's berth, a ship changes places with it
        Assert.Equal(0, player.Do("/ShipV2/SetArrangeV2", ("spec_ship_id", second), ("slot", 0)));
        Assert.Equal([second, first, -1, -1], player.Last.Berths.Select(berth => berth.Int));
    }

    [Fact]
    public void The_same_level_cannot_be_bought_twice_and_a_new_ship_has_its_first_skill()
    {
        var player = server.NewPlayer();
        server.Change(
            player,
            home =>
            {
                foreach (var key in home.Tree.Parts.Keys)
                    home.Tree.Parts[key] = 100;
                for (var i = 0; i < 4; i++)
                    home.User[$"res_{i}"] = 50_000;
            }
        );
        int Study() => player.Do("/Tech/Research", ("bd_idx", 0), ("is_cash", 1), ("spec_unit_id", 0), ("tech_lv", 2));
        Assert.Equal(0, Study());
        // The answer contains the player's new experience, not the old one
        Assert.Equal(server.Saved(player).User.Experience, player.User.Experience);
        Assert.Equal(406, Study());
        Assert.Equal(0, player.Do("/ShipV2/UpgradeV2", ("spec_ship_id", 0), ("is_cash", 1)));
        var own = player.Last.Ships[0]["slot_1"].Text;
        var skill = server.Host.Game.Tables.Skills.First(skill => skill.uniqueId == own);
        Assert.Equal("1", player.Last.SkillLevels[$"s{skill.id}"].Text);
    }
}
