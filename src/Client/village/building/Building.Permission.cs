namespace Foothold.Client;

/// <summary>A place is taken at once, and given back if the server says no.</summary>
public sealed partial class Building
{
    /// <summary>The sign of those that wait for the server.</summary>
    public SceneObject? wifi;

    bool TakesCells => specBldInfo!.ex_type != SpecBuilding.exType.AIR;

    public void GetWifi()
    {
        if (wifi.Exists())
            return;
        wifi = qz_bundlemanager.GetSafePrefab("UI_2/Resource Wifi01")!.Make(um!.worldEntityBucket);
        wifi.Need<UI_Fixing>().Init(Object, true, OverRoof);
    }

    /// <summary>The server has answered.</summary>
    public void EndWait()
    {
        wifi.OrNone()?.Destroy();
        wifi = null;
    }

    /// <summary>Its place is picked and the server is asked. It stands there meanwhile, and the player's hand is free.</summary>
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

    /// <summary>It may not stand there.</summary>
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

    /// <summary>Trees and rocks are only moved by developers, who edit a stage.</summary>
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

    /// <summary>The server knows it in its old place, so there it goes, unless something else stands there by now.</summary>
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
