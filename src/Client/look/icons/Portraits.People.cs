using SkiaSharp;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>
/// Portraits of players, generated from their account numbers: "person-17" always has the same face. Even numbers are women.
/// </summary>
public static partial class Portraits
{
    const string PersonPrefix = "person-";

    static readonly SKColor[] skins =
    [
        Theme.Hex(0xF6CBA2),
        Theme.Hex(0xF2BF94),
        Theme.Hex(0xDDA075),
        Theme.Hex(0xB77B52),
        Theme.Hex(0x8C5A3A),
    ];
    static readonly SKColor[] hairs =
    [
        Theme.Hex(0x3B2A20),
        Theme.Hex(0x6B4226),
        Theme.Hex(0xA66A33),
        Theme.Hex(0xE0B457),
        Theme.Hex(0xB4552D),
        Theme.Hex(0xC9C4B8),
    ];
    static readonly SKColor[] coats =
    [
        Theme.Hex(0x7C8C52),
        Theme.Hex(0x64743F),
        Theme.Hex(0xB79A60),
        Theme.Hex(0x8A5733),
        Theme.Hex(0x4F7FA3),
        Theme.Hex(0x76858C),
        Theme.Hex(0x5C6A72),
        Theme.Hex(0x4D5A78),
    ];

    static Part[]? Person(string name)
    {
        if (GameIcons.NumberAfter(PersonPrefix, name) is not { } number)
            return null;
        // The first random numbers from neighbouring seeds are alike, and the faces would be, too
        var dice = new Random(number * 7919 + 13);
        for (var i = 0; i < 8; i++)
            dice.Next();
        var skin = skins[dice.Next(skins.Length)];
        var hair = hairs[dice.Next(hairs.Length)];
        var coat = coats[dice.Next(coats.Length)];
        var isWoman = number % 2 == 0;
        var hat = dice.Next(8);
        return
        [
            .. isWoman ? LongHair(hair, dice.Next(3)) : [],
            .. Bust(coat, skin, dice.Next(4)),
            .. hat > 5 ? HairWithoutHat(hair, isWoman, dice.Next(3)) : Fringe(hair, isWoman),
            .. isWoman ? Lips() : Whiskers(hair, dice.Next(6)),
            .. GlassesOrFreckles(dice.Next(7)),
            .. Hat(hat, coat),
        ];
    }

    static Part[] Bust(SKColor coat, SKColor skin, int collar) =>
        [
            new(Svg("M6 96c0-22 16-30 42-30s42 8 42 30z"), coat),
            collar switch
            {
                0 => new(Svg("M30 68q18 20 36 0l4 8q-22 18-44 0z"), Theme.Hex(0xC8483A), false),
                1 => new(Svg("M30 68q18 20 36 0l4 8q-22 18-44 0z"), Theme.Hex(0x4E81AB), false),
                _ => new(Svg("M36 66l12 14l12-14z"), snow, false),
            },
            new(Bar(20, 32, 56, 44, 22), skin),
            .. Eyes(),
            new(Oval(29, 61, 5, 3.4f), skin.Mix(Theme.Hex(0xD9553A), .35f), false),
            new(Oval(67, 61, 5, 3.4f), skin.Mix(Theme.Hex(0xD9553A), .35f), false),
            new(Line(3.6f, 42, 64, 48, 66.5f, 54, 64), skin.Darker(.55f), false),
        ];

    static Part[] LongHair(SKColor hair, int cut) =>
        cut switch
        {
            0 => [new(Svg("M14 46c0-28 12-36 34-36s34 8 34 36v32q-10 6-18 2h-32q-8 4-18-2z"), hair)],
            1 => [new(Disc(16, 66, 11), hair), new(Disc(80, 66, 11), hair)],
            _ => [new(Disc(48, 10, 13), hair)],
        };

    static Part[] Fringe(SKColor hair, bool isWoman) =>
        isWoman
            ? [new(Svg("M19 50c0-10 6-18 29-18s29 8 29 18q-4-8-10-10q-20 4-38 0q-6 2-10 10z"), hair, false)]
            : [new(Svg("M20 52v-14h8q-2 6-3 14z"), hair, false), new(Svg("M76 52v-14h-8q2 6 3 14z"), hair, false)];

    static Part[] HairWithoutHat(SKColor hair, bool isWoman, int cut) =>
        (isWoman, cut) switch
        {
            (true, _) => [new(Svg("M16 54c-4-34 14-42 32-42s36 8 32 42q-6-12-14-18q-18 8-36 2q-10 4-14 16z"), hair)],
            (_, 0) => [new(Svg("M17 46c-2-28 14-34 32-34s32 6 30 34q-4-8-8-10h-44q-6 2-10 10z"), hair)],
            (_, 1) => [new(Svg("M17 48c-4-30 16-38 36-34c20 0 28 14 26 34q-4-10-14-14q-12 4-34-2q-10 4-14 16z"), hair)],
            _ => [new(Svg("M17 50c-3-26 12-36 31-36s34 10 31 36q-3-9-7-11q-4-9-10-11q-14 5-28 0q-6 2-10 11q-4 2-7 11z"), hair)],
        };

    static Part[] Lips() =>
        [
            new(Line(5.5f, 42, 63.5f, 45, 66, 48, 66.8f, 51, 66, 54, 63.5f), Theme.Hex(0xC4483E), false),
            new(Line(2.6f, 31, 47, 34, 45), Theme.Ink, false),
            new(Line(2.6f, 65, 47, 62, 45), Theme.Ink, false),
        ];

    static Part[] Whiskers(SKColor hair, int kind) =>
        kind switch
        {
            0 => [new(Svg("M34 62q14-9 28 0q-14 5-28 0z"), hair, false)],
            1 => [new(Svg("M21 56q3 10 13 6q14-7 28 0q10 4 13-6q2 22-27 22t-27-22z").Hole(Svg("M41 66h14q-7 6-14 0z")), hair, false)],
            2 => [new(Svg("M42 70h12q-1 9-6 9t-6-9z"), hair, false)],
            _ => [],
        };

    static Part[] GlassesOrFreckles(int kind) =>
        kind switch
        {
            0 =>
            [
                new(Disc(37, 52, 9).Hole(Disc(37, 52, 6.5f)), Theme.Ink, false),
                new(Disc(59, 52, 9).Hole(Disc(59, 52, 6.5f)), Theme.Ink, false),
                new(Bar(45, 50, 6, 3, 1), Theme.Ink, false),
            ],
            1 =>
            [
                new(Disc(31, 57, 1.4f), Theme.Hex(0x9A5A38), false),
                new(Disc(35, 60, 1.4f), Theme.Hex(0x9A5A38), false),
                new(Disc(61, 60, 1.4f), Theme.Hex(0x9A5A38), false),
                new(Disc(65, 57, 1.4f), Theme.Hex(0x9A5A38), false),
            ],
            _ => [],
        };

    static Part[] Hat(int kind, SKColor coat) =>
        kind switch
        {
            0 => [.. Helmet(coat), new(Disc(48, 22, 5), amber, false)],
            1 => [.. Cap(coat.Darker(.1f)), new(Disc(48, 20, 6), amber, false)],
            2 =>
            [
                new(Svg("M14 34q2-24 40-28q30 0 30 16q-2 12-18 14z"), coat.Red > 0x70 ? Theme.Hex(0x9C4034) : Theme.Hex(0x47586B)),
                new(Disc(30, 24, 5), amber, false),
            ],
            3 => PilotCap(),
            4 =>
            [
                new(Svg("M16 36q32-14 64 0l-6-26q-26-10-52 0z"), coat.Lighter(.1f)),
                new(Line(3, 18, 32, 48, 26, 78, 32), coat.Darker(.3f), false),
            ],
            5 =>
            [
                new(Svg("M14 38c0-20 14-32 34-32s34 12 34 32z"), Theme.Hex(0xD9D2BE)),
                new(Bar(12, 30, 72, 12, 6), Theme.Hex(0xC4BBA2)),
                new(Disc(48, 4, 8), coat.Red > 0x70 ? Theme.Hex(0xC8483A) : Theme.Hex(0x4E81AB)),
            ],
            _ => [],
        };
}
