using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Effects;

/// <summary>
/// Markers for the player's selection and orders. Brass stands for the player's own troops, red for their target.
/// </summary>
public static class OrderMarkers
{
    const string Brass = "ffc93c";
    const string Red = "ff4a36";
    const string Light = "fff3c4";

    public static IEnumerable<Recipe> All()
    {
        yield return new("chosen-mark", 12, 0.9f, new(0.5f, 0.95f, 0.5f, 0.15f), ChosenMark, true, 64);
        yield return new("chosen-ring", 1, 1, new(0.65f, 0.5f, 0.65f, 0.5f), ChosenRing, true, 64);
        yield return new("move-marker", 16, 1, new(1.5f, 1.15f, 1.5f, 1.15f), MoveMarker, true);
        yield return new("target-ring", 12, 1.2f, new(1.45f, 1.1f, 1.45f, 1.1f), TargetRing, true, 64);
        yield return new("target-arrow", 12, 0.8f, new(0.6f, 1.7f, 0.6f, 0.1f), TargetArrow, true, 64);
        yield return new("target-area", 12, 1.2f, new(2.9f, 2.2f, 2.9f, 2.2f), TargetArea, true, 40);
    }

    /// <summary>The triangle that hops above a selected soldier. Its tip is the position.</summary>
    static void ChosenMark(EffectFrame p, float t) =>
        p.Standing(
            default,
            canvas =>
            {
                var z = 0.08f + 0.16f * MathF.Abs(MathF.Sin(t * MathF.PI));
                using (var shape = Pens.Polygon(new(0, z), new(0.34f, z + 0.5f), new(-0.34f, z + 0.5f)))
                    canvas.DrawFilled(shape, Brass, edge: 0.13f);
                using var shine = Pens.Pen(Light, 1);
                using var top = Pens.Polygon(new(-0.26f, z + 0.49f), new(0.26f, z + 0.49f), new(0.2f, z + 0.39f), new(-0.2f, z + 0.39f));
                canvas.DrawPath(top, shine);
            }
        );

    static void ChosenRing(EffectFrame p, float t) =>
        p.OnGround(canvas =>
        {
            using (var pool = Pens.Pen(Brass, 0.32f))
                canvas.DrawCircle(0, 0, 0.48f, pool);
            using var ring = Pens.Arc(0.48f, 0, 359.9f);
            canvas.DrawLined(ring, Brass, 0.09f, edge: 0.07f);
        });

    /// <summary>The destination of an order: four arrows close in on it, and a ring spreads from it.</summary>
    static void MoveMarker(EffectFrame p, float t) =>
        p.OnGround(canvas =>
        {
            var near = 0.42f + 0.4f * MathF.Pow(MathF.Abs(MathF.Cos(t * MathF.PI)), 1.5f);
            var fade = 1 - Noise.Ramp(0.2f, 1, t);
            using (var wave = Pens.Pen(Light, 0.8f * fade, 0.08f))
                canvas.DrawCircle(0, 0, 0.3f + 1.05f * t, wave);
            using (var pool = Pens.Pen(Brass, 0.25f))
                canvas.DrawCircle(0, 0, 0.34f, pool);
            canvas.RotateDegrees(45);
            for (var i = 0; i < 4; i++)
            {
                using var arrow = Pens.Polygon(new(near - 0.14f, 0), new(near + 0.36f, 0.36f), new(near + 0.36f, -0.36f));
                canvas.DrawFilled(arrow, Brass, edge: 0.12f);
                canvas.RotateDegrees(90);
            }
        });

    /// <summary>A ring around a target, one unit in radius; the game scales it to the target's size.</summary>
    static void TargetRing(EffectFrame p, float t) =>
        p.OnGround(canvas =>
        {
            var radius = 1 + 0.05f * MathF.Sin(t * MathF.Tau);
            using (var ring = Pens.Arc(radius, 0, 359.9f))
                canvas.DrawLined(ring, Red, 0.07f, edge: 0.05f);
            canvas.RotateDegrees(45);
            for (var i = 0; i < 4; i++)
            {
                using (
                    var tooth = Pens.Draw(path =>
                    {
                        path.MoveTo(radius * 0.8f, 0);
                        path.LineTo(radius * 1.16f, 0);
                    })
                )
                    canvas.DrawLined(tooth, Red, 0.09f, edge: 0.05f);
                canvas.RotateDegrees(90);
            }
        });

    /// <summary>The arrow that hops over the roof of a target. Its tip is the position.</summary>
    static void TargetArrow(EffectFrame p, float t) =>
        p.Standing(
            default,
            canvas =>
            {
                var z = 0.1f + 0.4f * MathF.Abs(MathF.Sin(t * MathF.PI));
                using (
                    var arrow = Pens.Polygon(
                        new(0, z),
                        new(0.45f, z + 0.48f),
                        new(0.2f, z + 0.48f),
                        new(0.2f, z + 1.02f),
                        new(-0.2f, z + 1.02f),
                        new(-0.2f, z + 0.48f),
                        new(-0.45f, z + 0.48f)
                    )
                )
                    canvas.DrawFilled(arrow, "e8412e", edge: 0.14f);
                using var shine = Pens.Pen("ff9a84", 1);
                using var top = Pens.Polygon(new(-0.13f, z + 0.98f), new(0.13f, z + 0.98f), new(0.13f, z + 0.6f), new(-0.13f, z + 0.6f));
                canvas.DrawPath(top, shine);
            }
        );

    /// <summary>The area in which guided shells look for their targets, two and a half units in radius.</summary>
    static void TargetArea(EffectFrame p, float t) =>
        p.OnGround(canvas =>
        {
            using (var pool = Pens.Pen(Red, 0.16f))
                canvas.DrawCircle(0, 0, 2.5f, pool);
            using (var wave = Pens.Pen("ffb0a0", 0.7f * (1 - t), 0.08f))
                canvas.DrawCircle(0, 0, 0.2f + 2.2f * t, wave);
            canvas.RotateDegrees(t * 30);
            for (var i = 0; i < 12; i++)
            {
                using (var dash = Pens.Arc(2.5f, 0, 19))
                    canvas.DrawLined(dash, Red, 0.11f);
                if (i % 3 == 0)
                    using (var tooth = Pens.Polygon(new(2.35f, -0.16f), new(2.35f, 0.16f), new(1.95f, 0)))
                        canvas.DrawFilled(tooth, Red);
                canvas.RotateDegrees(30);
            }
        });
}
