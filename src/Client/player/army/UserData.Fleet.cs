namespace Foothold.Client;

/// <summary>
/// Queries about ships, the fleet and its skills. The screens for buildings also show ships, so a ship is returned in the form of a
/// building's record.
/// </summary>
public sealed partial class UserData
{
    /// <summary>A skill of the fleet.</summary>
    public sealed class MyshipSkills
    {
        public SpecSkill.Info info = null!;
        public int lv;

        /// <summary>The first ship that has the skill.</summary>
        public int shipId;
    }

    // csharpier-ignore
    static readonly string[] sharedWithShip =
    [
        "slot_1", "slot_2", "slot_3", "slot_4", "slot_5", "slot_6",
        "base_open_slot", "add_open_slot", "clan_supply_s_dt", "clan_supply_e_dt",
    ];

    /// <summary>The result of the last call to GetShipSkills.</summary>
    public Dictionary<int, MyshipSkills> shipSkills = [];

    public Json MyShip() => data!["ship"];

    public Json? MyShip(int _id, bool isVisit = false)
    {
        var intro = qz_tutorialmanager.playIntro;
        var ships = intro ? qz_tutorialdata.instance?.introMyShip : (isVisit ? opponentData : data)?["ship"];
        if (ships?.FirstOrDefault(one => one.ShipType == _id) is not { } ship)
        {
            if (!intro)
                Log.Debug($"    내 함선 목록에 없음 id {_id}");
            return null;
        }
        var record = Json.NewObject();
        record.UniqueId = -1;
        record.BuildingType = ship.ShipType;
        record.Level = ship.Level;
        if (!intro)
        {
            record.ActionState = ship.ActionState;
            record.ActionStart = ship.ActionStart;
        }
        record.ActionEnd = ship.ActionEnd;
        record.ActionTarget = ship.ShipType;
        record.ActionLevel = ship.ActionLevel;
        record.ActionCount = 0;
        foreach (var field in sharedWithShip)
            if (ship.Has(field))
                record[field] = ship[field];
        return record;
    }

    public int GetMyShipLevel(int _id, bool isVisit = false) => MyShip(_id, isVisit)?.Level ?? -1;

    public bool CheckShipUpgradable(SpecShip.Info _info, bool isResource = false)
    {
        var level = GetMyShipLevel(_info.id);
        if (level < 1)
            return false;
        if (level >= _info.levelLimit)
        {
            Log.Debug("The ship has its highest level");
            return false;
        }
        // The shipyard's level limits the ships' levels
        if (GetRefId(SpecBuilding.exType.SYD) < _info.maxLevel.At(level))
            return false;
        if (isResource && !Res.Holds(_info.StepPrice(level)))
            return false;
        return HasParts(_info.needPartsId, _info.partsNumbers, level);
    }

    public List<SpecShip.Info> GetShipData(string _nationType) =>
        [.. SpecShip.GetAllSpecs().Where(ship => _nationType.Contains('A') || ship.nation == _nationType)];

    /// <summary>The ship in each berth; -1 for an empty berth.</summary>
    public int[] MyShipArrange(bool isVisit = false)
    {
        var berths = (isVisit ? opponentData : data)!.Berths;
        return [.. Enumerable.Range(0, SpecShip.dockCount).Select(slot => berths[$"slot{slot}"].Int)];
    }

    /// <summary>
    /// Sets the fleet from an answer. An answer without a fleet must change nothing: its missing numbers would be read as 0, which
    /// is a real ship.
    /// </summary>
    public void SetShipArrange(Json fleet)
    {
        if (!fleet.Exists)
            return;
        for (var slot = 0; slot < SpecShip.dockCount; slot++)
            data!.Berths[$"slot{slot}"] = fleet[$"slot{slot}"].Int;
        TFGrid.instance.OrNull()?.SetShipPosition();
    }

    public int GetTotalShipEnergy()
    {
        var fleet = qz_tutorialmanager.playIntro ? qz_tutorialdata.instance!.introShipArrange : MyShipArrange();
        var energy = 0;
        foreach (var (id, ship) in ShipsOf(fleet))
            if (ship.Level > 0)
                energy += SpecShip.GetSpecWithId(id).Energy(ship.Level);
        return energy;
    }

    IEnumerable<(int Id, Json Record)> ShipsOf(int[] fleet)
    {
        foreach (var id in fleet)
            if (id >= 0 && MyShip(id) is { } ship)
                yield return (id, ship);
    }

    public Json GetSkills(bool isVisit) => (isVisit ? opponentData : data)!.SkillLevels;

    public int GetSkillsLv(int _id) => GetSkills(false)[$"s{_id}"].Int;

    public Json GetSkillParts() => data!["ship_v2_skill_parts"];

    /// <summary>Whether there are enough parts for a skill's next level.</summary>
    public bool CanUpgrade(SpecSkill.Info skill)
    {
        var level = GetSkillsLv(skill.id);
        var hasNext = level < skill.maxLevel && level < skill.numofparts.Length;
        return hasNext && Held(new(GoodsKind.SkillParts, skill.id)) >= skill.numofparts[level];
    }

    /// <summary>The fleet's skills; if several ships have one, it is assigned to the first.</summary>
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
        {
            var known = new MyshipSkills
            {
                info = skill,
                lv = GetSkillsLv(skill.id),
                shipId = id,
            };
            shipSkills.TryAdd(skill.id, known);
        }
        return shipSkills;
    }

    /// <summary>The skills in a ship's slots.</summary>
    internal static IEnumerable<SpecSkill.Info> SkillsOf(Json? ship)
    {
        for (var slot = 1; slot <= 6; slot++)
            if (SpecSkill.GetIdWithUniqueIdInfo(ship?[$"slot_{slot}"].Text ?? "") is { } skill)
                yield return skill;
    }

    /// <summary>The skill in one of a ship's slots, counted from 0: its own, or the one assigned by the player.</summary>
    internal static SpecSkill.Info? SkillAt(int place, SpecShip.Info row, Json? ship)
    {
        var own = row.skills[place];
        var skill = own == SpecSkill.SkillType.NONE ? ship?[$"slot_{place + 1}"].Text : $"{own}";
        return SpecSkill.GetIdWithUniqueIdInfo(skill ?? "");
    }
}
