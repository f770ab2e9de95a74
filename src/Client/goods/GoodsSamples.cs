namespace Foothold.Client;

/// <summary>Sample data for pictures of this area's windows.</summary>
static class GoodsSamples
{
    /// <summary>Returns the market's offers on an ordinary day.</summary>
    public static Json Market()
    {
        var market = Json.NewObject();
        market["remain_refreshTime"] = 19_020;
        Fill("bp", "bp_2_up00", "bp_2_up04", "bp_2_up06", "bp_0_sk13", "bp_0_sk00", "bp_0_sk16");
        Fill("ship", "skill13_s", "skill00_s", "skill02_s", "skill14_b");
        Fill("pack", "buy_pack_infantry", "buy_pack_fleet", "buy_pack_engineer");
        Fill("equip", "equip04", "equip37", "up00", "up04");
        market["storeList"]["bp"][4]["available"] = false;
        return market;

        void Fill(string shelf, params string[] items)
        {
            foreach (var item in items)
            {
                var offer = Json.NewObject();
                offer["store_item"] = item;
                offer["available"] = true;
                market["storeList"][shelf].Add(offer);
            }
        }
    }

    /// <summary>Changes the player's data to that of a player in their second week.</summary>
    public static void AdvanceToSecondWeek()
    {
        var tree = UserData.instance!.data!;
        tree.User.FreeGems = 612;
        tree.User.Gold = 38_400;
        tree.User.CentreLevel = 8;
        tree.Builders = 3;
        tree["visit_reward"]["visit_gift_received"] = 1;
        tree["visit_reward"]["today_cycle"] = 9;
        tree["ship_v2_skill_parts"]["sp13"] = 11;
        tree.SkillLevels["s13"] = 4;

        Goal("10101", done: 126, collected: 2);
        Goal("10102", done: 8, collected: 2);
        Goal("10301", done: 412, collected: 2);
        Goal("10401", done: 640_000, collected: 2);
        Goal("10402", done: 310_000, collected: 2);
        Goal("10403", done: 41_000, collected: 1);
        Goal("10404", done: 900, collected: 0);
        Goal("30101", done: 61, collected: 2);
        Goal("40501", done: 64, collected: 3);
        Goal("40601", done: 1, collected: 1);

        tree.SpyFiles = Json.NewArray([
            Folder(UnitId.GaldrianRifleman, 100, "E"),
            Folder(UnitId.GaldrianGrenadier, 70, "W"),
            Folder(27, 20, "W"),
        ]);

        void Goal(string id, int done, int collected)
        {
            tree.GoalProgress[$"a{id}"] = done;
            tree.GoalRewards[$"r{id}"] = collected;
        }
    }

    /// <summary>Returns a record of what agents have found out about a unit.</summary>
    static Json Folder(int unit, int points, string state)
    {
        var folder = Json.NewObject();
        folder.SpyTarget = unit;
        folder.SpyTargetKind = 1;
        folder.SpyPoints = points;
        folder.SpyState = state;
        return folder;
    }

    /// <summary>Returns the record of an agent on a mission.</summary>
    /// <param name="left">Seconds until the agent is back; below 0 if they already are.</param>
    public static Json Mission(double left)
    {
        var mission = Json.NewObject();
        var now = UserData.ServerTime();
        mission.SpyTarget = Nations.IsGaldria ? UnitId.Grenadier : UnitId.GaldrianGrenadier;
        mission.SpyTargetKind = 1;
        mission.AgentGrade = left < 0 ? "A" : "C";
        mission.MissionStart = now - 1800;
        mission.MissionEnd = now + left;
        mission["reward_slot_1_kind"] = "SP00";
        mission["reward_slot_1_amount"] = 40;
        mission["reward_slot_2_kind"] = "UP04";
        mission["reward_slot_2_amount"] = 4;
        mission["reward_slot_3_kind"] = "SK13";
        mission["reward_slot_3_amount"] = 2;
        return mission;
    }
}
