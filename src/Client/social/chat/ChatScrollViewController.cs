namespace Foothold.Client;

/// <summary>A chat in bubbles. It shows one kind of message: those received earlier, and new ones as they arrive.</summary>
public sealed partial class ChatScrollViewController : Component
{
    public ChatManager.ChatCategory chatCategory;
    public MessageList contentsView = null!;
    List<Json> lines = [];
    Label silence = null!;

    static ChatManager Chat => ChatManager.instance!;

    public static ChatScrollViewController Put(Box page, ChatManager.ChatCategory category, float top)
    {
        var view = page.Scroll(name: "Talk").Fill(21, top, 27, 111);
        var control = view.Object.Add<ChatScrollViewController>(one => one.chatCategory = category);
        control.contentsView = view.Object[0]
            .Add<MessageList>(list =>
            {
                list.Template = ChatLineNormal.Template;
                list.Show = (row, i) => row.Require<ChatLineNormal>().SetChatLineText(control.lines[i]);
                list.Spacing = 15;
                // The tails of the player's own bubbles need more room than the faces of others
                list.Padding = new(9, 9, 21, 12);
            });
        control.silence = page.Text("", Theme.Quiet(Theme.Strong), Align.Center, Wrap.Words).Fill(120, 0, 120, 90);
        page.ScrollBar(view).AtEnd(12, 12, top + 6, 120);
        control.Bind(control.ReceivedChatMsg);
        return control;
    }

    /// <summary>Shows the earlier messages, except in the private chat, which is empty until a friend is selected.</summary>
    protected override void OnStarted()
    {
        if (chatCategory == ChatManager.ChatCategory.GLOBAL_CHAT)
            Show(Chat.channelChats);
        else if (chatCategory == ChatManager.ChatCategory.GUILD_CHAT)
            Show(Chat.clanChats);
    }

    protected override void OnFrame()
    {
        if (chatCategory == ChatManager.ChatCategory.GLOBAL_CHAT)
            silence.Text = Chat.Silence;
    }

    protected override void OnDestroyed()
    {
        if (ChatManager.instance.Exists())
            Bind(null);
    }

    void Bind(ChatManager.CallbackChat? receiver)
    {
        switch (chatCategory)
        {
            case ChatManager.ChatCategory.GLOBAL_CHAT:
                Chat.actionChatChannel = receiver;
                break;
            case ChatManager.ChatCategory.FRIEND_CHAT:
                Chat.actionChatFriend = receiver;
                break;
            case ChatManager.ChatCategory.GUILD_PRIVATE_CHAT:
                Chat.actionChatGuildPrivate = receiver;
                break;
            case ChatManager.ChatCategory.GUILD_CHAT:
                Chat.actionChatGuild = receiver;
                break;
        }
    }

    public void Show(List<Json> talk)
    {
        lines = talk;
        silence.Object.Active = talk.Count == 0;
        contentsView.Begin(talk.Count);
    }

    /// <summary>Shows a new message, which is already stored. Players reading farther up keep their place.</summary>
    public void ReceivedChatMsg(ChatManager.Received received)
    {
        contentsView.Count = lines.Count;
        silence.Object.Active = lines.Count == 0;
    }

    public void ScrollToBottom() => contentsView.View.Normalized = Vector2.Zero;
}
