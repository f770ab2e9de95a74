namespace Foothold.Stage;

/// <summary>Pictures, frames, knobs and everything else that is small.</summary>
public static partial class Recipes
{
    public static Recipe Flat(SKColor colour, float radius) =>
        Recipe.Of((colour, radius), static (c, r, of) => c.Fill(r, of.radius, Look.Flat(of.colour)));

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
}
