namespace Foothold.Client;

/// <summary>A place is taken at once, and given back if the server refuses.</summary>
public sealed partial class Building
{
    /// <summary>Marks buildings that are waiting for the server.</summary>
    public SceneObject? wifi;

    bool TakesCells => specBldInfo!.ex_type != SpecBuilding.exType.AIR;

    public void GetWifi()
    {
        if (wifi.Exists())
            return;
        wifi = qz_bundlemanager.GetSafePrefab("UI_2/Resource Wifi01")!.Make(um!.worldEntityBucket);
        wifi.Require<UI_Fixing>().Init(Object, true, OverRoof);
    }

    /// <summary>The server has answered.</summary>
    public void EndWait()
    {
        wifi.OrNull()?.Destroy();
        wifi = null;
    }

    /// <summary>
    /// Its place has been chosen and the server is being asked. It stands there in the meantime, and the player's hand is
    /// free.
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

    /// <summary>The server refused the place.</summary>
    public void Withdraw()
    {
        if (TakesCells)
            FreeCells();
        Object.Destroy();
    }

    void SendMove(Vector3 from)
    {
        if (treeOnlyData?.Has("bd_idx") == true)
            SendObstacleMove(treeOnlyData);
        else
            ud!.BuildingMove(
                this,
                answer =>
                {
                    if (answer.IsRefused)
                        ReturnTo(from);
                }
            );
    }

    /// <summary>Only developers move trees and rocks, when editing a stage.</summary>
    void SendObstacleMove(Json record) =>
        WWWHelper.PostQueue(
            "DevPveEditor/VillObjMove",
            new()
            {
                ["bd_idx"] = record["bd_idx"],
                ["obj_lv"] = record["lv"],
                ["pos_x"] = gridPosX,
                ["pos_z"] = gridPosZ,
            }
        );

    /// <summary>The server has it in its old place, so it goes back there, unless something else is there by now.</summary>
    void ReturnTo(Vector3 from)
    {
        if (IsDestroyed)
        {
            // The player is elsewhere. When he comes home, it is built from its record
            infoJson!["pos_x"] = (int)from.X;
            infoJson["pos_z"] = (int)from.Z;
            return;
        }
        if (hasLifted)
            return;
        FreeCells();
        if (CellsAt((int)from.X, (int)from.Z).IsFree)
            ForcePosition(from);
        SetBoundingGrids();
        infoJson!["pos_x"] = gridPosX;
        infoJson["pos_z"] = gridPosZ;
    }
}
