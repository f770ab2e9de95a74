using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Two strangers on one server: neither makes the other pay, reads his letters or takes his room.</summary>
public sealed class RivalTests : IDisposable
{
    readonly Town town = new();
    readonly Resident player;
    readonly Resident rival;

    public RivalTests()
    {
        player = town.Settle("Player", 6);
        rival = town.Settle("Rival", 6);
    }

    public void Dispose()
    {
        town.Dispose();
        Assert.Empty(town.Failures);
    }

    /// <summary>As a stranger says it who knows the number of an account, and no session or that of his own.</summary>
    static string InNameOf(Resident other, string session, int number) =>
        $"account_idx={other.Account}&sess_id={session}&bd_idx=1001&gift_idx=2000&action_type=Y&slot=1&_t={number}";

    [Fact]
    public void Nobody_does_anything_in_somebody_elses_name()
    {
        town.Change(player, home => home.Post(GameServer.Player.Parcel, "mail_reward", "For you", goods: Goods.Read("BSCH", 40)));
        var before = town.Kept(player).ToString();
        var number = 0;
        foreach (var path in town.Server.Requests.Paths)
        foreach (var session in (string[])["", rival.User["sess_id"].Text])
        {
            var answer = rival.Send(path, InNameOf(player, session, number++));
            Assert.DoesNotContain("For you", answer, StringComparison.Ordinal);
        }
        Assert.Equal(before, town.Kept(player).ToString());
    }

    /// <summary>The answers that are kept for him are his alone.</summary>
    [Fact]
    public void An_order_is_paid_once_whatever_others_ask_between_it_and_its_repetition()
    {
        var order = player.Body(("bd_idx", player.Building(1)["bd_idx"].Text), ("transform_spec_id", -1), ("is_cash", 1));
        var first = player.Send("/Building/Upgrade", order);
        Assert.Equal(0, Json.Parse(first)["data"]["result_code"].Int);
        string[] paths = ["/PatchInfo", "/User/Account", "/Building/Upgrade"];
        for (var i = 0; i < 60; i++)
            rival.Send(paths[i % paths.Length], InNameOf(player, "", i));
        Assert.Equal(first, player.Send("/Building/Upgrade", order));
    }

    [Fact]
    public void Strangers_letters_push_out_only_each_other()
    {
        town.Change(
            player,
            home =>
            {
                home.Post(GameServer.Player.Parcel, "mail_reward", goods: Goods.Read("PS05", 3));
                for (var i = 0; i < 150; i++)
                    home.Post(i % 2 == 0 ? GameServer.Player.Request : GameServer.Player.News, "mail_clan_invitation");
            }
        );
        player.Do("/Gift/GiftList_v2");
        Assert.Equal(100, player.Last["gift_list"].Count);
        Assert.Contains(player.Last["gift_list"], letter => letter["title"].Text == "mail_reward");
    }

    [Fact]
    public void Who_comes_and_goes_all_day_leaves_a_clans_talk_on_its_board()
    {
        town.Change(player, home => home.User["res_0"] = 20_000);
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
        var clan = player.Last["clan"]["clan_idx"].Text;
        for (var i = 0; i < 10; i++)
        {
            Assert.Equal(0, rival.Do("/Clan/Join", ("apply_type", 1), ("target_clan_idx", clan)));
            Assert.Equal(0, rival.Do("/Clan/Secession", ("target_clan_idx", clan)));
        }
        player.Do("/Clan/GetBoard", ("clan_idx", clan));
        Assert.Equal(["MRI", "MRI", "MUR"], player.Last["board_list"].Select(entry => entry["msg_type"].Text));
    }

    /// <summary>The base is locked for a raid's time. Whoever reports later finds its owner at home.</summary>
    [Theory]
    [InlineData(200, true)]
    [InlineData(300, false)]
    public void A_raid_is_told_while_the_base_is_locked_or_brings_nothing(int seconds, bool isPaid)
    {
        town.Server.Game.Clock.Skip(600);
        town.Change(rival, home => home.Tree["_found"] = Json.Parse($$"""{"account":{{player.Account}},"win":30,"lose":-20,"centre":6}"""));
        Assert.Equal(0, rival.Do("/Pvp/StartBattle", ("tar_account_idx", player.Account)));
        town.Server.Game.Clock.Skip(seconds);
        var fallen = town.Kept(player)["building"].GroupBy(building => building["spec_bld_id"].Int);
        var gold = town.Kept(player)["user"]["res_0"].Int;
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
        Assert.Equal(isPaid, town.Kept(player)["user"]["res_0"].Int < gold);
    }

    /// <summary>Who reports no star leaves no shield behind. He could come again at once.</summary>
    [Fact]
    public void Whoever_was_robbed_is_left_alone_for_as_long_as_a_shield_lasts()
    {
        town.Server.Game.Clock.Skip(600);
        Assert.True(IsShown());
        town.Change(rival, home => home.Tree["_found"] = Json.Parse($$"""{"account":{{player.Account}},"win":30,"lose":-20,"centre":6}"""));
        Assert.Equal(0, rival.Do("/Pvp/StartBattle", ("tar_account_idx", player.Account)));
        Assert.Equal(0, rival.Do("/Pvp_v3/FinishBattle_v3", RaidTests.Report(town.Kept(player), stars: 0)));
        town.Server.Game.Clock.Skip(7 * 3600);
        Assert.False(IsShown());
        town.Server.Game.Clock.Skip(3601);
        Assert.True(IsShown());

        bool IsShown()
        {
            var isShown = false;
            town.Change(
                rival,
                home =>
                {
                    home.User["match_score"] = town.Kept(player)["user"]["match_score"].Int;
                    isShown = town.Server.Game.Neighbours.Opponents(home).Exists(other => other.Account == player.Account);
                }
            );
            return isShown;
        }
    }

    /// <summary>Neighbours move in when somebody first looks for them, and this is what one of them would be called.</summary>
    [Fact]
    public void Who_takes_a_neighbours_name_keeps_nobody_from_moving_in()
    {
        var namesake = town.NewPlayer(nick: "Elias Brook");
        Assert.Equal(0, namesake.Do("/Pvp/FindOpposite", ("is_cash", 0), ("is_again", 1)));
        Assert.Contains(town.Server.Game.Store.AccountsNamedLike("Elias", 20), account => account != namesake.Account);
    }

    /// <summary>It would keep everybody else waiting for seconds.</summary>
    [Fact]
    public void Nobody_reads_a_million_survivors()
    {
        Assert.Equal(0, rival.Do("/Game/GetPveInfo", ("story", 1), ("stage", 1)));
        var report =
            rival.Body(("story", 1), ("stage", 1)) + $"&live_unit_json_v2=[{string.Join(',', Enumerable.Repeat("[]", 1_000_000))}]";
        Assert.Equal("406", Json.Parse(rival.Send("/Game/UpdatePveProgress", report))["data"]["result_code"].Text);
    }

    [Theory]
    [InlineData("AN", "new-device", "Harper", 0)]
    [InlineData("AN", "new-device", "Rivаl", 406)] // A Cyrillic letter in it
    [InlineData("AN", "new-device", "ΡLAYER", 406)] // A Greek one
    [InlineData("AN", "new-device", "PIayer", 406)] // A capital I
    [InlineData("AN", "", "Harper", 406)]
    [InlineData("local", "5-0", "Harper", 406)]
    [InlineData("stage", "1010", "Harper", 406)]
    [InlineData("AN", "long", "Harper", 406)]
    [InlineData("AN", "with\0zero", "Harper", 406)]
    public void Nobody_signs_in_as_somebody_else_or_as_a_flood(string platform, string device, string nick, int expected)
    {
        var answer = new Resident(town.Server.Address, "").Ask(
            "/User/Login",
            ("platform_type", platform),
            ("platform_user_id", device == "long" ? new string('x', 100_000) : device),
            ("game_nation", "U"),
            ("nick", nick)
        );
        Assert.Equal((1, expected), (answer["code"].Int, answer["data"]["result_code"].Int));
    }

    [Fact]
    public void A_program_makes_no_accounts_without_end()
    {
        var made = 0;
        while (made < 500 && IsLetIn($"device-{made}"))
            made++;
        Assert.InRange(made, 50, 200);
        town.Server.Game.Clock.Skip(86400);
        Assert.True(IsLetIn("tomorrow"));

        bool IsLetIn(string device) =>
            new Resident(town.Server.Address, device)
                .Ask(
                    "/User/Login",
                    ("platform_type", "AN"),
                    ("platform_user_id", device),
                    ("game_nation", "U"),
                    ("nick", $"{device[^4..]}{made}")
                )["data"]["result_code"]
                .Int == 0;
    }
}
