namespace Foothold.Client;

/// <summary>A ship in the shipyard's list.</summary>
public sealed class UI_ShipScrollItem : Component
{
    public static readonly Template Template = new("UI_2/ListItemShip_tr", root => root.Add<UI_ShipScrollItem>().Build());

    SpecShip.Info ship = null!;
    UI_PopupShipConstruct list = null!;
    FigureCard card = null!;

    void Build()
    {
        card = this.FigureCard().Fill();
        card.Button.Clicked += () => list.ShowInfo(ship);
        card.More.Clicked += ShowDetail;
    }

    /// <summary>Opens the ship's own window, where it can also be built with parts.</summary>
    void ShowDetail()
    {
        if (UI_Manager.inst!.Open<qz_unitupgradewithparts>("UI/Final/UI_ShipUpgrade_1120") is not { } window)
            return;
        window.SetData(ship, null);
        window.Closed += () =>
        {
            if (!list.IsDestroyed)
                list.ShowInfo(ship);
        };
    }

    internal void Show(SpecShip.Info ship, UI_PopupShipConstruct list)
    {
        this.ship = ship;
        this.list = list;
        var state = UI_PopupShipConstruct.StateOf(ship, out var reason);
        var level = UserData.instance!.GetMyShipLevel(ship.id);
        var isLocked =
            state is UI_PopupShipConstruct.ConstructableState.RequireHaborLevel or UI_PopupShipConstruct.ConstructableState.NotRevealed;
        card.Show(
            new(
                ship.Icon,
                Lang.Get(ship.name),
                Math.Max(0, level),
                Mark: isLocked ? Mark.Locked
                    : list.IsSelected(ship) ? Mark.Selected
                    : Mark.None,
                Reason: reason,
                Prices: [new("clock", TFUtil.ShownTime(ship.costTime[0]))],
                AtSea: true,
                Framed: list.IsSelected(ship)
            )
        );
        if (ship.id == SpecShip.FirstOf(UserData.instance.MyNation()))
            qz_tutorialmanager.instance.OrNull()?.AddObject(card.Button.Object, "MENU_SHIP_PRODUCT");
    }
}
