namespace Foothold.Client;

/// <summary>For whoever draws such a field: points that he moves, and the triangles between them.</summary>
public sealed partial class qz_cameraboundary
{
    const int Inner = 6;
    const int Outer = 12;

    /// <summary>Radius of the inner ring; the outer one has twice as much.</summary>
    public float dia = 20;

    /// <summary>Puts the points back into their two rings. They can be moved then.</summary>
    public void SetupTriangles()
    {
        TFUtil.DestroyChildren(Object);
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

    /// <summary>Shows them to whoever moves their corners.</summary>
    public void DrawLines() =>
        Object
            .GetOrAdd<LineView>()
            .Set([
                .. polyList
                    .SelectMany(corners => (Vector2[])[corners.p1, corners.p2, corners.p3])
                    .Select(corner => new Vector3(corner.X, 0, corner.Y)),
            ]);
}
