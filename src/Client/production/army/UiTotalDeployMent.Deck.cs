namespace Foothold.Client;

/// <summary>The squads on the beach: how full they are, what it takes to fill them, and how much room they have.</summary>
public sealed partial class UiTotalDeployMent
{
    public sealed record UnitDeck(int id, int n, int np);

    const int Squads = UserData.Squads;
    const int Lanes = 7;

    public Json tech = null!;

    /// <summary>The squads by slot, counted from 1.</summary>
    public Dictionary<int, UnitDeck> deckList = [];

    /// <summary>The selected slot, or 0.</summary>
    public int selectDropLayer;

    /// <summary>Whether an empty slot has already been selected for the player.</summary>
    public bool checkSelectUnit;

    /// <summary>Whether the squads' capacity can be increased now.</summary>
    public bool capaUp;
    readonly UiUnitBox[] places = new UiUnitBox[Squads];
    List<SpecUnit.Info> units = [];
    RowList scrollView = null!;
    Bar unitCapaGage = null!;
    Label unitCapaText = null!;
    Button capaPlusBtn = null!;
    Button capaLink = null!;
    Button resetBtn = null!;

    void BuildDeck(SceneObject half)
    {
        var parade = half.Parade("Parade", ArmySurfaces.Beach());
        (unitCapaGage, unitCapaText) = parade.Gauge("up", Lang.Get("ui_army_squad_room"), Theme.FillNow);
        var gauge = unitCapaGage.Object.Parent!;
        UnitTip.AddTo(
            gauge.Add<Control>(),
            gauge,
            () => (Lang.Get("ui_army_squad_room"), Lang.Get("ui_army_squad_room_desc", TFUtil.NumberFormat(varUnit.val2)))
        );
        var buttons = parade.Row(12, name: "Buttons").AnchorAt(1, 1, 0, 72, -12, -9);
        // "Refill" disappears once everybody is there. On this side, no dearer button moves into its place
        resetBtn = buttons.PriceButton(Lang.Get("ui_btn_refill"), RestoreUnits, "gold", Theme.Amber).Sized(384, 72);
        capaPlusBtn = buttons
            .PriceButton(Lang.Get("ui_upgrade_maxuint_guide_desc"), UpgradeCapacity, "gold", Theme.Steel)
            .Sized(432, 72)
            .Taught("INCREASE_UNIT_CAPA");
        // The badge on the army's button in the village counts this upgrade as well
        capaPlusBtn.Badge(TFUtil.NumberFormat(1)).Object.Require<Box>().AnchorAt(1, 1, 0, 36, 6, 18);
        capaLink = buttons.Button(NeedsCentre(1), Theme.Steel, MoveToUpgradeCommandcenter, size: Theme.Small).Sized(348, 72);
        var row = parade.Row(9, name: "Squads").AtBottom(12, 216, 12, 12).Taught("ARMY_SQUADS");
        for (var i = 0; i < Squads; i++)
            places[i] = UiUnitBox.Put(row).Growing().Height(216).Taught($"UNIT_SLOT_{i + 1}");
        scrollView = half.CardsBelow(UiUnitBox.Template, (card, i) => card.Require<UiUnitBox>().Init(units[i], tech, this), Lanes);
        scrollView.View.Taught("ARMY_CARDS");
    }

    public void SettingDeck(Json deck)
    {
        tech = UserData.instance!.MyTechUnit();
        deckList = [];
        for (var slot = 1; slot <= Squads; slot++)
            deckList[slot] = new(deck[$"id{slot}"].Int, deck[$"n{slot}"].Int, deck[$"np{slot}"].Int);
        var room = varHq.val3 * varUnit.val2;
        unitCapaGage.Value = varHq.val4 > 0 ? (float)room / varHq.val4 : 0;
        unitCapaText.Text = TFUtil.OutOf(room, varHq.val4);
        var refill = CheckReStore();
        resetBtn.Object.Active = refill > 0;
        resetBtn.PriceLabel.ShowPrice(refill, 0);
        capaUp = unitLv < varHq.val1;
        capaPlusBtn.Object.Active = capaUp;
        capaLink.Object.Active = !capaUp && varHq.val1 < SpecBuilding.HighestLevel;
        if (capaUp)
            capaPlusBtn.PriceLabel.ShowPrice(SpecVars.GetLvUnit(unitLv + 1).val3, 0);
        else
            capaLink.Words = $"{Lang.Get("ui_upgrade_maxuint_guide_desc")}\n{NeedsCentre(varHq.val1 + 1)}";
        ShowGold();
    }

    static string NeedsCentre(int level) => Requirement.Level(SpecBuilding.exType.COM, level);

    /// <summary>The size of a full squad of this unit.</summary>
    public int CountThatFits(SpecUnit.Info unit) => Training.CountThatFits(unit.unitSize, varUnit.val2);

    /// <summary>
    /// The slot that a unit goes into: the selected one, else an empty one, else an incomplete squad of its kind. 0 if there is
    /// none.
    /// </summary>
    public int SlotFor(SpecUnit.Info unit)
    {
        if (selectDropLayer > 0)
            return selectDropLayer;
        var free = First(squad => squad.id == -1);
        return free > 0 ? free : First(squad => squad.id == unit.id && squad.n < CountThatFits(unit));

        int First(Func<UnitDeck, bool> suits) => Enumerable.Range(1, MaxBrrackNum()).FirstOrDefault(slot => suits(deckList[slot]));
    }

    /// <summary>The gold it takes to fill all squads.</summary>
    public int CheckReStore() => UserData.instance!.GetMissingUnits().Sum(squad => squad.Gold);

    public void ShowUnitDeck()
    {
        for (var slot = 1; slot <= MaxBrrackNum() && !checkSelectUnit; slot++)
            if (deckList[slot].id < 0)
            {
                selectDropLayer = slot;
                checkSelectUnit = true;
            }
        for (var slot = 1; slot <= Squads; slot++)
            places[slot - 1].Init(SpecUnit.GetSpecWithId(deckList[slot].id), deckList[slot], this, slot);
        VillageMain.instance.OrNull()?.CheckShowBatch();
    }

    /// <summary>Why a slot is still locked; empty if it is open.</summary>
    public string LockOf(int slot) =>
        slot <= MaxBrrackNum() ? "" : NeedsCentre(Array.FindIndex(SpecVars.GetHq(), centre => centre.val3 >= slot));

    public void ShowList()
    {
        units = UserData.instance!.GetUnitData(selectNation, unitType);
        scrollView.Count = units.Count;
        scrollView.ShowAgain();
    }

    /// <summary>Empties both lists and scrolls them to the top, before they show different cards.</summary>
    public void ClearContent()
    {
        ResetList(scrollView);
        ReSetShipList();
    }

    public static void ResetList(RowList list)
    {
        list.Count = 0;
        list.View.Offset = Vector2.Zero;
    }

    public void SelectUnitEnable(int slot)
    {
        if (slot is < 1 or > Squads)
            return;
        selectDropLayer = slot;
        ShowUnitDeck();
        scrollView.ShowAgain();
    }

    /// <summary>Selects a squad. The list stays as it is: the next click is aimed at one of its cards.</summary>
    public void ClickSelectDropLayer(int num) => SelectUnitEnable(num);

    public SceneObject? GetSelectedFromListUnit(int num) => num is >= 1 and <= Squads ? places[num - 1].Object : null;

    /// <summary>The number of unlocked slots.</summary>
    public int MaxBrrackNum() => varHq.val3;

    public void UpgradeCapacity()
    {
        if (!capaUp)
            return;
        unitLv = UserData.instance!.data!.User.ArmyRoom;
        if (unitLv + 1 >= SpecVars.GetUnit().Length)
            return;
        var price = SpecVars.GetLvUnit(unitLv + 1).val3;
        VillageMain.res!.Order(
            price,
            "UnitDeck/UpgradeCapacity",
            new() { ["upgrade_to"] = unitLv + 1, ["client_cost_gold"] = price },
            "cash_type",
            () =>
            {
                capaPlusBtn.OrNull()?.Rest();
                // After the last upgrade, the link takes its place
                World.Interface.TurnPage();
                // The tutorial has a fanfare for it
                if (!qz_tutorialmanager.isTutorialRunning)
                    UI_VillageMenu.ShowToast(Lang.Get("ui_toast_maxuint_upgrade_alarm"));
            }
        );
    }

    public void RestoreUnits() => UI_Manager.inst!.Open<qz_popupAssembly>("UI New/PopupAssembly_t")?.Init(ReLoadUnitDeck);

    public void ReLoadUnitDeck()
    {
        if (!instance.Exists())
            return;
        SettingDeck(UserData.instance!.GetUnitDeck());
        ShowUnitDeck();
        scrollView.ShowAgain();
    }
}
