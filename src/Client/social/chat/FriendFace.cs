namespace Foothold.Client;

/// <summary>A friend over a talk: one press opens what has been said between the two, and a number counts what wasn't read yet.</summary>
public abstract class FriendFace : FriendRowCommon
{
    internal const float Wide = 129;
    internal const float High = 129;

    public Badge newalert = null!;
    SceneObject highlight = null!;

    public int account_idx => infoHolder.account_idx;

    protected void Build()
    {
        this.Sized(Wide, High);
        highlight = this.Surface(ArmySurfaces.Stand(true, false), "Highlight").Fill().Object;
        levelIcon = this.Person(size: 75).Hang(.5f, 1, 75, 75, 0, -12);
        labelNickName = this.Text("", Look.OnPaper(Look.Small, Weight.Bold), Align.Center).AtBottom(3, 30, 3, 3);
        newalert = this.Badge();
        newalert.Object.Need<Box>().Position = new(-18, -9);
        Object.Add<Button>().Clicked += Press;
        highlight.Active = false;
    }

    protected abstract void Press();

    /// <summary>What is written now goes to him.</summary>
    protected void TalkToHim() => ChatManager.instance!.TalkTo(account_idx, infoHolder.shard_no, infoHolder.user_idx);

    public bool IsChosen
    {
        get => highlight.Active;
        protected set => highlight.Active = value;
    }

    protected override void OnFrame()
    {
        if (IsChosen)
            UserData.instance!.SetRemoveAlertFriend(account_idx);
        newalert.Count(UserData.instance!.GetAlertMsgFriendIdxCount(account_idx));
    }
}
