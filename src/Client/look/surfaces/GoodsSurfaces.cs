using SkiaSharp;
using static Foothold.Client.ArmySurfaces;

namespace Foothold.Client;

/// <summary>The backgrounds for shops, counters and intelligence.</summary>
static class GoodsSurfaces
{
    /// <summary>The market by the harbour: the sea behind it, paving before it, and little flags over everything.</summary>
    public static Recipe Quay() => Recipe.Of(0, static (c, r, _) => Window(c, r, PaintQuay), 3);

    static void PaintQuay(SKCanvas c, SKRect r)
    {
        var sea = r.Top + r.Height * .34f;
        var edge = r.Top + r.Height * .52f;
        var sky = r with { Bottom = sea };
        c.Fill(sky, 0, Theme.Down(sky, Theme.SkyHigh.Darker(.08f), Theme.SkyHigh.Lighter(.4f)));
        Clouds(c, sky);
        Hill(c, r, sea, .06f, .34f, .13f, FarHill);
        Hill(c, r, sea, .5f, .3f, .07f, Theme.Hex(0x9CC2B4));
        Hill(c, r, sea, .95f, .4f, .16f, FarHill);
        Water(c, r with { Top = sea, Bottom = edge + 12 });
        var paving = r with { Top = edge };
        c.Fill(paving, 0, Theme.Down(paving, Theme.Hex(0xE9D3A2), Theme.Hex(0xC7A873)));
        Slabs(c, paving);
        var kerb = paving with { Bottom = edge + 21 };
        c.Fill(kerb, 0, Theme.Down(kerb, Theme.Hex(0xF6E7C4), Theme.Hex(0xD9BE8C)));
        c.Fill(paving with { Top = edge + 21, Bottom = edge + 27 }, 0, Theme.Flat(Theme.Ink.Fade(.25f)));
        Flags(c, r);
    }

    /// <summary>Draws the slabs of the paving. Their rows get taller towards the viewer.</summary>
    static void Slabs(SKCanvas c, SKRect r)
    {
        using var joint = Theme.Stroke(Theme.Hex(0x9A7F50).Fade(.35f), 3);
        var y = r.Top + 27;
        var height = 30f;
        for (var row = 0; y < r.Bottom; row++)
        {
            c.DrawLine(r.Left, y, r.Right, y, joint);
            for (var i = -9; i <= 9; i++)
            {
                var near = r.MidX + (i + row % 2 * .5f) * (y + height - r.Top + 260) * .62f;
                var far = r.MidX + (i + row % 2 * .5f) * (y - r.Top + 260) * .62f;
                c.DrawLine(far, y, near, y + height, joint);
            }
            y += height;
            height *= 1.28f;
        }
    }

    static void Flags(SKCanvas c, SKRect r)
    {
        SKColor[] cloth = [Theme.Red.Top, Theme.White, Theme.Gold, Theme.FillXp, Theme.White, Theme.GoodOnDark];
        const int bows = 3;
        const int flags = 11;
        var width = r.Width / bows;
        using var rope = Theme.Stroke(Theme.Hex(0x6B5233), 3);
        for (var bow = 0; bow < bows; bow++)
        {
            var left = r.Left + bow * width;
            using var line = Shapes.Build(b =>
            {
                b.MoveTo(left, Sag(0));
                for (var i = 1; i <= 20; i++)
                    b.LineTo(left + width * i / 20, Sag(i / 20f));
            });
            c.DrawPath(line, rope);
            for (var i = 0; i < flags; i++)
            {
                var (from, to) = ((i + .18f) / flags, (i + .82f) / flags);
                using var flag = Shapes.Poly(
                    left + width * from,
                    Sag(from),
                    left + width * to,
                    Sag(to),
                    left + width * (from + to) / 2,
                    Sag((from + to) / 2) + 45
                );
                using (var ink = Theme.Stroke(Theme.Ink.Fade(.7f), 3))
                    c.DrawPath(flag, ink);
                using var fill = Theme.Flat(cloth[(i + bow * flags) % cloth.Length]);
                c.DrawPath(flag, fill);
            }
        }

        float Sag(float part) => r.Top + 9 + 54 * 4 * part * (1 - part);
    }

    /// <summary>A desk by lamplight, where secret things are read.</summary>
    public static Recipe Desk() => Recipe.Of(0, static (c, r, _) => Window(c, r, PaintDesk), 3);

    static void PaintDesk(SKCanvas c, SKRect r)
    {
        c.Fill(r, 0, Theme.Down(r, Theme.Hex(0x6E4A2C), Theme.Hex(0x4A301C)));
        using (var seam = Theme.Stroke(Theme.Hex(0x2E1C0F).Fade(.55f), 3))
            for (var y = r.Top + 96; y < r.Bottom; y += 108)
                c.DrawLine(r.Left, y, r.Right, y, seam);
        using (var grain = Theme.Stroke(Theme.Hex(0x8A6238).Fade(.35f), 3))
            for (var i = 0; i < 60; i++)
            {
                var x = r.Left + r.Width * (i * .618f % 1);
                var y = r.Top + r.Height * (i * .377f % 1);
                c.DrawLine(x, y, x + 60 + i % 5 * 42, y, grain);
            }
        using var lamp = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(
                new(r.MidX, r.Top),
                r.Width * .62f,
                [Theme.Gold.Fade(.34f), Theme.Gold.Fade(0)],
                SKShaderTileMode.Clamp
            ),
        };
        c.DrawRect(r, lamp);
    }

    /// <summary>A page of a wall calendar. The last day of a week is brass, past days are pale.</summary>
    public static Recipe CalendarPage(bool feast, bool past, bool today) =>
        Recipe.Of(
            (feast, past, today),
            static (c, r, of) =>
            {
                if (of.today)
                {
                    c.Fill(r.Inset(-9), 21, Theme.Flat(Theme.Ink));
                    c.Fill(r.Inset(-6), 18, Theme.Flat(Theme.Brass));
                }
                else
                    Theme.Shadow(c, r, 12, 6, .3f);
                c.Fill(r.Inset(-1.5f), 13.5f, Theme.Flat(Theme.PaperEdge));
                c.Fill(r, 12, CalendarPaper(r, of.feast, of.past));
                var head = r with { Bottom = r.Top + 42 };
                c.Save();
                using (var clip = new SKRoundRect(r, 12))
                    c.ClipRoundRect(clip, antialias: true);
                c.Fill(head, 0, CalendarHead(head, of.feast, of.past));
                c.Fill(head with { Top = head.Bottom - 3 }, 0, Theme.Flat(Theme.Ink.Fade(.25f)));
                c.Restore();
                foreach (var x in (float[])[r.Left + r.Width * .25f, r.Left + r.Width * .75f])
                {
                    c.Fill(Theme.Box(x - 6, r.Top - 9, 12, 24), 6, Theme.Flat(Theme.Ink));
                    c.Fill(Theme.Box(x - 3, r.Top - 6, 6, 18), 3, Theme.Flat(Theme.Hex(0xC9D3D8)));
                }
            },
            18
        );

    static SKPaint CalendarPaper(SKRect r, bool feast, bool past)
    {
        if (past)
            return Theme.Flat(Theme.PaperLow);
        return feast ? Theme.Down(r, Theme.Cream, Theme.BrassHigh) : Theme.Down(r, Theme.PaperHigh, Theme.Paper);
    }

    static SKPaint CalendarHead(SKRect r, bool feast, bool past)
    {
        if (past)
            return Theme.Flat(Theme.PaperEdge);
        var colours = feast ? Theme.Amber : Theme.Red;
        return Theme.Down(r, colours.Top, colours.Bottom);
    }

    /// <summary>The stamp on anything that is done: sold, collected, known.</summary>
    public static Recipe Stamp(SKColor ink) =>
        Recipe.Of(
            ink,
            static (c, r, ink) =>
            {
                using var line = Theme.Stroke(ink, 6);
                c.Fill(r, 12, Theme.Flat(Theme.White.Fade(.78f)));
                c.DrawRoundRect(r.Inset(6), 9, 9, line);
            },
            6
        );

    /// <summary>A brown cardboard folder. The tab at the top has room for a name; the folder of a known unit is green.</summary>
    public static Recipe Folder(bool known, bool locked, State state) =>
        Recipe.Of(
            (known, locked, state),
            static (c, r, of) =>
            {
                var (high, low) = (of.known, of.locked) switch
                {
                    (true, _) => (Theme.Hex(0xA9C98A), Theme.Hex(0x7FA862)),
                    (_, true) => (Theme.PaperLow, Theme.PaperEdge),
                    _ => (Theme.Hex(0xEBC98C), Theme.Hex(0xCE9F5B)),
                };
                if (of.state is State.Hover or State.Pressed)
                    c.Fill(r.Inset(-4.5f), 16.5f, Theme.Flat(Theme.Brass));
                Theme.Shadow(c, r, 12, of.state == State.Hover ? 18 : 9, .4f);
                var tab = new SKRect(r.Left + 12, r.Top - 15, r.Left + r.Width * .5f, r.Top + 24);
                c.Fill(tab.Inset(-3), 12, Theme.Flat(Theme.Ink.Fade(.8f)));
                c.Fill(r.Inset(-3), 15, Theme.Flat(Theme.Ink.Fade(.8f)));
                c.Fill(tab, 9, Theme.Flat(high));
                c.Fill(r, 12, Theme.Down(r, high, low));
                Theme.Edge(c, r, 12, 3, SKColors.White.Fade(.5f));
                Theme.Edge(c, r, 12, -4, low.Darker(.3f).Fade(.5f));
            },
            30
        );
}
