namespace Foothold.Stage;

/// <summary>Puts what was gathered in order, and paints it.</summary>
sealed partial class Painting
{
    public void Finish(SKCanvas canvas)
    {
        var ordered = order.AsSpan(0, count);
        ordered.Sort();
        var tier = Tier.Land;
        foreach (var key in ordered)
        {
            var next = (Tier)(key >> 56);
            if (next != tier)
            {
                Leave(canvas, tier);
                Enter(canvas, next);
                tier = next;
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
        sum = Patches.Mix(sum, stroke.Sprite.Whole);
        sum = Patches.Mix(sum, stroke.At);
        sum = Patches.Mix(sum, scale);
        patches.Add(covers, Patches.Mix(sum, brush.Turn));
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
        if (!tints.TryGetValue(shade, out var filter))
        {
            filter = SKColorFilter.CreateBlendMode(shade, SKBlendMode.Modulate);
            tints.Add(shade, filter);
        }
        return filter;
    }
}
