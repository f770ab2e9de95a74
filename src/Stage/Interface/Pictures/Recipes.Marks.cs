namespace Foothold.Stage;

/// <summary>Pictures, frames, knobs and everything else that is small.</summary>
public static partial class Recipes
{
    // csharpier-ignore
    static readonly SKColorFilter Pale = SKColorFilter.CreateColorMatrix([
        .3f, .35f, .1f, 0, .12f,
        .3f, .35f, .1f, 0, .13f,
        .3f, .35f, .1f, 0, .13f,
        0, 0, 0, 1, 0,
    ]);

    public static Recipe Picture(Picture picture, bool grey = false) =>
        Recipe.Of((picture, grey), static (c, r, of) => Greyed(c, of.grey, () => of.picture.Paint(c, r)), picture is DrawnPicture ? 12 : 0);

    /// <summary>A thing of the field, seen through a window with sky and grass.</summary>
    public static Recipe Scene(Picture? picture, bool grey = false, float zoom = 1) =>
        Recipe.Of(
            (Picture: picture ?? Nothing, grey, zoom),
            static (c, r, of) =>
            {
                c.Fill(r.Inset(-3), Look.RadiusCard, Look.Flat(Look.Ink.Fade(.75f)));
                c.Save();
                using (var clip = new SKRoundRect(r, 12))
                    c.ClipRoundRect(clip, antialias: true);
                Greyed(
                    c,
                    of.grey,
                    () =>
                    {
                        c.Fill(r, 0, Look.Down(r, Look.SkyHigh, Look.SkyLow));
                        using (var grass = Look.Down(new(0, r.Bottom - r.Height * .5f, 0, r.Bottom), Look.GrassHigh, Look.GrassLow))
                            c.DrawOval(
                                new SKRect(
                                    r.Left - r.Width * .3f,
                                    r.Bottom - r.Height * .5f,
                                    r.Right + r.Width * .3f,
                                    r.Bottom + r.Height * .9f
                                ),
                                grass
                            );
                        var room = r.Inset(r.Width * .06f, r.Height * .06f);
                        of.Picture.Paint(
                            c,
                            room.Inset(room.Width * (1 - of.zoom) / 2, room.Height * (1 - of.zoom) / 2).AspectFit(of.Picture.Size)
                        );
                    }
                );
                c.Restore();
                Look.Edge(c, r, 12, 5, Look.Ink.Fade(.3f), 4);
            },
            3
        );

    /// <summary>A head or a vehicle in a coloured frame; the colour tells the side or the rank.</summary>
    public static Recipe Face(Picture picture, SKColor frame, bool grey = false) =>
        Recipe.Of(
            (picture, frame, grey),
            static (c, r, of) =>
            {
                c.Fill(r.Inset(-6), 15, Look.Flat(Look.Ink));
                c.Fill(r.Inset(-3), 12, Look.Flat(of.frame));
                c.Fill(r, 9, Look.Down(r, Look.FaceHigh, Look.FaceLow));
                c.Save();
                using (var clip = new SKRoundRect(r, 9))
                    c.ClipRoundRect(clip, antialias: true);
                // Heads stand on the lower edge, everything else in the middle
                var (part, sunk) = of.picture switch
                {
                    DrawnPicture { IsHead: true } => (.94f, .06f),
                    DrawnPicture => (.8f, 0),
                    _ => (1f, 0f),
                };
                of.picture.Paint(
                    c,
                    SKRect
                        .Create(
                            r.MidX - r.Width * part / 2,
                            r.MidY - r.Height * part / 2 + r.Height * sunk,
                            r.Width * part,
                            r.Height * part
                        )
                        .AspectFit(of.picture.Size)
                );
                if (of.grey)
                    c.Fill(r, 0, Look.Flat(Look.SlateLow.Fade(.6f)));
                c.Restore();
                Look.Edge(c, r, 9, 4, Look.Ink.Fade(.25f), 3);
            },
            6
        );

    public static Recipe Emblem(Coat side) =>
        Recipe.Of(
            side,
            static (c, r, side) =>
            {
                Icon.Draw(
                    c,
                    [
                        new(Shapes.Svg("M8 6h80v44c0 22-16 36-40 44c-24-8-40-22-40-44z"), Look.Brass),
                        new(Shapes.Svg("M16 14h64v36c0 17-12 28-32 35c-20-7-32-18-32-35z"), side.Flag),
                        new(Shapes.Svg("M48 14h32v36c0 17-12 28-32 35z"), side.FlagSide, false),
                    ],
                    r.MidX,
                    r.MidY,
                    r.Height
                );
                Icon.Draw(c, side.Sign, r.MidX, r.MidY - r.Height * .02f, r.Height * .46f);
            },
            15
        );

    /// <summary>The dark trough of a bar.</summary>
    public static Recipe Trough() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var radius = MathF.Min(r.Height / 2, Look.RadiusBar);
                c.Fill(r.Inset(-3), radius + 3, Look.Flat(Look.Ink));
                Look.Well(c, r, radius, Look.SlateLow);
            },
            3
        );

    /// <summary>What fills a bar.</summary>
    public static Recipe Liquid(SKColor colour, float radius = Look.RadiusBar, bool stripes = false) =>
        Recipe.Of(
            (colour, radius, stripes),
            static (c, r, of) =>
            {
                using var shape = new SKRoundRect(r, MathF.Min(of.radius, MathF.Min(r.Width, r.Height) / 2));
                c.ClipRoundRect(shape, antialias: true);
                c.Fill(r, 0, Look.Down(r, of.colour.Lighter(.22f), of.colour, of.colour.Darker(.2f)));
                if (of.stripes)
                {
                    using var band = Look.Stroke(SKColors.White.Fade(.2f), 9);
                    for (var x = r.Left - r.Height; x < r.Right + r.Height; x += 27)
                        c.DrawLine(x, r.Bottom + 6, x + r.Height + 12, r.Top - 6, band);
                }
                c.Fill(new(r.Left, r.Top, r.Right, r.Top + MathF.Max(3, r.Height * .18f)), 0, Look.Flat(SKColors.White.Fade(.35f)));
            }
        );

    /// <summary>A bar straight on the field: ink round a dark trough.</summary>
    public static Recipe Framed(SKColor colour) =>
        Recipe.Of(
            colour,
            static (c, r, colour) =>
            {
                c.Fill(r.Inset(-3), 6, Look.Flat(Look.Ink));
                c.Fill(r, 3, Look.Flat(colour));
            },
            3
        );

    public static Recipe Flat(SKColor colour, float radius) =>
        Recipe.Of((colour, radius), static (c, r, of) => c.Fill(r, of.radius, Look.Flat(of.colour)));

    /// <summary>Where the knob of a slider runs.</summary>
    public static Recipe Track() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                c.Fill(r.Inset(-3), 12, Look.Flat(Look.Ink));
                Look.Well(c, r, 9, Look.PaperEdge);
            },
            3
        );

    /// <summary>The part of a scroll bar that is pulled.</summary>
    public static Recipe Thumb() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                c.Fill(r, r.Width / 2, Look.Down(r, Look.OliveHigh, Look.Olive));
                Look.Edge(c, r, r.Width / 2, 3, SKColors.White.Fade(.35f));
            }
        );

    public static Recipe Switch(bool on, bool off) =>
        Recipe.Of(
            (on, off),
            static (c, r, of) =>
            {
                c.Fill(r.Inset(-3), 27, Look.Flat(Look.Ink.Fade(of.off ? .3f : 1)));
                Look.Well(
                    c,
                    r,
                    24,
                    of.off ? Look.PaperLow
                        : of.on ? Look.FillGood
                        : Look.Steel.Top
                );
                Icon.Draw(c, of.on ? "check" : "cross", of.on ? r.Left + 27 : r.Right - 27, r.MidY, 24, false);
            },
            3
        );

    /// <summary>A plate with a stripe in the colour of the news.</summary>
    public static Recipe Toast(SKColor colour) =>
        Recipe.Of(
            colour,
            static (c, r, colour) =>
            {
                Look.Plate(c, r);
                c.Save();
                using (var clip = new SKRoundRect(r, Look.RadiusKey))
                    c.ClipRoundRect(clip, antialias: true);
                c.Fill(r with { Right = r.Left + 9 }, 0, Look.Flat(colour));
                c.Restore();
            },
            PlateReach
        );

    public static Recipe Badge(SKColor colour) =>
        Recipe.Of(
            colour,
            static (c, r, colour) =>
            {
                Look.Shadow(c, r, 18, 6);
                c.Fill(r.Inset(-3), 21, Look.Flat(Look.White));
                c.Fill(r, 18, Look.Down(r, colour.Lighter(.16f), colour.Darker(.14f)));
            },
            18
        );

    /// <summary>A small dark field with a number on a picture.</summary>
    public static Recipe Tag() => Recipe.Of(0, static (c, r, _) => c.Fill(r, 9, Look.Flat(Look.SlateDeep.Fade(.82f))));

    public static Recipe Ribbon() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                using var shape = Shapes.Poly(r.Left, r.Top, r.Right, r.Top, r.Right - 12, r.MidY, r.Right, r.Bottom, r.Left, r.Bottom);
                using (var ink = Look.Stroke(Look.Ink, 6))
                    c.DrawPath(shape, ink);
                using var fill = Look.Down(r, Look.Red.Top, Look.Red.Bottom);
                c.DrawPath(shape, fill);
            },
            6
        );

    public static Recipe Knob() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var radius = r.Width / 2;
                Look.Shadow(c, r, radius, 9);
                c.Fill(r.Inset(-3), radius + 3, Look.Flat(Look.Ink));
                c.Fill(r, radius, Look.Down(r, Look.White, Look.PaperLow));
                c.Fill(r.Inset(radius * .5f), radius, Look.Down(r, Look.PaperLow, Look.White));
            },
            24
        );

    /// <summary>Light behind a moment worth celebrating.</summary>
    public static Recipe Burst() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var radius = r.Width / 2;
                SKColor[] light = [Look.Cream.Fade(.7f), Look.Brass.Fade(.26f), Look.Brass.Fade(0)];
                using var glow = new SKPaint
                {
                    IsAntialias = true,
                    Shader = SKShader.CreateRadialGradient(new(r.MidX, r.MidY), radius, light, SKShaderTileMode.Clamp),
                };
                c.DrawCircle(r.MidX, r.MidY, radius, glow);
                for (var i = 0; i < 16; i++)
                {
                    c.Save();
                    c.RotateDegrees(i * 22.5f, r.MidX, r.MidY);
                    using var ray = Shapes.Poly(
                        r.MidX,
                        r.MidY,
                        r.MidX - radius * .09f,
                        r.MidY - radius,
                        r.MidX + radius * .09f,
                        r.MidY - radius
                    );
                    c.DrawPath(ray, glow);
                    c.Restore();
                }
            }
        );

    /// <summary>Points at the roof below it.</summary>
    public static Recipe Bubble(bool full) =>
        Recipe.Of(
            full,
            static (c, r, full) =>
            {
                var (x, y) = (r.MidX, r.Bottom);
                using var drop = Shapes.Build(b =>
                {
                    b.AddCircle(x, y - 63, 42);
                    b.AddPoly([new(x - 18, y - 28), new(x + 18, y - 28), new(x, y)], true);
                });
                using (var shade = Look.Flat(SKColors.Black.Fade(.3f)))
                    c.DrawOval(x, y + 3, 21, 7, shade);
                using (var ink = Look.Stroke(Look.Ink, 9))
                    c.DrawPath(drop, ink);
                using (var fill = full ? Look.Down(r, Look.Amber.Top, Look.Amber.Bottom) : Look.Down(r, Look.White, Look.PaperLow))
                    c.DrawPath(drop, fill);
                Look.Edge(c, Look.Box(x - 42, y - 105, 84, 84), 42, 4, SKColors.White.Fade(.8f));
            },
            12
        );

    public static Recipe UpgradeSign() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                c.Save();
                c.RotateDegrees(45, r.MidX, r.MidY);
                Look.Shadow(c, r, 9, 9);
                c.Fill(r.Inset(-3), 12, Look.Flat(Look.Ink));
                c.Fill(r, 9, Look.Flat(Look.Amber.Top));
                c.Fill(r.Inset(5), 6, Look.Flat(Look.Ink));
                c.Fill(r.Inset(8), 4, Look.Flat(Look.Amber.Top));
                c.Restore();
                Icon.Draw(c, "up", r.MidX, r.MidY, 36);
            },
            42
        );

    /// <summary>A dark plate whose pointer touches what it explains; it hangs below the place.</summary>
    public static Recipe Tip() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var plate = r with { Bottom = r.Bottom - 18 };
                using var pointer = Shapes.Poly(r.MidX - 18, plate.Bottom, r.MidX + 18, plate.Bottom, r.MidX, r.Bottom);
                using (var ink = Look.Stroke(Look.SlateDeep, 6))
                    c.DrawPath(pointer, ink);
                Look.Plate(c, plate, alpha: 1);
                using var fill = Look.Flat(Look.SlateLow);
                c.DrawPath(pointer, fill);
            },
            PlateReach
        );

    public static readonly Picture Nothing = new DrawnPicture([]);

    public static void Greyed(SKCanvas c, bool grey, Action paint)
    {
        using var pale = new SKPaint { ColorFilter = Pale };
        if (grey)
            c.SaveLayer(pale);
        paint();
        if (grey)
            c.Restore();
    }
}
