using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Paintings;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Campaigns;

/// <summary>The card of the rail yard: a train leaves in the early morning.</summary>
static class RailYard
{
    static readonly Land land = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.05f, 4));
        return 1.2f + 6 * Noise.Ramp(45, 110, at.Y) * lumps + 24 * Noise.Ramp(90, 240, at.Y) * (0.2f + lumps);
    })
    {
        Beach = -3,
        Roads =
        [
            [new(-7.5f, -10), new(-7.5f, 120)],
        ],
        RoadWidth = 2.6f,
    };

    const float Size = 1.3f;
    const float Slant = 0.25f;

    /// <summary>All tracks run towards the viewer, a little to the left.</summary>
    static void On(Modeler m, int track, float y, Action<Modeler> thing) =>
        thing(land.Stand(m, track * 4.4f - 2.5f + y * Slant, y, -104, Size));

    public static Scene Scene(Nation nation) =>
        new(
            "rail-yard",
            new(new(0, 0, 4.6f), new(1.2f, 24, 2.6f), 50),
            new(
                new(-14, 26)
                {
                    Sun = Tone.Hex("ffd092") * 3.1f,
                    SkyAbove = Tone.Hex("b0c4f0") * 1f,
                    SkyAround = Tone.Hex("f0d8bc") * 0.8f,
                },
                "4a80bc",
                "b8ccd0",
                "ffdfa4",
                "ffc670"
            )
            {
                SunInSky = new(68, 10),
                HasSunDisc = true,
                Glow = 0.6f,
                Visibility = 220,
                Mist = 0.25f,
                Clouds = 0.35f,
                CloudLight = "fff0d6",
                CloudDark = "b3b4cc",
                Tint = new(1, 0.94f, 0.87f),
            },
            land,
            m => Background(m, nation),
            m => On(m, 0, 19.5f, Railway.Train)
        )
        {
            Weather =
            [
                new(SceneEffects.Cumulus(31, "fff0d4", "b0aecb"), 0, new(-170, 430, 70), 12),
                new(SceneEffects.Cumulus(36, "fff0d4", "b0aecb"), 0, new(180, 480, 74), 13),
            ],
            Moment = [new(SceneEffects.Field("chimney"), 0.3f, land.On(0.7f, 12.7f) + Vector3.UnitZ * 2.6f, 1.6f)],
        };

    static void Background(Modeler m, Nation nation)
    {
        for (var track = 0; track < 3; track++)
        for (var i = 0; i < 13; i++)
            On(m, track, 3 + i * Size * Railway.Piece * 0.97f, Railway.Rails);
        On(m, 1, 29, Railway.Wagons);
        On(m, 2, 38, Railway.Wagons);
        IronWorks.Build(land.Stand(m, -7.2f, 27, -60, 1.7f), 3);
        PartsFactory.Build(land.Stand(m, -13.5f, 36, -60, 1.8f), nation, 3);
        Towers.Watch(land.Stand(m, -1.6f, 29, -40, 1.3f), nation, 2);
        var dice = new Dice(14);
        for (var i = 0; i < 130; i++)
        {
            var (x, y) = (dice.Between(-90, 90), dice.Between(44, 150));
            if (x > -4 && x < 45 && y < 90 || Noise.Cloudy(new(x * 0.06f, y * 0.06f, 5)) < 0.45f)
                continue;
            var tree = land.Stand(m, x, y, dice.Between(0, 360), dice.Between(1.2f, 1.9f));
            if (i % 3 == 0)
                Nature.OakTree(tree, i);
            else
                Nature.FirTree(tree, i);
        }
    }
}
