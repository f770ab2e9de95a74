using System.Collections.Concurrent;
using SkiaSharp;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>Heads and vehicles for players and unit groups, in the same 96 box as the icons.</summary>
public static partial class Portraits
{
    static readonly SKColor Skin = Theme.Hex(0xF2BF94);
    static readonly SKColor Olive = Theme.Hex(0x7C8C52);
    static readonly SKColor Grey = Theme.Hex(0x76858C);
    static readonly SKColor Tan = Theme.Hex(0xC9A86A);
    static readonly SKColor Snow = Theme.Hex(0xFFF6DE);
    static readonly SKColor Glass = Theme.Hex(0x9ADBF2);
    static readonly SKColor Leather = Theme.Hex(0x8A5733);
    static readonly SKColor Amber = Theme.Hex(0xFFC13A);
    static readonly SKColor Hair = Theme.Hex(0x6B4226);
    static readonly ConcurrentDictionary<string, Part[]?> cache = [];

    public static Part[]? Find(string name) => cache.GetOrAdd(name, static name => Make(name));

    static Part[]? Make(string name) =>
        name switch
        {
            "rifleman" => [.. Body(Olive), .. Helmet(Olive), new(Star(48, 25, 8), Snow, false)],
            "guard" => [.. Body(Grey), .. Helmet(Grey), new(Bar(44, 12, 8, 22, 1), Snow, false)],
            "gunner" => [.. Body(Tan), .. Helmet(Tan.Darker(.15f)), .. Belt()],
            "grenadier" => [.. Body(Olive.Darker(.2f)), .. Helmet(Olive.Darker(.2f)), .. Goggles(24)],
            "medic" => [.. Body(Snow), .. Helmet(Snow), new(Svg("M44 12h8v7h7v8h-7v7h-8v-7h-7v-8h7z"), Theme.Hex(0x5E9E2C), false)],
            "engineer" => [.. Body(Theme.Hex(0x4E81AB)), .. Helmet(Amber)],
            "pilot" => [.. Body(Leather), .. PilotCap()],
            "officer" => [.. Body(Olive.Darker(.1f)), .. Cap(Olive.Darker(.1f)), new(Star(48, 20, 9), Amber, false)],
            "marshal" =>
            [
                .. Body(Grey.Darker(.1f)),
                .. Cap(Grey.Darker(.1f)),
                new(Svg("M42 12h12v16h-12z"), Amber, false),
                new(Svg("M34 62q14-9 28 0q-14 5-28 0z"), Hair, false),
            ],
            "tank" =>
            [
                new(Bar(44, 28, 50, 9, 3), Olive.Darker(.15f)),
                new(Svg("M24 22h30l8 22h-46z"), Olive),
                new(Svg("M6 42h80l6 16h-92z"), Olive.Lighter(.1f)),
                new(Bar(2, 54, 92, 30, 15), Theme.Hex(0x59605A)),
                .. new[] { 18f, 38, 58, 78 }.Select(x => new Part(Disc(x, 69, 8), Theme.Hex(0xB4BBAE), false)),
                new(Star(40, 33, 8), Snow, false),
            ],
            "truck" =>
            [
                new(Bar(4, 20, 58, 44, 10), Tan),
                new(Svg("M60 34h22l10 16v18h-32z"), Olive),
                new(Svg("M66 39h13l6 10h-19z"), Glass, false),
                new(Bar(2, 60, 92, 12, 3), Olive.Darker(.2f)),
                new(Disc(24, 74, 13), Theme.Hex(0x59605A)),
                new(Disc(74, 74, 13), Theme.Hex(0x59605A)),
                new(Disc(24, 74, 5), Snow, false),
                new(Disc(74, 74, 5), Snow, false),
            ],
            _ => Person(name),
        };

    static Part[] Body(SKColor coat) =>
        [
            new(Svg("M6 96c0-22 16-30 42-30s42 8 42 30z"), coat),
            new(Svg("M36 66l12 14l12-14z"), Snow, false),
            new(Bar(20, 32, 56, 44, 22), Skin),
            .. Eyes(),
            new(Oval(29, 61, 5, 3.4f), Theme.Hex(0xEE9C78), false),
            new(Oval(67, 61, 5, 3.4f), Theme.Hex(0xEE9C78), false),
            new(Line(3.6f, 42, 64, 48, 66.5f, 54, 64), Theme.Hex(0x8C4A35), false),
        ];

    static Part[] Eyes() =>
        [
            new(Oval(37, 52, 4.2f, 5.6f), Theme.Ink, false),
            new(Oval(59, 52, 4.2f, 5.6f), Theme.Ink, false),
            new(Disc(38.5f, 50, 1.6f), Snow, false),
            new(Disc(60.5f, 50, 1.6f), Snow, false),
        ];

    static Part[] Helmet(SKColor color) =>
        [new(Svg("M16 40c0-24 14-36 32-36s32 12 32 36z"), color), new(Bar(10, 34, 76, 11, 5.5f), color.Darker(.1f))];

    static Part[] Cap(SKColor color) =>
        [
            new(Svg("M10 18c8-16 68-16 76 0l-12 20h-52z"), color),
            new(Bar(20, 31, 56, 9, 2), Leather.Darker(.2f)),
            new(Svg("M20 39h56q-4 9-28 9t-28-9z"), Theme.Hex(0x3A3F38)),
        ];

    static Part[] PilotCap() => [new(Svg("M18 52c-4-34 12-46 30-46s34 12 30 46l-9 8v-20c-14-8-28-8-42 0v20z"), Leather), .. Goggles(26)];

    static Part[] Goggles(float y) =>
        [new(Bar(16, y - 3, 64, 7, 2), Theme.Hex(0x4A3423), false), new(Disc(36, y, 10), Glass), new(Disc(60, y, 10), Glass)];

    static Part[] Belt() =>
        [
            .. Enumerable
                .Range(0, 6)
                .Select(i => new Part(Bar(22 + i * 9, 74 + i * 3.4f, 6, 13, 2).Turn(-20, 25 + i * 9, 80 + i * 3.4f), Amber)),
        ];
}
