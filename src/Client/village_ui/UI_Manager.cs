namespace Foothold.Client;

/// <summary>The root of the whole interface around a field. It survives changes of field.</summary>
public sealed partial class UI_Manager : Component
{
    const double SignSeconds = 0.35;

    public static UI_Manager? inst => World.The<UI_Manager>();

    /// <summary>Windows that are opened and closed. The back button closes them.</summary>
    public SceneObject popup = null!;

    /// <summary>Windows that are created once and reused.</summary>
    public SceneObject popUpLayer = null!;

    /// <summary>Signs over things on the field.</summary>
    public SceneObject worldEntityBucket = null!;

    /// <summary>The buttons beside a building that is being placed.</summary>
    public SceneObject confirmLayer = null!;
    public SceneObject m_hasUpdateEquipMark = null!;
    public SceneObject goHome = null!;
    public SceneObject admobButton = null!;
    public Button btnChat = null!;
    public Badge chatNewIcon = null!;
    public SceneObject[] disableVisitUi = [];

    protected override void OnCreated()
    {
        m_hasUpdateEquipMark.Active = false;
        // The Iranian store doesn't allow video advertisements
        if (Talvo.ServerConfigure.s_isIranGooglePlay)
            admobButton.Active = false;
        this.Shows(MarkEquipment, UserData.NewEquipment);
    }

    /// <summary>
    /// Marks the equipment button after a new piece has arrived, unless the player is looking at the equipment anyway.
    /// </summary>
    static void MarkEquipment()
    {
        if (!qz_unitupgradewithparts._instance.Exists() && !UI_PopupEquipListView.s_instance.Exists())
            SetEquipUpdateMark(true);
    }

    protected override void OnFrame()
    {
        if (UserData.instance.OrNull() is not { data: not null } user)
            return;
        // Messages from friends are counted, those in the public chat aren't
        chatNewIcon.Text =
            user.GetAlertMsgFriendCount() is > 0 and var unread ? TFUtil.NumberFormat(unread)
            : user.chatallcount > 0 ? "!"
            : "";
    }

    /// <summary>
    /// Shows or hides all signs over the field. They come back slowly: between two pieces of a row of wire, they would flash.
    /// </summary>
    internal void ShowSigns(bool state)
    {
        var layer = worldEntityBucket.Parent!.Require<Layer>();
        var fade = World.Tweens.Alpha(layer).Stop();
        if (state)
            fade.To(1, SignSeconds, Ease.InQuad).InRealTime();
        else
            layer.Alpha = 0;
    }

    public static void SetEquipUpdateMark(bool state)
    {
        if (inst.OrNull() is { } hud)
            hud.m_hasUpdateEquipMark.Active = state;
    }

    /// <summary>Shakes the chat button after a new message.</summary>
    public void AlertChat()
    {
        if (!btnChat.Object.ActiveInTree)
            return;
        btnChat.Object.LocalAngles = new(0, 0, 45);
        World.Tweens.Rotation(btnChat.Object).To(Vector3.Zero, 0.6, Ease.OutElastic);
    }

    public void GoBackHome()
    {
        foreach (var part in disableVisitUi)
            part.Active = true;
        qz_pvpbattle.Exited();
        UI_VillageMenu.instance!.DoExitBattle(null);
        UICommon.onComplete?.Invoke();
        UICommon.onComplete = null;
    }

    public void ShowBuild()
    {
        VillageMain.uiCommon!.CloseTopWindow();
        TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.BUILDING);
    }

    public void ShowBuildPopUp(int type)
    {
        VillageMain.uiCommon!.CloseTopWindow();
        TFGrid.instance!.OpenBuildPopUp(type);
    }

    public void TotalDeployMentOpen() => TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.BAR);

    public void OpenOption() => TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.OPTION);

    public void ShowPve()
    {
        VillageMain.uiCommon!.CloseTopWindow();
        Open("UI_2/PopupBattle_prr");
        AdManagerNew.instance.OrNull()?.ShowBannerAd();
    }

    public void PopupEquipListView()
    {
        if (UI_PopupEquipListView.s_instance.OrNull() is { } open)
            open.OpenUI();
        else
            Open("UI_2/UI_PopupEquipListView");
    }

    /// <summary>Opens a window in front of the others.</summary>
    public SceneObject? Open(string path) => qz_bundlemanager.GetSafePrefab(path)?.Make(popup);

    public T? Open<T>(string path)
        where T : class => Open(path)?.Require<T>();
}
