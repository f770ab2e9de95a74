using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The rewards for goals: each grade is paid once, in order.</summary>
public sealed class GoalRequests(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/Achieve/Reward", Reward);
    }

    Answer Reward(Player player, Fields fields)
    {
        var key = fields.Text("id");
        if (game.Tables.Goals.GetValueOrDefault(key) is not { } goal)
            return ResultCode.ERR_SPEC_ID;
        var paid = player.Tree.GoalRewards[$"r{key}"].Int;
        var grade = fields.Grade;
        if (paid >= AchievementUnit.HighestGrade)
            return ResultCode.ERR_MAX_OVER_LIMIT;
        if (grade != paid + 1)
            return ResultCode.ERR_PARAMS;
        var next = goal.GetSubUnitByRank(grade);
        if (player.Tree.GoalProgress[$"a{key}"].Int < next.count)
            return ResultCode.ERR_CONDITION;
        player.Tree.GoalRewards[$"r{key}"] = grade;
        var answer = new Answer();
        foreach (var list in (string[])[next.rwdGIgrd, next.rwdexpgrd])
        foreach (var goods in game.Tables.GoalRewards[list])
            game.Rewards.Give(player, goods, answer);
        return answer.With(player, "user", "achieve_rwd", "achieve_his");
    }
}
