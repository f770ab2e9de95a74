namespace Foothold.Client;

/// <summary>A ship on the army screen: as a card in the list, or in one of the four berths.</summary>
public sealed class UiShipBox : Component
{
    /// <summary>The card in the list.</summary>
    public static readonly Template Template = new("UI/Final/UiShiptBox", root => root.Add<UiShipBox>().BuildCard());

    public int spec_id = -1;
    public SpecShip.Info info = null!;
    public Json? myShip;
    public bool hasShip;
    public UiTotalDeployMent uiTotalDeployMent = null!;

    /// <summary>
    /// The destination of the card's link to what is missing, such as <see cref="UiTotalDeployMent.ToBuilding"/>.
    /// </summary>
    public int linkType;
    FigureCard? card;
    Berth? berth;

    void BuildCard()
    {
        card = this.FigureCard().Fill();
        card.Button.Clicked += () =>
        {
            if (myShip?.Level > 0)
                ClickShipIn();
            else if (hasShip)
                ShipDetail();
            else
                MoveToNeedBuilding();
        };
        card.More.Clicked += ShipDetail;
        UnitTip.AddTo(card.Button, Object, Words);
    }

    internal static UiShipBox Put(Component parent, UiTotalDeployMent screen, int place)
    {
        var box = parent.Put<UiShipBox>("UiShiptBoxIn", box => box.uiTotalDeployMent = screen);
        box.berth = box.Berth().Fill();
        box.berth.Button.Clicked += () =>
        {
            if (screen.energyList[place].id < 0 && place >= UiTotalDeployMent.OpenBerths())
                screen.MoveToUpgradeNabalBase();
            else
                screen.ClickSelectShipLayer(place);
        };
        box.berth.LeaveButton.Clicked += () => screen.OutSlot(place);
        UnitTip.AddTo(box.berth.Button, box.Object, box.Words);
        return box;
    }

    (string, string)? Words() => spec_id >= 0 ? (Lang.Get(info.name), Lang.Get(info.desc)) : null;

    public void Init(SpecShip.Info info, UiTotalDeployMent screen)
    {
        var ud = UserData.instance!;
        this.info = info;
        uiTotalDeployMent = screen;
        spec_id = info.id;
        myShip = ud.MyShip(info.id);
        hasShip = myShip is not null;
        linkType = IsForeign(info) ? UiTotalDeployMent.ToIntel : UiTotalDeployMent.ToBuilding;
        var level = myShip?.Level ?? 0;
        var isInFleet = screen.GetShipDeck(info.id);
        var making = level > 0 ? null : WorkProgress.Of(ActState.Ship, info.id);
        var reason =
            !hasShip ? Missing(info)
            : level > 0 || making is not null ? ""
            : Lang.Get("ui_msg_need_const_ship");
        card!.Show(
            new(
                info.Icon,
                Lang.Get(info.name),
                level,
                ud.CheckShipUpgradable(info),
                hasShip ? Mark.None : Mark.Locked,
                reason,
                level > 0 ? [new("energy", Energy(level))] : null,
                making?.TimeLeft ?? "",
                making?.Done ?? 0,
                Skills: [.. UserData.SkillsOf(myShip)],
                AtSea: true,
                Count: isInFleet && level > 0 ? Lang.Get("ui_ship_in_fleet") : ""
            )
        );
        card.More.Object.Active = hasShip;
        if (info.id != SpecShip.FirstOf(ud.MyNation()) || qz_tutorialmanager.instance.OrNull() is not { } teacher)
            return;
        teacher.AddObject(card.More.Object, "MENU_SHIP_PRODUCT");
        teacher.AddObject(card.Button.Object, "MENU_SHIP_SLOT");
    }

    string Energy(int level) => TFUtil.NumberFormat(info.Energy(level));

    static bool IsForeign(SpecShip.Info ship) => ship.nation != UserData.instance!.MyNation();

    /// <summary>The reason why a ship can't be built yet.</summary>
    internal static string Missing(SpecShip.Info ship)
    {
        if (IsForeign(ship))
            return Lang.Get("ui_unit_need_intel_desc");
        var need = SpecShip.NeedNavLevel(ship.id, UserData.instance!.GetRefId(SpecBuilding.exType.HAR));
        return need < 0 ? Lang.Get("ui_msg_need_const_ship") : Requirement.Level(SpecBuilding.exType.HAR, need);
    }

    /// <summary>Sets the ship that lies in this berth.</summary>
    /// <returns>The energy that the ship adds.</returns>
    public int Init(int specShipId)
    {
        spec_id = specShipId;
        myShip = UserData.instance!.MyShip(specShipId);
        hasShip = myShip is not null;
        if (!hasShip)
            return 0;
        info = SpecShip.GetSpecWithId(specShipId);
        var level = myShip!.Level;
        return level > 0 ? info.Energy(level) : 0;
    }

    internal void ShowBerth(int ship, bool isSelected, string reason)
    {
        spec_id = ship;
        berth!.Show(
            ship < 0 || !hasShip
                ? new(null, Lang.Get(isSelected ? "ui_fleet_choose" : "ui_fleet_berth_free"), Selected: isSelected, Lock: reason)
                : new(info.Icon, Lang.Get(info.name), Energy(myShip!.Level), myShip.Level, isSelected)
        );
    }

    public void ClickShipIn()
    {
        // The next berth is only selected once the server has answered the order for the previous one
        if (UserData.IsOrdered("/SetArrangeV2"))
            UserData.AfterOrders(ClickShipIn, this, withArmy: true);
        else if (uiTotalDeployMent.GetShipDeck(spec_id))
            card!.Button.Refuse(Lang.Get("ui_toast_ship_in_fleet", Lang.Get(info.name)));
        else if (uiTotalDeployMent.selectShipLayer < 0)
            card!.Button.Refuse(Lang.Get("ui_fleet_choose_berth"));
        else if (myShip?.Level > 0)
        {
            if (spec_id != SpecShip.FirstOf(info.nation))
                qz_socialhandler.Instance?.AdbrixOneTimeExperiences("ship_in2");
            var screen = uiTotalDeployMent;
            var place = uiTotalDeployMent.selectShipLayer;
            var ship = spec_id;
            var wasEmpty = screen.energyList[place].id < 0;
            screen.Arrange(
                place,
                ship,
                () =>
                {
                    // In the meantime, another berth may have been selected, and this card may show another ship
                    if (screen.selectShipLayer == place)
                    {
                        if (!IsDestroyed && Object.ActiveInTree && spec_id == ship)
                            AnimCard();
                        // A berth whose ship was replaced stays selected, so that the player can change it back
                        if (wasEmpty)
                            screen.SelectNextBerth();
                    }
                    screen.ShowListShipDeck();
                    // The second click of a double click would only be told that the ship is already in the fleet
                    World.Interface.TurnPage();
                }
            );
        }
    }

    public void ShipDetail()
    {
        if (hasShip)
            UI_Manager.inst!.Open<qz_unitupgradewithparts>("UI/Final/UI_ShipUpgrade_1120")?.SetData(info, uiTotalDeployMent);
    }

    public void AnimCard()
    {
        if (uiTotalDeployMent.GetSelectedFromListShip() is { } target)
            Run(CardInsertAnim(target));
    }

    /// <summary>Lets the ship's card fly to its berth, which stays empty until then.</summary>
    public IEnumerator<Wait> CardInsertAnim(SceneObject target)
    {
        var box = target.Require<UiShipBox>();
        SoundMng.Play("ship-bell");
        box.berth!.IsAwaited = true;
        try
        {
            yield return Wait.Seconds(qz_unitcardanimobject.Fly(info.Icon, Object.MiddleOnScreen(), target).animTime);
        }
        finally
        {
            // The berth has to show its ship even if the screen closes in the meantime
            if (!box.IsDestroyed)
                box.berth.IsAwaited = false;
        }
    }

    public void MoveToNeedBuilding() => UiTotalDeployMent.MoveToUpgradeAuto(linkType, info);
}
