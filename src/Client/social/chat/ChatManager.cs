namespace Foothold.Client;

/// <summary>
/// The chat: the line to its server and everything that was heard since the login, whether a window is open or not. The server
/// sends the player's own lines back to him, so nothing is filed on sending.
/// </summary>
public sealed partial class ChatManager : Component
{
    /// <summary>The names are those of the events on the line.</summary>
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

    /// <summary>What has come over the line.</summary>
    public sealed record Received(string name, Json data);

    public delegate void CallbackChat(Received received);

    public static ChatManager? instance => World.The<ChatManager>();

    /// <summary>The login's answer for somebody who must wait before his own base. The game itself knows nothing of him yet.</summary>
    Json? waiting;

    public SocketLine? socketIo;
    public string sid = "";
    public string channel = "";

    public readonly List<Json> channelChats = [];
    public readonly List<Json> clanChats = [];

    /// <summary>Private lines, by the account of the friend.</summary>
    public readonly Dictionary<int, List<Json>> friendChats = [];

    /// <summary>The same with members of the clan.</summary>
    public readonly Dictionary<int, List<Json>> clanPrivateChats = [];

    // Each is set by the window that shows such lines
    public CallbackChat? actionChatChannel;
    public CallbackChat? actionChatFriend;
    public CallbackChat? actionChatGuildPrivate;
    public CallbackChat? actionChatGuild;

    /// <summary>When the line was opened. What was said before can be read, but doesn't count as new.</summary>
    double since;

    /// <summary>What was said between the player and this friend. A talk that hasn't begun yet is there, too, and fills when it does.</summary>
    public List<Json> TalkWith(int friend)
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

    /// <summary>The same for whoever may not enter yet: all that he hears is that he may.</summary>
    public void WaitOutside(Json answer)
    {
        waiting = answer;
        InitSocket();
    }

    /// <summary>Each login comes here: what the last one has heard with is given up first.</summary>
    public void InitSocket()
    {
        CloseSocket();
        socketIo = World.Line;
        socketIo.Heard += Hear;
        since = UserData.ServerTime() - 1;
        socketIo.Open(new(Talvo.ServerConfigure.CHAT_SERVER_HOST));
    }

    public void CloseSocket()
    {
        if (socketIo is null)
            return;
        socketIo.Heard -= Hear;
        socketIo.Close();
        socketIo = null;
    }

    /// <summary>Another player may sign in now: he must not read what the last one was told.</summary>
    public void Forget()
    {
        channelChats.Clear();
        clanChats.Clear();
        friendChats.Clear();
        clanPrivateChats.Clear();
        TalkTo(-1, -1, -1);
    }
}
