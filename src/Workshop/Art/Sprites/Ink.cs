namespace Foothold.Workshop.Art.Sprites;

/// <summary>
/// A thin dark line wherever one part is clearly in front of another: it keeps shapes apart at fifty pixels. There is a depth
/// for every sample, "fine" times "fine" per pixel; negative ones don't cause any lines.
/// </summary>
public readonly ref struct Ink(ReadOnlySpan<float> depths, int width, int height, int fine)
{
    public static readonly Vector3 Colour = new(0.022f, 0.016f, 0.02f);
    const int Reach = 3;
    const float Step = 0.12f;

    readonly ReadOnlySpan<float> depths = depths;

    /// <summary>Most pixels are inside a surface or far from everything, and can't contain a line.</summary>
    public bool Near(int x, int y)
    {
        var farthest = 0f;
        for (var row = 0; row < fine; row++)
            foreach (var depth in depths.Slice(((y * fine + row) * width + x) * fine, fine))
                farthest = MathF.Max(farthest, MathF.Abs(depth));
        int left = Math.Max(0, (x - 1) * fine);
        int right = Math.Min(width * fine, (x + 2) * fine);
        for (var row = Math.Max(0, (y - 1) * fine); row < Math.Min(height * fine, (y + 2) * fine); row++)
            foreach (var depth in depths[(row * width * fine + left)..(row * width * fine + right)])
                if (depth > 0 && depth < farthest - Step)
                    return true;
        return false;
    }

    /// <summary>The strength of the line at one sample, from 0 to 1.</summary>
    public float At(int x, int y)
    {
        int columns = width * fine;
        int rows = height * fine;
        var here = MathF.Abs(depths[y * columns + x]);
        var nearby = here;
        for (var way = 0; way < 8; way++)
        {
            var reach = way < 4 ? Reach : Reach - 1;
            int i =
                x
                + (
                    way is 0 or 4 or 5 ? reach
                    : way is 1 or 6 or 7 ? -reach
                    : 0
                );
            int j =
                y
                + (
                    way is 2 or 4 or 6 ? reach
                    : way is 3 or 5 or 7 ? -reach
                    : 0
                );
            if (i < 0 || j < 0 || i >= columns || j >= rows || depths[j * columns + i] < 0)
                continue;
            nearby = MathF.Min(nearby, depths[j * columns + i]);
        }
        return Math.Clamp((here - nearby - Step) / 0.35f, 0, 1);
    }
}
