namespace Foothold.Stage;

/// <summary>Bars, and the things that slide along them.</summary>
public static partial class Recipes
{
    /// <summary>The dark trough of a bar.</summary>
    public static Recipe Trough() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var radius = MathF.Min(r.Height / 2, Theme.RadiusBar);
                c.Fill(r.Inset(-3), radius + 3, Theme.Flat(Theme.Ink));
                Theme.Well(c, r, radius, Theme.SlateLow);
            },
            3
        );

    /// <summary>The filling of a bar.</summary>
    public static Recipe Liquid(SKColor colour, float radius = Theme.RadiusBar, bool stripes = false) =>
        Recipe.Of(
            (colour, radius, stripes),
            static (c, r, of) =>
            {
                using var shape = new SKRoundRect(r, MathF.Min(of.radius, MathF.Min(r.Width, r.Height) / 2));
                c.ClipRoundRect(shape, antialias: true);
                c.Fill(r, 0, Theme.Down(r, of.colour.Lighter(.22f), of.colour, of.colour.Darker(.2f)));
                if (of.stripes)
                {
                    using var band = Theme.Stroke(SKColors.White.Fade(.2f), 9);
                    for (var x = r.Left - r.Height; x < r.Right + r.Height; x += 27)
                        c.DrawLine(x, r.Bottom + 6, x + r.Height + 12, r.Top - 6, band);
                }
                c.Fill(new(r.Left, r.Top, r.Right, r.Top + MathF.Max(3, r.Height * .18f)), 0, Theme.Flat(SKColors.White.Fade(.35f)));
            }
        );

    /// <summary>A bar shown directly on the field: an ink outline around a dark trough.</summary>
    public static Recipe Framed(SKColor colour) =>
        Recipe.Of(
            colour,
            static (c, r, colour) =>
            {
                c.Fill(r.Inset(-3), 6, Theme.Flat(Theme.Ink));
                c.Fill(r, 3, Theme.Flat(colour));
            },
            3
        );

    /// <summary>The track for a slider's knob.</summary>
    public static Recipe Track() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                c.Fill(r.Inset(-3), 12, Theme.Flat(Theme.Ink));
                Theme.Well(c, r, 9, Theme.PaperEdge);
            },
            3
        );

    /// <summary>The draggable part of a scroll bar.</summary>
    public static Recipe Thumb() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                c.Fill(r, r.Width / 2, Theme.Down(r, Theme.OliveHigh, Theme.Olive));
                Theme.Edge(c, r, r.Width / 2, 3, SKColors.White.Fade(.35f));
            }
        );

    public static Recipe Switch(bool on, bool disabled) =>
        Recipe.Of(
            (on, disabled),
            static (c, r, of) =>
            {
                var ground = of.on ? Theme.FillGood : Theme.Steel.Top;
                c.Fill(r.Inset(-3), 27, Theme.Flat(Theme.Ink.Fade(of.disabled ? .3f : 1)));
                Theme.Well(c, r, 24, of.disabled ? Theme.PaperLow : ground);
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
                Theme.Shadow(c, r, radius, 9);
                c.Fill(r.Inset(-3), radius + 3, Theme.Flat(Theme.Ink));
                c.Fill(r, radius, Theme.Down(r, Theme.White, Theme.PaperLow));
                c.Fill(r.Inset(radius * .5f), radius, Theme.Down(r, Theme.PaperLow, Theme.White));
            },
            24
        );
}
