namespace Foothold.Workshop.Art.Fields;

/// <summary>The distance of a place from the water; negative if it is in the water.</summary>
public sealed class Shore
{
    const float Step = 0.5f;

    readonly Vector2 corner;
    readonly int columns;
    readonly int rows;
    readonly float[] inland;

    /// <summary>
    /// Creates the shore from the outlines of seas, lakes and rivers. The water's edge runs smoothly through their points.
    /// </summary>
    public Shore(IEnumerable<Vector2[]> outlines, Vector2 from, Vector2 to)
    {
        corner = from;
        columns = (int)((to.X - from.X) / Step) + 2;
        rows = (int)((to.Y - from.Y) / Step) + 2;
        inland = new float[columns * rows];
        var waters = outlines.Select(outline => Smooth([.. outline, outline[0]])).ToArray();
        Parallel.For(
            0,
            rows,
            row =>
            {
                for (var column = 0; column < columns; column++)
                {
                    var at = corner + new Vector2(column, row) * Step;
                    inland[row * columns + column] = waters.Select(water => Distance(water, at)).DefaultIfEmpty(1000).Min();
                }
            }
        );
    }

    public float Inland(Vector2 at)
    {
        var place = Vector2.Clamp((at - corner) / Step, Vector2.Zero, new(columns - 1.001f, rows - 1.001f));
        int x = (int)place.X;
        int y = (int)place.Y;
        float Across(int row) => float.Lerp(inland[row * columns + x], inland[row * columns + x + 1], place.X - x);
        return float.Lerp(Across(y), Across(y + 1), place.Y - y);
    }

    static float Distance(Vector2[] line, Vector2 at)
    {
        var nearest = float.MaxValue;
        var wet = false;
        for (var i = 0; i + 1 < line.Length; i++)
        {
            Vector2 a = line[i];
            Vector2 b = line[i + 1];
            Vector2 along = b - a;
            nearest = MathF.Min(
                nearest,
                (at - a - along * Math.Clamp(Vector2.Dot(at - a, along) / (along.LengthSquared() + 1e-9f), 0, 1)).LengthSquared()
            );
            if (a.Y > at.Y != b.Y > at.Y && at.X < a.X + along.X * (at.Y - a.Y) / along.Y)
                wet = !wet;
        }
        return wet ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest);
    }

    /// <summary>A curve through all points.</summary>
    public static Vector2[] Smooth(Vector2[] points)
    {
        const int pieces = 8;
        var curve = new List<Vector2>();
        for (var i = 0; i + 1 < points.Length; i++)
        {
            Vector2 before = points[Math.Max(0, i - 1)];
            Vector2 a = points[i];
            Vector2 b = points[i + 1];
            Vector2 after = points[Math.Min(points.Length - 1, i + 2)];
            for (var k = 0; k < pieces; k++)
            {
                var t = k / (float)pieces;
                curve.Add(
                    0.5f
                        * (
                            2 * a
                            + (b - before) * t
                            + (2 * before - 5 * a + 4 * b - after) * t * t
                            + (3 * a - before - 3 * b + after) * t * t * t
                        )
                );
            }
        }
        return [.. curve, points[^1]];
    }
}
