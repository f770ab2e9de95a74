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
        var shader = new Shader(triangles, coats, tree, rig, camera);
        Vector3 Cast(Vector3 at) => at - shader.ToSun * (at.Z / shader.ToSun.Z);
        var frame = Frame.Around(
            corners
                .SelectMany(at => Around(Cast(at), 0.3f))
                .Concat(corners.Where(at => at.Z < Shader.GroundReach).SelectMany(at => Around(at with { Z = 0 }, 0.5f))),
            pixelsPerUnit
        );
        IEnumerable<Vector2> Around(Vector3 at, float margin) =>
            [camera.Project(at) - new Vector2(margin), camera.Project(at) + new Vector2(margin)];

        Vector3 across = camera.Right / pixelsPerUnit;
        Vector3 down = -camera.Up / pixelsPerUnit;
        var shades = new float[frame.Width * frame.Height];
        Parallel.For(
            0,
            frame.Height,
            y =>
            {
                for (var x = 0; x < frame.Width; x++)
                {
                    var corner = across * (frame.Left + x) + down * (frame.Top + y) + camera.Back * Away;
                    var shade = 0f;
                    var open = 0;
                    // The ground is blurred afterwards, so four samples per pixel are enough if neighbouring pixels use
                    // different ones
                    var quarter = (x & 1) * 2 + (y & 1);
                    for (var row = 0; row < Fine; row++)
                    {
                        var look = row * Fine + (quarter - row & 3);
                        var from = corner + Offset(look, across, down);
                        if (!whole && sight.Blocked(from, -camera.Back, 200))
                            continue;
                        open++;
                        shade += shader.GroundShadow(from - camera.Back * (from.Z / camera.Back.Z), look * 4 + quarter);
                    }
                    shades[y * frame.Width + x] = open > 0 ? shade / open : -1;
                }
            }
        );
        var blur = Math.Max(1, (int)MathF.Round(pixelsPerUnit * 0.035f));
        for (var i = 0; i < 2; i++)
            Soften(shades, frame.Width, frame.Height, blur);
        for (var i = 0; i < 3; i++)
            Soften(shades, frame.Width, frame.Height, 1, onlyGaps: true);
        return frame.Blank() with { Pixels = [.. shades.Select(Grade.ShadowPixel)] };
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
