namespace Foothold.Client;

/// <summary>Buys and places a building once the player has confirmed its place.</summary>
public sealed partial class BuildingEditMode
{
    const int GuardTab = 3;

    public void OnButtonBuild()
    {
        if (villCamera.grabObject.OrNull()?.Get<Building>() is not { } building)
        {
            HideBuildFollowUI();
            return;
        }
        if (!building.isValid)
        {
            PopUp.ShowAlert(Lang.Get("ui_popup_error_bldposition_msg"));
            return;
        }
        var row = building.specBldInfo!;
        var price = row.Price(0);
        building.infoJson = Json.NewObject();
        building.infoJson.BuildingType = row.id;
        VillageMain.res!.Pay(
            price,
            isByCash =>
            {
                building.AwaitPermission();
                if (row.is_obj == 1)
                    SendObject(building, row);
                else
                    ud.BuildingBuild(building, price, answer => OnBuilt(answer, building, row, isByCash), isByCash);
            }
        );
    }

    void OnBuilt(WWWHelper.Res answer, Building building, SpecBuilding.Info row, int isByCash)
    {
        // The player may have left the village; the building will be there when they come back
        if (building.IsDestroyed)
            return;
        building.EndWait();
        // Whether the player has begun to do something else while the server was being asked
        var isBusy =
            villCamera.grabObject.Exists()
            || Building.selectedBuilding.Exists()
            || World.Interface.FrontWindowBelow(Screens.Messages) is not null;
        if (answer.IsRefused)
        {
            building.Withdraw();
            // The player may try again, perhaps when a builder is free
            if (!isBusy)
                StartBuildAt(building.Object.Position, row, building.Object.Position);
            return;
        }
        DoBuild(building, row);
        // Wire and mines are placed in rows, so the next piece is offered at once
        var comesInRows = row.btn_type == SpecBuilding.btnType.DFO || row.ex_type == SpecBuilding.exType.MIN;
        var isEnough = isByCash == 1 && VillageMain.DEV_underDevMode;
        if (isBusy)
            return;
        if (comesInRows && !isEnough && TFUtil.CheckCanBuild(row, GuardTab))
            StartBuildAt(building.NextInRow, row, building.Object.Position);
        else
            // The building's own buttons may appear where the mouse rests
            World.Interface.TurnPage();
    }

    public void DoBuild(Building bld, SpecBuilding.Info specInfo)
    {
        if (!bld.PlaceBuilding(false, true))
            return;
        bld.infoJson!.CellX = bld.gridPosX;
        bld.infoJson.CellZ = bld.gridPosZ;
        bld.uniqueId = bld.infoJson.UniqueId;
        bld.isInstalled = true;
        bld.SetUpgrade(1, specInfo.costTime[0], 1, specInfo.id);
        if (specInfo.ex_type == SpecBuilding.exType.BAR)
            VillageMain.instance!.SetBarracks();
    }

    /// <summary>Adds a tree or a rock to the stage that developers are editing.</summary>
    static void SendObject(Building building, SpecBuilding.Info row) =>
        WWWHelper.PostQueue(
            "DevPveEditor/AddVillObj",
            new()
            {
                ObstacleType = row.id,
                ["obj_lv"] = building.level,
                CellX = building.gridPosX,
                CellZ = building.gridPosZ,
            },
            answer =>
            {
                building.EndWait();
                DoBuildVillObj(building, row, answer.data);
            },
            _ =>
            {
                building.EndWait();
                building.Withdraw();
            },
            building
        );

    public static void DoBuildVillObj(Building bld, SpecBuilding.Info specInfo, Json fromServerInfo)
    {
        if (bld.PlaceBuilding(false, true))
            bld.treeOnlyData = fromServerInfo.Obstacles[0];
        else
            Log.Error($"There is no place for {specInfo.name}");
    }
}
