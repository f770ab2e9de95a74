using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Light;

/// <summary>
/// Finds the triangle that a ray hits. Every node has eight children and every leaf eight triangles, so one SIMD instruction
/// tests all of them.
/// </summary>
public sealed class BoundsTree
{
    const int Lanes = 8;

    /// <summary>The boxes around the eight children of a node.</summary>
    struct ChildBoxes
    {
        public Vector256<float> MinX;
        public Vector256<float> MinY;
        public Vector256<float> MinZ;
        public Vector256<float> MaxX;
        public Vector256<float> MaxY;
        public Vector256<float> MaxZ;
    }

    /// <summary>Eight triangles: a corner of each, and the two edges that start there.</summary>
    struct Leaf
    {
        public Vector256<float> X;
        public Vector256<float> Y;
        public Vector256<float> Z;
        public Vector256<float> Ax;
        public Vector256<float> Ay;
        public Vector256<float> Az;
        public Vector256<float> Bx;
        public Vector256<float> By;
        public Vector256<float> Bz;
    }

    readonly List<ChildBoxes> boxes = [];
    readonly List<int> children = [];
    readonly List<Leaf> leaves = [];
    readonly List<int> triangleOrder = [];
    readonly ChildBoxes[] nodeBoxes;
    readonly int[] nodeChildren;
    readonly Leaf[] nodeLeaves;
    readonly int[] leafTriangles;

    public BoundsTree(Mesh mesh)
    {
        var triangles = mesh.Triangles;
        var low = new Vector3[triangles.Count];
        var high = new Vector3[triangles.Count];
        for (var i = 0; i < triangles.Count; i++)
        {
            var t = triangles[i];
            low[i] = Vector3.Min(t.A.At, Vector3.Min(t.B.At, t.C.At));
            high[i] = Vector3.Max(t.A.At, Vector3.Max(t.B.At, t.C.At));
        }
        var items = Enumerable.Range(0, triangles.Count).ToArray();
        AddNode(triangles, items, 0, items.Length, low, high);
        nodeBoxes = [.. boxes];
        nodeChildren = [.. children];
        nodeLeaves = [.. leaves];
        leafTriangles = [.. triangleOrder];
    }

    int AddNode(List<Triangle> triangles, int[] items, int start, int end, Vector3[] low, Vector3[] high)
    {
        var parts = new List<(int Start, int End)> { (start, end) };
        while (parts.Count < Lanes)
        {
            var biggest = parts.MaxBy(p => p.End - p.Start);
            if (biggest.End - biggest.Start <= Lanes)
                break;
            parts.Remove(biggest);
            var middle = Split(items, biggest.Start, biggest.End, low, high);
            parts.Add((biggest.Start, middle));
            parts.Add((middle, biggest.End));
        }

        var index = boxes.Count;
        boxes.Add(default);
        children.AddRange(new int[Lanes]);
        Span<float> edges = stackalloc float[Lanes * 6];
        edges.Fill(1e30f); // unused slots are out of reach
        for (var i = 0; i < parts.Count; i++)
        {
            var (from, to) = parts[i];
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            for (var k = from; k < to; k++)
                (min, max) = (Vector3.Min(min, low[items[k]]), Vector3.Max(max, high[items[k]]));
            for (var axis = 0; axis < 3; axis++)
            {
                edges[axis * Lanes + i] = min[axis] - 1e-5f;
                edges[(axis + 3) * Lanes + i] = max[axis] + 1e-5f;
            }
            children[index * Lanes + i] =
                to - from <= Lanes ? ~AddLeaf(triangles, items, from, to) : AddNode(triangles, items, from, to, low, high);
        }
        boxes[index] = new ChildBoxes
        {
            MinX = LoadLanes(edges, 0),
            MinY = LoadLanes(edges, 1),
            MinZ = LoadLanes(edges, 2),
            MaxX = LoadLanes(edges, 3),
            MaxY = LoadLanes(edges, 4),
            MaxZ = LoadLanes(edges, 5),
        };
        return index;
    }

    static Vector256<float> LoadLanes(Span<float> from, int row) => Vector256.Create<float>(from.Slice(row * Lanes, Lanes));

    /// <summary>Tries eleven planes across each axis and chooses the one that makes the fewest rays look at both sides.</summary>
    static int Split(int[] items, int start, int end, Vector3[] low, Vector3[] high)
    {
        const int bins = 12;
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var k = start; k < end; k++)
        {
            var centre = low[items[k]] + high[items[k]];
            (min, max) = (Vector3.Min(min, centre), Vector3.Max(max, centre));
        }
        var bestCost = float.MaxValue;
        var bestAxis = -1;
        var bestPlane = 0;
        Span<(Vector3 Min, Vector3 Max, int Count)> binned = stackalloc (Vector3, Vector3, int)[bins];
        Span<float> below = stackalloc float[bins];
        for (var axis = 0; axis < 3; axis++)
        {
            var scale = bins * 0.9999f / (max[axis] - min[axis]);
            if (!float.IsFinite(scale))
                continue;
            binned.Fill((new(float.MaxValue), new(float.MinValue), 0));
            for (var k = start; k < end; k++)
            {
                var item = items[k];
                ref var bin = ref binned[(int)((low[item][axis] + high[item][axis] - min[axis]) * scale)];
                bin = (Vector3.Min(bin.Min, low[item]), Vector3.Max(bin.Max, high[item]), bin.Count + 1);
            }
            var side = (Min: new Vector3(float.MaxValue), Max: new Vector3(float.MinValue), Count: 0);
            for (var i = 0; i < bins - 1; i++)
            {
                side = (Vector3.Min(side.Min, binned[i].Min), Vector3.Max(side.Max, binned[i].Max), side.Count + binned[i].Count);
                below[i] = Cost(side);
            }
            side = (new(float.MaxValue), new(float.MinValue), 0);
            for (var i = bins - 1; i > 0; i--)
            {
                side = (Vector3.Min(side.Min, binned[i].Min), Vector3.Max(side.Max, binned[i].Max), side.Count + binned[i].Count);
                if (side.Count == 0 || side.Count == end - start || below[i - 1] + Cost(side) >= bestCost)
                    continue;
                bestCost = below[i - 1] + Cost(side);
                bestAxis = axis;
                bestPlane = i;
            }
        }
        if (bestAxis < 0)
            return (start + end) / 2;
        var left = start;
        var right = end - 1;
        var factor = bins * 0.9999f / (max[bestAxis] - min[bestAxis]);
        while (left <= right)
        {
            var item = items[left];
            if ((int)((low[item][bestAxis] + high[item][bestAxis] - min[bestAxis]) * factor) < bestPlane)
                left++;
            else
            {
                items[left] = items[right];
                items[right] = item;
                right--;
            }
        }
        return left;

        static float Cost((Vector3 Min, Vector3 Max, int Count) part)
        {
            var size = part.Max - part.Min;
            return part.Count == 0 ? 0 : (size.X * size.Y + size.Y * size.Z + size.Z * size.X) * ((part.Count + Lanes - 1) / Lanes);
        }
    }

    int AddLeaf(List<Triangle> triangles, int[] items, int from, int to)
    {
        Span<float> rows = stackalloc float[Lanes * 9];
        rows.Clear();
        for (var i = 0; i < Lanes; i++)
        {
            triangleOrder.Add(from + i < to ? items[from + i] : -1);
            if (from + i >= to)
                continue;
            var t = triangles[items[from + i]];
            var a = t.B.At - t.A.At;
            var b = t.C.At - t.A.At;
            for (var axis = 0; axis < 3; axis++)
            {
                rows[axis * Lanes + i] = t.A.At[axis];
                rows[(axis + 3) * Lanes + i] = a[axis];
                rows[(axis + 6) * Lanes + i] = b[axis];
            }
        }
        leaves.Add(
            new Leaf
            {
                X = LoadLanes(rows, 0),
                Y = LoadLanes(rows, 1),
                Z = LoadLanes(rows, 2),
                Ax = LoadLanes(rows, 3),
                Ay = LoadLanes(rows, 4),
                Az = LoadLanes(rows, 5),
                Bx = LoadLanes(rows, 6),
                By = LoadLanes(rows, 7),
                Bz = LoadLanes(rows, 8),
            }
        );
        return leaves.Count - 1;
    }

    /// <summary>Whether anything is within this distance.</summary>
    public bool IsBlocked(Vector3 from, Vector3 direction, float maxDistance) => Trace(from, direction, maxDistance, true, out _);

    public bool FindNearest(Vector3 from, Vector3 direction, float maxDistance, out Hit hit) =>
        Trace(from, direction, maxDistance, false, out hit);

    [SkipLocalsInit] // clearing the stack for every ray would cost more than it is worth
    bool Trace(Vector3 from, Vector3 direction, float maxDistance, bool anyHitWillDo, out Hit hit)
    {
        hit = new Hit { Distance = maxDistance, Triangle = -1 };
        Vector256<float> ox = Vector256.Create(from.X);
        Vector256<float> oy = Vector256.Create(from.Y);
        Vector256<float> oz = Vector256.Create(from.Z);
        Vector256<float> dx = Vector256.Create(direction.X);
        Vector256<float> dy = Vector256.Create(direction.Y);
        Vector256<float> dz = Vector256.Create(direction.Z);
        Vector256<float> ix = Vector256.Create(1 / direction.X);
        Vector256<float> iy = Vector256.Create(1 / direction.Y);
        Vector256<float> iz = Vector256.Create(1 / direction.Z);
        Span<(int Node, float Near)> stack = stackalloc (int, float)[96];
        var depth = 0;
        stack[depth++] = (0, 0);
        while (depth > 0)
        {
            var (node, near) = stack[--depth];
            if (near > hit.Distance)
                continue;
            if (node < 0)
            {
                if (IntersectLeaf(~node, ox, oy, oz, dx, dy, dz, ref hit) && anyHitWillDo)
                    return true;
                continue;
            }

            ref readonly var box = ref nodeBoxes[node];
            Vector256<float> x0 = (box.MinX - ox) * ix;
            Vector256<float> x1 = (box.MaxX - ox) * ix;
            Vector256<float> y0 = (box.MinY - oy) * iy;
            Vector256<float> y1 = (box.MaxY - oy) * iy;
            Vector256<float> z0 = (box.MinZ - oz) * iz;
            Vector256<float> z1 = (box.MaxZ - oz) * iz;
            // Min and Max without "Native" would be several times slower, to treat NaN correctly
            var enter = Vector256.MaxNative(
                Vector256.MaxNative(Vector256.MinNative(x0, x1), Vector256.MinNative(y0, y1)),
                Vector256.MaxNative(Vector256.MinNative(z0, z1), Vector256<float>.Zero)
            );
            var leave = Vector256.MinNative(
                Vector256.MinNative(Vector256.MaxNative(x0, x1), Vector256.MaxNative(y0, y1)),
                Vector256.MinNative(Vector256.MaxNative(z0, z1), Vector256.Create(hit.Distance))
            );
            var hitLanes = Vector256.LessThanOrEqual(enter, leave).ExtractMostSignificantBits();
            var first = depth;
            while (hitLanes != 0)
            {
                var i = BitOperations.TrailingZeroCount(hitLanes);
                hitLanes &= hitLanes - 1;
                var entry = (nodeChildren[node * Lanes + i], enter.GetElement(i));
                var slot = depth++;
                while (slot > first && stack[slot - 1].Near < entry.Item2)
                {
                    stack[slot] = stack[slot - 1];
                    slot--;
                }
                stack[slot] = entry;
            }
        }
        return hit.Triangle >= 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    bool IntersectLeaf(
        int leaf,
        Vector256<float> ox,
        Vector256<float> oy,
        Vector256<float> oz,
        Vector256<float> dx,
        Vector256<float> dy,
        Vector256<float> dz,
        ref Hit hit
    )
    {
        ref readonly var t = ref nodeLeaves[leaf];
        Vector256<float> px = dy * t.Bz - dz * t.By;
        Vector256<float> py = dz * t.Bx - dx * t.Bz;
        Vector256<float> pz = dx * t.By - dy * t.Bx;
        var scale = Vector256<float>.One / (t.Ax * px + t.Ay * py + t.Az * pz);
        Vector256<float> sx = ox - t.X;
        Vector256<float> sy = oy - t.Y;
        Vector256<float> sz = oz - t.Z;
        var u = (sx * px + sy * py + sz * pz) * scale;
        Vector256<float> qx = sy * t.Az - sz * t.Ay;
        Vector256<float> qy = sz * t.Ax - sx * t.Az;
        Vector256<float> qz = sx * t.Ay - sy * t.Ax;
        var v = (dx * qx + dy * qy + dz * qz) * scale;
        var distance = (t.Bx * qx + t.By * qy + t.Bz * qz) * scale;
        var hitLanes = (
            Vector256.GreaterThanOrEqual(u, Vector256<float>.Zero)
            & Vector256.GreaterThanOrEqual(v, Vector256<float>.Zero)
            & Vector256.LessThanOrEqual(u + v, Vector256<float>.One)
            & Vector256.GreaterThan(distance, Vector256.Create(1e-4f))
            & Vector256.LessThan(distance, Vector256.Create(hit.Distance))
        ).ExtractMostSignificantBits();
        if (hitLanes == 0)
            return false;
        while (hitLanes != 0)
        {
            var i = BitOperations.TrailingZeroCount(hitLanes);
            hitLanes &= hitLanes - 1;
            if (distance.GetElement(i) < hit.Distance)
                hit = new Hit
                {
                    Distance = distance.GetElement(i),
                    U = u.GetElement(i),
                    V = v.GetElement(i),
                    Triangle = leafTriangles[leaf * Lanes + i],
                };
        }
        return true;
    }
}
