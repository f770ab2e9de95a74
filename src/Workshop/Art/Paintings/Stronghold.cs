using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>A fortress on its cliff, at the end of a day.</summary>
public static class Stronghold
{
    static readonly Land land = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.12f, 7));
        var coast =
            at.Y - 36 - 0.045f * (at.X - 7) * (at.X - 7) + 4 * lumps + 2.6f * MathF.Abs(Noise.Smooth(new(at * 0.55f, 5)) - 0.5f) * 2;
        if (coast < 0)
            return coast * 0.16f;
        return 1.1f * Noise.Ramp(0, 3, coast)
            + 2.6f * Noise.Ramp(2, 4, coast + lumps)
            + 2.4f * Noise.Ramp(4.6f, 6.6f, coast + lumps * 2)
            + 0.6f * lumps
            + 20 * Noise.Ramp(32, 130, coast) * lumps;
    })
    {
        Beach = 0.6f,
    };

    public static Scene Scene(Nation nation)
    {
        var air = new Air(
            new(-14, 24)
            {
                Sun = Tone.Hex("ffb070") * 3.4f,
                SkyAbove = Tone.Hex("98a0d8") * 1f,
                SkyAround = Tone.Hex("f0b8a0") * 0.8f,
                Ground = Tone.Hex("7f7f9a") * 0.7f,
            },
            "35508f",
            "c98a8e",
            "ffbf7a",
            "ff9a44"
        )
        {
            SunInSky = new(47, 6),
            HasSunDisc = true,
            Visibility = 260,
            Mist = 0.3f,
            Clouds = 0.58f,
            CloudLight = "ffb98a",
            CloudDark = "6f6798",
            Shallow = "4d8f98",
            Deep = "27506f",
            Tint = new(1, 0.85f, 0.8f),
        };
        return new(
            "stronghold",
            new(new(0, 0, 3.6f), new(0.6f, 40, 6.6f), 54),
            air,
            land,
            m => Background(m, nation),
            m => Foreground(m, nation)
        )
        {
            FullScreenName = "loading-6",
            Wakes = [new(new(-12, 31), 12, 5.4f, 1.6f, 12)],
            Weather =
            [
                new(SceneEffects.Cumulus(61, "ffcf9e", "86719c"), 0, new(-60, 420, 66), 12),
                new(SceneEffects.Cumulus(66, "ffcf9e", "86719c"), 0, new(210, 480, 88), 15),
            ],
        };
    }

    static void Background(Modeler m, Nation nation)
    {
        CommandCentre.Build(land.Stand(m, 8, 53, -38, 1.55f), nation, 5);
        foreach (var (x, y, look) in ((float, float, int)[])[(2, 45.5f, 3), (9.5f, 44.6f, 4), (16.5f, 48, 3)])
        {
            var at = land.Stand(m, x, y, -20, 1.35f);
            Emplacements.Fortress(at, look);
            Weapons.Fortress(at.At(at.Find("turret"), -130), nation, 0);
        }
        Towers.Watch(land.Stand(m, -3, 51, -35, 1.5f), nation, 3);
        Campaign.RadarStation(land.Stand(m, 20.5f, 57, -35, 1.4f), nation);
        Harbour.Lighthouse(m.At(-19, 47, 0, 0, scale: 2.3f));
        var dice = new Dice(28);
        for (var i = 0; i < 160; i++)
        {
            var (x, y) = (dice.Between(-40, 70), dice.Between(44, 110));
            if (land.Height(new(x, y)) < 4.4f || Vector2.Distance(new(x, y), new(9, 52)) < 13)
                continue;
            Nature.FirTree(land.Stand(m, x, y, dice.Between(0, 360), dice.Between(1.1f, 1.8f)), i);
        }
        for (var i = 0; i < 16; i++)
            Nature.Rocks(
                m.At(dice.Between(-14, 30), 33 + 0.045f * MathF.Pow(dice.Between(-10, 16), 2), -0.1f, i * 40, scale: dice.Between(1, 2.2f)),
                i
            );
    }

    static void Foreground(Modeler m, Nation nation) => Ships.Destroyer(m.At(-12, 31, 0, 12, scale: 1.5f), nation, true);
}
