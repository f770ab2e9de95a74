namespace Foothold.Client;

public sealed partial class BuildingShipMake
{
    public bool GetUnderShipMaking() => Building.underShipMaking;

    /// <summary>Ends the construction of a ship, after it has been paid for. If none is being built, says so and returns false.</summary>
    public bool CashCompleteShipMaking()
    {
        if (Building.EndWork(ActState.Ship))
            return true;
        PopUp.ShowAlert(Lang.Get("이미 건조된 함선입니다."));
        return false;
    }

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
