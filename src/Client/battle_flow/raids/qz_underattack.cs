namespace Foothold.Client;

/// <summary>Shown at the login while the player's base is under attack: they have to wait until the battle is over.</summary>
public sealed class qz_underattack : Component
{
    public delegate void OnTimeEnd();

    const double ClosingSeconds = 3;

    public static readonly Template Template = new("UI/Final/UnderAttack", root => root.Add<qz_underattack>().Build())
    {
        Sample = root =>
            root.Require<qz_underattack>().SetData(Json.Parse("""{"pvp_remain_time":95,"attacker_user":{"nick":"Falk"}}"""), () => { }),
    };

    public float timeleft;
    public Label content = null!;
    public Label guide = null!;
    public Label timeText = null!;
    public OnTimeEnd? ote;
    Image night = null!;
    Surface clock = null!;
    Bar timeBar = null!;
    float totalSeconds;

    /// <summary>The real time at which the attack ends, because frames stop while the window is minimised.</summary>
    double end;

    void Build()
    {
        night = this.Put<Image>("Night", image => image.CoversBox = true).Fill();
        var page = this.Window(new(1020, 600), Lang.Get("ui_pvp_attack_title"), dim: .3f).Page;
        page.Picture("battle").At(42, 48, 150, 150);
        content = page.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy), wrap: Wrap.Words).At(228, 30, 720, 96);
        guide = page.Text("", Theme.OnPaper(Theme.Strong), wrap: Wrap.Words).At(228, 132, 720, 90);
        clock = page.Well(name: "Clock").AtBottom(36, 174, 36, 36);
        var left = clock.Row(24, along: Align.Center, name: "Left").AtTop(15, 102);
        left.Picture("clock", 84);
        timeText = left.Text("", Theme.OnPaper(Theme.Display, Weight.Heavy).In(Theme.Bad));
        timeBar = clock.Progress(1, Theme.FillBad).AtBottom(21, 18, 36, 36);
        // The battle may end early: a press anywhere asks again
        Object.Add<Button>().Clicked += () => ote?.Invoke();
    }

    public void SetData(Json data, OnTimeEnd ote)
    {
        this.ote = ote;
        // The player isn't signed in yet. It is their own base that burns, not the one they would attack
        night.Picture = data.User.Nation.Contains('G') ? "loading-4" : "loading-4-g";
        timeleft = totalSeconds = data["pvp_remain_time"].Float;
        end = Clock.RealTime + timeleft;
        ShowAlert(Lang.Get("ui_pvp_attack_info_desc", Markup.Escape(data["attacker_user"].Nick)), Lang.Get("ui_pvp_attack_info_guide"));
    }

    protected override void OnStarted()
    {
        if ((World.Find("Canvas") ?? World.Find("UIRoot New")) is { } root)
            Object.SetParent(root, keepWorldPlace: false);
        else
            Object.Destroy();
    }

    protected override void OnFrame()
    {
        if (timeleft <= 0)
            return;
        timeleft = (float)(end - Clock.RealTime);
        if (timeleft > 0)
        {
            timeText.Text = TFUtil.ShownTime(timeleft);
            timeBar.Value = timeleft / totalSeconds;
            return;
        }
        Object.Destroy();
        ote?.Invoke();
    }

    public void ClosePop()
    {
        timeleft = 0;
        clock.Object.Active = false;
        ShowAlert(Lang.Get("ui_pvp_attack_closed_desc"), "");
        Object.DestroyAfter(ClosingSeconds);
    }

    void ShowAlert(string news, string advice)
    {
        TFUtil.SetUiText(content, news);
        TFUtil.SetUiText(guide, advice);
    }
}
