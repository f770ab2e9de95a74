namespace Foothold.Client;

/// <summary>The fleet as lists: the player's own, unless a scene has set another one. Battles don't read them.</summary>
public sealed partial class VillageUnitStats
{
    /// <summary>A kind of ship, and what it brings into battle at its level.</summary>
    public sealed class MyShip
    {
        public int shipSpecId;
        public string name = "";
        public string uniqueId = "";

        /// <summary>0 if there is no such ship.</summary>
        public int shipLevel;
        public int energy;
        public SpecSkill.SkillType[] skillTypes = [];

        /// <summary>The level of each skill, in the same order.</summary>
        public int[] skillLevels = [];
    }

    /// <summary>All kinds of ships, by ship number.</summary>
    public MyShip[] myShips
    {
        get => field ?? CreateShips(id => UserData.instance!.GetMyShipLevel(id));
        private set;
    }

    /// <summary>The number of the ship at each berth; -1 for none.</summary>
    public int[] shipPlaceIndex
    {
        get => field ?? UserData.instance!.MyShipArrange();
        private set;
    }

    static MyShip[] CreateShips(Func<int, int> levelOf)
    {
        var ships = new MyShip[SpecShip.GetSpecCount()];
        for (var id = 0; id < ships.Length; id++)
        {
            ships[id] = new() { shipSpecId = id, shipLevel = Math.Max(0, levelOf(id)) };
            SetShipSkill(ships[id], id);
        }
        return ships;
    }

    /// <summary>Fills in a ship's names, its energy and its skills, if it has a level.</summary>
    public static void SetShipSkill(MyShip myShip, int shipSpecId)
    {
        if (myShip.shipLevel < 1)
            return;
        var row = SpecShip.GetSpecWithId(shipSpecId);
        var skills = SpecShip.GetSkillLv(shipSpecId, myShip.shipLevel);
        myShip.shipSpecId = shipSpecId;
        myShip.name = row.name ?? "";
        myShip.uniqueId = row.uniqueId ?? "";
        myShip.energy = row.Energy(myShip.shipLevel);
        myShip.skillTypes = [.. skills.Keys];
        myShip.skillLevels = [.. skills.Values.Select(skill => skill[0])];
    }

    /// <summary>Puts a ship at its berth in the harbour. The caller owns the result.</summary>
    public static Building? PutShipOnMyDock(int specShipId, int slotIndex, Json? shipinfo)
    {
        if (qz_bundlemanager.GetSafePrefab($"Ship/Ship{specShipId:D2}_Village") is not { } template)
            return null;
        var ship = template.Make<Building>();
        var position = FieldScene.Berths[slotIndex];
        ship.Object.Position = position;
        ship.gridPosX = (int)position.X;
        ship.gridPosZ = (int)position.Z;
        ship.isMovable = false;
        ship.specId = specShipId;
        ship.infoJson = shipinfo;
        return ship;
    }
}
