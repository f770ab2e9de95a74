using System.Globalization;

namespace Foothold.Client;

public sealed partial class qz_battleresource
{
    /// <summary>
    /// The book of one battle: what there is to take, which missions are met, how much has fallen, who was sent and who died.
    /// It begins before the base is built and is read until the result was shown.
    /// </summary>
    public sealed partial class BattleStageData
    {
        const string No = "N";

        public int goldGained, ironGained, gasGained, titaniumGained, goldLeft, ironLeft, gasLeft, titaniumLeft, goldStores = 1, ironStores = 1, gasStores = 1, titaniumStores = 1;
        public int medalGained, mat_spec_id = -1, mat_num, parts_spec_id = -1, parts_num;
        /// <summary>How much of each resource the stores took in at the end; none before that.</summary>
        public int[]? received;
        /// <summary>Stars that are won for good, "Y" or "N".</summary>
        public string mission_a = No, mission_b = No, mission_c = No, clear_yn = No;
        public string opponent_name = "noname", opponent_account_index = "0", opponent_shard_idx = "0", opponent_user_idx = "0";
        public int win_medal_delta, lose_medal_delta, opponent_medals, opponent_level;
        /// <summary>The squads that were sent, and their losses, as the server wants them.</summary>
        public Json deadUnit = Json.NewArray(), liveUnit = Json.NewArray();
        /// <summary>Missions that were met in this battle.</summary>
        public string mission_current_a = No, mission_current_b = No, mission_current_c = No;
        public qz_pvedata.MissionSpec? spec_mission_a, spec_mission_b, spec_mission_c;
        public Dictionary<string, MissionCheck> missionBuilding = [], missionUnit = [];
        public int missionUnitTotalCounts, missionUnitCurrentKills;
        public List<Stealable> stealables = [];
        public Dictionary<int, int>? destroyeableCounts;
        public Json? fetchedBattleData, fetchedPartsRewardData, fetchedPVEData;
        /// <summary>The weight of all buildings that count, and of those that have fallen.</summary>
        public float targetTotalHp, currentHpSum;
        public string stageIndex = "0", storyIndex = "0";
        public bool isInitWithData, isPVP;
        public int report_idx;

        /// <summary>The whole percents that lie in ruins.</summary>
        public int DestroyedPercent => targetTotalHp > 0 ? (int)(currentHpSum / targetTotalHp * 100) : 0;

        /// <summary>Missions that were met in this battle, whatever was won before.</summary>
        public int StarsNow => (mission_current_a == "Y" ? 1 : 0) + (mission_current_b == "Y" ? 1 : 0) + (mission_current_c == "Y" ? 1 : 0);

        /// <summary>Against another player.</summary>
        public void InitPVP(Json opposite_info)
        {
            FlushTargets();
            (missionUnitTotalCounts, missionUnitCurrentKills, destroyeableCounts, isInitWithData) = (0, 0, [], false);
            (spec_mission_a, spec_mission_b, spec_mission_c) = (Mission("PVPM010101"), Mission("PVPM010102"), Mission("PVPM010103"));
            var user = opposite_info["user"];
            (goldLeft, ironLeft, gasLeft, titaniumLeft) = (user["res_0"].Int, user["res_1"].Int, user["res_2"].Int, user["res_3"].Int);
            (goldGained, ironGained, gasGained, titaniumGained) = (0, 0, 0, 0);
            mission_a = mission_b = mission_c = No;
            (opponent_name, opponent_account_index, opponent_level) = (user["nick"].Text, user["account_idx"].Text, user["lv"].Int);
            (opponent_shard_idx, opponent_user_idx) = (opposite_info["shard_no"].Text, user["user_idx"].Text);
            opponent_medals = World.Current.Effects.Between(1, 800);
        }

        /// <summary>A stage of the campaign.</summary>
        /// <param name="progress">What earlier attempts have won there.</param>
        public void Init(Json? progress, qz_pvedata.PVEStageSpec stage)
        {
            FlushTargets();
            missionUnitTotalCounts = missionUnitCurrentKills = 0;
            (spec_mission_a, spec_mission_b, spec_mission_c) = (Mission(stage.mission_a), Mission(stage.mission_b), Mission(stage.mission_c));
            (mat_spec_id, mat_num, isInitWithData) = (stage.item_id, stage.item_num, progress is not null);
            (goldGained, ironGained, gasGained, titaniumGained) = (progress?["res_0"].Int ?? 0, progress?["res_1"].Int ?? 0, progress?["res_2"].Int ?? 0, progress?["res_3"].Int ?? 0);
            (goldLeft, ironLeft, gasLeft, titaniumLeft) = (stage.res_0 - goldGained, stage.res_1 - ironGained, stage.res_2 - gasGained, stage.res_3 - titaniumGained);
            if (progress is not null) (mission_a, mission_b, mission_c, clear_yn) = (progress["mission_a"].Text, progress["mission_b"].Text, progress["mission_c"].Text, progress["clear_yn"].Text);
        }

        static qz_pvedata.MissionSpec? Mission(string id)
        {
            if (qz_pvedata.GetMissionSpec(id) is { } row) return row;
            Log.Warning($"Nobody knows the mission {id}");
            return null;
        }

        /// <summary>The base gives up: whatever there was to win is won.</summary>
        public void Surrender()
        {
            mission_current_a = mission_current_b = mission_current_c = "Y";
            for (var line = 0; line < 3; line++) instance.OrNone()?.ShowAchieved(line);
            (goldGained, ironGained, gasGained, titaniumGained) = (goldGained + goldLeft, ironGained + ironLeft, gasGained + gasLeft, titaniumGained + titaniumLeft);
            goldLeft = ironLeft = gasLeft = titaniumLeft = 0;
        }

        public void FlushTargets()
        {
            (stealables, missionBuilding, missionUnit) = ([], [], []);
            targetTotalHp = currentHpSum = 0;
        }

        /// <summary>One more of a kind stands in the base.</summary>
        public void CountBuilding(int id)
        {
            var kind = id.ToString(CultureInfo.InvariantCulture);
            if (missionBuilding.TryGetValue(kind, out var known)) known.genCount++;
            else missionBuilding[kind] = new(1, 0);
        }

        public void CountFall(int id)
        {
            if (missionBuilding.TryGetValue(id.ToString(CultureInfo.InvariantCulture), out var kind)) kind.destroyCount++;
            if (destroyeableCounts is not null) destroyeableCounts[id] = destroyeableCounts.GetValueOrDefault(id) + 1;
        }
    }
}
