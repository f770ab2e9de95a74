namespace Foothold.Client;

/// <summary>A friend over a talk: one press opens what has been said between the two, and a number counts what wasn't read yet.</summary>
public abstract class FriendFace : Component
{
    internal const float Wide = 129;
    internal const float High = 129;

    public int account_idx;
    public int user_idx;
    public int shard_no = -1;
    public Label nick = null!;
    public Badge newalert = null!;
    SceneObject highlight = null!;
    Surface face = null!;

    protected void Build()
    {
        this.Sized(Wide, High);
        highlight = this.Surface(ArmySurfaces.Stand(true, false), "Highlight").Fill().Object;
        face = this.Person(size: 75).Hang(.5f, 1, 75, 75, 0, -12);
        nick = this.Text("", Look.OnPaper(Look.Small, Weight.Bold), Align.Center).AtBottom(3, 30, 3, 3);
        newalert = this.Badge();
        newalert.Object.Need<Box>().Position = new(-18, -9);
        Object.Add<Button>().Clicked += Press;
        highlight.Active = false;
    }

    /// <summary>A friend may come with all he has, or with what a list says of him.</summary>
    protected void Show(Json entry)
    {
        var who = new UserInfoHolder(entry);
        account_idx = who.account_idx;
        user_idx = who.user_idx;
        shard_no = who.shard_no;
        face.ShowPerson(account_idx, who.lv);
        nick.Text = Markup.Escape(who.nick);
    }

    protected abstract void Press();

    /// <summary>What is written now goes to him.</summary>
    protected void TalkToHim() => ChatManager.instance!.TalkTo(account_idx, shard_no, user_idx);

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
