namespace Foothold.Client;

public sealed partial class VillageUnitStats
{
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
