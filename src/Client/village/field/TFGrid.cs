namespace Foothold.Client;

/// <summary>The field of 52 x 52 cells and everything on it.</summary>
public sealed partial class TFGrid : Component
{
    public delegate void LoadInfoCallback();

    public const int mapWidth = Footprint.Field;
    public const int mapHeight = Footprint.Field;
    const int AtOnce = 8;
    const double BattleSeconds = 240;
    const double FrameCheckSeconds = 5;

    public static TFGrid? instance;
    public static readonly Dictionary<int, Template?> CacheBldRes = [];
    public static readonly Dictionary<int, Template?> CacheUnitRes = [];

    /// <summary>The field is the player's own village.</summary>
    public static bool gridMyVill = true;
    public static bool forceAirDrop = true;
    public static VillageUnitStats? unitStats;
    public static SceneObject? areaDropShip;
    public static SceneObject? areaLandingCraft;
    public static SceneObject? selectedBuilding;
    public static string curSceneName = "";

    public LoadInfoCallback? loadInfoCallback;
    public BuildingEditMode? editMode;
    public Json villageData = Json.NewObject();
    public UserData ud = null!;

    /// <summary>Another player's village is visited.</summary>
    public bool isVisit;
    public bool isVillageSetting;
    public bool isOcean;

    /// <summary>What tells the player to tap the shore.</summary>
    public SceneObject? clickMsg;
    readonly Dictionary<string, SceneObject> m_testDict = [];

    /// <summary>At somebody else's there is nothing to raise, to equip or to collect.</summary>
    public static bool IsVisiting => instance.OrNone()?.isVisit == true;

    protected override void OnCreated()
    {
        instance = this;
        ud = UserData.instance!;
    }

    protected override void OnDestroyed()
    {
        CacheBldRes.Clear();
        CacheUnitRes.Clear();
        if (instance == this)
            instance = null;
    }

    public void Init()
    {
        editMode = BuildingEditMode.instance;
        unitStats = VillageUnitStats.instance;
    }

    /// <summary>What stands on a field: the own tree, another player's, or a stage.</summary>
    public Json DataOf(string sceneName, bool isMyVill)
    {
        if (isMyVill)
            return ud.GetData();
        if (isVisit)
            return ud.GetVisitData()!;
        if (qz_tutorialmanager.playIntro)
            return Json.Parse(Json.Parse(qz_bundlemanager.GetCachedSpec("TutorialMap")!)["village_json"].Text);
        if (qz_bundlemanager.Instance!.useLocalStageJson)
            return Json.Parse(qz_bundlemanager.Instance.stageJsonString);
        return (sceneName == "MyVillage" ? ud.GetPVPData() : ud.GetDataPve()) ?? Json.NewObject();
    }

    public IEnumerator<Wait> LoadVillage(string sceneName, bool isMyVill, LoadInfoCallback? callbackFunction)
    {
        qz_mainuimanager._sInstance.OrNone()?.actionBtnScript.OffAllButton();
        BattleCourse.Begin();
        // The end of the last battle must not end this one
        VillageMain.instance!.CancelCall(Building.GameOver);
        ShowMissions(false);
        SoundMng.inst.OrNone()?.ResetSound();
        VillageCamera.instance!.InitCamera();
        loadInfoCallback = callbackFunction;
        Effect.Instance.BattleResetEffect();
        gridMyVill = isMyVill;
        if (World.Find("BlockingVolume") is { } volume)
            volume.Active = false;
        VillageUnitStats.ReCalcUnitEquipStat(isMyVill);
        AddStageParts();
        villageData = DataOf(sceneName, isMyVill);
        var isPeaceful = isMyVill || isVisit;
        if (isPeaceful)
            qz_demomanager.DropRecord();
        else
        {
            UI_VillageMenu.instance!.isReplay = false;
            World.Shuffle();
            Log.Info($"The dice of this battle begin with {World.Seed}");
            if (!qz_tutorialmanager.playIntro)
                BeginRecord(sceneName);
        }
        SoundMng.inst.OrNone()?.PlayBgm(isPeaceful ? SoundMng.BgmType.Village : SoundMng.BgmType.Battle);
        if (TFUtil.GetOptionData().graphicOption == 1)
            VillageMain.ToggleObject(["Sea"], false);
        // Guns and guards begin together, however long the loading takes: the same dice give the same battle
        Clock.HoldsSteps = !isPeaceful;
        try
        {
            yield return VillageMain.instance!.Run(LoadVillageDetails(sceneName, isMyVill));
        }
        finally
        {
            Clock.HoldsSteps = false;
        }
    }

    /// <summary>A stage brings things of its own to the common map.</summary>
    static void AddStageParts()
    {
        if (VillageMain.selectedStory is { } story && VillageMain.selectedStage is { } stage)
        {
            if (World.Current.Templates.FindByName($"{story}-{stage}") is { } parts)
                parts.Make().Name = "DYNAMIC_PREFAB";
            else
                Log.Debug("D_P NOT FOUND");
        }
        VillageMain.selectedStory = VillageMain.selectedStage = null;
    }

    static void BeginRecord(string sceneName) =>
        qz_demomanager.SetNewRecord(
            string.Create(
                System.Globalization.CultureInfo.InvariantCulture,
                $"{(sceneName == "MyVillage" ? "ATK_" : "REC_")}{TFUtil.Time():G15}"
            ),
            sceneName
        );

    public IEnumerator<Wait> LoadVillageDetails(string sceneName, bool isMyVill)
    {
        Clear(sceneName, isMyVill);
        yield return Wait.EndOfFrame;
        var buildings = villageData["building"].ToList();
        var objects = villageData["user_vill_obj"].OrderBy(one => one["id"].Int).ToList();
        Building.SetIsMyBld(isMyVill);
        Res.ResetCapacity();
        ud.SetmaxCapacity();
        foreach (var ship in ShipBattle.list.ToArray().Reverse())
            ship.Object.Destroy();
        if (!VillageMain.instance!.setBuilding)
            VillageMain.instance.buildingGrids = new bool[mapWidth, mapHeight];
        if (gridMyVill && !VillageMain.DEV_underDevMode)
            BlockCells();
        isVillageSetting = false;
        ShowProgress(true);
        var overlay = SceneMng.Instance;
        for (var num = 0; num < buildings.Count; num++)
        {
            if (num % AtOnce == 0)
                yield return Wait.Frame;
            CreateBuilding(buildings[num]);
            overlay.SetSliderPer((num + 1f) / buildings.Count, Lang.Get("ui_loading_village_load_building"));
        }
        for (var num = 0; num < objects.Count; num++)
        {
            if (overlay.isPvp || num % AtOnce == 0)
                yield return Wait.Frame;
            CreateBuilding(objects[num], true);
            overlay.SetSliderPer((num + 1f) / objects.Count, Lang.Get("ui_loading_village_load_tree"));
        }
        Finish(sceneName, isMyVill);
    }

    /// <summary>Nothing of the last field may be left when a new one is put up.</summary>
    internal void Clear(string sceneName, bool isMyVill)
    {
        SoundMng.inst.OrNone()?.ResetSoundCount();
        if (World.Find("AmbienceObject") is { } ambience)
            ambience.Active = isMyVill;
        isOcean = World.Find("IS OCEAN") is not null;
        if (isMyVill)
            ud.QuestCheck();
        UI_Manager.inst!.ShowGroupMoveHide();
        var main = VillageMain.instance!;
        main.buildingContainner.Active = main.treeContainner.Active = isMyVill;
        clickMsg.OrNone()?.Destroy();
        clickMsg = null;
        TFUtil.DestroyChildren(UI_Manager.inst.worldEntityBucket);
        Effect.Instance.BombMarkReset();
        Effect.Instance.HpBarReset();
        Effect.Instance.UpgradeSignReset();
        qz_demomanager.ReSetPool();
        UI_VillageMenu.instance!.ClearGridOverlayMessages();
        curSceneName = sceneName;
        Building.ClearVillage();
    }

    /// <summary>Shore and roads: nothing can be built there.</summary>
    static void BlockCells()
    {
        foreach (var cell in qz_bundlemanager.GetBundleJSONData("VillageGrid")?["list"] ?? Json.NewArray())
            if (cell["x"].Int is > 0 and < mapWidth and var x && cell["y"].Int is > 0 and < mapHeight and var z)
                VillageMain.instance!.buildingGrids[x, z] = true;
    }

    void Finish(string sceneName, bool isMyVill)
    {
        if (isMyVill || isVisit)
        {
            isVillageSetting = true;
            areaDropShip = areaLandingCraft = null;
            SetShipPosition();
            VillageMain.res!.RefreshResourceUI();
            UI_VillageMenu.instance!.timerLabel.Active = false;
        }
        else
        {
            PutMyShipsForBattle(isOcean);
            PrepareAttackUnits();
            ShowMissions(qz_battleresource.currentStageResource is { isPVP: false });
            if (!qz_tutorialmanager.playIntro && sceneName != "MyVillage")
            {
                UI_VillageMenu.instance!.StartTimer((float)BattleSeconds);
                // Its guards are there by now, and there is no preview to wait for
                qz_demomanager.StartRecord();
                qz_demomanager.isloaded = true;
            }
        }
        FindLandingZones();
        SetPoolBuilding();
        if (!isVisit)
            VillageMain.uiCommon!.ChangeMyVillageUI(isMyVill);
        var ready = loadInfoCallback;
        loadInfoCallback = null;
        ready?.Invoke();
        FlyIn(sceneName);
        BuildingEditMode.RefreshWorkerUI();
        ShowProgress(false);
        CallAfter(FrameCheckSeconds, SetFrameCheck);
        if (gridMyVill && !isVisit)
            VillageMain.instance!.BuildingUpgradeCheck();
    }

    static void ShowProgress(bool state)
    {
        if (VillageMain.loadingProgressText.OrNone() is not { } line)
            return;
        line.Text = "";
        line.Object.Active = state;
    }

    static void ShowMissions(bool state)
    {
        if (qz_battleresource.instance.OrNone()?.missionStatus.OrNone() is { } missions)
            missions.Active = state;
    }

    SceneObject? Part(string name) => World.Find("/DYNAMIC_PREFAB/" + name) ?? World.Find("/" + name);

    void FlyIn(string sceneName)
    {
        var camera = VillageCamera.instance!;
        var tutorial = qz_tutorialmanager.instance.OrNone();
        if (sceneName == "MyVillage")
        {
            if (gridMyVill || isVisit)
                camera.CameraActionMove("PLAYER", Welcome);
            else if (!qz_tutorialmanager.playIntro)
                camera.CameraActionMove("PVP_ENTER", () => qz_demomanager.isloaded = true);
            else
                camera.CameraActionMove("PVP_FIGHT1", () => camera.CameraActionMove("PVP_FIGHT2", null));
        }
        else if (qz_tutorialmanager.playIntro)
        {
            tutorial?.CheckIntro();
            camera.CameraActionMove("PVP_FIGHT1", () => tutorial?.TriggerNextTutorial());
        }
        else
            camera.CameraActionMove("PVP_FIGHT1", () => camera.CameraActionMove("PVP_FIGHT2", () => tutorial?.TriggerNextTutorial()));
    }

    /// <summary>First what happened while the player was away.</summary>
    static void Welcome()
    {
        if (gridMyVill && UserData.defenceLog is { Count: > 0 })
            qz_bundlemanager.GetSafePrefab("UI New/defenceLog")?.Make(UI_Manager.inst!.popup);
        else
            UI_VillageMenu.instance!.CheckToasts();
        qz_tutorialmanager.instance.OrNone()?.ComeHome();
    }

    public void SetFrameCheck() => VillageMain.instance.OrNone()?.SetDefaultFrame();
}
