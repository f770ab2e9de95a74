namespace Foothold.Client;

/// <summary>
/// The chat: the connection to its server and every message received since the login, whether a window is open or not. The server
/// echoes the player's own messages, so nothing is stored when sending.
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
    /// The login answer of a player whose base is under attack, and who has to wait. The rest of the game doesn't have it yet.
    /// </summary>
    Json? waiting;

    public ServerConnection? socketIo;
    public string sid = "";
    public string channel = "";

    public readonly List<Json> channelChats = [];

    /// <summary>Why there is nothing to read in the public chat.</summary>
    internal string Silence => Lang.Get(socketIo is { IsOpen: true } ? "ui_chat_quiet" : "ui_chat_connecting");

    /// <summary>The messages of each clan that the player has been in since the login, by the clan's number.</summary>
    readonly Dictionary<int, List<Json>> clanMessages = [];

    static int ClanNumber => UserData.instance.OrNull()?.data?.Clan.ClanId ?? 0;

    /// <summary>The messages of the player's clan.</summary>
    public List<Json> clanChats
    {
        get
        {
            var clan = ClanNumber;
            if (!clanMessages.TryGetValue(clan, out var talk))
                clanMessages.Add(clan, talk = []);
            return talk;
        }
    }

    /// <summary>Private messages, by the friend's account.</summary>
    public readonly Dictionary<int, List<Json>> friendChats = [];

    /// <summary>Private messages between members of the clan, by the other member's account.</summary>
    public readonly Dictionary<int, List<Json>> clanPrivateChats = [];

    // Set by the window that shows such messages
    public CallbackChat? actionChatChannel;
    public CallbackChat? actionChatFriend;
    public CallbackChat? actionChatGuildPrivate;
    public CallbackChat? actionChatGuild;

    /// <summary>The server time of the login. Earlier messages can be read, but don't count as new.</summary>
    double loginTime;

    /// <summary>
    /// The time of the last message from friends or the clan. After a broken connection, the server sends all later messages.
    /// </summary>
    double lastMessageTime;

    /// <summary>
    /// The messages between the player and this friend. The list exists before the first message, and new ones are added to it.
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

    /// <summary>Opens the connection for a player who can't enter yet. The server's only message will be that they can.</summary>
    public void WaitOutside(Json answer)
    {
        waiting = answer;
        InitSocket();
    }

    /// <summary>Opens the connection for a new login, and closes the previous one.</summary>
    public void InitSocket()
    {
        CloseSocket();
        socketIo = World.Connection;
        socketIo.Received += OnReceived;
        loginTime = UserData.ServerTime() - 1;
        lastMessageTime = loginTime;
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

    /// <summary>Forgets the messages between the player and somebody who is no longer a friend, and the one being written.</summary>
    public void Forget(int friend)
    {
        friendChats.Remove(friend);
        drafts.Remove((Private, friend));
    }

    /// <summary>Forgets all messages, because the next login may be another player's.</summary>
    public void Forget()
    {
        channelChats.Clear();
        clanMessages.Clear();
        friendChats.Clear();
        clanPrivateChats.Clear();
        drafts.Clear();
        TalkTo(-1, -1, -1);
    }
}
