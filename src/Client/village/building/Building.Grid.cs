namespace Foothold.Client;

/// <summary>The cells that a building occupies.</summary>
public sealed partial class Building
{
    /// <summary>The building's origin: the cell that its record names.</summary>
    public int gridPosX;
    public int gridPosZ;

    /// <summary>Whether the building occupies no cells, because it has a fixed place outside the field.</summary>
    bool HasNoCells =>
        specBldInfo!.id is BuildingId.Shipyard or BuildingId.PatrolPier
        || specBldInfo.ex_type is SpecBuilding.exType.TRN or SpecBuilding.exType.AHA;

    CellRange CellsAt(int x, int z) =>
        new(x + RoundToCell(boundMin.X), z + RoundToCell(boundMin.Y), x + RoundToCell(boundMax.X), z + RoundToCell(boundMax.Y));

    static int RoundToCell(float number) => (int)MathF.Round(number, MidpointRounding.ToEven);

    public void SetBoundingGrids() => SetBoundingGrids(new(gridPosX, 0, gridPosZ), true, false);

    void FreeCells() => SetBoundingGrids(new(gridPosX, 0, gridPosZ), false, false);

    public bool SetBoundingGrids(Vector3 buildingPos, bool occupyState, bool strictMode)
    {
        if (!HasNoCells)
            CellsAt(RoundToCell(buildingPos.X), RoundToCell(buildingPos.Z)).Mark(occupyState);
        return true;
    }

    public bool GetBuildingPlaceable() => Fits(gridPosX, gridPosZ);

    bool Fits(int x, int z)
    {
        var cells = CellsAt(x, z);
        return cells.IsInField && cells.IsFree;
    }

    /// <summary>Whether another form of the building would fit here.</summary>
    public bool HasRoomFor(SpecBuilding.Info form)
    {
        var cells = form.cells;
        int[] boundary = [cells.LowX, cells.LowZ, cells.LowX + cells.Width - 1, cells.LowZ + cells.Depth - 1];
        return CheckGrid_Temp(gridPosX, gridPosZ, boundary);
    }

    /// <summary>Checks whether the cells are free. The building's own cells count as free.</summary>
    /// <param name="boundary">The first and the last cell, relative to this one.</param>
    public static bool CheckGrid_Temp(int x, int y, int[] boundary)
    {
        var cells = new CellRange(x + boundary[0], y + boundary[1], x + boundary[2], y + boundary[3]);
        return cells.IsInField && cells.IsFreeExcept(x, y);
    }

    /// <summary>Lifts a new building onto the free place closest to the centre of the screen, or to another object.</summary>
    public bool FindAvailableGrid(SceneObject? _fixPosition)
    {
        var near = (_fixPosition ?? villCamera!.cameraPivot).Position;
        var nearest = float.MaxValue;
        for (var x = 0; x < TFGrid.mapWidth; x++)
        for (var z = 0; z < TFGrid.mapHeight; z++)
        {
            var distance = new Vector2(x - near.X, z - near.Z).Length();
            if (distance >= nearest || !Fits(x, z))
                continue;
            nearest = distance;
            gridPosX = x;
            gridPosZ = z;
        }
        if (nearest == float.MaxValue)
            return false;
        Object.Position = new(gridPosX, prevPos.Y, gridPosZ);
        LiftBuilding(false);
        return true;
    }

    /// <summary>
    /// The place for the next piece of a row: at a free end of this one. If something stands at both, the row has to go on beside it.
    /// </summary>
    internal Vector3 NextInRow
    {
        get
        {
            var cells = specBldInfo!.cells;
            var (stepX, stepZ) = cells.Width > cells.Depth ? (cells.Width, 0) : (0, cells.Depth);
            if (Fits(gridPosX + stepX, gridPosZ + stepZ))
                return new(gridPosX + stepX, 0, gridPosZ + stepZ);
            return Fits(gridPosX - stepX, gridPosZ - stepZ) ? new(gridPosX - stepX, 0, gridPosZ - stepZ) : Object.Position;
        }
    }

    public void ForcePosition(Vector3 forcePosition)
    {
        gridPosX = (int)forcePosition.X;
        gridPosZ = (int)forcePosition.Z;
        Object.Position = forcePosition;
    }
}
