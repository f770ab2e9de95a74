using SkiaSharp;
using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>
/// Badges of the 23 ranks, in groups of four whose patches have the same colour. Each group has its own signs: stripes, stripes
/// under stars, bars, discs, stars, and stars in a wreath.
/// </summary>
static class RankIcons
{
    const string RankPrefix = "icon_grade_";

    static readonly SKColor[] patches = [Olive, Olive.Darker(.25f), Blue.Darker(.3f), Theme.Slate, Red.Darker(.15f), Theme.SlateDeep];

    public static Part[]? Find(string name)
    {
        if (GameIcons.NumberAfter(RankPrefix, name) is not (>= 1 and <= 23 and var rank))
            return null;
        var group = (rank - 1) / 4;
        var count = (rank - 1) % 4 + 1;
        Part patch = new(Svg("M14 6h68a8 8 0 0 1 8 8v46q0 18-42 32q-42-14-42-32v-46a8 8 0 0 1 8-8z"), patches[group]);
        return
        [
            patch,
            .. group switch
            {
                0 => Stripes(count, 43, Snow),
                1 =>
                [
                    .. Stripes((count - 1) % 2 + 1, 56, Amber),
                    .. count < 3
                        ? (Part[])[new(Star(48, 24, 14), Amber, false)]
                        : [new(Star(34, 25, 12), Amber, false), new(Star(62, 25, 12), Amber, false)],
                ],
                2 => Enumerable.Range(0, count).Select(i => new Part(Bar(24, 43 - 8.5f * (count - 1) + i * 17, 48, 11, 3), Amber, false)),
                3 => Stars(count, (x, y, r) => Disc(x, y, r * .72f), Snow),
                4 => Stars(count, (x, y, r) => Star(x, y, r), Amber),
                _ => [.. Wreath(), .. Stars(count, (x, y, r) => Star(x, y, r * .82f), Snow)],
            },
        ];
    }

    static IEnumerable<Part> Stripes(int count, float middle, SKColor colour) =>
        from i in Enumerable.Range(0, count)
        let y = middle - 7.5f * (count - 1) + i * 15
        select new Part(Poly(22, y + 10, 48, y - 8, 74, y + 10, 74, y + 20, 48, y + 2, 22, y + 20), colour, false);

    static IEnumerable<Part> Stars(int count, Func<float, float, float, SKPath> shape, SKColor colour)
    {
        (float X, float Y)[] places = count switch
        {
            1 => [(48, 45)],
            2 => [(32, 43), (64, 43)],
            3 => [(48, 29), (32, 56), (64, 56)],
            _ => [(32, 29), (64, 29), (32, 58), (64, 58)],
        };
        return places.Select(place => new Part(shape(place.X, place.Y, count == 1 ? 28 : 17), colour, false));
    }

    static IEnumerable<Part> Wreath() =>
        from side in (int[])[-1, 1]
        from i in Enumerable.Range(0, 6)
        let turn = (200 - i * 27) * MathF.PI / 180
        let at = new SKPoint(48 - side * 35 * MathF.Sin(turn - MathF.PI / 2 + .35f), 44 + 33 * MathF.Cos(turn - MathF.PI / 2 + .35f))
        select new Part(Oval(at.X, at.Y, 4.2f, 8).Turn(side * (i * 27 - 62), at.X, at.Y), Amber, false);
}
