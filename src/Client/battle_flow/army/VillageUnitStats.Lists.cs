namespace Foothold.Client;

/// <summary>Army and fleet as plain lists. What the player has is asked each time, so they are never out of date.</summary>
public sealed partial class VillageUnitStats
{
    /// <summary>One kind of ship. Level 0: the player hasn't got it.</summary>
    public sealed partial record MyShip(int shipSpecId, int shipLevel);

    /// <summary>By the number of the unit.</summary>
    public int[] techUnitLevel => [.. SpecUnit.GetAllSpecs().Select(row => UserData.instance!.GetUnitTechLevel(row.id))];

    /// <summary>By the number of the ship.</summary>
    public MyShip[] myShips => [.. Enumerable.Range(0, SpecShip.GetSpecCount()).Select(ShipOf)];

    /// <summary>The ship at each berth; -1 is none.</summary>
    public int[] shipPlaceIndex => UserData.instance!.MyShipArrange();

    static MyShip ShipOf(int id) => new(id, Math.Max(0, UserData.instance!.GetMyShipLevel(id)));
}
