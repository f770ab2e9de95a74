using Foothold.GameServer;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>A machine whose clock was wrong, and has been set right.</summary>
public sealed class ClockTests : IDisposable
{
    readonly FrozenTime time = new();
    readonly TestServer server;
    readonly TestPlayer player;

    public ClockTests()
    {
        server = new(time);
        player = server.NewVeteran("Vera", 8);
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    void Return(DateTimeOffset when)
    {
        time.Now = when;
        player.Login("U", "Vera");
    }

    Json Find(int row) => player.Tree.Buildings.First(building => building.BuildingType == row);

    [Fact]
    public void Work_begun_while_the_clock_was_a_year_ahead_does_not_take_a_year()
    {
        var centre = server.Host.Game.Tables.Buildings.First(row => row.ex_type == exType.COM);
        var today = time.Now;
        server.Change(
            player,
            home =>
            {
                home.User.FreeGems = 1000;
                for (var i = 0; i < 4; i++)
                    home.User[$"res_{i}"] = home.Caps()[i];
                home.Buildings.First(one => one.BuildingType == GuardPost).GarrisonSize = 0;
            }
        );
        Return(today.AddYears(1));
        Assert.Equal(0, player.Do("/Building/GarrisonSupply", ("is_cash", 1)));
        Assert.Equal(0, player.Do("/Building/Upgrade", ("bd_idx", Find(centre.id).UniqueId), ("transform_spec_id", -1)));
        Assert.Equal(0, player.Do("/Spy/Espionage", ("spec_unit_id", GaldrianGrenadier), ("spy_type", 1), ("spy_kind", "A")));
        Assert.Equal(0, player.Do("/Ads/AddWatchCount", ("ad_id", 2), ("last_watch_hash", 1)));
        var village = RaidTests.Attack(server, player);
        var neighbour = server.Host.Game.Players.Peek(village.User.Account)!;
        time.Now += TimeSpan.FromMinutes(1);
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", RaidTests.Report(village)));
        Assert.True(neighbour.IsShielded);

        Return(today);
        Assert.Equal(0, player.Do("/Ads/Reward", ("ad_id", 2)));
        Assert.False(neighbour.IsShielded);
        var agent = player.Tree.SpyFiles.Single(file => file.SpyTarget == GaldrianGrenadier);
        Assert.Equal(centre.costTime[8], Find(centre.id).ActionEnd - player.Tree["server_time"].Double);
        var away = Math.Max(Find(GuardPost).ActionEnd, Math.Max(Find(centre.id).ActionEnd, agent.MissionEnd));
        Return(DateTimeOffset.FromUnixTimeSeconds((long)away).AddDays(1));
        Assert.Equal((9, 0), (Find(centre.id).Level, Find(GuardPost).ActionState));
        Assert.True(Find(GuardPost).GarrisonSize > 0);
        Assert.Equal(0, player.Do("/Spy/Reward", ("spec_unit_id", GaldrianGrenadier), ("spy_type", 1)));
        Assert.Equal("1", player.Tree["visit_reward"]["visit_gift_received"].Text);
    }

    [Fact]
    public void An_evening_with_the_clock_a_year_ahead_costs_nothing_and_protects_nobody_for_a_year()
    {
        var today = time.Now;
        server.Change(
            player,
            home =>
            {
                home.AddMedals(50_000);
                // Neighbours leave beginners in peace
                home.User.CentreLevel = 3;
            }
        );
        var medals = server.Saved(player).User.Medals;
        Return(today.AddYears(1));
        Assert.True(player.User.Medals < medals);
        server.Change(
            player,
            home =>
            {
                home.Shield(8 * 3600, home.ShieldEnd);
                home.Shield(8 * 3600, server.Host.Game.Clock.Now);
                home.Post(GameServer.Player.News, "mail_reward");
            }
        );
        Return(today.AddHours(3));
        Assert.Equal((medals, 0), (player.User.Medals, player.Tree.ShieldEnd));
        Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
        Assert.All(player.Last.Letters, letter => Assert.InRange(letter["expire_remain_sec"].Int, 0, 7 * 86400));
        Return(today.AddMonths(1));
        Assert.Single(server.Saved(player).Mail, letter => letter["title"].Text == "mail_season_reward");
    }

    [Fact]
    public void An_evening_with_the_clock_behind_costs_nothing()
    {
        var today = time.Now;
        server.Change(
            player,
            home =>
            {
                var game = server.Host.Game;
                home.Shield(72 * 3600, game.Clock.Now);
                home.Post(GameServer.Player.Parcel, "mail_reward");
                home.AddReport(Json.Parse($$"""{"reg_date": {{game.Clock.Second}}, "atk_star_cnt": 1}"""), "D");
            }
        );
        Return(today.AddMinutes(1));
        Assert.Single(player.Tree["log_recent_defence"]);
        var before = (player.Tree.ShieldEnd, player.User.Medals);
        foreach (var when in (DateTimeOffset[])[today.AddYears(-6), today.AddYears(-6).AddHours(1), today.AddHours(2)])
        {
            server.Restart();
            player.Address = server.Host.Address;
            Return(when);
            Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
            Assert.InRange(player.Last.Letters.Single()["expire_remain_sec"].Int, 6 * 86400, 7 * 86400);
        }
        Assert.Equal(before, (player.Tree.ShieldEnd, player.User.Medals));
        Assert.Empty(player.Tree["log_recent_defence"]);
        Assert.Equal(0, player.Do("/Report/Recent"));
        Assert.Single(player.Last.Reports);
    }

    [Fact]
    public void However_often_the_clock_is_set_each_day_brings_one_gift()
    {
        var today = time.Now.AddDays(1);
        Assert.Equal([1, 0, 0, 1], new[] { today, today.AddYears(-6), today.AddHours(1), today.AddDays(1) }.Select(Gifts));
        today = today.AddDays(2);
        Assert.Equal([1, 1, 1, 0, 0, 0, 0], ((int[])[0, 1, 2, 0, 1, 2, 0]).Select(days => Gifts(today.AddDays(days))));

        // Older versions only knew the last day with a gift
        today = today.AddDays(3);
        Assert.Equal(1, Gifts(today));
        server.Change(player, home => home.Tree["_given"] = server.Host.Game.Clock.Day);
        Assert.Equal([0, 0], new[] { today.AddYears(-6), today }.Select(Gifts));

        int Gifts(DateTimeOffset when)
        {
            Return(when);
            return player.Tree["visit_reward"]["visit_gift_received"].Int;
        }
    }

    [Fact]
    public void Friend_requests_are_answered_after_an_evening_with_the_clock_weeks_ahead()
    {
        var today = time.Now;
        Return(today.AddDays(20));
        Invite(1);
        Return(today);
        Invite(2);
        Invite(3);
        server.Host.Game.Clock.Skip(240);
        server.Host.Live();
        Assert.Single(server.Saved(player).AskedAccounts);

        void Invite(int which)
        {
            var account = server.Host.Neighbour(8, which).Account;
            Assert.Equal(0, player.Do("/Friend/Invite_v1", ("to_account_idx", account), ("to_user_idx", account), ("to_shard_no", 1)));
        }
    }

    /// <param name="hour">When the clocks change. In some countries that is at midnight.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Midnight_comes_when_expected_even_if_the_clocks_change(int hour)
    {
        var zone = TimeZoneInfo.CreateCustomTimeZone("Coast", TimeSpan.Zero, "", "", "", [Summer()]);
        foreach (var (month, day) in ((int, int)[])[(3, 28), (3, 29), (10, 24), (10, 25)])
        {
            var clock = new ServerClock(new FrozenTime { Now = new(2026, month, day, 0, 30, 0, TimeSpan.Zero), Zone = zone });
            var today = clock.Day;
            clock.Skip(clock.SecondsUntilMidnight - 1);
            Assert.Equal(today, clock.Day);
            clock.Skip(1);
            Assert.Equal(today + 1, clock.Day);
        }

        TimeZoneInfo.AdjustmentRule Summer() =>
            TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
                DateTime.MinValue.Date,
                DateTime.MaxValue.Date,
                TimeSpan.FromHours(1),
                TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, hour, 0, 0), 3, 29),
                TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, hour, 0, 0), 10, 25)
            );
    }

    [Fact]
    public void A_season_ends_once_however_often_the_clock_goes_back()
    {
        var today = time.Now;
        server.Change(player, home => home.AddMedals(50_000));
        Return(today.AddMonths(1));
        var medals = player.User.Medals;
        Assert.Equal(1, Prizes());
        server.Change(player, home => home.AddMedals(100));
        for (var i = 0; i < 3; i++)
        {
            Return(today.AddYears(-6));
            Assert.Equal(medals + 100, player.User.Medals);
            Return(today.AddMonths(1));
            Assert.Equal((medals + 100, 1), (player.User.Medals, Prizes()));
        }
        Return(today.AddMonths(2));
        Assert.Equal(2, Prizes());

        int Prizes() => server.Saved(player).Mail.Count(letter => letter["title"].Text == "mail_season_reward");
    }
}
