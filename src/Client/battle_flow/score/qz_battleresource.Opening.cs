namespace Foothold.Client;

public sealed partial class qz_battleresource
{
    /// <summary>Creates the record for the start of a battle.</summary>
    public sealed partial class BattleStageData
    {
        /// <summary>Prepares the record for a battle against another player.</summary>
        public void InitPVP(Json opposite_info)
        {
            FlushTargets();
            destroyeableCounts = [];
            isInitWithData = false;
            spec_mission_a = Mission("PVPM010101");
            spec_mission_b = Mission("PVPM010102");
            spec_mission_c = Mission("PVPM010103");
            var user = opposite_info.User;
            Left = ResourcesOf(user);
            Gained = new int[4];
            mission_a = mission_b = mission_c = No;
            opponent_name = user.Nick;
            opponent_account_index = $"{user.Account}";
            opponent_level = user.Level;
            opponent_shard_idx = $"{opposite_info.Shard}";
            opponent_user_idx = $"{user.UserId}";
            opponent_medals = World.Current.CosmeticDice.Between(1, 800);
        }

        /// <summary>Prepares the record for a campaign stage.</summary>
        /// <param name="progress">The player's record of this stage. Null if they never fought here.</param>
        public void Init(Json? progress, qz_pvedata.PVEStageSpec stage)
        {
            FlushTargets();
            spec_mission_a = Mission(stage.mission_a);
            spec_mission_b = Mission(stage.mission_b);
            spec_mission_c = Mission(stage.mission_c);
            mat_spec_id = stage.item_id;
            mat_num = stage.item_num;
            isInitWithData = progress is not null;
            int[] all = [stage.res_0, stage.res_1, stage.res_2, stage.res_3];
            Gained = progress is null ? new int[4] : ResourcesOf(progress);
            Left = [.. all.Zip(Gained, (whole, taken) => whole - taken)];
            if (progress is null)
                return;
            mission_a = progress["mission_a"].Text;
            mission_b = progress["mission_b"].Text;
            mission_c = progress["mission_c"].Text;
            clear_yn = progress["clear_yn"].Text;
            wasWon = clear_yn == "Y";
        }

        /// <summary>Reads the amounts of the four resources in the record of a player or a stage.</summary>
        internal static int[] ResourcesOf(Json record) => [.. Enumerable.Range(0, 4).Select(type => record[$"res_{type}"].Int)];

        static qz_pvedata.MissionSpec? Mission(string id)
        {
            if (qz_pvedata.GetMissionSpec(id) is { } row)
                return row;
            Log.Warning($"Unknown mission: {id}");
            return null;
        }

        public void FlushTargets()
        {
            stealables = [];
            missionBuilding = [];
            missionUnit = [];
            missionUnitTotalCounts = missionUnitCurrentKills = 0;
            targetTotalHp = currentHpSum = 0;
        }

        /// <summary>Gives the attacker all stars and all loot, because the base surrenders.</summary>
        public void Surrender()
        {
            hasSurrendered = true;
            mission_current_a = mission_current_b = mission_current_c = "Y";
            mission_a = mission_b = mission_c = "Y";
            MissionStar.instance.OrNull()?.SetStar();
            for (var line = 0; line < 3; line++)
                instance.OrNull()?.ShowAchieved(line);
            instance.OrNull()?.ShowDestroyed();
            Gained = [.. Gained.Zip(Left, (taken, more) => taken + more)];
            Left = new int[4];
        }
    }
}
