namespace Foothold.Client;

/// <summary>Triangles on the ground in which the camera may move, for fields that no box fits.</summary>
public sealed class qz_cameraboundary : Component
{
    public readonly record struct Polygon(Vector2 p1, Vector2 p2, Vector2 p3);

    public List<Polygon> polyList = [];

    public bool Contains(Vector3 point, ref Vector3 closestPoint)
    {
        var (at, best) = (TFUtil.VectorXYZtoXZ(point), 9998f);
        foreach (var (p1, p2, p3) in polyList)
        {
            if (TFUtil.CheckIfPointInPolygon(p1, p2, p3, at, out var edge, out var distance)) return true;
            if (distance > best) continue;
            (best, closestPoint) = (distance, new(edge.X, point.Y, edge.Y));
        }
        return false;
    }
}
