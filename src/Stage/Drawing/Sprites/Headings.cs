namespace Foothold.Stage;

/// <summary>The 16 directions in which rotating things are drawn: 0 is up on the screen, 4 right, 8 down, 12 left.</summary>
public static class Headings
{
    public const int Count = 16;

    /// <summary>The heading closest to a direction on the ground.</summary>
    public static int Of(Vector3 direction) =>
        (int)MathF.Round(MathF.Atan2(direction.X - direction.Z, direction.X + direction.Z) * 8 / MathF.PI) & 15;

    /// <summary>The next heading on the shorter way towards another.</summary>
    /// <param name="half">
    /// Which way to turn if the target is directly behind: 1 counts up, -1 down. With 0, turning there and back uses the same
    /// side.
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

    /// <summary>The unit vector of a heading on the ground.</summary>
    public static Vector3 Direction(int heading)
    {
        var (right, up) = MathF.SinCos(heading * MathF.PI / 8);
        return new Vector3(up + right, 0, up - right) * 0.70711f;
    }
}
