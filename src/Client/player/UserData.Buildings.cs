namespace Foothold.Client;

/// <summary>What the player does to buildings, as the server wants to hear it. The new state comes with the answer.</summary>
public sealed partial class UserData
{
    public enum RequestType
    {
        BLD_SPEEDUP,
        NULL,
    }

    // Each completion gets the answer, whatever the server says: what was shown before it may have to be taken back

    public void BuildingUpgrade(Building building, int is_cash, dataComplete? completion) =>
        BuildingChange(building, is_cash, -1, completion);

    /// <summary>The building becomes another one of the same level.</summary>
    public void BuildingChange(Building building, int is_cash, int transform_spec_id, dataComplete? completion) =>
        Order(
            LazyNetworkType.bldUpgrade,
            building,
            new()
            {
                ["bd_idx"] = building.infoJson!["bd_idx"],
                ["transform_spec_id"] = transform_spec_id,
                ["is_cash"] = is_cash,
            },
            completion
        );

    public void CancelAction(Building building, dataComplete? completion) =>
        Order(LazyNetworkType.bldCancel, building, new() { ["bd_idx"] = building.infoJson!["bd_idx"] }, completion);

    public void BuildingMove(Building building, dataComplete? completion)
    {
        if (building.infoJson is { } record)
            Order(
                LazyNetworkType.POS,
                null,
                new()
                {
                    ["bd_idx"] = record["bd_idx"],
                    ["pos_x"] = building.gridPosX,
                    ["pos_z"] = building.gridPosZ,
                },
                completion
            );
    }

    public void BuildingGetResource(Building building, int[] amounts, dataComplete? completion)
    {
        var record = building.infoJson!;
        Order(
            LazyNetworkType.RES,
            null,
            new()
            {
                ["bd_idx"] = record["bd_idx"],
                ["gain_res_0"] = amounts[0],
                ["gain_res_1"] = amounts[1],
                ["gain_res_2"] = amounts[2],
                ["gain_res_3"] = amounts[3],
                ["gain_cash"] = 0,
                ["exp"] = 0,
                ["res_upd_time"] = record["res_upd_time"],
                ["res_hold"] = record["res_hold"],
            },
            completion
        );
    }

    /// <summary>A change that keeps the record, such as turning a fence.</summary>
    public void BuildingMod(Building building, int[] costs, dataComplete? completion, RequestType type)
    {
        var record = building.infoJson!;
        Order(
            LazyNetworkType.MOD,
            null,
            ModificationOf(
                record,
                costs,
                UI_BuyResource.justCalculatedDiamond,
                record["lv"].Int + (type == RequestType.BLD_SPEEDUP ? 1 : 0),
                record["pos_x"].Int,
                record["pos_z"].Int
            ),
            completion
        );
        UI_BuyResource.justCalculatedDiamond = 0;
    }

    static WWWHelper.Form ModificationOf(Json record, int[] costs, int gems, int level, int x, int z)
    {
        var fields = new WWWHelper.Form { ["bd_idx"] = record["bd_idx"] };
        for (var i = 0; i < 4; i++)
            fields[$"cost_res_{i}"] = costs.ElementAtOrDefault(i);
        fields["cost_cash"] = gems;
        fields["exp"] = 0;
        fields["spec_bld_id"] = record["spec_bld_id"];
        fields["bld_lv"] = level;
        fields["pos_x"] = x;
        fields["pos_z"] = z;
        foreach (
            var field in (string[])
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
                ]
        )
            fields[field] = record[field].Text;
        return fields;
    }

    public void BuildingBuild(Building building, int[] costs, dataComplete? completion, int is_cash) =>
        Order(
            LazyNetworkType.CON,
            building,
            new()
            {
                ["is_cash"] = is_cash,
                ["spec_bld_id"] = building.infoJson!["spec_bld_id"],
                ["pos_x"] = building.gridPosX,
                ["pos_z"] = building.gridPosZ,
            },
            completion
        );

    /// <param name="cost_cash">The gem price on the key; 0 when it is free.</param>
    public void BuildingCompletion(Building building, int exp, int cost_cash, dataComplete? completion) =>
        Order(
            LazyNetworkType.Complete,
            null,
            new()
            {
                ["bd_idx"] = building.infoJson!["bd_idx"],
                ["is_cash"] = cost_cash != 0 ? 2 : 0,
                ["exp"] = exp,
            },
            completion
        );

    public void TreeDig(Building obstacle, int is_cash, dataComplete? completion) =>
        Order(
            LazyNetworkType.DIG,
            null,
            new()
            {
                ["bd_idx"] = obstacle.treeOnlyData!["bd_idx"],
                ["gain_res_0"] = 1,
                ["gain_res_1"] = 2,
                ["gain_res_2"] = 3,
                ["gain_res_3"] = 4,
                ["gain_cash"] = 5,
                ["exp"] = 6,
                ["pos_x"] = obstacle.gridPosX,
                ["pos_z"] = obstacle.gridPosZ,
                ["is_cash"] = is_cash,
            },
            completion
        );

    /// <summary>The one way to buy anything. Nothing can be touched until the shop has answered, so nobody buys twice.</summary>
    /// <param name="text">What is said once it is bought; "" when the window shows it itself.</param>
    /// <param name="done">Only after a purchase. A refusal has been explained by then, and costs nothing.</param>
    /// <param name="is_cash">1: gems pay for the gold that is missing.</param>
    public void BuyShop(string store_item, string text, dataComplete? done, int is_cash = 0) =>
        WWWHelper.Post2GameServer(
            "/Shop/BuyShopItem_v2",
            new() { ["store_item"] = store_item, ["is_cash"] = is_cash },
            answer =>
            {
                if (text.Length > 0)
                    UI_VillageMenu.SayOverWindows(text);
                done?.Invoke(answer);
            }
        );

    public Building? GetExTypeBuildingSc(SpecBuilding.exType kind) =>
        Building.bldList?.Find(building => building.Exists() && building.specBldInfo?.ex_type == kind);
}
