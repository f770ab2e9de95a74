using Foothold.Client.pell;

namespace Foothold.Client;

/// <summary>
/// The store room: all of the player's equipment, a tab for each kind of wearer, and the supplies for upgrades.
/// </summary>
public sealed partial class UI_PopupEquipListView : BackBtnControl
{
    sealed class SessionState
    {
        public int s_savedTabIdx = -1;
    }

    public static readonly Template Template = new(
        "UI_2/UI_PopupEquipListView",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupEquipListView>().Build()
    )
    {
        Sample = root =>
        {
            // The pieces' rows in the table, and their levels
            (int Row, int Level)[] items =
            [
                (11, 10),
                (7, 6),
                (2, 10),
                (18, 7),
                (14, 2),
                (9, 5),
                (9, 5),
                (1, 3),
                (5, 1),
                (0, 5),
                (12, 4),
                (16, 1),
            ];
            foreach (var (row, level) in items)
                SampleEquipment.Give(row, level);
            root.Require<UI_PopupEquipListView>().ChangeTab(0, EquipSortType.GRADE, true);
        },
    };

    public static UI_PopupEquipListView? s_instance => World.The<UI_PopupEquipListView>();

    /// <summary>The tab that was shown last.</summary>
    static ref int s_savedTabIdx => ref Session.Now.Of<SessionState>().s_savedTabIdx;

    public int curTabIdx = -1;

    /// <summary>The number of the selected piece, or -1.</summary>
    public int m_listSelectionIdx = -1;
    public EquipSortType curEquipSortType = EquipSortType.GRADE;

    /// <summary>Whether pieces that are being worn are hidden.</summary>
    bool hidesWorn;
    readonly List<Json> items = [];
    UIEquipUpgradeMaterial? m_prevMatSelection;

    protected override void OnCreated() => Init();

    protected override void OnStarted()
    {
        OpenUI();
        UI_Manager.SetEquipUpdateMark(false);
        this.Shows(
            () =>
            {
                if (!saleMode)
                    Draw();
            },
            "user_equip_parts",
            "user_upgrade_parts"
        );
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
        equipnumText.Text = TFUtil.OutOf(UserData.instance!.data!.Equipment.Count, UICommon.EquipMaxNum);
        sort.Words = NameOf(curEquipSortType);
        m_itemObtainGuideRoot.Active = items.Count == 0;
        // The sign that worn pieces have in this tab
        wornButton.Object.GetInChildren<Image>().First().Picture = curTabIdx == (int)EquipSystem.EQUIPTYPE.BUILDING ? "home" : "helmet";
        if (hidesWorn)
            items.RemoveAll(item => item.WearerId >= 0);
        list.Count = items.Count;
        Choose(-1);
        TFUtil.SetUiText(m_materialSubTileText, Lang.Get($"ui_upgrade_parts_{attribute}"));
        var supplies = SpecUpgradeParts.GetSpec().Where(row => row.type == attribute).ToArray();
        if (supplies.Length > Materials)
            Log.Error($"The store room can't show all supplies for {attribute}");
        for (var i = 0; i < Materials; i++)
        {
            m_matArr[i].Object.Active = i < supplies.Length;
            if (i < supplies.Length)
                m_matArr[i].UpdateUI(supplies[i].id, null);
        }
    }

    /// <summary>Hides pieces that are being worn; 0 shows them again.</summary>
    public void ShowHideUnitEuqipList(int type)
    {
        hidesWorn = type != 0;
        wornButton.Object.Require<ButtonFace>().Colours = hidesWorn ? Theme.Amber : Theme.Steel;
        Draw();
    }

    void ShowItem(SceneObject row, int index)
    {
        var widget = row.Require<UIEquipItem>();
        var item = items[index];
        var idx = item.ItemId;
        var isWorn = item.WearerId >= 0;
        widget.m_focusState = idx == m_listSelectionIdx;
        widget.UpdateUI(item, !saleMode || !isWorn, showOtherEquipIcon: isWorn);
        if (sale_equip_id.Contains(idx))
            widget.SetCheck(true);
        widget.m_clickable = true;
        widget.onClickAction = SelectEquipList;
    }

    /// <summary>Selects a piece, or deselects it if it is already selected. While selling, marks it instead.</summary>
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
        m_prevMatSelection.OrNull()?.SetFocus(false);
        m_prevMatSelection = null;
        list.ShowAgain();
        var place = items.FindIndex(item => item.ItemId == idx);
        if (place >= 0)
            words.Show(items[place]);
        else
            words.Hide();
        MakeRoom(place);
    }

    public void OnClickUpgradeMaterial(int arrIdx)
    {
        Choose(-1);
        m_prevMatSelection = m_matArr[arrIdx];
        m_prevMatSelection.SetFocus(true);
        UpdateMaterialDesc(m_prevMatSelection.m_id);
    }

    public void UpdateMaterialDesc(int id)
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
