namespace Foothold.Client;

/// <summary>What the player does with units and ships, as the server wants to hear it.</summary>
public sealed partial class UserData
{
    public void UnitCheck(int bd_idx, dataComplete? completion) =>
        Order(LazyNetworkType.UnitCheck, null, new() { ["bd_idx"] = bd_idx }, completion);

    public void BuildingUnitSpeedUp(Building building, int cost_cash, dataComplete? completion) =>
        Order(LazyNetworkType.UnitSpeedup, null, new() { ["bd_idx_list"] = building.infoJson!["bd_idx"], ["is_cash"] = 2 }, completion);

    public void ShipMake(Building dock, int spec_ship_id, int is_cash, dataComplete? completion) =>
        Order(
            LazyNetworkType.ShipMake,
            null,
            new()
            {
                ["bd_idx"] = dock.infoJson!["bd_idx"],
                ["spec_ship_id"] = spec_ship_id,
                ["is_cash"] = is_cash,
            },
            completion
        );

    /// <summary>Stops the ship that a dock builds, or the work on a ship itself when there is no dock.</summary>
    public void ShipCancel(Building? ship, Building? dock, dataComplete? completion) =>
        Order(
            LazyNetworkType.ShipCancel,
            dock.OrNone() ?? ship,
            new()
            {
                ["bd_idx"] = dock.Exists() ? dock.infoJson!["bd_idx"] : -1,
                ["spec_ship_id"] = dock.Exists() ? dock.infoJson!["act_spec_id"] : ship!.infoJson!["spec_bld_id"],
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
                ["bd_idx"] = dock == -1 ? -1 : record["bd_idx"].Int,
                ["spec_ship_id"] = record[dock == -1 ? "spec_bld_id" : "act_spec_id"],
                ["is_cash"] = is_cash,
            },
            completion
        );
    }

    public void ShipUpgrade(Building? ship, int is_cash, dataComplete? completion, int spec_ship_id = -1) =>
        Order(
            LazyNetworkType.ShipUpgrade,
            ship,
            new() { ["spec_ship_id"] = ship.Exists() ? ship.infoJson!["spec_bld_id"] : spec_ship_id, ["is_cash"] = is_cash },
            completion
        );

    /// <summary>Puts a ship into a berth; -1 sends away the one that is there.</summary>
    public void SetShipArrange(int _num, int _specId, dataComplete? _Callback) =>
        Order(LazyNetworkType.ShipArrange, null, new() { ["spec_ship_id"] = _specId, ["slot"] = _num }, _Callback);

    /// <summary>The fleet as an answer gives it. An answer without one changes nothing: ship 0 is a real ship.</summary>
    public void SetShipArrange(Json fleet)
    {
        if (!fleet.Exists)
            return;
        for (var slot = 0; slot < 4; slot++)
            data!["ship_arrange"][$"slot{slot}"] = fleet[$"slot{slot}"].Int;
        TFGrid.instance.OrNone()?.SetShipPosition();
    }

    public Json GetUnitDeck()
    {
        SetUnitDeck();
        return data!["unit_deck"];
    }

    /// <summary>He could take more people along.</summary>
    public bool HasEmptySquad =>
        data?["unit_deck"] is { Exists: true } deck
        && Enumerable.Range(1, SpecVars.GetLvHq(data["user"]["hq_lv"].Int).val3).Any(slot => deck[$"n{slot}"].Int == 0);

    public int GetHoldingUnits() => Enumerable.Range(1, 10).Sum(slot => data!["unit_deck"][$"n{slot}"].Int);

    public void UnitDead(int bd_idx)
    {
        if (GetBuildingByIdx(bd_idx) is not { } record)
            return;
        record["holding_units"] = record["holding_units"].Int - 1;
        SetChangeData(1, record);
    }

    public double GetUserShieldEndTime() => shield_end_time;

    public double SetUserShieldEndTime(double milliseconds) => shield_end_time = milliseconds / 1000;
}
