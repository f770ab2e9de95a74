namespace Foothold.Client;

/// <summary>
/// The chat: the connection to its server and every message received since the login, whether a window is open or not. The
/// server echoes the player's own messages, so nothing is stored when sending.
/// </summary>
public sealed partial class ChatManager : Component
{
    /// <summary>Named after the events in the protocol.</summary>
    public enum MsgEvent
    {
        open,
        error,
        close,
        DATA,
        ENTER_CHANNEL,
        JOINED_CHANNEL,
        BASIC_INFO,
        CHAT_CHANNEL,
        CHAT_FRIEND,
        CHAT_GUILD_PRIVATE,
        CHAT_GUILD,
        APP_QUIT,
        SYSTEM_MESSAGE,
        DEFENSE_END,
    }

    public enum MsgType
    {
        NOTICE,
        USER,
    }

    public enum ChatCategory
    {
        GLOBAL_CHAT,
        FRIEND_CHAT,
        GUILD_PRIVATE_CHAT,
        GUILD_CHAT,
    }

    /// <summary>A message that has arrived.</summary>
    public sealed record Received(string name, Json data);

    public delegate void CallbackChat(Received received);

    public static ChatManager? instance => World.The<ChatManager>();

    /// <summary>
    /// The login answer of a player who has to wait outside their own base. The rest of the game doesn't have it yet.
    /// </summary>
    Json? waiting;

    public ServerConnection? socketIo;
    public string sid = "";
    public string channel = "";

    public readonly List<Json> channelChats = [];

    /// <summary>What was said in each clan that the player has been in, by its number.</summary>
    readonly Dictionary<int, List<Json>> clanTalk = [];

    /// <summary>What was said in the player's clan.</summary>
    public List<Json> clanChats
    {
        get
        {
            var clan = UserData.instance.OrNull()?.data?["clan"]["clan_idx"].Int ?? 0;
            if (!clanTalk.TryGetValue(clan, out var talk))
                clanTalk.Add(clan, talk = []);
            return talk;
        }
    }

    /// <summary>Private messages, by the friend's account.</summary>
    public readonly Dictionary<int, List<Json>> friendChats = [];

    /// <summary>The same with members of the clan.</summary>
    public readonly Dictionary<int, List<Json>> clanPrivateChats = [];

    // Each is set by the window that shows such messages
    public CallbackChat? actionChatChannel;
    public CallbackChat? actionChatFriend;
    public CallbackChat? actionChatGuildPrivate;
    public CallbackChat? actionChatGuild;

    /// <summary>When the connection was opened. Earlier messages can be read, but don't count as new.</summary>
    double since;

    /// <summary>When friends or the clan were last heard. After a broken connection, the server repeats what came later.</summary>
    double heardUntil;

    /// <summary>
    /// The messages between the player and this friend. The list exists before the first one, and is filled later.
    /// </summary>
    public List<Json> MessagesWith(int friend)
    {
        if (!friendChats.TryGetValue(friend, out var talk))
        {
            talk = [];
            friendChats.Add(friend, talk);
        }
        return talk;
    }

    protected override void OnDestroyed() => CloseSocket();

    public static string EvName(MsgEvent ev) => ev.ToString();

    public void Init()
    {
        waiting = null;
        InitSocket();
    }

    /// <summary>The same for a player who may not enter yet: all they will hear is that they now can.</summary>
    public void WaitOutside(Json answer)
    {
        waiting = answer;
        InitSocket();
    }

    /// <summary>Called on every login: first closes the connection of the previous one.</summary>
    public void InitSocket()
    {
        CloseSocket();
        socketIo = World.Connection;
        socketIo.Received += OnReceived;
        since = UserData.ServerTime() - 1;
        heardUntil = since;
        socketIo.Open(new(Talvo.ServerConfigure.CHAT_SERVER_HOST));
    }

    public void CloseSocket()
    {
        if (socketIo is null)
            return;
        socketIo.Received -= OnReceived;
        socketIo.Close();
        socketIo = null;
    }

    /// <summary>Another player may sign in now, who must not read the previous one's messages.</summary>
    public void Forget()
    {
        channelChats.Clear();
        clanTalk.Clear();
        friendChats.Clear();
        clanPrivateChats.Clear();
        TalkTo(-1, -1, -1);
    }
}
