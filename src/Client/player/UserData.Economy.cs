namespace Foothold.Client;

/// <summary>Questions about buildings, builders and income. All are answered from the tree, each time anew.</summary>
public sealed partial class UserData
{
    public SceneObject? GetExTypeBuilding(SpecBuilding.exType _exType) => GetExTypeBuildingSc(_exType)?.Object;

    public List<Building> GetMultipleExTypeBuildingSc(SpecBuilding.exType _exType) =>
        Building.bldList?.FindAll(building => building.Exists() && building.specBldInfo?.ex_type == _exType) ?? [];

    /// <param name="_type">0 or more leaves out what is still being built for the first time.</param>
    public int GetExTypeBuildingCount(SpecBuilding.exType _exType, int _type) =>
        GetMultipleExTypeBuildingSc(_exType).Count(building => _type < 0 || building.infoJson?["lv"].Int > 0);

    public Json? GetBuildingByIdx(int _idx) => data!["building"].FirstOrDefault(record => record["bd_idx"].Int == _idx);

    public int GetUidBuildingCount(int _uid) => data!["building"].Count(record => record["spec_bld_id"].Int == _uid);

    /// <summary>What all producers of a resource make in an hour.</summary>
    public int GetcreateResPerHour(int _resType)
    {
        if (_resType is < 0 or > 3)
            return 0;
        var sum = data!
            ["building"]
            .Sum(record => RowOf(record) is { ex_type: SpecBuilding.exType.RES } row ? row.Create(record["lv"].Int)[_resType] : 0);
        return sum + (int)MathF.Floor(bonusPer * sum);
    }

    public Json GetScv()
    {
        var builders = data!["engineer"];
        Log.Debug($"{builders}");
        return builders;
    }

    /// <summary>How many buildings and ships are in this state of work.</summary>
    public int WorkMan(int _type) => data!["building"].Concat(data["ship"]).Count(record => record["act_state"].Int == _type);

    public int[] MyResource()
    {
        var user = data!["user"];
        return [user["res_0"].Int, user["res_1"].Int, user["res_2"].Int, user["res_3"].Int, user["cash"].Int + user["cash_free"].Int];
    }

    public Json MyMaterial() => data!["material"];

    /// <summary>The buildings that hold an army: the player's, or those of the opening battle.</summary>
    public Json GetBarrackData()
    {
        var source =
            qz_tutorialmanager.playIntro && qz_tutorialdata.instance is { } tutorial
                ? tutorial.introStage["myUnit_" + MyNation()]
                : data!["building"];
        return Json.NewArray(source.Where(record => RowOf(record)?.ex_type is SpecBuilding.exType.TRN or SpecBuilding.exType.BAR));
    }

    public int[] GetExpLv() => [data!["user"]["lv"].Int, data["user"]["exp"].Int];

    /// <summary>Finished work counts at once; the server's next answer says the same.</summary>
    public void Learn(int experience)
    {
        var user = data!["user"];
        user["exp"] = user["exp"].Int + experience;
        user["lv"] = Math.Max(user["lv"].Int, SpecLevelup.LevelOf(user["exp"].Int));
        qz_playerinfobinder.instance?.SetAsPlayerName();
    }

    public string MyNation() => data!["user"]["nation"].Text;

    public string GetNation() => MyNation();

    /// <summary>A building record of the side that the screen shows.</summary>
    public Json? GetBuildingIndexData(int uniqueid, bool ismine)
    {
        Log.Debug("----GetBuildingIndexData-----");
        return ShownSide("building", ismine)?.FirstOrDefault(record => record["bd_idx"].Int == uniqueid);
    }

    /// <summary>A section of the own base, of a visited one, or of a raid's target. Null when that side has none.</summary>
    Json? ShownSide(string section, bool ismine)
    {
        var side =
            TFGrid.IsVisiting ? opponentData
            : ismine ? data
            : pvpData;
        return side?[section] is { Exists: true } found ? found : null;
    }
}
