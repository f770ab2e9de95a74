namespace Foothold.Client;

/// <summary>For merging answers by hand. They are all processed like any other answer.</summary>
public sealed partial class UserData
{
    /// <summary>Shows the player the server's message, if there is one.</summary>
    public static bool ResultHasErrorCode(int _result_code, string _customMsg)
    {
        Log.Debug($"Result ErrCode : {_result_code}");
        if (_result_code == 0)
            return false;
        if (_customMsg is not ("" or "OK"))
            PopUp.ShowAlert(Lang.Get(_customMsg));
        return true;
    }

    /// <summary>Merges an answer if the server agreed; otherwise shows its message.</summary>
    public bool ResponseHandler(WWWHelper.Res answer, Building? caller = null)
    {
        if (answer.data.ResultCode <= 0)
            return ResponseHandler(answer.data, caller);
        PopUp.ShowAlert(Lang.Get(answer.msg));
        return false;
    }

    /// <param name="section">The section name the merge expects, if the answer uses a different one.</param>
    bool MergeRecord(Json answer, string section, Json news)
    {
        if (news.Exists)
            answer[section] = Json.NewArray([news]);
        return ResponseHandler(new WWWHelper.Res { data = answer, msg = $"error\n{answer.ResultCode}" });
    }

    public bool SetDataBuildingComplete(Json record, Json answer) => MergeRecord(answer, "building", answer["upd_building"]);

    public void SetDataUnitComplete(Json record, Json answer) => MergeRecord(answer, "building", answer["upd_building_array"][0]);

    public void SetDataShipComplete(Json record, Json answer) => MergeRecord(answer, "ship_v2", answer["upd_ship"]);

    /// <param name="kind">2 for a researched unit, 4 for a ship; anything else is ignored.</param>
    public void SetChangeData(int kind, Json record)
    {
        var answer = Json.NewObject();
        if (kind == 2)
            answer["upd_tech_unit"] = record;
        else if (kind == 4)
            answer.Ships = Json.NewArray([record]);
        ResponseHandler(answer);
    }

    /// <param name="info">A ship in the shape of a building's record.</param>
    public void SaveChangeShip(Json info)
    {
        info.ShipType = info.BuildingType;
        SetChangeData(4, info);
    }

    public void SetCancelShip(Json info) => SaveChangeShip(info);

    /// <param name="position">0 to 3 for the resources, 4 and 5 for gems, 6 for the level, 7 for experience.</param>
    public void SetChangeRes(int position, int amount) =>
        changedData!["resource"][position] = changedData["resource"][position].Int + amount;

    public void Save() => WWWHelper.Post2GameServer("/Game/SetUserInfo", new(), CallBack, async: false);

    public void CallBack(WWWHelper.Res res) => SetChangeData();
}
