using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Two strangers on one server: neither can make the other pay, read their letters or take their place.</summary>
public sealed class RivalTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestPlayer player;
    readonly TestPlayer rival;

    public RivalTests()
    {
        player = server.NewVeteran("Player", 6);
        rival = server.NewVeteran("Rival", 6);
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    /// <summary>A request from a stranger who knows the number of an account, but has no session or only their own.</summary>
    static string InNameOf(TestPlayer other, string session, int number) =>
        $"account_idx={other.Account}&sess_id={session}&bd_idx=1001&gift_idx=2000&action_type=Y&slot=1&_t={number}";

    [Fact]
    public void No_request_works_in_another_players_name()
    {
        server.Change(player, home => home.Post(GameServer.Player.Parcel, "mail_reward", "For you", goods: Goods.Read("BSCH", 40)));
        var before = server.Saved(player).ToString();
        var number = 0;
        foreach (var path in server.Host.Requests.Paths)
        foreach (var session in (string[])["", rival.User.SessionId])
        {
            var answer = rival.Send(path, InNameOf(player, session, number++));
            Assert.DoesNotContain("For you", answer, StringComparison.Ordinal);
        }
        Assert.Equal(before, server.Saved(player).ToString());
    }

    /// <summary>Each player has their own stored answers, and others can't push them out.</summary>
    [Fact]
    public void A_repeated_order_is_paid_once_even_after_many_requests_by_others()
    {
        var order = player.Body(("bd_idx", player.Building(BuildingId.CommandCentre).UniqueId), ("transform_spec_id", -1), ("is_cash", 1));
        var first = player.Send("/Building/Upgrade", order);
        Assert.Equal(0, Json.Parse(first)["data"].ResultCode);
        string[] paths = ["/PatchInfo", "/User/Account", "/Building/Upgrade"];
        for (var i = 0; i < 60; i++)
            rival.Send(paths[i % paths.Length], InNameOf(player, "", i));
        Assert.Equal(first, player.Send("/Building/Upgrade", order));
    }

    [Fact]
    public void Letters_from_strangers_do_not_push_out_parcels()
    {
        server.Change(
            player,
            home =>
            {
                home.Post(GameServer.Player.Parcel, "mail_reward", goods: Goods.Read("PS05", 3));
                for (var i = 0; i < 150; i++)
                    home.Post(i % 2 == 0 ? GameServer.Player.Request : GameServer.Player.News, "mail_clan_invitation");
            }
        );
        player.Do("/Gift/GiftList_v2");
        Assert.Equal(100, player.Last.Letters.Count);
        Assert.Contains(player.Last.Letters, letter => letter["title"].Text == "mail_reward");
    }

    [Fact]
    public void Joining_and_leaving_repeatedly_does_not_flood_a_clans_board()
    {
        server.Change(player, home => home.User.Gold = 20_000);
        Assert.Equal(
            0,
            player.Do(
                "/Clan/Create",
                ("c_name", "Sea Wolves"),
                ("c_mark", "3|0|7"),
                ("c_introduce", "We howl"),
                ("c_join_type", 0),
                ("c_join_medal", 1)
            )
        );
        var clan = player.Last.Clan.ClanId;
        for (var i = 0; i < 10; i++)
        {
            Assert.Equal(0, rival.Do("/Clan/Join", ("apply_type", 1), ("target_clan_idx", clan)));
            Assert.Equal(0, rival.Do("/Clan/Secession", ("target_clan_idx", clan)));
        }
        player.Do("/Clan/GetBoard", ("clan_idx", clan));
        Assert.Equal(["MRI", "MRI", "MUR"], player.Last["board_list"].Select(entry => entry["msg_type"].Text));
    }

    /// <summary>Lets the rival attack the player's base, as if the search had found it.</summary>
    void BeginRaid()
    {
        server.Change(
            rival,
            home => home.Tree.OfferedStakes = Json.Parse($$"""{"account":{{player.Account}},"win":30,"lose":-20,"centre":6}""")
        );
        Assert.Equal(0, rival.Do("/Pvp/StartBattle", ("tar_account_idx", player.Account)));
        RaidTests.Land(server, rival);
    }

    /// <summary>The base is locked for as long as a raid lasts. After that, its owner may be playing again.</summary>
    [Theory]
    [InlineData(200, true)]
    [InlineData(300, false)]
    public void A_raid_reported_after_the_base_is_unlocked_brings_nothing(int seconds, bool isPaid)
    {
        server.Host.Game.Clock.Skip(600);
        BeginRaid();
        server.Host.Game.Clock.Skip(seconds);
        var fallen = server.Saved(player).Buildings.GroupBy(building => building.BuildingType);
        var gold = server.Saved(player).User.Gold;
        Assert.Equal(
            0,
            rival.Do(
                "/Pvp_v3/FinishBattle_v3",
                ("tar_account_idx", player.Account),
                ("star_cnt", 3),
                ("plunder_res_0", 1_000_000),
                ("bld_destroy_amount", $"[{string.Join(',', fallen.Select(kind => $$"""{"id":{{kind.Key}},"cnt":{{kind.Count()}}}"""))}]")
            )
        );
        Assert.Equal(isPaid, server.Saved(player).User.Gold < gold);
    }

    /// <summary>A raider who wins no star leaves no shield behind, and could return at once.</summary>
    [Fact]
    public void A_raided_player_is_not_offered_as_an_opponent_for_the_length_of_a_shield()
    {
        server.Host.Game.Clock.Skip(600);
        Assert.True(IsShown());
        BeginRaid();
        Assert.Equal(0, rival.Do("/Pvp_v3/FinishBattle_v3", RaidTests.Report(server.Saved(player), destroyed: "[]")));
        server.Host.Game.Clock.Skip(7 * 3600);
        Assert.False(IsShown());
        server.Host.Game.Clock.Skip(3601);
        Assert.True(IsShown());

        bool IsShown()
        {
            var isShown = false;
            server.Change(
                rival,
                home =>
                {
                    home.User.Medals = server.Saved(player).User.Medals;
                    // The search prefers bases that the raider hasn't seen for long
                    home.Tree.Remove("_reports");
                    isShown = server.Host.Game.Neighbours.Opponents(home).Exists(other => other.Account == player.Account);
                }
            );
            return isShown;
        }
    }

    /// <summary>
    /// Neighbours are created when a player first searches for opponents, and one of them would get this name.
    /// </summary>
    [Fact]
    public void Taking_a_neighbours_name_does_not_stop_neighbours_from_appearing()
    {
        var namesake = server.NewPlayer(nick: "Elias Brook");
        Assert.Equal(0, namesake.Do("/Pvp/FindOpposite", ("is_cash", 0), ("is_again", 1)));
        Assert.Contains(server.Host.Game.Store.AccountsNamedLike("Elias", 20), account => account != namesake.Account);
    }

    /// <summary>Reading a report this long would delay all other players for seconds.</summary>
    [Fact]
    public void A_report_with_a_million_survivors_is_refused()
    {
        Assert.Equal(0, rival.Do("/Game/GetPveInfo", ("story", 1), ("stage", 1)));
        var report =
            rival.Body(("story", 1), ("stage", 1)) + $"&live_unit_json_v2=[{string.Join(',', Enumerable.Repeat("[]", 1_000_000))}]";
        Assert.Equal(406, Json.Parse(rival.Send("/Game/UpdatePveProgress", report))["data"].ResultCode);
    }

    [Theory]
    [InlineData("AN", "new-device", "Harper", 0)]
    [InlineData("AN", "new-device", "Rivаl", 406)] // with a Cyrillic letter
    [InlineData("AN", "new-device", "ΡLAYER", 406)] // with a Greek letter
    [InlineData("AN", "new-device", "PIayer", 406)] // with a capital I
    [InlineData("AN", "", "Harper", 406)]
    [InlineData("local", "5-0", "Harper", 406)]
    [InlineData("stage", "1010", "Harper", 406)]
    [InlineData("AN", "long", "Harper", 406)]
    [InlineData("AN", "with\0zero", "Harper", 406)]
    public void Logins_with_lookalike_names_or_invalid_accounts_are_refused(string platform, string device, string nick, int expected)
    {
        var answer = new TestPlayer(server.Host.Address, "").Ask(
            "/User/Login",
            ("platform_type", platform),
            ("platform_user_id", device == "long" ? new string('x', 100_000) : device),
            ("game_nation", "U"),
            ("nick", nick)
        );
        Assert.Equal((1, expected), (answer["code"].Int, answer["data"].ResultCode));
    }

    [Fact]
    public void The_number_of_new_accounts_per_day_is_limited()
    {
        var made = 0;
        while (made < 500 && IsLetIn($"device-{made}"))
            made++;
        Assert.InRange(made, 200, 300);
        server.Host.Game.Clock.Skip(86400);
        Assert.True(IsLetIn("tomorrow"));

        bool IsLetIn(string device) =>
            new TestPlayer(server.Host.Address, device)
                .Ask(
                    "/User/Login",
                    ("platform_type", "AN"),
                    ("platform_user_id", device),
                    ("game_nation", "U"),
                    ("nick", $"{device[^4..]}{made}")
                )["data"]
                .ResultCode == 0;
    }
}
