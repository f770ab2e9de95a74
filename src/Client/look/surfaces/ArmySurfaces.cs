using SkiaSharp;
using static Foothold.Stage.Recipes;

namespace Foothold.Client;

/// <summary>The backgrounds for soldiers, ships and their equipment.</summary>
static class ArmySurfaces
{
    /// <summary>
    /// The size of the painted ground above the lists of a full-size window: tall, and as wide as its page allows.
    /// </summary>
    public const float ParadeWidth = 1758;
    public const float ParadeHeight = 318;

    /// <summary>The size of the same ground behind a single large picture.</summary>
    public const float PortraitWidth = 600;
    public const float PortraitHeight = 870;

    /// <summary>The colour of hazy hills in the distance.</summary>
    public static readonly SKColor FarHill = Theme.Hex(0x86B4A6);
    static readonly SKColor nearHill = Theme.Hex(0x8DBB76);

    /// <summary>
    /// Has the backgrounds painted on other threads, so that the first army window opens as fast as the later ones.
    /// </summary>
    public static void PaintAhead(World world)
    {
        foreach (var ground in (Recipe[])[Beach(), Harbour()])
        {
            world.Interface.PaintAhead(ground, ParadeWidth, ParadeHeight);
            world.Interface.PaintAhead(ground, PortraitWidth, PortraitHeight);
        }
    }

    /// <summary>The beach where the army stands: sky, the sea, and a meadow before it.</summary>
    public static Recipe Beach() => Recipe.Of(0, static (c, r, _) => Window(c, r, PaintBeach), 3);

    static void PaintBeach(SKCanvas c, SKRect r)
    {
        var sea = r.Top + r.Height * .2f;
        var sand = r.Top + r.Height * .36f;
        var meadow = r.Top + r.Height * .46f;
        c.Fill(r, 0, Theme.Down(r with { Bottom = sand }, Theme.SkyHigh.Darker(.08f), Theme.SkyHigh.Lighter(.35f)));
        Clouds(c, r with { Bottom = sea });
        Hill(c, r, sea, .05f, .24f, .14f, FarHill);
        Hill(c, r, sea, .2f, .2f, .09f, FarHill);
        Hill(c, r, sea, .62f, .2f, .08f, FarHill);
        Hill(c, r, sea, .8f, .3f, .15f, FarHill);
        Water(c, r with { Top = sea, Bottom = sand + 30 });
        Bank(c, r with { Top = sand }, Theme.Hex(0xF3DFAE), Theme.Hex(0xE2C387), 18);
        Bank(c, r with { Top = meadow }, Theme.GrassHigh, Theme.GrassLow, 33);
    }

    /// <summary>
    /// The harbour where the fleet lies: sky, hills, and a lot of water. The horizon is given as a fraction of the height.
    /// </summary>
    public static Recipe Harbour(float horizon = .3f) =>
        Recipe.Of(horizon, static (c, r, horizon) => Window(c, r, (c, r) => PaintHarbour(c, r, horizon)), 3);

    static void PaintHarbour(SKCanvas c, SKRect r, float horizon)
    {
        var sea = r.Top + r.Height * horizon;
        c.Fill(r, 0, Theme.Down(r with { Bottom = sea }, Theme.SkyHigh.Darker(.08f), Theme.SkyHigh.Lighter(.35f)));
        Clouds(c, r with { Bottom = sea });
        Hill(c, r, sea, .1f, .5f, .17f, FarHill);
        Hill(c, r, sea, .9f, .6f, .2f, FarHill);
        Hill(c, r, sea, .3f, .4f, .1f, nearHill);
        Hill(c, r, sea, .72f, .36f, .09f, nearHill);
        Water(c, r with { Top = sea });
    }

    /// <summary>Draws a frame, and what can be seen through it.</summary>
    public static void Window(SKCanvas c, SKRect r, Action<SKCanvas, SKRect> paint)
    {
        c.Fill(r.Inset(-3), Theme.RadiusCard, Theme.Flat(Theme.Ink.Fade(.8f)));
        c.Save();
        using (var clip = new SKRoundRect(r, 12))
            c.ClipRoundRect(clip, antialias: true);
        paint(c, r);
        c.Restore();
        Theme.Edge(c, r, 12, 6, Theme.Ink.Fade(.3f), 5);
    }

    /// <summary>Draws white light that fades from the middle.</summary>
    public static void Shine(SKCanvas c, SKRect r, float reach)
    {
        using var light = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(
                new(r.MidX, r.MidY),
                reach,
                [Theme.White.Fade(.55f), Theme.White.Fade(0)],
                SKShaderTileMode.Clamp
            ),
        };
        c.DrawRect(r, light);
    }

    /// <summary>Draws half an ellipse on the horizon. Its centre, width and height are fractions of the picture's.</summary>
    public static void Hill(SKCanvas c, SKRect r, float horizon, float middle, float width, float height, SKColor colour)
    {
        using var fill = Theme.Flat(colour);
        c.DrawOval(r.Left + r.Width * middle, horizon, r.Width * width / 2, r.Height * height, fill);
    }

    public static void Clouds(SKCanvas c, SKRect r)
    {
        using var white = Theme.Flat(Theme.White.Fade(.75f));
        foreach (var x in (float[])[.33f, .47f, .93f])
        foreach (var (dx, dy, size) in new[] { (-36f, 3f, 18f), (0f, -6f, 27f), (36f, 3f, 18f) })
            c.DrawOval(r.Left + r.Width * x + dx, r.Top + r.Height * .5f + dy, size * 1.5f, size * .7f, white);
    }

    public static void Water(SKCanvas c, SKRect r)
    {
        c.Fill(r, 0, Theme.Down(r, Theme.Hex(0x7CC7CF), Theme.Hex(0x3C93AE)));
        using var foam = Theme.Stroke(Theme.White.Fade(.4f), 3);
        for (var i = 1; i < r.Width * r.Height / 9000; i++)
        {
            var x = r.Left + r.Width * (i * .618f % 1);
            var y = r.Top + r.Height * (i * .371f % 1);
            c.DrawLine(x, y, x + 21 + i % 4 * 9, y, foam);
        }
    }

    /// <summary>Draws ground with a wavy edge.</summary>
    static void Bank(SKCanvas c, SKRect r, SKColor high, SKColor low, float wave)
    {
        using var shape = Shapes.Build(b =>
        {
            b.MoveTo(r.Left, r.Bottom);
            for (var x = r.Left; x <= r.Right + 30; x += 30)
                b.LineTo(x, r.Top + wave * .5f * (1 + MathF.Sin(x / (150 + wave * 3))));
            b.LineTo(r.Right + 30, r.Bottom);
            b.Close();
        });
        using var fill = Theme.Down(r, high, low);
        c.DrawPath(shape, fill);
    }

    /// <summary>
    /// The ground that a squad or a ship stands on: chalk lines, brass if it is selected, dark if it is locked.
    /// </summary>
    public static Recipe Stand(bool selected, bool locked) =>
        Recipe.Of(
            (selected, locked),
            static (c, r, of) =>
            {
                if (of.selected)
                {
                    c.Fill(r.Inset(-6), 21, Theme.Flat(Theme.Ink));
                    c.Fill(r.Inset(-3), 18, Theme.Flat(Theme.Brass));
                    c.Fill(r.Inset(3), 12, Theme.Down(r, Theme.Cream.Fade(.92f), Theme.BrassHigh.Fade(.92f)));
                    return;
                }
                c.Fill(
                    r,
                    15,
                    of.locked ? Theme.Flat(Theme.SlateDeep.Fade(.62f)) : Theme.Down(r, Theme.White.Fade(.12f), Theme.White.Fade(.34f))
                );
                using var chalk = Theme.Stroke((of.locked ? Theme.SlateDeep : Theme.White).Fade(.7f), 3);
                c.DrawRoundRect(r.Inset(1.5f), 15, 15, chalk);
            },
            9
        );

    /// <summary>The background of a piece of equipment. Its colour shows the grade.</summary>
    public static Recipe Tile(int grade, bool selected = false) =>
        Recipe.Of(
            (grade, selected),
            static (c, r, of) =>
            {
                var (high, low, _) = Grade.Of(of.grade);
                if (of.selected)
                    c.Fill(r.Inset(-9), 24, Theme.Flat(Theme.Ink));
                if (of.selected)
                    c.Fill(r.Inset(-6), 21, Theme.Flat(Theme.Brass));
                else
                    Theme.Shadow(c, r, 15, 6, .3f);
                c.Fill(r.Inset(-3), 18, Theme.Flat(Theme.Ink));
                c.Fill(r, 15, Theme.Down(r, high, low));
                c.Save();
                using (var clip = new SKRoundRect(r, 15))
                    c.ClipRoundRect(clip, antialias: true);
                Shine(c, r, r.Width * .55f);
                c.Restore();
                Theme.Edge(c, r, 15, 3, SKColors.White.Fade(.6f));
                Theme.Edge(c, r, 15, -4, low.Darker(.35f).Fade(.6f));
            },
            18
        );

    /// <summary>An empty slot for a piece of equipment or a skill.</summary>
    public static Recipe Socket(bool round = false) =>
        Recipe.Of(
            round,
            static (c, r, round) =>
            {
                var radius = round ? r.Width / 2 : 15;
                c.Fill(r.Inset(-3), radius + 3, Theme.Flat(Theme.InkFaint));
                Theme.Well(c, r, radius, Theme.PaperLow.Darker(.06f), 6);
                using var dashes = Theme.Stroke(Theme.InkFaint.Fade(.55f), 3);
                dashes.PathEffect = SKPathEffect.CreateDash([12, 9], 0);
                c.DrawRoundRect(r.Inset(12), MathF.Max(6, radius - 12), MathF.Max(6, radius - 12), dashes);
            },
            12
        );

    /// <summary>The background of a skill: brass around blue, or steel if the skill came with the ship.</summary>
    public static Recipe Medal(bool steel = false) =>
        Recipe.Of(
            steel,
            static (c, r, steel) =>
            {
                var radius = r.Width / 2;
                Theme.Shadow(c, r, radius, 6, .35f);
                c.Fill(r.Inset(-3), radius + 3, Theme.Flat(Theme.Ink));
                c.Fill(
                    r,
                    radius,
                    steel ? Theme.Down(r, Theme.Steel.Top.Lighter(.3f), Theme.Steel.Bottom) : Theme.Down(r, Theme.BrassHigh, Theme.BrassLow)
                );
                var inner = r.Inset(7.5f);
                c.Fill(inner, radius, Theme.Down(inner, Theme.FaceHigh, Theme.FaceLow));
                Theme.Edge(c, inner, inner.Width / 2, 4, Theme.Ink.Fade(.35f), 3);
            },
            18
        );

    /// <summary>A picture of something at sea, seen through a window.</summary>
    public static Recipe Sea(Picture? picture, bool grey = false, float zoom = 1) =>
        Recipe.Of(
            (Picture: picture ?? Nothing, grey, zoom),
            static (c, r, of) => InWindow(c, r, of.grey, () => PaintSea(c, r, of.Picture, of.zoom)),
            3
        );

    static void PaintSea(SKCanvas c, SKRect r, Picture picture, float zoom)
    {
        c.Fill(r, 0, Theme.Down(r, Theme.SkyHigh, Theme.SkyLow));
        Water(c, r with { Top = r.Top + r.Height * .36f });
        var room = SKRect.Create(r.MidX - r.Width * zoom / 2, r.MidY - r.Height * zoom / 2, r.Width * zoom, r.Height * zoom);
        picture.Paint(c, room.AspectFit(picture.Size));
    }
}
