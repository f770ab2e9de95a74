using Foothold.Workshop.Art.Light;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>The shadow on the ground. It is never mirrored, and so soft that a low resolution is enough.</summary>
public sealed partial class SpriteRenderer
{
    /// <summary>
    /// Things that always stand the same way keep the ground bright beside their sunny walls, so that the surroundings show
    /// there. Things that move or fly need the whole shadow, because their body covers a different part of it in each pose.
    /// </summary>
    public Picture Shadow(float pixelsPerUnit, LightRig rig, float yaw = 0, float pitch = Camera.PitchDegrees, bool whole = false)
    {
        var camera = new Camera(yaw, pitch);
        var shader = new Shader(triangles, coats, lightTree, rig, camera);
        Vector3 Cast(Vector3 at) => at - shader.ToSun * (at.Z / shader.ToSun.Z);
        var area = PictureArea.Around(
            corners
                .SelectMany(at => Around(Cast(at), 0.3f))
                .Concat(corners.Where(at => at.Z < Shader.GroundReach).SelectMany(at => Around(at with { Z = 0 }, 0.5f))),
            pixelsPerUnit
        );
        IEnumerable<Vector2> Around(Vector3 at, float margin) =>
            [camera.Project(at) - new Vector2(margin), camera.Project(at) + new Vector2(margin)];

        Vector3 across = camera.Right / pixelsPerUnit;
        Vector3 down = -camera.Up / pixelsPerUnit;
        var shades = new float[area.Width * area.Height];
        Parallel.For(
            0,
            area.Height,
            y =>
            {
                for (var x = 0; x < area.Width; x++)
                {
                    var corner = across * (area.Left + x) + down * (area.Top + y) + camera.Back * CameraDistance;
                    var shade = 0f;
                    var open = 0;
                    // The ground is blurred afterwards, so four samples per pixel are enough if neighbouring pixels use
                    // different ones
                    var quarter = (x & 1) * 2 + (y & 1);
                    for (var row = 0; row < Grid; row++)
                    {
                        var sample = row * Grid + (quarter - row & 3);
                        var from = corner + across * DepthBuffer.Points[sample].X + down * DepthBuffer.Points[sample].Y;
                        if (!whole && viewTree.IsBlocked(from, -camera.Back, 200))
                            continue;
                        open++;
                        shade += shader.GroundShadow(from - camera.Back * (from.Z / camera.Back.Z), sample * 4 + quarter);
                    }
                    shades[y * area.Width + x] = open > 0 ? shade / open : -1;
                }
            }
        );
        var blur = Math.Max(1, (int)MathF.Round(pixelsPerUnit * 0.035f));
        for (var i = 0; i < 2; i++)
            Soften(shades, area.Width, area.Height, blur);
        for (var i = 0; i < 3; i++)
            Soften(shades, area.Width, area.Height, 1, onlyGaps: true);
        return area.Blank() with { Pixels = [.. shades.Select(Grade.ShadowPixel)] };
    }

    /// <summary>
    /// Blurs, but never across the body: the pixels it covers (negative) only take values from their neighbours.
    /// </summary>
    static void Soften(float[] shades, int width, int height, int reach, bool onlyGaps = false)
    {
        var before = new float[shades.Length];
        foreach (var (stepX, stepY) in ((int, int)[])[(1, 0), (0, 1)])
        {
            shades.CopyTo(before, 0);
            for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                if (onlyGaps && before[y * width + x] >= 0)
                    continue;
                var sum = 0f;
                var count = 0;
                for (var k = -reach; k <= reach; k++)
                {
                    int i = x + k * stepX;
                    int j = y + k * stepY;
                    if (i >= 0 && j >= 0 && i < width && j < height && before[j * width + i] is >= 0 and var near)
                    {
                        sum = sum + near;
                        count = count + 1;
                    }
                }
                if (count > 0)
                    shades[y * width + x] = sum / count;
            }
        }
    }
}
