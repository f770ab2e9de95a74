using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Shapes;

public sealed class Mesh
{
    public readonly List<Triangle> Triangles = [];

    /// <summary>The paint of each triangle.</summary>
    public readonly List<Material> Paints = [];

    public readonly List<Stencil> Stencils = [];

    /// <summary>Named places on the model, such as its muzzle. They turn and move with the part that set them.</summary>
    public readonly SortedDictionary<string, Vector3> Sockets = new(StringComparer.Ordinal);

    public (Vector3 Min, Vector3 Max) Bounds()
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var t in Triangles)
            (min, max) = (Vector3.Min(min, Vector3.Min(t.A.At, Vector3.Min(t.B.At, t.C.At))), Vector3.Max(max, Vector3.Max(t.A.At, Vector3.Max(t.B.At, t.C.At))));
        return (min, max);
    }
}
