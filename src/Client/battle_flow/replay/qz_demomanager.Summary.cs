namespace Foothold.Client;

/// <summary>The summary of a battle in the header of its recording: who fought, and how it ended.</summary>
public sealed partial class qz_demomanager
{
    /// <summary>The resources that the attacker could take, by kind.</summary>
    static ref int[] defenderLeft => ref Session.Now.Of<SessionState>().Recording.available;

    public static void RefreshRecordableResources() => defenderLeft = qz_battleresource.currentStageResource?.Left ?? new int[4];

    static Json Summary()
    {
        var stage = qz_battleresource.currentStageResource ?? new();
        var player = UserData.instance!.GetData();
        return new BattleSummary
        {
            Available = defenderLeft,
            Taken = stage.Stolen,
            Destroyed = stage.DestroyedPercent,
            TotalWeight = (int)stage.targetTotalHp,
            Attacker = player.User.Nick,
            AttackerLevel = player.User.Level,
            AttackerLeague = player.Season.League,
            Defender = stage.opponent_name ?? "",
            DefenderLevel = stage.opponent_level,
            DefenderMedals = stage.opponent_medals,
            AttackerNation = UserData.instance!.MyNation(),
            DefenderNation = FieldScene.Side,
            Missions = stage.MissionsNow,
            Losses = stage.deadUnit.ToString(),
            MedalsToWin = stage.win_medal_delta,
            MedalsToLose = stage.lose_medal_delta,
            Time = UserData.ServerTime(),
        }.ToJson();
    }
}
