using System.Runtime.CompilerServices;

namespace Foothold.Client;

/// <summary>
/// One player's time in the game, from the launch scene to the next one. What is asked of it belongs to him alone: whoever signs in
/// after him begins with a new one.
/// </summary>
sealed class Session
{
    public static Session Now => Unsafe.As<Session?>(World.Current.Sitting) ?? Of(World.Current);

    public static Session Of(World world) => (Session)(world.Sitting ??= new Session());

    /// <summary>The field that he sees.</summary>
    public Site Site = new();

    /// <summary>Those who serve only him go with the last one, too.</summary>
    public static void Begin()
    {
        World.Current.Find("/Player")?.DestroyNow();
        World.Current.Sitting = null;
        var services = new SceneObject("Player");
        services.Persist();
        services.Add<ChatManager>();
        services.Add<qz_challengemanager>();
        services.Add<UserData>();
    }

    // UserData
    public Action<IReadOnlySet<string>>? merged;
    public int account;
    public int shard;
    public int logShard;
    public int user;
    public int clan = -1;
    public string nick = "";
    public string tour = "";
    public string pushToken = "";
    public Json? attacks;
    public readonly Queue<UserData.LazyNetworkEntity> orders = [];
    public UserData.LazyNetworkEntity? order;
    public readonly HashSet<int> unknownRows = [];

    // Res
    public float[] goods = new float[5];
    public float[] room = new float[4];
    public float[] shownGoods = new float[5];
    public int[] missing = new int[5];

    // LoginMng
    public float patience = LoginMng.UsualLogoutTimer;
    public int editsStages;
    public int editedStory = -1;
    public int editedStage = -1;

    // VillageMain
    public VillageMain? village;
    public bool isDeveloper;
    public string? story;
    public string? stage;

    // Holds
    public InputBlock holds = InputBlocks.AtStart;

    // qz_battleresource
    public string gained = "";

    // qz_pvpbattle
    public bool searches;

    // qz_selectnational
    public int chosenNation;

    // qz_noticeBoard
    public bool hasSeenNews;
    public bool readsNews;

    // UiClan
    public int clanTab;
    public int friendTab = -1;

    // qz_communityUI
    public int chatTab = qz_communityUI.Public;

    // UI_Community
    public int oldChatTab;
    public readonly bool[] chatAlerts = new bool[4];

    // UI_Profile
    public int cabinetTab = -1;

    // UI_PopupEquipListView
    public int equipmentTab = -1;

    // UI_CampaignScrollItem
    public string campaign = "";

    // UI_PopupBattle
    public int clearedCampaign;

    // UI_BuyResource
    public int gemsAsked;

    // EquipSystem
    public UI_PopupEquipListView.EquipSortType buildingOrder = UI_PopupEquipListView.EquipSortType.GRADE;

    // qz_unitupgradewithparts
    public UI_PopupEquipListView.EquipSortType unitOrder = UI_PopupEquipListView.EquipSortType.GRADE;
    public qz_unitupgradewithparts? unitWindow;

    // qz_shipspecificdata
    public int skillSlot;

    // qz_wpnchangeItem
    public SceneObject? chosenWeapon;

    // qz_chatuserlistitem
    public qz_chatuserlistitem? chosenTalk;

    // qz_mapselectListItem
    public qz_mapselectListItem? chosenStage;

    // qz_productiveListTankItem
    public qz_productiveListTankItem? chosenGuard;

    // DropDownMenuUser
    public SceneObject? menuOf;

    // UI_ConfirmDial
    public SceneObject? question;

    // UICommon
    public Action? onVisit;

    // PopUp
    public PopUp.OnCompleteDeleNoParams? onCancel;

    // PopupIntelActive
    public bool agentSpoke;

    // qz_tutorialdata
    public bool isOpening;

    // qz_tutorialmanager
    public bool tourWaits;
    public bool isOnTour;
    public bool tourLocks;
    public int tourReward = 50;

    // qz_tutorialTimedObject
    public readonly List<SceneObject> tourObjects = [];

    // TFGrid
    public Template? landingCraft;
    public Template? parachute;
    public Template? dropFlag;
    public readonly Dictionary<int, Template?> buildingModels = [];
    public readonly Dictionary<int, Template?> unitModels = [];

    // FieldScene
    public Landscape? ground;
    public string[] pictures = [];
    public string? guests;
    public string side = "U";

    // LandingZone
    public Vector3[] shore = [];

    // qz_demomanager
    public Tape tape = new();
    public qz_demomanager.RecordMode recorder = qz_demomanager.RecordMode.STOP;
    public List<DemoRecord> film = [];
    public float filmEnd;
    public BackgroundTask<bool>? saving;
    public SceneObject? filmSum;
    public string filmName = "";
    public bool isOwnAttack;
    public Json? filmReport;
    public Routine? opening;
    public readonly List<string> films = [];
    public readonly Dictionary<int, SceneObject> puppets = [];
    public readonly Dictionary<string, PoolManager> filmSkills = [];

    // ChatFriendListRow
    public readonly List<ChatFriendListRow> chatFriends = [];

    // blackmarketscript
    public readonly List<blackmarketitem> wares = [];
}
