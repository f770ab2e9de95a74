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

        // What was taken. Gained is the same as a list
        public int goldGained;
        public int ironGained;
        public int gasGained;
        public int titaniumGained;

        // What there is to take. Left is the same as a list
        public int goldLeft;
        public int ironLeft;
        public int gasLeft;
        public int titaniumLeft;

        public int medalGained;
        public int mat_spec_id = -1;
        public int mat_num;

        /// <summary>How much of each resource the stores took in at the end; none before that.</summary>
        public int[]? received;

        // Stars that are won for good, "Y" or "N"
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

        /// <summary>The losses by squad, as the server wants them.</summary>
        public Json deadUnit = Json.NewArray();

        /// <summary>The squads that were sent, and who of them is alive.</summary>
        public Json liveUnit = Json.NewArray();

        // Missions that were met in this battle, whatever was won before. MissionsNow is the same as a list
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

        /// <summary>The weight of all buildings that count.</summary>
        public float targetTotalHp;

        /// <summary>The weight of those that have fallen.</summary>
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

        /// <summary>The whole percents that lie in ruins.</summary>
        public int DestroyedPercent => targetTotalHp > 0 ? (int)(currentHpSum / targetTotalHp * 100) : 0;

        public string[] MissionsNow => [mission_current_a, mission_current_b, mission_current_c];
        public int StarsNow => MissionsNow.Count(met => met == "Y");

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
