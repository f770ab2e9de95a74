namespace Foothold.Client;

public sealed partial class BuildingUnitMake
{
    const int MaxRows = 4;
    const int MaxColumns = 6;

    public Json GetInfo() => Record;

    public SpecBuilding.Info GetSpecInfo() => Building.specBldInfo!;

    public int GetBuildingLevel() => Building.level;

    public bool GetUnderMaking() => Building.underUnitMaking;

    /// <summary>Returns how many more units of a size fit into a building that already holds some.</summary>
    public static int GetAvailableCount(int curUnits, int unitCapacity, int unitSize) =>
        Training.CountThatFits(unitSize, unitCapacity, curUnits);

    /// <summary>The area in which the units of a barracks or plane stand are shown, on the free ground beside the building.</summary>
    public BoxCollider yardBox => field ??= AddYard();

    BoxCollider AddYard()
    {
        var (width, depth) = Building.specBldInfo!.cells;
        // The hangar is behind the barracks, and the next plane beside each plane stand
        var aside = Building.specBldInfo.ex_type == SpecBuilding.exType.BAR ? new Vector3(0, 0, depth) : new(width, 0, 0);
        return new SceneObject("Yard", Object) { LocalPosition = Building.Middle + aside }.Add<BoxCollider>(box =>
        {
            box.Size = new(width, 1, depth);
            box.Enabled = false;
        });
    }

    /// <summary>
    /// Shows the units of a barracks or plane stand, one more in each frame. The server never stations any there: the army consists
    /// of squads, which have a parade ground of their own.
    /// </summary>
    IEnumerator<Wait> FillYard(VillageUnitStats.UnitHolder squad)
    {
        unitIdx = squad.unitSpecId;
        if (squad.originalCount == 0)
            yield break;
        RemoveYardUnits();
        if (TFGrid.GetUnitPrefab(squad.unitSpecId) is not { } template)
            yield break;
        while (yardUnits.Count < squad.count)
        {
            yardUnits.Add(template.Make(yardBox.Object));
            yield return Wait.Frame;
        }
        RepositionYardUnits();
    }

    /// <summary>Arranges the units of a barracks or plane stand in rows. Guards keep their places.</summary>
    public void RepositionYardUnits()
    {
        if (yardUnits.Count == 0 || IsGuardPost)
            return;
        if (!FindBestRowCol(yardUnits.Count, out var perRow, out _))
            perRow = VillageMain.UnitsPerRow(yardBox.Size, yardUnits[0]);
        VillageMain.ArrangeInRows(yardUnits, perRow, rowsApart: 1);
    }

    /// <summary>The flattest complete rectangle that this many units can form. False if there is none.</summary>
    public static bool FindBestRowCol(int count, out int bestCol, out int bestRow)
    {
        bestRow = Enumerable.Range(1, MaxRows).FirstOrDefault(row => count % row == 0 && count / row >= row && count / row <= MaxColumns);
        bestCol = bestRow > 0 ? count / bestRow : 0;
        return bestRow > 0;
    }
}
