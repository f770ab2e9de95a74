namespace Foothold.Client;

/// <summary>The loot of a battle: which buildings hold it, and how much has been taken.</summary>
public sealed partial class qz_battleresource
{
    sealed class SessionState
    {
        public string currentResRecord = "";
    }

    /// <summary>What has been taken so far, in the form used by recordings.</summary>
    public static ref string currentResRecord => ref Session.Now.Of<SessionState>().currentResRecord;

    /// <summary>Adds up what was taken, and shows what is left.</summary>
    public static void RefreshResources()
    {
        if (currentStageResource is not { } stage)
            return;
        var gained = stage.Gained = stage.Stolen;
        currentResRecord = string.Join('|', gained);
        instance.OrNull()?.ShowLoot(stage.Left, gained);
    }

    void ShowLoot(int[] all, int[] gained)
    {
        // The nation of the base only becomes known once the base is complete
        emblem?.Picture =
            currentStageResource is { isPVP: true } raid ? PeopleParts.PictureOf(raid.Opponent)
            : FieldScene.Side == "G" ? "marshal"
            : "officer";
        for (var type = 0; type < resItem.Length; type++)
            resItem[type].Show(Math.Max(0, all[type] - gained[type]), all[type] > 0 ? MathF.Min(1, (float)gained[type] / all[type]) : 0);
    }

    public sealed partial class BattleStageData
    {
        /// <summary>The amounts taken so far, by resource.</summary>
        public int[] Stolen => [.. Enumerable.Range(0, 4).Select(type => stealables.Sum(stealable => stealable.Stolen(type)))];

        /// <summary>Divides the loot of a raid among the buildings, once the base is complete.</summary>
        public void DevideResources()
        {
            var holders = Building.bldList.Where(building => building.level > 0).ToList();
            foreach (var producer in holders)
                producer.RefreshProduced();
            var loot = Loot.OfRaid(
                [.. holders.Select(holder => new Loot.Holder(holder.specBldInfo!, holder.level, holder.infoJson!.StoredAmount))],
                Left,
                UserData.instance!.GetRefId(SpecBuilding.exType.COM),
                SpecSteal.GetInfo
            );
            Left = loot.Pool;
            Place(loot, holders);
        }

        /// <summary>Divides the loot of a campaign stage among its buildings: whatever earlier attempts have left.</summary>
        public void DevideResourcesPVE()
        {
            var holders = Building.bldList.ToList();
            Place(Loot.OfStage([.. holders.Select(holder => holder.specId)], Left), holders);
        }

        static void Place(Loot loot, List<Building> holders)
        {
            foreach (var part in loot.Parts)
            {
                var stealable = new Stealable { bd_idx = holders[part.At].uniqueId, sType = (StealableType)part.Place };
                for (var type = 0; type < 4; type++)
                    stealable[type] = part.Amounts[type];
                holders[part.At].Loot.SetStealable(stealable);
            }
        }
    }
}
