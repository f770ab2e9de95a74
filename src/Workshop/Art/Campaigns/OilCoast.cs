using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Paintings;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Campaigns;

/// <summary>The card of the oil coast: wells and tanks along a beach at sunset, and a ship that waits for its load.</summary>
static class OilCoast
{
    static readonly Land land = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.08f, 21));
        var inland = at.Y * 0.9f - at.X * 0.42f - 17 + 2.5f * lumps;
        return inland < 0
            ? inland * 0.15f
            : 0.5f * Noise.Ramp(0, 3, inland) + 0.9f * Noise.Ramp(4, 8, inland) + 14 * Noise.Ramp(30, 120, inland) * lumps;
    })
    {
        Beach = 0.6f,
    };

    public static Scene Scene(Nation nation) =>
        new(
            "oil-coast",
            new(new(0, 0, 5.2f), new(-1, 30, 3.6f), 52),
            new(
                new(-18, 24)
                {
                    Sun = Tone.Hex("ffb478") * 3.3f,
                    SkyAbove = Tone.Hex("9aa4dc") * 1f,
                    SkyAround = Tone.Hex("f0bca0") * 0.8f,
                    Ground = Tone.Hex("8f8a98") * 0.7f,
                },
                "3c5896",
                "d09a92",
                "ffc680",
                "ffa04c"
            )
            {
                SunInSky = new(62, 8),
                HasSunDisc = true,
                Glow = 0.7f,
                Visibility = 240,
                Mist = 0.25f,
                Clouds = 0.5f,
                CloudLight = "ffc696",
                CloudDark = "7d709c",
                Shallow = "4d9098",
                Deep = "2a5674",
                Tint = new(1, 0.88f, 0.8f),
            },
            land,
            m => Background(m, nation),
            _ => { }
        )
        {
            Wakes = [new(new(7.8f, 19.4f), 163, 3.4f, 1, 3)],
            Weather =
            [
                new(SceneEffects.Cumulus(51, "ffcb9c", "8d7aa4"), 0, new(-120, 430, 74), 12),
                new(SceneEffects.Cumulus(57, "ffcb9c", "8d7aa4"), 0, new(230, 500, 80), 13),
            ],
        };

    static void Background(Modeler m, Nation nation)
    {
        Ships.Freighter(m.At(7.8f, 19.4f, 0, 163, scale: 0.85f));
        foreach (
            var (x, y, look) in ((float, float, int)[])[(-5.8f, 20.5f, 3), (-12.5f, 28, 2), (-2.2f, 31, 3), (-16, 41, 3), (4.5f, 41, 2)]
        )
            GasWell.Build(land.Stand(m, x, y, -50, 1.5f), look);
        foreach (var (x, y, look) in ((float, float, int)[])[(-9.8f, 19, 3), (-7, 36, 4)])
            Stores.Gas(land.Stand(m, x, y, -50, 1.4f), look);
        Towers.Watch(land.Stand(m, 2.4f, 25.2f, -40, 1.3f), nation, 3);
        var dice = new Dice(6);
        for (var i = 0; i < 60; i++)
        {
            var (x, y) = (dice.Between(-40, 50), dice.Between(20, 90));
            var ground = land.Height(new(x, y));
            if (ground < 0.9f || y < 44 && x is > -18 and < 8)
                continue;
            Nature.Palm(land.Stand(m, x, y, i * 50, dice.Between(1.1f, 1.7f)), i % 3);
        }
    }
}
