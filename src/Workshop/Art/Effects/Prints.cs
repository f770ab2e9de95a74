using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;
using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// <summary>
/// The prints of boots, tracks and wheels on the ground, for each heading: the game puts one piece behind another and lets
/// them fade. Each piece is one unit long.
/// </summary>
static class Prints
{
    const float PixelsPerUnit = 40;
    const float Half = 0.5f;

    static readonly (string Name, Action<SKCanvas> Draw)[] all = [("footprints", Boots), ("track-marks", Tracks), ("wheel-marks", Wheels)];

    public static IEnumerable<Job> Jobs() =>
        all.Select(print => new Job(print.Name, Key, () => Make(print.Name, print.Draw)) { IsPure = true });

    static string Key()
    {
        using var fingerprint = new Fingerprint().AddSources(
            "Art/Effects/Prints.cs",
            "Art/Effects/Painting/",
            "Art/Light/",
            "Art/Sprites/"
        );
        return fingerprint.ToString();
    }

    static Product Make(string name, Action<SKCanvas> draw)
    {
        var product = new Product();
        var sheet = new Sheet(name);
        for (var heading = 0; heading <= 8; heading++)
        {
            using var frame = new EffectFrame(new(1, 1, 1, 1), PixelsPerUnit);
            frame.OnGround(canvas =>
            {
                canvas.RotateDegrees(90 - heading * 360f / 16);
                draw(canvas);
            });
            if (frame.Finish().Body is { } body)
                sheet.Add(body, PixelsPerUnit, $"{name}@{heading}");
        }
        sheet.AddTo(product);
        return product;
    }

    /// <summary>The prints of a soldier's two boots.</summary>
    static void Boots(SKCanvas canvas)
    {
        using var print = Pens.Pen("3a2a1c", 0.5f);
        foreach (var (x, y) in ((float, float)[])[(-0.28f, 0.11f), (0.22f, -0.11f)])
        {
            canvas.DrawOval(x + 0.06f, y, 0.1f, 0.065f, print);
            canvas.DrawOval(x - 0.1f, y, 0.055f, 0.05f, print);
        }
    }

    static void Tracks(SKCanvas canvas)
    {
        using var bed = Pens.Pen("3a2a1c", 0.26f);
        using var bar = Pens.Pen("2c2018", 0.42f);
        foreach (var side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
        {
            canvas.DrawRect(-Half, side - 0.13f, 2 * Half, 0.26f, bed);
            for (var i = 0; i < 6; i++)
                canvas.DrawRect(-Half + (i + 0.25f) / 6, side - 0.13f, 0.08f, 0.26f, bar);
        }
    }

    static void Wheels(SKCanvas canvas)
    {
        using var line = Pens.Pen("3a2a1c", 0.38f);
        foreach (var side in (ReadOnlySpan<float>)[-0.42f, 0.42f])
            canvas.DrawRect(-Half, side - 0.06f, 2 * Half, 0.12f, line);
    }
}
