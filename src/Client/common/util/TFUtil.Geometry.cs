namespace Foothold.Client;

/// <summary>
/// Geometry for the camera's bounds, which are triangles: tests whether a point is inside, and finds the nearest edge if it
/// isn't.
/// </summary>
public static partial class TFUtil
{
    const float MaxDistance = 9999;

    public static Vector2 VectorXYZtoXZ(Vector3 at) => new(at.X, at.Z);

    /// <summary>Whether a point is inside a triangle. A point on an edge counts as outside.</summary>
    public static bool IsInsidePoly(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 point)
    {
        float Side(Vector2 a, Vector2 b) => (a.X - point.X) * (b.Y - point.Y) - (b.X - point.X) * (a.Y - point.Y);
        var one = Side(p2, p1);
        var two = Side(p1, p3);
        var three = Side(p3, p2);
        return one < 0 && two < 0 && three < 0 || one > 0 && two > 0 && three > 0;
    }

    public static float DistancePointAndLine(Vector2 a, Vector2 b, Vector2 point, out Vector2 closest)
    {
        var direction = b - a;
        closest = a + direction * Math.Clamp(Vector2.Dot(direction, point - a) / direction.LengthSquared(), 0, 1);
        return Vector2.Distance(point, closest);
    }

    public static Vector2 ClosestPointOnPolygon(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 point, out float distance)
    {
        distance = MaxDistance;
        var best = Vector2.Zero;
        foreach (var (a, b) in ((Vector2, Vector2)[])[(p1, p2), (p2, p3), (p3, p1)])
        {
            var way = DistancePointAndLine(a, b, point, out var closest);
            if (way > distance)
                continue;
            distance = way;
            best = closest;
        }
        return best;
    }

    public static bool CheckIfPointInPolygon(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 point, out Vector2 closest, out float distance)
    {
        closest = Vector2.Zero;
        distance = MaxDistance;
        if (IsInsidePoly(p1, p2, p3, point))
            return true;
        closest = ClosestPointOnPolygon(p1, p2, p3, point, out distance);
        return false;
    }
}
