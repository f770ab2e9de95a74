using static Foothold.Stage.Shapes;

namespace Foothold.Stage;

/// <summary>Objects that stand for places and actions.</summary>
public static partial class Icons
{
    static Part[]? Things(string name) =>
        name switch
        {
            "home" => [new(Bar(18, 40, 60, 48, 4), Snow), new(Bar(40, 58, 18, 30, 2), Wood, false), new(Svg("M48 4l46 42h-92z"), Red)],
            "hammer" => [new(Bar(41, 34, 14, 58, 6).Turn(42), Wood), new(Svg("M18 8h46l16 12v12h-62z").Turn(42, 48, 48), Metal)],
            "shop" =>
            [
                new(Bar(14, 40, 68, 48, 4), Wood),
                new(Bar(24, 56, 48, 32, 2), Theme.Hex(0x5A3516), false),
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
            "mail" =>
            [
                new(Bar(6, 18, 84, 60, 8), Snow),
                new(Line(6, 12, 26, 48, 54, 84, 26), Theme.Hex(0xB08A4A), false),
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
            "people" => [.. Person(26, 24, .8f, Olive), .. Person(70, 24, .8f, Olive), .. Person(48, 34, 1, Green)],
            "gear" => [new(Cog(48, 48, 45).Hole(Disc(48, 48, 16)), Metal)],
            "clock" => [new(Disc(48, 50, 40), Amber), new(Disc(48, 50, 28), Snow), new(Line(7, 48, 32, 48, 51, 61, 58), Theme.Ink, false)],
            "bell" =>
            [
                new(Disc(48, 80, 11), Amber.Darker(.25f)),
                new(Disc(48, 12, 8), Amber),
                new(Svg("M48 10c22 0 28 16 28 34c0 14 4 20 12 28v6h-80v-6c8-8 12-14 12-28c0-18 6-34 28-34z"), Amber),
            ],
            "note" => [new(Svg("M32 12l52-10v66a15 12 0 1 1-12-12v-32l-28 6v44a15 12 0 1 1-12-12z"), Blue)],
            "sound" => [new(Svg("M6 34h20l26-24v76l-26-24h-20z"), Snow), new(Svg("M64 26a30 30 0 0 1 0 44l9 9a44 44 0 0 0 0-62z"), Snow)],
            "screen" =>
            [
                new(Bar(38, 64, 20, 24, 2), Metal),
                new(Bar(22, 82, 52, 9, 4), Metal),
                new(Bar(4, 10, 88, 60, 8), Dark),
                new(Bar(12, 18, 72, 44, 3), Blue.Lighter(.3f), false),
                new(Svg("M12 62l24-24l14 13l11-9l23 20z"), Green, false),
            ],
            "globe" =>
            [
                new(Disc(48, 48, 42), Blue),
                new(Svg("M24 22c14-12 30-8 28 4s-14 8-14 20s-20 4-26-4c0-8 6-16 12-20z"), Green, false),
                new(Svg("M58 44c14-6 28 0 28 8c-2 16-14 28-24 30c-8-8 2-16-6-24c-4-6-2-12 2-14z"), Green, false),
            ],
            "moon" => [new(Svg("M58 6a43 43 0 1 0 32 60a36 36 0 0 1-32-60z"), Amber.Lighter(.35f)), new(Star(74, 26, 14), Amber, false)],
            "lock" =>
            [
                new(Svg("M24 48v-16a24 24 0 0 1 48 0v16h-13v-16a11 11 0 0 0-22 0v16z"), Metal),
                new(Bar(14, 42, 68, 48, 9), Amber),
                new(Disc(48, 61, 7), Theme.Ink, false),
                new(Bar(45, 61, 6, 16, 2), Theme.Ink, false),
            ],
            _ => null,
        };

    public static Part[] Person(float x, float y, float s, SKColor coat) =>
        [
            new(Svg($"M{x - 25 * s} {y + 56 * s}v{-8 * s}a{25 * s} {24 * s} 0 0 1 {50 * s} 0v{8 * s}z"), coat),
            new(Disc(x, y + 6 * s, 15 * s), Theme.Hex(0xF3BE90)),
        ];

    static Part[] Dots() => [.. new[] { 28f, 48, 68 }.Select(x => new Part(Disc(x, 40, 6.5f), Theme.Hex(0x54707E), false))];
}
