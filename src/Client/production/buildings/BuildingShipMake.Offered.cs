namespace Foothold.Client;

public sealed partial class BuildingShipMake
{
    public bool GetUnderShipMaking() => Building.underShipMaking;

    /// <summary>Offers to finish the ship at once, for gems. False if none is being built.</summary>
    public bool CashCompleteShipMaking() => Work.OfferEnd(ActState.Ship);

    /// <summary>Adds the newest ship outside the fleet to the fleet, if there is a free berth.</summary>
    public static void ArrangeNewShip() => Arrange(UserData.instance!.MyShip().Reverse());

    /// <summary>Adds the oldest ship outside the fleet to the fleet, if there is a free berth.</summary>
    public static void AutoArrangeShip() => Arrange(UserData.instance!.MyShip());

    static void Arrange(IEnumerable<Json> ships)
    {
        var fleet = UserData.instance!.MyShipArrange();
        if (ships.FirstOrDefault(ship => !fleet.Contains(ship.ShipType)) is { } ship)
            UserData.instance.SettingFirstShip(ship.ShipType);
    }
}
