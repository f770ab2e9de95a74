namespace Foothold.Workshop.Art.Paint;

/// <summary>Random values that are always the same at the same place. All of them run from 0 to 1.</summary>
public static class Noise
{
    /// <summary>A random value for each cell of a grid.</summary>
    public static float Hash(int x, int y, int z = 0)
    {
        var h = (uint)(x * 374761393 + y * 668265263 + z * 1274126177);
        h = (h ^ (h >> 13)) * 1274126177u;
        return ((h ^ (h >> 16)) & 0xffffff) / 16777216f;
    }

    /// <summary>Value noise: random values at whole numbers, with smooth transitions between them.</summary>
    public static float Smooth(Vector3 p)
    {
        int x = (int)MathF.Floor(p.X);
        int y = (int)MathF.Floor(p.Y);
        int z = (int)MathF.Floor(p.Z);
        float u = Ease(p.X - x);
        float v = Ease(p.Y - y);
        float w = Ease(p.Z - z);
        float Row(int dy, int dz) => float.Lerp(Hash(x, y + dy, z + dz), Hash(x + 1, y + dy, z + dz), u);
        return float.Lerp(float.Lerp(Row(0, 0), Row(1, 0), v), float.Lerp(Row(0, 1), Row(1, 1), v), w);
    }

    /// <summary>Fractal noise: large, medium and small waves on top of each other.</summary>
    public static float Cloudy(Vector3 p) =>
        Smooth(p) * 0.55f + Smooth(p * 2.1f + new Vector3(7.3f)) * 0.3f + Smooth(p * 4.3f + new Vector3(19.1f)) * 0.15f;

    /// <summary>Tileable noise: at runs from 0 to 1 and crosses this many waves.</summary>
    public static float Tiled(Vector2 at, int across, int down, int seed)
    {
        float x = at.X * across;
        float y = at.Y * down;
        int i = (int)MathF.Floor(x);
        int j = (int)MathF.Floor(y);
        float u = Ease(x - i);
        float v = Ease(y - j);
        float Row(int row) => float.Lerp(Hash(i % across, row % down, seed), Hash((i + 1) % across, row % down, seed), u);
        return float.Lerp(Row(j), Row(j + 1), v);
    }

    /// <summary>Known as "smoothstep": rises from 0 at low to 1 at high, or falls if low is the larger one.</summary>
    public static float Ramp(float low, float high, float value)
    {
        var t = Math.Clamp((value - low) / (high - low), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static float Ease(float t) => t * t * (3 - 2 * t);
}
