namespace Foothold.Client;

/// <summary>A line as a bubble, as wide as its words: the own ones at the end, those of others at the start, notices in the middle.</summary>
public sealed partial class ChatLineNormal : Component
{
    public static readonly Template Template = new("UI/Final/ChatBubble", row => row.Add<ChatLineNormal>().Build());

    public Label userNick = null!, userGuild = null!, chatText = null!, chatDate = null!;
    public UserInfoHolder infoHolder = new(Json.NewObject());
    Surface face = null!, bubble = null!;
    SceneObject before = null!, after = null!;

    void Build()
    {
        Object.Add<Row>(row => (row.Spacing, row.Across) = (24, Align.Start));
        face = this.Person(size: 72);
        face.Object.Add<Button>().Clicked += OnClick;
        before = this.Group("Before").Growing().Object;
        bubble = this.Surface(PeopleSurfaces.Speech(false), "Bubble").Fitting();
        bubble.Object.Add<Column>(column => (column.Spacing, column.Padding) = (0, new(24, 12, 24, 15)));
        var head = bubble.Row(12, name: "Head").High(30);
        userNick = head.Text("", Look.OnPaper(Look.Small, Weight.Heavy).In(Look.Level));
        userGuild = head.Text("", Look.Quiet(Look.Tiny));
        chatDate = head.Text("", Look.Quiet(Look.Tiny));
        chatText = bubble.Text("", Look.OnPaper(Look.Body), wrap: Wrap.Words);
        after = this.Group("After").Sized(72, 10).Object;
    }

    public void SetChatLineText(Json line)
    {
        infoHolder = new(line);
        var said = new qz_ChatObject(line, isClanBoard: false);
        var (isNotice, isMe) = (!said.IsSaid, said.isMe);
        (face.Object.Active, before.Active, after.Active) = (!isMe && !isNotice, isMe || isNotice, !isMe);
        after.Need<Box>().Grow = isNotice ? 1 : 0;
        bubble.Recipe = isNotice ? Recipes.Well() : PeopleSurfaces.Speech(isMe);
        userNick.Object.Parent!.Active = !isNotice;
        (userNick.Object.Active, userGuild.Object.Active) = (!isMe, !isMe && said.clanName.Length > 0);
        if (!isNotice) face.ShowPerson(said.account_idx, said.level);
        (userNick.Text, userGuild.Text, chatDate.Text) = (Markup.Escape(said.senderName), Markup.Escape(said.clanName), said.Time);
        // Only the server may break a line
        chatText.Text = isNotice ? ChatManager.Decode(said.Words) : said.Words;
    }

    void OnClick() => ChatMenu.Open(face.Object, infoHolder.userData!);
}
