namespace Foothold.Client;

/// <summary>
/// The window for research: soldiers are trained at the academy, vehicles are developed in the laboratory.
/// </summary>
public sealed partial class UI_CommonPopUp : Component, IPooled, IUnitInformation
{
    const int Lanes = 5;

    public static readonly Template Template = new(
        "UI_2/PopupResearch_tr",
        root => root.OnCanvas(Screens.Popups).Add<UI_CommonPopUp>().Build()
    )
    {
        Sample = root =>
        {
            Building.Sample(SpecBuilding.exType.ACA);
            root.Require<UI_CommonPopUp>().Init(SpecUnit.TechType.Academy);
        },
    };

    public SpecUnit.TechType techType;
    public string nationType = "U";
    public BuildingResearch? bs;

    /// <summary>The level of the building that does the research; 0 if there is none.</summary>
    public int techBuildingLevel;
    public qz_infoSetter infosetter = null!;
    List<SpecUnit.Info> units = [];
    OrderDesk desk = null!;
    RowList list = null!;
    Tabs kinds = null!;
    NationTabs tabs = null!;
    SceneObject needs = null!;

    internal SpecUnit.Info? Selected { get; private set; }
    string ListName => $"research {techType} {nationType}";

    void Build()
    {
        var window = this.Window(Window.Full, Lang.Get("ui_research_title"), Close, strip: Window.TabStrip);
        kinds = window.Strip.Tabs(null, 330, (Lang.Get("bld_academy"), "helmet"), (Lang.Get("bld_ordnancelab"), "tank"));
        kinds.SelectionChanged += kind =>
        {
            if (kind != (int)techType)
                Init((SpecUnit.TechType)kind);
        };
        tabs = window.Strip.NationTabs(ClickNation);
        desk = new(window.Page, false);
        infosetter = desk.Info;
        infosetter.upgradeinfo = qz_upgradeinfo.Put(desk.Orders, false);
        infosetter.upgradeinfo.grandparent = this;
        needs = infosetter
            .upgradeinfo.Costs.CornerButton("crate", Theme.Steel, () => UI_Manager.inst!.Open("UI_2/UiFactory_tr"))
            .Hint("ui_btn_parts")
            .Sized(78, 78)
            .Object;
        list = desk.Choice.List(
            UI_UnitListScrollItem.InResearch,
            (row, i) => row.Require<UI_UnitListScrollItem>().ShowResearchCard(units[i], this),
            // Low enough for three rows below the research in progress
            210,
            Lanes,
            15,
            new(12)
        );
        list.View.Fill();
        this.Shows(Refresh, "user", "building", "parts", "tech_unit", "tech_unit_spy");
    }

    void Refresh()
    {
        if (Requirement.Find(Requirement.ResearchBuildingOf(techType)) is not { } building)
            return;
        techBuildingLevel = building.infoJson!.Level;
        Choose(Selected!);
    }

    void IPooled.Open(int tab, Building? building) => Init(tab == 1 ? SpecUnit.TechType.Factory : SpecUnit.TechType.Academy);

    public void Init(SpecUnit.TechType techType)
    {
        if (Requirement.Find(Requirement.ResearchBuildingOf(techType)) is not { } building)
        {
            kinds.Selected = (int)this.techType;
            return;
        }
        Object.Active = true;
        this.techType = techType;
        bs = building.Object.GetOrAdd<BuildingResearch>();
        techBuildingLevel = building.infoJson!.Level;
        kinds.Selected = (int)techType;
        needs.Active = techType == SpecUnit.TechType.Factory;
        infosetter.upgradeinfo!.buildingscript = bs;
        desk.Running.Watch(building, Lang.Get("ui_researching"), () => Choose(Selected!));
        ClickNation(UserData.instance!.MyNation());
    }

    public void ClickNation(string code)
    {
        nationType = code;
        tabs.Nation = code;
        LoadList();
    }

    /// <summary>
    /// Lists a nation's units, and selects the one that the player was working on, or else the next one that can be researched.
    /// </summary>
    public void LoadList()
    {
        units = [.. SpecUnit.GetAllSpecs().Where(unit => unit.techType == techType && unit.nation == nationType)];
        list.Count = units.Count;
        list.View.Offset = Vector2.Zero;
        // A unit that only lacks parts comes second, because parts can be bought right away
        Choose(
            LastChoices.Get<SpecUnit.Info>(ListName, IsOpen)
                ?? Next(UiFactoryLayer.State.Ready)
                ?? Next(UiFactoryLayer.State.MissingParts)
                ?? units[0]
        );

        SpecUnit.Info? Next(UiFactoryLayer.State state) =>
            units.Find(unit => UiFactoryLayer.StateOf(unit, techBuildingLevel, out _) == state);
    }

    /// <summary>Whether a unit's next level can be researched, perhaps after the player has got the missing parts.</summary>
    bool IsOpen(SpecUnit.Info unit) =>
        UiFactoryLayer.StateOf(unit, techBuildingLevel, out _) is UiFactoryLayer.State.Ready or UiFactoryLayer.State.MissingParts;

    void Choose(SpecUnit.Info unit)
    {
        Selected = unit;
        LastChoices.Set(ListName, unit);
        UiFactoryLayer.StateOf(unit, techBuildingLevel, out var reason);
        var work = bs!.GetInfo();
        var isRunning = work.ActionState == ActState.Research && work.ActionTarget == unit.id;
        if (isRunning)
            reason = Lang.Get("ui_researching");
        infosetter.upgradeinfo!.Forbid(reason);
        infosetter.SetData(unit, UserData.instance!.GetUnitTechLevel(unit.id), true);
        // The level has already been paid for
        if (isRunning)
            infosetter.upgradeinfo.SetResource([]);
        list.ShowAgain();
    }

    /// <summary>Selects a unit. Pressing the selected unit again opens its upgrade.</summary>
    public void ShowInfo(SpecUnit.Info unit, int level, bool isUpgrade)
    {
        if (!isUpgrade)
            UI_Manager.inst!.Open<qz_infopopup>("UI_2/PopupInfo_tr")!.Init(unit, level);
        else if (unit != Selected)
            Choose(unit);
        else if (IsOpen(unit))
            UpGrade(unit.id);
    }

    /// <summary>Opens a unit's upgrade in a separate window, with the same two buttons.</summary>
    public void UpGrade(int unitid)
    {
        if (bs!.GetInfo().ActionState > 0)
            PopUp.ShowAlert(Lang.Get("현재 연구중인 항목이 있습니다.\n기존 연구를 먼저 완료해주세요."));
        else
            UI_Manager.inst!.Open<UpgradePopup>("UI New/Upgrade Popup")!.Init(SpecUnit.GetSpecWithId(unitid), bs, this);
    }

    public void ClosePop() => Object.Active = false;

    public void Close() => ClosePop();
}
