namespace Foothold.Client;

/// <summary>
/// Everything that was placed on a field: buildings, ships at their berths, trees and rocks. Its record is the very one in the
/// player's tree, so that a merged answer is seen at once.
/// </summary>
public sealed partial class Building : Component, ISteady
{
    public enum PickingType
    {
        Building,
        Ship,
        Environment,
    }

    /// <summary>Taps on buildings count only while it is true.</summary>
    public static bool inputEnable
    {
        get => Holds.BuildingsHear;
        set => Holds.Set(Hold.Buildings, !value);
    }

    public static bool isInstallMode;

    /// <summary>The player is at home.</summary>
    public static bool isMyBld => TFGrid.gridMyVill;
    public static int liftCount;
    public static int commandLevel = 1;
    public static int academyLevel;
    public static int factoryLevel;
    public static int haborLevel;
    public static SceneObject? selectedBuilding;

    /// <summary>How many of each row stand on the field, and how many could become one of them.</summary>
    public static int[] buildingCount = [];
    public static List<Building> bldList = [];
    public static List<Building> shipList = [];
    public static List<Building> barrackList = [];
    public static Camera? cameraMain;
    public static VillageCamera? villCamera;
    public static BuildingEditMode? editMode;
    public static Template? resGainFxPrefab;

    // What the template says
    public PickingType pickingType;
    public Vector2 boundMin;
    public Vector2 boundMax;
    public bool detailObjectDestroySelf;
    public SpriteView? buildingSprite;
    public SpriteSet[] debris = [];

    /// <summary>Neighbours fall in different ways, and in a film each as it fell.</summary>
    public SpriteSet? debrisSprite => debris.Length == 0 ? null : BuildingModels.ChanceAt(Object.Position).Pick(debris);
    public Template? prefabFxBuildingFire;
    public Template? prefabFxBuildingExplosion;
    public Template? boomPrefabs;
    public List<BuildingVariation> bv = [];

    public Json? infoJson;
    public Json? treeOnlyData;
    public SpecBuilding.Info? specBldInfo;
    public SpecShip.Info? specShipInfo;
    public int uniqueId;
    public int specId;
    public int level;
    public int gridPosX;
    public int gridPosZ;
    public int recordId;
    public int beforeVariIndex = -1;
    public int constructTargetLevel;
    public int transformTargetId = -1;
    public float hp;
    public float maxHp;
    public float hpPercentage;
    public bool destructable = true;
    public bool isMovable = true;
    public bool isInstalled;
    public bool isValid = true;
    public bool hasLifted;
    public bool isSelected;
    public bool hasDestroyed;
    public bool isOnRemove;
    public bool canUpgrade;
    public bool isCreateBuilding;
    public bool underConstruct;
    public bool underResearching;
    public bool underUnitMaking;
    public bool underShipMaking;
    public string currentCont = "";

    public UiHpBar? ui_hpbar;
    public SceneObject? ui_upgradeSign;
    public SceneObject? fxBuildingFire;
    public SceneObject? deadEffect;
    public SceneObject? variPrefabs;
    public SceneObject? gradePrefabs;
    public SceneObject? upgradeAni;
    public SceneObject? constAddOn;
    public SceneObject? wifi;
    public Obstacle? navObstacle;
    public BuildingBattle? battle;
    public Health? health;
    public UI_Manager? um;
    public UserData? ud;
    public SoundObject? sObj;
    public List<SpriteView> sprs = [];
    public Tween?[] tns = [];

    public static void Init()
    {
        villCamera = VillageCamera.instance;
        cameraMain = villCamera.OrNone()?.villViewCamera;
        editMode = BuildingEditMode.instance;
        resGainFxPrefab ??= qz_bundlemanager.GetSafePrefab("FX/GainResourceFx");
    }

    /// <summary>A new field begins: nothing of the last one counts any more.</summary>
    public static void ClearVillage()
    {
        ResetAllControlState();
        ForgetStory();
        buildingCount = new int[SpecBuilding.GetSpecCount()];
        bldList = [];
        shipList = [];
        barrackList = [];
        BuildingEditMode.ResetState();
        UnitBattle.ResetContainner();
        Weapon.ResetContainner();
    }

    public static void ResetAllControlState()
    {
        if (isInstallMode)
            editMode.OrNone()?.OnButtonCancelBuild();
        if (selectedBuilding.OrNone()?.Get<Building>() is { } selected)
        {
            if (selected.hasLifted)
                selected.CancelPlacing();
            selected.UnsetSelectionState();
        }
        Release();
    }

    public static void SetInputEnable(bool state) => inputEnable = state;

    protected override void OnCreated()
    {
        sObj = Get<SoundObject>();
        if (detailObjectDestroySelf && !VillageMain.DEV_underDevMode)
        {
            Destroy();
            return;
        }
        detailObjectDestroySelf = false;
        um = UI_Manager.inst;
        ud = UserData.instance;
        currentCont = ud is { data: not null } ? ud.MyNation() : "";
        if (pickingType == PickingType.Building)
        {
            navObstacle = Get<Obstacle>();
            health = Get<Health>();
        }
        battle = Get<BuildingBattle>();
        ui_upgradeSign = Effect.Instance.SetUpgradeSign(this);
        if (ui_upgradeSign is not null)
            ui_upgradeSign.Active = false;
    }

    protected override void OnStarted()
    {
        if (IsPlayback)
        {
            specBldInfo = SpecBuilding.GetSpec(specId);
            battle?.Init(specBldInfo, level);
        }
        else if (pickingType == PickingType.Ship)
            StartShip();
        else if (pickingType == PickingType.Building)
            StartBuilding();
        if (specBldInfo?.ex_type == SpecBuilding.exType.DFO && navObstacle is not null)
            navObstacle.Enabled = false;
    }

    void StartShip()
    {
        specShipInfo ??= SpecShip.GetSpec(specId);
        // The first ship of each nation is the one that new players are shown
        if (specShipInfo.id == SpecShip.FirstOf(specShipInfo.nation))
            qz_tutorialmanager.instance.OrNone()?.AddObject(Object, "BATTLE_SHIP");
    }

    void StartBuilding()
    {
        if (specBldInfo is null)
        {
            Log.Warning($"{Object.Path} was never given a record and is no building any more");
            Destroy();
            return;
        }
        var stage = qz_battleresource.currentStageResource;
        stage?.CountBuilding(specBldInfo.id);
        if (specBldInfo.ex_type == SpecBuilding.exType.RMO)
        {
            isMovable = false;
            return;
        }
        if (infoJson is null)
            return;
        if (infoJson["lv"].Int is > 0 and var lv && specBldInfo.hp.Length > 0)
            maxHp = At(specBldInfo.hp, lv);
        hp = maxHp;
        hpPercentage = 1;
        if (specBldInfo.atk_bld == 1 && stage is not null)
            stage.targetTotalHp += specBldInfo.destroyrate;
        battle?.Init(specBldInfo, level);
    }

    /// <summary>What belongs to a level; beyond the table its last entry.</summary>
    static int At(int[] levels, int lv) => levels[Math.Clamp(lv - 1, 0, levels.Length - 1)];

    protected override void OnFrame()
    {
        if (ui_upgradeSign.Exists() && ui_upgradeSign.Active != canUpgrade)
            ui_upgradeSign.Active = canUpgrade;
    }

    protected override void OnDestroyed()
    {
        if (hasLifted)
            Release();
        harvestUIObj.OrNone()?.Destroy();
        EndWait();
        progressBarUI.OrNone()?.Object.Destroy();
        if (ui_upgradeSign.Exists())
            Effect.instance.OrNone()?.HideUpgradeSign(ui_upgradeSign);
        bldList.Remove(this);
    }

    public void ShowMenu() => qz_mainuimanager._sInstance.OrNone()?.actionBtnScript.ShowButton(this);

    public void HideMenu() => qz_mainuimanager._sInstance.OrNone()?.actionBtnScript.OffAllButton();

    public void AddGridOverlayMessage(string msg, string color = "")
    {
        // Who looks at a window sees it there
        if (msg.Length > 0)
            UI_VillageMenu.instance.OrNone()?.AddGridOverlayMessage(msg, World.Interface.FrontWindowBelow(Screens.News) is not null);
    }
}
