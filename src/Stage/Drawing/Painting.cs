namespace Foothold.Stage;

/// <summary>What one camera sees in one frame: gathered first, then put in order and painted.</summary>
sealed class Painting(World world) : IDisposable
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    readonly SKPaint paint = new();
    readonly SKPaint plain = new();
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
    SKColor flat = SKColors.Black;
    SceneObject? alone;
    float scale;

    struct Stroke
    {
        public Sprite? Sprite;
        public Visual? Own;
        public Vector2 At;
        public Vector2 Scale;
        public Brush Brush;
    }

    /// <summary>Told of all that is painted, if somebody wants to know what changes.</summary>
    public Patches? Patches { get; set; }

    public Lens Lens { get; private set; }
    public SKRect Frame { get; private set; }

    /// <summary>Where ground of a lower order can be seen.</summary>
    public SKRect Open { get; private set; }

    public void Begin(in Lens lens, SKRect frame, SceneObject? alone = null, float scale = 1)
    {
        Lens = lens;
        Frame = frame;
        Open = frame;
        this.alone = alone;
        this.scale = scale;
        count = 0;
    }

    /// <summary>A ground that fills the picture hides what is below it, but for its holes: no need to paint a sea far inland.</summary>
    public void Cover(SKMatrix place, GroundPicture picture)
    {
        if (place.SkewX != 0 || place.Persp0 != 0 || !place.MapRect(SKRect.Create(picture.Size)).Contains(Frame))
            return;
        Open = SKRect.Intersect(Open, place.MapRect(picture.HolesWithin(place.Invert().MapRect(Frame))));
    }

    /// <summary>How large an object's things are. On the interface the layout has scaled the canvas already.</summary>
    public Vector3 SizeOf(SceneObject one) => one == alone ? Vector3.One : one.WorldScale;

    /// <summary>Whether something that reaches so far from its place, in units, may touch the picture.</summary>
    public bool Sees(Vector3 at, float reach)
    {
        var depth = Lens.Depth(at);
        if (Lens.IsBehind(depth))
            return false;
        var unit = Lens.Scale(depth);
        var place = Lens.See(at, unit);
        var far = reach * unit;
        return place.X + far > Frame.Left && place.X - far < Frame.Right && place.Y + far > Frame.Top && place.Y - far < Frame.Bottom;
    }

    /// <summary>Plain rectangles, which the canvas puts into one batch.</summary>
    public void Fill(SKCanvas canvas, SKRect place, SKColor with)
    {
        if (with != flat)
            plain.Color = flat = with;
        canvas.DrawRect(place, plain);
    }

    /// <summary>Puts a sprite down where it stands, unless it lies outside the picture.</summary>
    public void Add(Tier tier, Sprite sprite, Vector3 at, in Brush brush)
    {
        var depth = Lens.Depth(at);
        if (Lens.IsBehind(depth))
            return;
        var unit = Lens.Scale(depth);
        var place = Lens.See(at, unit);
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
        stroke.Own = null;
        stroke.At = place;
        stroke.Scale = scale;
        stroke.Brush = brush;
    }

    /// <summary>Whether its pixels are in memory. If not, they are on their way.</summary>
    public bool Has(Sprite sprite)
    {
        if (sprite.Page is null)
            world.Sprites.Fetch(sprite);
        return sprite.Page is not null;
    }

    /// <summary>The visual paints itself when its turn has come.</summary>
    public void Add(Visual own, Vector3 at) => Next(own.Tier, Lens.Depth(at), own.Order).Own = own;

    /// <summary>For shapes: to fill one, or to draw its line.</summary>
    public SKPaint Pen(SKColor with, float width = 0)
    {
        pen.Color = with;
        pen.Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
        pen.StrokeWidth = width;
        return pen;
    }

    /// <summary>For pictures that are seen through.</summary>
    public SKPaint Veil(float alpha)
    {
        plain.Color = flat = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        return plain;
    }

    /// <summary>For triangles that are cut out of a page.</summary>
    public SKPaint Wrap(SpritePage page, SKColor with)
    {
        wrap.Shader = page.Shader;
        wrap.ColorFilter = Tint(with);
        wrap.Color = with;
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
        // The bits of a float, turned so that they grow with it, and then over, so that the farthest comes first
        var bits = BitConverter.SingleToUInt32Bits(far);
        var rank = ~((bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000);
        order[count] = (ulong)tier << 56 | (ulong)rank << 24 | (uint)count;
        return ref strokes[count++];
    }

    public void Finish(SKCanvas canvas)
    {
        var ordered = order.AsSpan(0, count);
        ordered.Sort();
        var tier = Tier.Land;
        foreach (var key in ordered)
        {
            if ((Tier)(key >> 56) != tier)
            {
                Leave(canvas, tier);
                Enter(canvas, tier = (Tier)(key >> 56));
            }
            ref var stroke = ref strokes[(int)(key & 0xffffff)];
            if (alone is null && Patches is not null)
                Note(Patches, stroke, tier);
            if (stroke.Own is { } own)
                own.Paint(canvas, this);
            else
                Draw(canvas, ref stroke);
            stroke.Own = null;
        }
        Leave(canvas, tier);
    }

    /// <summary>Tells the patches where something lies and what it looks like.</summary>
    void Note(Patches patches, in Stroke stroke, Tier tier)
    {
        if (stroke.Own is { } own)
        {
            var (place, look) = own.Look(this);
            if (look is { } known)
                patches.Add(place, Patches.Mix((ulong)tier, known));
            else
                patches.Add(place);
            return;
        }
        ref readonly var brush = ref stroke.Brush;
        var reach = stroke.Sprite!.Reach;
        var scale = stroke.Scale;
        if (brush.Mirrored || brush.Turn != 0)
            reach = Around(reach);
        var covers = new SKRect(
            reach.Left * scale.X + stroke.At.X,
            reach.Top * scale.Y + stroke.At.Y,
            reach.Right * scale.X + stroke.At.X,
            reach.Bottom * scale.Y + stroke.At.Y
        );
        var sum = Patches.Mix(
            (ulong)tier << 33 | (brush.Mirrored ? 1ul << 32 : 0) | (uint)brush.Colour,
            (ulong)stroke.Sprite.Page!.GetHashCode()
        );
        patches.Add(covers, Patches.Mix(Patches.Mix(Patches.Mix(Patches.Mix(sum, stroke.Sprite.Whole), stroke.At), scale), brush.Turn));
    }

    void Enter(SKCanvas canvas, Tier tier)
    {
        if (tier == Tier.Glow)
            paint.BlendMode = SKBlendMode.Plus;
        if (tier != Tier.Shadow)
            return;
        // Each shadow is dark on white: "darken" keeps the darker one, and the whole layer is multiplied onto the ground
        canvas.SaveLayer(multiply);
        canvas.Clear(SKColors.White);
        paint.BlendMode = SKBlendMode.Darken;
    }

    void Leave(SKCanvas canvas, Tier tier)
    {
        if (tier == Tier.Shadow)
            canvas.Restore();
        if (tier is Tier.Shadow or Tier.Glow)
            paint.BlendMode = SKBlendMode.SrcOver;
    }

    void Draw(SKCanvas canvas, ref Stroke stroke)
    {
        ref var brush = ref stroke.Brush;
        var reach = stroke.Sprite!.Reach;
        var scale = stroke.Scale;
        var to = new SKRect(reach.Left * scale.X, reach.Top * scale.Y, reach.Right * scale.X, reach.Bottom * scale.Y);
        var from = stroke.Sprite.For(to.Width * this.scale);
        if (brush.Colour != colour)
            Dip(brush.Colour);
        if (!brush.Mirrored && brush.Turn == 0)
        {
            to.Offset(stroke.At.X, stroke.At.Y);
            canvas.DrawImage(stroke.Sprite.Page!.Picture, from, to, Smooth, paint);
            return;
        }
        var (sin, cos) = MathF.SinCos(brush.Turn);
        var side = brush.Mirrored ? -1 : 1;
        canvas.Save();
        canvas.Concat(new SKMatrix(cos * side, -sin, stroke.At.X, sin * side, cos, stroke.At.Y, 0, 0, 1));
        canvas.DrawImage(stroke.Sprite.Page!.Picture, from, to, Smooth, paint);
        canvas.Restore();
    }

    /// <summary>A picture takes its alpha from the paint, and any other colour from a filter.</summary>
    void Dip(SKColor next)
    {
        if ((uint)next.WithAlpha(0) != (uint)colour.WithAlpha(0))
            paint.ColorFilter = Tint(next);
        paint.Color = next;
        colour = next;
    }

    /// <summary>A colour that changes with time passes through few enough shades to keep them all.</summary>
    SKColorFilter? Tint(SKColor next)
    {
        var shade = (uint)next | 0xff070707;
        if (shade == 0xffffffff)
            return null;
        return tints.TryGetValue(shade, out var filter)
            ? filter
            : tints[shade] = SKColorFilter.CreateBlendMode(shade, SKBlendMode.Modulate);
    }

    static SKRect Around(SKRect reach)
    {
        var far = MathF.Max(MathF.Max(-reach.Left, reach.Right), MathF.Max(-reach.Top, reach.Bottom)) * 1.42f;
        return new(-far, -far, far, far);
    }

    public void Dispose()
    {
        foreach (var one in (SKPaint[])[paint, plain, wrap, multiply, pen])
            one.Dispose();
        foreach (var tint in tints.Values)
            tint.Dispose();
    }
}
