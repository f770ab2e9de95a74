namespace Foothold.Client;

/// <summary>Finds a berth for a ship that was just built. The fleet's window leaves that to the player.</summary>
public sealed partial class BuildingShipMake
{
    public bool GetUnderShipMaking() => Home.underShipMaking;

    /// <summary>The ship is due at once. False when none is being built.</summary>
    public bool CashCompleteShipMaking()
    {
        if (Home.infoJson!["act_state"].Int != ActState.Ship)
        {
            PopUp.ShowAlert(Lang.Get("이미 건조된 함선입니다."));
            return false;
        }
        Home.infoJson["act_end"] = UserData.ServerTime();
        return true;
    }

    /// <summary>The newest ship outside the fleet joins it, if there is a place.</summary>
    public static void ArrangeNewShip()
    {
        var user = UserData.instance!;
        int[] fleet = [.. user.MyShipArrange()];
        if (
            Array.FindIndex(fleet, ship => ship < 0) is not (>= 0 and var free)
            || user.MyShip().LastOrDefault(ship => !fleet.Contains(ship["spec_ship_id"].Int)) is not { Exists: true } made
        )
            return;
        var places = user.data!["ship_arrange"];
        places[$"slot{free}"] = made["spec_ship_id"].Int;
        user.SetShipArrange(places);
    }

    /// <summary>The first ship that lies nowhere takes the first free berth.</summary>
    public static void AutoArrangeShip()
    {
        var berths = VillageUnitStats.instance!.shipPlaceIndex;
        if (
            Array.IndexOf(berths, -1) is not (>= 0 and var free)
            || UserData.instance!.MyShip().FirstOrDefault(ship => !berths.Contains(ship["spec_ship_id"].Int)) is not { Exists: true } made
        )
            return;
        berths[free] = made["spec_ship_id"].Int;
        VillageUnitStats.PutShipOnMyDock(berths[free], free, made);
    }
}
