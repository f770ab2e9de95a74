using Foothold.GameServer;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

public sealed class ActionTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose()
    {
        server.Dispose();
        // One of the tests sends an unknown request, which is logged
        Assert.All(server.Failures, failure => Assert.StartsWith("/Nothing/Here: unknown request", failure));
    }

    [Fact]
    public void A_player_with_an_obsolete_building_can_still_play()
    {
        var player = server.NewPlayer("U", "Harper");
        server.Change(player, home => home.Buildings.First(building => building.BuildingType == GoldVault).BuildingType = 999);
        player.Login("U", "Harper");
        Assert.Equal(999, player.Building(999).BuildingType);
        Assert.Equal(
            0,
            player.Do("/Building/Upgrade", ("bd_idx", player.Building(CommandCentre).UniqueId), ("transform_spec_id", -1), ("is_cash", 0))
        );
    }

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void An_upgrade_costs_gold_takes_time_and_is_reported_with_the_next_answer(string nation)
    {
        var player = server.NewPlayer(nation);
        var centre = player.Building(CommandCentre).UniqueId;
        // Only the first one takes no time
        Assert.Equal(0, player.Do("/Building/Upgrade", ("bd_idx", centre), ("transform_spec_id", -1), ("is_cash", 0)));
        var gold = player.User.Gold;
        Assert.Equal(0, player.Do("/Building/Upgrade", ("bd_idx", centre), ("transform_spec_id", -1), ("is_cash", 0)));
        Assert.Equal(gold - server.Host.Game.Tables.Buildings[CommandCentre].priceGold[2], player.User.Gold);
        var mine = player.Building(GoldMine).UniqueId;
        Assert.Equal((2, 1), (player.Last.Buildings[0].Level, player.Last.Buildings[0].ActionState));
        Assert.Equal(400, player.Do("/Building/Upgrade", ("bd_idx", centre), ("transform_spec_id", -1), ("is_cash", 0)));
        server.Host.Game.Clock.Skip(100_000);
        Assert.Equal(0, player.Do("/Building/Harvest_v1", ("bd_idx", mine), ("gain_res_0", 999999)));
        Assert.Equal([mine, centre], player.Last.Buildings.Select(building => building.UniqueId));
        Assert.Equal((3, 0, 3), (player.Last.Buildings[1].Level, player.Last.Buildings[1].ActionState, player.User.CentreLevel));
    }

    [Fact]
    public void Stopping_work_that_has_just_ended_is_refused_because_it_is_finished()
    {
        var player = server.NewPlayer();
        var centre = player.Building(CommandCentre).UniqueId;
        for (var level = 1; level <= 2; level++)
            Assert.Equal(0, player.Do("/Building/Upgrade", ("bd_idx", centre), ("transform_spec_id", -1), ("is_cash", 0)));
        server.Host.Game.Clock.Skip(100_000);
        Assert.Equal("ERR_TIME_ZERO", player.Ask("/Building/ActionCancel", ("bd_idx", centre))["msg"].Text);
    }

    [Fact]
    public void Gems_never_exceed_the_largest_number()
    {
        var player = server.NewPlayer();
        server.Change(
            player,
            known =>
            {
                (known.User.BoughtGems, known.User.FreeGems) = (100, int.MaxValue - 110);
                known.EarnGems(50);
                Assert.Equal(int.MaxValue, known.Gems);
            }
        );
    }

    [Fact]
    public void A_harvest_brings_what_was_produced_until_the_stores_are_full()
    {
        var player = server.NewPlayer();
        var mine = player.Building(GoldMine);
        var row = server.Host.Game.Tables.Buildings[mine.BuildingType];
        var before = Enumerable.Range(0, 4).Select(i => player.User[$"res_{i}"].Int).ToArray();
        server.Host.Game.Clock.Skip(3600);
        Assert.Equal(0, player.Do("/Building/Harvest_v1", ("bd_idx", mine.UniqueId)));
        var gain = player.User[$"res_{row.resType}"].Int - before[row.resType];
        Assert.InRange(gain, row.HourlyOutput[0], row.HourlyOutput[0] * 1.1 + 1);
        for (var day = 0; day < 80; day++)
        {
            server.Host.Game.Clock.Skip(86400);
            player.Do("/Building/Harvest_v1", ("bd_idx", mine.UniqueId));
        }
        var room =
            server.Host.Game.Tables.Buildings[CommandCentre].Capacity(1)[row.resType]
            + server.Host.Game.Tables.Buildings[GoldVault].Capacity(1)[row.resType];
        Assert.Equal(room, player.User[$"res_{row.resType}"].Int);
    }

    [Fact]
    public void A_repeated_request_is_carried_out_once_even_after_a_crash()
    {
        var player = server.NewPlayer();
        var body = player.Body(("bd_idx", player.Building(CommandCentre).UniqueId), ("transform_spec_id", -1), ("is_cash", 0));
        var first = player.Send("/Building/Upgrade", body);
        Assert.Equal(first, player.Send("/Building/Upgrade", body));
        server.Restart();
        player.Address = server.Host.Address;
        Assert.Equal(first, player.Send("//Building/Upgrade", body));
    }

    [Fact]
    public void Forged_and_unknown_requests_are_refused()
    {
        var player = server.NewPlayer();
        var other = server.NewPlayer();
        var building = other.Building(CommandCentre).UniqueId;
        Assert.Equal(-11, Json.Parse(player.Send("/Building/Move", player.Body(("bd_idx", building)), signature: "0"))["code"].Int);
        Assert.Equal(-12, player.Do("/Building/Upgrade", ("account_idx", other.User.Account), ("bd_idx", building)));
        Assert.Equal(503, player.Do("/Nothing/Here"));
        Assert.Equal(404, player.Do("/Building/Upgrade", ("bd_idx", 999999), ("transform_spec_id", -1)));
        Assert.NotEqual("Y", player.Ask("/User/ViewVillage", ("tar_account_idx", 12345))["data"]["found_user"].Text);
        var seen = player.Ask("/User/ViewVillage", ("tar_account_idx", other.User.Account))["data"].Opponent;
        Assert.Equal(other.User.Nick, seen.User.Nick);
        Assert.False(seen.User.Has("sess_id"));
    }

    [Fact]
    public void A_player_can_write_their_own_name_differently_but_not_take_one_that_looks_like_anothers()
    {
        var player = server.NewPlayer();
        var other = server.NewPlayer();
        Assert.NotEqual(0, player.Do("/User/ChangeNick", ("nick", other.User.Nick.ToUpperInvariant())));
        Assert.Equal(0, player.Do("/User/ChangeNick", ("nick", player.User.Nick.ToUpperInvariant())));
    }

    [Fact]
    public void A_building_needs_free_ground()
    {
        var player = server.NewPlayer();
        player.Do("/Building/Upgrade", ("bd_idx", player.Building(CommandCentre).UniqueId), ("transform_spec_id", -1), ("is_cash", 0));
        server.Host.Game.Clock.Skip(60);
        var centre = player.Building(CommandCentre);
        var tower = server.Host.Game.Tables.Orderable("U").First(row => row.ex_type == exType.DFB && row.refLv[0] <= 2);
        Assert.Equal(406, player.Do("/Building/Construct", ("spec_bld_id", tower.id), ("pos_x", centre.CellX), ("pos_z", centre.CellZ)));
        Assert.Equal(406, player.Do("/Building/Construct", ("spec_bld_id", tower.id), ("pos_x", 51), ("pos_z", 60)));
        Assert.Equal(0, player.Do("/Building/Construct", ("spec_bld_id", tower.id), ("pos_x", centre.CellX - 10), ("pos_z", centre.CellZ)));
        Assert.Equal((tower.id, 1), (player.Last.Buildings[0].BuildingType, player.Last.Buildings[0].Level));
        var built = player.Last.Buildings[0].UniqueId;
        Assert.Equal(0, player.Do("/Building/Move", ("bd_idx", built), ("pos_x", centre.CellX - 9), ("pos_z", centre.CellZ + 1)));
        Assert.True(player.Last.Has("move"));
        // Wire can stand right beside the tower, but not turn towards it
        var x = centre.CellX - 11;
        Assert.Equal(0, player.Do("/Building/Construct", ("spec_bld_id", WireAlongZ), ("pos_x", x), ("pos_z", centre.CellZ)));
        var wire = player.Last.Buildings[0].UniqueId;
        Assert.Equal(406, player.Do("/Building/Modify", ("bd_idx", wire), ("spec_bld_id", WireAlongX)));
        Assert.Equal(0, player.Do("/Building/Move", ("bd_idx", wire), ("pos_x", x - 1), ("pos_z", centre.CellZ)));
        Assert.Equal(0, player.Do("/Building/Modify", ("bd_idx", wire), ("spec_bld_id", WireAlongX)));
    }

    [Fact]
    public void A_plane_stand_takes_the_place_of_one_that_was_cancelled()
    {
        var player = server.NewVeteran("Amelia", 15);
        var places = FixedPlaces.Of(exType.TRN);
        var stand = 0;
        server.Change(
            player,
            home =>
            {
                var first = home.Of(exType.TRN).First();
                stand = first.BuildingType;
                home.Buildings.Remove(first);
                for (var i = 0; i < 4; i++)
                    home.User[$"res_{i}"] = home.Caps()[i];
            }
        );
        Assert.Equal(0, player.Do("/Building/Construct", ("spec_bld_id", stand)));
        server.Change(player, home => Assert.Equal(places, home.Of(exType.TRN).Select(one => (one.CellX, one.CellZ)).OrderDescending()));
    }

    [Fact]
    public void A_beginner_meets_beginners_and_can_only_enter_the_first_stage()
    {
        var player = server.NewPlayer();
        for (var search = 0; search < 12; search++)
        {
            player.Do("/Pvp/FindOpposite", ("is_cash", 0), ("is_again", 1));
            Assert.Equal(1, player.Last.Opponent.User.CentreLevel);
        }
        var village = player.Last.Opponent;
        Assert.InRange(village.Buildings.Count, 8, 60);
        var stage = player.Ask("/Game/GetPveInfo", ("story", 1), ("stage", 1))["data"];
        Assert.Contains(stage["village_json"].Buildings, building => building.BuildingType == CommandCentre);
        Assert.Equal(503, player.Do("/Game/GetPveInfo", ("story", 1), ("stage", 2)));
    }

    [Theory]
    [InlineData(9, 9)]
    [InlineData(3, 4)]
    public void Opponents_match_the_army_if_it_lags_behind_the_base(int soldiers, int strongest)
    {
        var player = server.NewVeteran("Emil", 9);
        server.Change(
            player,
            home =>
            {
                home.AddMedals(400);
                foreach (var tech in home.Tree.Units)
                    tech.TechLevel = soldiers;
                for (var slot = 1; slot <= 10; slot++)
                    home.Tree.Army[$"id{slot}"] = slot == 1 ? 0 : -1;
            }
        );
        Assert.All(
            server.Host.Game.Neighbours.Opponents(server.Host.Game.Players.Peek(player.Account)!),
            other => Assert.InRange(other.User.CentreLevel, strongest - 1, strongest)
        );
        // Players who turn down many bases also see weaker ones, but never stronger ones
        for (var search = 0; search < 12; search++)
        {
            player.Do("/Pvp/FindOpposite", ("is_cash", 0), ("is_again", 1));
            Assert.InRange(player.Last.Opponent.User.CentreLevel, strongest - 2, strongest);
        }
    }

    [Theory]
    [InlineData(9, 9, 3, 10, 10)]
    [InlineData(9, 10, 2, 8, 9)]
    [InlineData(9, 12, 0, 8, 9)]
    [InlineData(20, 20, 3, 19, 20)]
    [InlineData(6, 6, 3, 4, 6)]
    public void Opponents_get_stronger_after_every_star_and_weaker_after_fewer(int centre, int last, int stars, int weakest, int strongest)
    {
        var player = server.NewVeteran("Emil", centre);
        var game = server.Host.Game;
        game.Neighbours.FillCoast();
        // Players with many medals first meet the strongest of those who fit
        server.Change(player, home => home.AddMedals(5000));
        Raid(player, game.Store.AccountOf(Identity.OfNeighbour(last, 0)), stars);
        Assert.All(
            game.Neighbours.Opponents(game.Players.Peek(player.Account)!),
            other => Assert.InRange(other.User.CentreLevel, weakest, strongest)
        );
    }

    [Theory]
    [InlineData(3)]
    [InlineData(0)]
    public void Players_who_always_win_or_lose_meet_many_bases(int stars)
    {
        var player = server.NewVeteran("Emil", 9);
        var met = new HashSet<int>();
        for (var raid = 0; raid < 30; raid++)
        {
            var other = server.Host.Game.Neighbours.Opponents(server.Host.Game.Players.Peek(player.Account)!)[0].Account;
            met.Add(other);
            Raid(player, other, stars);
        }
        Assert.InRange(met.Count, 12, 30);
    }

    void Raid(TestPlayer player, int opponent, int stars) =>
        server.Change(
            player,
            home =>
            {
                var report = Json.NewObject();
                report["def_account_idx"] = opponent;
                report["reg_date"] = server.Host.Game.Clock.Second;
                report.Stars = stars;
                home.AddReport(report, "A");
                home.Tree.ShownOpponents = Json.NewArray([opponent]);
            }
        );

    [Fact]
    public void A_squad_cannot_send_more_soldiers_than_it_has()
    {
        var player = server.NewPlayer();
        server.Change(
            player,
            home =>
            {
                home.Tree.Army["id1"] = 0;
                home.Tree.Army["n1"] = 5;
            }
        );
        Assert.Equal(0, player.Do("/Game/GetPveInfo", ("story", 1), ("stage", 1)));
        Assert.Equal(0, Send(3));
        Assert.NotEqual(0, Send(3));
        Assert.Equal(0, Send(2));
        Assert.Equal("0", player.Last.Army["n1"].Text);

        int Send(int count) => player.Do("/UnitDeck/Dispatch", ("slot", 1), ("spec_unit_id", 0), ("unit_cnt", count));
    }

    [Fact]
    public void Skipping_the_tutorial_gives_full_squads_and_a_ship_only_once()
    {
        var player = server.NewPlayer();
        // The player had just chosen their first soldiers
        server.Change(
            player,
            home =>
            {
                home.Tree.Army["id1"] = 1;
                home.Tree.Army["n1"] = 2;
            }
        );
        Assert.Equal(0, player.Do("/User/Tutorial", ("tutorial", "END_skip")));
        Assert.Equal([1, 0, 10], Squads("id"));
        Assert.Equal([5, 5, 1], Squads("n"));
        Assert.Equal((0, 1), (player.Last.Berths["slot0"].Int, player.Last.Ships.First().Level));
        server.Change(player, home => home.Tree.Army["n1"] = 0);
        foreach (var step in (string[])["END_skip", "9", "END_skip"])
            Assert.Equal(0, player.Do("/User/Tutorial", ("tutorial", step)));
        Assert.Equal(0, server.Saved(player).Army["n1"].Int);

        IEnumerable<int> Squads(string field) => Enumerable.Range(1, 3).Select(squad => player.Last.Army[$"{field}{squad}"].Int);
    }

    [Fact]
    public void The_tutorial_is_rewarded_once_and_only_developers_can_edit_stages()
    {
        var player = server.NewPlayer();
        var gems = player.User.FreeGems;
        Assert.Equal(0, player.Do("/User/Tutorial", ("tutorial", "9")));
        Assert.NotEqual(0, player.Do("/User/Tutorial", ("tutorial", "nonsense")));
        for (var i = 0; i < 2; i++)
            Assert.Equal(0, player.Do("/User/Tutorial", ("tutorial", "END_1")));
        Assert.Equal(gems + 50, player.User.FreeGems);
        Assert.NotEqual(0, Edit().ResultCode);
        server.Host.Game.Link.File["developer"] = true;
        try
        {
            var stage = Edit();
            var again = Edit();
            Assert.Contains(stage.Buildings, building => building.BuildingType == 1);
            Assert.Equal(stage.User.Account, again.User.Account);
        }
        finally
        {
            server.Host.Game.Link.File.Remove("developer");
        }

        Json Edit() => player.Ask("/User/LoginPve", ("pve_story", 1), ("pve_stage", 1))["data"];
    }
}
