using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Light;

/// <summary>How a shape is painted. The same shape may have several coats: for two nations, or intact and damaged.</summary>
public sealed class Coat(Mesh mesh)
{
    readonly Material[] paints = [.. mesh.Paints];
    readonly Stencil[] stencils = [.. mesh.Stencils.AsEnumerable().Reverse()];

    public Material this[int triangle] => paints[triangle];

    /// <summary>The material at a point of a triangle, which may be covered by a stencil.</summary>
    public Material At(int triangle, Vector3 position)
    {
        foreach (var stencil in stencils)
            if (stencil.Covers(position))
                return stencil.Paint;
        return paints[triangle];
    }
}
