namespace Foothold.Stage;

/// <summary>
/// Many small pictures that appear, drift and disappear: a puff, a trail, sparks; with one particle it is a single blast. This
/// file has their look and initial state; Particles.Life.cs moves them.
/// </summary>
public sealed partial class Particles : Visual
{
    /// <summary>A clip that ends is stretched over each particle's lifetime; one that loops keeps its speed.</summary>
    public SpriteClip? Clip { get; set; }

    /// <summary>The lifetime of a new particle in seconds.</summary>
    public RandomRange Life { get; set; } = 1;

    /// <summary>The size of a new particle, relative to its picture.</summary>
    public RandomRange Size { get; set; } = 1;

    /// <summary>The direction of flight, relative to the object: usually up; forward is (0, 0, 1).</summary>
    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>The speed of a new particle, in units per second.</summary>
    public RandomRange Speed { get; set; }

    /// <summary>How far particles may deviate from that direction, in degrees.</summary>
    public float Spread { get; set; }

    /// <summary>Particles start anywhere on a disc of this radius around the object.</summary>
    public float Radius { get; set; }

    /// <summary>The size of a particle at the end of its life, relative to its start.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>The fraction of its life during which it fades in.</summary>
    public float FadeIn { get; set; }

    /// <summary>The fraction of its life during which it fades out.</summary>
    public float FadeOut { get; set; }

    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Whether half of the particles are mirrored, so that neighbours differ.</summary>
    public bool Varies { get; set; }

    /// <summary>Whether particles move with the object instead of staying where they were released.</summary>
    public bool Follows { get; set; }

    internal override void Show(Painting painting)
    {
        if (count == 0 || Clip is not { } clip)
            return;
        var origin = Follows ? Object.Position : Vector3.Zero;
        var scale = painting.SizeOf(Object);
        var shown = new Brush { Order = Order };
        for (var i = 0; i < count; i++)
        {
            ref var one = ref all[i];
            var part = one.Age / one.Life;
            var at = origin + one.At;
            var size = one.Size * (1 + (Growth - 1) * part);
            var alpha = (FadeIn > 0 ? MathF.Min(1, part / FadeIn) : 1) * (FadeOut > 0 ? MathF.Min(1, (1 - part) / FadeOut) : 1);
            shown.Size = new(size * scale.X, size * scale.Y);
            shown.Colour = Colour.WithAlpha((byte)(Colour.Alpha * alpha));
            shown.Mirrored = one.Mirrored;
            var picture = clip.Loops
                ? clip.At(one.Age + one.Life)
                : clip.Frames[Math.Min((int)(part * clip.Frames.Count), clip.Frames.Count - 1)];
            if (picture.At(0, out _) is { } body)
                painting.Add(Tier, body, at, shown);
            if (picture.Glow?.At(0, out _) is { } glow)
                painting.Add(Tier.Glow, glow, at, shown);
        }
    }
}
