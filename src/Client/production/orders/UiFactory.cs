namespace Foothold.Client;

/// <summary>
/// All vehicles that the laboratory can develop, the parts that each requires, and the parts that the player has.
/// </summary>
public sealed partial class UiFactory : Component
{
    public static readonly Template Template = new("UI_2/UiFactory_tr", root => root.OnCanvas(Screens.Popups).Add<UiFactory>().Build());

    public string currentCont = "";
    RowList content = null!;
    NationTabs tab = null!;
    UI_Parts parts = null!;
    List<SpecUnit.Info> units = [];

    static Building? Laboratory => UserData.instance!.GetExTypeBuildingSc(SpecBuilding.exType.FAC);

    /// <summary>The level of the laboratory.</summary>
    internal int Level { get; private set; }

    void Build()
    {
        var window = this.Window(Window.Full, Lang.Get("bld_ordnancelab"), Close, strip: Window.TabStrip);
        tab = window.Strip.NationTabs(ClickTab);
        parts = UI_Parts.Put(window.Page.Group("Held").AtTop(15, UI_Parts.Height, 18, 18));
        content = window.Page.List(
            UiFactoryLayer.Template,
            (row, i) => row.Require<UiFactoryLayer>().Init(units[i], this),
            120,
            spacing: 12,
            padding: new(18, 6)
        );
        content.View.Fill(0, UI_Parts.Height + 24, 21, 0);
        window.Page.ScrollBar(content.View).AtEnd(9, 15, UI_Parts.Height + 30, 18);
        this.Shows(SetList, "user", "building", "parts", "tech_unit", "tech_unit_spy");
    }

    protected override void OnStarted() => ClickTab(UserData.instance!.MyNation());

    public void ClickTab(string code)
    {
        if (currentCont == code)
            return;
        currentCont = code;
        tab.Nation = code;
        SetList();
        content.View.Offset = Vector2.Zero;
    }

    public void SetList()
    {
        Level = Laboratory?.infoJson!.Level ?? 0;
        units = [.. SpecUnit.GetAllSpecs().Where(unit => unit.techType == SpecUnit.TechType.Factory && unit.nation == currentCont)];
        content.Count = units.Count;
        content.ShowAgain();
        parts.Init();
    }

    /// <param name="lv">The unit's current level.</param>
    /// <param name="pressed">The button that was pressed, if there is one.</param>
    public void UpGrade(int lv, SpecUnit.Info info, Button? pressed = null)
    {
        if (Laboratory?.Object.GetOrAdd<BuildingResearch>() is not { } laboratory || !qz_upgradeinfo.CanResearch(laboratory, info, pressed))
            return;
        VillageMain.res!.Pay(
            [info.researchCost[lv]],
            isCash =>
            {
                qz_upgradeinfo.DoResearch(laboratory, info, false, isCash);
                Close();
            },
            closeTop: false
        );
    }

    public void Close() => Object.Destroy();
}
