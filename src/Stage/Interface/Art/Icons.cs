using System.Collections.Concurrent;
using static Foothold.Stage.Shapes;

namespace Foothold.Stage;

/// <summary>The icons that every interface needs, and what they are made of. A game adds its own to the book of pictures.</summary>
public static partial class Icons
{
    public static readonly SKColor Metal = Look.Hex(0xB4C4CC);
    public static readonly SKColor Dark = Look.Hex(0x5B6A72);
    public static readonly SKColor Wood = Look.Hex(0xB9783C);
    public static readonly SKColor Snow = Look.Hex(0xFFF6DE);
    public static readonly SKColor Red = Look.Hex(0xE4523C);
    public static readonly SKColor Amber = Look.Hex(0xFFC13A);
    public static readonly SKColor Green = Look.Hex(0x7DBE3E);
    public static readonly SKColor Blue = Look.Hex(0x5AA9D6);
    public static readonly SKColor Olive = Look.Hex(0x7F8F55);
    static readonly ConcurrentDictionary<string, Part[]?> Made = [];

    /// <summary>For a name that nobody knows.</summary>
    public static readonly Part[] Unknown =
    [
        new(Disc(48, 48, 42), Dark),
        new(Svg("M32 36a16 16 0 1 1 25 13c-5 4-4 6-4 11h-11c0-9 0-12 7-17a6 6 0 1 0-7-5z"), Snow, false),
        new(Disc(47.5f, 72, 7), Snow, false),
    ];

    public static Part[]? Find(string name) => Made.GetOrAdd(name, static name => Make(name));

    /// <summary>Some point along the reading direction and are mirrored with it; the others always look the same.</summary>
    public static bool Directs(string name) => name is "next" or "speed" or "send" or "sound" or "back" or "play" or "merge";

    static Part[]? Make(string name) =>
        name switch
        {
            "gold" => [.. Ingot(0, 52), .. Ingot(46, 52), .. Ingot(23, 20)],
            "iron" =>
            [
                new(Svg("M12 14h72v20h-24v28h24v20h-72v-20h24v-28h-24z"), Look.Iron),
                new(Bar(42, 36, 12, 24, 0), Look.Iron.Darker(.25f), false),
            ],
            "gas" =>
            [
                new(Bar(26, 6, 44, 26, 8).Hole(Bar(36, 14, 24, 12, 4)), Look.Gas.Darker(.2f)),
                new(Bar(14, 22, 68, 68, 11), Look.Gas),
                new(Line(7, 30, 40, 66, 74), Look.Gas.Darker(.4f), false),
                new(Line(7, 66, 40, 30, 74), Look.Gas.Darker(.4f), false),
            ],
            "titanium" => [new(Poly(48, 4, 87, 26, 87, 70, 48, 92, 9, 70, 9, 26).Hole(Disc(48, 48, 17)), Look.Titanium)],
            "gem" =>
            [
                new(Poly(26, 12, 70, 12, 92, 40, 48, 90, 4, 40), Look.Gem),
                new(Poly(30, 16, 66, 16, 62, 38, 34, 38), Look.Gem.Lighter(.55f), false),
                new(Poly(10, 40, 32, 42, 46, 82), Look.Gem.Lighter(.25f), false),
                new(Poly(86, 40, 64, 42, 50, 82), Look.Gem.Darker(.35f), false),
            ],
            "hammer" => [new(Bar(41, 34, 14, 58, 6).Turn(42), Wood), new(Svg("M18 8h46l16 12v12h-62z").Turn(42, 48, 48), Metal)],
            "sword" => Blade(false),
            "battle" => [.. Blade(true), .. Blade(false)],
            "ship" =>
            [
                new(Bar(40, 10, 10, 26, 2), Dark),
                new(Bar(30, 32, 34, 26, 4), Snow),
                new(Line(7, 66, 46, 88, 40), Dark),
                new(Svg("M4 54h88l-14 28h-60z"), Look.Hex(0x7D98A6)),
                new(Svg("M11 70h74l-6 12h-61z"), Red, false),
            ],
            "plane" =>
            [
                new(Bar(2, 32, 92, 20, 10), Olive),
                new(Bar(30, 74, 36, 13, 6), Olive),
                new(Svg("M48 2c9 0 11 14 11 30l-5 52c-1 8-11 8-12 0l-5-52c0-16 2-30 11-30z"), Olive.Lighter(.18f)),
                new(Star(18, 42, 8), Snow, false),
                new(Star(78, 42, 8), Snow, false),
                new(Oval(48, 34, 5, 9), Look.Hex(0x9ADBF2), false),
            ],
            "mail" =>
            [
                new(Bar(6, 18, 84, 60, 8), Snow),
                new(Line(6, 12, 26, 48, 54, 84, 26), Look.Hex(0xB08A4A), false),
                new(Disc(48, 56, 10), Red),
            ],
            "chat" =>
            [
                new(
                    Svg("M16 10h64a12 12 0 0 1 12 12v34a12 12 0 0 1-12 12h-30l-22 20v-20h-12a12 12 0 0 1-12-12v-34a12 12 0 0 1 12-12z"),
                    Snow
                ),
                .. Dots(),
            ],
            "trophy" =>
            [
                new(Bar(6, 16, 84, 32, 14).Hole(Bar(16, 25, 64, 14, 7)), Amber.Darker(.15f)),
                new(Bar(26, 78, 44, 14, 4), Wood),
                new(Bar(41, 56, 14, 24, 2), Amber),
                new(Svg("M20 6h56v24a28 32 0 0 1-56 0z"), Amber),
                new(Star(48, 28, 13), Snow, false),
            ],
            "gear" => [new(Cog(48, 48, 45).Hole(Disc(48, 48, 16)), Metal)],
            "shield" =>
            [
                new(Svg("M48 4l38 12v28c0 24-16 40-38 48c-22-8-38-24-38-48v-28z"), Blue),
                new(Svg("M48 14v68c-17-7-29-20-29-38v-21z"), Blue.Lighter(.35f), false),
            ],
            "clock" => [new(Disc(48, 50, 40), Amber), new(Disc(48, 50, 28), Snow), new(Line(7, 48, 32, 48, 51, 61, 58), Look.Ink, false)],
            "people" => [.. Person(26, 24, .8f, Olive), .. Person(70, 24, .8f, Olive), .. Person(48, 34, 1, Green)],
            "shop" =>
            [
                new(Bar(14, 40, 68, 48, 4), Wood),
                new(Bar(24, 56, 48, 32, 2), Look.Hex(0x5A3516), false),
                new(Svg("M14 8h68l12 34h-92z"), Snow),
                new(Svg("M14 8h14l-7 34h-19z"), Red, false),
                new(Svg("M41 8h14l2 34h-18z"), Red, false),
                new(Svg("M68 8h14l12 34h-19z"), Red, false),
            ],
            "quests" =>
            [
                new(Bar(14, 12, 68, 78, 8), Wood),
                new(Bar(22, 22, 52, 60, 2), Snow),
                new(Bar(32, 4, 32, 18, 6), Metal),
                new(Line(6, 32, 44, 38, 50, 48, 38), Green.Darker(.2f), false),
                new(Bar(54, 42, 14, 6, 2), Dark, false),
                new(Bar(32, 62, 36, 6, 2), Dark, false),
            ],
            "helmet" =>
            [
                new(Svg("M10 58a38 40 0 0 1 76 0z"), Olive),
                new(Bar(2, 54, 92, 16, 8), Olive.Darker(.12f)),
                new(Star(48, 38, 12), Snow, false),
            ],
            "info" => [new(Disc(48, 48, 42), Blue), new(Disc(48, 27, 7), Snow, false), new(Bar(41, 40, 14, 34, 5), Snow, false)],
            "up" => [new(Svg("M48 4l42 42h-24v44h-36v-44h-24z"), Green)],
            "speed" => [new(Poly(6, 14, 48, 48, 6, 82), Amber), new(Poly(48, 14, 92, 48, 48, 82), Amber)],
            "star" => [new(Star(48, 52, 48, .52f), Amber)],
            "lock" =>
            [
                new(Svg("M24 48v-16a24 24 0 0 1 48 0v16h-13v-16a11 11 0 0 0-22 0v16z"), Metal),
                new(Bar(14, 42, 68, 48, 9), Amber),
                new(Disc(48, 61, 7), Look.Ink, false),
                new(Bar(45, 61, 6, 16, 2), Look.Ink, false),
            ],
            "medal" =>
            [
                new(Poly(20, 4, 44, 4, 56, 44, 40, 48), Red),
                new(Poly(76, 4, 52, 4, 40, 44, 56, 48), Blue),
                new(Disc(48, 64, 27), Amber),
                new(Star(48, 64, 16), Snow, false),
            ],
            "energy" => [new(Poly(56, 2, 14, 54, 42, 54, 36, 94, 82, 38, 52, 38), Look.Hex(0xFFDD4A))],
            "flag" => [new(Bar(12, 4, 11, 88, 5), Wood), new(Svg("M24 10c20-8 34 10 62 0v42c-28 10-42-8-62 0z"), Snow)],
            _ => More(name),
        };

    static Part[] Ingot(float x, float y) =>
        [
            new(Poly(x + 10, y, x + 40, y, x + 50, y + 32, x, y + 32), Look.Gold),
            new(Poly(x + 13, y + 4, x + 37, y + 4, x + 40, y + 13, x + 10, y + 13), Look.Gold.Lighter(.6f), false),
        ];

    public static Part[] Blade(bool other)
    {
        SKPath Place(SKPath p) => other ? p.Turn(45).Mirror() : p.Turn(45);
        return
        [
            new(Place(Bar(42, 74, 12, 26, 5)), Wood),
            new(Place(Svg("M39 70v-64l9-12l9 12v64z")), Metal.Lighter(.2f)),
            new(Place(Bar(48, -2, 6, 70, 0)), Dark.Lighter(.3f), false),
            new(Place(Bar(26, 66, 44, 12, 5)), Amber),
        ];
    }

    static Part[] Dots() => [.. new[] { 28f, 48, 68 }.Select(x => new Part(Disc(x, 40, 6.5f), Look.Hex(0x54707E), false))];

    public static Part[] Person(float x, float y, float s, SKColor coat) =>
        [
            new(Svg($"M{x - 25 * s} {y + 56 * s}v{-8 * s}a{25 * s} {24 * s} 0 0 1 {50 * s} 0v{8 * s}z"), coat),
            new(Disc(x, y + 6 * s, 15 * s), Look.Hex(0xF3BE90)),
        ];
}
