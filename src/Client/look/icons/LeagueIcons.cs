using SkiaSharp;
using static Foothold.Stage.Icons;
using static Foothold.Stage.Shapes;

namespace Foothold.Client;

/// <summary>
/// Badges of the leagues, starting with 0 for none: a shield in a different metal for each, with more and more ornaments around
/// it. The three numerals are those of a league's divisions.
/// </summary>
static class LeagueIcons
{
    const string LeaguePrefix = "icon_league_";

    static readonly (SKColor Rim, SKColor Plate)[] metals =
    [
        (Dark, Theme.Slate),
        (Theme.Hex(0xC77B45), Theme.Hex(0x8A4B28)),
        (Theme.Hex(0xC3D0D8), Theme.Hex(0x74858F)),
        (Amber, Theme.Hex(0xB9781B)),
        (Theme.Hex(0x9BE3DA), Theme.Hex(0x2F8C8F)),
        (Amber, Theme.Hex(0x5E7A3A)),
        (Amber, Theme.Hex(0x6A4FB0)),
        (Amber, Theme.Hex(0xC2362A)),
    ];

    public static Part[]? Find(string name) =>
        name switch
        {
            "league-1" => [new(Numeral(48), Snow)],
            "league-2" => [new(Numeral(32), Snow), new(Numeral(64), Snow)],
            "league-3" => [new(Numeral(18), Snow), new(Numeral(48), Snow), new(Numeral(78), Snow)],
            _ when GameIcons.NumberAfter(LeaguePrefix, name) is { } league && league < metals.Length => Badge(league),
            _ => null,
        };

    static SKPath Numeral(float x) =>
        Build(b =>
        {
            b.AddRect(SKRect.Create(x - 7, 14, 14, 68));
            b.AddRect(SKRect.Create(x - 13, 10, 26, 12));
            b.AddRect(SKRect.Create(x - 13, 74, 26, 12));
        });

    static Part[] Badge(int league)
    {
        var (rim, plate) = metals[league];
        Part[] parts =
        [
            .. Behind(league),
            new(Svg("M48 12l29 9v27c0 20-12 33-29 40c-17-7-29-20-29-40v-27z"), rim),
            new(Svg("M48 20l21 7v21c0 15-9 25-21 31c-12-6-21-16-21-31v-21z"), plate, false),
            .. Device(league),
        ];
        return league < 6 ? parts : [.. parts.Select(Smaller)];
    }

    /// <summary>Shrinks a badge's shield: wings and a crown need room beside it.</summary>
    static Part Smaller(Part part)
    {
        part.Path.Transform(SKMatrix.CreateScale(.86f, .86f, 48, 84));
        return new(part.Path, part.Color, part.Raised);
    }

    static IEnumerable<Part> Behind(int league) =>
        league switch
        {
            3 => Laurel(Green.Darker(.1f)),
            4 => Laurel(Snow),
            5 => [.. WarIcons.Blade(true), .. WarIcons.Blade(false)],
            6 => Wings(Snow, 3),
            7 => [.. Wings(Amber, 4), new(Poly(28, 16, 26, -4, 38, 6, 48, -8, 58, 6, 70, -4, 68, 16), Amber)],
            _ => [],
        };

    static IEnumerable<Part> Laurel(SKColor leaf) =>
        from side in (int[])[-1, 1]
        from i in Enumerable.Range(0, 5)
        let turn = (20 + i * 27) * MathF.PI / 180
        let at = new SKPoint(48 + side * 38 * MathF.Sin(turn), 50 + 38 * MathF.Cos(turn))
        select new Part(Oval(at.X, at.Y, 6, 12).Turn(side * (70 - i * 27), at.X, at.Y), leaf);

    static IEnumerable<Part> Wings(SKColor feather, int count) =>
        from i in Enumerable.Range(0, count)
        from shape in (SKPath[])[Wing(i), Wing(i).Mirror()]
        select new Part(shape, feather);

    static SKPath Wing(int i) => Svg($"M40 {64 - i * 13}q{-18 - i * 4} 4 {-36 - i * 4} {-14 - i * 2}q6-8 {36 + i * 4}-2z");

    static IEnumerable<Part> Device(int league) =>
        league switch
        {
            0 => [new(Bar(34, 44, 28, 9, 3), Theme.SlateHigh.Lighter(.25f), false)],
            1 => [new(Star(48, 48, 17), Snow, false)],
            2 => [new(Star(39, 42, 11), Snow, false), new(Star(57, 54, 11), Snow, false)],
            3 => [new(Star(48, 36, 10), Snow, false), new(Star(38, 54, 10), Snow, false), new(Star(58, 54, 10), Snow, false)],
            4 => [new(Poly(48, 28, 64, 46, 48, 70, 32, 46), Snow, false), new(Poly(48, 28, 56, 46, 48, 70, 40, 46), metals[4].Rim, false)],
            5 => [new(Poly(32, 50, 48, 34, 64, 50, 64, 62, 48, 46, 32, 62), Amber, false), new(Star(48, 63, 8), Snow, false)],
            _ => [new(Star(48, 48, 20), Amber, false), new(Star(48, 48, 10), Snow, false)],
        };
}
