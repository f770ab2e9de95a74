using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Players' deeds advance their goals, and each grade of a goal is rewarded once.</summary>
public sealed class GoalTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestPlayer player;

    /// <summary>The deeds that have already counted in this test.</summary>
    readonly HashSet<string> done = [];

    public GoalTests() => player = server.NewVeteran("doer", 8);

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    Json Done => server.Saved(player).GoalProgress;

    /// <summary>Fills the player's stores to this percentage.</summary>
    void Fill(int share) =>
        server.Change(
            player,
            known =>
            {
                foreach (var (cap, i) in known.Caps().Select((cap, i) => (cap, i)))
                    known.User[$"res_{i}"] = cap * share / 100;
            }
        );

    /// <summary>Carries out an action, and returns the deeds that it counted as. Several goals can count the same one.</summary>
    string[] DeedsOf(Action action)
    {
        var before = Done;
        action();
        var after = Done;
        player.Ask("/Shop/GetItemCooltimes");
        string[] deeds =
        [
            .. after
                .Keys.Where(key => after[key].Int > before[key].Int)
                .Select(key => $"{server.Host.Game.Tables.Goals[key[1..]].Deed}")
                .Distinct(),
        ];
        done.UnionWith(deeds);
        return deeds;
    }

    void Do(string path, params (string, object)[] fields) => Assert.True(player.Do(path, fields) == 0, $"{path}: {player.Last}");

    int IdOf(exType kind, int resource = -1) =>
        player
            .Tree.Buildings.First(one =>
                server.Host.Game.Tables.Building(one.BuildingType) is var row
                && row!.ex_type == kind
                && (resource < 0 || row.resType == resource)
            )
            .UniqueId;

    void Harvest(int resource)
    {
        Fill(0);
        server.Host.Game.Clock.Skip(7200);
        Do("/Building/Harvest_v1", ("bd_idx", IdOf(exType.RES, resource)));
        Assert.Equal(Done[$"a{10401 + resource}"].Text, player.Last.GoalProgress[$"a{10401 + resource}"].Text);
    }

    /// <summary>When you add a new deed for goals to count, do it here.</summary>
    [Fact]
    public void Every_deed_advances_its_goal()
    {
        Fill(100);
        Assert.Equal(
            ["building_levels", "command_centre"],
            DeedsOf(() =>
                {
                    Do("/Building/Upgrade", ("bd_idx", IdOf(exType.COM)), ("transform_spec_id", -1), ("is_cash", 0));
                    server.Host.Game.Clock.Skip(server.Host.Game.Tables.Buildings.First(row => row.ex_type == exType.COM).costTime[8]);
                    Do("/Shop/GetItemCooltimes");
                })
                .Order()
        );
        Assert.Equal(
            ["units_trained"],
            DeedsOf(() =>
            {
                server.Change(player, known => known.Tree.Army["n1"] = 0);
                Do("/UnitDeck/RestoreUnits", ("cash_type", 0));
            })
        );
        foreach (var (resource, deed) in ((string[])["collected_gold", "collected_iron", "collected_gas", "collected_titanium"]).Index())
            Assert.Equal([deed], DeedsOf(() => Harvest(resource)));
        Assert.Contains(
            "raids_won",
            DeedsOf(() =>
            {
                server.Change(player, home => home.User.Gold = 1000);
                Do("/Pvp/FindOpposite");
                var target = player.Last.Opponent;
                Do("/Pvp/StartBattle", ("tar_account_idx", target.User.Account));
                RaidTests.Land(server, player);
                server.Host.Game.Clock.Skip(60);
                var fallen = target
                    .Buildings.CountBy(one => one.BuildingType)
                    .Select(kind => $$"""{"id": "{{kind.Key}}", "cnt": "{{kind.Value}}"}""");
                Do(
                    "/Pvp_v3/FinishBattle_v3",
                    ("tar_account_idx", target.User.Account),
                    ("win", "Y"),
                    ("star_cnt", 3),
                    ("live_unit_json_v2", "[]"),
                    ("bld_destroy_amount", $"[{string.Join(',', fallen)}]")
                );
            })
        );
        Assert.Equal(
            ["campaign_stars"],
            DeedsOf(() =>
            {
                Do("/Game/GetPveInfo", ("story", 1), ("stage", 1));
                server.Host.Game.Clock.Skip(60);
                Do("/Game/UpdatePveProgress", ("story", 1), ("stage", 1), ("mission_a", "Y"), ("live_unit_json_v2", "[]"));
            })
        );
        var other = server.NewPlayer();
        Assert.Equal(
            ["friends"],
            DeedsOf(() =>
            {
                foreach (var (who, whom) in ((TestPlayer, TestPlayer)[])[(player, other), (other, player)])
                    Assert.Equal(
                        0,
                        who.Do("/Friend/Invite_v1", ("to_account_idx", whom.Account), ("to_user_idx", whom.Account), ("to_shard_no", 1))
                    );
            })
        );
        Assert.Equal([], Enum.GetNames<Deed>().Except(done));
    }

    [Fact]
    public void A_new_command_centre_already_counts_towards_its_goal()
    {
        var newcomer = server.NewPlayer();
        var goal = server.Host.Game.Tables.Goals.First(goal => goal.Value.Deed == Deed.command_centre).Key;
        Assert.Equal(newcomer.User.CentreLevel, newcomer.Tree.GoalProgress[$"a{goal}"].Int);
    }

    [Fact]
    public void Refunds_do_not_count_as_earnings()
    {
        Fill(100);
        var centre = IdOf(exType.COM);
        Assert.Empty(
            DeedsOf(() =>
            {
                Do("/Building/Upgrade", ("bd_idx", centre), ("transform_spec_id", -1), ("is_cash", 0));
                Do("/Building/ActionCancel", ("bd_idx", centre));
            })
        );
    }

    [Fact]
    public void Each_grade_is_paid_once_and_in_order()
    {
        const string Raider = "30101";
        var grades = server.Host.Game.Tables.Goals[Raider].grades;
        server.Change(
            player,
            known =>
            {
                known.Tree.GoalProgress[$"a{Raider}"] = grades[1].count;
                known.User.BoughtGems = 0;
                known.User.FreeGems = 0;
            }
        );
        Assert.NotEqual(0, Collect(2));
        var order = player.Body(("id", Raider), ("grade", 1));
        Assert.Equal(player.Send("/Achieve/Reward", order), player.Send("/Achieve/Reward", order));
        Assert.NotEqual(0, Collect(1));
        Assert.Equal(0, Collect(2));
        var paid = grades.Take(2).Sum(grade => server.Host.Game.Tables.GoalRewards[grade.rwdGIgrd].Sum(goods => goods.Count));
        Assert.Equal((paid, "2"), (player.User.FreeGems, player.Last.GoalRewards[$"r{Raider}"].Text));
        Assert.Equal(448, Collect(3));
        Assert.Equal(paid, server.Saved(player).User.FreeGems);

        int Collect(int grade) => player.Do("/Achieve/Reward", ("id", Raider), ("grade", grade));
    }
}
