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
    const int Wide = 76;
    const int Deep = 68;

    // The cost of a step to the next cell
    const int Straight = 10;
    const int Aslant = 14;

    /// <summary>
    /// How many times more a step through the gap between two buildings costs. There always is one, so nobody is ever locked
    /// out.
    /// </summary>
    const int Narrow = 5;

    /// <summary>
    /// More than the most expensive step costs: cells waiting their turn are kept in a ring of lists, sorted by the cost of
    /// reaching them.
    /// </summary>
    const int Buckets = 128;

    /// <summary>How many cells ahead somebody looks for the last one they can walk to in a straight line.</summary>
    const int Farthest = 14;

    /// <summary>How far somebody with the goal in sight walks before checking again.</summary>
    const float Glance = 6;

    static readonly (int Cell, int Cost)[] steps =
    [
        (1, Straight),
        (-1, Straight),
        (Wide, Straight),
        (-Wide, Straight),
        (Wide + 1, Aslant),
        (Wide - 1, Aslant),
        (1 - Wide, Aslant),
        (-Wide - 1, Aslant),
    ];

    /// <summary>Nothing leads beyond the edge, so every path to it counts as infinitely long.</summary>
    static readonly ushort[] edges =
    [
        .. Enumerable
            .Range(0, Wide * Deep)
            .Select(cell => cell % Wide is 0 or Wide - 1 || cell / Wide is 0 or Deep - 1 ? (ushort)0 : ushort.MaxValue),
    ];

    readonly bool[] walls = new bool[Wide * Deep];
    readonly Dictionary<int, ushort[]> ways = [];
    readonly List<int>[] due = [.. Enumerable.Range(0, Buckets).Select(_ => new List<int>())];

    /// <summary>A building was put up, or has fallen. Anyone already on their way keeps their path.</summary>
    public void Wall(Footprint cells, Vector3 position, bool stands)
    {
        for (var x = 0; x < cells.Width; x++)
        for (var z = 0; z < cells.Depth; z++)
        {
            var cell = CellOf(position + new Vector3(cells.LowX + x, 0, cells.LowZ + z));
            if (cell >= 0)
                walls[cell] = stands;
        }
    }

    /// <summary>The next corner on the path to a place.</summary>
    public Vector3 Next(Vector3 from, Vector3 to)
    {
        // With the goal in sight, no path is needed
        if (IsFree(from, to))
        {
            var whole = Vector3.Distance(from, to);
            return whole > Glance ? Vector3.Lerp(from, to, Glance / whole) : to;
        }
        var corner = CellOf(from);
        var goal = CellOf(to);
        if (corner < 0 || goal < 0 || corner == goal)
            return to;
        if (!ways.TryGetValue(goal, out var far))
            ways[goal] = far = Find(goal);
        for (var i = 0; i < Farthest && corner != goal; i++)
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

    /// <summary>The distance of each cell from the goal.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    ushort[] Find(int goal)
    {
        var far = new ushort[walls.Length];
        edges.CopyTo(far, 0);
        far[goal] = 0;
        due[0].Add(goal);
        for (var (now, left) = (0, 1); left > 0; now++)
        {
            var cells = due[now % Buckets];
            left -= cells.Count;
            foreach (var cell in cells)
            {
                if (far[cell] != now)
                    continue;
                foreach (var (step, cost) in steps)
                {
                    var price = now + cost * (walls[cell + step] ? Narrow : 1);
                    if (price >= far[cell + step])
                        continue;
                    far[cell + step] = (ushort)price;
                    due[price % Buckets].Add(cell + step);
                    left++;
                }
            }
            cells.Clear();
        }
        return far;
    }

    /// <summary>-1 if it is outside.</summary>
    static int CellOf(Vector3 position)
    {
        var x = (int)MathF.Round(position.X) - West;
        var z = (int)MathF.Round(position.Z) - South;
        return x is > 0 and < Wide - 1 && z is > 0 and < Deep - 1 ? x + z * Wide : -1;
    }

    static Vector3 PlaceOf(int cell) => new(cell % Wide + West, 0, cell / Wide + South);
}
