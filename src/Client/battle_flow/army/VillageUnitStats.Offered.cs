namespace Foothold.Client;

/// <summary>More lists of the army and the fleet, for scenes.</summary>
public sealed partial class VillageUnitStats
{
    public sealed partial class UnitEquipStat
    {
        public void Reset()
        {
            foreach (var status in Enum.GetValues<SpecEquipParts.Status>())
                this[status] = 0;
        }
    }

    public Building?[] shipPlaceIndexObject => Array.ConvertAll(TFGrid.instance!.shipPosi, ship => ship.OrNull()?.Get<Building>());

    /// <summary>The energy of all ships at their berths, as <see cref="CalculateFinalSkills"/> last added it up.</summary>
    public int finalEnergy;

    /// <summary>
    /// The best level of each skill, as <see cref="CalculateFinalSkills"/> last found it; the index is the skill's type minus one.
    /// </summary>
    public int[] finalSkillLevels = [];

    /// <summary>The ship with the best level of each skill, in the same order.</summary>
    public MyShip?[] finalShipLink = [];

    /// <summary>Begins a fleet without ships, for the caller to fill. The player's own stays as it is.</summary>
    public void Init()
    {
        myShips = CreateShips(_ => 0);
        shipPlaceIndex = [.. Enumerable.Repeat(-1, SpecShip.dockCount)];
        CalculateFinalSkills();
    }

    public void SetAllShipLevels(int[] shipLevels)
    {
        var ships = myShips;
        foreach (var (id, level) in shipLevels.Index())
            ships[id].shipLevel = level;
        myShips = ships;
    }

    public void SetAllShipSkills() => Array.ForEach(myShips, ship => SetShipSkill(ship, ship.shipSpecId));

    /// <summary>Adds up the energy of the ships at their berths, and finds the best ship for each skill.</summary>
    public void CalculateFinalSkills()
    {
        finalEnergy = 0;
        finalSkillLevels = new int[SpecSkill.GetSpec().Length];
        finalShipLink = new MyShip?[finalSkillLevels.Length];
        var ships = myShips;
        // A berth may be assigned to a ship that isn't built yet
        foreach (var ship in shipPlaceIndex.Where(id => id >= 0).Select(id => ships[id]).Where(ship => ship.shipLevel > 0))
        {
            finalEnergy += ship.energy;
            foreach (var (type, level) in ship.skillTypes.Zip(ship.skillLevels))
            {
                var skill = (int)type - 1;
                if (skill < 0 || skill >= finalSkillLevels.Length)
                    Log.Error($"Ship {ship.shipSpecId} has an unknown skill: {type}");
                else if (level > finalSkillLevels[skill])
                    (finalSkillLevels[skill], finalShipLink[skill]) = (level, ship);
            }
        }
    }

    /// <summary>Removes the ship at a berth from the harbour.</summary>
    public void RemoveShipOnDock(int slotIndex)
    {
        ref var ship = ref TFGrid.instance!.shipPosi[slotIndex];
        if (ship.OrNull()?.Get<Building>() is { } building)
            Building.shipList.Remove(building);
        ship.OrNull()?.Destroy();
        ship = null;
    }

    /// <summary>The player's squads in barracks.</summary>
    public List<UnitHolder> myBoatUnits => HeldBy(SpecBuilding.exType.BAR);

    /// <summary>The player's squads in hangars, which come by air.</summary>
    public List<UnitHolder> myFallUnits => HeldBy(SpecBuilding.exType.TRN);

    static List<UnitHolder> HeldBy(SpecBuilding.exType kind)
    {
        var user = UserData.instance!;
        var barracks = user.GetBarrackData().Where(record => SpecBuilding.GetSpec(record.BuildingType).ex_type == kind);
        var squads = barracks.Select(record => user.MakeUnitHolder(record, true)).ToList();
        squads.ForEach(squad => squad.isAirdrop = kind == SpecBuilding.exType.TRN);
        return squads;
    }

    /// <summary>The squad that a barracks or hangar holds. Null for other buildings.</summary>
    public UnitHolder? GetOrCreateHolder(int buildingSpecId, int uniqueIdBuilding) =>
        myBoatUnits.Concat(myFallUnits).FirstOrDefault(squad => squad.uniqueIdBuilding == uniqueIdBuilding);

    public int[] totalUnitCount => RefreshTotalUnitCountFromAllBuilding();

    public static void AddUnitCount(UnitHolder holder, int amount) => holder.count += amount;

    public static void MinusUnitCount(UnitHolder holder, int amount) => holder.count -= amount;

    public static void SetUnitCount(UnitHolder holder, int amount) => holder.count = amount;

    public static void DropUnit(Vector3 worldPos, bool flag) => DropUnit(worldPos);
}
