namespace Foothold.Client;

/// <summary>Who fought and how it ended, as the head of a recorded battle tells it.</summary>
public sealed partial class qz_demomanager
{
    static int defenderGoldLeft, defenderIronLeft, defenderGasLeft, defenderTitaniumLeft;

    /// <summary>What there is to take is known now.</summary>
    public static void RefreshRecordableResources()
    {
        if (qz_battleresource.currentStageResource is { } stage) (defenderGoldLeft, defenderIronLeft, defenderGasLeft, defenderTitaniumLeft) = (stage.goldLeft, stage.ironLeft, stage.gasLeft, stage.titaniumLeft);
    }

    static Json Summary()
    {
        var (stage, player) = (qz_battleresource.currentStageResource ?? new(), UserData.instance!.GetData());
        var said = Json.NewObject();
        (said["defenderres_0"], said["defenderres_1"], said["defenderres_2"], said["defenderres_3"]) = (defenderGoldLeft, defenderIronLeft, defenderGasLeft, defenderTitaniumLeft);
        for (var type = 0; type < 4; type++) said[$"res_{type}"] = stage.stealables.Sum(one => one.Stolen(type));
        said["destroyedPctg"] = stage.DestroyedPercent;
        said["opponent_name"] = stage.opponent_name;
        (said["attacker_name"], said["attacker_level"]) = (player["user"]["nick"].Text, player["user"]["lv"].Int);
        said["attacker_league"] = player["user_pvp_record_season"]["league_grade"].Int;
        (said["defender_league"], said["defender_medals"]) = (0, stage.opponent_medals);
        (said["defender_name"], said["defender_level"]) = (stage.opponent_name, stage.opponent_level);
        (said["mission_a"], said["mission_b"], said["mission_c"]) = (stage.mission_current_a, stage.mission_current_b, stage.mission_current_c);
        said["deadUnit"] = stage.deadUnit.ToString();
        (said["winMedalDelta"], said["loseMedalDelta"]) = (stage.win_medal_delta, stage.lose_medal_delta);
        said["totaldestroyHP"] = (int)stage.targetTotalHp;
        said["recordClientTime"] = UserData.ServerTime();
        return said;
    }
}
