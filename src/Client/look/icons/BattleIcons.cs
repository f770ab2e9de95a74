using SkiaSharp;
using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>Icons for battles: ways of landing, weapons, and the replay controls.</summary>
static class BattleIcons
{
    static readonly SKColor sea = Theme.Hex(0x3E9CC4);
    static readonly SKColor steel = Theme.Hex(0x7D98A6);

    public static Part[]? Find(string name) =>
        name switch
        {
            "boat" =>
            [
                new(Svg("M4 34h62l24-22v30l-14 30h-60z"), Snow),
                new(Star(40, 52, 14), sea.Darker(.35f), false),
                new(Svg("M2 66q12-10 23 0t23 0t23 0t23 0v24h-92z"), sea),
            ],
            "parachute" =>
            [
                new(Line(5, 10, 46, 48, 84, 86, 46), Dark),
                new(Svg("M4 46a44 40 0 0 1 88 0q-11-9-22 0q-11-9-22 0q-11-9-22 0q-11-9-22 0z"), Snow),
                new(Svg("M26 46q2-30 22-40q20 10 22 40q-11-9-22 0q-11-9-22 0z"), Blue, false),
                new(Bar(37, 72, 22, 20, 4), Wood),
            ],
            // Selects all squads at once
            "everyone" =>
            [
                new(Svg("M4 4h28v12h-16v16h-12z"), Amber),
                new(Svg("M92 4h-28v12h16v16h12z"), Amber),
                new(Svg("M4 92h28v-12h-16v-16h-12z"), Amber),
                new(Svg("M92 92h-28v-12h16v-16h12z"), Amber),
                new(Svg("M22 56a26 27 0 0 1 52 0z"), Olive),
                new(Bar(16, 54, 64, 13, 6), Olive.Darker(.12f)),
                new(Star(48, 43, 9), Snow, false),
            ],
            "ruin" =>
            [
                new(Poly(6, 88, 6, 40, 20, 48, 28, 22, 42, 34, 52, 14, 62, 40, 74, 32, 90, 60, 90, 88), Theme.Hex(0xB0674A)),
                new(Bar(22, 58, 15, 15, 1), Theme.Hex(0x4A2A1C), false),
                new(Bar(58, 58, 15, 15, 1), Theme.Hex(0x4A2A1C), false),
            ],
            // Above a target that was ordered to be attacked
            "aim" => [new(Svg("M30 2h36v40h22l-40 50l-40-50h22z"), Red), new(Svg("M40 12h16v34h-16z"), Red.Lighter(.45f), false)],
            "back" => [new(Svg("M48 6l-42 42l42 42v-24h42v-36h-42z"), Snow)],
            "again" => [new(Svg("M48 8a40 40 0 1 0 40 40h-16a24 24 0 1 1-24-24v14l30-22l-30-22z"), Amber)],
            "film" =>
            [
                new(Bar(6, 16, 84, 64, 8), Dark),
                new(Bar(12, 30, 72, 36, 2), Snow, false),
                .. Holes(21),
                .. Holes(71),
                new(Poly(40, 36, 62, 48, 40, 60), Red, false),
            ],
            "play" => [new(Svg("M20 8l66 40l-66 40z"), Green)],
            "pause" => [new(Bar(18, 10, 22, 76, 6), Snow), new(Bar(56, 10, 22, 76, 6), Snow)],
            "rifle" =>
            [
                new(Svg("M34 88v-52q2-24 14-32q12 8 14 32v52z").Turn(30), Amber),
                new(Svg("M34 40q2-26 14-36q12 10 14 36z").Turn(30), Metal, false),
            ],
            "machinegun" => [.. Round(6), .. Round(36), .. Round(66)],
            "grenade" =>
            [
                new(Bar(38, 6, 24, 22, 4), Metal),
                new(Svg("M60 10q24 4 20 34h-10q2-20-12-22z"), Metal),
                new(Svg("M48 24c22 0 30 16 30 34s-10 34-30 34s-30-16-30-34s8-34 30-34z"), Olive),
            ],
            "mortar" =>
            [
                new(Poly(30, 66, 66, 66, 74, 92, 22, 92), Dark),
                new(Svg("M48 4q26 22 22 44q-4 18-14 26h-16q-10-8-14-26q-4-22 22-44z"), Olive),
            ],
            "flame" =>
            [
                new(
                    Svg("M50 4c4 18 32 28 32 56a34 32 0 0 1-68 2c0-16 10-20 12-36c10 4 14 12 14 18c8-10 12-24 10-40z"),
                    Theme.Hex(0xF27A2A)
                ),
                new(Svg("M48 48c2 12 16 14 16 26a16 15 0 0 1-32 0c0-10 12-14 16-26z"), Amber, false),
            ],
            "rocket" =>
            [
                new(Poly(26, 58, 10, 90, 36, 78), Red),
                new(Poly(70, 58, 86, 90, 60, 78), Red),
                new(Svg("M48 2q22 20 20 50l-6 30h-28l-6-30q-2-30 20-50z"), Snow),
                new(Svg("M48 2q14 12 18 30h-36q4-18 18-30z"), Red, false),
            ],
            "shell" => [new(Bar(26, 56, 44, 36, 4), Amber.Darker(.1f)), new(Svg("M26 60v-14q2-32 22-42q20 10 22 42v14z"), steel)],
            "shock" => TreasureIcons.Find("energy"),
            "heal" => [new(Svg("M34 6h28v28h28v28h-28v28h-28v-28h-28v-28h28z"), Green)],
            _ => null,
        };

    static Part[] Round(float x) => [new(Bar(x, 44, 24, 46, 3), Amber), new(Svg($"M{x} 46q0-28 12-40q12 12 12 40z"), Metal)];

    static IEnumerable<Part> Holes(float y) => Enumerable.Range(0, 5).Select(i => new Part(Bar(14 + i * 15, y - 2, 8, 7, 1), Snow, false));
}
