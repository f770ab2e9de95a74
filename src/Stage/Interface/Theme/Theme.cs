namespace Foothold.Stage;

/// <summary>Every colour, size and drawing recipe of the interface. Nothing else may define its own.</summary>
public static partial class Theme
{
    // The canvas is 1920x1080. Six canvas units are 4 pixels at 1280x720 and 8 at 2560x1440,
    // so every edge on the six-unit grid is sharp at all three sizes.
    public const float Width = 1920;
    public const float Height = 1080;
    public const float Line = 3;
    public const float Margin = 24;
    public const float Gap = 12;

    /// <summary>The smallest width and height of anything that is meant for a finger.</summary>
    public const float Touch = 72;
    public const float RadiusBar = 12;
    public const float RadiusButton = 15;
    public const float RadiusCard = 15;
    public const float RadiusSheet = 18;
    public const float RadiusWindow = 30;

    // Neutrals
    public static readonly SKColor Ink = Hex(0x20231A);
    public static readonly SKColor InkSoft = Hex(0x5E5A46);
    public static readonly SKColor InkFaint = Hex(0x777156);
    public static readonly SKColor White = Hex(0xFFFDF4);
    public static readonly SKColor Cream = Hex(0xFFF3D2);
    public static readonly SKColor Paper = Hex(0xF5ECD5);
    public static readonly SKColor PaperHigh = Hex(0xFFFAEA);
    public static readonly SKColor PaperLow = Hex(0xE4D7B6);
    public static readonly SKColor PaperEdge = Hex(0xBFAE84);
    public static readonly SKColor OliveHigh = Hex(0x8C9A62);
    public static readonly SKColor Olive = Hex(0x66744A);
    public static readonly SKColor SlateHigh = Hex(0x4C5B62);
    public static readonly SKColor Slate = Hex(0x313D43);
    public static readonly SKColor SlateLow = Hex(0x202A2F);
    public static readonly SKColor SlateDeep = Hex(0x151C20);

    /// <summary>The colours of window frames, tabs and name plates until the game sets those of a nation.</summary>
    public static readonly SideColours DefaultSide = new(OliveHigh, Olive, Hex(0x465232), Hex(0x2C3420), SlateHigh, Slate, "plain");

    // Colours with a meaning
    public static readonly SKColor Good = Hex(0x2F7A18);
    public static readonly SKColor Bad = Hex(0xB02717);
    public static readonly SKColor GoodOnDark = Hex(0xA6E36A);
    public static readonly SKColor BadOnDark = Hex(0xFF8B76);
    public static readonly SKColor BadPale = Hex(0xF6CDBD);
    public static readonly SKColor Brass = Hex(0xF2B93B);
    public static readonly SKColor BrassHigh = Hex(0xF7D585);
    public static readonly SKColor BrassLow = Hex(0xB98A32);

    // Fills for bars, and the blue of levels and names
    public static readonly SKColor FillGood = Hex(0x6DB83A);
    public static readonly SKColor FillWarn = Hex(0xFFB42E);
    public static readonly SKColor FillBad = Hex(0xE04530);
    public static readonly SKColor FillNow = Hex(0x6C8290);
    public static readonly SKColor FillXp = Hex(0x55B4E4);
    public static readonly SKColor FillEnergy = Hex(0xFFDD4A);
    public static readonly SKColor Level = Hex(0x2D7FB0);

    // Behind pictures and portraits
    public static readonly SKColor SkyHigh = Hex(0xBFE3EA);
    public static readonly SKColor SkyLow = Hex(0x8FC3CF);
    public static readonly SKColor FaceHigh = Hex(0xA9D2DE);
    public static readonly SKColor FaceLow = Hex(0x6599AC);
    public static readonly SKColor GrassHigh = Hex(0x9CC063);
    public static readonly SKColor GrassLow = Hex(0x6F9A42);

    // Buttons: top and bottom of the face, the lip below it, and the text
    public static readonly ButtonColours Amber = new(Hex(0xFFD463), Hex(0xF6A21E), Hex(0xA65C0B), Ink, true);
    public static readonly ButtonColours Green = new(Hex(0x93CC4C), Hex(0x4F9429), Hex(0x2C5A19), White);
    public static readonly ButtonColours Teal = new(Hex(0x35C4B0), Hex(0x0F8580), Hex(0x0A5150), White);
    public static readonly ButtonColours Red = new(Hex(0xF0705A), Hex(0xC23626), Hex(0x731A15), White);
    public static readonly ButtonColours Steel = new(Hex(0x7A8D96), Hex(0x4C5D66), Hex(0x2A363C), White);
    public static readonly ButtonColours Field = new(Hex(0x93A267), Hex(0x5F6E41), Hex(0x353F24), White);
    public static readonly ButtonColours Dull = new(Hex(0xCBC4AE), Hex(0xB4AC94), Hex(0x8E866D), Hex(0x6A6450), true);
    public static readonly ButtonColours DullOnField = new(Hex(0x465157), Hex(0x364046), Hex(0x232B30), Hex(0xA3ABA9), true);

    /// <summary>The colour of a health bar.</summary>
    /// <param name="part">The remaining health, from 0 to 1.</param>
    public static SKColor OfHealth(float part) =>
        part switch
        {
            > .5f => FillGood,
            > .25f => FillWarn,
            _ => FillBad,
        };

    // Type scale: 18 is the smallest text anywhere (12 pixels at 1280x720)
    public const float Tiny = 18;
    public const float Small = 21;
    public const float Body = 24;
    public const float Strong = 30;
    public const float Heading = 36;
    public const float Title = 45;
    public const float Display = 72;

    public static TextStyle OnPaper(float size, Weight weight = Weight.Medium) => new(size, weight, Ink);

    public static TextStyle Quiet(float size) => new(size, Weight.Medium, InkSoft);

    /// <summary>Text on paper that is no longer true, such as the price before a sale.</summary>
    public static TextStyle Struck(float size) => new(size, Weight.Bold, InkSoft, Strike: Bad);

    public static TextStyle OnDark(float size, Weight weight = Weight.Bold) => new(size, weight, White);

    /// <summary>Text directly on the field or on a coloured surface: outlined, with a small shadow below.</summary>
    public static TextStyle OnField(float size, Weight weight = Weight.Heavy) =>
        new(size, weight, White, Outline: MathF.Max(4.5f, size * .17f), Drop: size >= 30 ? 3 : 1.5f);

    public static SKColor Hex(uint rgb) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);

    public static SKColor Fade(this SKColor c, float alpha) => c.WithAlpha((byte)Math.Clamp(alpha * 255, 0, 255));

    public static SKColor Mix(this SKColor a, SKColor b, float t) =>
        new(
            (byte)(a.Red + (b.Red - a.Red) * t),
            (byte)(a.Green + (b.Green - a.Green) * t),
            (byte)(a.Blue + (b.Blue - a.Blue) * t),
            a.Alpha
        );

    public static SKColor Lighter(this SKColor c, float t) => c.Mix(SKColors.White, t);

    public static SKColor Darker(this SKColor c, float t) => c.Mix(Hex(0x14180F), t);
}
