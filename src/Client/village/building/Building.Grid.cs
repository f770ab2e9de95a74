namespace Foothold.Client;

/// <summary>Which cells a building takes.</summary>
public sealed partial class Building
{
    /// <summary>These have places of their own outside the field.</summary>
    bool HasNoCells => specBldInfo!.id is 9 or 10 || specBldInfo.ex_type is SpecBuilding.exType.TRN or SpecBuilding.exType.AHA;

    (int LowX, int LowZ, int HighX, int HighZ) Corners => (Whole(boundMin.X), Whole(boundMin.Y), Whole(boundMax.X), Whole(boundMax.Y));

    static int Whole(float number) => (int)MathF.Round(number, MidpointRounding.ToEven);

    public void SetBoundingGrids() => SetBoundingGrids(new(gridPosX, 0, gridPosZ), true, false);

    public bool SetBoundingGrids(Vector3 buildingPos, bool occupyState, bool strictMode)
    {
        if (HasNoCells)
            return true;
        var x = Whole(buildingPos.X);
        var z = Whole(buildingPos.Z);
        var (lowX, lowZ, highX, highZ) = Corners;
        var grids = VillageMain.instance!.buildingGrids;
        for (var i = Math.Max(0, x + lowX); i <= Math.Min(TFGrid.mapWidth - 1, x + highX); i++)
        for (var j = Math.Max(0, z + lowZ); j <= Math.Min(TFGrid.mapHeight - 1, z + highZ); j++)
            grids[i, j] = occupyState;
        return true;
    }

    public bool GetBuildingPlaceable()
    {
        var (lowX, lowZ, highX, highZ) = Corners;
        return IsInField(gridPosX, gridPosZ, lowX, lowZ, highX, highZ) && IsFree(gridPosX, gridPosZ, lowX, lowZ, highX, highZ);
    }

    static bool IsInField(int x, int z, int lowX, int lowZ, int highX, int highZ) =>
        x + lowX >= 0 && z + lowZ >= 0 && x + highX < TFGrid.mapWidth && z + highZ < TFGrid.mapHeight;

    static bool IsFree(int x, int z, int lowX, int lowZ, int highX, int highZ, bool butOrigin = false)
    {
        var grids = VillageMain.instance!.buildingGrids;
        for (var i = x + lowX; i <= x + highX; i++)
        for (var j = z + lowZ; j <= z + highZ; j++)
            if (grids[i, j] && !(butOrigin && i == x && j == z))
                return false;
        return true;
    }

    /// <summary>Whether something of another shape would fit here; its own cell counts as free.</summary>
    public static bool CheckGrid_Temp(int x, int y, int[] boundary)
    {
        if (!IsInField(x, y, boundary[0], boundary[1], boundary[2], boundary[3]))
        {
            Log.Debug($"Bound out : {x + boundary[0]} , {y + boundary[1]} , {x + boundary[2]} , {y + boundary[3]}");
            return false;
        }
        return IsFree(x, y, boundary[0], boundary[1], boundary[2], boundary[3], butOrigin: true);
    }

    /// <summary>Lifts a new building onto the free place that is nearest to the middle of the picture, or to another thing.</summary>
    public bool FindAvailableGrid(SceneObject? _fixPosition)
    {
        var (lowX, lowZ, highX, highZ) = Corners;
        var near = (_fixPosition ?? villCamera!.cameraPivot).Position;
        var best = (X: -1, Z: -1);
        var nearest = 9999f;
        for (var x = -lowX; x < TFGrid.mapWidth - highX; x++)
        for (var z = -lowZ; z < TFGrid.mapHeight - highZ; z++)
            if (
                new Vector2(x - near.X, z - near.Z).Length() is var distance
                && distance < nearest
                && IsFree(x, z, lowX, lowZ, highX, highZ)
            )
            {
                best = (x, z);
                nearest = distance;
            }
        if (best.X < 0)
            return false;
        (gridPosX, gridPosZ) = best;
        Object.Position = new(best.X, prevPos.Y, best.Z);
        LiftBuilding(false);
        return true;
    }

    public void ForcePosition(Vector3 forcePosition)
    {
        (gridPosX, gridPosZ) = ((int)forcePosition.X, (int)forcePosition.Z);
        Object.Position = forcePosition;
    }
}
