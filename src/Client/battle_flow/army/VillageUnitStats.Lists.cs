namespace Foothold.Client;

/// <summary>The army and the fleet as plain lists. They are computed on every call, so they are never out of date.</summary>
public sealed partial class VillageUnitStats
{
    /// <summary>A kind of ship, and its level; 0 if the player doesn't have it.</summary>
    public sealed partial record MyShip(int shipSpecId, int shipLevel);

    /// <summary>The levels of all units, by unit number.</summary>
    public int[] techUnitLevel => [.. SpecUnit.GetAllSpecs().Select(row => UserData.instance!.GetUnitTechLevel(row.id))];

    /// <summary>All kinds of ships, by ship number.</summary>
    public MyShip[] myShips => [.. Enumerable.Range(0, SpecShip.GetSpecCount()).Select(ShipOf)];

    /// <summary>The number of the ship at each berth; -1 for none.</summary>
    public int[] shipPlaceIndex => UserData.instance!.MyShipArrange();

    static MyShip ShipOf(int id) => new(id, Math.Max(0, UserData.instance!.GetMyShipLevel(id)));
}
