/*
 * Draws one moment of a film from Time, Current and Previous, which the film sets before each
 * frame. Movement is worked out anew from Time in each Paint, so no glint, gull or shake keeps
 * state between frames. Paint lays the previous shot under the current one during a cross-fade,
 * and PaintShot stacks a shot from back to front: background, glitter, far effects, mist,
 * foreground, near effects, gulls, light and flash. The paintings are borrowed and aren't disposed
 * here. The paints, the wisp image and the brush are shared by all these steps.
 */
using SkiaSharp;

namespace Foothold.Client;

/// <summary>Paints one moment of a film between two dark bars.</summary>
sealed class FilmScreen : Graphic
{
    /// <summary>The height of the two dark bars. Subtitles go in the lower one.</summary>
    public const float BarHeight = 126;

    /// <summary>
    /// A shock falls evenly from 1 to 0 in this time. For a hit at 29.2, the strength at 29.475 is
    /// 0.5.
    /// </summary>
    const float ShockSeconds = 0.55f;
    const int StripCount = 24;
    const int GlintCount = 70;
    const int WispCount = 7;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    static readonly Recipe vignette = Recipe.Of(
        "edges",
        static (canvas, area, _) =>
        {
            // On an area 1920 wide the radius is 1190. The middle stays clear up to 690, and the
            // shade grows from there, to about 0.3 at the left and right edges.
            using var shade = new SKPaint
            {
                Shader = SKShader.CreateRadialGradient(
                    new(area.MidX, area.MidY),
                    area.Width * .62f,
                    [Theme.SlateDeep.Fade(0), Theme.SlateDeep.Fade(0), Theme.SlateDeep.Fade(.55f)],
                    [0, .58f, 1],
                    SKShaderTileMode.Clamp
                ),
            };
            canvas.DrawRect(area, shade);
        }
    );

    readonly SKPaint paint = new();
    readonly SKPaint multiply = new() { BlendMode = SKBlendMode.Modulate };
    readonly SKPaint pen = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeCap = SKStrokeCap.Round,
    };
    readonly SKImage wisp = DrawWisp();
    /// <summary>
    /// One view draws all the effects: PaintEffect gives it a new picture before each Show. It is
    /// made in OnCreated because a field initialiser can't use Object.
    /// </summary>
    SpriteView brush = null!;

    /// <summary>The film's time in seconds.</summary>
    public float Time { get; set; }
    /// <summary>
    /// The paintings must stay undisposed as long as they are set here. LaterPaintings is null if
    /// the shot has no second painting.
    /// </summary>
    public (FilmShot Shot, ScenePaintings Paintings, ScenePaintings? LaterPaintings)? Current { get; set; }
    public (FilmShot Shot, ScenePaintings Paintings, ScenePaintings? LaterPaintings)? Previous { get; set; }

    protected override void OnCreated() => brush = new SceneObject("Brush", Object).Add<SpriteView>();

    protected override void OnDestroyed()
    {
        paint.Dispose();
        multiply.Dispose();
        pen.Dispose();
        wisp.Dispose();
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        var canvas = painter.Canvas;
        // This fills the whole area, so the bars are simply what the clipped shot leaves
        // uncovered. Without a current shot everything stays black.
        canvas.DrawRect(area, Fill(SKColors.Black));
        if (Current is not { } current)
            return;
        area = new(area.Left, BarHeight, area.Right, area.Bottom - BarHeight);
        canvas.Save();
        canvas.ClipRect(area);
        // A shot that begins at 12.1 with a dissolve of 1 has an opacity of 0.5 at 12.6. A
        // dissolve of zero skips the division and shows the shot at once.
        var opacity = current.Shot.Dissolve > 0 ? Math.Clamp((Time - current.Shot.Begin) / current.Shot.Dissolve, 0, 1) : 1;
        // The previous shot is drawn at full opacity, so that the black beneath doesn't show
        // through halfway. Its camera and foreground keep moving, because they also follow Time.
        if (opacity < 1 && Previous is { } previous)
            PaintShot(painter, area, previous.Shot, previous.Paintings, previous.LaterPaintings, 1);
        PaintShot(painter, area, current.Shot, current.Paintings, current.LaterPaintings, opacity);
        painter.Paint(vignette, area);
        // With a fade of 1.4 seconds, the black still has an alpha of 0.75 after 0.35 seconds.
        // Later the value turns negative and nothing is drawn.
        var dark = current.Shot.FadeFromBlack > 0 ? 1 - (Time - current.Shot.Begin) / current.Shot.FadeFromBlack : 0;
        if (dark > 0)
            canvas.DrawRect(area, Fill(SKColors.Black.Fade(dark)));
        canvas.Restore();
    }

    void PaintShot(Painter painter, SKRect area, FilmShot shot, ScenePaintings paintings, ScenePaintings? laterPaintings, float opacity)
    {
        var canvas = painter.Canvas;
        var view = shot.ViewAt(Time);
        var shock = ShockStrength(shot);
        var size = new Vector2(paintings.Background.Width, paintings.Background.Height);
        // The two different speeds keep the shake from running along one line. It reaches 9 units
        // in each direction and dies away with the shock.
        var shake = new Vector2(MathF.Sin(Time * 61), MathF.Cos(Time * 47)) * shock * 9;
        var backgroundToScreen = MapBackground(area, size, view, shake);
        canvas.Save();
        canvas.Concat(backgroundToScreen);
        // This is the shared paint, so it keeps this colour only until the next call to Fill. Both
        // uses of it must come before PaintGlitter, which changes the colour.
        var faded = Fill(SKColors.White.Fade(opacity));
        canvas.DrawImage(paintings.Background, 0, 0, smooth, faded);
        if (laterPaintings is not null)
            ReplaceInStrips(canvas, laterPaintings.Background, shot.LaterTime, faded);
        PaintGlitter(canvas, shot.Glitter, size, opacity);
        canvas.Restore();
        foreach (var effect in shot.Effects)
            if (!effect.IsNear)
                PaintEffect(painter, effect, backgroundToScreen, size);
        if (shot.Mist.Alpha > 0)
            PaintMist(canvas, shot.Mist, backgroundToScreen, size);
        // Near effects follow the foreground's own matrix and are drawn only in this block, so a
        // scene without a foreground shows none.
        if (paintings.Foreground is { } foreground)
        {
            var foregroundToScreen = MapForeground(backgroundToScreen, area, size, view, shot.Nearness);
            canvas.Save();
            canvas.Concat(foregroundToScreen);
            // The clip is set before the foreground's own movement, so the waterline stays fixed
            // in the picture while a boat sinks behind it. The default of 2 lies far below the
            // picture's lower edge.
            canvas.ClipRect(new(-size.X, -size.Y, size.X * 2, size.Y * shot.Waterline));
            var move = shot.MoveForeground(Time - shot.Begin);
            // Moving the origin to the middle of the foreground makes it turn and grow around its
            // own centre. The offset is a fraction of the whole picture, not of the foreground.
            canvas.Translate(paintings.ForegroundArea.MidX + move.X * size.X, paintings.ForegroundArea.MidY + move.Y * size.Y);
            canvas.RotateDegrees(move.Turn);
            canvas.Scale(1 + move.Growth);
            canvas.DrawImage(
                foreground,
                -paintings.ForegroundArea.Width / 2f,
                -paintings.ForegroundArea.Height / 2f,
                smooth,
                Fill(SKColors.White.Fade(opacity))
            );
            canvas.Restore();
            foreach (var effect in shot.Effects)
                if (effect.IsNear)
                    PaintEffect(painter, effect, foregroundToScreen, size);
        }
        for (var i = 0; i < shot.Gulls; i++)
            PaintGull(canvas, area, i, Time - shot.Begin);
        // LightTime may be left at (0, 0), as the default light is white and the second condition
        // then skips the tint.
        var changed = Progress(shot.LightTime);
        if (changed > 0 && shot.Light != SKColors.White)
        {
            // Modulate multiplies the colours beneath: white changes nothing, and a red of 120
            // leaves 120/255, about 47%, of the red. The flash comes afterwards, so it isn't
            // dimmed.
            multiply.Color = SKColors.White.Mix(shot.Light, changed);
            canvas.DrawRect(area, multiply);
        }
        if (shock > 0)
            canvas.DrawRect(area, Fill(Theme.Cream.Fade(shock * shock * .5f)));
    }

    /// <summary>
    /// Returns the one shared paint, not a new one. Use the result before calling this again.
    /// </summary>
    SKPaint Fill(SKColor colour)
    {
        paint.Color = colour;
        return paint;
    }

    float Progress((float From, float To) time) => Math.Clamp((Time - time.From) / (time.To - time.From), 0, 1);

    float ShockStrength(FilmShot shot)
    {
        var shock = 0f;
        // Hits that overlap don't add up: the strongest counts, which is the latest one. The
        // result therefore stays between 0 and 1.
        foreach (var at in shot.Shocks)
            if (Time >= at)
                shock = MathF.Max(shock, 1 - (Time - at) / ShockSeconds);
        return shock;
    }

    /// <summary>Maps the picture to the screen, without a gap on any side.</summary>
    static SKMatrix MapBackground(SKRect area, Vector2 size, FilmView view, Vector2 shake)
    {
        // The larger scale wins, so the picture covers the area in both directions as long as
        // view.Width is at most 1. If the height decides, less of the width is seen than the view
        // asks for.
        var scale = MathF.Max(area.Width / (view.Width * size.X), area.Height / size.Y);
        var at = new Vector2(area.MidX, area.MidY) - new Vector2(view.X, view.Y) * size * scale + shake;
        // Clamping comes after the shake, so a hit can't pull the picture's edge into view. At an
        // edge, the shake is cut off on that side.
        at = Vector2.Clamp(at, new Vector2(area.Right, area.Bottom) - size * scale, new(area.Left, area.Top));
        return new(scale, 0, at.X, 0, scale, at.Y, 0, 0, 1);
    }

    /// <summary>
    /// Maps the foreground to the screen. The farther the camera moves from the full picture, the more the foreground shifts.
    /// </summary>
    static SKMatrix MapForeground(SKMatrix backgroundToScreen, SKRect area, Vector2 size, FilmView view, float nearness)
    {
        var middle = new Vector2(area.MidX, area.MidY);
        // At a nearness of 1 this equals the background's scale. With 1.22 and a view width of 0.8
        // it is 0.8 / 0.756, about 1.06 times as large. The divisor must stay above zero, which
        // limits how narrow a view can be with a high nearness.
        var scale = backgroundToScreen.ScaleX * view.Width / (1 - (1 - view.Width) * nearness);
        // Starts from the background point in the middle of the screen, so the clamping and the
        // shake carry over. A view centred at 0.6 with a nearness of 1.22 adds 0.1 * 0.22, or 2.2%
        // of the width.
        var seen =
            (middle - new Vector2(backgroundToScreen.TransX, backgroundToScreen.TransY)) / backgroundToScreen.ScaleX
            + (new Vector2(view.X, view.Y) - new Vector2(0.5f)) * (nearness - 1) * size;
        var at = middle - seen * scale;
        return new(scale, 0, at.X, 0, scale, at.Y, 0, 0, 1);
    }

    /// <summary>Replaces the picture strip by strip, in random order, like lights going out in one house after another.</summary>
    void ReplaceInStrips(SKCanvas canvas, SKImage picture, (float From, float To) time, SKPaint faded)
    {
        var width = picture.Width / (float)StripCount;
        for (var i = 0; i < StripCount; i++)
        {
            // As 7 and 24 share no factor, each strip gets its own rank from 0 to 23. Strip 1 has
            // rank 7 and changes at 7.5/24 of the time, strip 7 has rank 1 and changes second. The
            // last one changes at 23.5/24, so the picture is complete before the end.
            if (Progress(time) <= (i * 7 % StripCount + 0.5f) / StripCount)
                continue;
            // The same rectangle serves as source and target, so the second painting must have the
            // same size as the first.
            var strip = SKRect.Create(i * width, 0, width, picture.Height);
            canvas.DrawImage(picture, strip, strip, smooth, faded);
        }
    }

    void PaintEffect(Painter painter, FilmEffect effect, SKMatrix toScreen, Vector2 size)
    {
        var clip = World.Sprites.Clip(effect.Clip);
        var passed = Time - effect.Time;
        if (passed > clip.Seconds && !clip.Loops)
            return;
        brush.Picture = clip.At(MathF.Max(0, passed));
        // The canvas no longer has the picture's matrix here, so position and size are converted
        // by hand. A size of 22 on a picture 2000 wide at scale 1.2 gives 52.8.
        var at = toScreen.MapPoint(effect.X * size.X, effect.Y * size.Y);
        // Before its time, an effect is drawn too small to see, so that its pictures are in memory when it begins
        painter.Show(brush.Object, new(at.X, at.Y), passed < 0 ? 0.01f : effect.Size / 1000 * size.X * toScreen.ScaleX);
    }

    void PaintGlitter(SKCanvas canvas, SKRect water, Vector2 size, float opacity)
    {
        for (var i = 0; i < GlintCount && !water.IsEmpty; i++)
        {
            var life = Time * (0.5f + RandomFrom(i, 1) * 0.5f) + RandomFrom(i, 2);
            // The whole part numbers the glint's lives, which last one to two seconds, and picks a
            // new place for each. The brightness is zero at both ends of a life, so the jump isn't
            // seen.
            var round = (int)life;
            var bright = MathF.Sin((life - round) * MathF.PI);
            float x = (water.Left + water.Width * RandomFrom(i, round + 3)) * size.X;
            float depth = RandomFrom(i, round + 50);
            float y = (water.Top + water.Height * depth) * size.Y;
            float width = (3 + 11 * depth) * bright;
            canvas.DrawRect(x - width, y, width * 2, 1.2f + 1.3f * depth, Fill(Theme.White.Fade(.7f * bright * opacity)));
        }
    }

    void PaintMist(SKCanvas canvas, (float Height, float Alpha) mist, SKMatrix toScreen, Vector2 size)
    {
        for (var i = 0; i < WispCount; i++)
        {
            // The wisp's centre runs from -0.4 to 1.4 of the picture's width. The widest wisp
            // covers 0.5, so it is fully outside the picture when it starts over.
            var across = (RandomFrom(i, 7) + Time * (0.012f + 0.02f * RandomFrom(i, 8))) % 1 * 1.8f - 0.4f;
            var at = toScreen.MapPoint(across * size.X, (mist.Height + 0.09f * (RandomFrom(i, 9) - 0.5f)) * size.Y);
            float width = (0.3f + 0.2f * RandomFrom(i, 10)) * size.X * toScreen.ScaleX;
            float height = width * 0.2f;
            canvas.DrawImage(
                wisp,
                SKRect.Create(at.X - width / 2, at.Y - height / 2, width, height),
                smooth,
                Fill(SKColors.White.Fade(mist.Alpha))
            );
        }
    }

    void PaintGull(SKCanvas canvas, SKRect area, int number, float time)
    {
        var closeness = 0.55f + 0.75f * RandomFrom(number, 20);
        var phase = RandomFrom(number, 21) * 6;
        // Gulls are placed on the screen area, not on the picture, so the camera doesn't move
        // them. They start over 15% outside the edge, and closer ones fly faster.
        var x = area.Left + area.Width * ((RandomFrom(number, 22) + time * 0.045f * closeness) % 1.3f - 0.15f);
        var y = area.Top + area.Height * (0.1f + 0.3f * RandomFrom(number, 23)) + 16 * MathF.Sin(time * 0.9f + phase);
        var lift = MathF.Sin(time * 7 * (1.2f - 0.4f * closeness) + phase) * (0.4f + 0.6f * MathF.Max(0, MathF.Sin(time + phase)));
        var span = 30 * closeness;
        // The wider dark stroke goes first, so that it remains as an outline around the white one.
        foreach (var (colour, width) in ((SKColor, float)[])[(Theme.Ink.Fade(.75f), 7), (Theme.White, 4)])
        {
            pen.Color = colour;
            pen.StrokeWidth = width * closeness;
            for (var side = -1; side <= 1; side += 2)
            {
                var (bendX, bendY) = (x + side * span * 0.45f, y - span * (0.24f + 0.3f * lift));
                canvas.DrawLine(x, y, bendX, bendY, pen);
                canvas.DrawLine(bendX, bendY, x + side * span, y - span * (0.1f + 0.5f * lift), pen);
            }
        }
    }

    /// <summary>A random number from 0 to 1 that is always the same for the same inputs.</summary>
    static float RandomFrom(int number, int seed)
    {
        // The products are meant to overflow and wrap around, so this needs unchecked arithmetic.
        // The low 16 bits divided by 65536 give at least 0 and always less than 1. Different seeds
        // keep a thing's place, speed and size independent.
        var mixed = (uint)(number * 374761393 + seed * 668265263);
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        return ((mixed ^ mixed >> 16) & 0xffff) / 65536f;
    }

    /// <summary>
    /// Flattens a round gradient of 256 by 256 into an image of 256 by 64. The snapshot outlives
    /// the surface, and OnDestroyed disposes it.
    /// </summary>
    static SKImage DrawWisp()
    {
        using var surface = SKSurface.Create(new SKImageInfo(256, 64));
        surface.Canvas.Scale(1, 0.25f);
        using var soft = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(
                new(128, 128),
                128,
                [Theme.Cream, Theme.Cream.Fade(.6f), Theme.Cream.Fade(0)],
                [0, .4f, 1],
                SKShaderTileMode.Clamp
            ),
        };
        surface.Canvas.DrawRect(0, 0, 256, 256, soft);
        return surface.Snapshot();
    }
}
