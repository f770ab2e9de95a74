namespace Foothold.Client;

/// <summary>Orders that no window sends, with prices chosen by the caller. The server calculates the real prices.</summary>
public sealed partial class UserData
{
    /// <summary>Tears a building down.</summary>
    public void BuildingRefund(Building building, int[] amounts, dataComplete? completion) =>
        Order(LazyNetworkType.DES, null, Amounts(building.infoJson!, "refund", amounts, 0), completion);

    /// <param name="amounts">The four resources and the gems.</param>
    public void SetDataBuildingModify(Json record, int[] amounts, dataComplete? completion) =>
        Order(LazyNetworkType.MOD, null, ModificationOf(record, amounts, amounts[4], record.Level, record.CellX, record.CellZ), completion);

    public void BuildingUnitMake(Building building, dataComplete? completion) =>
        Order(
            LazyNetworkType.BMU,
            null,
            ModificationOf(building.infoJson!, [], 0, building.level, building.gridPosX, building.gridPosZ),
            completion
        );

    /// <param name="costs">The four resources and the gems.</param>
    public void SetSpeedTech(Json record, int[] costs, int tech_lv, int spec_unit_id, dataComplete? completion)
    {
        var fields = Amounts(record, "cost", costs, costs[4]);
        fields.UnitType = spec_unit_id;
        fields.TechLevel = tech_lv;
        Order(LazyNetworkType.TechSpeed, null, fields, completion);
    }

    /// <summary>Sends a ship's record with its new level, as a newly built ship or as a change.</summary>
    public void ShipBuild(Json record, int[] costs, dataComplete? completion)
    {
        var fields = Amounts(record, "cost", costs, 0);
        // Ships are identified by their type
        fields.Remove("bd_idx");
        fields.ShipType = record.BuildingType;
        fields["ship_lv"] = record.Level;
        foreach (var field in (string[])["act_state", "act_start", "act_end", "act_lv"])
            fields[field] = record[field].Text;
        var path = $"{paths[LazyNetworkType.Ship]}/{(record.Level == 1 ? "Construct" : "Modify")}";
        Enqueue(LazyNetworkType.Ship, path, fields, null, completion);
    }

    public void ShipMod(Building ship, int exp, int[] costs, dataComplete? completion, RequestType type) =>
        SetDataShip(ship.infoJson!, completion);

    public void SetDataShip(Json record, dataComplete? completion) =>
        Order(LazyNetworkType.ShipUpgrade, null, new() { ShipType = record.BuildingType }, completion);

    public void SetDataShipCancel(Json record, dataComplete? completion) =>
        Order(LazyNetworkType.ShipCancel, null, new() { ShipType = record.ActionTarget }, completion);

    public void DataComplete(int bd_idx, int exp, dataComplete? completion) => Complete(bd_idx, exp, Res.mRes[4], completion);

    /// <summary>Puts a ship into the first free berth, if there is one.</summary>
    public void SettingFirstShip(int _id)
    {
        var free = Array.FindIndex(MyShipArrange(), static ship => ship < 0);
        if (free >= 0)
            SetShipArrange(free, _id, answer => SetShipArrange(answer.data["upd_ship_arrange"]));
    }
}
