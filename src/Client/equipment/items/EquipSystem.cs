using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Client.pell;

/// <summary>
/// All equipment for the selected slot of a unit or a building: what is worn there first, then what is unused. The selected piece
/// can be equipped, removed, upgraded or merged.
/// </summary>
public sealed partial class EquipSystem : Component
{
    sealed class SessionState
    {
        public UI_PopupEquipListView.EquipSortType savedEquipSortType = UI_PopupEquipListView.EquipSortType.GRADE;
    }

    /// <summary>The kinds of wearers, in the order of the store room's tabs.</summary>
    public enum EQUIPTYPE
    {
        MAN,
        AC,
        TANK,
        BUILDING,
    }

    const int Lanes = 8;
    const float Gap = 15;
    const float ButtonHeight = 99;

    // How far the list slides out, and in how many seconds
    const float SlideDistance = 240;
    const double SlideOutSeconds = 0.6;
    const double FadeOutSeconds = 0.15;

    /// <summary>The sort order last used for the equipment of buildings.</summary>
    public static ref EquipSortType savedEquipSortType => ref Session.Now.Of<SessionState>().savedEquipSortType;

    /// <summary>The selected slot, or -1.</summary>
    public int _focusEquipSlot = -1;

    /// <summary>The number of the selected piece, or -1.</summary>
    public int m_listSelectionIdx = -1;
    public bool slideOpened;

    /// <summary>Called when the list has opened for a slot.</summary>
    internal Action? Opened;

    /// <summary>Called when no slot is selected any more.</summary>
    public Action? CloseAction;

    /// <summary>Called with the wearer's number when a piece was equipped, removed or upgraded.</summary>
    public Action<int>? SetBuildingEquip;

    /// <summary>The position of the open list.</summary>
    Vector2? home;
    readonly List<Json> items = [];
    Wearer wearer = null!;
    RowList list = null!;
    EquipmentTexts words = null!;
    Label m_slideTitle = null!;
    SceneObject m_itemObtainGuideRoot = null!;
    Button sort = null!;
    Button m_upgradeEquipBtn = null!;
    Button m_synthEquipBtn = null!;
    Button m_doEquipBtn = null!;
    Button m_doUnequipBtn = null!;

    /// <summary>The name of a kind of wearer in the tables.</summary>
    public static string BaseOf(EQUIPTYPE type) =>
        type switch
        {
            EQUIPTYPE.MAN => "Man",
            EQUIPTYPE.AC => "AC",
            EQUIPTYPE.TANK => "Tank",
            _ => "Bld",
        };

    internal EquipSystem Build()
    {
        var bar = this.Row(12, name: "Bar").AtTop(0, 60);
        m_slideTitle = bar.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy).In(Theme.InkSoft)).Growing();
        sort = bar.Button(Lang.Get("ui_sort_grade"), Theme.Steel, ClickSorting, "sort", Theme.Body).Sized(270, 60);
        bar.CornerButton("cross", Theme.Steel, () => ShowHide(0)).Named("CloseList").Sized(60, 60);
        list = this.List(UIEquipItem.Template, ShowItem, UIEquipItem.Size, Lanes, Gap, new(9));
        list.View.Fill(-9, 69, -9, ButtonHeight + EquipmentTexts.Height + 24);
        this.ScrollBar(list.View).AtEnd(-18, 12, 78, ButtonHeight + EquipmentTexts.Height + 33);
        m_itemObtainGuideRoot = this.Text(Lang.Get("ui_equip_none"), Theme.Quiet(Theme.Strong), Align.Center, Wrap.Words)
            .AtTop(150, 90, 90, 90)
            .Object;
        words = EquipmentTexts.Put(this);
        words.AtBottom(ButtonHeight + 18, EquipmentTexts.Height);
        var buttons = this.Row(18, name: "Buttons").AtBottom(0, ButtonHeight);
        m_upgradeEquipBtn = buttons
            .Button(Lang.Get("ui_btn_upgrade"), Theme.Steel, TryEquipUpgrade, "up", Theme.Body)
            .Sized(270, ButtonHeight);
        m_synthEquipBtn = buttons
            .Button(Lang.Get("ui_btn_merge"), Theme.Steel, TryEquipSynth, "merge", Theme.Body)
            .Sized(270, ButtonHeight);
        m_doEquipBtn = buttons
            .Button(Lang.Get("ui_btn_equip"), Theme.Amber, TryEquip, "check", Theme.Heading)
            .Growing()
            .Height(ButtonHeight);
        m_doUnequipBtn = buttons
            .Button(Lang.Get("ui_btn_unequip"), Theme.Steel, TryUnequip, "cross", Theme.Heading)
            .Growing()
            .Height(ButtonHeight);
        Object.GetOrAdd<Layer>();
        Object.Active = false;
        return this;
    }

    internal void SetWearer(Wearer wearer) => this.wearer = wearer;

    /// <summary>
    /// Lists the equipment for a slot, and selects the piece that is worn there. For an empty slot, an unused piece stays selected:
    /// players may choose the piece first, and then its place.
    /// </summary>
    internal void Init(int focusSlot)
    {
        _focusEquipSlot = focusSlot;
        TFUtil.SetUiText(m_slideTitle, Lang.Get($"ui_equip_list_{wearer.Kind}"));
        var worn = wearer.At(focusSlot);
        if (!slideOpened || worn > 0 || Selected is not { WearerId: < 0 })
            m_listSelectionIdx = worn > 0 ? worn : -1;
        // Players who look for something to put into an empty slot keep their place
        if (!slideOpened || worn > 0)
            list.View.Offset = Vector2.Zero;
        DrawEquipItem();
        ShowHide(1);
        Opened?.Invoke();
    }

    /// <summary>Slides the list in, or out again if the type is 0.</summary>
    public void ShowHide(int type)
    {
        if (slideOpened == (type != 0))
            return;
        var layer = Object.Require<Layer>();
        var box = Object.Require<Box>();
        slideOpened = layer.Touchable = type != 0;
        World.Tweens.Stop(Object);
        if (slideOpened)
        {
            Object.Active = true;
            // The list may still be sliding out
            box.Position = home ??= box.Position;
            layer.Alpha = 1;
            World.Tweens.Alpha(layer).From(0, .32).InRealTime();
            World.Tweens.Position(box).From(new(SlideDistance, 0), .32, Ease.OutExpo).InRealTime();
            return;
        }
        _focusEquipSlot = -1;
        // The list fades out before it has slid away: what it covered is already back, behind it
        World.Tweens.Alpha(layer).To(0, FadeOutSeconds).InRealTime();
        World
            .Tweens.Position(box)
            .To(new(SlideDistance, 0), SlideOutSeconds, Ease.InOutExpo)
            .InRealTime()
            .Then(() => Object.Active = false);
        CloseAction?.Invoke();
    }

    public void DrawEquipItem()
    {
        SwapSortBtn();
        UI_PopupEquipListView.FillFor(items, wearer.Kind, wearer.Order, wearer.Id);
        // A piece that disappeared in a merge can't stay selected
        if (Selected is null)
            m_listSelectionIdx = -1;
        m_itemObtainGuideRoot.Active = items.Count == 0;
        list.Count = items.Count;
        Refresh();
    }

    Json? Selected => items.Find(item => item.ItemId == m_listSelectionIdx);

    void ShowItem(SceneObject row, int index)
    {
        var widget = row.Require<UIEquipItem>();
        var item = items[index];
        var holder = item.WearerId;
        var fits = SpecEquipParts.GetSpecWithId(item.ItemType).SubbaseMatch(wearer.Row);
        widget.m_focusState = item.ItemId == m_listSelectionIdx;
        widget.UpdateUI(
            item,
            (holder < 0 || holder == wearer.Id) && fits,
            showEquipIcon: holder == wearer.Id,
            showOtherEquipIcon: holder >= 0 && holder != wearer.Id
        );
        widget.m_clickable = true;
        widget.onClickAction = SelectEquipList;
    }

    /// <summary>Shows the current sort order on its button.</summary>
    public void SwapSortBtn() => sort.Words = UI_PopupEquipListView.NameOf(wearer.Order);

    public void ClickSorting() => SortBy(UI_PopupEquipListView.OtherOrder(wearer.Order));

    internal void SortBy(EquipSortType order)
    {
        wearer.Order = order;
        list.View.Offset = Vector2.Zero;
        DrawEquipItem();
    }

    public void SelectEquipList(UIEquipItem item)
    {
        // In the list of a building, a second press deselects the piece
        m_listSelectionIdx = wearer is BuildingWearer && item.m_focusState ? -1 : item.m_equip_parts_idx;
        Refresh();
        item.SetFocus(m_listSelectionIdx >= 0);
    }

    /// <summary>Describes the selected piece, and what can be done with it.</summary>
    void Refresh()
    {
        list.ShowAgain();
        if (Selected is { } item)
            words.Show(item);
        else
            words.Hide();
        RefreshActionButtons(checkUpg: true, checkSynth: true);
    }

    public void RefreshActionButtons(bool checkUpg, bool checkSynth)
    {
        if (Selected is null)
            BtnReset();
        else
            ShowActions(CheckEquipItemActionCondition(m_listSelectionIdx, checkUpg, checkSynth, true, true));
    }

    /// <summary>Shows that nothing can be done, because no piece is selected.</summary>
    public void BtnReset() => ShowActions(new());

    /// <summary>Updates the buttons. Those that can't be used look disabled, and say why when they are pressed.</summary>
    void ShowActions(EquipCheck check)
    {
        m_upgradeEquipBtn.ShownAs = check.showUpgButton ? null : State.Disabled;
        m_synthEquipBtn.ShownAs = check.showSynthButton ? null : State.Disabled;
        m_doEquipBtn.Words = Lang.Get(wearer.At(_focusEquipSlot) > 0 ? "ui_btn_replace" : "ui_btn_equip");
        m_doEquipBtn.Object.Active = check.showEquipButton;
        m_doUnequipBtn.Object.Active = !check.showEquipButton;
        m_doEquipBtn.ShownAs = check.equipState ? null : State.Disabled;
        m_doUnequipBtn.ShownAs = check.unequipState ? null : State.Disabled;
    }
}
