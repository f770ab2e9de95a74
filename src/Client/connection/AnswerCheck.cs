using System.Collections.Frozen;
using System.Globalization;

namespace Foothold.Client;

/// <summary>
/// A signature proves who sent an answer, not that it makes sense. Anything that can't be a valid answer is treated as damaged in
/// transit; out-of-range numbers are clamped to what the game can live with.
/// </summary>
static class AnswerCheck
{
    /// <summary>How far outside the field a position may be, in cells.</summary>
    const int MaxOutside = 30;

    /// <summary>The maximum amount of anything: more than any player ever has.</summary>
    const int MaxAmount = 1_000_000_000;

    sealed record Shape(bool IsList, string[] Numbers);

    /// <summary>
    /// Sections of a player's tree and of the list of tables, with the integers they can't do without. Other sections may
    /// contain anything.
    /// </summary>
    static readonly FrozenDictionary<string, Shape> sections = new Dictionary<string, Shape>
    {
        ["user"] = One("lv hq_lv unit_capa res_0 res_1 res_2 res_3"),
        ["building"] = Many("bd_idx spec_bld_id lv pos_x pos_z act_state"),
        ["user_vill_obj"] = Many("bd_idx id x z"),
        ["engineer"] = One("open_cnt"),
        ["tech_unit"] = Many("spec_unit_id tech_lv"),
        ["ship_v2"] = Many("spec_ship_id lv"),
        ["ship_arrange"] = One("slot0 slot1 slot2 slot3"),
        ["unit_deck"] = One(string.Join(' ', Enumerable.Range(1, 10).Select(slot => $"id{slot} n{slot}"))),
        ["parts"] = Many("parts_id cnt"),
        ["user_equip_parts"] = Many("equip_parts_idx spec_id lv"),
        ["upd_user_equip_parts"] = Many("equip_parts_idx spec_id lv"),
        ["user_pve_progress"] = Many("story stage"),
        ["user_pvp_record"] = One(""),
        ["user_pvp_record_season"] = One(""),
        ["material"] = One(""),
        ["ship_v2_skill"] = One(""),
        ["ship_v2_skill_parts"] = One(""),
        ["user_upgrade_parts"] = One(""),
        ["friends"] = One(""),
        ["achieve_his"] = One(""),
        ["achieve_rwd"] = One(""),
        ["log_recent_defence"] = Many(""),
        ["patchInfo"] = Many("version file_size"),
    }.ToFrozenDictionary();

    /// <summary>The fields that a successful answer must have, by request.</summary>
    static readonly FrozenDictionary<string, string[]> requiredFields = new Dictionary<string, string[]>
    {
        ["/User/Account"] = ["result_code"],
        ["/User/Login"] =
        [
            "sess_id",
            "user",
            "building",
            "user_vill_obj",
            "engineer",
            "tech_unit",
            "ship_v2",
            "ship_arrange",
            "unit_deck",
            "parts",
        ],
        ["/Game/GetPveInfo"] = ["prefab", "village_json"],
        // What orders cost and change. Without these, players wouldn't see what they have paid for until their next login
        ["/Building/Construct"] = ["user", "building"],
        ["/Building/Upgrade"] = ["user", "building"],
        ["/Building/Complete"] = ["user", "building"],
        ["/Building/Harvest_v1"] = ["user", "building"],
        ["/Building/Move"] = ["building"],
        ["/Building/Modify"] = ["building"],
        ["/VillObj/Collect"] = ["user"],
        ["/Unit/Train"] = ["user", "building"],
        ["/Unit/SpeedUp_v1"] = ["user", "building"],
        ["/Unit/UpdateBarrack"] = ["building"],
        ["/Building/GarrisonSupply"] = ["user"],
        ["/UnitDeck/SetUnit_v2"] = ["user", "unit_deck"],
        ["/UnitDeck/RestoreUnits"] = ["user", "unit_deck"],
        ["/UnitDeck/UpgradeCapacity"] = ["user"],
        ["/Tech/Research"] = ["user"],
        ["/Parts/Make"] = ["user", "building"],
        ["/Ship/Make_v1"] = ["user", "building"],
        ["/Ship/Complete_v1"] = ["user", "ship_v2"],
        ["/ShipV2/UpgradeV2"] = ["user", "ship_v2"],
        ["/Shop/BuyShopItem_v2"] = ["user"],
        ["/Gift/GiftAction"] = ["user"],
    }.ToFrozenDictionary();

    /// <summary>The valid range of numbers, by field name without trailing digits.</summary>
    static readonly FrozenDictionary<string, (int Min, int Max)> limits = new Dictionary<string, (int Min, int Max)>
    {
        ["lv"] = (0, 999),
        ["hq_lv"] = (0, SpecBuilding.HighestLevel),
        ["unit_capa"] = (0, SpecBuilding.HighestLevel),
        ["tech_lv"] = (0, 99),
        ["league_grade"] = (0, 99),
        ["res_"] = (0, MaxAmount),
        ["cash"] = (0, MaxAmount),
        ["cash_free"] = (0, MaxAmount),
        ["open_cnt"] = (0, 99),
        ["cnt"] = (0, MaxAmount),
        ["n"] = (0, 999),
        ["s"] = (0, 99),
        ["sp"] = (0, MaxAmount),
        ["holding_units"] = (0, 99),
        ["pos_x"] = (-MaxOutside, Footprint.Field + MaxOutside),
        ["pos_z"] = (-MaxOutside, Footprint.Field + MaxOutside),
        ["pvp_remain_time"] = (0, 3600),
    }.ToFrozenDictionary();

    static Shape One(string numbers) => new(false, numbers.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    static Shape Many(string numbers) => One(numbers) with { IsList = true };

    /// <summary>Returns what is wrong with an answer, or null if it can be valid.</summary>
    public static string? Fault(string url, Json data)
    {
        if (data.Exists && !data.IsObject)
            return "data";
        if ((FaultOfNumber(data, "result_code") ?? FaultOf(data)) is { } fault)
            return fault;
        if (data.ResultCode > 0)
            return null;
        foreach (var (path, keys) in requiredFields)
            if (url.EndsWith(path, StringComparison.Ordinal) && Array.Find(keys, key => !data.Has(key)) is { } missing)
                return $"no {missing}";
        if (data.Has("prefab") && !FieldScene.Has(data["prefab"].Text))
            return "prefab";
        // Only a login creates a session, and sends the player's own base with it
        return FaultOfBase("sess_id", data, data)
            ?? FaultOfBase("village_json", data, data["village_json"])
            ?? FaultOfBase("opposite_info", data, data.Opponent)
            ?? (data["found_user"].Text == "Y" && !data.Has("opposite_info") ? "no opposite_info" : null);
    }

    /// <summary>A number may be missing, but not be something else.</summary>
    static string? FaultOfNumber(Json record, string key) => record.Has(key) && !IsWhole(record[key]) ? key : null;

    /// <summary>A base needs an owner and at least one building: otherwise the game would show an empty field.</summary>
    static string? FaultOfBase(string key, Json data, Json village)
    {
        if (!data.Has(key))
            return null;
        if (FaultOf(village) is { } fault)
            return $"{key}.{fault}";
        return village.User.IsObject && village.Buildings.Count > 0 ? null : $"{key} isn't a base";
    }

    static string? FaultOf(Json from)
    {
        Clamp(from);
        foreach (var key in from.Keys.ToArray())
        {
            if (!sections.TryGetValue(key, out var shape))
                continue;
            var section = from[key];
            // Some servers send an empty list for anything that is empty
            if (IsNothing(section) || section.Count == 0 && (shape.IsList ? section.IsObject : section.IsArray))
                from.Remove(key);
            else if (section.IsArray != shape.IsList || !shape.IsList && !section.IsObject)
                return key;
            else if (!shape.IsList && FaultOf(section, shape) is { } field)
                return $"{key}.{field}";
            else if (shape.IsList && FaultOfList(key, section, shape) is { } one)
                return $"{key}[].{one}";
        }
        return null;
    }

    static string? FaultOfList(string key, Json list, Shape shape)
    {
        for (var i = list.Count - 1; i >= 0; i--)
            if (IsNothing(list[i]))
                list.RemoveAt(i);
            else if (FaultOf(list[i], shape) is { } fault)
                return fault;
            // A building of an unknown kind is skipped, and the game keeps what it has in its place
            else if (key == "building" && UserData.RowOf(list[i].BuildingType) is null)
                list.RemoveAt(i);
        return null;
    }

    static string? FaultOf(Json record, Shape shape)
    {
        if (!record.IsObject)
            return "record";
        if (Array.Find(shape.Numbers, field => !IsWhole(record[field])) is { } wrong)
            return wrong;
        Clamp(record);
        return null;
    }

    /// <summary>Clamps out-of-range numbers to what the game can live with.</summary>
    static void Clamp(Json record)
    {
        for (var i = 0; i < record.Count; i++)
        {
            var key = record.Keys[i];
            var name = key.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
            if (!limits.TryGetValue(name, out var limit) || !IsWhole(record[i]))
                continue;
            var valid = Math.Clamp(record[i].Int, limit.Min, limit.Max);
            if (valid == record[i].Int)
                continue;
            Log.Warning($"The server sent {key} {record[i].Text}; using {valid} instead");
            record[i] = valid;
        }
    }

    static bool IsNothing(Json value) => !value.IsObject && !value.IsArray && value.Text is "" or "null";

    static bool IsWhole(Json value) => int.TryParse(value.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _);
}
