using static Foothold.Client.UI_PopupUpgrade;

namespace Foothold.Client;

/// <summary>What else a higher level unlocks: buildings, soldiers, ships, parts.</summary>
static class Unlocks
{
    const int MaxTiles = 10;

    /// <summary>What a building unlocks at a level.</summary>
    public static IEnumerable<AddListItem> AtLevel(SpecBuilding.Info spec, int level) =>
        Buildings(spec, level)
            .Concat(
                spec.ex_type switch
                {
                    SpecBuilding.exType.ACA => Soldiers(SpecUnit.TechType.Academy, level),
                    SpecBuilding.exType.FAC => Soldiers(SpecUnit.TechType.Factory, level),
                    SpecBuilding.exType.HAR => Ships(level),
                    SpecBuilding.exType.PRT => Parts(level),
                    SpecBuilding.exType.SCB => SpyTargets(level),
                    _ => [],
                }
            );

    /// <summary>
    /// What a building unlocks at a level, and also what can be upgraded further then, for players considering that level.
    /// </summary>
    public static IEnumerable<AddListItem> WithUpgrades(SpecBuilding.Info spec, int level) =>
        AtLevel(spec, level)
            .Concat(
                spec.ex_type switch
                {
                    SpecBuilding.exType.ACA => UpgradedSoldiers(SpecUnit.TechType.Academy, level),
                    SpecBuilding.exType.FAC => UpgradedSoldiers(SpecUnit.TechType.Factory, level),
                    SpecBuilding.exType.SYD => UpgradedShips(level),
                    _ => [],
                }
            )
            .Take(MaxTiles);

    /// <summary>What all higher levels unlock, starting with the next level.</summary>
    public static IEnumerable<(AddListItem Item, int Level)> AboveLevel(SpecBuilding.Info spec, int level) =>
        from next in Enumerable.Range(level + 1, Math.Max(0, spec.levelLimit - level))
        from item in AtLevel(spec, next)
        select (item, next);

    static IEnumerable<AddListItem> Buildings(SpecBuilding.Info spec, int level)
    {
        foreach (var row in SpecBuilding.GetAllSpecs())
        {
            var waits = row != spec && row.transbase && row.refId?.Contains(spec.id) == true;
            if (!waits || !IsOurs(row.nation!))
                continue;
            var before = row.MaxCountAt(level - 1);
            var more = row.MaxCountAt(level) - before;
            if (more > 0)
                yield return new(row.id, more, before == 0, PictureNames.Portrait(row, 1), row.name);
        }
    }

    static IEnumerable<AddListItem> Soldiers(SpecUnit.TechType school, int level) =>
        from unit in UnitsOf(school)
        where unit.techBuildingLv[0] == level
        select TileOf(unit);

    static IEnumerable<AddListItem> Ships(int level) =>
        from ship in SpecShip.GetAllSpecs()
        where IsOurs(ship.nation!) && ship.maxLevel[0] == level
        select TileOf(ship);

    static IEnumerable<AddListItem> Parts(int level) =>
        from part in SpecParts.GetSpec()
        where part.ref_lv == level
        select new AddListItem(part.id, 0, true, part.icon_name!, part.name);

    /// <summary>The units and ships whose secrets can be discovered.</summary>
    static IEnumerable<AddListItem> SpyTargets(int level)
    {
        foreach (var target in SpecSpy.GetSpecSpyUnit())
            if (target.spy_lv == level && SpecUnit.GetSpecWithId(target.id) is var unit && IsForeign(unit.nation!))
                yield return TileOf(unit);
        foreach (var target in SpecSpy.GetSpecSpyShip())
            if (target.spy_lv == level && SpecShip.GetSpec(target.id) is var ship && IsForeign(ship.nation!))
                yield return TileOf(ship);
    }

    /// <summary>The units that can learn more. Parts may already have taken some of them further.</summary>
    static IEnumerable<AddListItem> UpgradedSoldiers(SpecUnit.TechType school, int level) =>
        from unit in UnitsOf(school)
        let reach = Reach(unit.techBuildingLv, level)
        where reach > Math.Max(1, UserData.instance!.GetUnitTechLevel(unit.id))
        select TileOf(unit) with
        {
            isNew = false,
            reach = reach,
        };

    static IEnumerable<AddListItem> UpgradedShips(int level) =>
        from ship in SpecShip.GetAllSpecs()
        let reach = IsOurs(ship.nation!) ? Reach(ship.maxLevel, level) : 0
        where reach > 1
        select TileOf(ship) with
        {
            isNew = false,
            reach = reach,
        };

    /// <summary>The highest level of a unit or a ship that this level of its building is enough for.</summary>
    static int Reach(int[] needed, int level) => Array.LastIndexOf(needed, level) + 1;

    static IEnumerable<SpecUnit.Info> UnitsOf(SpecUnit.TechType school) =>
        SpecUnit.GetAllSpecs().Where(unit => unit.techType == school && unit.isCash != 1 && IsOurs(unit.nation!));

    static AddListItem TileOf(SpecUnit.Info unit) => new(unit.id, 0, true, unit.icon!, unit.name);

    static AddListItem TileOf(SpecShip.Info ship) => new(ship.id, 0, true, ship.Icon, ship.name);

    static bool IsOurs(string nation) => TableReader.Fits(nation, UserData.instance!.MyNation());

    static bool IsForeign(string nation) =>
        !nation.Contains('N') && (nation.Contains('C') || !UserData.instance!.MyNation().Contains(nation));

    /// <summary>Shows a tile for each item. Level 0 isn't displayed.</summary>
    /// <returns>False if there is nothing to show.</returns>
    public static bool Show(IEnumerable<(AddListItem Item, int Level)> items, SceneObject grid)
    {
        TFUtil.DestroyChildren(grid);
        foreach (var (item, level) in items)
        {
            var tile = qz_bundlemanager.GetSafePrefab("UI New/AddedObjectItem")!.Make<qz_upgradeaddeditem>(grid);
            tile.SetData(item.icon, item.refCount, item.isNew, level);
            if (item.reach > 0)
                tile.SetReach(item.reach);
            tile.SetName(Lang.Get(item.name));
        }
        return grid.Children.Count > 0;
    }
}
