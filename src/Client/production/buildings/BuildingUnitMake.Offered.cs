namespace Foothold.Client;

public sealed partial class BuildingUnitMake
{
    const int MostRows = 4;
    const int MostColumns = 6;

    /// <summary>The flattest full block that so many form. False when they form none.</summary>
    public static bool FindBestRowCol(int count, out int bestCol, out int bestRow)
    {
        bestRow = Enumerable.Range(1, MostRows).FirstOrDefault(row => count % row == 0 && count / row >= row && count / row <= MostColumns);
        bestCol = bestRow > 0 ? count / bestRow : 0;
        return bestRow > 0;
    }
}
