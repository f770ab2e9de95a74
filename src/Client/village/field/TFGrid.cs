namespace Foothold.Client;

/// <summary>The field of 52 x 52 cells and everything on it.</summary>
public sealed partial class TFGrid : Component
{
    sealed class FieldState
    {
        public bool gridMyVill = true;
        public SceneObject? areaDropShip;
        public SceneObject? areaLandingCraft;
        public SceneObject? selectedBuilding;
    }

    public delegate void LoadInfoCallback();

    public const int mapWidth = Footprint.Field;
    public const int mapHeight = Footprint.Field;

    public static TFGrid? instance => World.The<TFGrid>();
    public static Dictionary<int, Template?> CacheBldRes => Session.Now.Of<SessionState>().CacheBldRes;
    public static Dictionary<int, Template?> CacheUnitRes => Session.Now.Of<SessionState>().CacheUnitRes;

    /// <summary>Whether the field is the player's own village.</summary>
    public static ref bool gridMyVill => ref Site.Now.Of<FieldState>().gridMyVill;
    public static VillageUnitStats? unitStats => VillageUnitStats.instance;
    public static ref SceneObject? areaDropShip => ref Site.Now.Of<FieldState>().areaDropShip;
    public static ref SceneObject? areaLandingCraft => ref Site.Now.Of<FieldState>().areaLandingCraft;
    public static ref SceneObject? selectedBuilding => ref Site.Now.Of<FieldState>().selectedBuilding;

    public LoadInfoCallback? loadInfoCallback;
    public Json villageData = Json.NewObject();
    public UserData ud = null!;

    /// <summary>Whether the player is visiting another player's village.</summary>
    public bool isVisit;
    public bool isVillageSetting;
    public bool isOcean;

    /// <summary>The message that tells the player to tap the shore.</summary>
    public SceneObject? clickMsg;
    readonly Dictionary<string, SceneObject> m_testDict = [];

    /// <summary>Whether the player is visiting another village, where there is nothing to upgrade, equip or collect.</summary>
    public static bool IsVisiting => instance.OrNull()?.isVisit == true;

    protected override void OnCreated() => ud = UserData.instance!;

    /// <summary>The data of what is on a field: the player's own, another player's, or a stage's.</summary>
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
        return (sceneName == FieldScene.Village ? ud.GetPVPData() : ud.GetDataPve()) ?? Json.NewObject();
    }

    /// <summary>Finds an object of the field by name. A stage's own objects take precedence over those of its ground.</summary>
    SceneObject? Part(string name) => World.Find("/DYNAMIC_PREFAB/" + name) ?? World.Find("/" + name);
}
