namespace Foothold.Client;

/// <summary>Requests for everything that the player does with units and ships.</summary>
public sealed partial class UserData
{
    public void UnitCheck(int bd_idx, dataComplete? completion) =>
        Order(LazyNetworkType.UnitCheck, null, new() { UniqueId = bd_idx }, completion);

    /// <param name="cost_cash">The price shown on the button. The server calculates the real price.</param>
    public void BuildingUnitSpeedUp(Building building, int cost_cash, dataComplete? completion) =>
        Order(LazyNetworkType.UnitSpeedup, null, new() { ["bd_idx_list"] = building.infoJson!.UniqueId, PaymentType = 2 }, completion);

    /// <summary>Raises a unit to its next level.</summary>
    /// <param name="bd_idx">The building that trains it; 0 if parts raise the level at once.</param>
    internal void Research(int bd_idx, int spec_unit_id, int is_cash, dataComplete completion) =>
        Order(
            LazyNetworkType.TechSpeed,
            null,
            new()
            {
                UniqueId = bd_idx,
                PaymentType = is_cash,
                UnitType = spec_unit_id,
                TechLevel = GetUnitTechLevel(spec_unit_id) + 1,
            },
            completion
        );

    public void ShipMake(Building dock, int spec_ship_id, int is_cash, dataComplete? completion) =>
        Order(
            LazyNetworkType.ShipMake,
            null,
            new()
            {
                UniqueId = dock.infoJson!.UniqueId,
                ShipType = spec_ship_id,
                PaymentType = is_cash,
            },
            completion
        );

    /// <summary>Cancels the ship being built in a dock or, without a dock, the work on the ship itself.</summary>
    public void ShipCancel(Building? ship, Building? dock, dataComplete? completion) =>
        Order(
            LazyNetworkType.ShipCancel,
            dock.OrNull() ?? ship,
            new()
            {
                UniqueId = dock.Exists() ? dock.infoJson!.UniqueId : -1,
                ShipType = dock.Exists() ? dock.infoJson!.ActionTarget : ship!.infoJson!.BuildingType,
            },
            completion
        );

    /// <param name="dock">-1 when the building is the ship itself.</param>
    public void ShipCompletion(Building building, int dock, int is_cash, dataComplete? completion)
    {
        var record = building.infoJson!;
        Order(
            LazyNetworkType.ShipComplete,
            building,
            new()
            {
                UniqueId = dock == -1 ? -1 : record.UniqueId,
                ShipType = dock == -1 ? record.BuildingType : record.ActionTarget,
                PaymentType = is_cash,
            },
            completion
        );
    }

    public void ShipUpgrade(Building? ship, int is_cash, dataComplete? completion, int spec_ship_id = -1) =>
        Order(
            LazyNetworkType.ShipUpgrade,
            ship,
            new() { ShipType = ship.Exists() ? ship.infoJson!.BuildingType : spec_ship_id, PaymentType = is_cash },
            completion
        );

    /// <summary>Puts a ship into a berth; -1 sends the current one away.</summary>
    public void SetShipArrange(int _num, int _specId, dataComplete? _Callback) =>
        Order(LazyNetworkType.ShipArrange, null, new() { ShipType = _specId, ["slot"] = _num }, _Callback);
}
