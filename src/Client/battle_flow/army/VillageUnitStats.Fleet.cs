namespace Foothold.Client;

public sealed partial class VillageUnitStats
{
    /// <summary>Lays a ship at its berth in the harbour. Who asks for it keeps it.</summary>
    public static Building? PutShipOnMyDock(int specShipId, int slotIndex, Json? shipinfo)
    {
        if (qz_bundlemanager.GetSafePrefab($"Ship/Ship{specShipId:D2}_Village") is not { } template)
            return null;
        var ship = template.Make<Building>();
        var place = FieldScene.Berths[slotIndex];
        ship.Object.Position = place;
        ship.gridPosX = (int)place.X;
        ship.gridPosZ = (int)place.Z;
        ship.isMovable = false;
        ship.specId = specShipId;
        ship.infoJson = shipinfo;
        return ship;
    }
}
