namespace Foothold.Client;

public sealed partial class BuildingUnitMake
{
    const int MostRows = 4;
    const int MostColumns = 6;

    /// <summary>The flattest full block that so many form. False when they form none.</summary>
    public static bool FindBestRowCol(int count, out int bestCol, out int bestRow)
    {
        for (bestRow = 1; bestRow <= MostRows; bestRow++)
        for (bestCol = bestRow; bestCol <= MostColumns; bestCol++)
            if (bestRow * bestCol == count)
                return true;
        bestCol = bestRow = 0;
        return false;
    }
}
