namespace Foothold.Client;

/// <summary>The values of a unit or a ship, today and at the next level, with what equipment adds to them. They are those that fight.</summary>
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
        (stats.Spacing, statparent) = (new(42, 0), stats.Object);
    }

    void ShowStats(SpecShip.Info ship, int level)
    {
        TFUtil.DestroyChildren(statparent);
        var (now, next) = (SpecBuilding.Info.At(ship.energy, level - 1), HasNext(level, ship.levelLimit) ? ship.energy[level] : 0);
        foreach (var item in qz_infoSetter.shipInfo.GetValueOrDefault(ship.id)?.statusList ?? [])
            if (item.parameter == "energy") CheckStatAndAddStatinfo(Lang.Get(item.string_tag), now, next, "", item.icon).SetBar((float)now / ship.energy[^1], (float)next / ship.energy[^1]);
    }

    void ShowStats(SpecUnit.Info unit, int level)
    {
        TFUtil.DestroyChildren(statparent);
        var worn = VillageUnitStats.GetUnitEquipStat(unit.id, true);
        foreach (var fact in UnitFact.Of(unit, worn))
        {
            var (now, next) = (fact.At(level), HasNext(level, unit.maxLevel) ? fact.At(level + 1) : fact.At(level));
            var row = CheckStatAndAddStatinfo(fact.Name, fact.Show(now), next == now ? "" : fact.Show(next), fact.Bonus, fact.Icon);
            row.SetBar(fact.Length(now), fact.Length(next));
            if (fact.IsPrice) row.ShowAsPrice();
        }
        // Whoever wears much has more to tell in the same room
        stats.Cell = new(0, Math.Min(StatHigh, rows * StatHigh / MathF.Ceiling((float)statparent.Children.Count / stats.Columns)));
        leverage!.Show(UnitFact.Against(unit, worn));
    }

    /// <summary>What the player doesn't have yet isn't compared with its second level.</summary>
    static bool HasNext(int level, int highest) => level >= 1 && level < highest;

    qz_upgradestatitem CheckStatAndAddStatinfo(string label, int current, int next, string worn, string icon)
    {
        var row = qz_upgradestatitem.InUnits.Make<qz_upgradestatitem>(statparent);
        row.SetData(label, current, next, worn, icon);
        return row;
    }

    qz_upgradestatitem CheckStatAndAddStatinfo(string label, string current, string next, string worn, string icon)
    {
        var row = qz_upgradestatitem.InUnits.Make<qz_upgradestatitem>(statparent);
        row.SetData(label, current, next, worn, icon);
        return row;
    }
}
