using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>Foam around and behind a hull of the given half length and half width that heads some way (0 is +x, 90 is +y).</summary>
public readonly struct Wake(Vector2 at, float heading, float length, float width, float trail)
{
    readonly Vector2 ahead = new(MathF.Cos(heading * MathF.PI / 180), MathF.Sin(heading * MathF.PI / 180));

    /// <summary>How much foam there is at a place, from 0 to 1.</summary>
    public float At(Vector2 place)
    {
        var off = place - at;
        var along = Vector2.Dot(off, ahead);
        if (along > length * 1.3f || along < -length - trail)
            return 0;
        var aside = MathF.Abs(off.X * ahead.Y - off.Y * ahead.X);
        var behind = Math.Clamp((length * 0.9f - along) / (trail + 2 * length), 0, 1);
        var wide = width * (0.25f + 1.5f * MathF.Sqrt(behind)) + 0.25f * behind * length;
        if (aside > wide * 1.3f)
            return 0;
        var lumps = Noise.Cloudy(new(place * 1.6f, 8));
        var arms = Noise.Ramp(0.42f, 0.08f, MathF.Abs(aside / wide - 0.85f));
        var churned = along < -length * 0.7f ? 0.75f * Noise.Ramp(1, 0.2f, aside / width) : 0;
        return MathF.Max(arms, churned)
            * Noise.Ramp(0.33f + 0.35f * behind, 0.5f + 0.3f * behind, lumps)
            * (1 - Noise.Ramp(0.55f, 1, behind));
    }
}
