using System.Text.Json.Nodes;

namespace Foothold.Client;

/// <summary>Incoming messages.</summary>
public sealed partial class ChatManager
{
    // The tabs of both chat windows
    internal const int Public = 0;
    internal const int Private = 1;
    internal const int Clan = 2;

    /// <summary>The name of the change when a friend or a member of the player's clan has written, and so is online.</summary>
    internal const string Heard = "heard";

    const string FriendColour = "#ffb3f2";
    const double RefreshDelay = 1;

    /// <summary>The minimum number of seconds between two rings of the telephone.</summary>
    const double SecondsBetweenRings = 60;
    double silentUntil;

    void OnReceived(string name, string text)
    {
        Log.Debug($"[SocketIO] {name} {text}");
        if (!Enum.TryParse<MsgEvent>(name, out var kind))
            return;
        if (Json.TryParse(text) is not { Keys.Count: > 0 } data)
        {
            Log.Warning($"[SocketIO] {name} has no data");
            return;
        }
        if (waiting is not null && kind is not (MsgEvent.JOINED_CHANNEL or MsgEvent.DEFENSE_END))
            return;
        var received = new Received(name, data);
        switch (kind)
        {
            case MsgEvent.JOINED_CHANNEL:
                OnJoined(data);
                break;
            case MsgEvent.CHAT_CHANNEL:
                OnPublic(received);
                break;
            case MsgEvent.CHAT_FRIEND:
                OnFriend(received);
                break;
            case MsgEvent.CHAT_GUILD:
                OnClan(received);
                break;
            case MsgEvent.SYSTEM_MESSAGE:
                OnSystem(data);
                break;
            case MsgEvent.APP_QUIT:
                OnQuit(data);
                break;
            case MsgEvent.DEFENSE_END:
                LoginMng.inst.OrNull()?.UnderattackClose();
                break;
            case MsgEvent.DATA:
                OnSignal(data["data"]["type"].Int);
                break;
        }
        if (UserData.CheckIsMyFriend(data.Account) || data.ClanId > 0 && data.ClanId == ClanNumber)
            UserData.RaiseMerged(Heard);
    }

    /// <summary>Introduces the player to the server, each time a connection has been established.</summary>
    void OnJoined(Json data)
    {
        sid = data["sid"].Text;
        channel = data["channel"].Text;
        var player = new JsonObject { ["channel"] = channel };
        AddSender(player);
        // The session number proves the player's identity
        player.Add("sess_id", Self.User.SessionId);
        player.Add("heard_until", lastMessageTime);
        Emit(MsgEvent.BASIC_INFO, player);
    }

    void OnPublic(Received received)
    {
        channelChats.Add(received.data);
        actionChatChannel?.Invoke(received);
        if (received.data["date"].Double < loginTime)
            return;
        if (received.data["chat_type"].Text != nameof(MsgType.NOTICE))
            UserData.instance!.SetChatAlertAll();
        SetAlertIcon(Public);
    }

    void OnFriend(Received received)
    {
        var line = received.data;
        lastMessageTime = Math.Max(lastMessageTime, line["date"].Double);
        var isMine = UserData.IsMe(line.Account);
        var friend = isMine ? line["to_account_idx"].Int : line.Account;
        if (!isMine)
        {
            if (actionChatFriend is null)
                AddGridOverlayMessage(line, FriendColour);
            Ring();
            UserData.instance!.SetChatAlertFriend(friend);
        }
        MessagesWith(friend).Add(line);
        if (friend == talkToFriendAccount)
            actionChatFriend?.Invoke(received);
        SetAlertIcon(Private);
    }

    /// <summary>Rings the telephone because a friend has written.</summary>
    void Ring()
    {
        if (UserData.instance!.GetChatAlramFriend() == 0 || Clock.RealTime < silentUntil)
            return;
        silentUntil = Clock.RealTime + SecondsBetweenRings;
        SoundMng.Play("telephone");
    }

    void OnClan(Received received)
    {
        lastMessageTime = Math.Max(lastMessageTime, received.data["date"].Double);
        clanChats.Add(received.data);
        actionChatGuild?.Invoke(received);
        SetAlertIcon(Clan);
        // Somebody has joined or left, or the clan's details have changed
        if (received.data["chat_type"].Text == nameof(MsgType.NOTICE))
            AskForClan();
    }

    /// <summary>Updates the player's clan in the player's data.</summary>
    static void AskForClan() => WWWHelper.PostQueue("Clan/MyClanInfo", new() { OnlyAsks = true });

    static void OnSystem(Json data)
    {
        if (!data.Has("chat_msg"))
            return;
        if (!UI_VillageMenu.instance.Exists())
            Log.Warning("[SocketIO] A server notice isn't shown anywhere");
        else
            UI_VillageMenu.instance.AddGridOverlayMessage(TextOf(data), true);
        // This kind of notice reports a change in the player's clan
        if (data["is_lang"].Bool)
            AskForClan();
    }

    void OnQuit(Json data)
    {
        // The server has ended the session: the only button closes the game
        WWWHelper.instance!.ShowUntilConfirmed(
            data.Has("chat_msg")
                ? Markup.Escape(data["chat_msg"].Text.Replace("\\n", "\n", StringComparison.Ordinal))
                : Lang.Get("Quit by system"),
            World.Quit
        );
    }

    void OnSignal(int type)
    {
        switch (type)
        {
            // With the list of friends comes the number of letters: a friend request or a present is a new one
            case FriendRules.HasAsked or FriendRules.HasAccepted or FriendRules.HasEnded:
                CallAfter(RefreshDelay, FriendRefresh);
                break;
            case FriendRules.HasRefused:
                Log.Debug("A friend request was declined");
                UserData.RaiseMerged(Friendship.Refused);
                break;
        }
    }

    /// <summary>The text of a message. Only the server may send text keys.</summary>
    static string TextOf(Json line) => line["is_lang"].Bool ? Lang.Get(line["chat_msg"].Text) : Markup.Escape(line["chat_msg"].Text);

    /// <summary>Marks a chat tab that has something new.</summary>
    public void SetAlertIcon(int tab)
    {
        if (UI_Community.instance.OrNull() is { } window)
            window.SetAlertIcon(tab);
        else
            UI_Community.tabAlert[tab] = true;
        UI_Manager.inst.OrNull()?.AlertChat();
    }

    /// <summary>Shows a message over the village, for players who don't have the chat open.</summary>
    public static void AddGridOverlayMessage(Json line, string? colour)
    {
        if (UI_Community.instance.Exists() || !UI_VillageMenu.instance.Exists() || line["chat_msg"].Text.Length == 0)
            return;
        var words = line.Nick is { Length: > 0 } nick ? Lang.Get("ui_chat_line", Markup.Escape(nick), TextOf(line)) : TextOf(line);
        UI_VillageMenu.instance.AddGridOverlayMessage(colour is null ? words : $"<color={colour}>{words}</color>", true);
    }
}
