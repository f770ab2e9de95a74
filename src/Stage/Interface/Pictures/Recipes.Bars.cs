namespace Foothold.Stage;

/// <summary>Bars, and what is pushed along them.</summary>
public static partial class Recipes
{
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

    public static Recipe Switch(bool on, bool disabled) =>
        Recipe.Of(
            (on, disabled),
            static (c, r, of) =>
            {
                var ground = of.on ? Look.FillGood : Look.Steel.Top;
                c.Fill(r.Inset(-3), 27, Look.Flat(Look.Ink.Fade(of.disabled ? .3f : 1)));
                Look.Well(c, r, 24, of.disabled ? Look.PaperLow : ground);
                Icon.Draw(c, of.on ? "check" : "cross", of.on ? r.Left + 27 : r.Right - 27, r.MidY, 24, false);
            },
            3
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
}
