namespace Foothold.Client;

/// <summary>The army that goes into battle, squad by squad, and the fleet in the harbour.</summary>
public sealed partial class VillageUnitStats : Component
{
    public sealed class UnitEquipStat
    {
        public int spec_unit_id;
        public float hp, def, defTrap, gasdamage, unitSize, toMan, toAC, toTank, damageShot, moveSpeed, tosteel, atkMinRange, atkMaxRange, damageRange, addDamage;
    }

    public sealed class UnitHolder
    {
        public int uniqueIdBuilding, buildingSpecId = -1, unitSpecId = -1, count, originalCount, lv;
        public bool isAirdrop, hasDroped;
        public List<Component>? unitbattles;
        public UnitEquipStat? equipStat;
    }

    public static VillageUnitStats? instance;

    public int[] techUnitLevel = [];

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }

    public void Init() => techUnitLevel = new int[SpecUnit.GetAllSpecs().Max(row => row.id) + 1];

    /// <summary>What the equipment of a unit adds, for the own side or the other one.</summary>
    public static UnitEquipStat? GetUnitEquipStat(int spec_unit_id, bool isMyData) => null;
    public void ReCalcUnitEquipStat(bool isMyData) { }
    public void DropUnit(Vector3 place) { }

    /// <summary>How many of each unit there are in all squads.</summary>
    public int[] RefreshTotalUnitCountFromAllBuilding()
    {
        var (counts, deck) = (new int[techUnitLevel.Length], UserData.instance!.GetUnitDeck());
        for (var slot = 1; slot <= 10; slot++)
            if (deck[$"id{slot}"].Int is >= 0 and var id && id < counts.Length) counts[id] += deck[$"n{slot}"].Int;
        return counts;
    }

    /// <summary>Lays a ship at its berth in the harbour.</summary>
    public Building? PutShipOnMyDock(int shipId, int slot, SceneObject? _)
    {
        if (qz_bundlemanager.GetSafePrefab($"Ship/Ship{shipId:D2}_Village") is not { } template) return null;
        var ship = template.Make<Building>();
        ship.Object.Position = FieldScene.Berths[slot];
        return ship;
    }
}
