namespace Foothold.Client;

/// <summary>For merging answers by hand.</summary>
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

    /// <summary>Copies the news from an answer to a record if the server agreed; otherwise shows the result code.</summary>
    static bool UpdateRecord(Json record, Json answer, Json news)
    {
        if (answer.ResultCode > 0)
        {
            PopUp.ShowAlert($"error\n{answer.ResultCode}");
            return false;
        }
        foreach (var field in news.Keys)
            record[field] = news[field];
        RaiseMerged("building", "ship");
        return true;
    }

    /// <param name="record">A building's record, which may not have its number yet.</param>
    public bool SetDataBuildingComplete(Json record, Json answer)
    {
        if (!UpdateRecord(record, answer, answer["upd_building"]))
            return false;
        if (answer["added_ship"] is { Exists: true } ship)
            SetChangeData(4, ship);
        SetShipArrange(answer["upd_ship_arrange"]);
        return ResponseHandler(answer);
    }

    public void SetDataUnitComplete(Json record, Json answer) => UpdateRecord(record, answer, answer["upd_building_array"][0]);

    public void SetDataShipComplete(Json record, Json answer) => UpdateRecord(record, answer, answer["upd_ship"]);

    /// <param name="kind">2 for a researched unit, 4 for a ship; anything else is ignored.</param>
    public void SetChangeData(int kind, Json record)
    {
        if (kind == 2)
        {
            if (!record.Has("active_yn"))
                record["active_yn"] = "N";
            if (!record.Has("tech_lv"))
                record.TechLevel = GetUnitTechLevel(record.UnitType);
            var answer = Json.NewObject();
            answer["upd_tech_unit"] = record;
            ResponseHandler(answer);
        }
        else if (kind == 4)
        {
            foreach (var ships in (Json[])[MyShip(), changedData!["ship"]])
                if (ships.FirstOrDefault(ship => ship.ShipType == record.ShipType) is { } known)
                    known.Level = record.Level;
                else
                    ships.Add(record);
            RaiseMerged("ship");
        }
    }

    /// <summary>The entry for a ship among the changes since the login.</summary>
    Json? ChangedShip(int type) => changedData!["ship"].FirstOrDefault(ship => ship.ShipType == type);

    /// <param name="info">A ship in the shape of a building's record.</param>
    public void SaveChangeShip(Json info)
    {
        if (ChangedShip(info.BuildingType) is null)
        {
            var change = Json.NewObject();
            change.ShipType = info.BuildingType;
            changedData!["ship"].Add(change);
        }
        CopyToShips(MyShip().Concat(changedData!["ship"]), info, "lv", "act_state", "act_start", "act_end", "act_lv");
    }

    /// <param name="info">A ship in the shape of a building's record.</param>
    public void SetCancelShip(Json info)
    {
        CopyToShips(MyShip(), info, "act_state", "act_start", "act_end", "act_lv");
        if (ChangedShip(info.BuildingType) is { } change)
            changedData!["ship"].Remove(change);
    }

    static void CopyToShips(IEnumerable<Json> ships, Json info, params string[] fields)
    {
        foreach (var ship in ships.Where(ship => ship.ShipType == info.BuildingType))
        foreach (var field in fields)
            ship[field] = info[field].Double;
        RaiseMerged("ship");
    }

    /// <param name="position">0 to 3 for the resources, 4 and 5 for gems, 6 for the level, 7 for experience.</param>
    public void SetChangeRes(int position, int amount) =>
        changedData!["resource"][position] = changedData["resource"][position].Int + amount;

    public void Save()
    {
        if (data is not null)
            WWWHelper.Post2GameServer("/Game/SetUserInfo", new(), CallBack, async: false);
    }

    /// <summary>Gives each building the number that the server has for its cell.</summary>
    public void CallBack(WWWHelper.Res res)
    {
        foreach (var known in res.data["my_info"].Buildings)
        foreach (var record in data!.Buildings)
            if (record.CellX == known.CellX && record.CellZ == known.CellZ)
                record.UniqueId = known.UniqueId;
        SetChangeData();
    }
}
