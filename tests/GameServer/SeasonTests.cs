using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>The end of a season: its result, its prizes, and everything that mustn't change them afterwards.</summary>
public sealed class SeasonTests : IDisposable
{
    const int Medals = 3111;
    readonly FrozenTime time = new();
    readonly TestServer server;
    readonly TestPlayer player;

    public SeasonTests()
    {
        server = new(time);
        player = server.NewVeteran("Vera", 8);
        Earn(player, Medals);
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    void Earn(TestPlayer who, int medals) => server.Change(who, home => home.AddMedals(medals - home.User.Medals));

    void Return(DateTimeOffset when)
    {
        time.Now = when;
        player.Login("U", "Vera");
    }

    /// <summary>The season prizes that are waiting in a player's mailbox.</summary>
    static Json[] Prizes(TestPlayer who)
    {
        Assert.Equal(0, who.Do("/Gift/GiftList_v2"));
        return [.. who.Last.Letters.Where(letter => letter["title"].Text == "mail_season_reward")];
    }

    /// <summary>A player's place and medals in the last season, as the league's window shows them.</summary>
    static (int Rank, int Medals) LastSeason(TestPlayer who)
    {
        Assert.Equal(0, who.Do("/Pvp/LeagueRank", ("rank_type", LeagueTable.LastSeason)));
        var row = who.Last["league_rank"].Single(one => one.Account == who.Account);
        return (row["rank"].Int, row.Medals);
    }

    int PrizeFor(int rank) => server.Host.Game.Tables.Prizes.Single(row => row.rnk == rank).prwd_amt;

    /// <summary>Meanwhile, neighbours raid the player, and their medals go up and down.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(14)]
    public void A_season_is_paid_once_and_as_it_ended_however_long_its_player_was_away(int months)
    {
        var before = time.Now;
        Return(before.AddMonths(months));
        var raids = player.Tree["log_recent_defence"];
        Assert.NotEmpty(raids);
        var (rank, medals) = LastSeason(player);
        Assert.Equal(Medals + raids.Sum(raid => raid.DefenderMedals), medals);
        Assert.InRange(rank, 2, 49);
        var prize = Assert.Single(Prizes(player));
        Assert.Equal(PrizeFor(rank), prize["item_cnt"].Int);
        Assert.Contains($"{rank}", prize["message"].Text, StringComparison.Ordinal);

        // The player has missed the seasons in between, but takes part in this one
        Return(time.Now.AddDays(1));
        Assert.Single(Prizes(player));
        Return(before.AddMonths(months + 1));
        Assert.Equal(2, Prizes(player).Length);
    }

    [Fact]
    public void A_raid_after_midnight_belongs_to_the_new_season()
    {
        time.Now = new(2026, 6, 1, 0, 5, 0, TimeSpan.Zero);
        var village = RaidTests.Attack(server, player);
        var begun = player.User.Medals;
        Assert.InRange(begun, 1, Medals - 1);
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", RaidTests.Report(village)));
        Assert.True(player.User.Medals > begun);
        Assert.Equal(Medals, LastSeason(player).Medals);
    }

    [Fact]
    public void Raids_on_absent_players_belong_to_the_season_in_which_they_took_place()
    {
        var end = new DateTimeOffset(2026, 6, 1, 0, 0, 0, TimeSpan.Zero);
        Return(end.AddDays(-2));
        Earn(player, Medals);
        // The next raid always follows within 38 hours
        server.Change(player, home => home.Tree.NextRaid = end.AddHours(-5).ToUnixTimeSeconds());
        Return(end.AddDays(2));
        var raids = player.Tree["log_recent_defence"].ToLookup(raid => raid["reg_time"].Long < end.ToUnixTimeSeconds());
        Assert.Equal(2, raids.Count);
        Assert.Equal(Medals + raids[true].Sum(raid => raid.DefenderMedals), LastSeason(player).Medals);
        var begun = server.Host.Game.Tables.Leagues[player.Tree.Season.PreviousLeague].ent_md;
        Assert.Equal(begun + raids[false].Sum(raid => raid.DefenderMedals), player.User.Medals);
    }

    [Fact]
    public void A_player_who_returns_on_the_day_of_rest_keeps_the_result_of_the_season_before()
    {
        Return(new(2026, 5, 20, 12, 0, 0, TimeSpan.Zero));
        Earn(player, Medals);
        Return(new(2026, 6, 30, 12, 0, 0, TimeSpan.Zero));
        var raids = player.Tree["log_recent_defence"];
        Assert.NotEmpty(raids);
        Assert.Equal(Medals, LastSeason(player).Medals);
        Assert.Equal(LeagueTable.OfMedals(server.Host.Game.Tables.Leagues, player.User.Medals), player.Tree.Season.PreviousLeague);
    }

    [Fact]
    public void A_raid_on_the_last_evening_of_play_still_changes_the_league_shown_on_the_day_of_rest()
    {
        var rest = new DateTimeOffset(2026, 5, 31, 0, 0, 0, TimeSpan.Zero);
        var leagues = server.Host.Game.Tables.Leagues;
        Return(rest.AddDays(-1));
        Earn(player, leagues[10].ent_md);
        server.Change(player, home => home.Tree.NextRaid = rest.AddHours(-5).ToUnixTimeSeconds());
        Return(rest.AddMinutes(5));
        Assert.Single(player.Tree["log_recent_defence"]);
        Assert.Equal(LeagueTable.OfMedals(leagues, player.User.Medals), player.Tree.Season.PreviousLeague);
    }

    /// <summary>The game names this league all day, whatever the player wins or loses.</summary>
    [Fact]
    public void On_the_day_of_rest_raids_bring_the_bonus_of_the_league_in_which_the_season_ended()
    {
        const int Loot = 100;
        Return(new(2026, 5, 31, 12, 0, 0, TimeSpan.Zero));
        var league = server.Host.Game.Tables.Leagues[player.Tree.Season.PreviousLeague];
        Earn(player, 100_000);
        var village = RaidTests.Attack(server, player);
        server.Change(player, home => home.User.Gold = 0);
        (string, object)[] onlyGold = [("plunder_res_0", Loot), ("bld_plunder_amount", "[]"), .. RaidTests.Report(village, loot: 0)];
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", onlyGold));
        Assert.Equal(league.id * 3, player.Last["league_reward_list"].Single(good => good["id"].Text == "BSGD")["cnt"].Int);
    }

    /// <summary>An evening with the machine's clock a year ahead seems to end the season.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_prize_that_came_too_early_waits_for_the_real_end_unless_it_has_been_collected(bool isCollected)
    {
        var today = time.Now;
        Return(today.AddYears(1));
        var early = Assert.Single(Prizes(player));
        if (isCollected)
            Assert.Equal(0, player.Do("/Gift/GiftAction", ("gift_idx", early["gift_idx"].Text), ("action_type", "Y")));
        Return(today.AddHours(3));
        Assert.Empty(Prizes(player));
        Earn(player, 100_000);
        Return(today.AddMonths(1));
        Assert.Equal(isCollected ? [] : [PrizeFor(1)], Prizes(player).Select(prize => prize["item_cnt"].Int));
    }

    /// <summary>Friends keep up with the player, and others move in.</summary>
    [Fact]
    public void The_place_in_the_last_season_does_not_change()
    {
        Earn(player, 900);
        var game = server.Host.Game;
        server.Change(
            player,
            home =>
            {
                foreach (var one in game.Neighbours.Around(home).Take(10).ToArray())
                    home.Befriend(game.Players.Find(one.Account)!);
            }
        );
        Return(time.Now.AddMonths(1));
        var result = LastSeason(player);
        server.Change(player, home => home.User.CentreLevel += 4);
        for (var second = 0; second < 100; second++)
        {
            game.Clock.Skip(150);
            server.Host.Live();
        }
        Assert.Equal(result, LastSeason(player));
    }

    [Fact]
    public void No_two_players_win_the_same_prize()
    {
        var other = server.NewVeteran("Other", 8);
        NextMonth();
        Earn(player, 100_000);
        Earn(other, 90_000);
        NextMonth();
        Assert.Equal([PrizeFor(1), PrizeFor(2)], ((TestPlayer[])[player, other]).Select(one => Prizes(one)[0]["item_cnt"].Int));
        Assert.Equal((1, 2), (LastSeason(player).Rank, LastSeason(other).Rank));

        // The better player comes back later than the other
        void NextMonth()
        {
            time.Now = time.Now.AddMonths(1);
            other.Login("U", "Other");
            player.Login("U", "Vera");
        }
    }
}
