using System.Collections.Concurrent;
using SkiaSharp;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>Heads and vehicles for players and unit groups, in the same 96 box as the icons.</summary>
public static partial class Portraits
{
    static readonly SKColor plainSkin = Theme.Hex(0xF2BF94);
    static readonly SKColor olive = Theme.Hex(0x7C8C52);
    static readonly SKColor grey = Theme.Hex(0x76858C);
    static readonly SKColor tan = Theme.Hex(0xC9A86A);
    static readonly SKColor snow = Theme.Hex(0xFFF6DE);
    static readonly SKColor glass = Theme.Hex(0x9ADBF2);
    static readonly SKColor leather = Theme.Hex(0x8A5733);
    static readonly SKColor amber = Theme.Hex(0xFFC13A);
    static readonly SKColor plainHair = Theme.Hex(0x6B4226);
    static readonly ConcurrentDictionary<string, Part[]?> cache = [];

    public static Part[]? Find(string name) => cache.GetOrAdd(name, static name => Make(name));

    static Part[]? Make(string name) =>
        name switch
        {
            "rifleman" => [.. Body(olive), .. Helmet(olive), new(Star(48, 25, 8), snow, false)],
            "guard" => [.. Body(grey), .. Helmet(grey), new(Bar(44, 12, 8, 22, 1), snow, false)],
            "gunner" => [.. Body(tan), .. Helmet(tan.Darker(.15f)), .. Belt()],
            "grenadier" => [.. Body(olive.Darker(.2f)), .. Helmet(olive.Darker(.2f)), .. Goggles(24)],
            "medic" => [.. Body(snow), .. Helmet(snow), new(Svg("M44 12h8v7h7v8h-7v7h-8v-7h-7v-8h7z"), Theme.Hex(0x5E9E2C), false)],
            "engineer" => [.. Body(Theme.Hex(0x4E81AB)), .. Helmet(amber)],
            "pilot" => [.. Body(leather), .. PilotCap()],
            "officer" => [.. Body(olive.Darker(.1f)), .. Cap(olive.Darker(.1f)), new(Star(48, 20, 9), amber, false)],
            "marshal" =>
            [
                .. Body(grey.Darker(.1f)),
                .. Cap(grey.Darker(.1f)),
                new(Svg("M42 12h12v16h-12z"), amber, false),
                new(Svg("M34 62q14-9 28 0q-14 5-28 0z"), plainHair, false),
            ],
            "tank" =>
            [
                new(Bar(44, 28, 50, 9, 3), olive.Darker(.15f)),
                new(Svg("M24 22h30l8 22h-46z"), olive),
                new(Svg("M6 42h80l6 16h-92z"), olive.Lighter(.1f)),
                new(Bar(2, 54, 92, 30, 15), Theme.Hex(0x59605A)),
                .. new[] { 18f, 38, 58, 78 }.Select(x => new Part(Disc(x, 69, 8), Theme.Hex(0xB4BBAE), false)),
                new(Star(40, 33, 8), snow, false),
            ],
            "truck" =>
            [
                new(Bar(4, 20, 58, 44, 10), tan),
                new(Svg("M60 34h22l10 16v18h-32z"), olive),
                new(Svg("M66 39h13l6 10h-19z"), glass, false),
                new(Bar(2, 60, 92, 12, 3), olive.Darker(.2f)),
                new(Disc(24, 74, 13), Theme.Hex(0x59605A)),
                new(Disc(74, 74, 13), Theme.Hex(0x59605A)),
                new(Disc(24, 74, 5), snow, false),
                new(Disc(74, 74, 5), snow, false),
            ],
            _ => Person(name),
        };

    static Part[] Body(SKColor coat) =>
        [
            new(Svg("M6 96c0-22 16-30 42-30s42 8 42 30z"), coat),
            new(Svg("M36 66l12 14l12-14z"), snow, false),
            new(Bar(20, 32, 56, 44, 22), plainSkin),
            .. Eyes(),
            new(Oval(29, 61, 5, 3.4f), Theme.Hex(0xEE9C78), false),
            new(Oval(67, 61, 5, 3.4f), Theme.Hex(0xEE9C78), false),
            new(Line(3.6f, 42, 64, 48, 66.5f, 54, 64), Theme.Hex(0x8C4A35), false),
        ];

    static Part[] Eyes() =>
        [
            new(Oval(37, 52, 4.2f, 5.6f), Theme.Ink, false),
            new(Oval(59, 52, 4.2f, 5.6f), Theme.Ink, false),
            new(Disc(38.5f, 50, 1.6f), snow, false),
            new(Disc(60.5f, 50, 1.6f), snow, false),
        ];

    static Part[] Helmet(SKColor color) =>
        [new(Svg("M16 40c0-24 14-36 32-36s32 12 32 36z"), color), new(Bar(10, 34, 76, 11, 5.5f), color.Darker(.1f))];

    static Part[] Cap(SKColor color) =>
        [
            new(Svg("M10 18c8-16 68-16 76 0l-12 20h-52z"), color),
            new(Bar(20, 31, 56, 9, 2), leather.Darker(.2f)),
            new(Svg("M20 39h56q-4 9-28 9t-28-9z"), Theme.Hex(0x3A3F38)),
        ];

    static Part[] PilotCap() => [new(Svg("M18 52c-4-34 12-46 30-46s34 12 30 46l-9 8v-20c-14-8-28-8-42 0v20z"), leather), .. Goggles(26)];

    static Part[] Goggles(float y) =>
        [new(Bar(16, y - 3, 64, 7, 2), Theme.Hex(0x4A3423), false), new(Disc(36, y, 10), glass), new(Disc(60, y, 10), glass)];

    static Part[] Belt() =>
        [
            .. Enumerable
                .Range(0, 6)
                .Select(i => new Part(Bar(22 + i * 9, 74 + i * 3.4f, 6, 13, 2).Turn(-20, 25 + i * 9, 80 + i * 3.4f), amber)),
        ];
}
