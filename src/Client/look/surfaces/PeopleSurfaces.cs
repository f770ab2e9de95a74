using SkiaSharp;
using static Foothold.Stage.Recipes;

namespace Foothold.Client;

/// <summary>The surfaces for people: clan emblems, speech bubbles, and the cabinet with their toy soldiers.</summary>
static class PeopleSurfaces
{
    public static Recipe ClanMark(Emblem emblem) =>
        Recipe.Of(
            emblem,
            static (c, r, of) =>
            {
                var (shape, ground, painted) = ClanArt.Plate(of.Shape);
                var thin = r.Height > 72 ? MathF.Sqrt(72 / r.Height) : 1;
                c.Save();
                c.Translate(r.MidX - r.Height / 2, r.Top);
                c.Scale(r.Height / Icon.Size);
                using (var shade = Theme.Flat(SKColors.Black.Fade(.25f)))
                {
                    c.Save();
                    c.Translate(0, 4);
                    c.DrawPath(shape, shade);
                    c.Restore();
                }
                using (var ink = Theme.Stroke(Theme.Ink, 9 * thin))
                    c.DrawPath(shape, ink);
                using (var brass = Theme.Stroke(Theme.Brass, 3.5f))
                    c.DrawPath(shape, brass);
                c.Save();
                c.ClipPath(shape, antialias: true);
                var all = new SKRect(0, 0, Icon.Size, Icon.Size);
                using (var fill = Theme.Down(all, ground.Lighter(.18f), ground, ground.Darker(.2f)))
                    c.DrawRect(all, fill);
                foreach (var part in painted)
                    using (var fill = Theme.Down(all, part.Color.Lighter(.16f), part.Color, part.Color.Darker(.16f)))
                        c.DrawPath(part.Path, fill);
                using (var edge = Theme.Stroke(Theme.Brass, 9))
                    c.DrawPath(shape, edge);
                using (var edge = Theme.Stroke(Theme.Ink.Fade(.5f), 1.5f))
                    c.DrawPath(shape, edge);
                c.Restore();
                Icon.Draw(
                    c,
                    [.. ClanArt.Symbol(of.Symbol).Select(path => new Part(path, ClanArt.Colours[of.Colour]))],
                    48,
                    of.Shape is 5 or 6 ? 40 : 46,
                    52
                );
                c.Restore();
            },
            12
        );

    /// <summary>The podium for the top three: gold, silver, bronze.</summary>
    public static Recipe Podium(int place) =>
        Recipe.Of(
            place,
            static (c, r, place) =>
            {
                var metal = place switch
                {
                    1 => Theme.Hex(0xE8AE3A),
                    2 => Theme.Hex(0x9FB0B8),
                    _ => Theme.Hex(0xB9783C),
                };
                Theme.Shadow(c, r, 12, 15, .4f);
                c.Fill(r.Inset(-3), 15, Theme.Flat(Theme.Ink));
                c.Fill(r, 12, Theme.Down(r, metal.Lighter(.1f), metal.Darker(.25f), metal.Darker(.5f)));
                c.Fill(r with { Bottom = r.Top + 18 }, 9, Theme.Flat(metal.Lighter(.4f)));
                Theme.Edge(c, r, 12, 3, SKColors.White.Fade(.5f));
            },
            24
        );

    /// <summary>The back of a cabinet: planks in a frame.</summary>
    public static Recipe Cabinet() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var wood = Theme.Hex(0x8A5B36);
                c.Fill(r.Inset(-3), 18, Theme.Flat(Theme.Ink));
                c.Fill(r, 15, Theme.Down(r, wood.Lighter(.22f), wood, wood.Darker(.2f)));
                var inner = r.Inset(12);
                c.Fill(inner, 6, Theme.Down(inner, Theme.Hex(0x7A5234), Theme.Hex(0x94663F)));
                c.Save();
                c.ClipRect(inner);
                using (var seam = Theme.Stroke(Theme.Hex(0x4E331E).Fade(.5f), 3))
                    for (var x = inner.Left + 111; x < inner.Right; x += 111)
                        c.DrawLine(x, inner.Top, x, inner.Bottom, seam);
                c.Restore();
                Theme.Edge(c, r, 15, 3, SKColors.White.Fade(.35f));
                Theme.Edge(c, inner, 6, 12, Theme.Ink.Fade(.5f), 9);
            },
            3
        );

    /// <summary>A shelf; it continues seamlessly into the next one.</summary>
    public static Recipe Shelf() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var wood = Theme.Hex(0xB98050);
                using (var shade = Theme.Down(new(0, r.Bottom, 0, r.Bottom + 24), Theme.Ink.Fade(.5f), Theme.Ink.Fade(0)))
                    c.DrawRect(new(r.Left, r.Bottom, r.Right, r.Bottom + 24), shade);
                c.Fill(r, 0, Theme.Down(r, wood.Lighter(.3f), wood, wood.Darker(.25f)));
                c.Fill(r with { Bottom = r.Top + 9 }, 0, Theme.Flat(wood.Lighter(.4f)));
                using var ink = Theme.Flat(Theme.Ink.Fade(.75f));
                c.DrawRect(new(r.Left, r.Bottom - 1.5f, r.Right, r.Bottom + 1.5f), ink);
            },
            24
        );

    /// <summary>A small brass plate with a name.</summary>
    public static Recipe NamePlate(bool dull = false) =>
        Recipe.Of(
            dull,
            static (c, r, dull) =>
            {
                c.Fill(r.Inset(-1.5f), 6, Theme.Flat(Theme.Ink.Fade(.8f)));
                c.Fill(
                    r,
                    4.5f,
                    dull ? Theme.Down(r, Theme.Hex(0x8A6A4A), Theme.Hex(0x6E5238)) : Theme.Down(r, Theme.BrassHigh, Theme.BrassLow)
                );
                Theme.Edge(c, r, 4.5f, 1.5f, SKColors.White.Fade(dull ? .2f : .6f));
            },
            3
        );

    /// <summary>A postage stamp showing the sender or what is in the letter.</summary>
    public static Recipe Stamp(SKColor colour) =>
        Recipe.Of(
            colour,
            static (c, r, colour) =>
            {
                const int teeth = 8;
                Theme.Shadow(c, r, 3, 6, .3f);
                c.Save();
                for (var i = 0; i <= teeth; i++)
                    foreach (
                        var (x, y) in new[]
                        {
                            (r.Left + r.Width * i / teeth, r.Top),
                            (r.Left + r.Width * i / teeth, r.Bottom),
                            (r.Left, r.Top + r.Height * i / teeth),
                            (r.Right, r.Top + r.Height * i / teeth),
                        }
                    )
                        using (var hole = Shapes.Disc(x, y, r.Width / teeth * .3f))
                            c.ClipPath(hole, SKClipOperation.Difference, antialias: true);
                c.Fill(r, 0, Theme.Flat(Theme.White));
                var inner = r.Inset(9);
                c.Fill(inner, 3, Theme.Down(inner, colour.Lighter(.35f), colour));
                ArmySurfaces.Shine(c, inner, r.Width * .5f);
                c.Restore();
                using var line = Theme.Stroke(colour.Darker(.35f), 1.5f);
                c.DrawRoundRect(inner, 3, 3, line);
            },
            9
        );

    /// <summary>A letter: a card with a red and blue border, as on air mail.</summary>
    public static Recipe Letter(bool isOpen) =>
        Recipe.Of(
            isOpen,
            static (c, r, isOpen) =>
            {
                Theme.Card(c, r, 12);
                if (isOpen)
                    return;
                c.Save();
                using (var all = new SKRoundRect(r, 12))
                    c.ClipRoundRect(all, antialias: true);
                using (var middle = new SKRoundRect(r.Inset(9), 6))
                    c.ClipRoundRect(middle, SKClipOperation.Difference, antialias: true);
                for (var x = r.Left - r.Height; x < r.Right + 48; x += 48)
                    foreach (var (shift, colour) in new[] { (0f, Theme.Hex(0xC8483A)), (24f, Theme.Hex(0x3F74A8)) })
                        using (var band = Theme.Flat(colour.Fade(.75f)))
                        using (
                            var path = Shapes.Poly(
                                x + shift,
                                r.Bottom,
                                x + shift + 12,
                                r.Bottom,
                                x + shift + 12 + r.Height * .35f,
                                r.Top,
                                x + shift + r.Height * .35f,
                                r.Top
                            )
                        )
                            c.DrawPath(path, band);
                c.Restore();
            },
            CardReach
        );

    /// <summary>A speech bubble: its tail points at the speaker's face; the player's own points the other way.</summary>
    public static Recipe Speech(bool own) =>
        Recipe.Of(
            own,
            static (c, r, own) =>
            {
                var (x, away) = own ? (r.Right, 18f) : (r.Left, -18f);
                using var tail = Shapes.Poly(x - away, r.Top + 21, x + away, r.Top + 30, x - away, r.Top + 48);
                using var body = Shapes.Build(b => b.AddRoundRect(r, 21, 21));
                using var all = tail.Op(body, SKPathOp.Union);
                using (var shade = Theme.Flat(SKColors.Black.Fade(.2f)))
                {
                    c.Save();
                    c.Translate(0, 4);
                    c.DrawPath(all, shade);
                    c.Restore();
                }
                using (var line = Theme.Stroke(own ? Theme.BrassLow : Theme.PaperEdge, 4.5f))
                    c.DrawPath(all, line);
                using var fill = own
                    ? Theme.Down(r, Theme.Hex(0xFFE9A8), Theme.Hex(0xFBD77F))
                    : Theme.Down(r, Theme.White, Theme.PaperHigh);
                c.DrawPath(all, fill);
            },
            24
        );
}
