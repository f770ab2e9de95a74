namespace Foothold.Workshop.Art.Shapes;

/// <summary>Cuts a simple counter-clockwise polygon into triangles, one ear at a time.</summary>
public static class EarClipping
{
    public static List<(int A, int B, int C)> Cut(Vector2[] outline)
    {
        var left = Enumerable.Range(0, outline.Length).ToList();
        var triangles = new List<(int, int, int)>();
        while (left.Count > 3)
        {
            var found = false;
            for (var i = 0; i < left.Count && !found; i++)
            {
                var a = left[(i + left.Count - 1) % left.Count];
                var b = left[i];
                var c = left[(i + 1) % left.Count];
                if (
                    Cross(outline[a], outline[b], outline[c]) <= 0
                    || left.Any(p => p != a && p != b && p != c && Inside(outline, a, b, c, p))
                )
                    continue;
                triangles.Add((a, b, c));
                left.RemoveAt(i);
                found = true;
            }
            if (!found)
                left.RemoveAt(0);
        }
        triangles.Add((left[0], left[1], left[2]));
        return triangles;
    }

    static float Cross(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    static bool Inside(Vector2[] o, int a, int b, int c, int p) =>
        Cross(o[a], o[b], o[p]) > 0 && Cross(o[b], o[c], o[p]) > 0 && Cross(o[c], o[a], o[p]) > 0;
}
