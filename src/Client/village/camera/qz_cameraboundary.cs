namespace Foothold.Client;

/// <summary>Triangles on the ground in which the camera may move, for fields that no box fits.</summary>
public sealed class qz_cameraboundary : Component
{
    const int Inner = 6;
    const int Outer = 12;

    /// <summary>Corners of each triangle: 0 is the centre, then comes the inner ring, then the outer one.</summary>
    static readonly (int, int, int)[] indexList =
    [
        (0, 1, 2),
        (0, 2, 3),
        (0, 3, 4),
        (0, 4, 5),
        (0, 5, 6),
        (0, 6, 1),
        (1, 6, 17),
        (1, 17, 18),
        (1, 18, 7),
        (1, 7, 2),
        (2, 7, 8),
        (2, 8, 9),
        (2, 9, 3),
        (3, 9, 10),
        (3, 10, 11),
        (3, 11, 4),
        (4, 11, 12),
        (4, 12, 13),
        (4, 13, 5),
        (5, 13, 14),
        (5, 14, 15),
        (5, 15, 6),
        (6, 15, 16),
        (6, 16, 17),
    ];

    public readonly record struct Polygon(Vector2 p1, Vector2 p2, Vector2 p3);

    public List<Polygon> polyList = [];

    /// <summary>Radius of the inner ring; the outer one has twice as much.</summary>
    public float dia = 20;

    /// <summary>Puts the points back into their two rings. They can be moved then.</summary>
    public void SetupTriangles()
    {
        foreach (var old in Object.Children.ToArray())
            old.Destroy();
        _ = new SceneObject("Centre", Object);
        Ring(Inner, dia);
        Ring(Outer, 2 * dia);
        RefreshTriangle();

        void Ring(int points, float radius)
        {
            for (var i = 0; i < points; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / points);
                _ = new SceneObject("Point", Object) { LocalPosition = new(radius * cos, 0, radius * sin) };
            }
        }
    }

    /// <summary>Reads the triangles from where the points are now.</summary>
    public void RefreshTriangle()
    {
        Vector2[] points = [.. Object.Children.Select(point => TFUtil.VectorXYZtoXZ(point.Position))];
        polyList = [.. indexList.Select(corners => new Polygon(points[corners.Item1], points[corners.Item2], points[corners.Item3]))];
    }

    /// <summary>Shows them to whoever moves their corners.</summary>
    public void DrawLines() =>
        Object
            .GetOrAdd<LineView>()
            .Set([
                .. polyList
                    .SelectMany(corners => (Vector2[])[corners.p1, corners.p2, corners.p3])
                    .Select(corner => new Vector3(corner.X, 0, corner.Y)),
            ]);

    public bool Contains(Vector3 point, ref Vector3 closestPoint)
    {
        var at = TFUtil.VectorXYZtoXZ(point);
        var best = 9998f;
        foreach (var (p1, p2, p3) in polyList)
        {
            if (TFUtil.CheckIfPointInPolygon(p1, p2, p3, at, out var edge, out var distance))
                return true;
            if (distance > best)
                continue;
            best = distance;
            closestPoint = new(edge.X, point.Y, edge.Y);
        }
        return false;
    }
}
