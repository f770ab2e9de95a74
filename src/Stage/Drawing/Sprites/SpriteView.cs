namespace Foothold.Stage;

/// <summary>
/// Draws a picture at its object's position. The object's height raises the picture but not its shadow; its scale applies, its
/// rotation only if Points is set.
/// </summary>
public sealed class SpriteView : Visual
{
    /// <summary>How a shadow moves away from its object per unit of height: away from the sun that lights all pictures.</summary>
    static readonly Vector3 cast = new(0.48f, 0, -0.8f);

    /// <summary>How much paler the shadow gets per unit of height.</summary>
    const float Haze = 0.12f;

    public SpriteSet? Picture { get; set; }

    /// <summary>
    /// The shadow of rotating things, which is the same for each kind. Things that don't rotate have one in their picture.
    /// </summary>
    public SpriteSet? Shadow { get; set; }

    /// <summary>The direction shown, from 0 to 15; see Headings.</summary>
    public int Heading { get; set; }

    public bool Flip { get; set; }

    /// <summary>The picture's colours are multiplied by this one. Its alpha also fades the glow and the shadow.</summary>
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>
    /// Whether the picture is rotated in the direction that its object faces: flashes, shells, flames. It must point to the
    /// right.
    /// </summary>
    public bool Points { get; set; }

    /// <summary>A named point on the picture, as a position in the world at the same distance from the viewer.</summary>
    public Vector3? Socket(string name)
    {
        if (Picture?.Socket(name, Heading) is not { } at)
            return null;
        var size = Object.WorldScale;
        return Object.Position + Projection.Default.Right * at.X * size.X * (Flip ? -1 : 1) + Projection.Default.Up * at.Y * size.Y;
    }

    /// <summary>Whether a camera sees the picture at a place on the screen, if nothing is in front of it.</summary>
    public bool Covers(Vector2 screen, Camera camera)
    {
        if (!IsLive || Colour.Alpha == 0 || Picture?.At(Heading, out var mirrored) is not { } body)
            return false;
        var size = Object.WorldScale;
        var at = (screen - camera.ToScreen(Object.Position)) / camera.PixelsPerUnit(Object.Position);
        var flip = Flip != size.X < 0;
        return World.Sprites.Covers(body, new(at.X / MathF.Abs(size.X) * (mirrored != flip ? -1 : 1), at.Y / size.Y));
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
            brush.Turn = painting.Projection.Angle(at, Object.Forward);
        Put(painting, picture, at, brush, flip);
        brush.Order++;
        foreach (var (clip, place) in picture.MovingParts)
        {
            var there = at + (Projection.Default.Right * place.X * (flip ? -1 : 1) + Projection.Default.Up * place.Y) * size.Y;
            // The wind reaches one flag after another
            Put(painting, clip.At(World.Clock.Time + MathF.Abs(at.X + at.Z) * 0.06f), there, brush, flip);
        }
        // The sun doesn't turn with the picture, so there are sixteen shadows, none of them mirrored. From high up they are paler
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
