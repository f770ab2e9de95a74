namespace Foothold.Client;

/// <summary>The window that reports the attacks on the player's base since the last login. It opens with the village.</summary>
public sealed class qz_defencelog : Component
{
    const float RowHeight = 111;
    const float ButtonsHeight = 150;
    const float AdviceHeight = 66;

    /// <summary>How far the list extends beyond its rows, so that their outlines aren't cut off.</summary>
    const float Edge = 6;

    public static readonly Template Template = new("UI New/defenceLog", root => root.OnCanvas(Screens.Popups).Add<qz_defencelog>().Build())
    {
        Sample = _ =>
            UserData.defenceLog ??= Json.Parse(
                """[{"atk_nick":"Oberst Falk","atk_win":"Y","reg_time":1700000000,"stolen_res_0":48200,"stolen_res_1":3150},{"atk_nick":"Mara K.","atk_win":"N","reg_time":1699990000,"stolen_res_0":24834,"from_mines":1,"def_delta_medal":11}]"""
            ),
    };

    public RowList listobject = null!;

    // The officers of the two nations
    public SceneObject grnpc = null!;
    public SceneObject usnpc = null!;

    Label advice = null!;
    ScrollBar bar = null!;
    Json entries = Json.NewArray();

    void Build()
    {
        var window = this.Window(new(1260, 732), Lang.Get("ui_away_title"), Close);
        SceneObject Officer(string face) => window.Page.Face(face, Theme.Brass, size: 240).AnchorAt(0, 1, 240, 240, 30, -30).Object;
        grnpc = Officer("marshal");
        usnpc = Officer("officer");
        listobject = window.Page.List(
            qz_defencelogitem.Template,
            (row, i) => row.Require<qz_defencelogitem>().Show(entries[i]),
            RowHeight,
            spacing: 12,
            padding: new(Edge)
        );
        bar = window.Page.ScrollBar(listobject.View);
        advice = window.Page.Text("", Theme.Quiet(Theme.Body), Align.Center, Wrap.Words).AtBottom(ButtonsHeight, AdviceHeight, 300, 33);
        var buttons = window.Page.Row(18, name: "Buttons").AtBottom(24, 99, 300, 33);
        buttons.Button(Lang.Get("ui_btn_reports"), Theme.Steel, ShowReports, "target").Sized(330, 99);
        buttons.Button(Lang.Get("ui_popup_ok_btn_title"), Theme.Amber, Close).Growing().Height(99);
    }

    protected override void OnStarted()
    {
        grnpc.Active = usnpc.Active = false;
        (Nations.IsGaldria ? grnpc : usnpc).Active = true;
        SetData(UserData.defenceLog ?? Json.NewArray());
    }

    public void SetData(Json data)
    {
        entries = data;
        advice.Text = Advice();
        var below = advice.Text.Length > 0 ? ButtonsHeight + AdviceHeight : ButtonsHeight;
        listobject.View.Fill(300 - Edge, 30 - Edge, 33 - Edge, below);
        bar.AtEnd(15, 12, 30, below);
        listobject.Count = data.Count;
        listobject.ShowAgain();
    }

    /// <summary>What the player can learn from the attacks, if anything.</summary>
    string Advice() =>
        entries.Any(raid => raid["by_beach"].Int == 1) ? Lang.Get("ui_reports_beach")
        : entries.Any(raid => raid["atk_win"].Text == "N" && raid["from_mines"].Int == 1) ? Lang.Get("ui_reports_mines")
        : "";

    /// <summary>Opens the reports, where the player can watch and avenge the attacks.</summary>
    void ShowReports()
    {
        Close();
        VillageMain.instance!.ShowReplayList(false);
    }

    /// <summary>Marks the attacks as read, however the window was closed.</summary>
    protected override void OnDestroyed() => UserData.defenceLog = null;

    public void Close()
    {
        Object.Destroy();
        UI_VillageMenu.instance!.CheckToasts();
    }
}
