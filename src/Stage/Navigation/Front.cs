/*
 * A first-in, first-out ring buffer with one slot per cell; flags refuse cells already waiting, so
 * it can't overflow.
 */
namespace Foothold.Stage;

/// <summary>Cells from which a way has yet to spread, each of them once.</summary>
sealed class Front
{
    readonly int[] cells = new int[Terrain.Cells];
    readonly bool[] waits = new bool[Terrain.Cells];
    int first;
    int count;

    public void Add(int cell)
    {
        if (waits[cell])
            return;
        waits[cell] = true;
        var at = first + count++;
        // Wraps around: with 10 slots, first 8 and count 3, 11 becomes 1.
        cells[at < cells.Length ? at : at - cells.Length] = cell;
    }

    public bool Take(out int cell)
    {
        cell = cells[first];
        if (count == 0)
            return false;
        // From now on, the cell can be added again.
        waits[cell] = false;
        if (++first == cells.Length)
            first = 0;
        count--;
        return true;
    }
}
