using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public sealed class CampaignTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestPlayer player;

    /// <summary>The report of a battle in which one rifleman landed and survived.</summary>
    const string Survivors = """[{"slot": "1", "id": "0", "ori": "1", "live": "1"}]""";

    public CampaignTests()
    {
        player = server.NewPlayer();
        server.Change(
            player,
            home =>
            {
                home.Tree.Army["id1"] = 0;
                home.Tree.Army["n1"] = 1;
            }
        );
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    int Enter(int stage)
    {
        var result = player.Do("/Game/GetPveInfo", ("story", 1), ("stage", stage));
        server.Host.Game.Clock.Skip(60);
        return result;
    }

    int Finish(int stage, string missions, int loot) =>
        player.Do(
            "/Game/UpdatePveProgress",
            ("story", 1),
            ("stage", stage),
            ("clear_yn", "Y"),
            ("live_unit_json_v2", Survivors),
            ("mission_a", missions[0]),
            ("mission_b", missions[1]),
            ("mission_c", missions[2]),
            ("res_0", loot),
            ("res_1", loot),
            ("res_2", -loot),
            ("res_3", loot)
        );

    [Fact]
    public void Each_star_is_rewarded_once_and_the_first_unlocks_the_next_stage()
    {
        var row = server.Host.Game.Tables.Stages["1001"];
        var gold = player.User.Gold;
        var parts = Parts("p0");
        Assert.Equal(448, Finish(1, "YYY", 500));
        Assert.Equal(0, Enter(1));
        Assert.Equal(0, Finish(1, "NNN", 100));
        Assert.Equal(503, Enter(2));
        Assert.Equal(0, Enter(1));
        Assert.Equal(0, Finish(1, "YNN", 1_000_000));
        Assert.Equal(
            [(row["s1_pts_id"].Text, row["s1_pts_n"].Int)],
            player.Last["star_reward_list"].Select(good => (good["id"].Text, good["cnt"].Int))
        );
        Assert.Equal(
            ("Y", "N", "1001"),
            (player.Last.Campaign[0]["clear_yn"].Text, player.Last.Campaign[0]["mission_b"].Text, player.Last.Campaign[0]["combined"].Text)
        );
        Assert.Equal(448, Finish(1, "YYY", 500));
        Assert.Equal(0, Enter(1));
        Assert.Equal(0, Finish(1, "YYN", 1_000_000));
        Assert.Equal([row["s2_pts_id"].Text], player.Last["star_reward_list"].Select(good => good["id"].Text));
        Assert.Equal(gold + row.Gold, player.User.Gold);
        Assert.Equal(parts + row["s1_pts_n"].Int, Parts("p0"));
        Assert.Equal(0, Enter(2));
        Assert.Equal(448, Finish(1, "YYY", 500));

        int Parts(string kind) => server.Saved(player).Parts[kind].Int;
    }

    [Fact]
    public void A_victory_counts_even_if_it_is_only_reported_with_the_next_login()
    {
        Assert.Equal(0, Enter(1));
        var device = server.Host.Game.Players.Peek(player.Account)!.Identity!.Split(':');
        player.Ask(
            "/User/Login",
            ("platform_type", device[0]),
            ("platform_user_id", device[1]),
            (
                "unsent_battle",
                $"/Game/UpdatePveProgress?account_idx={player.User.Account}&story=1&stage=1&mission_a=Y&live_unit_json_v2={Survivors}"
            )
        );
        Assert.Equal("Y", Assert.Single(server.Saved(player).Campaign)["clear_yn"].Text);
    }

    /// <summary>The game reports the stars of earlier battles as well.</summary>
    [Fact]
    public void Players_who_turn_back_at_once_have_lost_only_this_battle()
    {
        Enter(1);
        Finish(1, "YNN", 0);
        Assert.Equal(0, Enter(1));
        Assert.Equal(0, player.Do("/Game/UpdatePveProgress", ("story", 1), ("stage", 1), ("mission_a", "Y"), ("clear_yn", "Y")));
        Assert.False(player.Last.Has("uncounted"));
        Assert.Equal("Y", Assert.Single(player.Last.Campaign)["mission_a"].Text);
    }

    [Fact]
    public void The_first_stages_are_level_1_bases_of_the_other_nation()
    {
        Enter(1);
        Finish(1, "YYY", 0);
        foreach (var stage in (int[])[1, 2])
        {
            Assert.Equal(0, Enter(stage));
            var village = player.Last["village_json"];
            Assert.All(village.Buildings, building => Assert.Equal((building.BuildingType, 1), (building.BuildingType, building.Level)));
            Assert.NotEqual(player.User.Nation, village.User.Nation);
        }
    }

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Guards_wear_the_uniform_of_their_own_nation(string nation)
    {
        var game = server.Host.Game;
        var post = game.Campaign.Host("1005", 0, nation).Of(exType.DUB).First();
        Assert.Equal(nation, game.Tables.Unit(post.GarrisonType)!.nation);
    }

    [Fact]
    public void Loot_that_does_not_fit_stays_for_the_next_attempt()
    {
        void SetGold(int gold) => server.Change(player, home => home.User.Gold = gold);
        var row = server.Host.Game.Tables.Stages["1001"];
        var caps = 0;
        server.Change(player, home => caps = home.Caps()[0]);
        SetGold(caps - 10);
        Enter(1);
        Finish(1, "YYY", row.Gold);
        Assert.Equal((caps, 10), (player.User.Gold, player.Last.Campaign[0].Gold));
        SetGold(0);
        Enter(1);
        Finish(1, "YYY", row.Gold);
        Assert.Equal(row.Gold - 10, player.User.Gold);
    }
}
