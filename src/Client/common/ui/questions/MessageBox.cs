namespace Foothold.Client;

/// <summary>A question with one or two answers. PopUp fills it in and decides when it closes.</summary>
public sealed class MessageBox : Component
{
    public static readonly Template Template = new("UI New/PopUp-1", root => root.OnCanvas(Screens.Messages).Add<MessageBox>().Build())
    {
        Sample = root =>
        {
            var box = root.Require<MessageBox>();
            box.Message.Text = Lang.GetSystem("ui_pms_btn_quit_game");
            box.Confirm.Clicked += root.Destroy;
            box.Cancel.Clicked += root.Destroy;
        },
    };

    public Window Frame { get; private set; } = null!;
    public Label Title => Frame.Title;
    public Label Message { get; private set; } = null!;
    public Button Confirm { get; private set; } = null!;
    public Button Cancel { get; private set; } = null!;

    /// <summary>Whether the player has to answer: Escape must not do it for them.</summary>
    internal bool MustBeRead;

    /// <summary>Room for the caller's own content, between the message and the answers.</summary>
    public Box Additional { get; private set; } = null!;

    /// <summary>Gives the answer the colour of gems. Enter only presses main buttons, so it never pays any.</summary>
    internal void AskForGems() => Confirm.Object.Require<ButtonFace>().Colours = Theme.Teal;

    /// <summary>
    /// Warns that the answer takes something away. Red is never the main button, so an Enter that was meant for something else doesn't
    /// answer.
    /// </summary>
    internal void WarnOfLoss() => Confirm.Object.Require<ButtonFace>().Colours = Theme.Red;

    internal MessageBox Build()
    {
        Frame = this.Window(Window.Small, Lang.GetSystem("sys_popup_alarm_main_title"));
        var page = Frame.Page;
        Message = page.Text("", Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words).Fill(45, 30, 45, 129).Named("Msg");
        Additional = page.Group("Additional_t").AtBottom(126, 96, 45, 45);
        var answers = page.Row(18, along: Align.Center, name: "Buttons").AtBottom(24, 90, 24, 24);
        Cancel = answers.Button(Lang.GetSystem("sys_popup_cancel_btn_title"), Theme.Steel).Sized(369, 90).Named("Cancel");
        Confirm = answers.Button(Lang.GetSystem("sys_popup_ok_btn_title"), Theme.Amber).Sized(369, 90).Named("Confirm");
        return this;
    }
}
