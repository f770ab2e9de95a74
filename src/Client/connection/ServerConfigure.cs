namespace Foothold.Client.Talvo;

/// <summary>
/// The environment of this run and the switches of this edition. They are chosen once, from the settings that the server reads
/// as well.
/// </summary>
public sealed class ServerConfigure : Component
{
    sealed class GameState
    {
        public ServerInfo s_serverInfo;
        public bool s_useCensored;
        public bool s_isMenaMarket;
        public bool s_isIranGooglePlay;
        public bool s_forceEnableLog;
        public LinkSettings Link = new(Json.NewObject());
    }

    public static ref ServerInfo s_serverInfo => ref World.Current.Of<GameState>().s_serverInfo;
    public static ref bool s_useCensored => ref World.Current.Of<GameState>().s_useCensored;
    public static ref bool s_isMenaMarket => ref World.Current.Of<GameState>().s_isMenaMarket;
    public static ref bool s_isIranGooglePlay => ref World.Current.Of<GameState>().s_isIranGooglePlay;
    public static ref bool s_forceEnableLog => ref World.Current.Of<GameState>().s_forceEnableLog;

    public ServerType m_type;
    public ServerInfo[] m_serverInfos = [];
    public bool m_useCensored;
    public bool m_isMenaMarket;
    public bool m_isIranGooglePlay;
    public bool m_forceEnableLog;

    /// <summary>The settings shared with the server.</summary>
    public static ref LinkSettings Link => ref World.Current.Of<GameState>().Link;

    public static ServerInfo ServerInfo
    {
        get => s_serverInfo;
        set => s_serverInfo = value;
    }
    public static new bool IsLive => s_serverInfo.m_type == ServerType.Live;
    public static string NAME => s_serverInfo.m_name;
    public static string TERMS_URL => s_serverInfo.m_tremsUrl;
    public static string AGREEMENT_URL => s_serverInfo.m_agreementUrl;

    /// <summary>The address where the pages on which players meet begin; the language and the extension follow.</summary>
    public static string COMMUNITY_URL => Link.File["servers"][(int)s_serverInfo.m_type]["community"].Text;
    public static string SERVER_STATE_URL => s_serverInfo.m_serverStateUrl;
    public static string GAME_SERVER_HOST
    {
        get => s_serverInfo.m_gameServerHost;
        set => s_serverInfo.m_gameServerHost = value;
    }
    public static string CHAT_SERVER_HOST => s_serverInfo.m_chatServerHost;

    /// <summary>
    /// Each server has its own folder for its tables. It is named after the settings, because the local server uses a
    /// different port every time.
    /// </summary>
    public static string BUNDLE_PATH => "ab_" + Cipher.Sha1(Link.Written["servers"][(int)s_serverInfo.m_type]["game"].Text);

    /// <summary>Fills in the fields from the settings; a different environment can be chosen for this run.</summary>
    public void Take(LinkSettings link, ServerType? type = null)
    {
        var file = link.File;
        Link = link;
        m_type = type ?? Enum.Parse<ServerType>(file["type"].Text);
        m_serverInfos = [.. file["servers"].Select(ReadServer)];
        m_useCensored = file["useCensored"].Bool;
        m_isMenaMarket = file["isMenaMarket"].Bool;
        m_isIranGooglePlay = file["isIranGooglePlay"].Bool;
        m_forceEnableLog = file["forceEnableLog"].Bool;
    }

    static ServerInfo ReadServer(Json server, int place) =>
        new(
            (ServerType)place,
            server["name"].Text,
            server["terms"].Text,
            server["agreement"].Text,
            server["state"].Text,
            server["game"].Text,
            server["chat"].Text
        );

    protected override void OnCreated()
    {
        if ((int)m_type >= m_serverInfos.Length)
            throw new InvalidOperationException($"The settings have no server for {m_type}.");
        ServerInfo = m_serverInfos[(int)m_type];
        s_useCensored = m_useCensored;
        s_isMenaMarket = m_isMenaMarket;
        s_isIranGooglePlay = m_isIranGooglePlay;
        s_forceEnableLog = m_forceEnableLog;
        if (s_useCensored)
            Log.Warning("Censored art is on");
        if (s_isMenaMarket)
            Log.Warning("is Mena Local Market true");
        if (s_isIranGooglePlay)
            Log.Warning("Regional store build");
    }
}
