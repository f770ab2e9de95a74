namespace Foothold.Client;

/// <summary>What the academy and the laboratory can teach the army: soldiers in the one, vehicles in the other.</summary>
public sealed class UI_CommonPopUp : Component, IPooled
{
    const int Lanes = 5;

    public static readonly Template Template = new("UI_2/PopupResearch_tr", root => root.OnCanvas(Screens.Popups).Add<UI_CommonPopUp>().Build())
    {
        Sample = root => root.Need<UI_CommonPopUp>().Init(SpecUnit.TechType.Academy),
    };

    /// <summary>In the order of their tabs.</summary>
    static readonly string[] nations = ["U", "G"];

    public SpecUnit.TechType techType;
    public string nationType = "U";
    public BuildingResearch? bs;
    /// <summary>How good the building is that researches; 0 without one.</summary>
    public int techBuildingLevel;
    public qz_upgradeinfo upgradeinfo = null!;
    List<SpecUnit.Info> units = [];
    RowList list = null!;
    Tabs kinds = null!;
    NationTabs tabs = null!;

    internal SpecUnit.Info? Chosen { get; private set; }

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Full, Lang.Get("ui_research_title"), strip: Case.TabStrip);
        window.Closing += Close;
        kinds = window.Strip.Tabs(null, 330, (Lang.Get("bld_academy"), "helmet"), (Lang.Get("bld_ordnancelab"), "tank"));
        kinds.Chosen += kind =>
        {
            if (kind != (int)techType) Init((SpecUnit.TechType)kind);
        };
        tabs = window.Strip.NationTabs(nation => ClickNation(nations[nation]), Look.American, Look.German).Fill(right: 24);
        upgradeinfo = qz_upgradeinfo.Put(window.Page, false);
        upgradeinfo.grandparent = this;
        list = upgradeinfo.Desk.Choice.List(UiFactoryLayer.Template, (row, i) => row.Need<UiFactoryLayer>().Init(units[i], this), 0, 225, Lanes, 15, new(12));
        list.View.Fill();
    }

    void IPooled.Open(int tab, Building? building) => Init(tab == 1 ? SpecUnit.TechType.Factory : SpecUnit.TechType.Academy);

    public void Init(SpecUnit.TechType techType)
    {
        var kind = techType == SpecUnit.TechType.Factory ? SpecBuilding.exType.FAC : SpecBuilding.exType.ACA;
        if (UserData.instance!.GetExTypeBuildingSc(kind) is not { } building)
        {
            kinds.Selected = (int)this.techType;
            UI_VillageMenu.instance.OrNone()?.AddGridOverlayMessage(Lang.Get("ui_army_build_first", Lang.Get(SpecBuilding.GetSpec(kind)!.name)), true);
            return;
        }
        Object.Active = true;
        (this.techType, bs, techBuildingLevel) = (techType, building.Object.GetOrAdd<BuildingResearch>(), building.infoJson!["lv"].Int);
        kinds.Selected = (int)techType;
        upgradeinfo.buildingscript = bs;
        upgradeinfo.Desk.Running.Watch(building, Lang.Get("ui_researching"), () => ShowInfo(Chosen!));
        ClickNation(UserData.instance.MyNation());
    }

    public void ClickAca() => Init(SpecUnit.TechType.Academy);
    public void ClickFac() => Init(SpecUnit.TechType.Factory);

    /// <summary>The next unit that can be researched is chosen already.</summary>
    public void ClickNation(string code)
    {
        nationType = code;
        tabs.Selected = Array.IndexOf(nations, code);
        units = [.. SpecUnit.GetAllSpecs().Where(unit => unit.techType == techType && unit.nation == code)];
        list.Count = units.Count;
        list.View.Offset = Vector2.Zero;
        ShowInfo(units.Find(unit => UiFactoryLayer.StateOf(unit, techBuildingLevel, out _) == UiFactoryLayer.State.Ready) ?? units[0]);
    }

    public void ShowInfo(SpecUnit.Info unit)
    {
        Chosen = unit;
        UiFactoryLayer.StateOf(unit, techBuildingLevel, out var reason);
        upgradeinfo.SetData(unit, UserData.instance!.GetUnitTechLevel(unit.id), reason);
        list.ShowAgain();
    }

    public void ClosePop() => Object.Active = false;
    public void Close() => ClosePop();
}
