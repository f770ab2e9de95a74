namespace Foothold.Client;

/// <summary>The ship skills that can be upgraded now.</summary>
public sealed class UiSkillPopUpUpgrade : Component
{
    public static readonly Template Template = new(
        "UI/Final/popup_skill_upgrade",
        root => root.OnCanvas(Screens.Popups).Add<UiSkillPopUpUpgrade>().Build()
    )
    {
        Sample = root =>
        {
            for (var skill = 0; skill < 4; skill++)
                UserData.instance!.GetSkillParts()[$"sp{skill}"] = 9;
            root.Require<UiSkillPopUpUpgrade>().Init();
        },
    };

    public ScrollView sr = null!;
    public Template skillItemPrefab = qz_skillselectoritem.Template;
    public SpecSkill.Info[] specSkill = [];

    void Build()
    {
        var window = this.Window(Window.Medium, Lang.Get("ui_skill_title"), Close);
        sr = window.Page.Scroll().Fill(15, 15, 42, 15);
        sr.Content.AsColumn(15, new(9, 9));
        window.Page.ScrollBar(sr).AtEnd(18, 15, 24, 24);
        this.Shows(Init, "ship_v2_skill", "ship_v2_skill_parts");
    }

    public static void Show() => UI_Manager.inst!.Open(Template.Path)!.Require<UiSkillPopUpUpgrade>().Init();

    public void Init()
    {
        specSkill = [.. SpecSkill.GetSpec().Where(UserData.instance!.CanUpgrade)];
        TFUtil.DestroyChildren(sr.Content.Object);
        qz_infoSetter.InitSpec();
        foreach (var skill in specSkill)
            skillItemPrefab.Make<qz_skillselectoritem>(sr.Content.Object).SetData(skill, this);
    }

    public void Close() => Object.Destroy();
}
