using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Names, and the few settings of an account.</summary>
public sealed class AccountRequests(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/User/ChangeNick", ChangeNick);
        book.Add("/User/Tutorial", SaveProgress);
        book.Add("/User/ChangeLanguage", ChangeLanguage);
        book.Add("/User/ChangePushAlarmState", ChangePushAlarm);
    }

    Answer ChangeNick(Player player, Fields fields)
    {
        if (player.Tree["nickname_changed"].Bool)
            return ResultCode.ERR_NOT_YET;
        if (game.Players.FaultOf(fields.Nick, player.Account) is { } fault)
            return Answer.Refuse(ResultCode.ERR_PARAMS, fault);
        player.User.Nick = fields.Nick;
        player.Tree["nickname_changed"] = true;
        return player.Done().With("nickname_changed", true);
    }

    /// <summary>Saves the player's progress in the tutorial, if it is a checkpoint.</summary>
    Answer SaveProgress(Player player, Fields fields)
    {
        var step = fields.Text("tutorial");
        if (!Tutorial.IsValidProgress(step))
            return ResultCode.ERR_PARAMS;
        // The tutorial can't be repeated, because its end brings soldiers
        if (player.IsTaught && Tutorial.IsCheckpoint(step))
            return player.Done();
        var leavesEarly = step == Tutorial.Skipped && !player.IsTaught;
        player.User["tutorial"] = step;
        if (leavesEarly)
            return SkipTutorial(player);
        return step == Tutorial.Finished && !player.Tree.IsPaidForTutorial ? FinishTutorial(player) : player.Done();
    }

    static Answer SkipTutorial(Player player)
    {
        player.CompleteArmy();
        return player.Done().With(player, "unit_deck", "ship_v2", "ship_v2_skill", "ship_arrange");
    }

    static Answer FinishTutorial(Player player)
    {
        player.Tree.IsPaidForTutorial = true;
        player.EarnGems(Tutorial.Gems);
        var answer = player.Done();
        answer.Data["event_reward"]["amount"] = Tutorial.Gems;
        return answer;
    }

    static Answer ChangeLanguage(Player player, Fields fields) =>
        player.SetLanguage(fields.Text("language")) ? new Answer().With(player, "language") : ResultCode.ERR_PARAMS;

    static Answer ChangePushAlarm(Player player, Fields fields)
    {
        if (fields.Int("push_alarm") is not (>= 0 and <= 3 and var alarm))
            return ResultCode.ERR_PARAMS;
        player.Tree["push_alarm"] = alarm;
        return new Answer().With("push_alarm", alarm);
    }
}
