namespace Foothold.Stage;

/// <summary>The cells from which a path search still has to spread, without duplicates.</summary>
sealed class SearchFrontier(Terrain terrain)
{
    readonly int[] cells = new int[terrain.Cells];
    readonly bool[] isQueued = new bool[terrain.Cells];
    int first;
    int count;

    public void Add(int cell)
    {
        if (isQueued[cell])
            return;
        isQueued[cell] = true;
        var at = first + count++;
        cells[at < cells.Length ? at : at - cells.Length] = cell;
    }

    public bool Take(out int cell)
    {
        cell = cells[first];
        if (count == 0)
            return false;
        isQueued[cell] = false;
        if (++first == cells.Length)
            first = 0;
        count--;
        return true;
    }
}
