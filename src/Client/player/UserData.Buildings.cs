namespace Foothold.Client;

/// <summary>What the player does to buildings, as the server wants to hear it. The new state comes with the answer.</summary>
public sealed partial class UserData
{
    public enum RequestType { BLD_SPEEDUP, NULL }

    static void ShowWaiting() => UICommon.instance.OrNone()?.SetLoadingProgress(true, false);

    public void BuildingUpgrade(Building building, int is_cash, dataComplete? completion) => Transform(building, is_cash, -1, completion);

    /// <summary>The building becomes another one of the same level.</summary>
    public void BuildingChange(Building building, int is_cash, int transform_spec_id, dataComplete? completion) => Transform(building, is_cash, transform_spec_id, completion);

    static void Transform(Building building, int is_cash, int target, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.bldUpgrade, building, completion, ("bd_idx", building.infoJson!["bd_idx"]), ("transform_spec_id", target), ("is_cash", is_cash));
    }

    public void CancelAction(Building building, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.bldCancel, building, completion, ("bd_idx", building.infoJson!["bd_idx"]));
    }

    public void BuildingMove(Building building, dataComplete? completion)
    {
        if (building.infoJson is not { } record) return;
        Enqueue(LazyNetworkType.POS, null, completion, ("bd_idx", record["bd_idx"]), ("pos_x", building.gridPosX), ("pos_z", building.gridPosZ));
    }

    public void BuildingGetResource(Building building, int[] amounts, dataComplete? completion)
    {
        var record = building.infoJson!;
        Enqueue(LazyNetworkType.RES, null, completion, ("bd_idx", record["bd_idx"]), ("gain_res_0", amounts[0]), ("gain_res_1", amounts[1]), ("gain_res_2", amounts[2]), ("gain_res_3", amounts[3]),
            ("gain_cash", 0), ("exp", 0), ("res_upd_time", record["res_upd_time"]), ("res_hold", record["res_hold"]));
    }

    /// <summary>A change that keeps the record, such as turning a fence.</summary>
    public void BuildingMod(Building building, int[] costs, dataComplete? completion, RequestType type)
    {
        ShowWaiting();
        var record = building.infoJson!;
        var price = UI_BuyResource.justCalculatedDiamond;
        UI_BuyResource.justCalculatedDiamond = 0;
        EnqueueModify(LazyNetworkType.MOD, record, costs, price, record["lv"].Int + (type == RequestType.BLD_SPEEDUP ? 1 : 0), record["pos_x"], record["pos_z"], completion);
    }

    static void EnqueueModify(LazyNetworkType kind, Json record, int[] costs, int cost_cash, int level, Json x, Json z, dataComplete? completion)
    {
        List<(string, Json)> values = [("bd_idx", record["bd_idx"])];
        for (var i = 0; i < 4; i++) values.Add(($"cost_res_{i}", costs.ElementAtOrDefault(i)));
        values.AddRange([("cost_cash", cost_cash), ("exp", 0), ("spec_bld_id", record["spec_bld_id"]), ("bld_lv", level), ("pos_x", x), ("pos_z", z)]);
        foreach (var field in Action.Split(' ')) values.Add((field, record[field].Text));
        Enqueue(kind, null, completion, [.. values]);
    }

    public void BuildingBuild(Building building, int[] costs, dataComplete? completion, int is_cash)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.CON, building, completion, ("is_cash", is_cash), ("spec_bld_id", building.infoJson!["spec_bld_id"]), ("pos_x", building.gridPosX), ("pos_z", building.gridPosZ));
    }

    /// <param name="cost_cash">The gem price on the key; 0 when it is free.</param>
    public void BuildingCompletion(Building building, int exp, int cost_cash, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.Complete, null, completion, ("bd_idx", building.infoJson!["bd_idx"]), ("is_cash", cost_cash != 0 ? 2 : 0), ("exp", exp));
    }

    public void TreeDig(Building obstacle, int is_cash, dataComplete? completion) =>
        Enqueue(LazyNetworkType.DIG, null, completion, ("bd_idx", obstacle.treeOnlyData!["bd_idx"]), ("gain_res_0", 1), ("gain_res_1", 2), ("gain_res_2", 3), ("gain_res_3", 4),
            ("gain_cash", 5), ("exp", 6), ("pos_x", obstacle.gridPosX), ("pos_z", obstacle.gridPosZ), ("is_cash", is_cash));

    /// <summary>The one way to buy anything. Nothing can be touched until the shop has answered, so nobody buys twice.</summary>
    /// <param name="text">What is said once it is bought; "" when the window shows it itself.</param>
    /// <param name="done">Only after a purchase. A refusal has been explained by then, and costs nothing.</param>
    /// <param name="is_cash">1: gems pay for the gold that is missing.</param>
    public void BuyShop(string store_item, string text, dataComplete? done, int is_cash = 0)
    {
        var form = CommonSetter();
        (form["store_item"], form["is_cash"]) = (store_item, $"{is_cash}");
        WWWHelper.Post2GameServer("/Shop/BuyShopItem_v2", form, answer =>
        {
            if (answer.IsRefused) return;
            if (text.Length > 0) UI_VillageMenu.SayOverWindows(text);
            done?.Invoke(answer);
        });
    }

    public Building? GetExTypeBuildingSc(SpecBuilding.exType kind) => Building.bldList?.Find(building => building.Exists() && building.specBldInfo?.ex_type == kind);

    public void BuildingRefund(Building building, int[] amounts, dataComplete? completion)
    {
        ShowWaiting();
        Enqueue(LazyNetworkType.DES, null, completion, ("bd_idx", building.infoJson!["bd_idx"]), ("refund_res_0", amounts[0]), ("refund_res_1", amounts[1]), ("refund_res_2", amounts[2]),
            ("refund_res_3", amounts[3]), ("refund_cash", 0), ("exp", 0));
        BuildingEditMode.RefreshWorkerUI();
    }

    public void SetDataBuildingModify(Json record, int[] amounts, dataComplete? completion)
    {
        ShowWaiting();
        EnqueueModify(LazyNetworkType.MOD, record, amounts, amounts[4], record["lv"].Int, record["pos_x"], record["pos_z"], completion);
    }

    /// <summary>Takes over an answer that was not merged.</summary>
    public bool SetDataBuildingComplete(Json record, Json answer)
    {
        if (Refused(answer)) return false;
        if (answer.Has("upd_tech_unit")) SetChangeData(2, answer["upd_tech_unit"]);
        if (answer.Has("added_ship")) SetChangeData(4, answer["added_ship"]);
        if (answer.Has("upd_ship_arrange")) SetShipArrange(answer["upd_ship_arrange"]);
        TakeBuilding(record, answer["upd_building"]);
        SetRefId();
        SetmaxCapacity();
        BuildingEditMode.RefreshWorkerUI();
        return true;
    }

    static bool Refused(Json answer)
    {
        if (answer["result_code"].Int <= 0) return false;
        PopUp.ShowAlert("error\n" + answer["result_code"].Text);
        return true;
    }

    static void TakeBuilding(Json record, Json from)
    {
        foreach (var field in (string[])["bd_idx", .. buildingFields, "unit_time_seg"]) record[field] = from[field].Text;
    }

    /// <summary>A record that the server doesn't know yet.</summary>
    public Json CreateBuildingInfo(int spec_bld_id)
    {
        var record = Json.NewObject();
        (record["bd_idx"], record["spec_bld_id"], record["lv"], record["pos_x"], record["pos_z"], record["act_state"]) = (-1, spec_bld_id, 0, 0, 0, "0");
        foreach (var field in Action.Split(' ').Skip(1)) record[field] = 0;
        (record["user_idx"], record["unit_time_seg"]) = (0, "");
        data!["building"].Add(record);
        SetChangeData(1, record);
        return record;
    }
}
