namespace Foothold.Client;

/// <summary>
/// The army for the next battle: ten squads and four ships, with cards for all units and ships below. Pressing a card
/// assigns its unit or ship to the selected slot.
/// </summary>
public sealed partial class UiTotalDeployMent : Component, IPooled
{
    const int Infantry = 0;
    const int Tanks = 1;
    const int Ships = 2;

    public static readonly Template Template = new("UI/Final/TotalDeployMent", root => root.Add<UiTotalDeployMent>().Build())
    {
        Sample = root => root.Require<UiTotalDeployMent>().Init(Infantry),
    };

    public static UiTotalDeployMent? instance => World.The<UiTotalDeployMent>();

    /// <summary>The tab that is shown.</summary>
    public int type;

    /// <summary>The tab that was filled last, or -1.</summary>
    public int clickedType = -1;
    public SpecUnit.TechType unitType;

    /// <summary>The nation whose units and ships are listed; "A" for both.</summary>
    public string selectNation = "A";

    /// <summary>The command centre's level.</summary>
    public int hqLv;

    /// <summary>The limits at the command centre's level.</summary>
    public SpecVars.InfoHq varHq = null!;

    /// <summary>The level of the squads' capacity.</summary>
    public int unitLv;

    /// <summary>The limits at the capacity's level.</summary>
    public SpecVars.InfoUnit varUnit = null!;
    Tabs tabs = null!;
    NationTabs tabNation = null!;
    SceneObject unitsLayer = null!;
    SceneObject shipsLayer = null!;
    Label gold = null!;
    internal UnitTip tip = null!;

    // The buttons that lead to research; only one is shown
    SceneObject academy = null!;
    SceneObject laboratory = null!;

    void Build()
    {
        Object.OnCanvas(Screens.Popups);
        var window = this.Window(Window.Full, Lang.Get("ui_btn_army"), Close, strip: Window.TabStrip);
        window.CloseButton!.Taught("CLOSE_TOTALMENU");
        unitsLayer = window.Page.Group("Units").Object;
        shipsLayer = window.Page.Group("Ships").Object;
        BuildDeck(unitsLayer);
        BuildFleet(shipsLayer);
        tabs = window.Strip.KindTabs((Lang.Get("ui_btn_ships"), "ship"));
        tabs[Infantry].Taught("PRODUCE_UNIT");
        tabs[Tanks].Taught("PRODUCE_TANK");
        tabs[Ships].Taught("PRODUCE_SHIP");
        tabs.SelectionChanged += tab =>
        {
            if (tab != type)
                ClickTab(tab);
        };
        academy = ResearchButton.Put(window.Strip, SpecBuilding.exType.ACA).At(951, 0, 240, 63).Object;
        laboratory = ResearchButton.Put(window.Strip, SpecBuilding.exType.FAC).At(951, 0, 240, 63).Object;
        gold = window.Strip.Purse();
        tabNation = window.Strip.NationTabs(ClickNation);
        tip = UnitTip.Put(this);
    }

    protected override void OnCreated()
    {
        Init(Infantry);
        this.Shows(
            () => ClickTab(type),
            "user",
            "building",
            "parts",
            "tech_unit",
            "tech_unit_spy",
            "unit_deck",
            "ship",
            "ship_arrange",
            "ship_v2_skill"
        );
        this.ShowsTime(ShowProgress);
    }

    /// <summary>Shows the progress of the ship under construction.</summary>
    void ShowProgress()
    {
        if (type == Ships && ships.Exists(ship => WorkProgress.Of(ActState.Ship, ship.id) is not null))
            scrollViewShip.ShowAgain();
    }

    void IPooled.Open(int tab, Building? building) => Init(Math.Max(Infantry, tab));

    public void Init(int type)
    {
        Object.Active = true;
        ChooseNation(UserData.instance!.MyNation());
        checkSelectUnit = false;
        checkSelectShip = false;
        ClickTab(type);
    }

    public void ClickNation(string nationCode)
    {
        ChooseNation(nationCode);
        if (clickedType >= 0)
            ClickTab(clickedType);
    }

    void ChooseNation(string nationCode)
    {
        if (nationCode != selectNation)
            ClearContent();
        selectNation = nationCode;
        tabNation.Nation = nationCode;
    }

    public void ClickTab(int type)
    {
        if (type != clickedType)
            ClearContent();
        tip.Release();
        this.type = type;
        tabs.Selected = type;
        (academy.Active, laboratory.Active) = (type != Tanks, type == Tanks);
        UpgradeCount();
        var user = UserData.instance!.data!.User;
        hqLv = user.CentreLevel;
        unitLv = user.ArmyRoom;
        varHq = SpecVars.GetLvHq(hqLv);
        varUnit = SpecVars.GetLvUnit(unitLv);
        unitsLayer.Active = type != Ships;
        shipsLayer.Active = type == Ships;
        unitType = (SpecUnit.TechType)type;
        if (type == Ships)
        {
            ShowListShip();
            ShowListShipDeck();
        }
        else
        {
            SettingDeck(UserData.instance.GetUnitDeck());
            ShowUnitDeck();
            ShowList();
        }
        clickedType = type;
    }

    /// <summary>
    /// Shows on each tab how many of its cards can be upgraded, and on the nations' emblems where those of the open tab are.
    /// </summary>
    public void UpgradeCount()
    {
        var user = UserData.instance!;
        var counts = NationChoice.Letters.ToDictionary(nation => nation, user.GetUnitUpgradable);
        for (var tab = Infantry; tab <= Ships; tab++)
            tabs.Mark(tab, counts.Values.Sum(count => Of(count, tab)));
        tabNation.Mark(nation => Of(counts[nation], type));

        static int Of(UserData.UnitUpgradeCount count, int tab) =>
            tab switch
            {
                Infantry => count.academy,
                Tanks => count.factory,
                _ => count.ship,
            };
    }

    void ShowGold() => gold.Text = TFUtil.NumberFormat(UserData.instance!.MyResource()[0]);

    public void Close() => Object.Active = false;
}
