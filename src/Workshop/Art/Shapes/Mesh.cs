using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Shapes;

/// <summary>A model made of triangles, each with its paint.</summary>
public sealed class Mesh
{
    public readonly List<Triangle> Triangles = [];

    /// <summary>The paint of each triangle.</summary>
    public readonly List<Material> Paints = [];

    public readonly List<Stencil> Stencils = [];

    /// <summary>Named points on the model, such as its muzzle. They move with the part that defined them.</summary>
    public readonly SortedDictionary<string, Vector3> Sockets = new(StringComparer.Ordinal);

    /// <summary>Parts that are always moving. Their triangles aren't included in the mesh's own.</summary>
    public readonly List<Movement> Movements = [];

    /// <summary>Effects that always play on the model, such as smoke over a chimney.</summary>
    public readonly List<(string Clip, Vector3 At)> Effects = [];

    /// <summary>This mesh with additional parts, whose triangles come last.</summary>
    public Mesh With(IEnumerable<Mesh> parts)
    {
        var whole = new Mesh();
        foreach (var mesh in parts.Prepend(this))
        {
            whole.Triangles.AddRange(mesh.Triangles);
            whole.Paints.AddRange(mesh.Paints);
            whole.Stencils.AddRange(mesh.Stencils);
        }
        return whole;
    }

    /// <summary>This mesh with all moving parts in their starting positions.</summary>
    public Mesh AtRest() => Movements.Count == 0 ? this : With(Movements.Select(movement => movement.Steps[0]));

    public (Vector3 Min, Vector3 Max) Bounds()
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var t in Triangles)
        {
            min = Vector3.Min(min, Vector3.Min(t.A.At, Vector3.Min(t.B.At, t.C.At)));
            max = Vector3.Max(max, Vector3.Max(t.A.At, Vector3.Max(t.B.At, t.C.At)));
        }
        return (min, max);
    }
}
