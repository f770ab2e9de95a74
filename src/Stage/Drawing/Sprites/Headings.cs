namespace Foothold.Stage;

/// <summary>The 16 ways in which turning things are drawn: 0 heads up the screen, 4 to the right, 8 down, 12 to the left.</summary>
public static class Headings
{
    public const int Count = 16;

    /// <summary>The nearest heading of a way over the ground.</summary>
    public static int Of(Vector3 way) => (int)MathF.Round(MathF.Atan2(way.X - way.Z, way.X + way.Z) * 8 / MathF.PI) & 15;

    /// <summary>The next one on the shorter way to another.</summary>
    /// <param name="half">
    /// Which way round to what lies straight behind: 1 counts up, -1 down. With 0, there and back lead over the same side.
    /// </param>
    public static int Next(int from, int to, int half = 0)
    {
        var left = to - from & Count - 1;
        if (left == 0)
            return from;
        var step = left < Count / 2 ? 1 : -1;
        if (left == Count / 2)
            step = half;
        if (step == 0)
            step = from > to ? 1 : -1;
        return from + step & Count - 1;
    }

    /// <summary>The way over the ground, one unit long.</summary>
    public static Vector3 Way(int heading)
    {
        var (right, up) = MathF.SinCos(heading * MathF.PI / 8);
        return new Vector3(up + right, 0, up - right) * 0.70711f;
    }
}
