namespace Foothold.Client;

/// <summary>A rectangle of the field's cells, from its first to its last.</summary>
readonly record struct CellRange(int FromX, int FromZ, int ToX, int ToZ)
{
    static bool[,] Taken => VillageMain.instance!.buildingGrids;

    public bool IsInField => FromX >= 0 && FromZ >= 0 && ToX < TFGrid.mapWidth && ToZ < TFGrid.mapHeight;

    /// <summary>Nothing stands here. What stands on the own cell doesn't count.</summary>
    public bool IsFreeBut(int ownX, int ownZ)
    {
        for (var x = FromX; x <= ToX; x++)
        for (var z = FromZ; z <= ToZ; z++)
            if (Taken[x, z] && (x != ownX || z != ownZ))
                return false;
        return true;
    }

    public bool IsFree => IsFreeBut(-1, -1);

    /// <summary>What lies outside of the field belongs to nobody.</summary>
    public void Mark(bool isTaken)
    {
        for (var x = Math.Max(0, FromX); x <= Math.Min(TFGrid.mapWidth - 1, ToX); x++)
        for (var z = Math.Max(0, FromZ); z <= Math.Min(TFGrid.mapHeight - 1, ToZ); z++)
            Taken[x, z] = isTaken;
    }
}
