using SkiaSharp;
using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>Icons for units, guns and ammunition.</summary>
static class WarIcons
{
    public static Part[]? Find(string name) =>
        name switch
        {
            "sword" => Blade(false),
            "battle" => [.. Blade(true), .. Blade(false)],
            "ship" =>
            [
                new(Bar(40, 10, 10, 26, 2), Dark),
                new(Bar(30, 32, 34, 26, 4), Snow),
                new(Line(7, 66, 46, 88, 40), Dark),
                new(Svg("M4 54h88l-14 28h-60z"), Theme.Hex(0x7D98A6)),
                new(Svg("M11 70h74l-6 12h-61z"), Red, false),
            ],
            "shield" =>
            [
                new(Svg("M48 4l38 12v28c0 24-16 40-38 48c-22-8-38-24-38-48v-28z"), Blue),
                new(Svg("M48 14v68c-17-7-29-20-29-38v-21z"), Blue.Lighter(.35f), false),
            ],
            "helmet" =>
            [
                new(Svg("M10 58a38 40 0 0 1 76 0z"), Olive),
                new(Bar(2, 54, 92, 16, 8), Olive.Darker(.12f)),
                new(Star(48, 38, 12), Snow, false),
            ],
            "flag" => [new(Bar(12, 4, 11, 88, 5), Wood), new(Svg("M24 10c20-8 34 10 62 0v42c-28 10-42-8-62 0z"), Snow)],
            "target" =>
            [
                new(Disc(48, 48, 36).Hole(Disc(48, 48, 24)), Dark),
                new(Disc(48, 48, 9), Red),
                new(Bar(43, 2, 10, 28, 4), Dark),
                new(Bar(43, 66, 10, 28, 4), Dark),
                new(Bar(2, 43, 28, 10, 4), Dark),
                new(Bar(66, 43, 28, 10, 4), Dark),
            ],
            "barrage" => [.. Shell(14, 22), .. Shell(54, 22), .. Shell(34, 2)],
            "medkit" =>
            [
                new(Bar(30, 8, 36, 24, 8).Hole(Bar(39, 16, 18, 12, 3)), Dark),
                new(Bar(6, 22, 84, 64, 10), Snow),
                new(Svg("M39 34h18v12h12v18h-12v12h-18v-12h-12v-18h12z"), Green.Darker(.1f), false),
            ],
            "flare" =>
            [
                new(Line(9, 48, 92, 48, 52), Wood),
                new(Star(48, 36, 36, .5f, 8), Red),
                new(Star(48, 36, 18, .5f, 8), Amber, false),
            ],
            _ => null,
        };

    public static Part[] Blade(bool isMirrored)
    {
        SKPath Place(SKPath p) => isMirrored ? p.Turn(45).Mirror() : p.Turn(45);
        return
        [
            new(Place(Bar(42, 74, 12, 26, 5)), Wood),
            new(Place(Svg("M39 70v-64l9-12l9 12v64z")), Metal.Lighter(.2f)),
            new(Place(Bar(48, -2, 6, 70, 0)), Dark.Lighter(.3f), false),
            new(Place(Bar(26, 66, 44, 12, 5)), Amber),
        ];
    }

    static Part[] Shell(float x, float y) =>
        [
            new(Bar(x, y + 42, 26, 28, 3), Amber.Darker(.2f)),
            new(Svg($"M{x} {y + 44}v-16q2-20 13-26q11 6 13 26v16z"), Olive),
            new(Bar(x, y + 40, 26, 6, 0), Red, false),
        ];
}
