namespace Foothold.Client;

/// <summary>Asks for the language at the first start of a regional edition.</summary>
public sealed class UI_SelectInitLanguage : Component
{
    public static readonly string[] m_selectionLangStrArr = ["fa", "ar", "en"];
    static readonly string[] names = ["فارسی", "العربية", "English"];

    public static readonly Template Template = new(
        "UI/SelectInitLanguage",
        root => root.OnCanvas(Screens.Popups).Add<UI_SelectInitLanguage>().Build()
    );

    readonly SceneObject[] m_selectionFocusArr = new SceneObject[m_selectionLangStrArr.Length];
    int curIdx = -1;

    internal static string SettingName(World world) => "INIT_LANG_" + world.Settings.DeviceId;

    void Build()
    {
        var page = this.Window(new(840, 630), Lang.GetSystem("sys_choose_language")).Page;
        var rows = page.Column(18).Fill(45, 30, 45, 129);
        for (var i = 0; i < names.Length; i++)
        {
            var row = i;
            var button = rows.Button(names[i], Theme.Steel, () => SelectRow(row)).Height(90);
            m_selectionFocusArr[i] = button.Picture("check", 54).AnchorAt(1, .5f, 54, 54, -18, 4).IgnoreLayout().Object;
            m_selectionFocusArr[i].Active = false;
        }
        page.Button(Lang.GetSystem("sys_popup_ok_btn_title"), Theme.Amber, Confirm).AtBottom(24, 90, 45, 45);
    }

    public void SelectRow(int rowIndex)
    {
        if (rowIndex == curIdx)
            return;
        curIdx = rowIndex;
        for (var i = 0; i < m_selectionFocusArr.Length; i++)
            m_selectionFocusArr[i].Active = i == rowIndex;
    }

    public void Confirm()
    {
        if (curIdx < 0)
            return;
        SetInitFallbackLanguage(curIdx);
        var code = Lang.ConvertGameLangCode(m_selectionLangStrArr[curIdx])!;
        World.Settings.SetText("language", code);
        Lang.langCode = code;
        World.Scenes.Load("Login");
    }

    public static void SetInitFallbackLanguage(int selectedIdx)
    {
        World.Current.Settings.SetInt(SettingName(World.Current), selectedIdx);
        var code = Lang.ConvertGameLangCode(m_selectionLangStrArr[selectedIdx])!;
        GameIntro.s_fallbackLanguage = code;
        GameIntro.s_forceInstallLanguage = code;
    }
}
