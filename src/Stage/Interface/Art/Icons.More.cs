using static Foothold.Stage.Shapes;

namespace Foothold.Stage;

public static partial class Icons
{
    static Part[]? More(string name) =>
        name switch
        {
            "barrage" => [.. Shell(14, 22), .. Shell(54, 22), .. Shell(34, 2)],
            "medkit" =>
            [
                new(Bar(30, 8, 36, 24, 8).Hole(Bar(39, 16, 18, 12, 3)), Dark),
                new(Bar(6, 22, 84, 64, 10), Snow),
                new(Svg("M39 34h18v12h12v18h-12v12h-18v-12h-12v-18h12z"), Green.Darker(.1f), false),
            ],
            "smoke" => [new(Disc(28, 58, 24), Metal), new(Disc(70, 60, 21), Metal), new(Disc(50, 38, 27), Metal.Lighter(.4f))],
            "flare" =>
            [
                new(Line(9, 48, 92, 48, 52), Wood),
                new(Star(48, 36, 36, .5f, 8), Red),
                new(Star(48, 36, 18, .5f, 8), Amber, false),
            ],
            "xp" => [new(Svg("M10 34l38-26l38 26v20l-38-26l-38 26z"), Amber), new(Svg("M10 66l38-26l38 26v20l-38-26l-38 26z"), Amber)],
            "heart" => [new(Svg("M48 88c-60-36-46-78-20-78c10 0 17 6 20 13c3-7 10-13 20-13c26 0 40 42-20 78z"), Red)],
            "target" =>
            [
                new(Disc(48, 48, 36).Hole(Disc(48, 48, 24)), Dark),
                new(Disc(48, 48, 9), Red),
                new(Bar(43, 2, 10, 28, 4), Dark),
                new(Bar(43, 66, 10, 28, 4), Dark),
                new(Bar(2, 43, 28, 10, 4), Dark),
                new(Bar(66, 43, 28, 10, 4), Dark),
            ],
            "home" => [new(Bar(18, 40, 60, 48, 4), Snow), new(Bar(40, 58, 18, 30, 2), Wood, false), new(Svg("M48 4l46 42h-92z"), Red)],
            "plus" => [new(Svg("M34 8h28v26h26v28h-26v26h-28v-26h-26v-28h26z"), Green)],
            "dark star" => [new(Star(48, 52, 48, .52f), Look.SlateHigh)],
            "more" => [new(Svg("M34 8h28v26h26v28h-26v26h-28v-26h-26v-28h26z"), Look.White)],
            "check" => [new(Line(21, 14, 52, 38, 74, 82, 24), Green)],
            "plain" => [new(Svg("M36 6h24v30h30v24h-30v30h-24v-30h-30v-24h30z"), Snow)],
            "cross" => [new(Svg("M22 8l26 26l26-26l14 14l-26 26l26 26l-14 14l-26-26l-26 26l-14-14l26-26l-26-26z"), Snow)],
            "next" => [new(Svg("M48 6l42 42l-42 42v-24h-42v-36h42z"), Green)],
            "send" => [new(Poly(6, 10, 92, 48, 6, 86, 20, 48), Snow), new(Poly(20, 44, 62, 48, 20, 52), Dark, false)],
            "sound" => [new(Svg("M6 34h20l26-24v76l-26-24h-20z"), Snow), new(Svg("M64 26a30 30 0 0 1 0 44l9 9a44 44 0 0 0 0-62z"), Snow)],
            "globe" =>
            [
                new(Disc(48, 48, 42), Blue),
                new(Svg("M24 22c14-12 30-8 28 4s-14 8-14 20s-20 4-26-4c0-8 6-16 12-20z"), Green, false),
                new(Svg("M58 44c14-6 28 0 28 8c-2 16-14 28-24 30c-8-8 2-16-6-24c-4-6-2-12 2-14z"), Green, false),
            ],
            "screen" =>
            [
                new(Bar(38, 64, 20, 24, 2), Metal),
                new(Bar(22, 82, 52, 9, 4), Metal),
                new(Bar(4, 10, 88, 60, 8), Dark),
                new(Bar(12, 18, 72, 44, 3), Blue.Lighter(.3f), false),
                new(Svg("M12 62l24-24l14 13l11-9l23 20z"), Green, false),
            ],
            "note" => [new(Svg("M32 12l52-10v66a15 12 0 1 1-12-12v-32l-28 6v44a15 12 0 1 1-12-12z"), Blue)],
            "bell" =>
            [
                new(Disc(48, 80, 11), Amber.Darker(.25f)),
                new(Disc(48, 12, 8), Amber),
                new(Svg("M48 10c22 0 28 16 28 34c0 14 4 20 12 28v6h-80v-6c8-8 12-14 12-28c0-18 6-34 28-34z"), Amber),
            ],
            "moon" => [new(Svg("M58 6a43 43 0 1 0 32 60a36 36 0 0 1-32-60z"), Amber.Lighter(.35f)), new(Star(74, 26, 14), Amber, false)],
            _ => null,
        };

    static Part[] Shell(float x, float y) =>
        [
            new(Bar(x, y + 42, 26, 28, 3), Amber.Darker(.2f)),
            new(Svg($"M{x} {y + 44}v-16q2-20 13-26q11 6 13 26v16z"), Olive),
            new(Bar(x, y + 40, 26, 6, 0), Red, false),
        ];
}
