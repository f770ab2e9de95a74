namespace Foothold.Client;

/// <summary>Other players' bases, kept next to the player's own data.</summary>
public sealed partial class UserData
{
    public Json? GetPVPData(string key)
    {
        if (pvpData is null)
            Log.Warning("pvpData 값 NULL");
        else if (!pvpData.Has(key))
            Log.Warning($"pvpData['{key}'] 값 NULL");
        else
            return pvpData[key];
        return null;
    }

    public Json? GetDataPve() => pveData?["village_json"];

    public void SetVisitData(Json village)
    {
        opponentData = village;
        if (village.Has("ship_v2"))
            village["ship"] = village.Ships;
    }

    /// <summary>The data of the base being visited.</summary>
    public Json? GetVisitData() => opponentData;

    /// <summary>The data of the base being raided.</summary>
    public Json? GetPVPData() => pvpData;

    public void SetPVPData(Json village) => pvpData = village;

    public void VisitUser(dataComplete callback, int account_idx, int user_index, int shard_no)
    {
        var form = new WWWHelper.Form { ["tar_account_idx"] = $"{account_idx}" };
        if (user_index >= 0)
            form["tar_user_idx"] = $"{user_index}";
        if (shard_no >= 0)
            form["tar_shard_no"] = $"{shard_no}";
        WWWHelper.Post2GameServer("/User/ViewVillage", form, answer => callback(answer));
    }
}
