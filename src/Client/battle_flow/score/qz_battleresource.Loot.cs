namespace Foothold.Client;

public sealed partial class qz_battleresource
{
    public sealed partial class BattleStageData
    {
        /// <summary>Once the base stands: each building gets what it holds for this attacker.</summary>
        public void DevideResources()
        {
            var holders = Building.bldList.Where(building => building.level > 0).ToList();
            foreach (var producer in holders)
                producer.RefreshProduced();
            var loot = Loot.OfRaid(
                [.. holders.Select(one => new Loot.Holder(one.specBldInfo!, one.level, one.infoJson!["res_hold"].Double))],
                [goldLeft, ironLeft, gasLeft, titaniumLeft],
                UserData.instance!.GetRefId(SpecBuilding.exType.COM),
                SpecSteal.GetInfo
            );
            goldLeft = loot.Pool[0];
            ironLeft = loot.Pool[1];
            gasLeft = loot.Pool[2];
            titaniumLeft = loot.Pool[3];
            Place(loot, holders);
        }

        /// <summary>A stage holds what earlier attempts have left.</summary>
        public void DevideResourcesPVE()
        {
            var holders = Building.bldList.ToList();
            Place(Loot.OfStage([.. holders.Select(one => one.specId)], [goldLeft, ironLeft, gasLeft, titaniumLeft]), holders);
        }

        static void Place(Loot loot, List<Building> holders)
        {
            foreach (var part in loot.Parts)
            {
                var stealable = new Stealable { bd_idx = holders[part.At].uniqueId, sType = (StealableType)part.Place };
                for (var type = 0; type < 4; type++)
                    stealable[type] = part.Amounts[type];
                holders[part.At].SetStealable(stealable);
            }
        }
    }
}
