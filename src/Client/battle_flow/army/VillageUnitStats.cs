namespace Foothold.Client;

/// <summary>The army that goes into battle, squad by squad, and the fleet in the harbour.</summary>
public sealed partial class VillageUnitStats : Component
{
    /// <summary>One kind of unit that goes ashore together.</summary>
    public sealed class UnitHolder
    {
        /// <summary>Its place in the deck, from 1 to 10; for a garrison the number of its building.</summary>
        public int uniqueIdBuilding;

        public int buildingSpecId = -1;
        public int unitSpecId = -1;
        public int lv;

        /// <summary>How many land, with those that equipment adds.</summary>
        public int count;

        /// <summary>How many of them there are at home.</summary>
        public int originalCount;

        public bool isAirdrop;
        public bool hasDroped;
        public UnitEquipStat? equipStat;
    }

    public static VillageUnitStats? instance => World.The<VillageUnitStats>();

    /// <summary>How many of each unit there are in all squads, by its number.</summary>
    public int[] RefreshTotalUnitCountFromAllBuilding()
    {
        var counts = new int[SpecUnit.GetAllSpecs().Max(row => row.id) + 1];
        var deck = UserData.instance!.GetUnitDeck();
        for (var slot = 1; slot <= 10; slot++)
            if (deck[$"id{slot}"].Int is >= 0 and var id && id < counts.Length)
                counts[id] += deck[$"n{slot}"].Int;
        return counts;
    }

    /// <summary>Somebody is still to come: called or not, on a boat or below a parachute.</summary>
    public static bool HasUnitsToDrop() => DropUnitButton.allUnitList.Exists(squad => squad.IsComing);
}
