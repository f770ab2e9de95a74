using System.Globalization;

namespace Foothold.Client;

/// <summary>What stands around a field: counters, menus, news; in a battle squads, skills and the clock.</summary>
public sealed partial class UI_VillageMenu : Component
{
    public const float LinesBelowTop = 174;
    public const float LinesWide = 960;
    public const float LinesApart = 12;
    const float LinesAboveEdge = 12;
    const int MostLines = 5;
    const int MostOverWindows = 1;

    public static UI_VillageMenu? instance;

    public SceneObject[] myVillageShowGroup = [];
    public SceneObject[] battleShowGroup = [];
    public SceneObject timerLabel = null!;
    public SceneObject overlayMessage = null!;
    public SceneObject overlayGrid = null!;
    public SceneObject popupGradeOverlayGrid = null!;
    public SceneObject UnitButtonLayer = null!;
    public SceneObject UGUILandGrid = null!;
    public SceneObject UGUIAirGrid = null!;
    public Label timerLabelText = null!;
    public Label overlayText = null!;
    public Badge buildBadge = null!;
    public Badge armyBadge = null!;
    public Badge crateBadge = null!;
    public Label builders = null!;
    public UI_MenuSkill? UIMenuSkill;
    public UserData ud = null!;
    public double overlayTime = double.PositiveInfinity;

    protected override void OnCreated()
    {
        instance = this;
        overlayMessage.Active = timerLabel.Active = false;
        ud = UserData.instance!;
        UserData.Merged += Follow;
    }

    /// <summary>What found no room in the stores waits in the mail.</summary>
    static void Follow(IReadOnlySet<string> changes)
    {
        if (changes.Contains("rest_in_mail"))
            SayOverWindows(Lang.Get("ui_rest_in_mail"));
    }

    protected override void OnDestroyed()
    {
        UserData.Merged -= Follow;
        if (instance == this)
            instance = null;
    }

    /// <param name="popupGrade">The line must be seen over open windows.</param>
    public void AddGridOverlayMessage(string msg, bool popupGrade)
    {
        var lines = popupGrade ? popupGradeOverlayGrid : overlayGrid;
        Trim(lines, MostLines);
        var line = qz_bundlemanager.GetSafePrefab("UI New/NotiText")!.Make<qz_notitext>(lines);
        if (popupGrade)
            PlaceLateLines();
        line.Say(msg);
    }

    /// <summary>Over a window, news stands at the lower edge of the screen: the window's name and most of its page stay readable.</summary>
    internal void PlaceLateLines()
    {
        if (popupGradeOverlayGrid.Children.Count == 0)
            return;
        var lines = popupGradeOverlayGrid.Need<Box>();
        if (World.Interface.FrontWindowBelow(Screens.News) is not { } window)
            lines.Hang(.5f, 1, LinesWide, 0, 0, -LinesBelowTop);
        else
        {
            // The chat leaves room beside it: nobody has to wait there before he can write on
            var isBeside = window.Object.Need<Box>().Area is var area && area.Width == Case.Beside.X && area.Height == Case.Beside.Y;
            lines.Hang(.5f, 0, LinesWide, 0, isBeside ? Case.Beside.X / 2 : 0, LinesAboveEdge);
            Trim(popupGradeOverlayGrid, MostOverWindows);
        }
    }

    /// <summary>Short news, seen over open windows. Nothing to say is no news.</summary>
    public static void SayOverWindows(string msg)
    {
        if (msg.Length > 0)
            instance.OrNone()?.AddGridOverlayMessage(msg, true);
    }

    /// <summary>What was only to be seen in passing is read now where it stands.</summary>
    public void ForgetLateLines() => Trim(popupGradeOverlayGrid, 0);

    public void ClearGridOverlayMessages() => Trim(overlayGrid, MostLines);

    static void Trim(SceneObject lines, int most)
    {
        foreach (var old in lines.Children.SkipLast(most).ToArray())
            old.Destroy();
    }

    /// <summary>What the server has to tell since the last time.</summary>
    public void CheckToasts()
    {
        if (ud.GetToasts() is not { } toast)
            return;
        foreach (var one in toast["Toast_BldComplete"])
            if (BuildingName(one) is { } name)
                Say("Toast_BldComplete", name);
        foreach (var one in toast["Toast_Upgrade"])
            SayUpgrade(one);
        foreach (var flag in (string[])["Toast_TransportReturn", "Toast_SpyReturn", "Toast_CombatReady"])
            if (toast[flag].Bool)
                Say(flag);
        foreach (var one in toast["Toast_ShipComplete"])
            Say("Toast_ShipComplete", Lang.Get(SpecShip.GetSpecWithId(one["target_id"].Int).name));
        ud.ClearToast();
    }

    void SayUpgrade(Json one)
    {
        var text = one.ToString();
        var id = one["target_id"].Int;
        if (text.Contains('B'))
        {
            if (BuildingName(one) is { } name)
                Say("Toast_Upgrade", name, one["lv"].Int.ToString(CultureInfo.InvariantCulture));
        }
        else if (text.Contains('U'))
            Say("Toast_ShipComplete", Lang.Get(SpecUnit.GetSpecWithId(id).name));
        else if (text.Contains('S'))
            Say("Toast_ShipComplete", Lang.Get(SpecShip.GetSpecWithId(id).name));
    }

    string? BuildingName(Json one) =>
        ud.GetBuildingByIdx(one["target_id"].Int) is { } record ? Lang.Get(SpecBuilding.GetSpec(record["spec_bld_id"].Int).name) : null;

    void Say(string key, params string[] values) => SayOverWindows(values.Length == 0 ? Lang.Get(key) : Lang.Get(key, values));

    public void SetOverlayMessage(string msg, float time)
    {
        overlayMessage.Active = true;
        TFUtil.SetUiText(overlayText, msg);
        overlayTime = Clock.Time + time;
        World.Tweens.Stop(overlayMessage);
        overlayMessage.LocalScale = new(0.6f);
        World.Tweens.Scale(overlayMessage).To(Vector3.One, 0.2, Ease.OutBack);
    }

    protected override void OnLateFrame()
    {
        if (Clock.Time <= overlayTime)
            return;
        overlayMessage.Active = false;
        overlayTime = double.PositiveInfinity;
    }

    public void ShowBuildable(int count) => buildBadge.Count(count);

    public void ShowUpgradable(int count) => armyBadge.Count(count);

    public void ShowCrates(int count) => crateBadge.Count(count);

    public void ShowBuilders(int busy, int all) =>
        builders.Text = string.Create(CultureInfo.InvariantCulture, $"{Math.Max(0, all - busy)} / {all}");

    public void ShowPopupBuild() => VillageMain.uiCommon!.CloseTopWindow();

    public void ShowPopupCampaign()
    {
        VillageMain.uiCommon!.CloseTopWindow();
        UI_Manager.inst!.ShowPve();
    }
}
