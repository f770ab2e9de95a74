using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>Other forms of UserData's queries, which no window uses.</summary>
public sealed partial class UserData
{
    /// <summary>Names of the result codes, for explaining an answer.</summary>
    public static readonly FrozenDictionary<int, string> data_result = Enum.GetValues<ResultCode>()
        .ToFrozenDictionary(code => (int)code, code => $"{code}");

    public static ChatManager? chatManager => instance.OrNull()?.Get<ChatManager>();

    public UserData GetInst() => this;

    /// <summary>
    /// The first element of a section whose key has exactly this value. The search ends at an element without the key.
    /// </summary>
    public static Json? StaticGetDataArr(string table, string mainKey, string findValue) =>
        StaticGetData(table)?.TakeWhile(element => element.Has(mainKey)).FirstOrDefault(element => element[mainKey].Text == findValue);

    /// <summary>The level of the first of these kinds that the player owns.</summary>
    public int GetRefId(SpecBuilding.exType[] kinds) => kinds.Where(refId.ContainsKey).Select(GetRefId).FirstOrDefault();

    public SceneObject? GetExTypeBuilding(SpecBuilding.exType _exType) => GetExTypeBuildingSc(_exType)?.Object;

    public bool CheckUnitUpgradable(int _unitid) => CheckUnitUpgradable(SpecUnit.GetSpecWithId(_unitid));

    /// <param name="_nationType">"A" for all nations, the player's own first.</param>
    /// <param name="_unitType">NULL for all of a nation's units.</param>
    public List<SpecUnit.Info> GetUnitData_Back(string _nationType, SpecUnit.TechType _unitType) =>
        _nationType == "A"
            ? [.. GetUnitData("A", _unitType).OrderBy(unit => unit.nation != MyNation())]
            : [.. SpecUnit.GetAllSpecs().Where(unit => unit.nation == _nationType && (_unitType < 0 || unit.techType == _unitType))];

    public List<Json> MyCompleteSpyTech() => [.. MySpyTech().Where(Dossier.IsComplete)];

    public int GetSkillsLv(string _id) => GetSkillsLv(SpecSkill.GetIdWithUniqueId(_id));

    public double GetUserShieldEndTime() => shield_end_time;

    public Json GetScv()
    {
        var builders = data!["engineer"];
        Log.Debug($"{builders}");
        return builders;
    }

    public void MakeUnitDeck(object _data) { }

    /// <summary>Removes a fallen guard from a post.</summary>
    public void UnitDead(int bd_idx)
    {
        if (GetBuildingByIdx(bd_idx) is { } record)
            record.GarrisonSize--;
    }

    /// <summary>Creates the record of a building that the server doesn't know yet.</summary>
    public Json CreateBuildingInfo(int spec_bld_id)
    {
        var record = Json.Parse($$"""{ "bd_idx": -1, "spec_bld_id": {{spec_bld_id}} }""");
        data!.Buildings.Add(record);
        return record;
    }
}
