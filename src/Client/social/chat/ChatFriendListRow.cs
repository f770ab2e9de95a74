namespace Foothold.Client;

/// <summary>A friend above the chat bubbles.</summary>
public sealed partial class ChatFriendListRow : FriendFace
{
    sealed class SessionState
    {
        public readonly List<ChatFriendListRow> chatFriendRows = [];
    }

    public static readonly Template Template = new("UI/Final/ChatBubbleFriend", one => one.Add<ChatFriendListRow>().Build());

    public static List<ChatFriendListRow> chatFriendRows => Session.Now.Of<SessionState>().chatFriendRows;

    protected override void OnCreated() => chatFriendRows.Add(this);

    protected override void OnDestroyed() => chatFriendRows.Remove(this);

    protected override void Press()
    {
        OnClickFriendList();
        UI_Community.instance!.inputFriend.FocusForMouse();
    }

    public void OnClickFriendList()
    {
        if (ChatManager.instance!.talkToFriendAccount == account_idx)
            return;
        OpenChat();
        foreach (var row in chatFriendRows)
            row.IsSelected = row == this;
        UI_Community.instance!.SetFriendChatContents(account_idx);
    }
}
