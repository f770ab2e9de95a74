using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>
/// A triangle as it appears in a picture. The camera's rays are parallel, so its depth and the weights of its second and third
/// corner change evenly from pixel to pixel.
/// </summary>
readonly struct ProjectedTriangle
{
    // The rectangle around it, in pixels
    public readonly Vector2 Min;
    public readonly Vector2 Max;

    /// <summary>The first corner, in pixels.</summary>
    public readonly Vector2 Corner;

    /// <summary>How much the weight of the second corner grows per pixel, to the right and down.</summary>
    public readonly Vector2 U;

    /// <summary>The same for the third corner.</summary>
    public readonly Vector2 V;

    /// <summary>The depth of the first corner, and how much farther away the others are.</summary>
    public readonly Vector3 Depths;

    public ProjectedTriangle(in Triangle triangle, Camera camera, PictureArea area)
    {
        Vector2 Project(Vector3 at) => camera.Project(at) * area.Scale - new Vector2(area.Left, area.Top);
        float Depth(Vector3 at) => SpriteRenderer.CameraDistance - Vector3.Dot(at, camera.Back);

        Corner = Project(triangle.A.At);
        Vector2 second = Project(triangle.B.At);
        Vector2 third = Project(triangle.C.At);
        Min = Vector2.Min(Corner, Vector2.Min(second, third));
        Max = Vector2.Max(Corner, Vector2.Max(second, third));
        second -= Corner;
        third -= Corner;
        var size = second.X * third.Y - second.Y * third.X;
        U = new Vector2(third.Y, -third.X) / size;
        V = new Vector2(-second.Y, second.X) / size;
        var depth = Depth(triangle.A.At);
        Depths = new(depth, Depth(triangle.B.At) - depth, Depth(triangle.C.At) - depth);
    }
}
