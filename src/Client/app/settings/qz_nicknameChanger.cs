namespace Foothold.Client;

/// <summary>Asks for a new name. A player can change it once.</summary>
public sealed partial class qz_nicknameChanger : Component
{
    internal const int MaxLength = 24;

    public static readonly Template Template = new(
        "UI_2/nicknameChanger0322",
        root => root.OnCanvas(Screens.Popups).Add<qz_nicknameChanger>().Build()
    );

    public Label errorText = null!;
    public TextField input = null!;
    public UiOption? parent;

    /// <summary>The input fields, one for each reading direction.</summary>
    public SceneObject[] inputfields = [];

    void Build()
    {
        var window = this.Window(Window.Small, Lang.Get("ui_nickname_title"), Cancel);
        inputfields = [.. ((string[])["Left To Right", "Right To Left"]).Select(name => Entry(window.Page).Named(name).Object)];
        errorText = window
            .Page.Text("", Theme.OnPaper(Theme.Body, Weight.Bold).In(Theme.Bad), Align.Center, Wrap.Words)
            .AtTop(165, 84, 45, 45);
        window
            .Page.Text(Lang.Get("ui_option_msg1_nickname_change"), Theme.Quiet(Theme.Small), Align.Center, Wrap.Words)
            .AtTop(123, 36, 45, 45);
        var answers = window.Page.Row(18).AtBottom(24, 90, 24, 24);
        answers.Button(Lang.Get("sys_popup_cancel_btn_title"), Theme.Steel, Cancel).Growing().Height(90);
        answers.Button(Lang.Get("sys_popup_ok_btn_title"), Theme.Amber, UserComplete).Growing().Height(90);
    }

    TextField Entry(Box page)
    {
        var entry = page.Entry(Lang.Get("ui_nick_hint"), "helmet").AtTop(45, 72, 45, 45);
        entry.Limit = MaxLength;
        entry.Ended += sent =>
        {
            if (sent)
                UserComplete();
        };
        return entry;
    }

    protected override void OnStarted()
    {
        SwapInputField();
        input.Focus();
    }

    public void SwapInputField()
    {
        var used = Lang.langCode is "fa" or "ar" ? 1 : 0;
        for (var i = 0; i < inputfields.Length; i++)
            inputfields[i].Active = i == used;
        input = inputfields[used].Require<TextField>();
    }

    public void UserComplete()
    {
        // Keeping the old name doesn't use up the only change
        if (input.Text.Trim() == UserData.nick)
        {
            Cancel();
            return;
        }
        var fault = Lang.FaultOfNickname(input.Text);
        TFUtil.SetUiText(errorText, fault is null ? "" : Lang.Get(fault));
        if (fault is null)
            Confirm();
        // Until there is a new name, the player can try another one
        input.Focus();
    }

    public void Confirm()
    {
        // Nobody sees a space at the end of a name
        var nick = input.Text.Trim();
        PopUp.ShowPopUp(
            1,
            $"{Lang.Get("ui_option_msg1_nickname_change")}\n{Lang.Get("ui_option_msg2_nickname_change", nick)}",
            () =>
                WWWHelper.Post2GameServer(
                    "/User/ChangeNick",
                    new() { Nick = nick },
                    _ =>
                    {
                        parent.OrNull()?.SetNickChangerDisable();
                        parent.OrNull()?.RefreshNick(nick);
                        qz_playerinfobinder.instance?.RefreshNickName(nick);
                        if (!IsDestroyed)
                            Cancel();
                    }
                )
        );
    }

    public void Cancel() => Object.Destroy();
}
