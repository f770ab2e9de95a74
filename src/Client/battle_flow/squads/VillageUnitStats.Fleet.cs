namespace Foothold.Client;

/// <summary>The fleet: who lies in the harbour, and what all of them together can do.</summary>
public sealed partial class VillageUnitStats
{
    /// <summary>One kind of ship that the player may have.</summary>
    public sealed class MyShip
    {
        public int shipSpecId;
        public int shipLevel;
        public int energy;
        public string name = "";
        public string uniqueId = "";
        public SpecSkill.SkillType[] skillTypes = [];

        /// <summary>In the order of its skills.</summary>
        public int[] skillLevels = [];
    }

    /// <summary>The ship at each berth; -1 is none.</summary>
    public readonly int[] shipPlaceIndex = [-1, -1, -1, -1];
    public readonly Building?[] shipPlaceIndexObject = new Building?[SpecShip.dockCount];

    /// <summary>By the number of the ship.</summary>
    public MyShip[] myShips = [];

    /// <summary>By the type of the skill less one: who does it best, and at what level.</summary>
    public MyShip?[] finalShipLink = [];
    public int[] finalSkillLevels = [];
    public int finalEnergy;

    void InitFleet()
    {
        Array.Fill(shipPlaceIndex, -1);
        Array.Clear(shipPlaceIndexObject);
        myShips = [.. Enumerable.Range(0, SpecShip.GetSpecCount()).Select(id => new MyShip { shipSpecId = id })];
        finalShipLink = new MyShip?[SpecSkill.GetSpec().Count()];
        finalSkillLevels = new int[SpecSkill.GetSpec().Count()];
        finalEnergy = 0;
    }

    public void SetAllShipLevels(int[] shipLevels)
    {
        for (var id = 0; id < shipLevels.Length; id++)
            myShips[id].shipLevel = shipLevels[id];
    }

    public void SetAllShipSkills()
    {
        foreach (var ship in myShips)
            if (ship.shipLevel > 0)
                SetShipSkill(ship, ship.shipSpecId);
    }

    /// <summary>What a ship can do at its level.</summary>
    public static void SetShipSkill(MyShip myShip, int shipSpecId)
    {
        if (myShip.shipLevel < 1)
        {
            Log.Error($"Ship {shipSpecId} has no level");
            return;
        }
        var row = SpecShip.GetSpecWithId(shipSpecId);
        var skills = row
            .skills.Zip(row.skillLevels, (type, levels) => (Type: type, Level: levels.At(myShip.shipLevel - 1)))
            .Where(skill => skill.Level > 0)
            .ToArray();
        myShip.shipSpecId = shipSpecId;
        myShip.name = row.name ?? "";
        myShip.uniqueId = row.uniqueId ?? "";
        myShip.energy = row.Energy(myShip.shipLevel);
        myShip.skillTypes = [.. skills.Select(skill => skill.Type)];
        myShip.skillLevels = [.. skills.Select(skill => skill.Level)];
    }

    /// <summary>Of two ships with one skill the better one counts, and of two alike the first.</summary>
    public void CalculateFinalSkills()
    {
        finalEnergy = 0;
        Array.Clear(finalSkillLevels);
        Array.Clear(finalShipLink);
        foreach (var id in shipPlaceIndex)
        {
            if (id < 0)
                continue;
            var ship = myShips[id];
            if (ship.shipLevel < 1)
            {
                Log.Error($"Ship {id} lies in the harbour and has no level");
                continue;
            }
            finalEnergy += ship.energy;
            for (var i = 0; i < ship.skillTypes.Length; i++)
            {
                var place = (int)ship.skillTypes[i] - 1;
                if (place < 0 || place >= finalSkillLevels.Length)
                    Log.Error($"Ship {id} has a skill that nobody knows: {ship.skillTypes[i]}");
                else if (ship.skillLevels[i] > finalSkillLevels[place])
                {
                    finalSkillLevels[place] = ship.skillLevels[i];
                    finalShipLink[place] = ship;
                }
            }
        }
    }

    /// <summary>Lays a ship at its berth in the harbour. Who asks for it keeps it.</summary>
    public static Building? PutShipOnMyDock(int specShipId, int slotIndex, Json? shipinfo)
    {
        if (qz_bundlemanager.GetSafePrefab($"Ship/Ship{specShipId:D2}_Village") is not { } template)
            return null;
        var ship = template.Make<Building>();
        var place = ship.Object.Position = FieldScene.Berths[slotIndex];
        ship.gridPosX = (int)place.X;
        ship.gridPosZ = (int)place.Z;
        ship.isMovable = false;
        ship.specId = specShipId;
        ship.infoJson = shipinfo;
        return ship;
    }

    public void RemoveShipOnDock(int slotIndex)
    {
        if (shipPlaceIndexObject[slotIndex].OrNone() is not { } ship)
        {
            Log.Error($"No ship lies at berth {slotIndex}");
            return;
        }
        Building.bldList.Remove(ship);
        shipPlaceIndexObject[slotIndex] = null;
        ship.Object.Destroy();
    }
}
