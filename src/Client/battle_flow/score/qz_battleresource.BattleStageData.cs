using System.Globalization;

namespace Foothold.Client;

public sealed partial class qz_battleresource
{
    /// <summary>
    /// The record of one battle: the loot, the missions, how much was destroyed, the squads that were sent, and the losses. It
    /// is created before the base is built, and needed until the result has been shown.
    /// </summary>
    public sealed partial class BattleStageData
    {
        const string No = "N";

        // The resources taken so far. Gained has the same values as an array
        public int goldGained;
        public int ironGained;
        public int gasGained;
        public int titaniumGained;

        // The resources that can be taken. Left has the same values as an array
        public int goldLeft;
        public int ironLeft;
        public int gasLeft;
        public int titaniumLeft;

        public int medalGained;
        public int mat_spec_id = -1;
        public int mat_num;

        /// <summary>How much of each resource the stores accepted at the end; null before that.</summary>
        public int[]? received;

        // Whether each mission was completed in this or an earlier battle: "Y" or "N"
        public string mission_a = No;
        public string mission_b = No;
        public string mission_c = No;
        public string clear_yn = No;

        /// <summary>Whether the stage had already been won when this battle began.</summary>
        internal bool wasWon;

        public string opponent_name = "noname";
        public string opponent_account_index = "0";
        internal int Opponent => int.Parse(opponent_account_index, CultureInfo.InvariantCulture);
        public string opponent_shard_idx = "0";
        public string opponent_user_idx = "0";
        public int win_medal_delta;
        public int lose_medal_delta;
        public int opponent_medals;
        public int opponent_level;

        /// <summary>The losses by squad, as the server expects them.</summary>
        public Json deadUnit = Json.NewArray();

        /// <summary>The squads that were sent, and how many of each are still alive.</summary>
        public Json liveUnit = Json.NewArray();

        // Missions completed in this battle, whatever was won before: "Y" or "N". MissionsNow has the same values as an array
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

        /// <summary>The total weight of all buildings that count.</summary>
        public float targetTotalHp;

        /// <summary>The weight of the buildings that have fallen so far.</summary>
        public float currentHpSum;

        public string stageIndex = "0";
        public string storyIndex = "0";
        public bool isInitWithData;
        public bool isPVP;
        public int report_idx;

        public int[] Gained
        {
            get => [goldGained, ironGained, gasGained, titaniumGained];
            set
            {
                goldGained = value[0];
                ironGained = value[1];
                gasGained = value[2];
                titaniumGained = value[3];
            }
        }

        public int[] Left
        {
            get => [goldLeft, ironLeft, gasLeft, titaniumLeft];
            set
            {
                goldLeft = value[0];
                ironLeft = value[1];
                gasLeft = value[2];
                titaniumLeft = value[3];
            }
        }

        bool hasSurrendered;

        /// <summary>How much of the base is in ruins, in whole percent. A base that has surrendered counts as destroyed.</summary>
        public int DestroyedPercent =>
            hasSurrendered ? 100
            : targetTotalHp > 0 ? (int)(currentHpSum / targetTotalHp * 100)
            : 0;

        public string[] MissionsNow => [mission_current_a, mission_current_b, mission_current_c];
        public int StarsNow => MissionsNow.Count(met => met == "Y");

        /// <summary>Adds a building of this kind to the count.</summary>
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

        /// <summary>Adds a guard of this kind to the count. Only campaign stages have missions about guards.</summary>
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

        /// <summary>Counts a fallen guard of this kind. Returns how many new stars that has won.</summary>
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
