using static Foothold.Stage.Shapes;

namespace Foothold.Stage;

/// <summary>Abstract symbols.</summary>
public static partial class Icons
{
    static Part[]? Signs(string name) =>
        name switch
        {
            "up" => [new(Svg("M48 4l42 42h-24v44h-36v-44h-24z"), Green)],
            "speed" => [new(Poly(6, 14, 48, 48, 6, 82), Amber), new(Poly(48, 14, 92, 48, 48, 82), Amber)],
            "next" => [new(Svg("M48 6l42 42l-42 42v-24h-42v-36h42z"), Green)],
            "send" => [new(Poly(6, 10, 92, 48, 6, 86, 20, 48), Snow), new(Poly(20, 44, 62, 48, 20, 52), Dark, false)],
            "plus" => [new(Svg("M34 8h28v26h26v28h-26v26h-28v-26h-26v-28h26z"), Green)],
            "more" => [new(Svg("M34 8h28v26h26v28h-26v26h-28v-26h-26v-28h26z"), Theme.White)],
            "check" => [new(Line(21, 14, 52, 38, 74, 82, 24), Green)],
            "cross" => [new(Svg("M22 8l26 26l26-26l14 14l-26 26l26 26l-14 14l-26-26l-26 26l-14-14l26-26l-26-26z"), Snow)],
            "info" => [new(Disc(48, 48, 42), Blue), new(Disc(48, 27, 7), Snow, false), new(Bar(41, 40, 14, 34, 5), Snow, false)],
            "star" => [new(Star(48, 52, 48, .52f), Amber)],
            "dark star" => [new(Star(48, 52, 48, .52f), Theme.SlateHigh)],
            "chevrons" =>
            [
                new(Poly(6, 8, 28, 8, 54, 48, 28, 88, 6, 88, 32, 48), Snow),
                new(Poly(46, 8, 68, 8, 94, 48, 68, 88, 46, 88, 72, 48), Snow),
            ],
            "plain" => [new(Svg("M36 6h24v30h30v24h-30v30h-24v-30h-30v-24h30z"), Snow)],
            _ => null,
        };
}
