namespace Foothold.Client;

/// <summary>
/// A unit on the army screen: as a card in the list, with its price or what is missing, or as the squad in one of the ten
/// slots.
/// </summary>
public sealed partial class UiUnitBox : Component
{
    /// <summary>The card in the list.</summary>
    public static readonly Template Template = new("UI/Final/UiUnitBox", root => root.Add<UiUnitBox>().BuildCard());

    public SpecUnit.Info info = null!;
    public UiTotalDeployMent uiTotalDeployMent = null!;

    /// <summary>The squad's slot, counted from 1.</summary>
    public int layer;
    public int curUnitLevel;
    public int needTechLevel;

    /// <summary>Whether the player's record has the unit. Before that, the unit can't be trained.</summary>
    public bool createUnit = true;

    /// <summary>
    /// The destination of the card's link to what is missing, such as <see cref="UiTotalDeployMent.ToBuilding"/>.
    /// </summary>
    public int linkType;

    /// <summary>The number of soldiers that the last order added.</summary>
    public int makeCount;
    FigureCard? card;
    SquadSlot? place;

    /// <summary>The squad that the slot showed last.</summary>
    UiTotalDeployMent.UnitDeck? before;

    void BuildCard()
    {
        card = this.FigureCard().Fill();
        card.Button.Clicked += () =>
        {
            if (curUnitLevel > 0)
                UnitInsert();
            else if (createUnit)
                ViewDetail();
            else
                MoveToNeedBuilding();
        };
        card.More.Clicked += () =>
        {
            if (createUnit)
                ViewDetail();
            // A player who can't have the unit yet can at least read what it does
            else
                UI_Manager.inst!.Open<qz_infopopup>("UI_2/PopupInfo_tr")?.Init(info, curUnitLevel);
        };
        UnitTip.AddTo(card.Button, Object, Words);
    }

    /// <summary>Adds the slot of a squad.</summary>
    internal static UiUnitBox Put(Component parent)
    {
        var box = parent.Put<UiUnitBox>("Place");
        box.place = box.SquadSlot().Fill();
        box.place.Button.Clicked += box.ClickLayer;
        box.place.UpgradeButton.Clicked += box.ViewDetail;
        UnitTip.AddTo(box.place.Button, box.Object, box.Words);
        return box;
    }

    (string, string)? Words() => card is not null || before is { id: >= 0 } ? (Lang.Get(info.name), Lang.Get(info.desc)) : null;

    public void Init(SpecUnit.Info info, Json tech, UiTotalDeployMent screen)
    {
        this.info = info;
        uiTotalDeployMent = screen;
        var known = tech.FirstOrDefault(one => one.UnitType == info.id);
        createUnit = known is not null;
        curUnitLevel = known?.TechLevel ?? 0;
        if (curUnitLevel < info.maxLevel)
            needTechLevel = info.techBuildingLv[curUnitLevel];
        var user = UserData.instance!;
        var squad = screen.deckList.GetValueOrDefault(screen.SlotFor(info));
        var isChosen = screen.selectDropLayer > 0 && squad?.id == info.id;
        // One press adds a whole squad, or the soldiers missing from an incomplete one
        var isRefill = squad?.id == info.id && squad.n > 0;
        var count = screen.CountThatFits(info) - (isRefill ? squad!.n : 0);
        var price = user.TrainCost(info);
        var isShort = (long)price * count > user.MyResource()[0];
        var reason = "";
        if (!createUnit)
            (linkType, reason) = MissingRequirement(info, needTechLevel);
        else if (curUnitLevel < 1)
            reason = Lang.Get("ui_msg_cant_insert_skill");
        else if (isChosen && count < 1)
            reason = Lang.Get("ui_training_unit_complete_desc");
        card!.Show(
            new(info.icon!, Lang.Get(info.name), curUnitLevel, Airborne: info.parachute != 0)
            {
                CanUpgrade = createUnit && user.CheckUnitUpgradable(info),
                Mark =
                    !createUnit ? Mark.Locked
                    : isChosen ? Mark.Selected
                    : Mark.None,
                Reason = reason,
                Count = isRefill && count > 0 ? $"+{TFUtil.NumberFormat(count)}" : "",
                Prices = [new("gold", $"{TFUtil.NumberFormat(price)} × {TFUtil.NumberFormat(count)}", isShort)],
            }
        );
        Teach();
    }

    /// <summary>The reason why a unit can't be trained yet, and the link to what is missing.</summary>
    internal static (int Link, string Reason) MissingRequirement(SpecUnit.Info unit, int level) =>
        unit.isCash == 1 ? (UiTotalDeployMent.ToShop, Lang.Get("ui_msg_guide_cash_unit"))
        : unit.isCash != 0 || unit.nation != UserData.instance!.MyNation()
            ? (UiTotalDeployMent.ToIntel, Lang.Get("ui_unit_need_intel_desc"))
        : (UiTotalDeployMent.ToBuilding, Requirement.Level(Requirement.ResearchBuildingOf(unit.techType), level));

    void Teach()
    {
        if (info.nation != UserData.instance!.MyNation() || qz_tutorialmanager.instance.OrNull() is not { } teacher)
            return;
        // The tutorial points at the cards of these units, whichever nation the player fights for
        var (key, whole) = info.id switch
        {
            UnitId.Rifleman or UnitId.GaldrianRifleman => ("SOLDIER", true),
            UnitId.Grenadier or UnitId.GaldrianGrenadier => ("GRANADER", false),
            UnitId.Paratrooper or UnitId.GaldrianParatrooper => ("AIRDROP", true),
            UnitId.LightTank or UnitId.GaldrianLightTank => ("TANK_UNIT", false),
            _ => ("", false),
        };
        if (key.Length == 0)
            return;
        teacher.AddObject(card!.Button.Object, $"{key}_PRODUCT");
        if (whole)
            teacher.AddObject(card.More.Object, $"{key}_UPGRADE");
    }

    public void Init(SpecUnit.Info info, UiTotalDeployMent.UnitDeck slot, UiTotalDeployMent screen, int layer)
    {
        this.info = info;
        uiTotalDeployMent = screen;
        this.layer = layer;
        var hasGrown = before is not null && slot.id >= 0 && (slot.id != before.id || slot.n > before.n);
        before = slot;
        var isSelected = screen.selectDropLayer == layer;
        var extra = EquipmentRules.SquadSize(slot.n, VillageUnitStats.GetUnitEquipStat(info.id)?.unitSize ?? 0) - slot.n;
        place!.Show(
            slot.id < 0
                ? new(null, Selected: isSelected, Lock: screen.LockOf(layer))
                : new(
                    info.icon,
                    slot.n,
                    screen.CountThatFits(info),
                    isSelected,
                    Airborne: info.parachute != 0,
                    CanUpgrade: UserData.instance!.CheckUnitUpgradable(info),
                    Extra: extra
                )
        );
        if (hasGrown)
            place.Cheer();
    }

    /// <summary>Selects this squad; a locked slot leads to what unlocks it.</summary>
    public void ClickLayer()
    {
        if (uiTotalDeployMent.deckList[layer].id < 0 && layer > uiTotalDeployMent.MaxBrrackNum())
            uiTotalDeployMent.MoveToUpgradeCommandcenter();
        else
            uiTotalDeployMent.ClickSelectDropLayer(layer);
    }

    public void ViewDetail()
    {
        if (createUnit)
            UI_Manager.inst!.Open<qz_unitupgradewithparts>("UI/Final/UI_UnitUpgrade_1120")?.SetData(info, uiTotalDeployMent);
    }

    public void MoveToNeedBuilding() => UiTotalDeployMent.MoveToUpgradeAuto(linkType, info);
}
