namespace Foothold.Stage;

/// <summary>
/// Many small pictures that come, drift and go: a puff, a trail, sparks; with one particle it is a single blast. What they
/// look like and how they begin stands here; Particles.Life.cs moves them.
/// </summary>
public sealed partial class Particles : Visual
{
    /// <summary>A clip that ends is stretched over each particle's life, one that loops keeps its pace.</summary>
    public SpriteClip? Clip { get; set; }

    /// <summary>Seconds that a new particle lives.</summary>
    public Between Life { get; set; } = 1;

    /// <summary>Beside the size of its picture.</summary>
    public Between Size { get; set; } = 1;

    /// <summary>Where they fly, seen from the object: usually up; forward is (0, 0, 1).</summary>
    public Vector3 Way { get; set; } = Vector3.UnitY;

    /// <summary>Units a second.</summary>
    public Between Speed { get; set; }

    /// <summary>How far particles stray from their way, in degrees.</summary>
    public float Spread { get; set; }

    /// <summary>They begin anywhere on a disc of this size around the object.</summary>
    public float Radius { get; set; }

    /// <summary>How much larger a particle is at its end.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>The part of its life in which it appears.</summary>
    public float FadeIn { get; set; }

    /// <summary>The part of its life in which it vanishes.</summary>
    public float FadeOut { get; set; }

    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Half of them are mirrored, so that neighbours differ.</summary>
    public bool Varies { get; set; }

    /// <summary>Particles move with the object instead of staying where they were let go.</summary>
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
