namespace Foothold.Client;

public sealed partial class UI_PopupResult
{
    /// <summary>A sample raid with all kinds of rewards, for showing the window on its own.</summary>
    static qz_battleresource.BattleStageData SampleBattle
    {
        get
        {
            var battle = new qz_battleresource.BattleStageData
            {
                isPVP = true,
                goldGained = 223_740,
                ironGained = 91_980,
                gasGained = 40_095,
                medalGained = 28,
                mission_current_a = "Y",
                mission_current_b = "Y",
                targetTotalHp = 100,
                currentHpSum = 86,
                fetchedPartsRewardData = Json.Parse("""[{"id":"PS00","cnt":12},{"id":"PS03","cnt":8},{"id":"SK02","cnt":4}]"""),
                fetchedBattleData = Json.Parse(
                    """
                    {"league_belong_state":1,"league_reward_list":[
                    {"id":"BSGD","cnt":12400},{"id":"BSIN","cnt":11900},{"id":"BSGS","cnt":4000},{"id":"BSTM","cnt":1200},{"id":"PS03","cnt":3},{"id":"PS00","cnt":2}]}
                    """
                ),
            };
            foreach (var (unit, dead) in ((int, int)[])[(0, 7), (1, 4), (2, 4), (3, 7), (10, 1)])
                battle.AddDeadUnit(unit, unit + 1, dead);
            return battle;
        }
    }
}
