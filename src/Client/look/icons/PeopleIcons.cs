using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>Icons for people, and for what they do with each other: befriend, visit, report, block.</summary>
static class PeopleIcons
{
    public static Part[]? Find(string name) =>
        name switch
        {
            "rank-up" => [new(Svg("M48 12l42 58h-84z"), Green)],
            "rank-down" => [new(Svg("M48 84l42-58h-84z"), Red)],
            "rank-same" => [new(Bar(18, 40, 60, 16, 6), Theme.PaperEdge, false)],
            "friend" =>
            [
                .. Person(40, 30, 1.2f, Green),
                new(Svg("M72 40c-26-16-18-34-8-34c4 0 7 2 8 6c1-4 4-6 8-6c10 0 18 18-8 34z"), Red),
            ],
            "befriend" => [.. Person(40, 30, 1.2f, Green), new(Svg("M64 6h16v16h16v16h-16v16h-16v-16h-16v-16h16z"), Amber)],
            "visit" => [new(Bar(20, 44, 56, 44, 4), Snow), new(Svg("M48 8l44 40h-88z"), Blue), new(Bar(38, 60, 20, 28, 2), Wood, false)],
            "report" => [new(Bar(14, 6, 10, 86, 5), Wood), new(Svg("M24 10h58l-14 20l14 20h-58z"), Red)],
            "block" => [new(Disc(48, 48, 42).Hole(Disc(48, 48, 27)), Red), new(Bar(6, 41, 84, 14, 0).Turn(45), Red, false)],
            "letter" => [new(Bar(6, 18, 84, 60, 8), Snow), new(Line(6, 12, 26, 48, 54, 84, 26), Theme.Hex(0xB08A4A), false)],
            "door" =>
            [
                new(Svg("M14 90v-74a8 8 0 0 1 8-8h40v12h-34v58h34v12z"), Wood),
                new(Svg("M50 36h18v-18l26 30l-26 30v-18h-18z"), Red),
            ],
            "pencil" =>
            [
                new(Svg("M10 86l8-28l20 20z"), Theme.Hex(0xF2C79A)),
                new(Svg("M18 58l46-46l20 20l-46 46z"), Amber),
                new(Svg("M64 12l8-8q8-2 14 6t2 14l-4 8z"), Red),
            ],
            _ => null,
        };
}
