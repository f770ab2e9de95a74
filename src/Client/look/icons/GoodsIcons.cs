using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>Icons for shops, agents and gifts.</summary>
static class GoodsIcons
{
    public static Part[]? Find(string name) =>
        name switch
        {
            "clip" => [new(Svg("M34 88v-62a18 18 0 0 1 36 0v50a12 12 0 0 1-24 0v-46h8v46a4 4 0 0 0 8 0v-50a10 10 0 0 0-20 0v62z"), Metal)],
            "dossier" =>
            [
                new(Svg("M8 22h30l8 10h42v54h-80z"), Theme.Hex(0xCE9F5B)),
                new(Bar(20, 12, 52, 44, 2), Snow),
                new(Bar(28, 22, 34, 6, 2), Dark, false),
                new(Bar(28, 34, 24, 6, 2), Dark, false),
                new(Svg("M8 42h80v44h-80z"), Theme.Hex(0xEBC98C)),
            ],
            "bubble-tail" => [new(Svg("M96 8v76l-92-10z"), Theme.PaperHigh, false)],
            "gift" =>
            [
                new(Bar(12, 40, 72, 48, 5), Red),
                new(Bar(6, 28, 84, 20, 5), Red.Lighter(.15f)),
                new(Bar(40, 28, 16, 60, 0), Amber, false),
                new(Svg("M48 28c-8-24-34-26-34-12c0 10 18 12 34 12z"), Amber),
                new(Svg("M48 28c8-24 34-26 34-12c0 10-18 12-34 12z"), Amber),
            ],
            _ => null,
        };
}
