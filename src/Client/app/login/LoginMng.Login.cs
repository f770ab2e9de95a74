using System.Globalization;

namespace Foothold.Client;

/// <summary>The login itself, and the way into the village.</summary>
public sealed partial class LoginMng
{
    sealed class GameState
    {
        public double atReceiveServerTime;
        public bool isPushEventsAssigned;
        public float logoutTimer = UsualLogoutTimer;
    }

    sealed class SessionState
    {
        public int isPveEditmode;
        public int pve_story = -1;
        public int pve_stage = -1;
    }

    internal const float UsualLogoutTimer = 300;
    const float EditorLogoutTimer = 9999999;

    /// <summary>How long the player may be away before the login runs again, in seconds.</summary>
    public static ref float logoutTimer => ref World.Current.Of<GameState>().logoutTimer;

    /// <summary>The real time at which the last server time arrived.</summary>
    public static ref double atReceiveServerTime => ref World.Current.Of<GameState>().atReceiveServerTime;
    public static ref int isPveEditmode => ref Session.Now.Of<SessionState>().isPveEditmode;
    public static ref int pve_story => ref Session.Now.Of<SessionState>().pve_story;
    public static ref int pve_stage => ref Session.Now.Of<SessionState>().pve_stage;
    public static ref bool isPushEventsAssigned => ref World.Current.Of<GameState>().isPushEventsAssigned;

    public bool nowLoging;
    public string loginUrlPve = "/User/LoginPve";
    public string dev_platformid = "";
    public string dev_platformtype = "";
    public SceneObject? underattack;

    public void Login() => SendLogin();

    /// <param name="nation">The nation and the name are only sent for new players.</param>
    void SendLogin(string? nation = null, string? nick = null)
    {
        if (nowLoging)
        {
            Log.Debug("A login is under way");
            return;
        }
        var platform = World.Settings.GetText("Platform");
        var id = World.Settings.GetText("Platform_id");
        if (platform.Length == 0 || id.Length == 0)
        {
            GoIntro();
            return;
        }
        if (nation is null && dev_platformid.Length > 1)
        {
            platform = dev_platformtype;
            id = dev_platformid;
        }
        nowLoging = true;
        var fields = new WWWHelper.Form
        {
            ["platform_type"] = platform,
            ["platform_user_id"] = id,
            ["os_type"] = $"{TFUtil.GetOS()}",
            ["current_market"] = $"{GamePlatform.Market}",
        };
        if (nation is not null)
            fields["game_nation"] = nation;
        fields["country"] = Country;
        fields["language"] = TFUtil.GetOptionData().language;
        fields["timezone"] = userData.GetUserTimeZone();
        if (nick is not null)
            fields.Nick = nick;
        fields["push_token"] = UserData.push_token;
        fields["push_token_os"] = $"{TFUtil.GetOS()}";
        if (WWWHelper.ReadUnsent() is { } battle)
            fields["unsent_battle"] = battle;
        Send("/User/Login", fields);
    }

    /// <summary>
    /// The device's country, or "US" if it is unknown. Machines without a region report "IV", and some regions only have a number.
    /// </summary>
    internal static string Country => RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } code and not "IV" ? code : "US";

    void Send(string path, WWWHelper.Form fields)
    {
        loadingStartTime = TFUtil.Time();
        WWWHelper.Post2GameServer(path, fields, LoginRequest, LoginRequest);
        ShowLoadingCircle();
    }

    public void LoginRequest(WWWHelper.Res res)
    {
        HideLoadingCircle();
        if (res.IsRefused)
        {
            // Let the player try again, perhaps with another name
            nowLoging = false;
            if (nickSetter.Active)
                nickEntered.Focus();
            return;
        }
        WWWHelper.ForgetUnsent();
        btnGuestLogin.Active = false;
        popUp.Active = false;
        nickSetter.Active = false;
        var answer = res.data;
        if (Lang.ConvertGameLangCode(answer["language"].Text) is { Length: > 0 } language && Lang.IsSupportLanguage(language))
        {
            World.Settings.SetText("language", language);
            Lang.langCode = language;
        }
        if (answer["pvp_remain_time"].Int >= 1)
            WaitForEndOfAttack(answer);
        else
            Enter(answer);
    }

    void Enter(Json answer)
    {
        qz_socialhandler.Instance?.SendAnalytics("login_done");
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("Login");
        var period = answer["session_time_period"].Float;
        if (isPveEditmode == 1)
            logoutTimer = EditorLogoutTimer;
        else
            logoutTimer = period > 0 ? period : UsualLogoutTimer;
        if (answer.Has("log_recent_defence"))
            UserData.defenceLog = answer["log_recent_defence"];
        SetFirebase();
        userData.SetData(answer, GoVillage, TFUtil.Time() - loadingStartTime);
        atReceiveServerTime = Clock.RealTime;
        UserData.SetServerTime(answer["server_time"].Double);
        if (ChatManager.instance.OrNull() is { } chat)
            chat.Init();
        else
            Log.Warning("Continuing without chat");
    }

    /// <summary>Keeps the player out of their base until the current attack on it is over.</summary>
    void WaitForEndOfAttack(Json answer)
    {
        nowLoging = false;
        underattack.OrNull()?.Destroy();
        underattack = qz_bundlemanager.GetSafePrefab("UI/Final/UnderAttack")!.Make();
        underattack.Require<qz_underattack>().SetData(answer, Login);
        ChatManager.instance.OrNull()?.WaitOutside(answer);
    }

    public void UnderattackClose() => underattack.OrNull()?.Require<qz_underattack>().ClosePop();

    public void GoVillage()
    {
        // The painting depends on the player's nation, which is only known now
        SceneMng.Instance.BgSetting();
        SceneMng.Instance.GoScene("Default", true, 0);
    }

    public void SetFirebase()
    {
        if (isPushEventsAssigned)
            return;
        isPushEventsAssigned = true;
        SceneMng.Instance.InitPushNotification();
    }

    /// <summary>For editors of the campaign: goes to a stage instead of the village.</summary>
    bool CheckEditor()
    {
        isPveEditmode = World.Settings.GetInt("DEV_isEditmode");
        if (isPveEditmode != 1)
            return false;
        qz_tutorialmanager.playIntro = false;
        LoginPve();
        return true;
    }

    public void LoginPve()
    {
        VillageMain.DEV_underDevMode = true;
        pve_story = World.Settings.GetInt("DEV_pve_story");
        pve_stage = World.Settings.GetInt("DEV_pve_stage");
        VillageMain.selectedStory = $"{pve_story}";
        VillageMain.selectedStage = $"{pve_stage}";
        Send(
            loginUrlPve,
            new()
            {
                ["pve_story"] = $"{pve_story}",
                ["pve_stage"] = $"{pve_stage}",
                ["pve_prefab"] = World.Settings.GetText("DEV_pve_curSceneName"),
                ["game_nation"] = "U",
                ["os_type"] = $"{TFUtil.GetOS()}",
                ["current_market"] = "0",
                ["country"] = Country,
                ["language"] = TFUtil.GetOptionData().language,
                ["timezone"] = qz_socialhandler.Instance?.GET_TIMEZONE() ?? "",
            }
        );
    }

    public void HandleBackButton()
    {
        if (UI_ConfirmDial.OffCurrent())
            return;
        if (PopUp.IsShown)
            PopUp.Leave(isMessageLeft: true);
        else if (nickSetter.Active)
            NickCancel();
        else if (TopScreen() is { } screen)
            screen.Leave();
        else
            PopUp.ShowGameTerminate(Lang.Get("ui_pms_btn_quit_game"), World.Quit, () => { });
    }

    /// <summary>The film or news in front of the login, which the back button closes.</summary>
    ILeavable? TopScreen()
    {
        foreach (var child in canvas.Children.Reverse())
            if (child.Get<ILeavable>() is { } screen)
                return screen;
        return null;
    }
}
