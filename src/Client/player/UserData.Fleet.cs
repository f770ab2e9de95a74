namespace Foothold.Client;

/// <summary>
/// Questions about ships, the fleet and its skills. Screens for buildings show
/// ships, too, so a ship is handed out as a building's record.
/// </summary>
public sealed partial class UserData
{
    public sealed class MyshipSkills
    {
        public SpecSkill.Info info = null!;
        public int lv;
        public int shipId;
    }

    static readonly string[] sharedWithShip =
    [
        "slot_1",
        "slot_2",
        "slot_3",
        "slot_4",
        "slot_5",
        "slot_6",
        "base_open_slot",
        "add_open_slot",
        "clan_supply_s_dt",
        "clan_supply_e_dt",
    ];

    /// <summary>What the last GetShipSkills found.</summary>
    public Dictionary<int, MyshipSkills> shipSkills = [];

    public Json MyShip() => data!["ship"];

    public Json? MyShip(int _id, bool isVisit = false)
    {
        var intro = qz_tutorialmanager.playIntro;
        var source = intro ? qz_tutorialdata.instance?.introMyShip : (isVisit ? opponentData : data)?["ship"];
        if (source?.FirstOrDefault(one => one["spec_ship_id"].Int == _id) is not { } ship)
        {
            if (!intro)
                Log.Debug($"    내 함선 목록에 없음 id {_id}");
            return null;
        }
        var record = Json.NewObject();
        record["bd_idx"] = -1;
        record["spec_bld_id"] = ship["spec_ship_id"].Int;
        record["lv"] = ship["lv"].Int;
        if (!intro)
        {
            record["act_state"] = ship["act_state"].Int;
            record["act_start"] = ship["act_start"].Int;
        }
        record["act_end"] = ship["act_end"].Int;
        record["act_spec_id"] = ship["spec_ship_id"].Int;
        record["act_lv"] = ship["act_lv"].Int;
        record["act_cnt"] = 0;
        foreach (var field in sharedWithShip)
            if (ship.Has(field))
                record[field] = ship[field];
        return record;
    }

    public int GetMyShipLevel(int _id, bool isVisit = false) => MyShip(_id, isVisit)?["lv"].Int ?? -1;

    public bool CheckShipUpgradable(SpecShip.Info _info, bool isResource = false)
    {
        if (MyShip(_info.id)?["lv"].Int is not (> 0 and var level))
            return false;
        if (level >= _info.levelLimit)
        {
            Log.Debug("The ship has its highest level");
            return false;
        }
        // The server asks the shipyard, too
        if (GetRefId(SpecBuilding.exType.SYD) < _info.maxLevel.At(level))
            return false;
        if (
            isResource
            && (
                Res.resource[1] < _info.priceIron[level]
                || Res.resource[2] < _info.priceGas[level]
                || Res.resource[3] < _info.priceTitanium[level]
            )
        )
            return false;
        return HasParts(_info.needPartsId, _info.partsNumbers, level);
    }

    public List<SpecShip.Info> GetShipData(string _nationType) =>
        [.. SpecShip.GetAllSpecs().Where(ship => _nationType.Contains('A') || ship.nation == _nationType)];

    public int[] MyShipArrange(bool isVisit = false) =>
        [.. Enumerable.Range(0, SpecShip.dockCount).Select(slot => (isVisit ? opponentData : data)!["ship_arrange"][$"slot{slot}"].Int)];

    public int GetTotalShipEnergy() =>
        ShipsOf(qz_tutorialmanager.playIntro ? qz_tutorialdata.instance!.introShipArrange : MyShipArrange())
            .Sum(ship => ship.Record["lv"].Int is > 0 and var level ? SpecShip.GetSpecWithId(ship.Id).Energy(level) : 0);

    IEnumerable<(int Id, Json Record)> ShipsOf(int[] fleet)
    {
        foreach (var id in fleet)
            if (id >= 0 && MyShip(id) is { } ship)
                yield return (id, ship);
    }

    public Json GetSkills(bool isVisit) => (isVisit ? opponentData : data)!["ship_v2_skill"];

    public int GetSkillsLv(int _id) => GetSkills(false)[$"s{_id}"].Int;

    public int GetSkillsLv(string _id) => GetSkillsLv(SpecSkill.GetIdWithUniqueId(_id));

    public Json GetSkillParts() => data!["ship_v2_skill_parts"];

    /// <summary>What the fleet can do; a skill of several ships belongs to the first one.</summary>
    public Dictionary<int, MyshipSkills> GetShipSkills()
    {
        var fleet = MyShipArrange();
        if (qz_tutorialmanager.playIntro && qz_tutorialdata.instance is { } tutorial)
        {
            tutorial.SetShips();
            fleet = tutorial.introShipArrange;
        }
        shipSkills = [];
        foreach (var (id, ship) in ShipsOf(fleet))
        foreach (var skill in SkillsOf(ship))
            shipSkills.TryAdd(
                skill.id,
                new()
                {
                    info = skill,
                    lv = GetSkillsLv(skill.id),
                    shipId = id,
                }
            );
        return shipSkills;
    }

    /// <summary>What a ship has in its places for skills.</summary>
    internal static IEnumerable<SpecSkill.Info> SkillsOf(Json? ship)
    {
        for (var slot = 1; slot <= 6; slot++)
            if (SpecSkill.GetIdWithUniqueIdInfo(ship?[$"slot_{slot}"].Text ?? "") is { } skill)
                yield return skill;
    }

    /// <summary>
    /// What a ship can do from one of its places, counted from 0: its own
    /// skill, or the one that the player has given to it.
    /// </summary>
    internal static SpecSkill.Info? SkillAt(int place, SpecShip.Info row, Json? ship) =>
        SpecSkill.GetIdWithUniqueIdInfo(
            row.skills[place] is not SpecSkill.SkillType.NONE and var own ? $"{own}" : ship?[$"slot_{place + 1}"].Text ?? ""
        );

    public void SettingFirstShip(int _id)
    {
        Log.Debug($"<color=red> SettingFirstShip {_id} </color>");
        if (Array.FindIndex(MyShipArrange(), ship => ship < 0) is >= 0 and var slot)
            SetShipArrange(slot, _id, answer => SetShipArrange(answer.data["upd_ship_arrange"]));
    }

    public void SetCancelShip(Json info)
    {
        TakeShip(data!["ship"], info, withLevel: false);
        if (changedData!["ship"].FirstOrDefault(ship => ship["spec_ship_id"].Int == info["spec_bld_id"].Int) is { } change)
            changedData["ship"].Remove(change);
    }

    public void SaveChangeShip(Json info)
    {
        TakeShip(data!["ship"], info, withLevel: true);
        if (TakeShip(changedData!["ship"], info, withLevel: true))
            return;
        var change = Json.NewObject();
        change["spec_ship_id"] = info["spec_bld_id"].Int;
        change["lv"] = 0;
        changedData["ship"].Add(change);
        TakeShip(changedData["ship"], info, withLevel: true);
    }

    static bool TakeShip(Json ships, Json info, bool withLevel)
    {
        var found = false;
        foreach (var ship in ships.Where(ship => ship["spec_ship_id"].Int == info["spec_bld_id"].Int))
        {
            found = true;
            ship["act_state"] = info["act_state"].Int;
            ship["act_start"] = info["act_start"].Double;
            ship["act_end"] = info["act_end"].Double;
            ship["act_lv"] = info["act_lv"].Int;
            if (withLevel)
                ship["lv"] = info["lv"].Int;
        }
        return found;
    }
}
