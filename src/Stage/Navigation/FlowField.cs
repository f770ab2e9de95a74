namespace Foothold.Stage;

/// <summary>
/// The paths to one cell from all others: each cell stores its distance and the next cell, calculated outwards from the goal.
/// Distances are integers (5 straight, 7 diagonally), so that every machine finds the same path. Cells along a wall cost more:
/// nobody hugs the buildings if the street is wide enough.
/// </summary>
sealed class FlowField(Terrain terrain, SearchFrontier frontier)
{
    const int Straight = 5;
    const int Diagonal = 7;

    /// <summary>The extra distance of a cell next to a wall.</summary>
    const int AtWall = 2;
    const int Unreachable = ushort.MaxValue;

    /// <summary>
    /// The distance and the next cell of every cell. Not initialised: a landing starts forty searches, and each fills in its
    /// own cells first.
    /// </summary>
    readonly (ushort Distance, ushort Next)[] cells = GC.AllocateUninitializedArray<(ushort, ushort)>(terrain.Cells);

    /// <summary>The number of changes on the terrain that the distances take into account.</summary>
    int seenChanges;

    public int Goal { get; private set; }

    /// <summary>The last step in which anyone used this field.</summary>
    public long LastUsed { get; set; }

    public bool IsFound { get; private set; }
    public bool IsCurrent => IsFound && seenChanges == terrain.Changes;

    public bool Reaches(int cell) => cells[cell].Distance != Unreachable;

    /// <summary>The length of the path from this cell to the goal, in cells.</summary>
    public float DistanceFrom(int cell) => cells[cell].Distance / (float)Straight;

    public int Next(int cell) => cells[cell].Next;

    public void SetGoal(int goal)
    {
        Goal = goal;
        IsFound = false;
    }

    /// <summary>Calculates the paths, or updates them after changes on the terrain. Returns how many cells were searched.</summary>
    public int Update()
    {
        if (!IsFound || seenChanges < terrain.LastBlocked)
        {
            Array.Fill(cells, ((ushort)Unreachable, (ushort)0));
            Reach(Goal, 0, Goal);
        }
        else
            for (var change = seenChanges - terrain.LastBlocked; change < terrain.Opened.Count; change++)
                Reopen(terrain.Opened[change]);
        seenChanges = terrain.Changes;
        IsFound = true;
        return Spread();
    }

    /// <summary>Continues the search from the cells around a patch that has become free: paths may now lead through it.</summary>
    void Reopen(Patch patch)
    {
        var stride = terrain.Stride;
        for (var z = Math.Max(1, patch.Z - 1); z <= Math.Min(terrain.Size, patch.Z + patch.Depth); z++)
        for (var x = Math.Max(1, patch.X - 1); x <= Math.Min(terrain.Size, patch.X + patch.Width); x++)
            if (Reaches(z * stride + x))
                frontier.Add(z * stride + x);
    }

    int Spread()
    {
        var blocks = terrain.Blocks;
        var stride = terrain.Stride;
        var count = 0;
        for (; frontier.Take(out var cell); count++)
        {
            bool west = blocks[cell - 1] == 0;
            bool east = blocks[cell + 1] == 0;
            bool south = blocks[cell - stride] == 0;
            bool north = blocks[cell + stride] == 0;
            var from = cells[cell].Distance + (west && east && south && north ? 0 : AtWall);
            int straight = from + Straight;
            int diagonal = from + Diagonal;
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
                Reach(cell - stride - 1, diagonal, cell);
            if (east && south && blocks[cell - stride + 1] == 0)
                Reach(cell - stride + 1, diagonal, cell);
            if (west && north && blocks[cell + stride - 1] == 0)
                Reach(cell + stride - 1, diagonal, cell);
            if (east && north && blocks[cell + stride + 1] == 0)
                Reach(cell + stride + 1, diagonal, cell);
        }
        return count;
    }

    void Reach(int cell, int distance, int next)
    {
        if (distance >= cells[cell].Distance)
            return;
        cells[cell] = ((ushort)distance, (ushort)next);
        frontier.Add(cell);
    }
}
