using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Client.pell;

/// <summary>
/// All equipment for the chosen place of a unit or a building: what is worn there first, then what is free. One piece is chosen, and put
/// on, taken off, improved or merged.
/// </summary>
public sealed partial class EquipSystem : Component
{
    /// <summary>Who wears equipment, in the order of the tabs of the store room.</summary>
    public enum EQUIPTYPE
    {
        MAN,
        AC,
        TANK,
        BUILDING,
    }

    const int Lanes = 8;
    const float Gap = 15;
    const float KeysHigh = 99;

    // How far the list slides on its way out, and for how many seconds
    const float Away = 240;
    const double Leaving = 0.6;

    /// <summary>The order of the lists of buildings.</summary>
    public static ref EquipSortType savedEquipSortType => ref Session.Now.buildingOrder;

    /// <summary>The chosen place, or -1.</summary>
    public int _focusEquipSlot = -1;

    /// <summary>The chosen piece, or -1.</summary>
    public int m_listSelectionIdx = -1;
    public bool slideOpened;

    /// <summary>No place is chosen any more.</summary>
    public Action? CloseAction;

    /// <summary>Something is worn, taken off or better than before.</summary>
    public Action? Changed;

    /// <summary>Where the list stands when it is open.</summary>
    Vector2? home;
    readonly List<Json> items = [];
    Wearer wearer = null!;
    RowList list = null!;
    KitWords words = null!;
    Label m_slideTitle = null!;
    SceneObject m_itemObtainGuideRoot = null!;
    Button sort = null!;
    Button m_upgradeEquipBtn = null!;
    Button m_synthEquipBtn = null!;
    Button m_doEquipBtn = null!;
    Button m_doUnequipBtn = null!;

    /// <summary>What the tables call them.</summary>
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
        m_slideTitle = bar.Text("", Look.OnPaper(Look.Body, Weight.Heavy).In(Look.InkSoft)).Growing();
        sort = bar.Key(Lang.Get("ui_sort_grade"), Look.Steel, ClickSorting, "sort", Look.Body).Sized(270, 60);
        bar.CornerKey("cross", Look.Steel, () => ShowHide(0)).Named("CloseList").Sized(60, 60);
        list = this.List(UIEquipItem.Template, ShowItem, 0, UIEquipItem.Size, Lanes, Gap, new(9));
        list.View.Fill(-9, 69, -9, KeysHigh + KitWords.High + 24);
        this.ScrollBar(list.View).AtEnd(-18, 12, 78, KeysHigh + KitWords.High + 33);
        m_itemObtainGuideRoot = this.Text(Lang.Get("ui_equip_none"), Look.Quiet(Look.Strong), Align.Center, Wrap.Words)
            .AtTop(150, 90, 90, 90)
            .Object;
        words = KitWords.Put(this);
        words.AtBottom(KeysHigh + 18, KitWords.High);
        var keys = this.Row(18, name: "Keys").AtBottom(0, KeysHigh);
        m_upgradeEquipBtn = keys.Key(Lang.Get("ui_equip_upgrade_title"), Look.Steel, TryEquipUpgrade, "up", Look.Body).Sized(270, KeysHigh);
        m_synthEquipBtn = keys.Key(Lang.Get("ui_btn_merge"), Look.Steel, TryEquipSynth, "merge", Look.Body).Sized(270, KeysHigh);
        m_doEquipBtn = keys.Key(Lang.Get("ui_btn_equip"), Look.Amber, TryEquip, "check", Look.Heading).Growing().High(KeysHigh);
        m_doUnequipBtn = keys.Key(Lang.Get("ui_btn_unequip"), Look.Steel, TryUnequip, "cross", Look.Heading).Growing().High(KeysHigh);
        Object.GetOrAdd<Layer>();
        Object.Active = false;
        return this;
    }

    /// <summary>Lists everything for a place, and chooses what is worn there.</summary>
    internal void Init(Wearer wearer, int focusSlot)
    {
        this.wearer = wearer;
        _focusEquipSlot = focusSlot;
        TFUtil.SetUiText(m_slideTitle, Lang.Get($"ui_equip_list_{wearer.Kind}"));
        m_listSelectionIdx = wearer.At(focusSlot) > 0 ? wearer.At(focusSlot) : -1;
        list.View.Offset = Vector2.Zero;
        DrawEquipItem();
        ShowHide(1);
    }

    /// <summary>Slides it in, or out again with 0.</summary>
    public void ShowHide(int type)
    {
        if (slideOpened == (type != 0))
            return;
        var layer = Object.Need<Layer>();
        var box = Object.Need<Box>();
        slideOpened = layer.Touchable = type != 0;
        World.Tweens.Stop(Object);
        if (slideOpened)
        {
            Object.Active = true;
            // It may still be on its way out
            box.Position = home ??= box.Position;
            layer.Alpha = 1;
            World.Tweens.Alpha(layer).From(0, .32).InRealTime();
            World.Tweens.Position(box).From(new(Away, 0), .32, Ease.OutExpo).InRealTime();
            return;
        }
        _focusEquipSlot = -1;
        World.Tweens.Alpha(layer).To(0, Leaving).InRealTime();
        World.Tweens.Position(box).To(new(Away, 0), Leaving, Ease.InOutExpo).InRealTime().Then(() => Object.Active = false);
        CloseAction?.Invoke();
    }

    public void DrawEquipItem()
    {
        sort.Words = UI_PopupEquipListView.NameOf(wearer.Order);
        UI_PopupEquipListView.FillFor(items, wearer.Kind, wearer.Order, wearer.Id);
        // A piece that was merged away isn't chosen any more
        if (Chosen is null)
            m_listSelectionIdx = -1;
        m_itemObtainGuideRoot.Active = items.Count == 0;
        list.Count = items.Count;
        Refresh();
    }

    Json? Chosen => items.Find(item => item["equip_parts_idx"].Int == m_listSelectionIdx);

    void ShowItem(SceneObject row, int index)
    {
        var widget = row.Need<UIEquipItem>();
        var item = items[index];
        var holder = item["bind_unit_id"].Int;
        var fits = SpecEquipParts.GetSpecWithId(item["spec_id"].Int).SubbaseMatch(wearer.Row);
        widget.m_focusState = item["equip_parts_idx"].Int == m_listSelectionIdx;
        widget.UpdateUI(
            item,
            (holder < 0 || holder == wearer.Id) && fits,
            showEquipIcon: holder == wearer.Id,
            showOtherEquipIcon: holder >= 0 && holder != wearer.Id
        );
        widget.m_clickable = true;
        widget.onClickAction = SelectEquipList;
    }

    public void ClickSorting()
    {
        wearer.Order = UI_PopupEquipListView.OtherOrder(wearer.Order);
        list.View.Offset = Vector2.Zero;
        DrawEquipItem();
    }

    /// <summary>A second tap on the same piece puts it down again.</summary>
    public void SelectEquipList(UIEquipItem item)
    {
        m_listSelectionIdx = item.m_focusState ? -1 : item.m_equip_parts_idx;
        Refresh();
        if (item.m_focusState)
            item.SetFocus(true);
    }

    /// <summary>What the chosen piece is, and what can be done with it.</summary>
    void Refresh()
    {
        list.ShowAgain();
        if (Chosen is { } item)
            words.Show(item);
        else
            words.Hide();
        RefreshActionButtons();
    }

    /// <summary>Keys that can't help look switched off, and say why.</summary>
    void RefreshActionButtons()
    {
        var check = Chosen is null
            ? new()
            : EquipCheck.CheckEquipItemActionCondition(wearer, _focusEquipSlot, m_listSelectionIdx, true, true, true, true);
        m_upgradeEquipBtn.ShownAs = check.showUpgButton ? null : State.Disabled;
        m_synthEquipBtn.ShownAs = check.showSynthButton ? null : State.Disabled;
        m_doEquipBtn.Object.Active = check.showEquipButton;
        m_doUnequipBtn.Object.Active = !check.showEquipButton;
        m_doEquipBtn.ShownAs = check.equipState ? null : State.Disabled;
        m_doUnequipBtn.ShownAs = check.unequipState ? null : State.Disabled;
    }
}
