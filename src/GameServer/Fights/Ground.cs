using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// The cells of a base and its beach, and the paths between the buildings. The paths to a place are calculated once and then
/// used by everyone going there.
/// </summary>
sealed class Ground
{
    const int West = -18;
    const int South = -8;
    const int Width = 76;
    const int Depth = 68;

    // The cost of a step to the next cell
    const int Straight = 10;
    const int Diagonal = 14;

    /// <summary>
    /// How many times more a step through the gap between two buildings costs. There always is one, so nobody is ever locked
    /// out.
    /// </summary>
    const int GapFactor = 5;

    /// <summary>
    /// The number of lists for cells that are waiting their turn, sorted by the cost of reaching them. They are reused in a ring,
    /// so there must be more than the most expensive step costs.
    /// </summary>
    const int Buckets = 128;

    /// <summary>How many cells ahead a fighter looks for the last one they can walk to in a straight line.</summary>
    const int MaxLookahead = 14;

    /// <summary>How far a fighter with the goal in sight walks before checking again.</summary>
    const float MaxStride = 6;

    static readonly (int Cell, int Cost)[] steps =
    [
        (1, Straight),
        (-1, Straight),
        (Width, Straight),
        (-Width, Straight),
        (Width + 1, Diagonal),
        (Width - 1, Diagonal),
        (1 - Width, Diagonal),
        (-Width - 1, Diagonal),
    ];

    /// <summary>The initial distances. Cells at the edge have the shortest one, so that no search ever enters them.</summary>
    static readonly ushort[] edges =
    [
        .. Enumerable
            .Range(0, Width * Depth)
            .Select(cell => cell % Width is 0 or Width - 1 || cell / Width is 0 or Depth - 1 ? (ushort)0 : ushort.MaxValue),
    ];

    readonly bool[] walls = new bool[Width * Depth];

    /// <summary>The cells from which somebody may touch barbed wire, including wire that has been torn.</summary>
    readonly bool[] wired = new bool[Width * Depth];

    /// <summary>The distances from each goal that was requested so far. They are final up to the number beside them.</summary>
    readonly Dictionary<int, (ushort[] Far, int Known)> distances = [];
    readonly List<int>[] due = [.. Enumerable.Range(0, Buckets).Select(_ => new List<int>())];

    /// <summary>Blocks the cells of a building, or frees them when it has fallen. Known paths stay the same.</summary>
    public void SetWalls(Footprint cells, Vector3 position, bool stands)
    {
        for (var x = 0; x < cells.Width; x++)
        for (var z = 0; z < cells.Depth; z++)
        {
            var cell = CellOf(position + new Vector3(cells.LowX + x, 0, cells.LowZ + z));
            if (cell >= 0)
                walls[cell] = stands;
        }
    }

    public void AddWire(Footprint cells, Vector3 position)
    {
        // Nobody is wider than a cell on either side
        var (besideX, besideZ) = (cells.Width / 2 + 1, cells.Depth / 2 + 1);
        for (var x = -besideX; x <= besideX; x++)
        for (var z = -besideZ; z <= besideZ; z++)
        {
            var cell = CellOf(position + new Vector3(x, 0, z));
            if (cell >= 0)
                wired[cell] = true;
        }
    }

    public bool HasWireNear(Vector3 position)
    {
        var cell = CellOf(position);
        return cell >= 0 && wired[cell];
    }

    /// <summary>Returns the next corner on the path to a place.</summary>
    public Vector3 Next(Vector3 from, Vector3 to)
    {
        // With the goal in sight, no path is needed
        if (IsFree(from, to))
        {
            var whole = Vector3.Distance(from, to);
            return whole > MaxStride ? Vector3.Lerp(from, to, MaxStride / whole) : to;
        }
        var corner = CellOf(from);
        var goal = CellOf(to);
        if (corner < 0 || goal < 0 || corner == goal)
            return to;
        if (!distances.TryGetValue(goal, out var path) || path.Far[corner] > path.Known)
            distances[goal] = path = Find(goal, corner);
        var far = path.Far;
        for (var i = 0; i < MaxLookahead && corner != goal; i++)
        {
            var next = corner;
            foreach (var (cell, _) in steps)
                if (far[corner + cell] < far[next] && edges[corner + cell] > 0)
                    next = corner + cell;
            if (next == corner || i > 0 && !IsFree(from, PlaceOf(next)))
                break;
            corner = next;
        }
        return corner == goal ? to : PlaceOf(corner);
    }

    public bool IsFree(Vector3 position)
    {
        var cell = CellOf(position);
        return cell >= 0 && !walls[cell];
    }

    bool IsFree(Vector3 from, Vector3 to)
    {
        var parts = (int)(2 * Vector3.Distance(from, to)) + 1;
        for (var i = 1; i <= parts; i++)
            if (!IsFree(Vector3.Lerp(from, to, i / (float)parts)))
                return false;
        return true;
    }

    /// <summary>
    /// Calculates the distances of all cells that are no farther from the goal than this one. Most goals are fighters, whom only those
    /// around them ever chase.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    (ushort[] Far, int Known) Find(int goal, int from)
    {
        var far = new ushort[walls.Length];
        edges.CopyTo(far, 0);
        ReadOnlySpan<(int Cell, int Cost)> steps = Ground.steps;
        far[goal] = 0;
        due[0].Add(goal);
        for (var (now, left) = (0, 1); left > 0 && now <= far[from]; now++)
        {
            var cells = due[now % Buckets];
            left -= cells.Count;
            foreach (var cell in cells)
            {
                if (far[cell] != now)
                    continue;
                foreach (var (step, cost) in steps)
                {
                    var price = now + cost * (walls[cell + step] ? GapFactor : 1);
                    if (price >= far[cell + step])
                        continue;
                    far[cell + step] = (ushort)price;
                    due[price % Buckets].Add(cell + step);
                    left++;
                }
            }
            cells.Clear();
        }
        foreach (var cells in due)
            cells.Clear();
        return (far, far[from]);
    }

    /// <summary>The cell at a position; -1 outside the ground.</summary>
    static int CellOf(Vector3 position)
    {
        var x = (int)MathF.Round(position.X) - West;
        var z = (int)MathF.Round(position.Z) - South;
        return x is > 0 and < Width - 1 && z is > 0 and < Depth - 1 ? x + z * Width : -1;
    }

    static Vector3 PlaceOf(int cell) => new(cell % Width + West, 0, cell / Width + South);
}
