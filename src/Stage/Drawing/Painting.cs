namespace Foothold.Stage;

/// <summary>What one camera sees in one frame: first gathered, then sorted and painted.</summary>
sealed partial class Painting(World world) : IDisposable
{
    readonly SKPaint paint = new();
    readonly SKPaint veil = new();
    readonly SKPaint wrap = new();
    readonly SKPaint multiply = new() { BlendMode = SKBlendMode.Modulate };
    readonly SKPaint pen = new()
    {
        IsAntialias = true,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };
    readonly Dictionary<uint, SKColorFilter> tints = [];
    Stroke[] strokes = new Stroke[1024];
    ulong[] order = new ulong[1024];
    int count;
    SKColor colour = SKColors.Black;

    /// <summary>Set while a single object is being drawn on the interface.</summary>
    SceneObject? alone;
    float scale;

    struct Stroke
    {
        public Sprite? Sprite;
        public Visual? Visual;
        public Vector2 At;
        public Vector2 Scale;
        public Brush Brush;
    }

    /// <summary>Notified of everything that is painted, if somebody wants to know what changes.</summary>
    public DirtyRegions? DirtyRegions { get; set; }

    public Projection Projection { get; private set; }
    public SKRect Frame { get; private set; }

    /// <summary>The area where a ground of a lower order is visible.</summary>
    public SKRect Uncovered { get; private set; }

    public void Begin(in Projection projection, SKRect frame, SceneObject? alone = null, float scale = 1)
    {
        Projection = projection;
        Frame = frame;
        Uncovered = frame;
        this.alone = alone;
        this.scale = scale;
        count = 0;
    }

    /// <summary>
    /// A ground that fills the picture hides everything below it, except in its holes: there is no need to paint a sea far
    /// inland.
    /// </summary>
    public void Cover(SKMatrix place, GroundPicture picture)
    {
        if (place.SkewX != 0 || place.Persp0 != 0 || !place.MapRect(SKRect.Create(picture.Size)).Contains(Frame))
            return;
        Uncovered = SKRect.Intersect(Uncovered, place.MapRect(picture.HolesWithin(place.Invert().MapRect(Frame))));
    }

    /// <summary>The scale of an object's drawings. On the interface, the layout has already scaled the canvas.</summary>
    public Vector3 SizeOf(SceneObject one) => one == alone ? Vector3.One : one.WorldScale;

    /// <summary>Whether something that extends this far from its position, in units, may touch the picture.</summary>
    public bool Sees(Vector3 at, float reach)
    {
        var depth = Projection.Depth(at);
        if (Projection.IsBehind(depth))
            return false;
        var unit = Projection.Scale(depth);
        var place = Projection.ToPixels(at, unit);
        var far = reach * unit;
        return place.X + far > Frame.Left && place.X - far < Frame.Right && place.Y + far > Frame.Top && place.Y - far < Frame.Bottom;
    }

    /// <summary>Adds a sprite at this position, unless it is outside the picture.</summary>
    public void Add(Tier tier, Sprite sprite, Vector3 at, in Brush brush)
    {
        var depth = Projection.Depth(at);
        if (Projection.IsBehind(depth))
            return;
        var unit = Projection.Scale(depth);
        var place = Projection.ToPixels(at, unit);
        var scale = brush.Size * unit;
        var reach = sprite.Reach;
        var seen = brush.Mirrored || brush.Turn != 0 ? Around(reach) : reach;
        if (place.X + seen.Right * scale.X < Frame.Left || place.X + seen.Left * scale.X > Frame.Right)
            return;
        if (place.Y + seen.Bottom * scale.Y < Frame.Top || place.Y + seen.Top * scale.Y > Frame.Bottom)
            return;
        if (!Has(sprite))
            return;
        ref var stroke = ref Next(tier, depth, brush.Order);
        stroke.Sprite = sprite;
        stroke.Visual = null;
        stroke.At = place;
        stroke.Scale = scale;
        stroke.Brush = brush;
    }

    /// <summary>Whether a sprite's pixels are loaded. If not, starts loading them.</summary>
    public bool Has(Sprite sprite)
    {
        if (sprite.Page is null)
            world.Sprites.Fetch(sprite);
        return sprite.Page is not null;
    }

    /// <summary>Adds a visual that paints itself when its turn comes.</summary>
    public void Add(Visual visual, Vector3 at) => Next(visual.Tier, Projection.Depth(at), visual.Order).Visual = visual;

    /// <summary>A paint for shapes, which fills them or, with a width, draws their outline.</summary>
    public SKPaint Pen(SKColor with, float width = 0)
    {
        pen.Color = with;
        pen.Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
        pen.StrokeWidth = width;
        return pen;
    }

    /// <summary>A paint for translucent pictures.</summary>
    public SKPaint Veil(float alpha)
    {
        veil.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        return veil;
    }

    /// <summary>A paint for meshes with a texture from a sprite page.</summary>
    public SKPaint Wrap(SpriteTexture page)
    {
        wrap.Shader = page.Shader;
        return wrap;
    }

    ref Stroke Next(Tier tier, float depth, int towards)
    {
        if (count == strokes.Length)
        {
            Array.Resize(ref strokes, count * 2);
            Array.Resize(ref order, count * 2);
        }
        var far = tier is Tier.Standing or Tier.Flying or Tier.Glow ? depth - towards * 0.01f : -towards;
        // The bits of a float, rearranged so that they sort like the number itself, and then inverted so that the farthest
        // comes first
        var bits = BitConverter.SingleToUInt32Bits(far);
        var rank = ~((bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000);
        order[count] = (ulong)tier << 56 | (ulong)rank << 24 | (uint)count;
        return ref strokes[count++];
    }

    static SKRect Around(SKRect reach)
    {
        var far = MathF.Max(MathF.Max(-reach.Left, reach.Right), MathF.Max(-reach.Top, reach.Bottom)) * 1.42f;
        return new(-far, -far, far, far);
    }

    public void Dispose()
    {
        foreach (var one in (SKPaint[])[paint, veil, wrap, multiply, pen])
            one.Dispose();
        foreach (var tint in tints.Values)
            tint.Dispose();
    }
}
