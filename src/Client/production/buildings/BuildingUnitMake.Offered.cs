namespace Foothold.Client;

public sealed partial class BuildingUnitMake
{
    const int MaxRows = 4;
    const int MaxColumns = 6;

    /// <summary>The flattest complete rectangle that this many units can form. False if there is none.</summary>
    public static bool FindBestRowCol(int count, out int bestCol, out int bestRow)
    {
        bestRow = Enumerable.Range(1, MaxRows).FirstOrDefault(row => count % row == 0 && count / row >= row && count / row <= MaxColumns);
        bestCol = bestRow > 0 ? count / bestRow : 0;
        return bestRow > 0;
    }
}
