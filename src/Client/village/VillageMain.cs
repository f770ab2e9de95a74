namespace Foothold.Client;

/// <summary>The village managers. They are created with the first village and stay until the game restarts.</summary>
public sealed partial class VillageMain : Component
{
    sealed class SessionState
    {
        public VillageMain? instance;
        public bool DEV_underDevMode;
        public string? selectedStory;
        public string? selectedStage;
    }

    public static ref VillageMain? instance => ref Session.Now.Of<SessionState>().instance;
    public static CameraShake? cameraShake => World.The<CameraShake>();
    public static UICommon? uiCommon => UICommon.instance;
    public static Res? res => World.The<Res>();
    public static ref bool DEV_underDevMode => ref Session.Now.Of<SessionState>().DEV_underDevMode;
    public static ref string? selectedStory => ref Session.Now.Of<SessionState>().selectedStory;
    public static ref string? selectedStage => ref Session.Now.Of<SessionState>().selectedStage;

    /// <summary>Whether the field can be played on.</summary>
    public static bool isReadyToPlay
    {
        get => !nowLoading;
        set => nowLoading = !value;
    }

    public static bool nowLoading
    {
        get => InputBlocks.Any(InputBlock.Field);
        set => InputBlocks.Set(InputBlock.Field, value);
    }

    public UI_VillageMenu? uiVillageMenu;
    public bool isMyVillage => TFGrid.gridMyVill;
    public UserData? sd;

    /// <summary>The parent of the player's buildings, which are only visible at home.</summary>
    public SceneObject buildingContainner = null!;

    /// <summary>The occupied cells, by x and z.</summary>
    public bool[,] buildingGrids = new bool[TFGrid.mapWidth, TFGrid.mapHeight];
    public SceneObject? BatchButton;
    public SceneObject? skillupButton;
    public SceneObject? defenceBatchButton;

    protected override void OnCreated()
    {
        if (instance.Exists())
        {
            Object.Destroy();
            return;
        }
        instance = this;
        sd = UserData.instance;
        Effect.Instance.Object.SetParent(Object, keepWorldPlace: false);
        buildingContainner = new("My BUILDINGS", Object);
        SetDefaultFrame();
        this.Shows(BuildingUpgradeCheck, "user", "building", "tech_unit", "tech_unit_spy");
        this.Shows(ShowWhatCanBeUpgraded, "user", "building", "parts", "tech_unit", "tech_unit_spy", "ship", "ship_v2_skill_parts");
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    protected override void OnStarted()
    {
        Object.Persist();
        Object.Require<BuildingEditMode>().Init();
        VillageCamera.instance!.Init();
        uiCommon!.Init();
        var isIntro = qz_tutorialmanager.playIntro;
        UICommon.ShowLoadingBlock(
            () => LoadVillage(isIntro ? "Tutorial" : FieldScene.Village, !isIntro, ReadyToStartGame, false, false),
            1,
            false
        );
    }

    /// <summary>Removes the cover and accepts touches, now that the field is complete.</summary>
    public void ReadyToStartGame()
    {
        FieldIsReady();
        if (uiVillageMenu!.isReplay)
            ShowReplayList(qz_demomanager.lastattackerisplayer, qz_demomanager.lastAdditionalData);
        uiVillageMenu.isReplay = false;
        UICommon.HideLoadingBlock(VillageCamera.instance!.InitCameraMovingArea, 1);
    }

    public void SetDefaultFrame() => World.FramesPerSecond = TFUtil.GetOptionData().defaultFrame;

    /// <summary>Shows or hides parts of the map that slower machines can leave out.</summary>
    public static void ToggleObject(string[] names, bool show)
    {
        if (World.Current.Find("/_Map") is not { } map)
        {
            Log.Warning("/_Map not found");
            return;
        }
        foreach (var child in map.Children)
            if (names.Contains(child.Name))
                child.Active = show;
    }

    /// <param name="watched">The report to scroll to: the player is coming back from its replay.</param>
    public void ShowReplayList(bool isattack, Json? watched = null) =>
        UI_Manager.inst!.Open<qz_popupReplayList>("UI_2/PopupReplayList_r")?.Setting(isattack, watched);

    /// <summary>For developers: shows the log, or hides it.</summary>
    public void ShowConsole()
    {
        if (World.All<LogConsole>().FirstOrDefault() is { } shown)
            shown.Object.Destroy();
        else
            new SceneObject("Log", Object).Add<LogConsole>();
    }

    public void RippleStart(Vector3 pos) => cameraShake.OrNull()?.Shake(0.5f);
}
