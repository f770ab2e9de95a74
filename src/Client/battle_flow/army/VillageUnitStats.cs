namespace Foothold.Client;

/// <summary>The army that goes into battle, squad by squad, and the fleet in the harbour.</summary>
public sealed partial class VillageUnitStats : Component
{
    /// <summary>A squad: units of one kind that go ashore together.</summary>
    public sealed class UnitHolder
    {
        /// <summary>The squad's place in the deck, from 1 to 10. For a garrison, the number of its building.</summary>
        public int uniqueIdBuilding;

        public int buildingSpecId = -1;
        public int unitSpecId = -1;
        public int lv;

        /// <summary>How many units land, including those added by equipment.</summary>
        public int count;

        /// <summary>How many units were trained, without those added by equipment.</summary>
        public int originalCount;

        public bool isAirdrop;
        public bool hasDroped;
        public UnitEquipStat? equipStat;
    }

    public static VillageUnitStats? instance => World.The<VillageUnitStats>();

    /// <summary>The levels of all units, by unit number.</summary>
    public int[] techUnitLevel => [.. SpecUnit.GetAllSpecs().Select(row => UserData.instance!.GetUnitTechLevel(row.id))];

    /// <summary>Counts the units of each kind in all squads, by unit number.</summary>
    public int[] RefreshTotalUnitCountFromAllBuilding()
    {
        var counts = new int[SpecUnit.GetAllSpecs().Max(row => row.id) + 1];
        var deck = UserData.instance!.GetUnitDeck();
        for (var slot = 1; slot <= UserData.Squads; slot++)
            if (deck[$"id{slot}"].Int is >= 0 and var id && id < counts.Length)
                counts[id] += deck[$"n{slot}"].Int;
        return counts;
    }

    /// <summary>
    /// Whether any soldiers have yet to land. They may still wait for their order, or be on a boat or under a parachute.
    /// </summary>
    public static bool HasUnitsToDrop() => DropUnitButton.allUnitList.Exists(squad => squad.IsComing);
}
