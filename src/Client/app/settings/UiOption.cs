namespace Foothold.Client;

/// <summary>The settings: picture and sound, the account, and where to get help.</summary>
public sealed partial class UiOption : BackBtnControl, IPooled
{
    public enum ButtonType
    {
        graphic,
        effect,
        bgm,
        system,
        night,
        bubbles,
    }

    const int HIGH_FPS = 30;
    const int LOW_FPS = 24;

    // The number of the highlighted button of each pair: 0 is high or on, 1 is low or off
    public int graphicOption;
    public int systemOption;
    public int nightPushOption;

    public float effectSoundOption;
    public float bgmSoundOption;
    public Json myData = Json.NewObject();
    SoundMng? sm;

    static Json Player => UserData.instance.OrNull()?.data ?? Json.NewObject();

    protected override void OnCreated()
    {
        var player = Player;
        var options = TFUtil.GetOptionData();
        sm = SoundMng.inst.OrNull();
        myData = player.User;
        graphicOption = options.graphicOption;
        effectSoundOption = options.effectSoundOption;
        bgmSoundOption = options.bgmSoundOption;
        ReadAlarms();
        effectSound.Value = effectSoundOption;
        bgmSound.Value = bgmSoundOption;
        effectSound.Changed += _ => ChangeSlider(ButtonType.effect);
        bgmSound.Changed += _ => ChangeSlider(ButtonType.bgm);
        handlingPersonal.Active = World.Device.Region == Korea;
        ShowName(myData.Nick);
        gameVersion.Text = Lang.Get("ui_option_customer_game_ver", $"{WWWHelper.client_build_version}");
        userCode.Text = player["player_code"].Text;
        if (player["nickname_changed"].Bool)
            SetNickChangerDisable();
        BuildLanguages();
        Init();
        if (Talvo.ServerConfigure.s_isMenaMarket)
            faceBookButton.Active = false;
    }

    void IPooled.Open(int tab, Building? building)
    {
        Object.Active = true;
        Init();
    }

    /// <summary>Shows the current settings.</summary>
    public new void Init()
    {
        base.Init();
        apple = qz_socialhandler.Apple?.Invoke();
        Mark(graphics, graphicOption);
        Mark(systems, systemOption);
        Mark(nightPush, nightPushOption);
        Mark(bubbles, UI_Community.IsPreferred ? 0 : 1);
        effectSound.Value = effectSoundOption;
        bgmSound.Value = bgmSoundOption;
        TabClick(0);
        languageLayer.Active = false;
        ShowLanguage();
        RefreshAccount();
    }

    protected override void OnFrame() => apple?.Update();

    public void Close() => Object.Active = false;

    /// <summary>Highlights the selected one of two buttons.</summary>
    static void Mark(SceneObject[] pair, int value)
    {
        for (var i = 0; i < pair.Length; i++)
            pair[i][0].Active = i == value;
    }

    public void TabClick(int index)
    {
        menu.Selected = index;
        ShowPage(index);
    }

    void ShowPage(int index)
    {
        for (var i = 0; i < Layers.Length; i++)
            Layers[i].Active = i == index;
    }

    public void ChangeValue(ButtonType type, int value)
    {
        switch (type)
        {
            case ButtonType.graphic:
                graphicOption = value;
                World.Settings.SetInt("graphicOption", value);
                Mark(graphics, value);
                World.FramesPerSecond = value == 0 ? HIGH_FPS : LOW_FPS;
                VillageMain.ToggleObject(["Sea"], value == 0);
                break;
            case ButtonType.system when value != systemOption:
                systemOption = value;
                World.Settings.SetInt("systemOption", value);
                if (value == 1)
                    ClearNotifications();
                Mark(systems, value);
                SendAlarms();
                break;
            case ButtonType.night when value != nightPushOption:
                nightPushOption = value;
                World.Settings.SetInt("nightPushOption", value);
                Mark(nightPush, value);
                SendAlarms();
                break;
            case ButtonType.bubbles:
                UI_Community.IsPreferred = value == 0;
                Mark(bubbles, value);
                break;
        }
    }

    void ReadAlarms() =>
        (systemOption, nightPushOption) = Player["push_alarm"].Int switch
        {
            0 => (1, 1),
            1 => (1, 0),
            2 => (0, 1),
            _ => (0, 0),
        };

    static void ClearNotifications()
    {
        qz_socialhandler.Instance?.ClearLocalNotification();
        qz_socialhandler.Instance?.ClearRemoteNotification();
    }

    void SendAlarms()
    {
        var alarm = (systemOption, nightPushOption) switch
        {
            (0, 1) => 2,
            (1, 0) => 1,
            (1, 1) => 0,
            _ => 3,
        };
        Log.Debug($"push_alarm : {alarm}");
        WWWHelper.PostQueue(
            "User/ChangePushAlarmState",
            new() { ["push_alarm"] = alarm },
            refused: _ =>
            {
                ReadAlarms();
                World.Settings.SetInt("systemOption", systemOption);
                World.Settings.SetInt("nightPushOption", nightPushOption);
                Mark(systems, systemOption);
                Mark(nightPush, nightPushOption);
            },
            caller: this
        );
    }

    public void ChangeSlider(ButtonType type)
    {
        if (type == ButtonType.bgm)
        {
            bgmSoundOption = bgmSound.Value;
            World.Settings.SetFloat("bgmSoundOption", bgmSoundOption);
            sm?.SetBgmVolume(bgmSoundOption);
            return;
        }
        effectSoundOption = effectSound.Value;
        World.Settings.SetFloat("effectSoundOption", effectSoundOption);
        sm?.SetEffectVolume(effectSoundOption);
        foreach (var source in World.FindAllTagged(SoundCtr.Tag))
            source.Get<SoundCtr>()?.SetSoundVolume(effectSoundOption);
    }

    public void OpenNickChanger() => UI_Manager.inst!.Open<qz_nicknameChanger>("UI_2/nicknameChanger0322")!.parent = this;

    /// <summary>Disables the button for changing the name, because that is possible only once.</summary>
    public void SetNickChangerDisable() => nickChanger.Interactable = false;

    public void RefreshNick(string nick)
    {
        myData = Player.User;
        ShowName(nick);
    }

    void ShowName(string nick) => TFUtil.SetUiText(userName, nick);

    public void CopyCode()
    {
        Log.Debug(userCode.Text);
        TFUtil.clipboard = userCode.Text;
        UI_VillageMenu.ShowToast(Lang.Get("ui_option_copied"));
    }
}
