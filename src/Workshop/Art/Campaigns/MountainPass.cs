using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Paintings;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Campaigns;

/// <summary>The card of the mountain pass: one road, two towers, and snow on everything above them.</summary>
static class MountainPass
{
    static readonly Vector2[] road =
    [
        new(3, -6),
        new(1.5f, 6),
        new(-2.5f, 15),
        new(-1, 25),
        new(3.5f, 34),
        new(2, 46),
        new(-3, 60),
        new(0, 90),
    ];

    static readonly Land land = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.07f, 6));
        var aside = MathF.Abs(at.X - 1) - 7 - 0.04f * at.Y;
        return 1.2f + 0.05f * at.Y + (aside > 0 ? 0.28f * aside + 9 * Noise.Ramp(3, 26, aside) * lumps : 0) + 0.5f * lumps;
    })
    {
        Beach = -3,
        Roads = [road],
        RoadWidth = 1.7f,
    };

    public static Scene Scene(Nation attacker, Nation defender) =>
        new(
            "mountain-pass",
            new(new(0, 0, 4.4f), new(0.4f, 30, 6.2f), 54),
            new(
                new(-20, 36) { Sun = Tone.Hex("fff0d2") * 3.1f, SkyAbove = Tone.Hex("b4ccf8") * 1.1f },
                "2f72bc",
                "8fc0e6",
                "dcecf2",
                "fff4d8"
            )
            {
                Visibility = 260,
                Clouds = 0.32f,
                CloudLight = "ffffff",
                CloudDark = "b8cbe2",
            },
            land,
            m => Background(m, attacker, defender),
            m => Vehicle.All.First(vehicle => vehicle.Name == "medium-tank").Whole(land.Stand(m, -1.6f, 12.5f, -66, 1.1f), attacker, 1, -8)
        )
        {
            Weather =
            [
                new(SceneEffects.Cumulus(42), 0, new(-150, 460, 120), 10),
                new(SceneEffects.Cumulus(47), 0, new(160, 520, 130), 11),
                new(SceneEffects.Mist(5, 0.25f), 0, new(4, 70, 7), 3),
            ],
        };

    static void Background(Modeler m, Nation attacker, Nation defender)
    {
        foreach (
            var (x, y, size, look) in ((float, float, float, int)[])
                [(-30, 62, 6.4f, 0), (27, 66, 6, 1), (-12, 100, 8, 2), (22, 118, 9, 0), (-52, 92, 8, 1), (54, 88, 7.5f, 2), (3, 150, 11, 1)]
        )
            Nature.Crag(m.At(x, y, 0, look * 40), look, size);
        Towers.Watch(land.Stand(m, -6.6f, 29, -60, 1.6f), defender, 3);
        Towers.Watch(land.Stand(m, 8.2f, 31, -30, 1.6f), defender, 3);
        foreach (var (name, x, y) in ((string, float, float)[])[("truck", -1.6f, 22), ("truck", 0.6f, 28)])
            Vehicle.All.First(vehicle => vehicle.Name == name).Whole(land.Stand(m, x, y, -100, 1.1f), attacker);
        var dice = new Dice(17);
        for (var i = 0; i < 150; i++)
        {
            var (x, y) = (dice.Between(-50, 50), dice.Between(14, 80));
            if (MathF.Abs(x - 1) < 8 + 0.05f * y)
                continue;
            Nature.FirTree(land.Stand(m, x, y, i * 40, dice.Between(1.1f, 1.9f)), i);
        }
        for (var i = 0; i < 26; i++)
            if (dice.Between(-9, 11) is var x && dice.Between(7, 40) is var y && MathF.Abs(x) > 4.5f)
                Nature.Rocks(land.Stand(m, x, y, i * 50, dice.Between(0.8f, 1.8f)), i);
    }
}
