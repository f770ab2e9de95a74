using SkiaSharp;
using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>Icons for the army: equipment slots, kinds of target, and markers on squads.</summary>
static class ArmyIcons
{
    public static Part[]? Find(string name) =>
        name switch
        {
            "chosen" => [new(Svg("M48 88l-38-40h20v-38h36v38h20z"), Amber)],
            "down" => [new(Svg("M48 92l-42-42h24v-44h36v44h24z"), Green)],
            "dot" => [new(Disc(48, 48, 34), Theme.White)],
            "sort" =>
            [
                new(Bar(4, 12, 50, 16, 4), Snow),
                new(Bar(4, 40, 38, 16, 4), Snow),
                new(Bar(4, 68, 26, 16, 4), Snow),
                new(Svg("M66 10h16v48h12l-20 28l-20-28h12z"), Amber),
            ],
            "merge" => [new(Svg("M4 14h22l26 28h14v-18l28 24l-28 24v-18h-14l-26 28h-22v-18h14l16-16l-16-16h-14z"), Amber)],
            "crate" =>
            [
                new(Bar(8, 24, 80, 64, 5), Wood),
                new(Bar(8, 12, 80, 20, 5), Wood.Lighter(.18f)),
                new(Bar(14, 40, 68, 6, 0), Wood.Darker(.3f), false),
                new(Bar(14, 62, 68, 6, 0), Wood.Darker(.3f), false),
                new(Bar(38, 8, 20, 82, 2), Metal),
                new(Svg("M40 44a10 10 0 1 1 15 9c-3 3-3 4-3 7h-8c0-7 1-9 5-11a3 3 0 1 0-4-4z"), Theme.Ink, false),
                new(Disc(48, 67, 4.5f), Theme.Ink, false),
            ],
            "airborne" => Sign(
                Svg("M8 46a40 38 0 0 1 80 0q-10-7-20 0q-10-7-20 0q-10-7-20 0q-10-7-20 0z"),
                Svg("M14 54l30 34h8l30-34l-10 2l-24 26l-24-26z")
            ),
            "kind-face" => Sign(Oval(48, 44, 24, 28), Disc(38, 40, 7), Disc(58, 40, 7), Bar(36, 62, 24, 18, 8)),
            "kind-body" => Sign(Svg("M28 18l12 8h16l12-8l14 16l-12 14v32h-44v-32l-12-14z")),
            "kind-bullet" => Sign(Svg("M34 44q0-24 14-32q14 8 14 32v4h-28z"), Bar(34, 54, 28, 28, 3)),
            "kind-unit" => Sign(Disc(48, 30, 14), Svg("M20 80v-8a28 24 0 0 1 56 0v8z")),
            "kind-medickit" => Sign(Svg("M38 16h20v22h22v20h-22v22h-20v-22h-22v-20h22z")),
            "kind-armor" => Sign(Svg("M48 12l32 10v24c0 20-14 32-32 38c-18-6-32-18-32-38v-24z")),
            "kind-shell" => Sign(Svg("M26 46q0-24 10-32q10 8 10 32v36h-20z"), Svg("M52 46q0-24 10-32q10 8 10 32v36h-20z")),
            "kind-barrel" => Sign(Bar(12, 38, 60, 20, 3), Bar(66, 32, 16, 32, 4)),
            "kind-engine" => Sign(Cog(48, 48, 38).Hole(Disc(48, 48, 14))),
            "target-man" => Sign(Disc(48, 26, 15), Svg("M20 84v-12a28 28 0 0 1 56 0v12z")),
            "target-car" => Sign(Svg("M10 40h50v-14h14l12 18v20h-76z"), Disc(28, 70, 12), Disc(68, 70, 12)),
            "target-tank" => Sign(Svg("M28 24h26v8h36v8h-36v8h24l10 14h-80l8-14h12z"), Bar(8, 60, 80, 22, 11)),
            "target-steel" => Sign(Svg("M14 84v-50h12v10h12v-10h20v10h12v-10h12v50z")),
            _ => null,
        };

    /// <summary>Draws light shapes on a dark disc, so that they are clear at a size of 30.</summary>
    static Part[] Sign(params SKPath[] shapes) =>
        [
            new(Disc(48, 48, 46), Theme.Slate),
            .. shapes.Select(
                (shape, i) =>
                {
                    shape.Transform(SKMatrix.CreateScale(.72f, .72f, 48, 48));
                    return new Part(shape, i == 0 || shapes.Length < 3 ? Snow : Theme.Slate, false);
                }
            ),
        ];
}
