namespace Foothold.Client;

/// <summary>
/// Queries about buildings, builders and income. All of them are answered from the player's data, without caching.
/// </summary>
public sealed partial class UserData
{
    public string MyNation() => data!.User.Nation;

    public string GetNation() => MyNation();

    /// <summary>The first building of a kind on the current field.</summary>
    public Building? GetExTypeBuildingSc(SpecBuilding.exType kind) =>
        Building.bldList?.Find(building => building.Exists() && building.specBldInfo?.ex_type == kind);

    public List<Building> GetMultipleExTypeBuildingSc(SpecBuilding.exType _exType) =>
        Building.bldList?.FindAll(building => building.Exists() && building.specBldInfo?.ex_type == _exType) ?? [];

    /// <param name="_type">0 or more excludes buildings that are still being built for the first time.</param>
    public int GetExTypeBuildingCount(SpecBuilding.exType _exType, int _type) =>
        GetMultipleExTypeBuildingSc(_exType).Count(building => _type < 0 || building.infoJson?.Level > 0);

    public Json? GetBuildingByIdx(int _idx) => data!.Buildings.FirstOrDefault(record => record.UniqueId == _idx);

    public int GetUidBuildingCount(int _uid) => data!.Buildings.Count(record => record.BuildingType == _uid);

    /// <summary>The record of the player's building or, in the base that is currently shown, of another player's.</summary>
    public Json? GetBuildingIndexData(int uniqueid, bool ismine)
    {
        Log.Debug("----GetBuildingIndexData-----");
        return ShownBase("building", ismine)?.FirstOrDefault(record => record.UniqueId == uniqueid);
    }

    /// <summary>The records of the barracks and hangars: the player's own, or those of the opening battle.</summary>
    public Json GetBarrackData()
    {
        var buildings =
            qz_tutorialmanager.playIntro && qz_tutorialdata.instance is { } tutorial
                ? tutorial.introStage["myUnit_" + MyNation()]
                : data!.Buildings;
        return Json.NewArray(buildings.Where(record => RowOf(record)?.ex_type is SpecBuilding.exType.TRN or SpecBuilding.exType.BAR));
    }

    /// <summary>How much of a resource all its mines produce in an hour.</summary>
    public int GetcreateResPerHour(int _resType)
    {
        if (_resType is < 0 or > 3)
            return 0;
        var sum = 0;
        var ofEquipment = 0f;
        foreach (var record in data!.Buildings)
            if (RowOf(record) is { ex_type: SpecBuilding.exType.RES } row)
            {
                var output = row.OutputAt(record.Level)[_resType];
                sum += output;
                ofEquipment += output * record[UICommon.BUILDING_EQUIP_KEY][SpecEquipParts.C_increaseoutput].Float;
            }
        return sum + (int)MathF.Floor(bonusPer * sum + ofEquipment);
    }

    /// <summary>How many buildings and ships are currently busy with this kind of work.</summary>
    public int WorkMan(int _type) => data!.Buildings.Concat(data["ship"]).Count(record => record.ActionState == _type);

    /// <summary>How much gold, iron, gas, titanium and gems the player has.</summary>
    public int[] MyResource()
    {
        var user = data!.User;
        return [user.Gold, user.Iron, user.Gas, user.Titanium, user.BoughtGems + user.FreeGems];
    }

    public Json MyMaterial() => data!.Materials;

    /// <summary>How many of these goods the player has. The count in the parameter is ignored.</summary>
    public int Held(Goods goods) => goods.Store is (var section, { Length: > 0 } key) ? data![section][key].Int : 0;

    /// <summary>How many of a part the player has.</summary>
    public int PartsHeld(int part) => data!.Parts[$"p{part}"].Int;

    public int[] GetExpLv() => [data!.User.Level, data.User.Experience];

    /// <summary>Stores the freighter's cargo from an answer.</summary>
    public Json SetRewardTransPort(Json _data) => data!.Cargo = _data.Cargo;
}
