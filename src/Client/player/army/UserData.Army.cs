namespace Foothold.Client;

/// <summary>Queries about units: how far they have been researched, and which ones exist.</summary>
public sealed partial class UserData
{
    /// <summary>How many units and ships could be upgraded right now.</summary>
    public sealed class UnitUpgradeCount
    {
        public int academy;
        public int factory;
        public int ship;

        public void Set(int _a, int _f, int _s)
        {
            academy = _a;
            factory = _f;
            ship = _s;
        }
    }

    public Json MyTechUnit() => data!.Units;

    Json? TechOf(int id) => data!.Units.FirstOrDefault(tech => tech.UnitType == id);

    public int GetUnitTechLevel(int id) => TechOf(id)?.TechLevel ?? 0;

    public Json? GetUnitTechRow(int id)
    {
        var row = TechOf(id);
        Log.Debug($"{row}");
        return row;
    }

    public bool CheckUnitUpgradable(SpecUnit.Info _unit, bool isResource = false)
    {
        var level = GetUnitTechLevel(_unit.id);
        if (level >= _unit.maxLevel)
        {
            Log.Debug("<color=blue> max lv</color>");
            return false;
        }
        if (isResource && !Res.Holds([_unit.researchCost[level]]))
        {
            Log.Debug("<color=blue> resource low</color>");
            return false;
        }
        // The next level is already being researched
        if (WorkProgress.Of(ActState.Research, _unit.id) is not null)
            return false;
        return CheckParts(_unit, level);
    }

    public bool CheckParts(SpecUnit.Info _info, int _lv) => HasParts(_info.needPartsId, _info.partsNumbers, _lv);

    /// <summary>
    /// Whether the player has enough of both parts for a step. A part without a row or without counts isn't required.
    /// </summary>
    bool HasParts(int[] ids, Dictionary<int, int[]> counts, int step)
    {
        for (var slot = 0; slot < Math.Min(2, ids.Length); slot++)
        {
            var part = ids[slot];
            if (part < 0 || part >= SpecParts.GetSpec().Length || !counts.TryGetValue(slot, out var needed))
                continue;
            if (PartsHeld(part) < needed.At(step))
                return false;
        }
        return true;
    }

    public UnitUpgradeCount GetUnitUpgradable() => GetUnitUpgradable("A");

    /// <param name="nation">"A" for all nations.</param>
    public UnitUpgradeCount GetUnitUpgradable(string nation)
    {
        var count = new UnitUpgradeCount();
        count.Set(
            Count(SpecUnit.TechType.Academy),
            Count(SpecUnit.TechType.Factory),
            GetShipData(nation).Count(ship => CheckShipUpgradable(ship))
        );
        return count;

        int Count(SpecUnit.TechType kind) =>
            GetUnitData(nation, kind).Count(unit => TechOf(unit.id) is not null && CheckUnitUpgradable(unit));
    }

    /// <param name="_nationType">"A" for all nations.</param>
    public List<SpecUnit.Info> GetUnitData(string _nationType, SpecUnit.TechType _unitType) =>
        [
            .. SpecUnit
                .GetAllSpecs()
                .Where(unit => unit.techType == _unitType && (_nationType == "A" || unit.nation == _nationType))
                .OrderBy(unit => unit.lstOrder),
        ];

    public Json MySpyTech() => data!.SpyFiles;

    public Json? GetSpyTech(int _id, int _type) => data!.SpyFiles.FirstOrDefault(spy => spy.SpyTarget == _id && spy.SpyTargetKind == _type);

    /// <summary>Whether everything about a unit is known: the player's nation has it, or agents have found out.</summary>
    public bool IsRevealed(SpecUnit.Info unit) => IsRevealed(unit.nation!, unit.id, 1);

    public bool IsRevealed(SpecShip.Info ship) => IsRevealed(ship.nation!, ship.id, 2);

    bool IsRevealed(string nation, int id, int type) =>
        MyNation().Contains(nation, StringComparison.Ordinal) || Dossier.IsComplete(GetSpyTech(id, type));
}
