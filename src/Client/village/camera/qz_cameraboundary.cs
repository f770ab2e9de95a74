namespace Foothold.Client;

/// <summary>Triangles on the ground within which the camera may move, for fields whose shape doesn't fit a box.</summary>
public sealed partial class qz_cameraboundary : Component
{
    const float Farthest = 9998;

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

    /// <summary>Recalculates the triangles from the current positions of the points.</summary>
    public void RefreshTriangle()
    {
        Vector2[] points = [.. Object.Children.Select(point => TFUtil.VectorXYZtoXZ(point.Position))];
        polyList = [.. indexList.Select(corners => new Polygon(points[corners.Item1], points[corners.Item2], points[corners.Item3]))];
    }

    /// <param name="closestPoint">The nearest point where the camera may look, if this one is outside.</param>
    public bool Contains(Vector3 point, ref Vector3 closestPoint)
    {
        var at = TFUtil.VectorXYZtoXZ(point);
        var nearest = Farthest;
        foreach (var (p1, p2, p3) in polyList)
        {
            if (TFUtil.CheckIfPointInPolygon(p1, p2, p3, at, out var edge, out var distance))
                return true;
            if (distance > nearest)
                continue;
            nearest = distance;
            closestPoint = new(edge.X, point.Y, edge.Y);
        }
        return false;
    }
}
