using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Shapes;

/// <summary>
/// An emblem sprayed onto whatever surface it hits. It adds no geometry, so models that only differ in their nation can be lit
/// together.
/// </summary>
public sealed record Stencil(Matrix4x4 Transform, Vector2[] Outline, Material Paint)
{
    // How far above and below the outline a surface may be: in units, plus a fraction of the emblem's size, because roofs are
    // curved
    const float Depth = 0.06f;
    const float Bend = 0.14f;

    readonly Matrix4x4 toOutline = Matrix4x4.Invert(Transform, out var inverse) ? inverse : default;
    readonly float depth = Bend + Depth / Vector3.TransformNormal(Vector3.UnitZ, Transform).Length();

    public bool Covers(Vector3 at)
    {
        var local = Vector3.Transform(at, toOutline);
        if (MathF.Abs(local.Z) > depth)
            return false;
        var inside = false;
        for (int i = 0, j = Outline.Length - 1; i < Outline.Length; j = i++)
        {
            Vector2 a = Outline[i];
            Vector2 b = Outline[j];
            if (a.Y > local.Y != b.Y > local.Y && local.X < a.X + (b.X - a.X) * (local.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
        }
        return inside;
    }
}
