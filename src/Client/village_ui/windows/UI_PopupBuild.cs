using System.Globalization;

namespace Foothold.Client;

/// <summary>The elder construction window: four tabs, filled when they are first opened. The navy sees the last one alone.</summary>
public sealed class UI_PopupBuild : Component
{
    public sealed record ArrayBucket(int[] intlist);

    const int Tabs = 4;
    const int Naval = 3;
    const int Lanes = 5;
    const int Free = 30;
    const int Unlimited = 999;
    const float Cell = 342;

    static readonly (string Words, string Icon)[] names =
    [
        ("ui_build_tab_1", "helmet"),
        ("ui_build_tab_2", "gold"),
        ("ui_build_tab_3", "shield"),
        ("ui_build_tab_naval", "ship"),
    ];

    public static readonly Template Template = new(
        "UI New/PopupBuild_t",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupBuild>().Build()
    )
    {
        Sample = root => root.Need<UI_PopupBuild>().PopUpInit(false),
    };

    public readonly SceneObject[] scrollView = new SceneObject[Tabs];
    public readonly SceneObject[] scrollGrid = new SceneObject[Tabs];
    public int curTab = -1;
    public int _uid;
    public bool[] initialized = new bool[Tabs];
    public List<ArrayBucket> contentlist = [];
    public bool isShip;
    public Label titlePanel = null!;
    public Tabs tabGroup = null!;
    SceneObject strip = null!;

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Full, "", strip: Case.TabStrip);
        window.Closing += Close;
        titlePanel = window.Title;
        for (var tab = 0; tab < Tabs; tab++)
        {
            var scroll = window.Page.Scroll(name: $"Tab {tab + 1}").Fill(24, 0, 24, 0);
            scroll.Content.Object.Add<Grid>(grid =>
            {
                grid.Cell = new(0, 378);
                grid.Spacing = new(18);
                grid.Columns = Lanes;
                grid.Padding = new(6, 24);
            });
            scrollView[tab] = scroll.Object;
            scrollGrid[tab] = scroll.Content.Object;
            scroll.Object.Active = false;
        }
        strip = window.Strip.Object;
        tabGroup = window.Strip.Tabs(null, 330, [.. names.Select(tab => (Lang.Get(tab.Words), tab.Icon))]);
    }

    protected override void OnCreated() => tabGroup.Chosen += SetTab;

    /// <summary>Hidden before its rows stood, it goes on when it is seen again.</summary>
    protected override void OnEnabled()
    {
        if (curTab >= 0 && !initialized[curTab])
            Run(Init(curTab));
    }

    public void PopUpInit(bool isShip) => Run(InitCrt(isShip));

    IEnumerator<Wait> InitCrt(bool isShip)
    {
        VillageCamera.SpriteCameraVisiblity(false);
        initialized = new bool[Tabs];
        curTab = -1;
        _uid = 0;
        this.isShip = isShip;
        for (var tab = 0; tab < Tabs; tab++)
            tabGroup.Mark(tab, "");
        var first = 0;
        foreach (var (tab, ids) in VillageMain.craftDic)
        {
            tabGroup.Mark(tab - 1, ids.Count.ToString(CultureInfo.InvariantCulture));
            if (first == 0)
            {
                first = tab;
                _uid = ids.FirstOrDefault();
            }
        }
        TFUtil.SetUiText(titlePanel, Lang.Get(isShip ? "해군 기지" : "건설"));
        var lists = Json.Parse(qz_bundlemanager.GetCachedSpec("SpecNationShopList")!)["listBuilding"]["U"];
        contentlist = [.. lists.Select(list => new ArrayBucket(TFUtil.ParseIntArray(list))), new([9, 46])];
        strip.Active = !isShip;
        SetTab(
            isShip ? Naval
            : first <= 0 || qz_tutorialmanager.isTutorialRunning ? 0
            : first - 1
        );
        yield return Wait.EndOfFrame;
    }

    public void Tab1() => SetTab(0);

    public void Tab2() => SetTab(1);

    public void Tab3() => SetTab(2);

    public void Tab4() => SetTab(3);

    public void SetTab(int tabIndex)
    {
        tabGroup.Selected = tabIndex;
        Log.Debug($"UI_PopupBuild - SetTab( {tabIndex} )");
        if (curTab == tabIndex || contentlist.Count == 0)
            return;
        curTab = tabIndex;
        for (var tab = 0; tab < Tabs; tab++)
            scrollView[tab].Active = tab == tabIndex;
        Run(Init(tabIndex));
    }

    public IEnumerator<Wait> Init(int tabIndex)
    {
        Log.Debug("init.....");
        if (IsBuilt(tabIndex))
            yield break;
        var grid = scrollGrid[tabIndex];
        var target = 0;
        var ids = contentlist[tabIndex + 1].intlist;
        TFUtil.DestroyChildren(grid);
        for (var i = 0; i < ids.Length; i++)
        {
            AddScrollItem(grid, qz_bundlemanager.GetSafePrefab("UI New/ListItemBuild_t")!, SpecBuilding.GetSpec(ids[i]));
            if (ids[i] == _uid)
                target = i;
            yield return Wait.EndOfFrame;
        }
        initialized[tabIndex] = true;
        if (qz_tutorialmanager.isTutorialRunning)
            qz_tutorialmanager.instance!.TriggerNextTutorial();
        else
            scrollView[tabIndex].Need<ScrollView>().ScrollTo(new(0, target / Lanes * Cell));
    }

    bool IsBuilt(int tab)
    {
        if (initialized[tab])
            Log.Debug($"Already initialized[ {tab} ] is true. reset scroll.");
        return initialized[tab];
    }

    public bool AddScrollItem(SceneObject grid, Template row, SpecBuilding.Info info)
    {
        if (!info.showList)
            return false;
        var user = UserData.instance!;
        row.Make<UI_BuildScrollItem>(grid)
            .Show(
                info,
                isShip ? SpecBuilding.exType.HAR : SpecBuilding.exType.COM,
                user.GetUidBuildingCount(info.id) + info.transformTo.Where(id => id > 0).Sum(user.GetUidBuildingCount)
            );
        return true;
    }

    public static int FindNextCommandLevelForBuild(SpecBuilding.Info info, int commandLevel, int curCount) =>
        UiBuildingDetail.FindNextCommandLevelForBuild(info, commandLevel, curCount);

    /// <summary>Everything of a nation, for nothing.</summary>
    public void DEV_Init(int tabIndex)
    {
        if (IsBuilt(tabIndex))
            return;
        var nation = tabIndex switch
        {
            1 => "C",
            2 => "U",
            _ => "G",
        };
        foreach (var info in SpecBuilding.GetAllSpecs().Where(info => info.nation == nation))
        {
            MakePriceToFree(info);
            AddScrollItem(scrollGrid[tabIndex], Template, info);
        }
        initialized[tabIndex] = true;
    }

    public void MakePriceToFree(SpecBuilding.Info info)
    {
        info.priceGold = info.priceIron = info.priceGas = info.priceTitanium = new int[Free];
        info.costTime = [.. Enumerable.Repeat(1, Free)];
        info.refCount = [.. Enumerable.Repeat(Unlimited, Free)];
    }

    public void Sort() { }

    public void OnClose() => Log.Debug("UI_PopupBuild - OnClose()");

    public void Close()
    {
        Log.Debug("UI_PopupBuild - Close()");
        VillageCamera.SpriteCameraVisiblity(true);
        Object.Active = false;
    }
}
