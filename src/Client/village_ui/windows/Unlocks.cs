using static Foothold.Client.UI_PopupUpgrade;

namespace Foothold.Client;

/// <summary>What else a higher level opens: buildings, soldiers, ships, parts.</summary>
static class Unlocks
{
    const int MostTiles = 10;

    /// <summary>Of this building at this level.</summary>
    public static IEnumerable<AddListItem> Of(SpecBuilding.Info spec, int level)
    {
        foreach (var row in SpecBuilding.GetAllSpecs())
        {
            if (
                row == spec
                || !row.transbase
                || row.refId?.Contains(spec.id) != true
                || row.refCount.Length < level
                || !IsOurs(row.nation!)
            )
                continue;
            var before = level > 1 ? row.refCount[level - 2] : 0;
            var after = row.refCount[level - 1];
            if (after > before)
                yield return new(row.id, after - before, before == 0, Looks.Portrait(row, 1), row.name);
        }
        if (spec.ex_type is SpecBuilding.exType.ACA or SpecBuilding.exType.FAC)
        {
            var kind = spec.ex_type == SpecBuilding.exType.ACA ? SpecUnit.TechType.Academy : SpecUnit.TechType.Factory;
            foreach (var unit in SpecUnit.GetAllSpecs())
                if (unit.techType == kind && unit.isCash != 1 && IsOurs(unit.nation!) && unit.techBuildingLv[0] == level)
                    yield return new(unit.id, 0, true, unit.icon!, unit.name);
        }
        if (spec.ex_type == SpecBuilding.exType.HAR)
            foreach (var ship in SpecShip.GetAllSpecs())
                if (IsOurs(ship.nation!) && ship.maxLevel[0] == level)
                    yield return new(ship.id, 0, true, ship.Icon, ship.name);
        if (spec.ex_type == SpecBuilding.exType.PRT)
            foreach (var part in SpecParts.GetSpec())
                if (part.ref_lv == level)
                    yield return new(part.id, 0, true, part.icon_name!, part.name);
        if (spec.ex_type != SpecBuilding.exType.SCB)
            yield break;
        foreach (var target in SpecSpy.GetSpecSpyUnit())
            if (target.spy_lv == level && SpecUnit.GetSpecWithId(target.id) is var unit && IsForeign(unit.nation!))
                yield return new(unit.id, 0, true, unit.icon!, unit.name);
        foreach (var target in SpecSpy.GetSpecSpyShip())
            if (target.spy_lv == level && SpecShip.GetSpec(target.id) is var ship && IsForeign(ship.nation!))
                yield return new(ship.id, 0, true, ship.Icon, ship.name);
    }

    /// <summary>The same for whoever thinks about building that level: also who can become better with it.</summary>
    public static IEnumerable<AddListItem> For(SpecBuilding.Info spec, int level) =>
        Of(spec, level).Concat(Raised(spec, level)).Take(MostTiles);

    static IEnumerable<AddListItem> Raised(SpecBuilding.Info spec, int level)
    {
        if (spec.ex_type is SpecBuilding.exType.ACA or SpecBuilding.exType.FAC)
        {
            var kind = spec.ex_type == SpecBuilding.exType.ACA ? SpecUnit.TechType.Academy : SpecUnit.TechType.Factory;
            foreach (var unit in SpecUnit.GetAllSpecs())
                if (unit.techType == kind && unit.isCash != 1 && IsOurs(unit.nation!) && Reach(unit.techBuildingLv) is > 1 and var reach)
                    yield return new(unit.id, 0, false, unit.icon!, unit.name, reach);
        }
        else if (spec.ex_type == SpecBuilding.exType.SYD)
            foreach (var ship in SpecShip.GetAllSpecs())
                if (IsOurs(ship.nation!) && Reach(ship.maxLevel) is > 1 and var reach)
                    yield return new(ship.id, 0, false, ship.Icon, ship.name, reach);

        // The highest level that asks for just this one
        int Reach(int[] needed) => Array.LastIndexOf(needed, level) + 1;
    }

    static bool IsOurs(string nation) => !nation.Contains('N') && (nation.Contains('C') || nation.Contains(UserData.instance!.MyNation()));

    static bool IsForeign(string nation) =>
        !nation.Contains('N') && (nation.Contains('C') || !UserData.instance!.MyNation().Contains(nation));

    /// <summary>What all levels above this one open, the next first.</summary>
    public static IEnumerable<(AddListItem Item, int Level)> Above(SpecBuilding.Info spec, int level) =>
        from next in Enumerable.Range(level + 1, Math.Max(0, spec.levelLimit - level))
        from item in Of(spec, next)
        select (item, next);

    /// <summary>A tile for each. Level 0 stays unsaid.</summary>
    /// <returns>False when there is nothing to show.</returns>
    public static bool Show(IEnumerable<(AddListItem Item, int Level)> items, SceneObject grid)
    {
        TFUtil.DestroyChildren(grid);
        var any = false;
        foreach (var (item, level) in items)
        {
            var tile = qz_bundlemanager.GetSafePrefab("UI New/AddedObjectItem")!.Make<qz_upgradeaddeditem>(grid);
            tile.SetData(item.icon, item.refCount, item.isNew, level);
            if (item.reach > 0)
                tile.SetReach(item.reach);
            tile.SetName(Lang.Get(item.name));
            any = true;
        }
        return any;
    }
}
