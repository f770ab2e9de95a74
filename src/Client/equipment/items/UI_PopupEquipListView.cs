using Foothold.Client.pell;

namespace Foothold.Client;

/// <summary>The store room: all equipment of the player, a tab for each kind of wearer, and what it is improved with.</summary>
public sealed partial class UI_PopupEquipListView : BackBtnControl
{
    const float Wide = 930;
    const float High = 1032;
    const float Away = 1060;
    const float Tile = 153;
    const float Edge = 9;
    const int Lanes = 5;
    const int Materials = 2;

    /// <summary>One for each <see cref="EquipSystem.EQUIPTYPE"/>.</summary>
    static readonly (string Icon, string Words)[] tabs =
    [
        ("helmet", "ui_btn_soldiers"),
        ("truck", "ui_btn_cars"),
        ("tank", "ui_btn_tanks"),
        ("home", "ui_btn_buildings"),
    ];

    public static readonly Template Template = new(
        "UI_2/UI_PopupEquipListView",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupEquipListView>().Build()
    )
    {
        Sample = root =>
        {
            foreach (
                var (row, level) in ((int, int)[])
                    [(11, 10), (7, 6), (2, 10), (18, 7), (14, 2), (9, 5), (9, 5), (1, 3), (5, 1), (0, 5), (12, 4), (16, 1)]
            )
                KitBench.Lay(row, level);
            root.Need<UI_PopupEquipListView>().ChangeTab(0, EquipSortType.GRADE, true);
        },
    };

    public static UI_PopupEquipListView? s_instance;

    /// <summary>The tab that was shown last.</summary>
    static int s_savedTabIdx = -1;

    public int curTabIdx = -1;
    public int m_listSelectionIdx = -1;
    public EquipSortType curEquipSortType = EquipSortType.GRADE;
    public bool curOpenState;
    public bool curAnimating;
    readonly List<Json> items = [];
    readonly UIEquipUpgradeMaterial[] m_matArr = new UIEquipUpgradeMaterial[Materials];
    UIEquipUpgradeMaterial? m_prevMatSelection;
    Box m_rootTr = null!;
    Tint m_baseScreener = null!;
    Tabs m_tabs = null!;
    Label equipnumText = null!;
    Label m_materialSubTileText = null!;
    SceneObject m_itemObtainGuideRoot = null!;
    SceneObject browsing = null!;
    KitWords words = null!;
    RowList list = null!;
    ScrollBar bar = null!;
    Button sort = null!;

    void Build()
    {
        // Only the ground beside the window closes it
        m_baseScreener = this.Group("Ground").Dim();
        m_baseScreener.Object.Add<Button>().Clicked += CloseUI;
        var window = this.Case(new(Wide, High), Lang.Get("ui_store_room"), strip: Case.TabStrip);
        window.Jolts = false;
        window.Closing += CloseUI;
        m_rootTr = window.Object.Need<Box>().Hang(1, .5f, Wide, High, -24);
        m_tabs = window.Strip.Tabs(null, 207, [.. tabs.Select(tab => (Lang.Get(tab.Words), tab.Icon))]);
        m_tabs.Chosen += OnClickTab;
        BuildBar(window.Page.Row(12, name: "Bar").AtTop(18, 66, 24, 24));
        list = window.Page.List(UIEquipItem.Template, ShowItem, 0, Tile, Lanes, 18, new(Edge));
        bar = window.Page.ScrollBar(list.View);
        m_itemObtainGuideRoot = window
            .Page.Text(Lang.Get("ui_equip_none"), Look.Quiet(Look.Strong), Align.Center, Wrap.Words)
            .AtTop(330, 90, 60, 60)
            .Object;
        var foot = window.Page.Group("Browsing").AtBottom(15, 198, 24, 24);
        words = KitWords.Put(foot).AtTop(0, 105);
        var supplies = foot.Row(12, name: "Supplies").AtBottom(0, 78);
        m_materialSubTileText = supplies.Text("", Look.OnPaper(Look.Body, Weight.Heavy).In(Look.InkSoft), wrap: Wrap.Twice).Growing();
        for (var i = 0; i < Materials; i++)
        {
            var place = i;
            m_matArr[i] = UIEquipUpgradeMaterial.Template.Make<UIEquipUpgradeMaterial>(supplies.Object);
            m_matArr[i].m_clickable = true;
            m_matArr[i].onClickAction = _ => OnClickUpgradeMaterial(place);
        }
        browsing = foot.Object;
        BuildSale(window.Page);
    }

    protected override void OnCreated()
    {
        s_instance = this;
        Init();
    }

    protected override void OnDestroyed()
    {
        if (s_instance == this)
            s_instance = null;
    }

    protected override void OnStarted()
    {
        OpenUI();
        UI_Manager.SetEquipUpdateMark(false);
    }

    public void OpenUI()
    {
        if (curAnimating && curOpenState)
            return;
        ChangeTab(Math.Max(0, s_savedTabIdx), EquipSortType.GRADE, false);
        Slide(true);
    }

    public void CloseUI()
    {
        if (!curAnimating || curOpenState)
            Slide(false);
    }

    /// <summary>In from the end side, and out there again.</summary>
    void Slide(bool open)
    {
        if (open == curOpenState)
            return;
        curOpenState = open;
        curAnimating = true;
        m_baseScreener.Object.Need<Button>().Interactable = open;
        World.Tweens.Stop(m_rootTr.Object);
        if (open)
            World.Tweens.Position(m_rootTr).From(new(Away, 0), .26, Ease.InOutExpo).InRealTime().Then(() => curAnimating = false);
        else
            World.Tweens.Position(m_rootTr).To(new(Away, 0), .18, Ease.OutExpo).InRealTime().Then(Object.Destroy);
    }

    public void OnClickTab(int idx) => ChangeTab(idx, curEquipSortType, false);

    public void ChangeTab(int toChangeTab, EquipSortType equipSortType, bool forceRefresh)
    {
        if (toChangeTab == curTabIdx && !forceRefresh)
            return;
        if (toChangeTab < 0 || toChangeTab >= tabs.Length)
        {
            Log.Error($"The store room has no tab {toChangeTab}");
            return;
        }
        curTabIdx = toChangeTab;
        s_savedTabIdx = toChangeTab;
        curEquipSortType = equipSortType;
        m_tabs.Selected = toChangeTab;
        list.View.Offset = Vector2.Zero;
        ShowSale(false);
        Draw();
    }

    void Draw()
    {
        var attribute = EquipSystem.BaseOf((EquipSystem.EQUIPTYPE)curTabIdx);
        FillFor(items, attribute, curEquipSortType, -1);
        equipnumText.Text =
            $"{World.Language.Number(UserData.instance!.data!["user_equip_parts"].Count)}/{World.Language.Number(UICommon.EquipMaxNum)}";
        sort.Words = NameOf(curEquipSortType);
        m_itemObtainGuideRoot.Active = items.Count == 0;
        list.Count = items.Count;
        Choose(-1);
        TFUtil.SetUiText(m_materialSubTileText, Lang.Get($"ui_upgrade_parts_{attribute}"));
        var supplies = SpecUpgradeParts.GetSpec().Where(row => row.type == attribute).ToArray();
        if (supplies.Length > Materials)
            Log.Error($"The store room has no place for all supplies for {attribute}");
        for (var i = 0; i < Materials; i++)
        {
            m_matArr[i].Object.Active = i < supplies.Length;
            if (i < supplies.Length)
                m_matArr[i].UpdateUI(supplies[i].id, null);
        }
    }

    void ShowItem(SceneObject row, int index)
    {
        var widget = row.Need<UIEquipItem>();
        var item = items[index];
        var idx = item["equip_parts_idx"].Int;
        var isWorn = item["bind_unit_id"].Int >= 0;
        widget.m_focusState = idx == m_listSelectionIdx;
        widget.UpdateUI(item, !saleMode || !isWorn, showOtherEquipIcon: isWorn);
        if (sale_equip_id.Contains(idx))
            widget.SetCheck(true);
        widget.m_clickable = true;
        widget.onClickAction = SelectEquipList;
    }

    /// <summary>A second tap on the same piece puts it down again.</summary>
    public void SelectEquipList(UIEquipItem item)
    {
        if (saleMode)
            MarkForSale(item);
        else
        {
            Choose(item.m_focusState ? -1 : item.m_equip_parts_idx);
            if (item.m_focusState)
                item.SetFocus(true);
        }
    }

    void Choose(int idx)
    {
        m_listSelectionIdx = idx;
        m_prevMatSelection.OrNone()?.SetFocus(false);
        m_prevMatSelection = null;
        list.ShowAgain();
        var place = items.FindIndex(item => item["equip_parts_idx"].Int == idx);
        if (place >= 0)
            words.Show(items[place]);
        else
            words.Hide();
        MakeRoom(place);
    }

    /// <summary>
    /// The list has all the room above what is said about a piece, or above
    /// the key that sells. The chosen piece stays in sight.
    /// </summary>
    void MakeRoom(int chosen)
    {
        var below =
            saleMode ? 132
            : words.Object.Active ? 225
            : 108;
        list.View.Fill(15, 93, 15, below);
        bar.AtEnd(6, 12, 102, below + 9);
        if (chosen < 0)
            return;
        World.Interface.Arrange();
        var hidden = list.OffsetOf(chosen).Y + Tile + 2 * Edge - list.View.Object.Need<Box>().Area.Height;
        if (hidden > list.View.Offset.Y)
            list.View.Offset = new(0, hidden);
    }

    public void OnClickUpgradeMaterial(int arrIdx)
    {
        Choose(-1);
        m_prevMatSelection = m_matArr[arrIdx];
        m_prevMatSelection.SetFocus(true);
        UpdateMaterialDesc(m_prevMatSelection.m_id);
    }

    void UpdateMaterialDesc(int id)
    {
        words.Show(SpecUpgradeParts.GetSpecWithId(id));
        MakeRoom(-1);
    }

    public void SortByGrade() => ChangeTab(curTabIdx, EquipSortType.GRADE, true);

    public void SortByLevel() => ChangeTab(curTabIdx, EquipSortType.LEVEL, true);

    void ChangeOrder()
    {
        if (OtherOrder(curEquipSortType) == EquipSortType.GRADE)
            SortByGrade();
        else
            SortByLevel();
    }
}
