using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Effects;

static class Flames
{
    /// <summary>How deep inside the flames a point lies. The pattern runs upwards; two copies take turns, so that it closes.</summary>
    public static float Tongues(float x, float z, float t)
    {
        float Licks(float time) => Noise.Cloudy(new(x * 4.8f + 3, z * 2f - time * 2.6f, 4)) - 0.47f;
        var lick = float.Lerp(Licks(t), Licks(t - 1), t) * (1 + 0.5f * MathF.Sin(t * MathF.PI));
        var height = MathF.Max(0, z) / 1.45f;
        float side = x / (0.54f - 0.2f * height);
        float foot = MathF.Min(0, z - 0.08f) / 0.2f;
        return 0.95f - side * side - foot * foot - 1.25f * height + lick * (1.1f + 1.5f * height);
    }
}
