namespace Foothold.Client;

/// <summary>
/// The values of a unit or a ship, now and at the next level, with what equipment adds. These are the numbers used in battle.
/// </summary>
public sealed partial class qz_unitupgradewithparts
{
    const float StatHeight = 66;

    public SceneObject statparent = null!;
    DamageModifiers? leverage;
    Grid stats = null!;
    int rows;

    void BuildStats(Box side, float top, int rows, int columns)
    {
        this.rows = rows;
        stats = side.Grid(0, StatHeight, 0, columns, "Stats").AtTop(top, rows * StatHeight);
        stats.Spacing = new(42, 0);
        statparent = stats.Object;
        stats.Taught("UNIT_VALUES");
    }

    void ShowStats(SpecShip.Info ship, int level) => ShowAll(ShipFact.Of(ship), level, ship.levelLimit);

    void ShowStats(SpecUnit.Info unit, int level)
    {
        ShowAll(UnitFact.Of(unit, VillageUnitStats.GetUnitEquipStat(unit.id)), level, unit.maxLevel);
        // Equipment can add rows. All of them share the same space
        stats.Cell = new(0, Math.Min(StatHeight, rows * StatHeight / MathF.Ceiling((float)statparent.Children.Count / stats.Columns)));
        UpdateLeverageInfo();
    }

    /// <summary>Shows which targets the unit is strong or weak against.</summary>
    public void UpdateLeverageInfo() =>
        leverage?.Show(UnitFact.Against(openedDataSpec!, VillageUnitStats.GetUnitEquipStat(openedDataSpec!.id)));

    void ShowAll(IEnumerable<Fact> facts, int level, int highest)
    {
        TFUtil.DestroyChildren(statparent);
        // Something the player doesn't have yet isn't compared with its second level
        foreach (var fact in facts)
            CheckStatAndAddStatinfo(fact, level, level >= 1 && level < highest);
    }

    void CheckStatAndAddStatinfo(Fact fact, int level, bool isUpgrade) => AddRow().Show(fact, level, isUpgrade);

    qz_upgradestatitem AddRow() => qz_upgradestatitem.InUnits.Make<qz_upgradestatitem>(statparent);
}
