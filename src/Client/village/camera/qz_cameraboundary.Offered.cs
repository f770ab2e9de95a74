namespace Foothold.Client;

/// <summary>Tools for drawing a camera boundary by hand: points that can be moved, and the triangles between them.</summary>
public sealed partial class qz_cameraboundary
{
    const int Inner = 6;
    const int Outer = 12;

    /// <summary>Radius of the inner ring; the outer one is twice as large.</summary>
    public float dia = 20;

    /// <summary>Moves all points but the centre back to their two rings. After that they can be dragged.</summary>
    public void SetupTriangles()
    {
        foreach (var point in Object.Children.Skip(1).ToArray())
            point.Destroy();
        if (Object.Children.Count == 0)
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

    /// <summary>Draws the triangles while their corners are being moved.</summary>
    public void DrawLines() =>
        Object
            .GetOrAdd<LineView>()
            .Set([
                .. polyList
                    .SelectMany(corners => (Vector2[])[corners.p1, corners.p2, corners.p3])
                    .Select(corner => new Vector3(corner.X, 0, corner.Y)),
            ]);
}
