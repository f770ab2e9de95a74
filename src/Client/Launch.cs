using System.Text.RegularExpressions;
using Foothold.Client.Talvo;

namespace Foothold.Client;

/// <summary>What one running game knows, whoever plays it: servers, tables, texts. It begins and ends with its world.</summary>
sealed class Launch
{
    public static Launch Now => World.Current.Of<Launch>();

    // ServerConfigure
    public ServerInfo server;
    public bool isCensored;
    public bool isRegional;
    public bool isIranian;
    public bool logsAll;
    public LinkSettings link = new(Json.NewObject());

    // CryptoUtil
    public string passphrase = new LinkSettings(Json.NewObject()).DefaultPassphrase;
    public string requestSuffix = "";
    public string answerSuffix = "";
    public bool hasKeys;
    public CryptoUtil.OnPD? signRequest;
    public CryptoUtil.OnRD? signAnswer;

    // Game
    public string? news;

    // GameIntro
    public string firstLanguage = "";
    public string otherLanguage = "en";

    // Lang
    public string language = "en";
    public Dictionary<string, Dictionary<string, string>> firstTexts = [];
    public Json? texts;
    public bool hasFirstTexts;
    public bool hasTexts;
    public List<string> unwelcome = [];
    public readonly List<Regex> unwelcomePatterns = [];

    // TFUtil
    public string[] units = new string[TFUtil.timeNames.Length];

    // LoginMng
    public double serverTimeCame;
    public bool hearsPushes;

    // UserData
    public double serverTime;

    // qz_aspectRatioChecker
    public bool keepsAspect = true;
    public bool knowsAspect;
    public float scale = 1;

    // qz_uifixdata
    public bool hasFixes;
    public bool isTablet;
    public float margin;

    // qz_socialhandler
    public IPlatformPlayer? platformPlayer;
    public Func<IAppleAuthManager>? apple;
    public bool tracks;

    // qz_infoSetter
    public Dictionary<int, qz_infoSetter.StatusInfo> unitFacts = [];
    public Dictionary<int, qz_infoSetter.StatusInfo> buildingFacts = [];
    public Dictionary<int, qz_infoSetter.StatusInfo> shipFacts = [];
    public Dictionary<int, qz_infoSetter.StatusInfo> skillFacts = [];

    // TexturePack
    public Dictionary<string, pell.TexturePack.AtlasPack> atlases = [];

    // SpecShip
    public SpecShip.Info[]? ships;

    // SpecTables
    public readonly HashSet<ISpecTable> loadedTables = [];
    public readonly object?[] readTables = new object?[100];

    // qz_bundlemanager
    public readonly Dictionary<string, string> tables = [];
    public Template? usualExplosion;

    // WWWHelper
    public int received;
    public string lastComplaint = "";
    public bool letsTouch;
    public int logins;
    public readonly List<WWWHelper.Attempt> waiting = [];

    // What the platform may say once, and nobody says here
    public bool showsTips = true;
    public string country = "KR";
    public bool hasFacebook;
    public bool mayTrack = true;
    public string[] scaled = ["PopupBattle_prrttt", "PopupMapSelect_prrttt"];
}
