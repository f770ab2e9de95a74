namespace Foothold.Client;

/// <summary>What the player does with units and ships, as the server wants to hear it.</summary>
public sealed partial class UserData
{
    public void UnitCheck(int bd_idx, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.UnitCheck, null, completion, ("bd_idx", bd_idx));
    }

    public void BuildingUnitSpeedUp(Building building, int cost_cash, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.UnitSpeedup, null, completion, ("bd_idx", building.infoJson!["bd_idx"]), ("cost_cash", 2));
    }

    public void ShipMake(Building dock, int spec_ship_id, int is_cash, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.ShipMake, null, completion, ("bd_idx", dock.infoJson!["bd_idx"]), ("spec_ship_id", spec_ship_id), ("is_cash", is_cash));
    }

    /// <summary>Stops the ship that a dock builds, or the work on a ship itself when there is no dock.</summary>
    public void ShipCancel(Building? ship, Building? dock, dataComplete? completion)
    {
        ShowWaiting();
        if (dock.Exists()) Enqueue(LazyNetworkType.ShipCancel, dock, completion, ("bd_idx", dock.infoJson!["bd_idx"]), ("spec_ship_id", dock.infoJson["act_spec_id"]));
        else Enqueue(LazyNetworkType.ShipCancel, ship, completion, ("bd_idx", -1), ("spec_ship_id", ship!.infoJson!["spec_bld_id"]));
    }

    /// <param name="dock">-1 when the building is the ship itself.</param>
    public void ShipCompletion(Building building, int dock, int is_cash, dataComplete? completion)
    {
        ShowWaiting();
        var record = building.infoJson!;
        Enqueue(LazyNetworkType.ShipComplete, building, completion, ("bd_idx", dock == -1 ? -1 : record["bd_idx"].Int), ("spec_ship_id", record[dock == -1 ? "spec_bld_id" : "act_spec_id"]), ("is_cash", is_cash));
    }

    public void ShipUpgrade(Building ship, int is_cash, dataComplete? completion) => ShipUpgrade(ship, is_cash, completion, -1);

    public void ShipUpgrade(Building? ship, int is_cash, dataComplete? completion, int spec_ship_id)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.ShipUpgrade, ship, completion, ("spec_ship_id", ship.Exists() ? ship.infoJson!["spec_bld_id"] : spec_ship_id), ("is_cash", is_cash));
    }

    /// <summary>The fleet as an answer gives it. An answer without one changes nothing: ship 0 is a real ship.</summary>
    public void SetShipArrange(Json fleet)
    {
        if (!fleet.Exists) return;
        for (var slot = 0; slot < 4; slot++) data!["ship_arrange"][$"slot{slot}"] = fleet[$"slot{slot}"].Int;
        TFGrid.instance.OrNone()?.SetShipPosition();
    }

    public Json GetUnitDeck()
    {
        SetUnitDeck();
        return data!["unit_deck"];
    }

    /// <summary>He could take more people along.</summary>
    public bool HasEmptySquad => data?["unit_deck"] is { Exists: true } deck && Enumerable.Range(1, SpecVars.GetLvHq(data["user"]["hq_lv"].Int).val3).Any(slot => deck[$"n{slot}"].Int == 0);

    public int GetHoldingUnits() => Enumerable.Range(1, 10).Sum(slot => data!["unit_deck"][$"n{slot}"].Int);

    public void UnitDead(int bd_idx)
    {
        if (GetBuildingByIdx(bd_idx) is not { } record) return;
        record["holding_units"] = record["holding_units"].Int - 1;
        SetChangeData(1, record);
    }

    public void BuildingUnitMake(Building building, dataComplete? completion) =>
        EnqueueModify(LazyNetworkType.BMU, building.infoJson!, [], 0, building.level, building.gridPosX, building.gridPosZ, completion);

    public void SetSpeedTech(Json record, int[] costs, int tech_lv, int spec_unit_id, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.TechSpeed, null, completion, ("bd_idx", record["bd_idx"]), ("cost_res_0", costs[0]), ("cost_res_1", costs[1]), ("cost_res_2", costs[2]), ("cost_res_3", costs[3]),
            ("cost_cash", costs[4]), ("exp", 0), ("spec_unit_id", spec_unit_id), ("tech_lv", tech_lv));
    }

    public void SetDataUnitComplete(Json record, Json answer)
    {
        if (!Refused(answer) && answer["upd_building_array"].Count > 0) TakeBuilding(record, answer["upd_building_array"][0]);
    }

    public void ShipBuild(Json record, int[] costs, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.Ship, null, completion, ("url", record["lv"].Int == 1 ? "Construct" : "Modify"), ("cost_res_0", costs[0]), ("cost_res_1", costs[1]), ("cost_res_2", costs[2]), ("cost_res_3", costs[3]),
            ("cost_cash", 0), ("exp", 0), ("spec_ship_id", record["spec_bld_id"]), ("ship_lv", record["lv"]), ("act_state", record["act_state"]), ("act_start", record["act_start"]),
            ("act_end", record["act_end"]), ("act_lv", record["act_lv"]));
    }

    public void ShipMod(Building ship, int exp, int[] costs, dataComplete? completion, RequestType type) => SetDataShip(ship.infoJson!, completion);

    public void SetDataShip(Json record, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.ShipUpgrade, null, completion, ("spec_ship_id", record["spec_bld_id"]));
    }

    public void SetDataShipComplete(Json record, Json answer)
    {
        if (Refused(answer)) return;
        foreach (var field in (string[])["act_state", "act_start", "act_end", "act_lv", "lv"]) record[field] = answer["upd_ship"][field].Int;
    }

    public void SetDataShipCancel(Json record, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.ShipCancel, null, completion, ("spec_ship_id", record["act_spec_id"]));
    }

    public double GetUserShieldEndTime() => shield_end_time;
    public double SetUserShieldEndTime(double milliseconds) => shield_end_time = milliseconds / 1000;
}
