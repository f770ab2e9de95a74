namespace Foothold.Client;

/// <summary>Who fought and how it ended, as the head of a recorded battle tells it.</summary>
public sealed partial class qz_demomanager
{
    static int defenderGoldLeft;
    static int defenderIronLeft;
    static int defenderGasLeft;
    static int defenderTitaniumLeft;

    /// <summary>What there is to take is known now.</summary>
    public static void RefreshRecordableResources()
    {
        if (qz_battleresource.currentStageResource is { } stage)
        {
            defenderGoldLeft = stage.goldLeft;
            defenderIronLeft = stage.ironLeft;
            defenderGasLeft = stage.gasLeft;
            defenderTitaniumLeft = stage.titaniumLeft;
        }
    }

    static Json Summary()
    {
        var stage = qz_battleresource.currentStageResource ?? new();
        var player = UserData.instance!.GetData();
        return new BattleSummary
        {
            Stock = [defenderGoldLeft, defenderIronLeft, defenderGasLeft, defenderTitaniumLeft],
            Taken = [.. Enumerable.Range(0, 4).Select(type => stage.stealables.Sum(one => one.Stolen(type)))],
            Destroyed = stage.DestroyedPercent,
            All = (int)stage.targetTotalHp,
            Attacker = player["user"]["nick"].Text,
            AttackerLevel = player["user"]["lv"].Int,
            AttackerLeague = player["user_pvp_record_season"]["league_grade"].Int,
            Defender = stage.opponent_name ?? "",
            DefenderLevel = stage.opponent_level,
            DefenderMedals = stage.opponent_medals,
            AttackerNation = UserData.instance!.MyNation(),
            DefenderNation = FieldScene.Side,
            Missions = [stage.mission_current_a, stage.mission_current_b, stage.mission_current_c],
            Lost = stage.deadUnit.ToString(),
            Win = stage.win_medal_delta,
            Lose = stage.lose_medal_delta,
            Time = UserData.ServerTime(),
        }.ToJson();
    }
}
