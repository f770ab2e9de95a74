namespace Foothold.Client;

/// <summary>
/// A message in a bubble as wide as its words: the player's own at the end of the line, those of others at the start, notices in
/// the middle.
/// </summary>
public sealed partial class ChatLineNormal : Component
{
    public static readonly Template Template = new("UI/Final/ChatBubble", row => row.Add<ChatLineNormal>().Build());

    public Label userNick = null!;
    public Label userGuild = null!;
    public Label chatText = null!;
    public Label chatDate = null!;
    public UserInfoHolder infoHolder = new(Json.NewObject());
    Surface face = null!;
    Surface bubble = null!;
    SceneObject before = null!;
    SceneObject after = null!;

    void Build()
    {
        Object.Add<Row>(row =>
        {
            row.Spacing = 24;
            row.Across = Align.Start;
        });
        face = this.Person(size: 72);
        face.Object.Add<Button>().Clicked += OnClick;
        before = this.Group("Before").Growing().Object;
        bubble = this.Surface(PeopleSurfaces.Speech(false), "Bubble").Fitting();
        bubble.AsColumn(padding: new(24, 12, 24, 15)).Stretches = false;
        var head = bubble.Row(12, name: "Head").Height(30);
        userNick = head.Text("", Theme.OnPaper(Theme.Small, Weight.Heavy).In(Theme.Level));
        userNick.StopsTouches = true;
        userNick.Object.Add<Button>().Clicked += OnClick;
        userGuild = head.Text("", Theme.Quiet(Theme.Tiny));
        chatDate = head.Text("", Theme.Quiet(Theme.Tiny));
        chatText = bubble.Text("", Theme.OnPaper(Theme.Body), wrap: Wrap.Words);
        after = this.Group("After").Sized(72, 10).Object;
    }

    public void SetChatLineText(Json line)
    {
        infoHolder = new(line);
        var message = new qz_ChatObject(line, isClanBoard: false);
        var isNotice = !message.IsFromPlayer;
        var isMe = message.isMe;
        face.Object.Active = !isMe && !isNotice;
        // The time of a message appears after a second and gets longer. The player's own words stay where they are
        bubble.Object.Require<Column>().Across = isMe ? Align.End : Align.Start;
        before.Active = isMe || isNotice;
        after.Active = !isMe;
        after.Require<Box>().Grow = isNotice ? 1 : 0;
        bubble.Recipe = isNotice ? Recipes.Well() : PeopleSurfaces.Speech(isMe);
        userNick.Object.Parent!.Active = !isNotice;
        userNick.Object.Active = !isMe;
        userGuild.Object.Active = !isMe && message.clanName.Length > 0;
        if (!isNotice)
            face.ShowPerson(message.account_idx, message.level);
        userNick.Text = Markup.Escape(message.senderName);
        userGuild.Text = Markup.Escape(message.clanName);
        chatDate.ShowTime(() => message.Time);
        // Only the server may use line breaks
        chatText.Text = isNotice ? ChatManager.Decode(message.Words) : message.Words;
    }

    public void OnClick()
    {
        if (ownAction is not null)
            ownAction();
        else
            ChatMenu.Open(face.Object, infoHolder.userData!);
    }
}
