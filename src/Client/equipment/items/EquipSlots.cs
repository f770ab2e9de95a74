namespace Foothold.Client;

/// <summary>
/// Three equipment slots. Pressing a slot slides in a list of what fits. The cross or the back button closes the list again.
/// </summary>
sealed class EquipSlots : Component
{
    const float SlotHeight = 237;
    const float ListTop = 291;

    readonly EquipmentSlot[] m_equipSlotArr = new EquipmentSlot[EquipmentRules.Slots];
    Box covered = null!;
    Wearer? wearer;

    /// <summary>Raised when a piece was equipped, removed or upgraded.</summary>
    public event Action? Changed;

    /// <summary>Returns why nothing can be equipped yet, or an empty text.</summary>
    public Func<string> Refusal { get; set; } = () => "";

    /// <summary>What can be put into the selected slot.</summary>
    public pell.EquipSystem List { get; private set; } = null!;

    public bool IsOpen => List.slideOpened;

    /// <param name="covered">Hidden while the list is open.</param>
    public static EquipSlots Put(Box side, Box covered)
    {
        side.Heading(Lang.Get("ui_btn_equipment")).AtTop(0, 30);
        var row = side.Row(18, name: "Kit").AtTop(45, SlotHeight);
        var slots = row.Object.Add<EquipSlots>(slots => slots.covered = covered);
        for (var i = 0; i < EquipmentRules.Slots; i++)
        {
            var place = i;
            slots.m_equipSlotArr[i] = row.EquipmentSlot().Growing().Height(SlotHeight).Named($"Place{i + 1}");
            slots.m_equipSlotArr[i].Button.Clicked += () => slots.OpenEquipPartsList(place);
        }
        slots.List = side.Group("Equipment").Fill(0, ListTop).Object.Add<pell.EquipSystem>().Build();
        slots.List.SetBuildingEquip = _ => slots.OnChanged();
        slots.List.Opened = slots.Cover;
        slots.List.CloseAction = slots.Uncover;
        return slots;
    }

    public void Init(Wearer wearer)
    {
        this.wearer = wearer;
        List.SetWearer(wearer);
        Refresh();
    }

    public void Refresh()
    {
        for (var place = 0; place < m_equipSlotArr.Length; place++)
        {
            // A neighbour's equipment can only be looked at
            m_equipSlotArr[place].Button.Enabled = !TFGrid.IsVisiting;
            if (wearer!.ItemAt(place) is { } item)
                SpawnEquipItemOnSlot(item, place);
            else
                ClearEquipSlot(place);
        }
        SetFocusImg(List._focusEquipSlot);
    }

    public void SpawnEquipItemOnSlot(Json item, int place) =>
        m_equipSlotArr[place].Show(EquipmentTexts.Tile(item), EquipmentTexts.NameOf(item), EquipmentTexts.EffectOf(item));

    /// <summary>Shows a slot as empty; below 0, all of them.</summary>
    public void ClearEquipSlot(int toClearSlot)
    {
        for (var place = 0; place < m_equipSlotArr.Length; place++)
            if (toClearSlot < 0 || toClearSlot == place)
                m_equipSlotArr[place].Show(null, Lang.Get("ui_skill_free"), TFGrid.IsVisiting ? "" : Lang.Get("ui_equip_choose"));
    }

    /// <summary>Highlights a slot; -1 for none.</summary>
    public void SetFocusImg(int focusSlot)
    {
        for (var place = 0; place < m_equipSlotArr.Length; place++)
            m_equipSlotArr[place].IsSelected = place == focusSlot;
    }

    /// <param name="place">Below 0, the list opens without a slot to put anything into.</param>
    public void OpenEquipPartsList(int place)
    {
        UI_Manager.SetEquipUpdateMark(false);
        if (Refusal() is { Length: > 0 } words)
            m_equipSlotArr[Math.Max(0, place)].Button.Refuse(words);
        else
            List.Init(place);
    }

    public void CloseEquipPartsList() => List.ShowHide(0);

    void Cover()
    {
        covered.Object.Active = false;
        Refresh();
    }

    void Uncover()
    {
        covered.Object.Active = true;
        Refresh();
    }

    void OnChanged()
    {
        var place = List._focusEquipSlot;
        Refresh();
        Changed?.Invoke();
        if (place < 0 || wearer!.At(place) <= 0)
            return;
        var tile = m_equipSlotArr[place].Tile;
        World.Tweens.Scale(tile.Object).From(new(1.3f), .2, Ease.InQuad).InRealTime();
        EquipmentFlash.Over(tile, "kit-fitted");
    }
}
