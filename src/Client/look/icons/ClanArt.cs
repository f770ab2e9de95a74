using SkiaSharp;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>The parts of clan emblems: a symbol in one colour, on a plate with colours of its own.</summary>
public static class ClanArt
{
    public static readonly SKColor[] Colours =
    [
        Theme.Hex(0xFFFDF4),
        Theme.Hex(0xFFD463),
        Theme.Hex(0xF6A21E),
        Theme.Hex(0xE8683A),
        Theme.Hex(0xC8342A),
        Theme.Hex(0xE88FA0),
        Theme.Hex(0xA08BEA),
        Theme.Hex(0x6A4FB0),
        Theme.Hex(0x2E5A86),
        Theme.Hex(0x55B4E4),
        Theme.Hex(0x2CCBB4),
        Theme.Hex(0x93CC4C),
        Theme.Hex(0x4F7A2C),
        Theme.Hex(0xB9783C),
        Theme.Hex(0x9FB0B8),
        Theme.Hex(0x39454B),
    ];

    /// <summary>Returns the symbol's shapes, in a 96 x 96 box.</summary>
    public static SKPath[] Symbol(int index) =>
        index switch
        {
            0 => [Star(48, 52, 46, .5f)],
            1 =>
            [
                Svg(
                        "M48 3a13 13 0 0 1 7 24v6h15v11h-15v32c11-2 18-8 21-16l-8 2l15-20l9 24l-7-3c-5 20-19 30-37 30s-32-10-37-30l-7 3l9-24l15 20l-8-2c3 8 10 14 21 16v-32h-15v-11h15v-6a13 13 0 0 1 7-24z"
                    )
                    .Hole(Disc(48, 16, 5)),
            ],
            2 => [Sword().Turn(45), Sword().Turn(-45)],
            3 => [Svg("M2 42q20-26 38-4q5 6 8 14q3-8 8-14q18-22 38 4q-20-8-30 8q-6 12-16 24q-10-12-16-24q-10-16-30-8z")],
            4 =>
            [
                .. Enumerable.Range(0, 4).Select(i => Bar(43, 1, 10, 94, 5).Turn(i * 45)),
                Disc(48, 48, 33).Hole(Disc(48, 48, 22)),
                Disc(48, 48, 10),
            ],
            5 => [Wave(16), Wave(42), Wave(68)],
            6 => [Svg("M2 84l34-66l14 24l10-14l34 56z")],
            7 =>
            [
                Line(6, 30, 22, 8, 12),
                Line(6, 30, 30, 6, 34),
                Line(6, 66, 22, 88, 12),
                Line(6, 66, 30, 90, 34),
                Svg("M30 92l7-44h22l7 44z").Hole(Svg("M35 74l1.5-10h23l1.5 10z")),
                Bar(30, 40, 36, 9, 3),
                Bar(38, 22, 20, 18, 2),
                Svg("M34 22a14 16 0 0 1 28 0z"),
            ],
            8 => [Poly(12, 74, 4, 24, 28, 46, 48, 10, 68, 46, 92, 24, 84, 74), Bar(12, 72, 72, 16, 4)],
            9 =>
            [
                Oval(48, 66, 24, 20),
                Oval(18, 42, 10, 13).Turn(-20, 18, 42),
                Oval(37, 24, 10, 14),
                Oval(59, 24, 10, 14),
                Oval(78, 42, 10, 13).Turn(20, 78, 42),
            ],
            10 => [Svg("M4 50q26-36 58-12l28-20q-10 32 0 62l-28-18q-32 24-58-12z").Hole(Disc(24, 46, 5))],
            11 =>
            [
                Line(8, 26, 66, 8, 80),
                Line(8, 30, 74, 18, 92),
                Line(8, 70, 66, 88, 80),
                Line(8, 66, 74, 78, 92),
                Line(9, 28, 52, 14, 34),
                Line(9, 68, 52, 82, 34),
                Claw(),
                Claw().Mirror(),
                Oval(48, 60, 29, 20),
            ],
            12 => [Svg("M10 60a38 42 0 0 1 76 0z"), Bar(2, 56, 92, 18, 9)],
            13 => [Disc(48, 22, 22).Hole(Bar(38, -4, 20, 28, 2)).Turn(40), Bar(39, 36, 18, 58, 9).Turn(40)],
            14 => [Cog(48, 48, 46).Hole(Disc(48, 48, 16))],
            15 =>
            [
                Svg("M44 48h8v32a14 13 0 0 1-28 0h8a6 6 0 0 0 12 0z"),
                Svg("M4 50a44 42 0 0 1 88 0q-11-9-22 0q-11-9-22 0q-11-9-22 0q-11-9-22 0z"),
                Bar(44, 2, 8, 12, 4),
            ],
            16 =>
            [
                Svg("M52 2c4 22 32 32 30 60c-2 20-16 32-34 32s-34-12-34-32c0-14 10-22 14-34c5 8 8 12 12 14c0-16 2-28 12-40z")
                    .Hole(Svg("M48 86c-10 0-14-6-14-14c0-10 10-14 14-26c4 12 14 16 14 26c0 8-4 14-14 14z")),
            ],
            17 => [.. Enumerable.Range(0, 8).Select(i => Bar(43, 1, 10, 20, 5).Turn(i * 45)), Disc(48, 48, 22)],
            18 => [Svg("M48 2l26 30h-11l20 24h-12l19 24h-34v14h-16v-14h-34l19-24h-12l20-24h-11z")],
            19 => [Svg("M46 50q10 24 18 42h-12q-6-20-12-36z"), Leaf(0), Leaf(90), Leaf(180), Leaf(270)],
            20 => [Svg("M48 90c-62-36-48-80-20-80c10 0 17 6 20 13c3-7 10-13 20-13c28 0 42 44-20 80z")],
            21 => [Svg("M46 41h48v26h-12v-12h-8v16h-12v-16h-16z"), Disc(27, 48, 23).Hole(Disc(27, 48, 10))],
            22 => [Star(48, 48, 30, .34f, 4).Turn(45), Star(48, 48, 47, .26f, 4)],
            _ => [Line(8, 62, 34, 72, 20, 84, 22), Star(86, 16, 10, .5f, 8), Bar(52, 24, 20, 18, 3).Turn(40, 62, 33), Disc(40, 60, 32)],
        };

    /// <summary>Returns the plate behind the symbol, and what is painted on it.</summary>
    public static (SKPath Shape, SKColor Colour, Part[] Painted) Plate(int index)
    {
        SKColor navy = Theme.Hex(0x2E5A86);
        SKColor red = Theme.Hex(0xB93A2C);
        SKColor olive = Theme.Hex(0x66744A);
        SKColor teal = Theme.Hex(0x1F8F8A);
        SKColor amber = Theme.Hex(0xE79A2A);
        SKColor purple = Theme.Hex(0x6A4FB0);
        SKColor green = Theme.Hex(0x4F8F35);
        SKColor slate = Theme.Hex(0x4A5A63);
        SKColor sand = Theme.Hex(0xD9BD86);
        SKColor wood = Theme.Hex(0x8C5A33);
        SKColor night = Theme.Hex(0x2B343A);
        SKColor cream = Theme.Hex(0xF3E4C0);
        return index switch
        {
            0 => (Shield(), navy, [new(Poly(48, 0, 96, 0, 96, 96, 48, 96), navy.Lighter(.2f))]),
            1 => (Shield(), red, [new(Bar(36, 0, 24, 96, 0), cream)]),
            2 => (Shield(), olive, [new(Poly(0, 56, 48, 24, 96, 56, 96, 80, 48, 48, 0, 80), olive.Lighter(.28f))]),
            3 => (Disc(48, 48, 46), teal, [new(Disc(48, 48, 38).Hole(Disc(48, 48, 33)), cream)]),
            4 => (
                Disc(48, 48, 46),
                amber,
                [.. Enumerable.Range(0, 6).Select(i => new Part(Poly(48, 48, 36, -20, 60, -20).Turn(i * 60), amber.Lighter(.35f)))]
            ),
            5 => (Banner(), purple, [new(Bar(0, 0, 96, 14, 0), amber)]),
            6 => (Banner(), green, [new(Bar(0, 0, 14, 96, 0), cream), new(Bar(82, 0, 14, 96, 0), cream)]),
            7 => (
                Poly(48, 2, 90, 25, 90, 71, 48, 94, 6, 71, 6, 25),
                slate,
                [new(Poly(48, 48, 96, 22, 96, 74), slate.Lighter(.18f)), new(Poly(48, 48, 0, 22, 0, 74), slate.Lighter(.18f))]
            ),
            8 => (Poly(48, 2, 90, 25, 90, 71, 48, 94, 6, 71, 6, 25), sand, [new(Bar(0, 48, 96, 60, 0), wood)]),
            9 => (
                Poly(48, 0, 96, 48, 48, 96, 0, 48),
                night,
                [new(Poly(48, 8, 88, 48, 48, 88, 8, 48).Hole(Poly(48, 15, 81, 48, 48, 81, 15, 48)), Theme.Brass)]
            ),
            10 => (Cog(48, 48, 48, 10), wood, [new(Disc(48, 48, 31), wood.Lighter(.22f))]),
            _ => (Shield(), Theme.SkyLow, [new(Wave(46, 60), navy), new(Wave(64, 60), navy.Darker(.25f))]),
        };
    }

    static SKPath Shield() => Svg("M6 8q42-10 84 0v36c0 28-16 42-42 52c-26-10-42-24-42-52z");

    static SKPath Banner() => Svg("M10 4h76v88l-38-20l-38 20z");

    static SKPath Sword() => Svg("M41 64v-58l7-10l7 10v58h14v10h-14v24h-14v-24h-14v-10z");

    static SKPath Claw() => Svg("M4 30q-4-24 18-28q-8 10 0 16q8-2 8-12q10 20-8 30q-12 4-18-6z");

    static SKPath Leaf(float turn) => Svg("M48 46c-40-18-26-44-10-42q8 2 10 9q2-7 10-9c16-2 30 24-10 42z").Turn(turn, 48, 46);

    static SKPath Wave(float y, float depth = 14) =>
        Build(b =>
        {
            b.MoveTo(0, y + 6);
            for (var x = 0f; x <= 96; x += 4)
                b.LineTo(x, y + 6 * MathF.Sin(x / 96 * MathF.PI * 5));
            for (var x = 96f; x >= 0; x -= 4)
                b.LineTo(x, y + depth + 6 * MathF.Sin(x / 96 * MathF.PI * 5));
            b.Close();
        });
}
