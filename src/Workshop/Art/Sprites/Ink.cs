namespace Foothold.Workshop.Art.Sprites;

/// A thin dark line wherever one part stands clearly in front of another: it keeps shapes apart at fifty pixels.
/// Depths are given for every look, "fine" times "fine" a pixel; below zero lies open ground.
public sealed class Ink
{
    public static readonly Vector3 Colour = new(0.022f, 0.016f, 0.02f);
    const int Reach = 3;
    const float Step = 0.12f;

    readonly float[] depths, nearest, farthest;
    readonly int width, height, fine;

    public Ink(float[] depths, int width, int height, int fine)
    {
        (this.depths, this.width, this.height, this.fine) = (depths, width, height, fine);
        (nearest, farthest) = (new float[width * height], new float[width * height]);
        Array.Fill(nearest, float.MaxValue);
        for (var row = 0; row < height * fine; row++)
            for (var x = 0; x < width; x++)
            {
                var pixel = row / fine * width + x;
                foreach (var depth in depths.AsSpan((row * width + x) * fine, fine))
                {
                    farthest[pixel] = MathF.Max(farthest[pixel], MathF.Abs(depth));
                    nearest[pixel] = MathF.Min(nearest[pixel], depth > 0 ? depth : float.MaxValue);
                }
            }
    }

    /// Most pixels lie inside a surface or far from everything and can't hold a line.
    public bool Near(int x, int y)
    {
        for (var j = Math.Max(0, y - 1); j <= Math.Min(height - 1, y + 1); j++)
            for (var i = Math.Max(0, x - 1); i <= Math.Min(width - 1, x + 1); i++)
                if (nearest[j * width + i] < farthest[y * width + x] - Step)
                    return true;
        return false;
    }

    public float At(int x, int y)
    {
        int columns = width * fine, rows = height * fine;
        var here = MathF.Abs(depths[y * columns + x]);
        var nearby = here;
        for (var way = 0; way < 8; way++)
        {
            var reach = way < 4 ? Reach : Reach - 1;
            int i = x + (way is 0 or 4 or 5 ? reach : way is 1 or 6 or 7 ? -reach : 0);
            int j = y + (way is 2 or 4 or 6 ? reach : way is 3 or 5 or 7 ? -reach : 0);
            if (i < 0 || j < 0 || i >= columns || j >= rows || depths[j * columns + i] < 0)
                continue;
            nearby = MathF.Min(nearby, depths[j * columns + i]);
        }
        return Math.Clamp((here - nearby - Step) / 0.35f, 0, 1);
    }
}
