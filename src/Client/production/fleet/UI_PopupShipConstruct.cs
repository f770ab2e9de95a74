namespace Foothold.Client;

/// <summary>The shipyard's window: every ship of both nations, and what it costs to build each for the first time.</summary>
public sealed partial class UI_PopupShipConstruct : Component
{
    public enum ConstructableState
    {
        OK,
        RequireHaborLevel,
        AlreadyBuilt,
        SetOk,
        NotRevealed,
    }

    const int Lanes = 3;

    public static readonly Template Template = new(
        "UI_2/PopupShipConstruct_tr",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupShipConstruct>().Build()
    )
    {
        Sample = root => root.Require<UI_PopupShipConstruct>().InitBuilding(Building.Sample(SpecBuilding.exType.SYD)),
    };

    public Label titleLabel = null!;
    public RowList scrollView = null!;
    public NationTabs nations = null!;

    /// <summary>The shipyard.</summary>
    public Building bd = null!;
    OrderDesk desk = null!;
    OrderButtons orders = null!;
    SpecShip.Info[] ships = [];
    SpecShip.Info chosen = null!;

    void Build()
    {
        var window = this.Window(Window.Full, "", OnClose, strip: Window.TabStrip);
        titleLabel = window.Title;
        window.Strip.Tabs(null, 300, (Lang.Get("ui_btn_ships"), "ship"));
        nations = window.Strip.NationTabs(ShowNation);
        desk = new(window.Page, true);
        orders = OrderButtons.Put(desk.Orders, Lang.Get("ui_btn_build_ship"), () => MakeShipConfirm(chosen.id));
        scrollView = desk.Choice.List(
            UI_ShipScrollItem.Template,
            (row, i) => row.Require<UI_ShipScrollItem>().Show(ships[i], this),
            210,
            Lanes,
            15,
            new(12)
        );
        scrollView.View.Fill();
        desk.Info.infoballoon = qz_skillinfoballoon.Put(this);
        this.Shows(() => ShowInfo(chosen), "user", "building", "ship", "tech_unit_spy");
    }

    public void InitBuilding(Building yard)
    {
        bd = yard;
        TFUtil.SetUiText(titleLabel, Lang.Get(yard.specBldInfo!.name));
        desk.Running.Watch(yard, Lang.Get("ui_making"), () => ShowInfo(chosen));
        Init();
    }

    /// <summary>Lists the ships of the player's own nation.</summary>
    public void Init() => ShowNation(UserData.instance!.MyNation());

    /// <summary>Lists a nation's ships, and selects the one that the player last looked at, or else the first one that can be built.</summary>
    public void ShowNation(string nation)
    {
        nations.Nation = nation;
        ships = [.. SpecShip.GetSpecNation(nation)];
        scrollView.Count = ships.Length;
        scrollView.View.Offset = Vector2.Zero;
        ShowInfo(LastChoices.Get<SpecShip.Info>(ListName, CanBeBuilt) ?? Array.Find(ships, CanBeBuilt) ?? ships[0]);

        static bool CanBeBuilt(SpecShip.Info ship) => StateOf(ship) == ConstructableState.OK;
    }

    string ListName => $"ships {nations.Nation}";

    internal bool IsSelected(SpecShip.Info ship) => chosen == ship;

    public void ShowInfo(SpecShip.Info ship)
    {
        chosen = ship;
        LastChoices.Set(ListName, ship);
        var isBuilt = StateOf(ship, out var reason) is ConstructableState.AlreadyBuilt or ConstructableState.SetOk;
        // Ships that aren't built yet are described at their first level
        desk.Info.SetData(ship, UserData.instance!.GetMyShipLevel(ship.id), false);
        desk.Info.SetText(
            isBuilt ? Lang.Get("ui_ship_built")
            : reason.Length == 0 ? Lang.Get("ui_ship_ready")
            : Lang.Get("ui_msg_need_const_ship")
        );
        var isPaid = isBuilt || WorkProgress.Of(ActState.Ship, ship.id) is not null;
        orders.ShowCosts(isPaid ? [] : ship.Price);
        orders.ShowButtons(reason, TFUtil.ShownTime(ship.costTime[0]));
        scrollView.ShowAgain();
    }

    /// <param name="reason">Why the ship can't be built now; empty if it can.</param>
    public static ConstructableState StateOf(SpecShip.Info ship, out string reason)
    {
        var state = StateOf(ship);
        reason = state switch
        {
            ConstructableState.RequireHaborLevel when !IsKnownToHarbour(ship) => Requirement.Level(
                SpecBuilding.exType.HAR,
                ship.maxLevel[0]
            ),
            // The ship's own window sells it at any level of the yard
            ConstructableState.RequireHaborLevel => Lang.Get("ui_ship_needs_yard_or_parts", TFUtil.NumberFormat(ship.maxLevel[0])),
            ConstructableState.AlreadyBuilt => Lang.Get("건조완료"),
            ConstructableState.SetOk => Lang.Get("함대 편성 중"),
            ConstructableState.NotRevealed => Lang.Get("정보국에서 연구해야 합니다."),
            _ when WorkProgress.Of(ActState.Ship, ship.id) is not null => Lang.Get("ui_making"),
            _ => "",
        };
        return state;
    }

    static ConstructableState StateOf(SpecShip.Info ship)
    {
        var user = UserData.instance!;
        // A ship that is known but not yet built has a record as well
        if (user.GetMyShipLevel(ship.id) > 0)
            return user.MyShipArrange().Contains(ship.id) ? ConstructableState.SetOk : ConstructableState.AlreadyBuilt;
        if (!user.IsRevealed(ship))
            return ConstructableState.NotRevealed;
        // A ship that an agent has found out about can be built at once
        if (ship.nation != user.MyNation())
            return ConstructableState.OK;
        var isOpen = IsKnownToHarbour(ship) && user.GetRefId(SpecBuilding.exType.SYD) >= ship.maxLevel[0];
        return isOpen ? ConstructableState.OK : ConstructableState.RequireHaborLevel;
    }

    /// <summary>Whether the harbour has unlocked a ship. Before that, the yard can't build it.</summary>
    static bool IsKnownToHarbour(SpecShip.Info ship) => UserData.instance!.GetRefId(SpecBuilding.exType.HAR) >= ship.maxLevel[0];

    public void MakeShipConfirm(int specId)
    {
        if (bd.infoJson!.ActionState != ActState.Idle || UserData.IsOrdered(bd))
        {
            orders.Order.Refuse();
            PopUp.ShowAlert(Lang.Get("현재 연구중인 항목이 있습니다.\n기존 연구를 먼저 완료해주세요."));
        }
        else
            PopUp.ShowPopUp(1, Lang.Get("함선을 건조하시겠습니까?"), () => MakeShip(specId));
    }

    public void MakeShip(int specId)
    {
        var ship = SpecShip.GetSpecWithId(specId);
        VillageMain.res!.Pay(
            ship.Price,
            isCash =>
            {
                Send(ship, isCash);
                OnClose();
            },
            closeTop: false
        );
    }

    void Send(SpecShip.Info ship, int isCash) =>
        UserData.instance!.ShipMake(
            bd,
            ship.id,
            isCash,
            answer =>
            {
                if (!answer.IsRefused)
                    ShipUpgrade(ship);
            }
        );

    /// <summary>Lets the shipyard show the progress of a ship that was ordered. By then, this window is closed.</summary>
    public void ShipUpgrade(SpecShip.Info ship)
    {
        if (bd.Current is not { } yard)
            return;
        yard.Object.Require<BuildingShipMake>().MakeShip(ship.id, ship.costTime[0]);
        if (yard.isSelected)
            yard.ShowMenu();
    }

    public void OnClose() => Object.Destroy();
}
