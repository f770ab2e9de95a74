namespace Foothold.Client;

/// <summary>The login scene, from the data files to the village.</summary>
public sealed partial class LoginMng : Component
{
    public delegate void onCompleteDele();

    public static LoginMng? inst => World.The<LoginMng>();

    public SceneObject canvas = null!;
    public SceneObject loadingCircle = null!;
    public SceneObject fileCheckText = null!;
    public SceneObject bgImage = null!;
    public SceneObject progress = null!;
    public Label touchText = null!;
    public Label versionInfo = null!;
    public Label listDown = null!;
    public qz_bundlemanager m_bundleManager = null!;
    public UserData userData = null!;
    Tween? pulse;

    protected override void OnCreated()
    {
        nickSetter.Active = false;
        touchText.Object.Active = false;
        versionInfo.Text = VersionLine();
        _appleAuthManager = qz_socialhandler.Apple?.Invoke();
    }

    static string VersionLine()
    {
        var line = $"v{WWWHelper.client_build_version} {Talvo.ServerConfigure.NAME} {Game.Version}";
        if (Talvo.ServerConfigure.s_useCensored)
            line = "CEN " + line;
        if (Talvo.ServerConfigure.s_isIranGooglePlay)
            line = "IRGG " + line;
        if (Talvo.ServerConfigure.s_isMenaMarket)
            line = "MENA " + line;
        if (Talvo.ServerConfigure.s_forceEnableLog)
            line = "LOG " + line;
        return line;
    }

    protected override void OnStarted() => Run(StartLogin());

    IEnumerator<Wait> StartLogin()
    {
        HidePlayformButton();
        yield return Wait.EndOfFrame;
        qz_socialhandler.Instance?.AdbrixSetFBDeepLink();
        FirstTexts.Read();
        if (Game.News is { } news)
            WWWHelper.instance!.ShowUntilConfirmed(Lang.GetSystem(news), () => Game.News = null);
        // New players see the film first, which has its own music
        if (World.Settings.Has("Platform"))
            PlayMusic();
        LoginPreProcess();
    }

    static void PlayMusic() => SoundMng.inst.OrNull()?.PlayBgm(SoundMng.BgmType.Login);

    void LoginPreProcess()
    {
        m_bundleManager = qz_bundlemanager.Instance!;
        userData = UserData.instance!;
        if (Talvo.SpecDataInstaller.Instance is not { } installer)
        {
            CheckServiceState();
            return;
        }
        fileCheckText.Active = true;
        listDown.Text = "";
        // A table that couldn't be unpacked is downloaded later; the login itself continues once, at the end
        installer.DoInstall(
            part => listDown.Text = string.Create(System.Globalization.CultureInfo.InvariantCulture, $"INITIAL FILE CHECK\n{part:P2}"),
            () =>
            {
                listDown.Text = "";
                CheckServiceState();
            },
            _ => listDown.Text = ""
        );
    }

    protected override void OnFrame()
    {
        _appleAuthManager?.Update();
        if (World.Input.Pressed(Key.Escape))
            HandleBackButton();
        if (World.Input.Pressed(Key.Enter) && !World.Interface.IsEnterTaken || World.Input.Pressed(Key.Space))
            StartFromKeyboard();
    }

    /// <summary>Does the same as a touch anywhere, unless something is in front of the words that ask for it.</summary>
    void StartFromKeyboard()
    {
        if (pulse is not null && World.Interface.At(World.Interface.OnScreen(touchText.Object).Middle)?.Object == bgImage)
            Login();
    }

    public static void ShowLoadingCircle() => ShowCircle(true);

    public static void HideLoadingCircle() => ShowCircle(false);

    static void ShowCircle(bool show)
    {
        if (inst.OrNull() is { } login)
            login.loadingCircle.Parent!.Active = show;
        else
            Log.Debug("There is no login screen for the loading circle");
    }

    public void GoIntro() => SceneMng.Instance.GoScene("Intro", false, 1);

    /// <summary>Called when there is an account. From now on, a touch anywhere leads into the village.</summary>
    public void TouchStart()
    {
        fileCheckText.Active = false;
        listDown.Text = "";
        touchText.Object.Active = true;
        PlayMusic();
        qz_socialhandler.Instance?.LoadAchievement();
        if (pulse is not null)
            return;
        pulse = World.Tweens.Alpha(touchText.Object.GetOrAdd<Layer>()).To(0.35f, 0.6).Repeat(Loop.YoYo);
        bgImage.Require<Button>().Pressed += Login;
    }

    void ShowStep(string name)
    {
        progress.Active = true;
        progress.GetInChildren<Label>().First().Text = name;
    }

    void ShowProgress(float part) => progress.Require<Bar>().Value = part;
}
