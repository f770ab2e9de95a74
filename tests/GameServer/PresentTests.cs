using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Gifts: crates that open after a film, rewards by mail, and the goods that developers give themselves.</summary>
public sealed class PresentTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestPlayer player;

    public PresentTests() => player = server.NewPlayer();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_crate_opens_after_its_film_and_only_a_few_times_a_day()
    {
        const int Gems = 2;
        var row = server.Host.Game.Tables.Crates[Gems];
        var inside = server.Host.Game.Tables.InCrates[Gems].rewards[0];
        var clock = 0f;
        Assert.Equal(1, Open());
        for (var i = 0; i < row.max_watch_num; i++)
        {
            var before = server.Saved(player).User.FreeGems;
            Assert.Equal(0, Watch());
            Assert.Equal(1, Open());
            server.Host.Game.Clock.Skip(CrateRow.FilmSeconds);
            Assert.Equal(0, Open());
            Assert.InRange(player.User.FreeGems - before, inside.min, inside.max);
            Assert.Equal(player.User.FreeGems - before, player.Last["adsRewards"][0]["amount"].Int);
        }
        Watch();
        server.Host.Game.Clock.Skip(CrateRow.FilmSeconds);
        Assert.Equal(504, Open());
        server.Host.Game.Clock.Skip(86400);
        Assert.Equal(0, Open());
        Assert.Equal(406, player.Do("/Ads/AddWatchCount", ("ad_id", Gems), ("last_watch_hash", clock)));

        int Watch() => player.Do("/Ads/AddWatchCount", ("ad_id", Gems), ("last_watch_hash", clock += 10));
        int Open() => player.Do("/Ads/Reward", ("ad_id", Gems));
    }

    /// <summary>In an older version the stores kept what fitted, and the rest was silently lost.</summary>
    [Fact]
    public void Rewards_that_do_not_fit_into_the_stores_wait_in_the_mail()
    {
        const int Iron = 1;
        var full = 0;
        server.Change(
            player,
            home =>
            {
                home.User.Iron = full = home.Caps()[Iron];
                foreach (var count in (int[])[100, 50])
                    Assert.Equal(count, server.Host.Game.Rewards.Give(home, new(GoodsKind.Resource, Iron, count), new()));
            }
        );
        Assert.Equal(150, Letter()["item_cnt"].Int);
        Assert.Equal(411, Take());
        Spend(60);
        Assert.Equal((0, full, 1), (Take(), player.User.Iron, player.Last["gift_count"].Int));
        Assert.Equal(90, Letter()["item_cnt"].Int);
        Spend(500);
        Assert.Equal((0, full - 410), (Take(), player.User.Iron));
        Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
        Assert.Empty(player.Last.Letters);

        void Spend(int iron) => server.Change(player, home => home.User.Iron -= iron);
        int Take() => player.Do("/Gift/GiftAction", ("gift_idx", Letter()["gift_idx"].Text), ("action_type", "Y"));

        Json Letter()
        {
            Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
            return Assert.Single(player.Last.Letters);
        }
    }

    /// <summary>The number on the mail's button is the last one that the server has reported.</summary>
    [Fact]
    public void The_game_hears_of_letters_that_have_expired()
    {
        server.Change(player, home => home.Post(Player.Parcel, "mail_reward", goods: Goods.Read("PS01", 1)));
        Assert.Equal(0, player.Do("/Pvp/LeagueSeasonInfo"));
        Assert.Equal(1, player.Last["gift_count"].Int);
        server.Host.Game.Clock.Skip(8 * 86400);
        Assert.Equal(0, player.Do("/Pvp/LeagueSeasonInfo"));
        Assert.Equal("0", player.Last["gift_count"].Text);
    }

    [Fact]
    public void Only_developers_are_given_whatever_they_ask_for()
    {
        var gifts = ((string, (string, object)[])[])
            [
                ("/Cheatos/Res", [("gain_res_0", 50), ("gain_cash", 300)]),
                ("/Cheatos/Parts", [("type", 1), ("id", 7), ("amount", 20)]),
                ("/Cheatos/PVEOpen", []),
                ("/DevPveEditor/AddVillObj", [("spec_id", 60), ("obj_lv", 1), ("pos_x", 40), ("pos_z", 40)]),
            ];
        var before = server.Saved(player);
        foreach (var (path, fields) in gifts)
            Assert.Equal(503, player.Do(path, fields));
        server.Host.Game.Link.File["developer"] = true;
        try
        {
            foreach (var (path, fields) in gifts)
                Assert.True(player.Do(path, fields) is 0 or 406, path);
            Assert.Equal(0, player.Do("/Game/GetPveInfo", ("story", 2), ("stage", 3)));
        }
        finally
        {
            server.Host.Game.Link.File.Remove("developer");
        }
        var now = server.Saved(player);
        Assert.Equal((before.User.FreeGems + 300, before.Parts["p7"].Int + 20), (now.User.FreeGems, now.Parts["p7"].Int));
    }
}
