namespace Foothold.Client;

/// <summary>A construction menu for scenes: for the whole base, or only for the harbour.</summary>
public sealed class UI_PopupBuild : Component
{
    const int LastTab = 3;
    const int Levels = 30;

    public static readonly Template Template = new(
        "UI New/PopupBuild_t",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupBuild>().Build()
    )
    {
        Sample = root => root.Require<UI_PopupBuild>().PopUpInit(false),
    };

    /// <summary>The buildings, by their numbers. The first list isn't shown; each of the others fills a tab.</summary>
    public List<int[]> contentlist = [];

    /// <summary>The open tab, counted from 0; -1 for none.</summary>
    public int curTab = -1;

    /// <summary>Whether the menu only has the harbour's buildings.</summary>
    public bool isShip;

    /// <summary>The building that a tab scrolls to when it is opened.</summary>
    public int _uid;

    Label titlePanel = null!;
    Tabs tabGroup = null!;
    RowList list = null!;

    /// <summary>The tab of the usual menu whose buildings have the same limits.</summary>
    int Limits => curTab == LastTab ? UiTotalConstruct.NavyTab : UiTotalConstruct.FirstTab;

    void Build()
    {
        var window = this.Window(Window.Full, "", Close, strip: 72);
        titlePanel = window.Title;
        (list, tabGroup) = UiTotalConstruct.AddCards(
            window,
            (card, i) => card.Init(SpecBuilding.GetSpec(contentlist[curTab + 1][i]), Limits),
            SetTab
        );
        this.Shows(list.ShowAgain, "building", "engineer", "user");
    }

    public void PopUpInit(bool isShip) => InitCrt(isShip);

    public void InitCrt(bool isShip)
    {
        this.isShip = isShip;
        Object.Active = true;
        TFUtil.SetUiText(titlePanel, Lang.Get(isShip ? SpecBuilding.GetSpec(SpecBuilding.exType.HAR)!.name : "ui_build_title"));
        contentlist = [.. TFUtil.GetShotList().Values, [BuildingId.Shipyard, BuildingId.TransportDock]];
        tabGroup.Object.Active = !isShip;
        SetTab(isShip ? LastTab : 0);
    }

    protected override void OnEnabled() => Building.ResetAllControlState();

    /// <summary>Closes the menu after a card has led to a building on the field, which is then selected.</summary>
    protected override void OnFrame()
    {
        if (Building.selectedBuilding.Exists())
            Close();
    }

    public void Init(int tabIndex) => SetTab(tabIndex);

    public void SetTab(int tabIndex)
    {
        curTab = tabIndex;
        tabGroup.Selected = tabIndex;
        var buildings = contentlist[tabIndex + 1];
        list.Count = buildings.Length;
        list.ShowAgain();
        list.View.Normalized = Vector2.UnitY;
        list.View.ScrollTo(list.OffsetOf(Math.Max(0, Array.IndexOf(buildings, _uid))));
    }

    public void Tab1() => SetTab(0);

    public void Tab2() => SetTab(1);

    public void Tab3() => SetTab(2);

    public void Tab4() => SetTab(3);

    /// <summary>Adds a building's card to a list. Returns false if that building is never listed.</summary>
    /// <param name="item">A template with a UiBuildingDetail.</param>
    public bool AddScrollItem(SceneObject grid, Template item, SpecBuilding.Info info) => AddCard(grid, item, info, Limits);

    internal static bool AddCard(SceneObject grid, Template item, SpecBuilding.Info info, int tab)
    {
        if (info.showList)
            item.Make<UiBuildingDetail>(grid).Init(info, tab);
        return info.showList;
    }

    public static int FindNextCommandLevelForBuild(SpecBuilding.Info info, int commandLevel, int curCount) =>
        UiBuildingDetail.FindNextCommandLevelForBuild(info, commandLevel, curCount);

    /// <summary>For developers: opens a tab with all buildings of one nation, free of charge.</summary>
    /// <param name="tabIndex">1 for the buildings that both nations have, 2 for Ulmira's, anything else for Galdria's.</param>
    public void DEV_Init(int tabIndex)
    {
        var nation = tabIndex switch
        {
            1 => "C",
            2 => "U",
            _ => "G",
        };
        var rows = SpecBuilding.GetAllSpecs().Where(row => row.nation == nation && row.showList).ToArray();
        Array.ForEach(rows, MakePriceToFree);
        contentlist[tabIndex + 1] = [.. rows.Select(row => row.id)];
        SetTab(tabIndex);
    }

    /// <summary>Makes a building free and quick, and removes its limit. The server still has the usual prices.</summary>
    public void MakePriceToFree(SpecBuilding.Info info)
    {
        info.priceGold = info.priceIron = info.priceGas = info.priceTitanium = new int[Levels];
        info.costTime = [.. Enumerable.Repeat(1, Levels)];
        info.refCount = [.. Enumerable.Repeat(999, Levels)];
    }

    public void Sort() { }

    public void OnClose() { }

    public void Close() => Object.Active = false;
}
