using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using StageData = Foothold.Client.qz_battleresource.BattleStageData;

namespace Foothold.Tests;

/// <summary>The record of a battle: missions, stars, squads, and the report to the server at the end.</summary>
public sealed class BattleRecordTests : IDisposable
{
    readonly World world = new();
    readonly StageData stage = qz_battleresource.currentStageResource = new();

    public void Dispose() => world.Dispose();

    static qz_pvedata.MissionSpec Mission(string condition, string target, string op = "OR", int count = 1, string share = "1") =>
        new(
            Json.Parse(
                $$"""{"condition":"{{condition}}","target":"{{target}}","target_op":"{{op}}","need_val":{{count}},"need_val_rate":{{share}}}"""
            )
        );

    // Both buildings of kind 5 have fallen, and one of the three of kind 6; there is none of kind 7. Half of the base, by weight,
    // is in ruins, and half of the guards are dead
    [Theory]
    [InlineData("DESTROY_BLD", "5,6", "OR", 3, true)]
    [InlineData("DESTROY_BLD", "5,6", "OR", 4, false)]
    [InlineData("DESTROY_BLD", "7,5", "OR", 2, true)]
    [InlineData("DESTROY_BLD", "5", "AND", 9, true)]
    [InlineData("DESTROY_BLD", "5,6", "AND", 1, false)]
    [InlineData("DESTROY_BLD", "5,7", "AND", 1, false)]
    [InlineData("KILL_UNIT", "5", "OR", 1, false)]
    [InlineData("LEVEL_BLD", "5", "OR", 1, false)]
    [InlineData("DESTROY_BLD", "ALL", "OR", 0, true)]
    [InlineData("KILL_UNIT", "ALL", "OR", 0, true)]
    public void A_mission_counts_destroyed_buildings_and_killed_guards(string condition, string target, string op, int count, bool isMet)
    {
        stage.missionBuilding["5"] = new(2, 2);
        stage.missionBuilding["6"] = new(3, 1);
        stage.targetTotalHp = 40;
        stage.currentHpSum = 20;
        stage.missionUnitTotalCounts = 10;
        stage.missionUnitCurrentKills = 5;
        Assert.Equal(isMet, qz_battleresource.CheckMissionCondition(Mission(condition, target, op, count, "0.5")));
        if (target == "ALL")
            Assert.False(qz_battleresource.CheckMissionCondition(Mission(condition, target, op, count, "0.51")));
    }

    [Fact]
    public void A_mission_without_targets_is_never_met()
    {
        Assert.False(qz_battleresource.CheckMissionCondition(Mission("DESTROY_BLD", "ALL", share: "0")));
        Assert.Equal(0, stage.DestroyedPercent);
        stage.spec_mission_a = null;
        Assert.Equal(0, qz_battleresource.CheckConditionAll());
    }

    [Fact]
    public void Each_star_is_only_won_once()
    {
        stage.targetTotalHp = 40;
        stage.currentHpSum = 20;
        stage.mission_a = "Y";
        stage.spec_mission_a = stage.spec_mission_b = stage.spec_mission_c = Mission("DESTROY_BLD", "ALL", share: "0.5");
        Assert.Equal(2, qz_battleresource.CheckConditionAll());
        Assert.Equal((3, "Y"), (stage.StarsNow, stage.clear_yn));
        Assert.Equal(0, qz_battleresource.CheckConditionAll());
    }

    [Fact]
    public void A_base_that_surrenders_gives_all_stars()
    {
        stage.targetTotalHp = 40;
        stage.currentHpSum = 20;
        stage.Surrender();
        Assert.Equal((3, 3, 100), (stage.StarsNow, MissionStar.GetStarCount(), stage.DestroyedPercent));
    }

    [Fact]
    public void A_squad_has_one_entry_however_often_it_is_sent()
    {
        stage.SetLiveUnit(3, 1, 10, 12);
        stage.SetLiveUnit(3, 1, 4, 5);
        stage.SetDeadUnit(1, 5);
        stage.SetDeadUnit(2, 5);
        Assert.Equal("""[{"slot":"1", "id":"3", "ori":"14", "buf":"17", "live":"12"}]""", stage.liveUnit.ToString());
        stage.SetDeadUnit(1, 99);
        Assert.Equal(0, stage.liveUnit[0].Survivors);
        stage.AddDeadUnit(3, 1, 1);
        stage.AddDeadUnit(3, 1, 1);
        Assert.Equal("""[{"bd_idx":"1", "id":"3", "dead":"2"}]""", stage.deadUnit.ToString());
    }

    [Fact]
    public void The_report_lists_the_loot_of_each_mine_and_the_sum_of_everything_else()
    {
        using var client = new TestClient();
        client.Login();
        qz_battleresource.currentStageResource = stage;
        qz_battleresource.Stealable Holder(int number, qz_battleresource.StealableType type, int gold, int iron, bool isTaken)
        {
            var holder = new qz_battleresource.Stealable
            {
                bd_idx = number,
                sType = type,
                gold_posess = gold,
                iron_posess = iron,
            };
            for (var i = 0; i < 4 && isTaken; i++)
                holder.Steal(i);
            return holder;
        }
        stage.stealables =
        [
            Holder(4, qz_battleresource.StealableType.REFINARY, 0, 7, true),
            Holder(5, qz_battleresource.StealableType.REFINARY, 9, 0, false),
            Holder(6, qz_battleresource.StealableType.STORAGE, 30, 0, true),
            Holder(1, qz_battleresource.StealableType.COMMANDCENTER, 12, 5, true),
            Holder(2, qz_battleresource.StealableType.STORAGE, 99, 0, false),
        ];
        stage.isPVP = true;
        stage.report_idx = 7;
        stage.destroyeableCounts = new() { [16] = 2, [3] = 1 };
        stage.targetTotalHp = 3;
        stage.currentHpSum = 2;
        stage.mission_current_a = "Y";
        stage.mission_current_c = "Y";
        var answered = false;
        client.User.FinishPVPBattle_v3(null, _ => answered = true);
        client.Until(() => answered, "the answer");
        var report = client.Server.Host.Handler.Log.Of("/Pvp_v3/FinishBattle_v3").Single();
        Assert.Equal("""[{"id":"4", "plunder":"7"},{"id":"5"}]""", report.Text("bld_plunder_amount"));
        Assert.Equal("""[{"id":"16", "cnt":"2"},{"id":"3", "cnt":"1"}]""", report.Text("bld_destroy_amount"));
        Assert.Equal("42 5 0 0", string.Join(' ', Enumerable.Range(0, 4).Select(i => report.Text($"plunder_res_{i}"))));
        Assert.Equal(
            ("1", "7", "2", "66", "N"),
            (report.Text("is_revenge"), $"{report.ReportId}", report.Text("star_cnt"), report.Text("atk_des_per"), report.Text("win"))
        );
    }
}
