using System.Net;
using System.Text;
using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Requests that only a program made for cheating would send.</summary>
public sealed class CheatTests : IDisposable
{
    const int Rifleman = 0;
    readonly FrozenTime time = new();
    readonly TestServer server;
    readonly TestPlayer player;

    public CheatTests()
    {
        server = new(time);
        player = server.NewVeteran("Ivo", 8);
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    /// <summary>Otherwise, each of these harvests would pay for the same fraction of a second again.</summary>
    [Fact]
    public void Constant_harvesting_gives_no_more_than_the_mine_produces()
    {
        var mine = player.Tree.Buildings.First(one => Row(one) is { ex_type: exType.RES, resType: 0 });
        server.Change(player, home => home.User.Gold = 0);
        Assert.Equal(0, Harvest());
        var before = player.User.Gold;
        for (var i = 0; i < 500; i++)
        {
            time.Now += TimeSpan.FromMilliseconds(95);
            Harvest();
        }
        var anHour = Row(mine).HourlyOutput.At(mine.Level - 1);
        // Twice the mine's output, because the command centre adds a bonus
        Assert.InRange(player.User.Gold - before, 1, 1 + (int)(2 * anHour * 500 * 0.095 / 3600));

        BuildingRow Row(Json building) => server.Host.Game.Tables.Buildings[building.BuildingType];
        int Harvest() => player.Do("/Building/Harvest_v1", ("bd_idx", mine.UniqueId));
    }

    [Theory]
    [InlineData(true, false, 60, 3)]
    [InlineData(false, true, 2, 3)]
    [InlineData(false, false, 60, 0)]
    public void A_victory_takes_soldiers_or_ships_but_no_time(bool lands, bool hasShips, int seconds, int stars)
    {
        server.Change(
            player,
            home =>
            {
                foreach (var berth in home.Tree.Berths.Keys)
                    home.Tree.Berths[berth] = hasShips && berth == "slot0" ? 0 : -1;
            }
        );
        var village = RaidTests.Attack(server, player, 0, lands: false);
        Fight();
        var medals = player.User.Medals;
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", [("atk_des_per", 100), .. RaidTests.Report(village)]));
        Assert.Equal((stars == 0, stars > 0), (player.Last["uncounted"].Int == 1, player.User.Medals > medals));
        // What can't be true doesn't count, not even as a defeat
        player.Do("/Report/Recent");
        Assert.Equal(stars > 0 ? [stars] : [], player.Last.Reports.Select(report => report.Stars));

        Assert.Equal(0, player.Do("/Game/GetPveInfo", ("story", 1), ("stage", 1)));
        Fight();
        (string, object)[] claims = [.. CampaignRules.MissionFields.Select(order => (order, (object)"Y")), ("res_0", 100)];
        Assert.Equal(0, player.Do("/Game/UpdatePveProgress", [("story", 1), ("stage", 1), .. claims]));
        Assert.Equal(stars, CampaignRules.MissionFields.Count(order => player.Last.Campaign[0][order].Text == "Y"));

        void Fight()
        {
            if (lands)
                RaidTests.Land(server, player);
            time.Now += TimeSpan.FromSeconds(seconds);
        }
    }

    [Fact]
    public void Squads_only_leave_for_a_battle_and_are_not_refilled_during_it()
    {
        var full = 0;
        server.Change(
            player,
            home =>
            {
                full = home.SquadOf(server.Host.Game.Tables.Unit(Rifleman)!);
                home.Tree.Army["id1"] = Rifleman;
                home.Tree.Army["n1"] = full;
                home.User.Gold = home.Caps()[0];
            }
        );
        Assert.Equal(400, Send());
        Assert.Equal(full, Held());
        var village = RaidTests.Attack(server, player, lands: false);
        Assert.Equal(0, Send());
        for (var i = 0; i < 5; i++)
            Assert.Equal(0, player.Do("/UnitDeck/RestoreUnits", ("cash_type", 0)));
        Assert.Equal(411, player.Do("/UnitDeck/SetUnit_v2", ("slot", 1), ("spec_unit_id", Rifleman), ("add_count", 1)));
        var live = $$"""[{"slot": "1", "id": "{{Rifleman}}", "ori": "{{full}}", "live": "{{full}}"}]""";
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", RaidTests.Report(village, live: live)));
        Assert.Equal(full, Held());

        int Send() => player.Do("/UnitDeck/Dispatch", ("slot", 1), ("spec_unit_id", Rifleman), ("unit_cnt", full));
        int Held() => server.Saved(player).Army["n1"].Int;
    }

    [Fact]
    public void Friend_requests_do_not_push_parcels_out_of_a_full_mailbox()
    {
        server.Change(
            player,
            home =>
            {
                for (var i = 0; i < 100; i++)
                    home.Post(Player.Parcel, "mail_reward", goods: Goods.Read("BSGD", 10));
            }
        );
        for (var i = 0; i < 3; i++)
            Assert.Equal(0, server.NewPlayer().Do("/Friend/Invite_v1", ("to_account_idx", player.Account)));
        player.Do("/Gift/GiftList_v2");
        Assert.Equal(
            [("U", 100), ("F", 1)],
            player.Last.Letters.CountBy(letter => letter["gift_type"].Text).Select(kind => (kind.Key, kind.Value)).Reverse()
        );
    }

    [Fact]
    public void Only_the_search_after_a_raid_is_free()
    {
        Assert.Equal([220, 0, 220], (int[])[Search(), Search(raids: true), Search()]);

        int Search(bool raids = false)
        {
            if (raids)
                Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", RaidTests.Report(RaidTests.Attack(server, player))));
            var gold = server.Saved(player).User.Gold;
            Assert.Equal(0, player.Do("/Pvp/FindOpposite", ("is_cash", 0), ("is_again", 1)));
            return gold - player.User.Gold;
        }
    }

    [Fact]
    public async Task A_truncated_form_is_refused()
    {
        var body = Encoding.UTF8.GetBytes("------foothold\r\nContent-Disposition: form-data; name=\"account_idx\"\r\n\r\n1");
        using var http = new HttpClient();
        using var content = new ByteArrayContent(body);
        content.Headers.Add("Content-Type", "multipart/form-data; boundary=----foothold");
        content.Headers.Add("talvoh", TestServer.Link.SignRequest(body));
        using var answer = await http.PostAsync(
            new Uri(server.Host.Address, "/Pvp_v3/SaveReplay"),
            content,
            TestContext.Current.CancellationToken
        );
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        Assert.Contains("406", await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
    }
}
