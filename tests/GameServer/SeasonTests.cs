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
    public void A_season_is_paid_once_and_as_it_was_left_however_long_its_player_was_away(int months)
    {
        var before = time.Now;
        Return(before.AddMonths(months));
        Assert.NotEmpty(player.Tree["log_recent_defence"]);
        var (rank, medals) = LastSeason(player);
        Assert.Equal(Medals, medals);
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
