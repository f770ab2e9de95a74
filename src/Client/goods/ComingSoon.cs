namespace Foothold.Client;

/// <summary>Stands in for windows that this version doesn't have yet, and says so.</summary>
public sealed class ComingSoon : Component, IPooled
{
    static readonly string[] pooled = ["UI_2/PopupIntel_tr", "UI_2/Ui_Shop"];
    static readonly string[] plain =
    [
        "UI_2/PopupAchievement_tr",
        "UI_2/PopupIntelActive_tr", "UI New/Cheats",
    ];

    public static IEnumerable<Template> Templates =>
    [
        .. pooled.Concat(plain).Select(path => new Template(path, root => Build(root))),
        blackmarketscript.Template,
        new("UI/Final/Admob view popup", root => Build(root).Add<pell.AdmobManager>()),
    ];

    static SceneObject Build(SceneObject root)
    {
        root.OnCanvas(Screens.Popups);
        var window = root.Add<ComingSoon>();
        window.Dim();
        var frame = window.Case(Case.Small, Lang.Get("ui_popup_alarm_main_title")).PoppingIn();
        frame.Closing += window.Close;
        var page = frame.Page;
        page.Text(Lang.Get("error_not_supported_this_version"), Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).Fill(45, 30, 45, 130);
        page.Key(Lang.Get("ui_popup_ok_btn_title"), Look.Amber, window.Close).AtBottom(24, 90, 220, 220);
        return root;
    }

    bool IsPooled => Object.Parent == UI_Manager.inst?.popUpLayer;

    public void Open(int tab, Building? building) => Object.Active = true;

    public void Close()
    {
        if (IsPooled) Object.Active = false;
        else Object.Destroy();
    }
}
