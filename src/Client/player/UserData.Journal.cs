namespace Foothold.Client;

/// <summary>Changes that the game has made since the login without asking the server. They are never sent.</summary>
public sealed partial class UserData
{
    public Json? changedData;

    public void SetChangeData()
    {
        changedData = Json.Parse(
            """
            {
                "building": [], "material": [], "ship": [], "tech_unit": [], "building_delete": [], "tree_delete": [], "tree_add": [],
                "resource": { "res_0": 0, "res_1": 0, "res_2": 0, "res_3": 0, "cash": 0, "cash_free": 0, "lv": 5, "exp": 0 }
            }
            """
        );
        changedData.Berths = data!.Berths.Copy();
    }

    /// <summary>Removes a building from the player's data.</summary>
    public void RemoveInfoData(Json record)
    {
        data!.Buildings.Remove(record);
        ServerDeleteData(record);
    }

    public void ServerDeleteData(Json record)
    {
        var deleted = changedData!["building_delete"];
        // The server never knew about a provisional record
        if (record.Has("bd_idx") && record.UniqueId >= 0 && !deleted.Any(gone => gone.UniqueId == record.UniqueId))
            deleted.Add(record);
    }

    /// <summary>Removes a tree or rock that was cleared.</summary>
    public void DeleteObjects(int bd_idx)
    {
        if (data!.Obstacles.FirstOrDefault(thing => thing.UniqueId == bd_idx) is { } thing)
            data.Obstacles.Remove(thing);
    }
}
