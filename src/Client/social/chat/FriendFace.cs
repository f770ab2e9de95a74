namespace Foothold.Client;

/// <summary>
/// A friend above a chat: pressing the face opens the messages between the two, and a number shows how many are unread.
/// </summary>
public abstract class FriendFace : FriendRowCommon
{
    internal const float Width = 129;
    internal const float Height = 129;

    public Badge newalert = null!;
    SceneObject highlight = null!;

    public int account_idx => infoHolder.account_idx;

    protected void Build()
    {
        this.Sized(Width, Height);
        highlight = this.Surface(ArmySurfaces.Stand(true, false), "Highlight").Fill().Object;
        levelIcon = this.Person(size: 75).AnchorAt(.5f, 1, 75, 75, 0, -12);
        labelNickName = this.Text("", Theme.OnPaper(Theme.Small, Weight.Bold), Align.Center).AtBottom(3, 30, 3, 3);
        newalert = this.Badge();
        newalert.Object.Require<Box>().Position = new(-18, -9);
        Object.Add<Button>().Clicked += Press;
        highlight.Active = false;
    }

    protected abstract void Press();

    /// <summary>Opens the chat with this friend, who from now on receives the player's private messages.</summary>
    protected void OpenChat() => ChatManager.instance!.TalkTo(account_idx, infoHolder.shard_no, infoHolder.user_idx);

    public bool IsSelected
    {
        get => highlight.Active;
        protected set => highlight.Active = value;
    }

    protected override void OnFrame()
    {
        if (IsSelected)
            UserData.instance!.SetRemoveAlertFriend(account_idx);
        newalert.Count(UserData.instance!.GetAlertMsgFriendIdxCount(account_idx));
    }
}
