namespace Foothold.Stage;

/// <summary>Finds the way to a goal on the field, corner by corner.</summary>
sealed class Pathfinder(Terrain terrain)
{
    /// <summary>How many cells ahead the next corner is searched for.</summary>
    const int MaxLookahead = 64;

    readonly FlowFields flowFields = new(terrain);
    readonly int[] ahead = new int[MaxLookahead];

    /// <summary>The reachable place closest to where somebody wants to go.</summary>
    public readonly record struct Goal(float X, float Z, int Cell);

    /// <summary>The next corner, or the goal itself.</summary>
    /// <param name="Remaining">The distance from there to the goal.</param>
    public readonly record struct Corner(float X, float Z, float Remaining, bool IsLast);

    public void Step() => flowFields.Step();

    public void Clear() => flowFields.Clear();

    public Goal FindGoal(float x, float z, float toX, float toZ, float room)
    {
        var from = terrain.CellAt(x, z);
        if (!terrain.IsOpen(from))
            from = terrain.Nearest(x, z, x, z);
        var cell = terrain.CellAt(toX, toZ);
        var region = terrain.RegionOf(from);
        if (terrain.RegionOf(cell) != region)
            cell = terrain.Nearest(toX, toZ, x, z, region);
        int column = cell % terrain.Stride;
        int row = cell / terrain.Stride;
        // Slightly inside the cell, or the place would count as part of the next one
        toX = Math.Clamp(toX, column + 0.01f, column + 0.99f);
        toZ = Math.Clamp(toZ, row + 0.01f, row + 0.99f);
        terrain.KeepOff(ref toX, ref toZ, room);
        return new(toX, toZ, cell);
    }

    /// <param name="room">The distance to keep from anything that blocks the way.</param>
    /// <param name="aside">The preferred distance from a corner, so that a group doesn't walk in single file.</param>
    public Corner NextCorner(float x, float z, in Goal goal, float room, float aside)
    {
        var cell = terrain.CellAt(x, z);
        if (!terrain.Contains(x, z))
            return Middle(cell, Terrain.Distance(x, z, goal.X, goal.Z));
        // Somebody inside a building has to get out first
        if (!terrain.IsOpen(cell))
            return Middle(terrain.Nearest(x, z, x, z), 0);
        if (terrain.IsClear(x, z, goal.X, goal.Z, room))
            return new(goal.X, goal.Z, 0, true);
        var flow = flowFields.To(goal, room);
        if (!flow.IsFound || !flow.Reaches(cell))
            return new(x, z, Terrain.Distance(x, z, goal.X, goal.Z), false);
        var count = 0;
        while (count < MaxLookahead && cell != flow.Goal)
        {
            cell = flow.Next(cell);
            ahead[count++] = cell;
        }
        if (count == 0)
            return Middle(cell, Terrain.Distance(x, z, goal.X, goal.Z));
        // The farthest cell in a straight line; the next one always counts
        int seen = 0;
        int hidden = count;
        while (hidden - seen > 1)
        {
            var middle = (seen + hidden) / 2;
            if (terrain.IsClear(x, z, ahead[middle] % terrain.Stride + 0.5f, ahead[middle] / terrain.Stride + 0.5f, room))
                seen = middle;
            else
                hidden = middle;
        }
        var corner = Middle(ahead[seen], flow.DistanceFrom(ahead[seen]));
        return Beside(x, z, corner, aside, room) ?? Beside(x, z, corner, -aside, room) ?? corner;
    }

    Corner? Beside(float x, float z, Corner corner, float aside, float room)
    {
        var distance = Terrain.Distance(x, z, corner.X, corner.Z);
        if (aside == 0 || distance < 1)
            return null;
        float besideX = corner.X + (corner.Z - z) * aside / distance;
        float besideZ = corner.Z - (corner.X - x) * aside / distance;
        return terrain.IsClear(x, z, besideX, besideZ, room) ? corner with { X = besideX, Z = besideZ } : null;
    }

    Corner Middle(int cell, float remaining) => new(cell % terrain.Stride + 0.5f, cell / terrain.Stride + 0.5f, remaining, false);
}
