namespace Foothold.Client;

public sealed partial class qz_battleresource
{
    public sealed partial class BattleStageData
    {
        /// <summary>Adds a squad that goes ashore.</summary>
        /// <param name="counts">The number of soldiers, including those added by equipment.</param>
        public void SetLiveUnit(int unitspecid, int bd_idx, int originalCount, int counts)
        {
            if (Squad(liveUnit, "slot", bd_idx) is { } known)
            {
                known["id"] = unitspecid;
                known.Sent += originalCount;
                known.Landed += counts;
                known.Survivors += counts;
            }
            else
            {
                var squad = Json.NewObject();
                squad["slot"] = bd_idx;
                squad["id"] = unitspecid;
                squad.Sent = originalCount;
                squad.Landed = counts;
                squad.Survivors = counts;
                liveUnit.Add(squad);
            }
        }

        public void SetDeadUnit(int bd_idx, int counts)
        {
            if (Squad(liveUnit, "slot", bd_idx) is { } squad)
                squad.Survivors = Math.Max(0, squad.Survivors - counts);
        }

        public void AddDeadUnit(int unitspecid, int bd_idx, int counts)
        {
            if (Squad(deadUnit, "bd_idx", bd_idx) is { } known)
            {
                known["id"] = unitspecid;
                known.Fallen += counts;
            }
            else
            {
                var squad = Json.NewObject();
                squad.UniqueId = bd_idx;
                squad["id"] = unitspecid;
                squad.Fallen = counts;
                deadUnit.Add(squad);
            }
        }

        static Json? Squad(Json list, string key, int number)
        {
            foreach (var squad in list)
                if (squad[key].Int == number)
                    return squad;
            return null;
        }
    }
}
