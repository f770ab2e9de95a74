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

        public int goldGained;
        public int ironGained;
        public int gasGained;
        public int titaniumGained;
        public int goldLeft;
        public int ironLeft;
        public int gasLeft;
        public int titaniumLeft;
        public int goldStores = 1;
        public int ironStores = 1;
        public int gasStores = 1;
        public int titaniumStores = 1;
        public int medalGained;
        public int mat_spec_id = -1;
        public int mat_num;
        public int parts_spec_id = -1;
        public int parts_num;

        /// <summary>How much of each resource the stores took in at the end; none before that.</summary>
        public int[]? received;

        /// <summary>Stars that are won for good, "Y" or "N".</summary>
        public string mission_a = No;
        public string mission_b = No;
        public string mission_c = No;
        public string clear_yn = No;
        public string opponent_name = "noname";
        public string opponent_account_index = "0";
        public string opponent_shard_idx = "0";
        public string opponent_user_idx = "0";
        public int win_medal_delta;
        public int lose_medal_delta;
        public int opponent_medals;
        public int opponent_level;

        /// <summary>The squads that were sent, and their losses, as the server wants them.</summary>
        public Json deadUnit = Json.NewArray();
        public Json liveUnit = Json.NewArray();

        /// <summary>Missions that were met in this battle.</summary>
        public string mission_current_a = No;
        public string mission_current_b = No;
        public string mission_current_c = No;
        public qz_pvedata.MissionSpec? spec_mission_a;
        public qz_pvedata.MissionSpec? spec_mission_b;
        public qz_pvedata.MissionSpec? spec_mission_c;
        public Dictionary<string, MissionCheck> missionBuilding = [];
        public Dictionary<string, MissionCheck> missionUnit = [];
        public int missionUnitTotalCounts;
        public int missionUnitCurrentKills;
        public List<Stealable> stealables = [];
        public Dictionary<int, int>? destroyeableCounts;
        public Json? fetchedBattleData;
        public Json? fetchedPartsRewardData;
        public Json? fetchedPVEData;

        /// <summary>The weight of all buildings that count, and of those that have fallen.</summary>
        public float targetTotalHp;
        public float currentHpSum;
        public string stageIndex = "0";
        public string storyIndex = "0";
        public bool isInitWithData;
        public bool isPVP;
        public int report_idx;

        /// <summary>The whole percents that lie in ruins.</summary>
        public int DestroyedPercent => targetTotalHp > 0 ? (int)(currentHpSum / targetTotalHp * 100) : 0;

        /// <summary>Missions that were met in this battle, whatever was won before.</summary>
        public int StarsNow => (mission_current_a == "Y" ? 1 : 0) + (mission_current_b == "Y" ? 1 : 0) + (mission_current_c == "Y" ? 1 : 0);

        /// <summary>Against another player.</summary>
        public void InitPVP(Json opposite_info)
        {
            FlushTargets();
            missionUnitTotalCounts = 0;
            missionUnitCurrentKills = 0;
            destroyeableCounts = [];
            isInitWithData = false;
            spec_mission_a = Mission("PVPM010101");
            spec_mission_b = Mission("PVPM010102");
            spec_mission_c = Mission("PVPM010103");
            var user = opposite_info["user"];
            goldLeft = user["res_0"].Int;
            ironLeft = user["res_1"].Int;
            gasLeft = user["res_2"].Int;
            titaniumLeft = user["res_3"].Int;
            goldGained = 0;
            ironGained = 0;
            gasGained = 0;
            titaniumGained = 0;
            mission_a = mission_b = mission_c = No;
            opponent_name = user["nick"].Text;
            opponent_account_index = user["account_idx"].Text;
            opponent_level = user["lv"].Int;
            opponent_shard_idx = opposite_info["shard_no"].Text;
            opponent_user_idx = user["user_idx"].Text;
            opponent_medals = World.Current.Effects.Between(1, 800);
        }

        /// <summary>A stage of the campaign.</summary>
        /// <param name="progress">What earlier attempts have won there.</param>
        public void Init(Json? progress, qz_pvedata.PVEStageSpec stage)
        {
            FlushTargets();
            missionUnitTotalCounts = missionUnitCurrentKills = 0;
            spec_mission_a = Mission(stage.mission_a);
            spec_mission_b = Mission(stage.mission_b);
            spec_mission_c = Mission(stage.mission_c);
            mat_spec_id = stage.item_id;
            mat_num = stage.item_num;
            isInitWithData = progress is not null;
            goldGained = progress?["res_0"].Int ?? 0;
            ironGained = progress?["res_1"].Int ?? 0;
            gasGained = progress?["res_2"].Int ?? 0;
            titaniumGained = progress?["res_3"].Int ?? 0;
            goldLeft = stage.res_0 - goldGained;
            ironLeft = stage.res_1 - ironGained;
            gasLeft = stage.res_2 - gasGained;
            titaniumLeft = stage.res_3 - titaniumGained;
            if (progress is not null)
            {
                mission_a = progress["mission_a"].Text;
                mission_b = progress["mission_b"].Text;
                mission_c = progress["mission_c"].Text;
                clear_yn = progress["clear_yn"].Text;
            }
        }

        static qz_pvedata.MissionSpec? Mission(string id)
        {
            if (qz_pvedata.GetMissionSpec(id) is { } row)
                return row;
            Log.Warning($"Nobody knows the mission {id}");
            return null;
        }

        /// <summary>The base gives up: whatever there was to win is won.</summary>
        public void Surrender()
        {
            mission_current_a = mission_current_b = mission_current_c = "Y";
            for (var line = 0; line < 3; line++)
                instance.OrNone()?.ShowAchieved(line);
            goldGained = goldGained + goldLeft;
            ironGained = ironGained + ironLeft;
            gasGained = gasGained + gasLeft;
            titaniumGained = titaniumGained + titaniumLeft;
            goldLeft = ironLeft = gasLeft = titaniumLeft = 0;
        }

        public void FlushTargets()
        {
            stealables = [];
            missionBuilding = [];
            missionUnit = [];
            targetTotalHp = currentHpSum = 0;
        }

        /// <summary>One more of a kind stands in the base.</summary>
        public void CountBuilding(int id)
        {
            var kind = id.ToString(CultureInfo.InvariantCulture);
            if (missionBuilding.TryGetValue(kind, out var known))
                known.genCount++;
            else
                missionBuilding[kind] = new(1, 0);
        }

        public void CountFall(int id)
        {
            if (missionBuilding.TryGetValue(id.ToString(CultureInfo.InvariantCulture), out var kind))
                kind.destroyCount++;
            if (destroyeableCounts is not null)
                destroyeableCounts[id] = destroyeableCounts.GetValueOrDefault(id) + 1;
        }

        /// <summary>One more guard of a kind. Only stages of the campaign have missions that ask for them.</summary>
        public void CountGuard(int id)
        {
            if (isPVP)
                return;
            var kind = id.ToString(CultureInfo.InvariantCulture);
            if (missionUnit.TryGetValue(kind, out var known))
                known.genCount++;
            else
                missionUnit[kind] = new(1, 0);
            missionUnitTotalCounts++;
        }

        /// <summary>Gives back how many stars that has won.</summary>
        public int CountFallenGuard(int id)
        {
            if (isPVP)
                return 0;
            if (missionUnit.TryGetValue(id.ToString(CultureInfo.InvariantCulture), out var kind))
                kind.destroyCount++;
            missionUnitCurrentKills++;
            return CheckConditionAll();
        }
    }
}
