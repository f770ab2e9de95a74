namespace Foothold.Client;

/// <summary>
/// Three places for equipment. A press on one slides in what there is for it; a second press, or the back key, closes the list again.
/// </summary>
sealed class EquipSlots : Component
{
    const float PlaceHigh = 237;
    const float ListTop = 291;

    readonly KitPlace[] m_equipSlotArr = new KitPlace[Fitting.Slots];
    pell.EquipSystem list = null!;
    Box covered = null!;
    Wearer? wearer;

    /// <summary>Something else is worn, or something is worn that is better than before.</summary>
    public event Action? Changed;

    /// <summary>Why nothing can be worn yet, or nothing.</summary>
    public Func<string> Refusal { get; set; } = () => "";

    public bool IsOpen => list.slideOpened;

    /// <param name="covered">What the list takes the place of.</param>
    public static EquipSlots Put(Box side, Box covered)
    {
        side.Heading(Lang.Get("ui_btn_equipment")).AtTop(0, 30);
        var row = side.Row(18, name: "Kit").AtTop(45, PlaceHigh);
        var slots = row.Object.Add<EquipSlots>(slots => slots.covered = covered);
        for (var i = 0; i < Fitting.Slots; i++)
        {
            var place = i;
            slots.m_equipSlotArr[i] = row.KitPlace().Growing().High(PlaceHigh).Named($"Place{i + 1}");
            slots.m_equipSlotArr[i].Button.Clicked += () => slots.OpenEquipPartsList(place);
        }
        slots.list = side.Group("Equipment").Fill(0, ListTop).Object.Add<pell.EquipSystem>().Build();
        slots.list.Changed = slots.Tell;
        slots.list.CloseAction = slots.Uncover;
        return slots;
    }

    public void Init(Wearer wearer)
    {
        this.wearer = wearer;
        Refresh();
    }

    public void Refresh()
    {
        for (var place = 0; place < m_equipSlotArr.Length; place++)
        {
            var isChosen = list._focusEquipSlot == place;
            if (wearer!.ItemAt(place) is { } item)
                m_equipSlotArr[place].Show(KitWords.Tile(item), KitWords.NameOf(item), KitWords.EffectOf(item), isChosen);
            else
                m_equipSlotArr[place].Show(null, Lang.Get("ui_skill_free"), TFGrid.IsVisiting ? "" : Lang.Get("ui_equip_choose"), isChosen);
        }
    }

    public void OpenEquipPartsList(int place)
    {
        // What a neighbour wears is only to be looked at
        if (TFGrid.IsVisiting)
            return;
        UI_Manager.SetEquipUpdateMark(false);
        if (Refusal() is { Length: > 0 } words)
            m_equipSlotArr[place].Button.Refuse(words);
        else if (IsOpen && list._focusEquipSlot == place)
            CloseEquipPartsList();
        else
        {
            covered.Object.Active = false;
            list.Init(wearer!, place);
            Refresh();
        }
    }

    public void CloseEquipPartsList() => list.ShowHide(0);

    void Uncover()
    {
        covered.Object.Active = true;
        Refresh();
    }

    void Tell()
    {
        var place = list._focusEquipSlot;
        Refresh();
        Changed?.Invoke();
        if (place < 0 || wearer!.At(place) <= 0)
            return;
        var tile = m_equipSlotArr[place].Tile;
        World.Tweens.Scale(tile.Object).From(new(1.3f), .2, Ease.InQuad).InRealTime();
        KitFlash.Over(tile, "kit-fitted");
    }
}
