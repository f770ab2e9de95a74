namespace Foothold.Client;

/// <summary>Orders that no screen gives: at prices of their own, or with answers that are taken over by hand.</summary>
public sealed partial class UserData
{
    /// <summary>Tears a building down.</summary>
    public void BuildingRefund(Building building, int[] amounts, dataComplete? completion)
    {
        var fields = new WWWHelper.Form { ["bd_idx"] = building.infoJson!["bd_idx"] };
        for (var i = 0; i < 4; i++)
            fields[$"refund_res_{i}"] = amounts[i];
        fields["refund_cash"] = 0;
        fields["exp"] = 0;
        Order(LazyNetworkType.DES, null, fields, completion);
        BuildingEditMode.RefreshWorkerUI();
    }

    /// <param name="amounts">The four resources and the gems.</param>
    public void SetDataBuildingModify(Json record, int[] amounts, dataComplete? completion) =>
        Order(
            LazyNetworkType.MOD,
            null,
            ModificationOf(record, amounts, amounts[4], record["lv"].Int, record["pos_x"].Int, record["pos_z"].Int),
            completion
        );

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
        var fields = new WWWHelper.Form { ["bd_idx"] = record["bd_idx"] };
        for (var i = 0; i < 4; i++)
            fields[$"cost_res_{i}"] = costs[i];
        fields["cost_cash"] = costs[4];
        fields["exp"] = 0;
        fields["spec_unit_id"] = spec_unit_id;
        fields["tech_lv"] = tech_lv;
        Order(LazyNetworkType.TechSpeed, null, fields, completion);
    }

    /// <summary>A ship's record as it is now: its first level, or a later one.</summary>
    public void ShipBuild(Json record, int[] costs, dataComplete? completion)
    {
        var fields = new WWWHelper.Form();
        for (var i = 0; i < 4; i++)
            fields[$"cost_res_{i}"] = costs[i];
        fields["cost_cash"] = 0;
        fields["exp"] = 0;
        fields["spec_ship_id"] = record["spec_bld_id"];
        fields["ship_lv"] = record["lv"];
        foreach (var field in (string[])["act_state", "act_start", "act_end", "act_lv"])
            fields[field] = record[field].Text;
        Enqueue(
            LazyNetworkType.Ship,
            $"{places[LazyNetworkType.Ship]}/{(record["lv"].Int == 1 ? "Construct" : "Modify")}",
            fields,
            null,
            completion
        );
    }

    // The server reckons what these cost, so only the ship is named

    public void ShipMod(Building ship, int exp, int[] costs, dataComplete? completion, RequestType type) =>
        SetDataShip(ship.infoJson!, completion);

    public void SetDataShip(Json record, dataComplete? completion) =>
        Order(LazyNetworkType.ShipUpgrade, null, new() { ["spec_ship_id"] = record["spec_bld_id"] }, completion);

    public void SetDataShipCancel(Json record, dataComplete? completion) =>
        Order(LazyNetworkType.ShipCancel, null, new() { ["spec_ship_id"] = record["act_spec_id"] }, completion);

    public void DataComplete(int bd_idx, int exp, dataComplete? completion)
    {
        Order(
            LazyNetworkType.Complete,
            null,
            new()
            {
                ["bd_idx"] = bd_idx,
                ["is_cash"] = Res.mRes[4] != 0 ? 2 : 0,
                ["exp"] = exp,
            },
            completion
        );
        Res.ResetMres();
    }

    static bool IsDone(Json answer)
    {
        if (answer["result_code"].Int is not (> 0 and var code))
            return true;
        PopUp.ShowAlert($"error\n{code}");
        return false;
    }

    static void TakeBuilding(Json record, Json news)
    {
        if (!news.Exists)
            return;
        foreach (var field in (string[])["bd_idx", .. buildingFields, "unit_time_seg"])
            Copy(news, record, field);
    }

    public bool SetDataBuildingComplete(Json record, Json answer)
    {
        if (!IsDone(answer))
            return false;
        if (answer["upd_tech_unit"] is { Exists: true } unit)
            SetChangeData(2, unit);
        if (answer["added_ship"] is { Exists: true } ship)
            SetChangeData(4, ship);
        SetShipArrange(answer["upd_ship_arrange"]);
        TakeBuilding(record, answer["upd_building"]);
        SetRefId();
        SetmaxCapacity();
        BuildingEditMode.RefreshWorkerUI();
        return true;
    }

    public void SetDataUnitComplete(Json record, Json answer)
    {
        if (IsDone(answer))
            TakeBuilding(record, answer["upd_building_array"][0]);
    }

    public void SetDataShipComplete(Json record, Json answer)
    {
        if (!IsDone(answer) || answer["upd_ship"] is not { Exists: true } ship)
            return;
        foreach (var field in (string[])["act_state", "act_start", "act_end", "act_lv", "lv"])
            record[field] = ship[field].Int;
    }

    /// <summary>A building that the server doesn't know yet.</summary>
    public Json CreateBuildingInfo(int spec_bld_id)
    {
        var record = Json.NewObject();
        foreach (var field in (string[])["bd_idx", .. buildingFields, "user_idx"])
            record[field] = 0;
        record["bd_idx"] = -1;
        record["spec_bld_id"] = spec_bld_id;
        record["unit_time_seg"] = "";
        data!["building"].Add(record);
        return record;
    }

    /// <summary>Asks for the numbers of the buildings that the server hasn't named yet.</summary>
    public void Save()
    {
        if (data is not null)
            WWWHelper.Post2GameServer("/Game/SetUserInfo", new(), CallBack, async: false);
    }

    public void CallBack(WWWHelper.Res res)
    {
        foreach (var news in res.data["my_info"]["building"])
        foreach (var record in data!["building"].Where(record => Same("pos_x", "pos_z")(record, news)))
            record["bd_idx"] = news["bd_idx"].Int;
        SetChangeData();
    }
}
