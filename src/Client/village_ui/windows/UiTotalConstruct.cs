namespace Foothold.Client;

/// <summary>The construction menu: all buildings with their prices, or with what has to happen first.</summary>
public sealed partial class UiTotalConstruct : Component, IPooled
{
    internal const int NavyTab = 0;
    internal const int FirstTab = 1;
    internal const int LastTab = 3;
    internal const int AirTab = 4;

    const int Lanes = 5;

    /// <summary>The entry used by the tutorial.</summary>
    const int TaughtEntry = 3;

    public static readonly Template Template = new("UI/Final/Building Construct", root => root.Add<UiTotalConstruct>().Build())
    {
        Sample = root => root.Require<UiTotalConstruct>().Init(FirstTab + 1),
    };

    public static UiTotalConstruct? s_instance => World.The<UiTotalConstruct>();

    public int buildType = FirstTab;

    /// <summary>The entry that the list scrolls to.</summary>
    public int checkNum;

    /// <summary>How many kinds of building in each tab can be started now.</summary>
    public readonly Dictionary<int, int> listCanBuildCount = [];
    RowList list = null!;
    Tabs tabs = null!;

    /// <summary>The table rows of the buildings in each tab.</summary>
    Dictionary<int, int[]> shopList = [];

    void Build()
    {
        Object.OnCanvas(Screens.Popups);
        var window = this.Window(Window.Full, Lang.Get("ui_build_title"), Close, strip: 72);
        (list, tabs) = AddCards(
            window,
            (card, i) => card.Init(SpecBuilding.GetSpec(shopList[buildType][i]), buildType),
            place => Show(place < LastTab ? place + FirstTab : NavyTab)
        );
        tabs[2].Taught("BUILD_DEFENSE_CAT");
        var row = window.Strip.Row().AnchorAt(1, .5f, 300, 48, -24);
        row.Picture("hammer");
        // A refused order frees its builder without any change to the player's data
        row.Text("", Theme.OnDark(Theme.Body))
            .ShowTime(() =>
                Lang.Get(
                    "ui_build_builders",
                    TFUtil.NumberFormat(BuildingEditMode.FreeBuilders),
                    TFUtil.NumberFormat(BuildingEditMode.maxBldWorker)
                )
            );
        this.Shows(Refresh, "building", "engineer", "user");
    }

    /// <summary>Adds a list of cards to a window, and a tab for each kind of building.</summary>
    internal static (RowList, Tabs) AddCards(Window window, Action<UiBuildingDetail, int> show, Action<int> openTab)
    {
        var list = window.Page.List(
            UiBuildingDetail.Template,
            (card, i) => show(card.Require<UiBuildingDetail>(), i),
            378,
            lanes: Lanes,
            spacing: 18,
            padding: new(24)
        );
        list.View.Fill(right: 21);
        window.Page.ScrollBar(list.View).AtEnd(12, 15, 24, 24);
        var tabs = window.Strip.Tabs(
            openTab,
            330,
            (Lang.Get("ui_build_tab_1"), "helmet"),
            (Lang.Get("ui_build_tab_2"), "gold"),
            (Lang.Get("ui_build_tab_3"), "shield"),
            (Lang.Get("ui_build_tab_naval"), "ship")
        );
        return (list, tabs);
    }

    void IPooled.Open(int tab, Building? building)
    {
        if (tab < 0)
            Init();
        else
            Init(tab);
    }

    public void Init()
    {
        SettingCraftNum();
        if (qz_tutorialmanager.isTutorialRunning)
            buildType = FirstTab;
        Open();
    }

    public void Init(int type)
    {
        CountBuildable();
        buildType = type == AirTab ? FirstTab : type;
        Open();
    }

    void Open()
    {
        Object.Active = true;
        BtnSetting();
        InitCrt();
    }

    /// <summary>Selects the button of the open tab.</summary>
    void BtnSetting() => tabs.Selected = PlaceOf(buildType);

    /// <summary>Fills the list, and tells the tutorial when it is ready.</summary>
    void InitCrt()
    {
        MarkTabs();
        Show(buildType);
        if (qz_tutorialmanager.isTutorialRunning)
            CallAfter(0.25, () => qz_tutorialmanager.instance!.TriggerNextTutorial());
    }

    /// <summary>Returns the position of a tab. The navy's comes last, because it is unlocked last.</summary>
    static int PlaceOf(int tab) => tab == NavyTab ? LastTab : tab - FirstTab;

    /// <summary>Updates the menu, and keeps the scroll position.</summary>
    void Refresh()
    {
        CountBuildable();
        MarkTabs();
        list.ShowAgain();
    }

    /// <summary>Marks each tab with how many kinds of its buildings are allowed and can be paid for.</summary>
    void MarkTabs()
    {
        for (var tab = FirstTab; tab <= LastTab; tab++)
            tabs.Mark(PlaceOf(tab), TFUtil.CountAffordable(shopList.GetValueOrDefault(tab, []), tab));
    }

    /// <summary>Shows a tab, scrolled to the first building that can be started now.</summary>
    void Show(int type)
    {
        if (shopList.Count == 0)
            return;
        buildType = type;
        var kinds = shopList.GetValueOrDefault(type, []);
        var firstOpen = Array.FindIndex(kinds, id => CheckCanBuild(SpecBuilding.GetSpec(id), type));
        checkNum = qz_tutorialmanager.isTutorialRunning ? TaughtEntry : Math.Max(0, firstOpen);
        list.Count = kinds.Length;
        list.ShowAgain();
        // A few cards stand in the middle
        list.Lanes = Math.Clamp(kinds.Length, 1, Lanes);
        var margin = new Vector2((Lanes - list.Lanes) / (2f * Lanes), 0);
        var view = list.View.Object.Require<Box>();
        (view.AnchorMin, view.AnchorMax) = (margin, Vector2.One - margin);
        list.View.Normalized = Vector2.UnitY;
        list.View.Offset = Vector2.Min(list.OffsetOf(checkNum), list.View.Range);
    }

    public static bool CheckCanBuild(SpecBuilding.Info spec, int type) => TFUtil.CheckCanBuild(spec, type);

    /// <summary>Counts the buildings that can be started now, and lets the menu open at the first tab that has any.</summary>
    public void SettingCraftNum()
    {
        CountBuildable();
        buildType = Enumerable.Range(FirstTab, listCanBuildCount.Count).FirstOrDefault(tab => listCanBuildCount[tab] > 0, FirstTab);
    }

    void CountBuildable()
    {
        shopList = TFUtil.GetShotList();
        listCanBuildCount.Clear();
        for (var tab = FirstTab; tab <= LastTab; tab++)
            listCanBuildCount[tab] = shopList.GetValueOrDefault(tab, []).Count(id => CheckCanBuild(SpecBuilding.GetSpec(id), tab));
    }

    public void Close() => Object.Active = false;

    /// <summary>Leads to the building that has to be upgraded first.</summary>
    public static void MoveToBuilding(SpecBuilding.exType exType)
    {
        if (Requirement.Find(exType) is { } building)
            MoveToBuilding(building);
    }

    /// <summary>Selects a building, and opens its upgrade if it isn't busy.</summary>
    public static void MoveToBuilding(Building building)
    {
        s_instance.OrNull()?.Close();
        // While the player is placing something new, nothing else can be selected
        Building.ResetAllControlState();
        VillageCamera.instance!.FocusOn(building.Object.Position);
        if (!building.isSelected)
            building.OnClick(Vector2.Zero);
        // A busy building can't be upgraded, so the player only sees its buttons and the time left
        if (
            building.isSelected
            && !UserData.IsOrdered(building)
            && qz_actionbuttonmanager._instance.OrNull() is { upgradeButton.Active: true } buttons
        )
            buttons.BtnUpgrade();
    }
}
