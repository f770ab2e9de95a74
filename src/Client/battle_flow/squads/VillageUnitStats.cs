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

        /// <summary>How many land, with those that equipment adds, and how many of them are there at home.</summary>
        public int count;
        public int originalCount;
        public bool isAirdrop;
        public bool hasDroped;
        public List<UnitBattle>? unitbattles;
        public UnitEquipStat? equipStat;
    }

    public static VillageUnitStats? instance;

    public int[] techUnitLevel = [];

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    public void Init()
    {
        techUnitLevel = new int[SpecUnit.GetAllSpecs().Max(row => row.id) + 1];
        myBoatUnits.Clear();
        myFallUnits.Clear();
        InitFleet();
    }

    /// <summary>How many of each unit there are in all squads.</summary>
    public int[] RefreshTotalUnitCountFromAllBuilding()
    {
        var counts = new int[techUnitLevel.Length];
        var deck = UserData.instance!.GetUnitDeck();
        for (var slot = 1; slot <= 10; slot++)
            if (deck[$"id{slot}"].Int is >= 0 and var id && id < counts.Length)
                counts[id] += deck[$"n{slot}"].Int;
        return counts;
    }
}
