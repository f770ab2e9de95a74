namespace Foothold.Client;

/// <summary>A window that shows whether a shield protects the player's base from raids, and for how much longer.</summary>
public sealed class qz_shieldinfo : Component
{
    public static readonly Template Template = new(
        "UI/Final/ShieldInfo0209",
        root => root.OnCanvas(Screens.Popups).Add<qz_shieldinfo>().Build()
    );

    public Image activeImage = null!;
    public Label timeLeft = null!;
    public Label statusDesc = null!;
    public Label shieldDesc = null!;
    public Label statusWarning = null!;
    public Label paneltyTime = null!;
    public SceneObject peneltyFrame = null!;
    public SceneObject toshopButton = null!;

    /// <summary>The seconds until the player's shield ends; 0 without a shield.</summary>
    internal static double Left => Math.Max(0, (UserData.instance?.shield_end_time ?? 0) - UserData.ServerTime());

    internal static string LeftWords => Left > 0 ? TFUtil.ShownTime(Left) : Lang.Get("ui_btn_shield_none_alarm");

    /// <summary>How many seconds the player's next raid takes off the shield. The first raid is free.</summary>
    public static float Penalty =>
        SpecLeague.GetSpecWithId(UserData.instance!.UserLeagueGrade)?.atdcnt is { Length: > 0 } costs
            ? costs[Math.Clamp(UserData.instance.UserShieldGrade, 0, costs.Length - 1)]
            : 0;

    internal static string PenaltyWords =>
        Penalty > 0 ? $"{Lang.Get("ui_camo_guide_guard_dcnt")} : {TFUtil.ShownTime(Penalty)}" : Lang.Get("ui_camo_guide_guard_free");

    void Build()
    {
        var window = this.Window(new(840, 630), Lang.Get("ui_btn_shield"), Close);
        var page = window.Page.Group().Fill(36, 24, 36, 24);
        activeImage = page.Picture("shield", 132).AnchorAt(0, 1, 132, 132, 0, -9);
        statusDesc = page.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy), wrap: Wrap.Twice).AtTop(3, 84, 159);
        timeLeft = page.Text("", Theme.OnPaper(Theme.Strong, Weight.Bold)).AtTop(90, 45, 159);
        shieldDesc = page.Text("", Theme.OnPaper(Theme.Strong), wrap: Wrap.Words).AtTop(165, 96);
        statusWarning = page.Text("", Theme.Quiet(Theme.Body), wrap: Wrap.Words).AtTop(267, 66);
        var penalty = page.Well(name: "Penalty").AtBottom(12, 84);
        penalty.Picture("battle", 54).AnchorAt(0, .5f, 54, 54, 18);
        paneltyTime = penalty.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).Fill(90, 0, 18);
        peneltyFrame = penalty.Object;
        toshopButton = page.Button(Lang.Get("ui_btn_shop"), Theme.Amber, Toshop, "shop").AtBottom(6, 96, 210, 210).Object;
    }

    protected override void OnStarted()
    {
        paneltyTime.Text = PenaltyWords;
        this.ShowsTime(ShowState);
    }

    void ShowState()
    {
        var left = Left;
        var isOn = left > 0;
        var state = isOn ? "guard" : "open";
        activeImage.Grey = !isOn;
        peneltyFrame.Active = isOn;
        toshopButton.Active = !isOn;
        timeLeft.Text = isOn ? $"{TFUtil.ShownTime(left)} {Lang.Get("ui_mail_del_time_txt")}" : Lang.Get("ui_btn_shield_not_apply");
        statusDesc.Text = Lang.Get($"ui_camo_guide_{state}_subtitle");
        shieldDesc.Text = Lang.Get($"ui_camo_guide_{state}_desc");
        statusWarning.Text = Lang.Get($"ui_camo_guide_{state}_note");
    }

    public void Toshop()
    {
        TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.SCV);
        Close();
    }

    public void Close() => Object.Destroy();
}
