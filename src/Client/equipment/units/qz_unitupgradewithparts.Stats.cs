namespace Foothold.Client;

/// <summary>
/// The values of a unit or a ship, today and at the next level, with what equipment adds to them. They are those that fight.
/// </summary>
public sealed partial class qz_unitupgradewithparts
{
    const float StatHigh = 66;

    public SceneObject statparent = null!;
    Leverage? leverage;
    Grid stats = null!;
    int rows;

    void BuildStats(Box side, float top, int rows, int columns)
    {
        this.rows = rows;
        stats = side.Grid(0, StatHigh, 0, columns, "Stats").AtTop(top, rows * StatHigh);
        stats.Spacing = new(42, 0);
        statparent = stats.Object;
        stats.Taught("UNIT_VALUES");
    }

    void ShowStats(SpecShip.Info ship, int level) => ShowAll(ShipFact.Of(ship), level, ship.levelLimit);

    void ShowStats(SpecUnit.Info unit, int level)
    {
        var worn = VillageUnitStats.GetUnitEquipStat(unit.id);
        ShowAll(UnitFact.Of(unit, worn), level, unit.maxLevel);
        // Equipment can add rows. All of them share the same room
        stats.Cell = new(0, Math.Min(StatHigh, rows * StatHigh / MathF.Ceiling((float)statparent.Children.Count / stats.Columns)));
        leverage!.Show(UnitFact.Against(unit, worn));
    }

    void ShowAll(IEnumerable<Fact> facts, int level, int highest)
    {
        TFUtil.DestroyChildren(statparent);
        // What the player doesn't have yet isn't compared with its second level
        foreach (var fact in facts)
            CheckStatAndAddStatinfo(fact, level, level >= 1 && level < highest);
    }

    void CheckStatAndAddStatinfo(Fact fact, int level, bool isUpgrade) =>
        qz_upgradestatitem.InUnits.Make<qz_upgradestatitem>(statparent).Show(fact, level, isUpgrade);
}
