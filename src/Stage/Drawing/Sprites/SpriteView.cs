namespace Foothold.Stage;

/// <summary>
/// Shows a picture where its object is. The object's height lifts it, its shadow stays on the ground; its scale counts, its
/// rotation only when the picture follows it.
/// </summary>
public sealed class SpriteView : Visual
{
    /// <summary>How far a shadow lies from below its thing for each unit of height: away from the sun of all pictures.</summary>
    static readonly Vector3 cast = new(0.48f, 0, -0.8f);

    /// <summary>How much paler it gets with each unit.</summary>
    const float Haze = 0.12f;

    public SpriteSet? Picture { get; set; }

    /// <summary>The shadow of a kind of thing, for whatever turns. What stands still brings its own.</summary>
    public SpriteSet? Shadow { get; set; }

    /// <summary>Which side is seen, from 0 to 15; Headings knows it for a direction.</summary>
    public int Heading { get; set; }

    public bool Flip { get; set; }

    /// <summary>The picture's colours are multiplied by it; its alpha fades everything.</summary>
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>The picture points to the right and is turned to where its object looks: flashes, shells, flames.</summary>
    public bool Points { get; set; }

    /// <summary>A named place on the picture, as a place in the world at the same distance from the viewer.</summary>
    public Vector3? Socket(string name)
    {
        if (Picture?.Socket(name, Heading) is not { } at)
            return null;
        var size = Object.WorldScale;
        return Object.Position + Lens.Usual.Right * at.X * size.X * (Flip ? -1 : 1) + Lens.Usual.Up * at.Y * size.Y;
    }

    internal override void Show(Painting painting)
    {
        if (Picture is not { } picture || Colour.Alpha == 0)
            return;
        var at = Object.Position;
        var size = painting.SizeOf(Object);
        var brush = new Brush
        {
            Size = new(MathF.Abs(size.X), size.Y),
            Colour = Colour,
            Order = Order,
        };
        var flip = Flip != size.X < 0;
        if (Points)
            brush.Turn = painting.Lens.Angle(at, Object.Forward);
        Put(painting, picture, at, brush, flip);
        brush.Order++;
        foreach (var (clip, place) in picture.Moves)
        {
            var there = at + (Lens.Usual.Right * place.X * (flip ? -1 : 1) + Lens.Usual.Up * place.Y) * size.Y;
            // The wind reaches one flag after the other
            Put(painting, clip.At(World.Clock.Time + MathF.Abs(at.X + at.Z) * 0.06f), there, brush, flip);
        }
        // The sun doesn't turn with the picture: sixteen shadows, and none of them mirrored. From high above they are paler
        if ((Shadow ?? picture.Shadow)?.At(Heading, out _) is { } shadow)
            painting.Add(
                Tier.Shadow,
                shadow,
                at with { Y = 0 } + cast * at.Y,
                new() { Size = brush.Size, Colour = SKColors.White.WithAlpha((byte)(Colour.Alpha / (1 + Haze * MathF.Max(0, at.Y)))) }
            );
    }

    void Put(Painting painting, SpriteSet picture, Vector3 at, in Brush brush, bool flip)
    {
        if (picture.At(Heading, out var mirrored) is { } body)
            painting.Add(Tier, body, at, brush with { Mirrored = mirrored != flip });
        if (picture.Glow?.At(Heading, out mirrored) is { } glow)
            painting.Add(Tier.Glow, glow, at, brush with { Mirrored = mirrored != flip });
    }
}
