namespace Foothold.Client;

/// <summary>
/// A friend above a chat: pressing the face opens the messages between the two, and a number shows how many are unread.
/// </summary>
public abstract class FriendFace : FriendRowCommon
{
    /// <summary>Chosen so that a full row ends with half a face, which shows that there are more.</summary>
    internal const float Width = 138;
    internal const float Height = 129;

    /// <summary>The space between two faces, and at both ends of their row.</summary>
    const float Gap = 6;

    public Badge newalert = null!;
    SceneObject highlight = null!;

    public int account_idx => infoHolder.account_idx;

    /// <summary>Adds a row for faces, which scrolls if there isn't enough room for all of them.</summary>
    internal static Row PutRow(Thing place)
    {
        var row = place.Scroll(vertical: false).Fill(6, 0, 6, 0).Content.AsRow(Gap, new(Gap, 9));
        row.Across = Align.Start;
        return row;
    }

    protected void Build()
    {
        this.Sized(Width, Height);
        // The name and the gaps can be pressed as well
        this.Tint(SkiaSharp.SKColors.Transparent).Fill();
        highlight = this.Surface(ArmySurfaces.Stand(true, false), "Highlight").Fill().Object;
        levelIcon = this.Person(size: 75).AnchorAt(.5f, 1, 75, 75, 0, -12);
        labelNickName = this.Text("", Theme.OnPaper(Theme.Small, Weight.Bold), Align.Center).AtBottom(3, 30, 3, 3);
        newalert = this.Badge();
        newalert.Object.Require<Box>().Position = new(-18, -9);
        // Two friends whose names begin alike would otherwise look the same
        Object.Add<Button>().Hint(() => labelNickName.Read([]).IsCut ? infoHolder.ShownName : "", Side.Above).Clicked += Press;
        highlight.Active = false;
    }

    protected abstract void Press();

    /// <summary>
    /// Scrolls a row of faces to the first friend who has written, or else to the one whose chat is open: nothing else says who will
    /// receive the player's messages.
    /// </summary>
    internal static void ScrollRow(Row faces)
    {
        var all = faces.Object.GetInChildren<FriendFace>().ToArray();
        if ((Array.Find(all, face => face.Unread > 0) ?? Array.Find(all, face => face.IsSelected)) is not { } wanted)
            return;
        faces.World.Interface.Arrange();
        var view = faces.Object.GetInParents<ScrollView>()!;
        var start = wanted.Object.Index * (Width + Gap);
        var end = start + Width + 2 * Gap - view.Object.Require<Box>().Area.Width;
        view.Offset = new(Math.Min(Math.Max(view.Offset.X, end), start), 0);
    }

    int Unread => UserData.instance!.GetAlertMsgFriendIdxCount(account_idx);

    /// <summary>Opens the chat with this friend, who from now on receives the player's private messages.</summary>
    protected void OpenChat() => ChatManager.instance!.TalkTo(account_idx, infoHolder.shard_no, infoHolder.user_idx);

    public bool IsSelected
    {
        get => highlight.Active;
        protected set => highlight.Active = value;
    }

    protected override void OnFrame()
    {
        MarkRead();
        newalert.Count(Unread);
    }

    /// <summary>Messages in the open chat are read as soon as they arrive.</summary>
    internal void MarkRead()
    {
        if (IsSelected)
            UserData.instance!.SetRemoveAlertFriend(account_idx);
    }
}
