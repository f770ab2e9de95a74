namespace Foothold.Stage;

/// <summary>Checks whether the way between two places is clear, and finds places beside walls.</summary>
sealed partial class Terrain
{
    public static float Distance(float x, float z, float toX, float toZ) => MathF.Sqrt((toX - x) * (toX - x) + (toZ - z) * (toZ - z));

    /// <summary>
    /// Whether somebody who needs this much room on each side can walk straight from one place to the other. Corners may be in
    /// the way slightly: KeepOff leads around them.
    /// </summary>
    public bool IsClear(float x, float z, float toX, float toZ, float room)
    {
        // Checks column by column along the longer side
        int column = 1;
        int row = Stride;
        if (MathF.Abs(toZ - z) > MathF.Abs(toX - x))
        {
            (x, z) = (z, x);
            (toX, toZ) = (toZ, toX);
            (column, row) = (row, column);
        }
        if (toX < x)
            (x, z, toX, toZ) = (toX, toZ, x, z);
        var slope = toX > x ? (toZ - z) / (toX - x) : 0;
        // Somebody standing against a wall can still see along it
        room -= 0.01f;
        for (var at = (int)x; at <= (int)toX; at++)
        {
            float enters = z + (MathF.Max(at, x) - x) * slope;
            float leaves = z + (MathF.Min(at + 1, toX) - x) * slope;
            var last = Math.Min((int)(MathF.Max(enters, leaves) + room), Size + 1);
            for (var across = (int)(MathF.Min(enters, leaves) - room); across <= last; across++)
                if (blocks[at * column + across * row] != 0)
                    return false;
        }
        return true;
    }

    /// <summary>
    /// Moves a position out of the walls around it. Anyone in a blocked cell is left alone: they have to get out first.
    /// </summary>
    public void KeepOff(ref float x, ref float z, float room)
    {
        int column = (int)x;
        int row = (int)z;
        if (!Contains(x, z) || blocks[row * Stride + column] != 0)
            return;
        // Edges come before corners; otherwise corners within a straight wall would deflect people
        for (var corners = 0; corners <= 1; corners++)
        for (var j = -1; j <= 1; j++)
        for (var i = -1; i <= 1; i++)
        {
            if ((i != 0 && j != 0) != (corners == 1) || blocks[(row + j) * Stride + column + i] == 0)
                continue;
            float awayX = x - Math.Clamp(x, column + i, column + i + 1);
            float awayZ = z - Math.Clamp(z, row + j, row + j + 1);
            var distance = MathF.Sqrt(awayX * awayX + awayZ * awayZ);
            if (distance >= room || distance == 0)
                continue;
            x += awayX / distance * (room - distance);
            z += awayZ / distance * (room - distance);
        }
    }

    /// <summary>The open cell closest to a place or, if several are about equally close, the one on the near side.</summary>
    /// <param name="region">Only searches this region; 0 for any.</param>
    public int Nearest(float x, float z, float fromX, float fromZ, int region = 0)
    {
        const float NearSideWeight = 0.05f;
        int column = Math.Clamp((int)x, 1, Size);
        int row = Math.Clamp((int)z, 1, Size);
        int best = row * Stride + column;
        var min = float.MaxValue;
        for (var ring = 0; ring < Size && ring - 1 < min; ring++)
        for (var j = Math.Max(1, row - ring); j <= Math.Min(Size, row + ring); j++)
        {
            // Between the first and the last row, only the ends of a row belong to the ring
            var step = Math.Abs(j - row) == ring || ring == 0 ? 1 : 2 * ring;
            for (var i = column - ring; i <= column + ring; i += step)
            {
                if (i < 1 || i > Size || blocks[j * Stride + i] != 0 || region != 0 && RegionOf(j * Stride + i) != region)
                    continue;
                var distance =
                    Distance(x, z, Math.Clamp(x, i, i + 1), Math.Clamp(z, j, j + 1))
                    + NearSideWeight * Distance(fromX, fromZ, i + 0.5f, j + 0.5f);
                if (distance < min)
                {
                    min = distance;
                    best = j * Stride + i;
                }
            }
        }
        return best;
    }
}
