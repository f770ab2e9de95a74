namespace Foothold.Client;

/// <summary>The army that goes into battle, squad by squad, and the fleet in the harbour.</summary>
public sealed partial class VillageUnitStats : Component
{
    /// <summary>A squad: units of one kind that go ashore together.</summary>
    public sealed class UnitHolder
    {
        /// <summary>Its place in the deck, from 1 to 10; for a garrison, the building's number.</summary>
        public int uniqueIdBuilding;

        public int buildingSpecId = -1;
        public int unitSpecId = -1;
        public int lv;

        /// <summary>How many land, including those added by equipment.</summary>
        public int count;

        /// <summary>How many of them are trained at home.</summary>
        public int originalCount;

        public bool isAirdrop;
        public bool hasDroped;
        public UnitEquipStat? equipStat;
    }

    public static VillageUnitStats? instance => World.The<VillageUnitStats>();

    /// <summary>The total of each unit across all squads, by unit number.</summary>
    public int[] RefreshTotalUnitCountFromAllBuilding()
    {
        var counts = new int[SpecUnit.GetAllSpecs().Max(row => row.id) + 1];
        var deck = UserData.instance!.GetUnitDeck();
        for (var slot = 1; slot <= 10; slot++)
            if (deck[$"id{slot}"].Int is >= 0 and var id && id < counts.Length)
                counts[id] += deck[$"n{slot}"].Int;
        return counts;
    }

    /// <summary>Whether somebody is still to come: selected or not, on a boat or under a parachute.</summary>
    public static bool HasUnitsToDrop() => DropUnitButton.allUnitList.Exists(squad => squad.IsComing);
}
