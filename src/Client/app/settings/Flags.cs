using SkiaSharp;

namespace Foothold.Client;

/// <summary>Draws the flags beside the names of languages, on an area of 90 x 60.</summary>
static class Flags
{
    const float Width = 90;
    const float Height = 60;
    const float Radius = 6;

    static readonly SKColor red = Theme.Hex(0xD32F2F);
    static readonly SKColor white = Theme.White;
    static readonly SKColor blue = Theme.Hex(0x2A4C9B);
    static readonly SKColor green = Theme.Hex(0x2E8B47);
    static readonly SKColor yellow = Theme.Hex(0xFFCE31);
    static readonly SKColor black = Theme.Ink;

    /// <summary>The stripes of each flag, from top to bottom; in the French one, from left to right.</summary>
    static readonly IReadOnlyDictionary<string, SKColor[]> stripes = new Dictionary<string, SKColor[]>
    {
        ["kr"] = [white],
        ["en"] = [blue],
        ["ch"] = [red],
        ["tw"] = [red],
        ["jp"] = [white],
        ["ru"] = [white, blue, red],
        ["de"] = [black, red, yellow],
        ["th"] = [red, white, blue, blue, white, red],
        ["vi"] = [red],
        ["id"] = [red, white],
        ["ms"] = [red, white, red, white, red, white, red, white],
        ["fr"] = [blue, white, red],
        ["es"] = [red, yellow, yellow, red],
        ["fa"] = [green, white, red],
        ["ar"] = [green, white, black],
    };

    public static Recipe Of(string language)
    {
        if (!stripes.ContainsKey(language))
            throw new InvalidDataException($"Flags.cs has no flag for the language \"{language}\".");
        return Recipe.Of(
            language,
            static (canvas, area, language) =>
            {
                canvas.Save();
                canvas.Translate(area.Left, area.Top);
                canvas.Scale(area.Width / Width, area.Height / Height);
                var cloth = SKRect.Create(Width, Height);
                canvas.Fill(cloth.Inset(-3), Radius + 3, Theme.Flat(Theme.Ink));
                using (var edge = new SKRoundRect(cloth, Radius))
                    canvas.ClipRoundRect(edge, antialias: true);
                DrawStripes(canvas, language == "fr", stripes[language]);
                DrawEmblem(canvas, language);
                Theme.Edge(canvas, cloth, Radius, 3, SKColors.White.Fade(.35f));
                canvas.Restore();
            },
            3
        );
    }

    static void DrawStripes(SKCanvas canvas, bool upright, SKColor[] colours)
    {
        var (x, y) = upright ? (Width / colours.Length, 0f) : (0f, Height / colours.Length);
        for (var i = 0; i < colours.Length; i++)
            canvas.Fill(SKRect.Create(x * i, y * i, Width, Height), 0, Theme.Flat(colours[i]));
    }

    static void DrawEmblem(SKCanvas canvas, string language)
    {
        switch (language)
        {
            case "jp":
                Draw(Shapes.Disc(45, 30, 17), red);
                break;
            case "vi":
                Draw(Shapes.Star(45, 31, 19, .4f), yellow);
                break;
            case "ar":
                canvas.Fill(SKRect.Create(22, Height), 0, Theme.Flat(red));
                break;
            case "fa":
                Draw(Shapes.Svg("M45 21c7 6 7 13 0 18c-7-5-7-12 0-18z"), red);
                break;
            case "ch":
                Draw(Shapes.Star(17, 18, 11, .4f), yellow);
                foreach (var (x, y) in ((float, float)[])[(33, 7), (39, 14), (39, 23), (33, 30)])
                    Draw(Shapes.Star(x, y, 4, .4f), yellow);
                break;
            case "tw":
                canvas.Fill(SKRect.Create(45, 30), 0, Theme.Flat(blue));
                Draw(Shapes.Star(22.5f, 15, 11, .6f, 12), white);
                break;
            case "ms":
                canvas.Fill(SKRect.Create(45, 30), 0, Theme.Flat(blue));
                Draw(Shapes.Svg("M24 6a10 10 0 1 0 0 18a8 8 0 1 1 0-18z"), yellow);
                Draw(Shapes.Star(31, 15, 8, .6f, 12), yellow);
                break;
            case "en":
                DrawCrosses(canvas);
                break;
            case "kr":
                DrawCircle(canvas);
                break;
        }

        void Draw(SKPath shape, SKColor colour)
        {
            using (shape)
            using (var paint = Theme.Flat(colour))
                canvas.DrawPath(shape, paint);
        }
    }

    static void DrawCrosses(SKCanvas canvas)
    {
        foreach (var (colour, slanting, straight) in ((SKColor, float, float)[])[(white, 12, 20), (red, 4, 12)])
        {
            using var slant = Theme.Stroke(colour, slanting);
            using var line = Theme.Stroke(colour, straight);
            canvas.DrawLine(0, 0, Width, Height, slant);
            canvas.DrawLine(0, Height, Width, 0, slant);
            canvas.DrawLine(Width / 2, -9, Width / 2, Height + 9, line);
            canvas.DrawLine(-9, Height / 2, Width + 9, Height / 2, line);
        }
    }

    /// <summary>Draws a circle of red over blue, flowing into each other, and three bars in each corner.</summary>
    static void DrawCircle(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(33.7f, 45, 30);
        using (var low = Theme.Flat(blue))
            canvas.DrawCircle(45, 30, 15, low);
        using (var high = Theme.Flat(red))
        using (var half = Shapes.Svg("M30 30a15 15 0 0 1 30 0a7.5 7.5 0 0 1-15 0a7.5 7.5 0 0 0-15 0z"))
            canvas.DrawPath(half, high);
        canvas.Restore();
        using var bar = Theme.Stroke(black, 2.4f);
        bar.StrokeCap = SKStrokeCap.Butt;
        foreach (var (x, y, turn) in ((float, float, float)[])[(18, 13, -56), (72, 13, 56), (18, 47, 56), (72, 47, -56)])
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            for (var i = -1; i <= 1; i++)
                canvas.DrawLine(-7, i * 4, 7, i * 4, bar);
            canvas.Restore();
        }
    }
}
