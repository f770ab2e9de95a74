using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>Icons for what a player owns and earns.</summary>
static class TreasureIcons
{
    public static Part[]? Find(string name) =>
        name switch
        {
            "gold" => [.. Ingot(0, 52), .. Ingot(46, 52), .. Ingot(23, 20)],
            "iron" =>
            [
                new(Svg("M12 14h72v20h-24v28h24v20h-72v-20h24v-28h-24z"), Theme.Iron),
                new(Bar(42, 36, 12, 24, 0), Theme.Iron.Darker(.25f), false),
            ],
            "gas" =>
            [
                new(Bar(26, 6, 44, 26, 8).Hole(Bar(36, 14, 24, 12, 4)), Theme.Gas.Darker(.2f)),
                new(Bar(14, 22, 68, 68, 11), Theme.Gas),
                new(Line(7, 30, 40, 66, 74), Theme.Gas.Darker(.4f), false),
                new(Line(7, 66, 40, 30, 74), Theme.Gas.Darker(.4f), false),
            ],
            "titanium" => [new(Poly(48, 4, 87, 26, 87, 70, 48, 92, 9, 70, 9, 26).Hole(Disc(48, 48, 17)), Theme.Titanium)],
            "gem" =>
            [
                new(Poly(26, 12, 70, 12, 92, 40, 48, 90, 4, 40), Theme.Gem),
                new(Poly(30, 16, 66, 16, 62, 38, 34, 38), Theme.Gem.Lighter(.55f), false),
                new(Poly(10, 40, 32, 42, 46, 82), Theme.Gem.Lighter(.25f), false),
                new(Poly(86, 40, 64, 42, 50, 82), Theme.Gem.Darker(.35f), false),
            ],
            "energy" => [new(Poly(56, 2, 14, 54, 42, 54, 36, 94, 82, 38, 52, 38), Theme.Hex(0xFFDD4A))],
            "xp" => [new(Svg("M10 34l38-26l38 26v20l-38-26l-38 26z"), Amber), new(Svg("M10 66l38-26l38 26v20l-38-26l-38 26z"), Amber)],
            "heart" => [new(Svg("M48 88c-60-36-46-78-20-78c10 0 17 6 20 13c3-7 10-13 20-13c26 0 40 42-20 78z"), Red)],
            "medal" =>
            [
                new(Poly(20, 4, 44, 4, 56, 44, 40, 48), Red),
                new(Poly(76, 4, 52, 4, 40, 44, 56, 48), Blue),
                new(Disc(48, 64, 27), Amber),
                new(Star(48, 64, 16), Snow, false),
            ],
            "trophy" =>
            [
                new(Bar(6, 16, 84, 32, 14).Hole(Bar(16, 25, 64, 14, 7)), Amber.Darker(.15f)),
                new(Bar(26, 78, 44, 14, 4), Wood),
                new(Bar(41, 56, 14, 24, 2), Amber),
                new(Svg("M20 6h56v24a28 32 0 0 1-56 0z"), Amber),
                new(Star(48, 28, 13), Snow, false),
            ],
            _ => null,
        };

    static Part[] Ingot(float x, float y) =>
        [
            new(Poly(x + 10, y, x + 40, y, x + 50, y + 32, x, y + 32), Theme.Gold),
            new(Poly(x + 13, y + 4, x + 37, y + 4, x + 40, y + 13, x + 10, y + 13), Theme.Gold.Lighter(.6f), false),
        ];
}
