namespace Foothold.Client;

/// <summary>
/// Merges buildings, ships and researched units in place, because screens and the field hold references to these records.
/// </summary>
sealed partial class AnswerMerge
{
    // csharpier-ignore
    static readonly string[] buildingFields =
    [
        "spec_bld_id", "lv", "pos_x", "pos_z", "act_state", "act_start", "act_end", "act_spec_id", "act_lv", "act_cnt",
        "cost_time_unit", "res_upd_time", "res_hold", "holding_unit_id", "holding_units",
    ];

    // csharpier-ignore
    static readonly string[] shipFields =
    [
        "spec_ship_id", "lv", "user_idx", "slot_1", "slot_2", "slot_3", "slot_4", "slot_5", "slot_6", "base_open_slot",
        "add_open_slot", "clan_supply_s_dt", "clan_supply_e_dt",
    ];

    // csharpier-ignore
    static readonly string[] spyFields =
    [
        "spy_state", "spy_e_dt", "spy_s_dt", "reward_state", "spy_point", "spy_kind", "reward_slot_1_kind", "reward_slot_2_kind",
        "reward_slot_3_kind", "reward_slot_1_amount", "reward_slot_2_amount", "reward_slot_3_amount",
    ];

    void MergeBuildings()
    {
        Json? added = null;
        foreach (var entry in List("building").Where(entry => IsNews("building", entry, "bd_idx")))
        {
            if (Find(tree.Buildings, entry, "bd_idx") is { } known)
            {
                if (IsOutdated(entry, known))
                    continue;
                if (TFGrid.instance.Exists() && !TFGrid.gridMyVill)
                    user.RememberEndedWork(known, entry);
                Copy(entry, known, buildingFields);
                continue;
            }
            if (!entry.Has("spec_bld_id"))
                Log.Error($"A new building has no spec_bld_id: {entry}");
            tree.Buildings.Add(added = entry);
        }
        // The answer to an order for a new building has its record, which a later answer may already have added
        if (
            caller.OrNull() is { specShipInfo: null, infoJson: { } ordered } building
            && !ordered.Has("bd_idx")
            && answer.ResultCode < (int)ResultCode.ERR_ACT_STATE
        )
            building.infoJson = added ?? Find(tree.Buildings, answer.Buildings[0], "bd_idx") ?? ordered;
    }

    /// <summary>
    /// Whether an answer still shows work as unfinished that the game has completed while the answer was on its way: the record
    /// already has the kind and the level that the work leads to.
    /// </summary>
    static bool IsOutdated(Json entry, Json known) =>
        entry.ActionState == ActState.Building
        && known.ActionState == ActState.Idle
        && known.BuildingType == entry.BuildingType
        && known.Level >= entry.ActionLevel
        && entry.ActionEnd <= UserData.ServerTime();

    void MergeParts()
    {
        if (!HasList("parts") || !IsNews("parts"))
            return;
        var counts = tree.Parts = Json.NewObject();
        foreach (var part in answer.Parts)
            counts["p" + part["parts_id"].Text] = part["cnt"];
    }

    void MergeTechnology()
    {
        if (answer["upd_tech_unit"] is { Exists: true } unit)
        {
            changes.Add("tech_unit");
            MergeTechnology(unit);
        }
        MergeRecords("tech_unit", ["spec_unit_id"], ["tech_lv"]);
        MergeRecords("tech_unit_spy", ["spec_unit_id", "spy_type"], spyFields);
    }

    void MergeTechnology(Json unit)
    {
        if (Find(tree.Units, unit, "spec_unit_id") is not { } known)
        {
            tree.Units.Add(unit);
            return;
        }
        if (IsNews("tech_unit", unit, "spec_unit_id"))
            known.TechLevel = unit.TechLevel;
        for (var slot = 0; slot < EquipmentRules.Slots; slot++)
        {
            var key = $"equip_idx{slot}";
            if (unit.Has(key) && IsNews(key, unit, "spec_unit_id"))
                known[key] = unit[key].Int;
        }
    }

    /// <summary>
    /// Merges ships. In the tree, a ship's row has the same field name as a building's, so that the field can treat them alike.
    /// </summary>
    void MergeShips()
    {
        if (!answer.Has("ship_v2") || answer.Ships[0].ToString().Contains("null", StringComparison.Ordinal))
            return;
        changes.Add("ship");
        foreach (var entry in List("ship_v2").Where(entry => IsNews("ship_v2", entry, "spec_ship_id")))
        {
            if (Find(tree["ship"], entry, "spec_ship_id") is not { } known)
            {
                tree["ship"].Add(entry);
                continue;
            }
            known.BuildingType = entry.ShipType;
            Copy(entry, known, shipFields);
            if (caller.Exists() && caller.Object.Tag == "Ship" && caller.infoJson?.BuildingType == entry.ShipType)
                caller.infoJson = known;
        }
    }
}
