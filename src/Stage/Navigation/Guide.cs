namespace Foothold.Stage;

/// <summary>Knows the field, and tells people from where they are which way to go.</summary>
sealed class Guide
{
    /// <summary>How many cells of a way are looked at to find its next corner.</summary>
    const int Outlook = 64;

    readonly Ways ways;
    readonly int[] ahead = new int[Outlook];

    public Guide() => ways = new(Terrain);

    public Terrain Terrain { get; } = new();

    /// <summary>A place that can be reached, as near as possible to where somebody wants to go.</summary>
    public readonly record struct Goal(float X, float Z, int Cell);

    /// <summary>The next corner, or the goal itself.</summary>
    /// <param name="Behind">How far it goes on from there.</param>
    public readonly record struct Corner(float X, float Z, float Behind, bool IsLast);

    public void Step() => ways.Step();

    public void Forget() => ways.Forget();

    public Goal Aim(float x, float z, float toX, float toZ, float room)
    {
        var from = Terrain.CellAt(x, z);
        if (!Terrain.IsOpen(from))
            from = Terrain.Nearest(x, z, x, z);
        var cell = Terrain.CellAt(toX, toZ);
        var region = Terrain.RegionOf(from);
        if (Terrain.RegionOf(cell) != region)
            cell = Terrain.Nearest(toX, toZ, x, z, region);
        int column = cell % Terrain.Stride;
        int row = cell / Terrain.Stride;
        // A hair inside the cell, or the place would count as the next one
        toX = Math.Clamp(toX, column + 0.01f, column + 0.99f);
        toZ = Math.Clamp(toZ, row + 0.01f, row + 0.99f);
        Terrain.KeepOff(ref toX, ref toZ, room);
        return new(toX, toZ, cell);
    }

    /// <param name="aside">How far beside a corner somebody likes to pass, so that a group doesn't go in single file.</param>
    public Corner Look(float x, float z, in Goal goal, float room, float aside)
    {
        var cell = Terrain.CellAt(x, z);
        if (!Terrain.Contains(x, z))
            return Middle(cell, Terrain.Distance(x, z, goal.X, goal.Z));
        // Out of the house first
        if (!Terrain.IsOpen(cell))
            return Middle(Terrain.Nearest(x, z, x, z), 0);
        if (Terrain.IsClear(x, z, goal.X, goal.Z, room))
            return new(goal.X, goal.Z, 0, true);
        var way = ways.To(goal, room);
        if (!way.IsFound || !way.Reaches(cell))
            return new(x, z, Terrain.Distance(x, z, goal.X, goal.Z), false);
        var count = 0;
        while (count < Outlook && cell != way.Goal)
        {
            cell = way.Next(cell);
            ahead[count++] = cell;
        }
        if (count == 0)
            return Middle(cell, Terrain.Distance(x, z, goal.X, goal.Z));
        // The farthest that can be seen; the next one always counts as seen
        int seen = 0;
        int hidden = count;
        while (hidden - seen > 1)
        {
            var middle = (seen + hidden) / 2;
            if (Terrain.IsClear(x, z, ahead[middle] % Terrain.Stride + 0.5f, ahead[middle] / Terrain.Stride + 0.5f, room))
                seen = middle;
            else
                hidden = middle;
        }
        var corner = Middle(ahead[seen], way.From(ahead[seen]));
        return Beside(x, z, corner, aside, room) ?? Beside(x, z, corner, -aside, room) ?? corner;
    }

    Corner? Beside(float x, float z, Corner corner, float aside, float room)
    {
        var distance = Terrain.Distance(x, z, corner.X, corner.Z);
        if (aside == 0 || distance < 1)
            return null;
        float besideX = corner.X + (corner.Z - z) * aside / distance;
        float besideZ = corner.Z - (corner.X - x) * aside / distance;
        return Terrain.IsClear(x, z, besideX, besideZ, room) ? corner with { X = besideX, Z = besideZ } : null;
    }

    static Corner Middle(int cell, float behind) => new(cell % Terrain.Stride + 0.5f, cell / Terrain.Stride + 0.5f, behind, false);
}
