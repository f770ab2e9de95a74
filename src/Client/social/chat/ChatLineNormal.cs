namespace Foothold.Client;

/// <summary>A line as a bubble, as wide as its words.</summary>
public sealed partial class ChatLineNormal : Component
{
    public static readonly Template Template = new("UI/Final/ChatBubble", row => row.Add<ChatLineNormal>().Build());

    public Label userNick = null!, chatText = null!, chatDate = null!;
    Surface face = null!, bubble = null!;
    SceneObject before = null!, after = null!;

    void Build()
    {
        Object.Add<Row>(row => (row.Spacing, row.Across) = (24, Align.Start));
        face = this.Person(size: 72);
        before = this.Group("Before").Growing().Object;
        bubble = this.Surface(PeopleSurfaces.Speech(false), "Bubble").Fitting();
        bubble.Object.Add<Column>(column => (column.Spacing, column.Padding) = (0, new(24, 12, 24, 15)));
        var head = bubble.Row(12, name: "Head").High(30);
        userNick = head.Text("", Look.OnPaper(Look.Small, Weight.Heavy).In(Look.Level));
        chatDate = head.Text("", Look.Quiet(Look.Tiny));
        chatText = bubble.Text("", Look.OnPaper(Look.Body), wrap: Wrap.Words);
        after = this.Group("After").Sized(72, 10).Object;
    }

    internal void SetChatLineText(qz_ChatObject line)
    {
        var isNotice = line.icon.Length > 0;
        (face.Object.Active, before.Active, after.Active) = (!line.isMe && !isNotice, line.isMe || isNotice, !line.isMe);
        after.Need<Box>().Grow = isNotice ? 1 : 0;
        face.ShowPerson(line.account_idx, line.level);
        bubble.Recipe = isNotice ? Recipes.Well() : PeopleSurfaces.Speech(line.isMe);
        userNick.Object.Parent!.Active = !isNotice;
        userNick.Object.Active = !line.isMe;
        (userNick.Text, chatText.Text, chatDate.Text) = (line.isMe ? "" : Markup.Escape(line.senderName), Markup.Escape(line.contents), line.time);
    }
}
