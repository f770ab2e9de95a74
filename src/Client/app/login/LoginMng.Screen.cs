namespace Foothold.Client;

public sealed partial class LoginMng
{
    public static void Build()
    {
        var root = new SceneObject("Main Camera");
        new SceneObject("Bundle Manager").Add<qz_bundlemanager>();
        new SceneObject("Installer").Add<Talvo.SpecDataInstaller>(installer =>
            installer.m_zipFiles = [.. Talvo.ServerConfigure.Link.File["zipFiles"].Select(file => file.Text)]
        );
        new SceneObject("Canvas", root).OnCanvas(Screens.Hud).Add<LoginMng>().BuildScreen();
    }

    void BuildScreen()
    {
        canvas = Object;
        var background = this.Put<Backdrop>("Background");
        background.Object.Add<Button>();
        bgImage = background.Object;
        Title.Put(Object).Fill(top: 36);
        touchText = this.Text(Lang.GetSystem("sys_touch_to_start"), Theme.OnField(Theme.Title), Align.Center).AtBottom(270, 60, 90, 90);
        touchText.StopsTouches = false;
        BuildButtons(this.Column(18, name: "Accounts").AnchorAt(.5f, 0, 480, 0, 0, 180));
        BuildFoot();
        if (Talvo.ServerConfigure.Link.IsForDevelopers)
            BuildDeveloper();
        BuildNations();
        BuildNickname();
        var circle = this.Group("Circle").AnchorAt(.5f, 0, 84, 84, 0, 168).Object;
        loadingCircle = circle.Picture("gear", 84).AnchorAt(.5f, .5f, 84, 84).Object;
        loadingCircle.Spin(-360, 0.5);
        loadingCircle.AppearLate();
        circle.Active = false;
    }

    void BuildButtons(Column column)
    {
        guestButton = column.Button(Lang.GetSystem("sys_btn_guest"), Theme.Amber, ButtonGuestLogin, size: Theme.Heading).Height(90).Object;
        btnGuestLogin = guestButton;
        gameCenterButton = column.Button("Game Center", Theme.Steel, ButtonGamecenterLogin).Height(72).Object;
        googleplayButton = column.Button("Google Play", Theme.Steel, ButtonGoogleplayLogin).Height(72).Object;
        facebookButton = column.Button("Facebook", Theme.Steel).Height(72).Object;
        signinAppleButton = column.Button("Apple", Theme.Steel, ButtonSignInApple).Height(72).Object;
        btnInGame = column.Button(Lang.GetSystem("sys_btn_guest"), Theme.Amber, Login).Height(90).Object;
        btnInGame.Active = false;
        // The buttons for platforms are only needed if the automatic login fails
        HidePlayformButton();
    }

    void BuildFoot()
    {
        var bar = this.Progress(0, Theme.Brass, " ", stripes: true, size: Theme.Small).AtBottom(78, 36, 480, 480);
        progress = bar.Object;
        progress.Active = false;
        fileCheckText = this.Text(Lang.GetSystem("sys_checking_files"), Theme.OnField(Theme.Small), Align.Center)
            .AtBottom(126, 30, 90, 90)
            .Object;
        fileCheckText.Active = false;
        listDown = this.Text("", Theme.OnField(Theme.Small, Weight.Bold), Align.Center, Wrap.Words)
            .AtBottom(18, 54, 90, 90)
            .Named("ListDown Msg");
        versionInfo = this.Text("", Theme.OnField(Theme.Tiny, Weight.Bold), Align.End).AnchorAt(1, 0, 600, 30, -24, 18);
    }

    void BuildNations()
    {
        popUp = this.Group("Nations").Object;
        var page = popUp.Window(new(1488, 936), Lang.Get("ui_nation_title")).Page;
        page.Object.Add<qz_selectnational>().Build(OnClickSelectNation);
        popUp.Active = false;
    }

    void BuildNickname()
    {
        nickSetter = this.Group("Nickname").Object;
        var page = nickSetter.Window(Window.Small, Lang.Get("ui_nick_title")).Page;
        nickEntered = page.Entry(Lang.Get("ui_nick_hint"), "helmet").AtTop(45, 72, 45, 45);
        nickEntered.Limit = qz_nicknameChanger.MaxLength;
        nickEntered.Changed += _ => nickChecker.Text = "";
        nickEntered.Ended += sent =>
        {
            if (sent)
                NickOK();
        };
        nickChecker = page.Text("", Theme.OnPaper(Theme.Body, Weight.Bold).In(Theme.Bad), Align.Center, Wrap.Words).AtTop(135, 84, 45, 45);
        var answers = page.Row(18).AtBottom(24, 90, 24, 24);
        answers.Button(Lang.Get("sys_popup_cancel_btn_title"), Theme.Steel, NickCancel).Growing().Height(90);
        answers.Button(Lang.Get("sys_popup_ok_btn_title"), Theme.Amber, NickOK).Growing().Height(90);
    }
}
