using Foothold.GameServer;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>What has happened to players' bases when they return after days or weeks.</summary>
public sealed class AwayTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    [Fact]
    public void Neighbours_raid_absent_players_but_never_beginners()
    {
        var player = server.NewVeteran("Lena", 7);
        var beginner = server.NewVeteran("Ada", 3);
        var defended = 0;
        var raids = 0;
        for (var week = 0; week < 12; week++)
        {
            server.Change(
                player,
                home =>
                {
                    home.User.Gold = 50_000;
                    // Players who return also get the next of the daily gifts. The first one isn't gold
                    home.Tree.LastGift = 0;
                }
            );
            player.Login("U", "Lena");
            Assert.Empty(player.Tree["log_recent_defence"]);
            var before = player.User.Gold;
            server.Host.Game.Clock.Skip(7 * 86400);
            player.Login("U", "Lena");
            player.Do("/Report/Recent");
            var reports = player.Last.Reports.Take(player.Tree["log_recent_defence"].Count).ToArray();
            Assert.InRange(reports.Length, 1, 3);
            Assert.All(reports, report => Assert.True(report.Side == "D" && report.ReplayId > 0));
            // At most half of the gold is lost, and the reports account for it
            Assert.InRange(before - player.User.Gold, 0, Math.Min(before / 2, reports.Sum(report => report["stolen_res_0"].Int)));
            // Mines are as full as they can be since the last raid
            var row = server.Host.Game.Tables.Buildings[GoldMine];
            Assert.All(
                player.Tree.Buildings.Where(one => one.BuildingType == GoldMine),
                mine =>
                {
                    var hours = (mine.LastUpdate - reports.Max(report => report["reg_date"].Long)) / 3600;
                    var room = row.OwnCapacity.At(mine.Level - 1);
                    Assert.InRange(mine.StoredAmount, Math.Min(room, hours * row.HourlyOutput.At(mine.Level - 1)), room);
                }
            );
            raids += reports.Length;
            defended += reports.Count(report => report.Stars == 0);
        }
        Assert.InRange(defended, raids / 6, raids * 5 / 6);
        beginner.Login("U", "Ada");
        Assert.Empty(beginner.Tree["log_recent_defence"]);
    }

    /// <summary>Otherwise, some players would hold every raid, and others none.</summary>
    [Fact]
    public void Raiders_bring_more_soldiers_where_raids_fail_and_fewer_where_they_succeed_within_limits()
    {
        const int Centre = 12;
        var strong = server.NewVeteran("Lena", Centre);
        var careless = server.NewVeteran("Ada", Centre);
        server.Change(
            careless,
            home =>
            {
                foreach (
                    var building in home.Buildings.Where(one => home.Row(one).ex_type is exType.DFB or exType.DUB or exType.MIN).ToArray()
                )
                    home.Buildings.Remove(building);
            }
        );
        var usual = CountSoldiers(strong);
        Assert.Equal(usual, CountSoldiers(careless));
        for (var day = 0; day < 30; day++)
        {
            server.Host.Game.Clock.Skip(86400);
            strong.Login("U", "Lena");
            careless.Login("U", "Ada");
        }
        Assert.True(CountSoldiers(strong) > 1.3 * usual);
        Assert.InRange(CountSoldiers(careless), 0.4 * usual, 0.6 * usual);

        int CountSoldiers(TestPlayer player)
        {
            var game = server.Host.Game;
            return game.Neighbours.Squads(server.Host.Neighbour(Centre, 1), game.Players.Peek(player.Account)!).Sum(squad => squad.Sent);
        }
    }

    [Fact]
    public void A_long_absence_brings_only_a_few_raids_and_each_has_a_report()
    {
        var player = server.NewVeteran("Emil", 8);
        server.Host.Game.Clock.Skip(60 * 86400);
        player.Login("U", "Emil");
        player.Do("/Report/Recent");
        Assert.InRange(player.Last.Reports.Count, 1, 3);
        Assert.Equal(player.Last.Reports.Count, player.Tree["log_recent_defence"].Count);
    }

    /// <summary>Players who only look at their village send no requests.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_raids_players_who_have_their_game_open(bool isOpen)
    {
        var player = server.NewVeteran("Nele", 7);
        var game = server.Host.Game;
        server.Change(player, home => home.Tree.NextRaid = game.Clock.Now + 3600);
        game.ChatRooms.IsConnected = _ => isOpen;
        game.Clock.Skip(2 * 3600);
        server.Host.Live();
        server.Restart();
        player.Address = server.Host.Address;
        server.Host.Game.Clock.Skip(3 * 3600);
        player.Login("U", "Nele");
        Assert.Equal(isOpen ? 0 : 1, player.Tree["log_recent_defence"].Count);
    }

    /// <summary>The game isn't there to ask for them, and a raid may come at any time.</summary>
    [Fact]
    public void Guards_finish_their_training_while_the_player_is_away()
    {
        var player = server.NewVeteran("Rosa", 6);
        var full = player.Building(GuardPost).GarrisonSize;
        server.Change(player, home => home.Buildings.First(one => one.BuildingType == GuardPost).GarrisonSize = 1);
        Assert.Equal(0, player.Do("/Building/GarrisonSupply", ("is_cash", 0)));
        Assert.Equal(ActState.Training, player.Last.Buildings.First(one => one.BuildingType == GuardPost).ActionState);
        server.Host.Game.Clock.Skip(3600);
        player.Login("U", "Rosa");
        Assert.Equal((full, 0), (player.Building(GuardPost).GarrisonSize, player.Building(GuardPost).ActionState));
        // Nothing was built, so no new level is announced
        Assert.False(player.Tree.Has("toast"));
    }

    [Fact]
    public void A_new_season_records_the_last_league_and_lowers_high_scores_once()
    {
        var player = server.NewVeteran("Viktor", 5);
        void Login() => player.Login("U", "Viktor");
        player.Do("/Pvp/LeagueSeasonInfo");
        server.Host.Game.Clock.Skip(player.Last["season_next_start"].Double + 60);
        Login();
        server.Change(player, home => home.AddMedals(700 - player.User.Medals));
        Login();
        Assert.Equal((700, 4), (player.User.Medals, player.Tree.Season.League));
        Assert.NotEqual(4, player.Tree.Season.PreviousLeague);
        player.Do("/Pvp/LeagueSeasonInfo");
        // Skips to the season's last day, then to the next month. Neighbours leave beginners in peace
        server.Change(player, home => home.User.CentreLevel = 3);
        server.Host.Game.Clock.Skip(player.Last["season_remain_time"].Double + 60);
        Login();
        Assert.Equal((700, 4), (player.User.Medals, player.Tree.Season.PreviousLeague));
        server.Host.Game.Clock.Skip(86400);
        Login();
        Assert.Equal((600, 4, 4), (player.User.Medals, player.Tree.Season.League, player.Tree.Season.PreviousLeague));
        Login();
        Assert.Equal(600, player.User.Medals);
    }

    [Fact]
    public void Rankings_are_in_order_and_show_players_among_their_own_league()
    {
        var player = server.NewVeteran("Selma", 5);
        player.Do("/Pvp/LeagueRank", ("rank_type", 2));
        var top = player.Last["league_rank"];
        Assert.InRange(top.Count, 60, 100);
        Assert.Equal(Enumerable.Range(1, top.Count), top.Select(row => row["rank"].Int));
        Assert.Equal(top.Select(row => row.Medals).OrderDescending(), top.Select(row => row.Medals));
        player.Do("/Pvp/LeagueRank", ("rank_type", 1));
        var own = player.Last["league_rank"].Single(row => row.Account == player.Account);
        var league = LeagueTable.LeagueOf(player.Tree.Season.League);
        var leagues = server.Host.Game.Tables.Leagues;
        Assert.Equal(player.User.Medals, own.Medals);
        Assert.All(
            player.Last["league_rank"],
            row =>
                Assert.InRange(
                    row.Medals,
                    leagues[LeagueTable.FirstDivisionOf(league)].ent_md,
                    leagues[LeagueTable.FirstDivisionOf(league + 1)].ent_md - 1
                )
        );
        Assert.True(player.Last["league_rank"].Count > 12, "A league is more than a handful of people");
    }
}
