namespace Foothold.Client;

/// <summary>Somebody attacks the player's base, and the player waits outside.</summary>
public sealed class qz_underattack : Component
{
    public delegate void OnTimeEnd();

    const double ClosingSeconds = 3;

    public static readonly Template Template = new("UI/Final/UnderAttack", root => root.Add<qz_underattack>().Build())
    {
        Sample = root => root.Need<qz_underattack>().SetData(Json.Parse("""{"pvp_remain_time":95,"attacker_user":{"nick":"Falk"}}"""), () => { }),
    };

    public float timeleft;
    public Label content = null!, timeText = null!;
    public OnTimeEnd? ote;

    void Build()
    {
        this.Dim();
        var page = this.Case(Case.Small, Lang.Get("ui_popup_alarm_main_title"), closes: false).PoppingIn().Page;
        content = page.Text("", Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).Fill(45, 30, 45, 120);
        timeText = page.Text("", Look.OnPaper(Look.Display, Weight.Heavy).In(Look.Bad), Align.Center).AtBottom(24, 84, 45, 45);
    }

    public void SetData(Json data, OnTimeEnd ote)
    {
        this.ote = ote;
        timeleft = data["pvp_remain_time"].Float;
        Say($"{Lang.Get("ui_pvp_attack_info_desc", Markup.Escape(data["attacker_user"]["nick"].Text))}\n{Lang.Get("ui_pvp_attack_info_guide")}");
    }

    protected override void OnStarted()
    {
        if ((World.Find("Canvas") ?? World.Find("UIRoot New")) is { } root) Object.SetParent(root, keepWorldPlace: false);
        else Object.Destroy();
    }

    protected override void OnFrame()
    {
        if (timeleft <= 0) return;
        timeleft -= Clock.FrameTime;
        if (timeleft > 0)
        {
            timeText.Text = TFUtil.ConvertToReadablTime(timeleft);
            return;
        }
        Object.Destroy();
        ote?.Invoke();
    }

    public void ClosePop()
    {
        (timeleft, timeText.Text) = (0, "");
        Say(Lang.Get("ui_pvp_attack_closed_desc"));
        Object.DestroyAfter(ClosingSeconds);
    }

    void Say(string words) => TFUtil.SetUiText(content, words, true, false);
}
