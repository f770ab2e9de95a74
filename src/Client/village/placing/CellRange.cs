namespace Foothold.Client;

/// <summary>A rectangle of cells on the field, from the first to the last.</summary>
readonly record struct CellRange(int FromX, int FromZ, int ToX, int ToZ)
{
    static bool[,] Taken => VillageMain.instance!.buildingGrids;

    public bool IsInField => FromX >= 0 && FromZ >= 0 && ToX < TFGrid.mapWidth && ToZ < TFGrid.mapHeight;

    /// <summary>Whether the cells are free. Anything on the building's own cell doesn't count.</summary>
    public bool IsFreeExcept(int ownX, int ownZ)
    {
        for (var x = FromX; x <= ToX; x++)
        for (var z = FromZ; z <= ToZ; z++)
            if (Taken[x, z] && (x != ownX || z != ownZ))
                return false;
        return true;
    }

    public bool IsFree => IsFreeExcept(-1, -1);

    /// <summary>Marks the cells as taken or free. Those outside the field are ignored.</summary>
    public void Mark(bool isTaken)
    {
        for (var x = Math.Max(0, FromX); x <= Math.Min(TFGrid.mapWidth - 1, ToX); x++)
        for (var z = Math.Max(0, FromZ); z <= Math.Min(TFGrid.mapHeight - 1, ToZ); z++)
            Taken[x, z] = isTaken;
    }
}
