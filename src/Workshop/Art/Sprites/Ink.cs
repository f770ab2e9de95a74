namespace Foothold.Workshop.Art.Sprites;

/// <summary>
/// A thin dark line wherever one part is clearly in front of another: it keeps shapes apart at fifty pixels.
/// </summary>
public readonly ref struct Ink
{
    public static readonly Vector3 Colour = new(0.022f, 0.016f, 0.02f);
    const int Reach = 3;
    const float MinStep = 0.12f;

    readonly ReadOnlySpan<float> depths;
    readonly int width;
    readonly int height;
    readonly int samples;

    // The depths of the nearest part within each pixel, and of whatever is farthest away there
    readonly float[] nearest;
    readonly float[] farthest;

    /// <param name="depths">The depth of every sample; a negative one doesn't cause any lines.</param>
    /// <param name="samples">How many samples a pixel has across, and as many down.</param>
    public Ink(ReadOnlySpan<float> depths, int width, int height, int samples)
    {
        this.depths = depths;
        this.width = width;
        this.height = height;
        this.samples = samples;
        nearest = new float[width * height];
        farthest = new float[width * height];
        Array.Fill(nearest, float.MaxValue);
        for (var row = 0; row < height * samples; row++)
        for (var x = 0; x < width; x++)
        {
            var pixel = row / samples * width + x;
            foreach (var depth in depths.Slice((row * width + x) * samples, samples))
            {
                if (depth > 0 && depth < nearest[pixel])
                    nearest[pixel] = depth;
                if (MathF.Abs(depth) > farthest[pixel])
                    farthest[pixel] = MathF.Abs(depth);
            }
        }
    }

    /// <summary>Whether a pixel may contain a line. Most can't: they are inside a surface or far from everything.</summary>
    public bool MayHaveLine(int x, int y)
    {
        var limit = farthest[y * width + x] - MinStep;
        for (var j = Math.Max(0, y - 1); j < Math.Min(height, y + 2); j++)
        for (var i = Math.Max(0, x - 1); i < Math.Min(width, x + 2); i++)
            if (nearest[j * width + i] < limit)
                return true;
        return false;
    }

    /// <summary>The strength of the line at one sample, from 0 to 1.</summary>
    public float StrengthAt(int x, int y)
    {
        int columns = width * samples;
        int rows = height * samples;
        var here = MathF.Abs(depths[y * columns + x]);
        var nearby = here;
        for (var direction = 0; direction < 8; direction++)
        {
            var reach = direction < 4 ? Reach : Reach - 1;
            int i =
                x
                + (
                    direction is 0 or 4 or 5 ? reach
                    : direction is 1 or 6 or 7 ? -reach
                    : 0
                );
            int j =
                y
                + (
                    direction is 2 or 4 or 6 ? reach
                    : direction is 3 or 5 or 7 ? -reach
                    : 0
                );
            if (i < 0 || j < 0 || i >= columns || j >= rows || depths[j * columns + i] < 0)
                continue;
            nearby = MathF.Min(nearby, depths[j * columns + i]);
        }
        return Math.Clamp((here - nearby - MinStep) / 0.35f, 0, 1);
    }
}
