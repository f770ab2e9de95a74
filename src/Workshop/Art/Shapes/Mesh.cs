using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Shapes;

/// One corner of a triangle. Normals are kept at unit length per corner: where two neighbours differ,
/// the blended normal gets shorter, and the shader reads that as "this is a worn edge".
public readonly record struct Corner(Vector3 At, Vector3 Normal, Vector2 Uv);

public readonly record struct Triangle(Corner A, Corner B, Corner C, Material Paint);

public sealed class Mesh
{
    public readonly List<Triangle> Triangles = [];

    /// Named places on the model, such as its muzzle. They turn and move with the part that set them.
    public readonly Dictionary<string, Vector3> Sockets = [];

    public (Vector3 Min, Vector3 Max) Bounds()
    {
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        foreach (var t in Triangles)
        {
            min = Vector3.Min(min, Vector3.Min(t.A.At, Vector3.Min(t.B.At, t.C.At)));
            max = Vector3.Max(max, Vector3.Max(t.A.At, Vector3.Max(t.B.At, t.C.At)));
        }
        return (min, max);
    }
}
