namespace Foothold.Client;

/// <summary>
/// A unit on the army screen: as a card in the list, with what it costs or what it lacks, or as the squad in one of the ten places.
/// </summary>
public sealed partial class UiUnitBox : Component
{
    /// <summary>For the list.</summary>
    public static readonly Template Template = new("UI/Final/UiUnitBox", root => root.Add<UiUnitBox>().BuildCard());

    public SpecUnit.Info info = null!;
    public UiTotalDeployMent uiTotalDeployMent = null!;

    /// <summary>The slot of a squad.</summary>
    public int layer;
    public int curUnitLevel;
    public int needTechLevel;

    /// <summary>There is something to tell about it.</summary>
    public bool createUnit = true;

    /// <summary>Where the way to what is missing leads.</summary>
    public int linkType;

    /// <summary>How many the last order brought.</summary>
    public int makeCount;
    FigureCard? card;
    SquadPlace? place;

    /// <summary>Who stood in this place when it was last shown.</summary>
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
            // Who can't have it yet can at least read what it could do
            else
                UI_Manager.inst!.Open<qz_infopopup>("UI_2/PopupInfo_tr")?.Init(info, curUnitLevel);
        };
        UnitTip.Attend(card.Button, Object, Words);
    }

    /// <summary>A place for a squad.</summary>
    internal static UiUnitBox Put(Component parent)
    {
        var box = parent.Put<UiUnitBox>("Place");
        box.place = box.SquadPlace().Fill();
        box.place.Button.Clicked += box.ClickLayer;
        box.place.Rise.Clicked += box.ViewDetail;
        UnitTip.Attend(box.place.Button, box.Object, box.Words);
        return box;
    }

    (string?, string?)? Words() => card is not null || before is { id: >= 0 } ? (info.name, info.desc) : null;

    public void Init(SpecUnit.Info info, Json tech, UiTotalDeployMent screen)
    {
        this.info = info;
        uiTotalDeployMent = screen;
        var known = tech.FirstOrDefault(one => one["spec_unit_id"].Int == info.id);
        createUnit = known is not null;
        curUnitLevel = known?["tech_lv"].Int ?? 0;
        if (curUnitLevel < info.maxLevel)
            needTechLevel = info.techBuildingLv[curUnitLevel];
        var user = UserData.instance!;
        var squad = screen.deckList.GetValueOrDefault(screen.SlotFor(info));
        var isChosen = screen.selectDropLayer > 0 && squad?.id == info.id;
        // As many as a press brings: a whole squad, or who is missing in theirs
        var count = screen.RoomFor(info) - (squad?.id == info.id ? squad.n : 0);
        var price = user.TrainCost(info);
        var isShort = (long)price * count > user.MyResource()[0];
        var reason = "";
        if (!createUnit)
            (linkType, reason) = WhatIsMissing(info, needTechLevel);
        else if (curUnitLevel < 1)
            reason = Lang.Get("ui_msg_cant_insert_skill");
        else if (isChosen && count < 1)
            reason = Lang.Get("ui_training_unit_complete_desc");
        card!.Show(
            new(info.icon!, Lang.Get(info.name), curUnitLevel, Airborne: info.parachute != 0)
            {
                CanRise = createUnit && user.CheckUnitUpgradable(info),
                Mark =
                    !createUnit ? Mark.Locked
                    : isChosen ? Mark.Selected
                    : Mark.None,
                Reason = reason,
                Prices = [new("gold", $"{TFUtil.NumberFormat(price)} × {TFUtil.NumberFormat(count)}", isShort)],
            }
        );
        Teach();
    }

    /// <summary>What has to happen before anybody can learn it, and where.</summary>
    internal static (int Link, string Reason) WhatIsMissing(SpecUnit.Info unit, int level) =>
        unit.isCash == 1 ? (UiTotalDeployMent.ToShop, Lang.Get("ui_msg_guide_cash_unit"))
        : unit.isCash != 0 || unit.nation != UserData.instance!.MyNation()
            ? (UiTotalDeployMent.ToIntel, Lang.Get("ui_unit_need_intel_desc"))
        : (UiTotalDeployMent.ToBuilding, Requirement.Level(Requirement.SchoolOf(unit.techType), level));

    void Teach()
    {
        if (info.nation != UserData.instance!.MyNation() || qz_tutorialmanager.instance.OrNone() is not { } teacher)
            return;
        // The tour speaks of these, whichever nation the player fights for
        var (key, whole) = info.id switch
        {
            0 or 25 => ("SOLDIER", true),
            1 or 26 => ("GRANADER", false),
            3 or 28 => ("AIRDROP", true),
            10 or 36 => ("TANK_UNIT", false),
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
        var extra = Fitting.Squad(slot.n, VillageUnitStats.GetUnitEquipStat(info.id)?.unitSize ?? 0) - slot.n;
        place!.Show(
            slot.id < 0
                ? new(null, Selected: isSelected, Lock: screen.LockOf(layer))
                : new(
                    info.icon,
                    slot.n,
                    screen.RoomFor(info),
                    isSelected,
                    Airborne: info.parachute != 0,
                    CanRise: UserData.instance!.CheckUnitUpgradable(info),
                    Extra: extra
                )
        );
        if (hasGrown)
            place.Cheer();
    }

    /// <summary>Chooses this squad; a place that isn't open yet leads to what opens it.</summary>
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

    public void MoveToNeedBuilding() => UiTotalDeployMent.MoveToUpgradeAuto(linkType);
}
