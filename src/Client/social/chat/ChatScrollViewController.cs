namespace Foothold.Client;

/// <summary>A talk in bubbles. It hears one kind of lines as long as it is there, and shows what was said before.</summary>
public sealed class ChatScrollViewController : Component
{
    public ChatManager.ChatCategory chatCategory;
    public TalkList contentsView = null!;
    IReadOnlyList<Json> lines = [];
    SceneObject silence = null!;

    static ChatManager Chat => ChatManager.instance!;

    public static ChatScrollViewController Put(Box page, ChatManager.ChatCategory category, float top)
    {
        var view = page.Scroll(name: "Talk").Fill(21, top, 27, 111);
        var control = view.Object.Add<ChatScrollViewController>(one => one.chatCategory = category);
        control.contentsView = view.Object[0]
            .Add<TalkList>(list =>
            {
                list.Template = ChatLineNormal.Template;
                list.Show = (row, i) => row.Need<ChatLineNormal>().SetChatLineText(control.lines[i]);
                list.Spacing = 15;
                list.Padding = new(9, 9, 12, 12);
            });
        control.silence = page.Text(
                category == ChatManager.ChatCategory.GLOBAL_CHAT ? Lang.Get("ui_chat_connecting") : "",
                Look.Quiet(Look.Strong),
                Align.Center,
                Wrap.Words
            )
            .Fill(120, 0, 120, 90)
            .Object;
        page.ScrollBar(view).AtEnd(12, 12, top + 6, 120);
        control.Bind(control.ReceivedChatMsg);
        return control;
    }

    /// <summary>The private talks are shown when a friend is chosen.</summary>
    protected override void OnStarted()
    {
        if (chatCategory == ChatManager.ChatCategory.GLOBAL_CHAT)
            Show(Chat.channelChats);
        else if (chatCategory == ChatManager.ChatCategory.GUILD_CHAT)
            Show(Chat.clanChats);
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

    public void Show(IReadOnlyList<Json> talk)
    {
        lines = talk;
        silence.Active = talk.Count == 0;
        contentsView.Begin(talk.Count);
    }

    /// <summary>It stands in its store already; whoever reads farther up stays where he is.</summary>
    void ReceivedChatMsg(ChatManager.Received received)
    {
        contentsView.Count = lines.Count;
        silence.Active = lines.Count == 0;
    }

    public void ScrollToBottom() => contentsView.View.Normalized = Vector2.Zero;
}
