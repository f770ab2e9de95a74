using SkiaSharp;
using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>The flags of both nations, and the sign for guards.</summary>
static class SideIcons
{
    public static Part[]? Find(string name) =>
        name switch
        {
            "flag-u" => [.. Banner(Theme.Hex(0x3F7DB8)), new(Star(55, 40, 13), Theme.Hex(0x3F7DB8), false)],
            "flag-g" =>
            [
                .. Banner(Theme.Hex(0xE08A2C)),
                new(Poly(40, 30, 48, 30, 58, 40, 48, 50, 40, 50, 50, 40), Theme.Hex(0xE08A2C), false),
                new(Poly(54, 30, 62, 30, 72, 40, 62, 50, 54, 50, 64, 40), Theme.Hex(0xE08A2C), false),
            ],
            "guards" =>
            [
                .. WarIcons.Blade(true),
                .. WarIcons.Blade(false),
                new(Svg("M20 58a28 30 0 0 1 56 0z"), Olive),
                new(Bar(12, 55, 72, 13, 6), Olive.Darker(.12f)),
                new(Star(48, 44, 10), Snow, false),
            ],
            _ => null,
        };

    /// <summary>Draws a flag with three stripes. The emblem goes into the middle one.</summary>
    static Part[] Banner(SKColor colour) =>
        [
            new(Bar(9, 4, 10, 88, 5), Wood),
            new(Svg("M20 12c22-9 38 9 70 0v56c-32 9-48-9-70 0z"), Snow),
            new(Svg("M20 12c22-9 38 9 70 0v14c-32 9-48-9-70 0z"), colour, false),
            new(Svg("M20 54c22-9 38 9 70 0v14c-32 9-48-9-70 0z"), colour, false),
        ];
}
