namespace Foothold.Stage;

/// <summary>
/// The paths to one cell from all others: each cell stores its distance and the next cell, calculated outwards from the goal.
/// Distances are integers (5 straight, 7 diagonally), so that every machine finds the same path. Cells along a wall cost more:
/// nobody hugs the buildings if the street is wide enough.
/// </summary>
sealed class FlowField(Terrain terrain, SearchFrontier front)
{
    const int Straight = 5;
    const int Across = 7;
    const int AtWall = 2;
    const int Far = ushort.MaxValue;

    /// <summary>
    /// Not initialised: a landing starts forty searches, and each fills in its own cells before anything reads them.
    /// </summary>
    readonly (ushort Distance, ushort Next)[] cells = GC.AllocateUninitializedArray<(ushort, ushort)>(terrain.Cells);
    int seen;

    public int Goal { get; private set; }

    /// <summary>The last step in which it was used.</summary>
    public long LastUsed { get; set; }

    public bool IsFound { get; private set; }
    public bool IsCurrent => IsFound && seen == terrain.Changes;

    public bool Reaches(int cell) => cells[cell].Distance != Far;

    /// <summary>In cells.</summary>
    public float From(int cell) => cells[cell].Distance / (float)Straight;

    public int Next(int cell) => cells[cell].Next;

    public void Lead(int goal)
    {
        Goal = goal;
        IsFound = false;
    }

    /// <summary>Updates it after changes on the field, and returns how many cells that took.</summary>
    public int Find()
    {
        if (!IsFound || seen < terrain.LastBlocked)
        {
            Array.Fill(cells, ((ushort)Far, (ushort)0));
            Reach(Goal, 0, Goal);
        }
        else
            for (var change = seen - terrain.LastBlocked; change < terrain.Opened.Count; change++)
                Reopen(terrain.Opened[change]);
        seen = terrain.Changes;
        IsFound = true;
        return Spread();
    }

    /// <summary>Paths may now lead through here and past its corners: continues the search from the cells around it.</summary>
    void Reopen(Patch patch)
    {
        var stride = terrain.Stride;
        for (var z = Math.Max(1, patch.Z - 1); z <= Math.Min(terrain.Size, patch.Z + patch.Depth); z++)
        for (var x = Math.Max(1, patch.X - 1); x <= Math.Min(terrain.Size, patch.X + patch.Width); x++)
            if (Reaches(z * stride + x))
                front.Add(z * stride + x);
    }

    int Spread()
    {
        var blocks = terrain.Blocks;
        var stride = terrain.Stride;
        var count = 0;
        for (; front.Take(out var cell); count++)
        {
            bool west = blocks[cell - 1] == 0;
            bool east = blocks[cell + 1] == 0;
            bool south = blocks[cell - stride] == 0;
            bool north = blocks[cell + stride] == 0;
            var from = cells[cell].Distance + (west && east && south && north ? 0 : AtWall);
            int straight = from + Straight;
            int across = from + Across;
            if (west)
                Reach(cell - 1, straight, cell);
            if (east)
                Reach(cell + 1, straight, cell);
            if (south)
                Reach(cell - stride, straight, cell);
            if (north)
                Reach(cell + stride, straight, cell);
            // Diagonally only if both neighbours are open: nobody squeezes through a wall
            if (west && south && blocks[cell - stride - 1] == 0)
                Reach(cell - stride - 1, across, cell);
            if (east && south && blocks[cell - stride + 1] == 0)
                Reach(cell - stride + 1, across, cell);
            if (west && north && blocks[cell + stride - 1] == 0)
                Reach(cell + stride - 1, across, cell);
            if (east && north && blocks[cell + stride + 1] == 0)
                Reach(cell + stride + 1, across, cell);
        }
        return count;
    }

    void Reach(int cell, int distance, int next)
    {
        if (distance >= cells[cell].Distance)
            return;
        cells[cell] = ((ushort)distance, (ushort)next);
        front.Add(cell);
    }
}
