namespace Foothold.Client;

/// <summary>What the game changed by itself since the login. It is never sent; ships and removed buildings look things up in it.</summary>
public sealed partial class UserData
{
    public void SetChangeData()
    {
        var journal = changedData = Json.NewObject();
        foreach (var key in (string[])["building", "material", "ship", "tech_unit", "building_delete", "tree_delete", "tree_add"])
            journal[key] = Json.NewArray();
        var resource = journal["resource"] = Json.NewObject();
        foreach (var key in (string[])["res_0", "res_1", "res_2", "res_3", "cash", "cash_free", "lv", "exp"])
            resource[key] = key == "lv" ? 5 : 0;
        var fleet = journal["ship_arrange"] = Json.NewObject();
        for (var slot = 0; slot < 4; slot++)
            fleet[$"slot{slot}"] = data!["ship_arrange"][$"slot{slot}"].Int;
    }

    /// <param name="kind">2 a researched unit, 4 a ship; nothing else is written down.</param>
    public void SetChangeData(int kind, Json record)
    {
        Log.Debug($"SetChangeData {kind}");
        if (kind == 2)
            RecordTech(record);
        if (kind != 4)
            return;
        var known = changedData!["ship"].Where(ship => Same("spec_ship_id")(ship, record)).ToList();
        foreach (var ship in known)
            ship["lv"] = record["lv"].Int;
        if (known.Count > 0)
            return;
        changedData["ship"].Add(record);
        data!["ship"].Add(record);
    }

    void RecordTech(Json record)
    {
        var known = data!["tech_unit"].Where(tech => Same("spec_unit_id")(tech, record)).ToList();
        if (known.Count == 0)
        {
            var tech = Json.NewObject();
            tech["spec_unit_id"] = record["spec_unit_id"].Int;
            tech["tech_lv"] = record["tech_lv"].Int;
            tech["active_yn"] = record.Has("active_yn") ? record["active_yn"].Text : "N";
            known.Add(tech);
            data["tech_unit"].Add(tech);
        }
        foreach (var tech in known)
        foreach (var field in (string[])["tech_lv", "equip_idx0", "equip_idx1", "equip_idx2"])
            if (record.Has(field))
                tech[field] = record[field].Int;
    }

    /// <param name="position">0 to 3 the resources, 4 and 5 the gems, 6 the level, 7 the experience.</param>
    public void SetChangeRes(int position, int amount) =>
        changedData!["resource"][position] = changedData["resource"][position].Int + amount;

    /// <summary>A tree that was dug away is gone for good.</summary>
    public void DeleteObjects(int bd_idx)
    {
        if (data!["user_vill_obj"].FirstOrDefault(thing => thing["bd_idx"].Int == bd_idx) is { } thing)
            data["user_vill_obj"].Remove(thing);
    }

    public void RemoveInfoData(Json record)
    {
        changedData!["building"].Remove(record);
        data!["building"].Remove(record);
        ServerDeleteData(record);
    }

    public void ServerDeleteData(Json record)
    {
        // The server never knew a provisional record
        if (!record.Has("bd_idx") || record["bd_idx"].Int < 0 || changedData!["building_delete"].Any(gone => Same("bd_idx")(gone, record)))
            return;
        changedData["building_delete"].Add(record);
    }
}
