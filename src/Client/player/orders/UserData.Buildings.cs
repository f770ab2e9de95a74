namespace Foothold.Client;

/// <summary>
/// Requests for everything that the player does to buildings. The new state arrives with the answer. Every completion is called,
/// even after a refusal: what was shown in advance may have to be undone.
/// </summary>
public sealed partial class UserData
{
    public enum RequestType
    {
        BLD_SPEEDUP,
        NULL,
    }

    /// <summary>The fields that a changed building reports besides its position.</summary>
    static readonly string[] keptFields =
    [
        "act_state",
        "act_start",
        "act_end",
        "act_spec_id",
        "act_lv",
        "act_cnt",
        "cost_time_unit",
        "res_upd_time",
        "res_hold",
        "holding_unit_id",
        "holding_units",
    ];

    public void BuildingUpgrade(Building building, int is_cash, dataComplete? completion) =>
        BuildingChange(building, is_cash, -1, completion);

    /// <summary>Converts a building to another kind of the same level.</summary>
    public void BuildingChange(Building building, int is_cash, int transform_spec_id, dataComplete? completion) =>
        Order(
            LazyNetworkType.bldUpgrade,
            building,
            new()
            {
                UniqueId = building.infoJson!.UniqueId,
                ["transform_spec_id"] = transform_spec_id,
                PaymentType = is_cash,
            },
            completion
        );

    public void CancelAction(Building building, dataComplete? completion) =>
        Order(LazyNetworkType.bldCancel, building, new() { UniqueId = building.infoJson!.UniqueId }, completion);

    public void BuildingMove(Building building, dataComplete? completion)
    {
        if (building.infoJson is { } record)
            Order(
                LazyNetworkType.POS,
                null,
                new()
                {
                    UniqueId = record.UniqueId,
                    CellX = building.gridPosX,
                    CellZ = building.gridPosZ,
                },
                completion
            );
    }

    public void BuildingGetResource(Building building, int[] amounts, dataComplete? completion)
    {
        var record = building.infoJson!;
        var fields = Amounts(record, "gain", amounts, 0);
        fields.LastUpdate = record.LastUpdate;
        fields.StoredAmount = record.StoredAmount;
        Order(LazyNetworkType.RES, null, fields, completion);
    }

    /// <summary>Sends a change to an existing building, such as rotating a fence.</summary>
    public void BuildingMod(Building building, int[] costs, dataComplete? completion, RequestType type)
    {
        var record = building.infoJson!;
        var level = record.Level + (type == RequestType.BLD_SPEEDUP ? 1 : 0);
        var fields = ModificationOf(record, costs, UI_BuyResource.justCalculatedDiamond, level, record.CellX, record.CellZ);
        Order(LazyNetworkType.MOD, null, fields, completion);
        UI_BuyResource.justCalculatedDiamond = 0;
    }

    static WWWHelper.Form ModificationOf(Json record, int[] costs, int gems, int level, int x, int z)
    {
        var fields = Amounts(record, "cost", costs, gems);
        fields.BuildingType = record.BuildingType;
        fields["bld_lv"] = level;
        fields.CellX = x;
        fields.CellZ = z;
        foreach (var field in keptFields)
            fields[field] = record[field].Text;
        return fields;
    }

    /// <summary>The request fields for a building with the resources and gems that it costs or returns.</summary>
    /// <param name="name">The prefix of the amounts' field names.</param>
    static WWWHelper.Form Amounts(Json building, string name, int[] resources, int gems)
    {
        var fields = new WWWHelper.Form { UniqueId = building.UniqueId };
        for (var i = 0; i < 4; i++)
            fields[$"{name}_res_{i}"] = resources.ElementAtOrDefault(i);
        fields[$"{name}_cash"] = gems;
        fields.Experience = 0;
        return fields;
    }

    public void BuildingBuild(Building building, int[] costs, dataComplete? completion, int is_cash) =>
        Order(
            LazyNetworkType.CON,
            building,
            new()
            {
                PaymentType = is_cash,
                BuildingType = building.infoJson!.BuildingType,
                CellX = building.gridPosX,
                CellZ = building.gridPosZ,
            },
            completion
        );

    /// <param name="cost_cash">The gem price on the button; 0 if it is free.</param>
    public void BuildingCompletion(Building building, int exp, int cost_cash, dataComplete? completion) =>
        Complete(building.infoJson!.UniqueId, exp, cost_cash, completion);

    static void Complete(int bd_idx, int exp, int cost_cash, dataComplete? completion) =>
        Order(
            LazyNetworkType.Complete,
            null,
            new()
            {
                UniqueId = bd_idx,
                PaymentType = cost_cash != 0 ? 2 : 0,
                Experience = exp,
            },
            completion
        );

    /// <summary>
    /// Clears a tree or rock. The reward comes with the answer; its fields in the request only have to be present.
    /// </summary>
    public void TreeDig(Building obstacle, int is_cash, dataComplete? completion) =>
        Order(
            LazyNetworkType.DIG,
            null,
            new()
            {
                UniqueId = obstacle.treeOnlyData!.UniqueId,
                ["gain_res_0"] = 1,
                ["gain_res_1"] = 2,
                ["gain_res_2"] = 3,
                ["gain_res_3"] = 4,
                ["gain_cash"] = 5,
                Experience = 6,
                CellX = obstacle.gridPosX,
                CellZ = obstacle.gridPosZ,
                PaymentType = is_cash,
            },
            completion
        );
}
