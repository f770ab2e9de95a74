namespace Foothold.Client;

/// <summary>
/// Asks the server for a building's place. The building takes it at once, and gives it back if the server refuses.
/// </summary>
public sealed partial class Building
{
    /// <summary>The sign over a building that is waiting for the server.</summary>
    public SceneObject? wifi;

    /// <summary>The building's cell on the server, while it hasn't answered all moves yet.</summary>
    Vector3 knownPlace;
    int movesUnderWay;

    bool TakesCells => specBldInfo!.ex_type != SpecBuilding.exType.AIR;

    public void GetWifi()
    {
        if (wifi.Exists())
            return;
        wifi = qz_bundlemanager.GetSafePrefab("UI_2/Resource Wifi01")!.Make(um!.worldEntityBucket);
        wifi.Require<UI_Fixing>().Init(Object, true, OverRoof);
    }

    /// <summary>Removes the waiting sign: the server has answered.</summary>
    public void EndWait()
    {
        wifi.OrNull()?.Destroy();
        wifi = null;
    }

    /// <summary>
    /// Leaves the building in its chosen place while the server is being asked. The player's hand is free in the meantime.
    /// </summary>
    public void AwaitPermission()
    {
        if (TakesCells)
            SetBoundingGrids();
        Release();
        UnsetSelectionState();
        Sound("place");
        canUpgrade = false;
        GetWifi();
    }

    /// <summary>Removes the building, because the server refused its place.</summary>
    public void Withdraw()
    {
        if (TakesCells)
            FreeCells();
        Object.Destroy();
    }

    void SendMove(Vector3 from)
    {
        if (treeOnlyData?.Has("bd_idx") == true)
        {
            SendObstacleMove(treeOnlyData);
            return;
        }
        if (movesUnderWay == 0)
            knownPlace = from;
        movesUnderWay++;
        var to = new Vector3(gridPosX, 0, gridPosZ);
        ud!.BuildingMove(
            this,
            answer =>
            {
                movesUnderWay--;
                if (!answer.IsRefused)
                    knownPlace = to;
                // If the player has moved the building again since then, the next answer decides
                else if (movesUnderWay == 0)
                    ReturnTo(knownPlace);
            }
        );
    }

    /// <summary>Sends the new place of a tree or rock, which only developers can move when they edit a stage.</summary>
    void SendObstacleMove(Json record) =>
        WWWHelper.PostQueue(
            "DevPveEditor/VillObjMove",
            new()
            {
                UniqueId = record.UniqueId,
                ["obj_lv"] = record.Level,
                CellX = gridPosX,
                CellZ = gridPosZ,
            }
        );

    /// <summary>Moves the building back to where it is for the server, unless something else is there by now.</summary>
    void ReturnTo(Vector3 from)
    {
        if (IsDestroyed)
        {
            // The player is on another field. When they come home, the building is created from its record
            infoJson!.CellX = (int)from.X;
            infoJson.CellZ = (int)from.Z;
            return;
        }
        if (hasLifted)
            return;
        FreeCells();
        if (CellsAt((int)from.X, (int)from.Z).IsFree)
            ForcePosition(from);
        SetBoundingGrids();
        infoJson!.CellX = gridPosX;
        infoJson.CellZ = gridPosZ;
    }
}
