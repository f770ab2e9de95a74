namespace Foothold.Stage;

/// <summary>Pictures, frames, knobs and other small things.</summary>
public static partial class Recipes
{
    public static Recipe Flat(SKColor colour, float radius) =>
        Recipe.Of((colour, radius), static (c, r, of) => c.Fill(r, of.radius, Theme.Flat(of.colour)));

    /// <summary>A plate with a stripe whose colour shows the kind of news.</summary>
    public static Recipe Toast(SKColor colour) =>
        Recipe.Of(
            colour,
            static (c, r, colour) =>
            {
                Theme.Plate(c, r);
                c.Save();
                using (var clip = new SKRoundRect(r, Theme.RadiusButton))
                    c.ClipRoundRect(clip, antialias: true);
                c.Fill(r with { Right = r.Left + 9 }, 0, Theme.Flat(colour));
                c.Restore();
            },
            PlateReach
        );

    public static Recipe Badge(SKColor colour) =>
        Recipe.Of(
            colour,
            static (c, r, colour) =>
            {
                Theme.Shadow(c, r, 18, 6);
                c.Fill(r.Inset(-3), 21, Theme.Flat(Theme.White));
                c.Fill(r, 18, Theme.Down(r, colour.Lighter(.16f), colour.Darker(.14f)));
            },
            18
        );

    /// <summary>A small dark label for a number on a picture.</summary>
    public static Recipe Tag() => Recipe.Of(0, static (c, r, _) => c.Fill(r, 9, Theme.Flat(Theme.SlateDeep.Fade(.82f))));

    public static Recipe Ribbon() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                using var shape = Shapes.Poly(r.Left, r.Top, r.Right, r.Top, r.Right - 12, r.MidY, r.Right, r.Bottom, r.Left, r.Bottom);
                using (var ink = Theme.Stroke(Theme.Ink, 6))
                    c.DrawPath(shape, ink);
                using var fill = Theme.Down(r, Theme.Red.Top, Theme.Red.Bottom);
                c.DrawPath(shape, fill);
            },
            6
        );

    /// <summary>Rays of light for something worth celebrating.</summary>
    public static Recipe Burst() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var radius = r.Width / 2;
                SKColor[] light = [Theme.Cream.Fade(.7f), Theme.Brass.Fade(.26f), Theme.Brass.Fade(0)];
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

    /// <summary>A bubble that points at the roof below it.</summary>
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
                using (var shade = Theme.Flat(SKColors.Black.Fade(.3f)))
                    c.DrawOval(x, y + 3, 21, 7, shade);
                using (var ink = Theme.Stroke(Theme.Ink, 9))
                    c.DrawPath(drop, ink);
                using (var fill = full ? Theme.Down(r, Theme.Amber.Top, Theme.Amber.Bottom) : Theme.Down(r, Theme.White, Theme.PaperLow))
                    c.DrawPath(drop, fill);
                Theme.Edge(c, Theme.Box(x - 42, y - 105, 84, 84), 42, 4, SKColors.White.Fade(.8f));
            },
            12
        );

    public static Recipe UpgradeSign() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                c.Save();
                c.Translate(r.MidX, r.MidY);
                c.Scale(r.Width / 54);
                var sign = Theme.Box(-27, -27, 54, 54);
                c.Save();
                c.RotateDegrees(45);
                Theme.Shadow(c, sign, 9, 9);
                c.Fill(sign.Inset(-3), 12, Theme.Flat(Theme.Ink));
                c.Fill(sign, 9, Theme.Flat(Theme.Amber.Top));
                c.Fill(sign.Inset(5), 6, Theme.Flat(Theme.Ink));
                c.Fill(sign.Inset(8), 4, Theme.Flat(Theme.Amber.Top));
                c.Restore();
                Icon.Draw(c, "up", 0, 0, 48);
                c.Restore();
            },
            42
        );

    /// <summary>A dark plate whose pointer touches what it explains.</summary>
    /// <param name="pointsUp">Whether the plate is below that place.</param>
    public static Recipe Tip(bool pointsUp = false) =>
        Recipe.Of(
            pointsUp,
            static (c, r, pointsUp) =>
            {
                var plate = pointsUp ? r with { Top = r.Top + 18 } : r with { Bottom = r.Bottom - 18 };
                var (edge, tip) = pointsUp ? (plate.Top, r.Top) : (plate.Bottom, r.Bottom);
                using var pointer = Shapes.Poly(r.MidX - 18, edge, r.MidX + 18, edge, r.MidX, tip);
                using (var ink = Theme.Stroke(Theme.SlateDeep, 6))
                    c.DrawPath(pointer, ink);
                Theme.Plate(c, plate, alpha: 1);
                using var fill = Theme.Flat(pointsUp ? Theme.SlateHigh.Mix(Theme.Slate, .4f) : Theme.SlateLow);
                c.DrawPath(pointer, fill);
            },
            PlateReach
        );
}
