namespace Foothold.Client;

/// <summary>Something new: the player picks its place, pays, and the work begins.</summary>
public sealed partial class BuildingEditMode : Component
{
    const int WireAlong = 49;
    const int WireAcross = 50;

    /// <summary>The cells, shown while a place is picked.</summary>
    public static readonly Template Grid = new(
        "GroundGrid_50x50",
        root =>
        {
            root.LocalPosition = new(TFGrid.mapWidth / 2f - .5f, 0, TFGrid.mapHeight / 2f - .5f);
            root.Add<GroundMark>(mark =>
            {
                mark.Shape = GroundMark.Grid(TFGrid.mapWidth, TFGrid.mapHeight);
                mark.Line = SkiaSharp.SKColors.White.Fade(.28f);
                mark.Width = .04f;
            });
        }
    );

    public static BuildingEditMode? instance;
    public static int workingShipId = -1;
    public static int maxShipWorker = 1;
    public static int busyBldWorker;
    public static int busyShipWorker;
    public static bool initialized;

    public SceneObject? groundGrid;
    public SceneObject? selectedBuilding;
    public SceneObject? currentBuild;
    public SceneObject? buildFollowUI;
    public SceneObject? followTransform;
    public VillageCamera villCamera = null!;
    public UserData ud = null!;

    protected override void OnCreated()
    {
        instance = this;
        ud = UserData.instance!;
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    public void Init()
    {
        villCamera = VillageCamera.instance!;
        groundGrid ??= qz_bundlemanager.GetSafePrefab("GroundGrid_50x50")!.Make(Object);
        groundGrid.Active = false;
        initialized = true;
    }

    /// <summary>How many buildings can be worked on at a time.</summary>
    public static int maxBldWorker => UserData.instance!.GetScv()["open_cnt"].Int;

    public static void ResetState()
    {
        maxShipWorker = 1;
        busyBldWorker = 0;
        busyShipWorker = 0;
    }

    /// <param name="isSwapping">It belongs beside the last one.</param>
    public void StartBuild(int type, int specId, bool isSwapping)
    {
        if (Building.isInstallMode)
            OnButtonCancelBuild();
        var row = SpecBuilding.GetSpec(specId);
        if (TFGrid.GetBuildingPrefab(specId) is not { } template)
            return;
        var made = template.Make<Building>();
        made.specBldInfo = row;
        made.level = 1;
        made.uniqueId = 0;
        made.specId = specId;
        made.SetLevelVariation(1);
        if (row.destructable)
            made.maxHp = row.hp[0];
        made.hp = made.maxHp;
        made.isMovable = row.movable;
        made.OnClick(Vector2.Zero);
        made.Object.SetLayer(Layers.Selected);
        made.HideMenu();
        Building.SetInstallMode(true);
        var middle = villCamera.villViewCamera.ToScreen(villCamera.cameraPivot.Position);
        if (FixedPlace(row) is { } place)
        {
            made.isMovable = false;
            made.isValid = true;
            made.ForcePosition(place);
        }
        else if (!made.FindAvailableGrid(isSwapping ? currentBuild.OrNone() : null))
            made.OnDrag(middle, false);
        currentBuild = made.Object;
        if (!made.isMovable)
            villCamera.grabObject = made.Object;
        villCamera.FocusOn(made.Object.Position);
        SetBuildFollowUI(row.btn_type == SpecBuilding.btnType.DFO ? made : null);
        villCamera.SetTouchedObject(made.Object);
        villCamera.SetTouchedBuilding(made);
    }

    /// <summary>The harbour, the airfield and the yards have places of their own.</summary>
    Vector3? FixedPlace(SpecBuilding.Info row)
    {
        var places = FixedPlaces.Of(row.ex_type);
        if (places.Length == 0)
            return null;
        var (x, z) = places[Math.Min(ud.GetUidBuildingCount(row.id), places.Length - 1)];
        return new(x, 0, z);
    }

    public void SetBuildFollowUI(Building? bld)
    {
        if (villCamera.grabObject.OrNone() is not { } grabbed)
            return;
        followTransform = grabbed;
        buildFollowUI ??= qz_bundlemanager.GetSafePrefab("UI New/Build Confirm")!.Make(UI_Manager.inst!.confirmLayer);
        buildFollowUI.Active = true;
        buildFollowUI.Need<UI_Fixing>().Init(grabbed, true);
        var keys = buildFollowUI.Need<UI_BuildFollow>();
        keys.OnCompleteCallback = OnButtonBuild;
        keys.OnCancelCallback = OnButtonCancelBuild;
        keys.OnSwapCallback = bld is null ? null : () => SwapPrefab(bld);
        keys.swapbutton.Active = bld is not null;
        qz_tutorialmanager.instance.OrNone()?.AddObject(keys.OKBUtton, "BUILD_LAND_CONFIRM");
        PopOutAni(keys.face);
    }

    public void PopOutAni(SceneObject ui)
    {
        World.Tweens.Stop(ui);
        ui.LocalScale = new(0.1f);
        World.Tweens.Scale(ui).To(Vector3.One, 0.33, Ease.OutBack);
    }

    public void HideBuildFollowUI()
    {
        if (buildFollowUI.Exists())
            buildFollowUI.Active = false;
    }

    public void OnButtonCancelBuild()
    {
        if (villCamera.grabObject.OrNone()?.Get<Building>() is { } grabbed)
        {
            grabbed.CancelPlacing();
            grabbed.UnsetSelectionState();
        }
        HideBuildFollowUI();
    }

    public void SwapPrefab(Building bld)
    {
        var row = bld.specBldInfo!;
        var id = bld.specId == WireAlong ? WireAcross : WireAlong;
        var place = currentBuild = new SceneObject("Place") { Position = bld.Object.Position };
        OnButtonCancelBuild();
        StartBuild(row.type, id, true);
        place.Destroy();
    }

    public void OnButtonBuild()
    {
        if (villCamera.grabObject.OrNone()?.Get<Building>() is not { } building)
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
        building.infoJson["spec_bld_id"] = row.id;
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

    static void SendObject(Building building, SpecBuilding.Info row) =>
        WWWHelper.PostQueue(
            "DevPveEditor/AddVillObj",
            new()
            {
                ["spec_id"] = row.id,
                ["obj_lv"] = building.level,
                ["pos_x"] = building.gridPosX,
                ["pos_z"] = building.gridPosZ,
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

    void OnBuilt(WWWHelper.Res answer, Building building, SpecBuilding.Info row, int isByCash)
    {
        // The player may have left the village; it is there when he comes back
        if (building.IsDestroyed)
            return;
        building.EndWait();
        if (answer.IsRefused)
        {
            building.Withdraw();
            return;
        }
        DoBuild(building, row);
        if (villCamera.grabObject.Exists())
            return;
        if (
            isByCash == 1 && VillageMain.DEV_underDevMode
            || row.btn_type != SpecBuilding.btnType.DFO && row.ex_type != SpecBuilding.exType.MIN
        )
            return;
        // Wire and mines come in rows: the next piece is offered at once
        var centre = Math.Max(1, ud.GetRefId(SpecBuilding.exType.COM));
        var limit = centre <= row.refCount.Length ? row.refCount[centre - 1] : 0;
        var count = row.id is WireAlong or WireAcross
            ? ud.GetUidBuildingCount(WireAlong) + ud.GetUidBuildingCount(WireAcross)
            : ud.GetUidBuildingCount(row.id);
        if (count < limit)
            StartBuild(row.type, row.id, true);
    }

    public void DoBuild(Building bld, SpecBuilding.Info specInfo)
    {
        if (!bld.PlaceBuilding(false, true))
            return;
        bld.infoJson!["pos_x"] = bld.gridPosX;
        bld.infoJson["pos_z"] = bld.gridPosZ;
        bld.uniqueId = bld.infoJson["bd_idx"].Int;
        bld.isInstalled = true;
        bld.Count(+1);
        bld.SetUpgrade(1, specInfo.costTime[0], 1, specInfo.id);
        if (specInfo.ex_type == SpecBuilding.exType.BAR)
            VillageMain.instance!.SetBarracks();
    }

    /// <summary>A tree or a rock of a stage that is being edited. It takes no cells.</summary>
    public static void DoBuildVillObj(Building bld, SpecBuilding.Info specInfo, Json fromServerInfo)
    {
        if (bld.PlaceBuilding(false, true))
            bld.treeOnlyData = fromServerInfo["user_vill_obj"][0];
        else
            Log.Error($"There is no place for {specInfo.name}");
    }

    public static void SetBldWorker() => busyBldWorker++;

    public static void UnsetBldWorker() => busyBldWorker--;

    public static void SetShipWorker(int shipSpecId)
    {
        workingShipId = shipSpecId;
        busyShipWorker = busyShipWorker + 1;
    }

    public static void UnsetShipWorker()
    {
        workingShipId = -1;
        busyShipWorker = busyShipWorker - 1;
    }

    /// <summary>The server alone decides whether there are builders; here it is only noted down.</summary>
    public bool BuildingWorkerIdle()
    {
        Log.Debug($"{ud.WorkMan(1)} of {maxBldWorker} builders work");
        return true;
    }

    public bool ShipWorkerIdle() => true;

    public static void RefreshWorkerUI() => UI_VillageMenu.instance.OrNone()?.ShowBuilders(UserData.instance!.WorkMan(1), maxBldWorker);

    public static void SaveMyVillage(Json? info) => Log.Debug("---------- Save My Village");
}
