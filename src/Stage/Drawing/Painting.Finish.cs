namespace Foothold.Stage;

/// <summary>Sorts everything that was gathered, and paints it.</summary>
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
            if (alone is null && DirtyRegions is not null)
                Report(DirtyRegions, stroke, tier);
            if (stroke.Visual is { } visual)
                visual.Paint(canvas, this);
            else
                Draw(canvas, ref stroke);
            stroke.Visual = null;
        }
        Leave(canvas, tier);
    }

    /// <summary>Reports where something is and what it looks like.</summary>
    void Report(DirtyRegions regions, in Stroke stroke, Tier tier)
    {
        if (stroke.Visual is { } visual)
        {
            var (area, look) = visual.Look(this);
            if (look is { } known)
                regions.Add(area, DirtyRegions.Mix((ulong)tier, known));
            else
                regions.Add(area);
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
        var sum = DirtyRegions.Mix(
            (ulong)tier << 33 | (brush.Mirrored ? 1ul << 32 : 0) | (uint)brush.Colour,
            (ulong)stroke.Sprite.Page!.GetHashCode()
        );
        sum = DirtyRegions.Mix(sum, stroke.Sprite.Whole);
        sum = DirtyRegions.Mix(sum, stroke.At);
        sum = DirtyRegions.Mix(sum, scale);
        regions.Add(covers, DirtyRegions.Mix(sum, brush.Turn));
    }

    void Enter(SKCanvas canvas, Tier tier)
    {
        if (tier == Tier.Glow)
            paint.BlendMode = SKBlendMode.Plus;
        if (tier != Tier.Shadow)
            return;
        // Shadows are dark on a white layer: "darken" keeps the darker one where they overlap, and the whole layer is then
        // multiplied onto the ground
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
        var page = stroke.Sprite!.Page!;
        var reach = stroke.Sprite.Reach;
        var scale = stroke.Scale;
        var to = new SKRect(reach.Left * scale.X, reach.Top * scale.Y, reach.Right * scale.X, reach.Bottom * scale.Y);
        var from = stroke.Sprite.For(to.Width * this.scale);
        if (brush.Colour != colour)
            UseColour(brush.Colour);
        if (!brush.Mirrored && brush.Turn == 0)
        {
            to.Offset(stroke.At.X, stroke.At.Y);
            canvas.DrawImage(page.Picture, from, to, page.Sampling, paint);
            return;
        }
        var (sin, cos) = MathF.SinCos(brush.Turn);
        var side = brush.Mirrored ? -1 : 1;
        canvas.Save();
        canvas.Concat(new SKMatrix(cos * side, -sin, stroke.At.X, sin * side, cos, stroke.At.Y, 0, 0, 1));
        canvas.DrawImage(page.Picture, from, to, page.Sampling, paint);
        canvas.Restore();
    }

    /// <summary>The alpha of a picture comes from the paint, any other tint from a colour filter.</summary>
    void UseColour(SKColor next)
    {
        if ((uint)next.WithAlpha(0) != (uint)colour.WithAlpha(0))
            paint.ColorFilter = Tint(next);
        paint.Color = next;
        colour = next;
    }

    /// <summary>An animated colour only goes through a limited number of shades, so all of their filters can be cached.</summary>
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
