using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>First light, mist on the water, and boats that nobody has seen yet.</summary>
public static class Landing
{
    /// <summary>x, y and heading; the first two are close to the viewer.</summary>
    static readonly Vector3[] boats =
    [
        new(-5.6f, 15.2f, 58),
        new(6.8f, 17.5f, 62),
        new(-0.4f, 25, 62),
        new(-13.5f, 26, 60),
        new(14.5f, 28, 66),
        new(5, 35, 66),
        new(-7, 37, 62),
        new(23, 37, 70),
    ];

    static readonly Land land = new(at =>
    {
        var inland = at.Y * 0.94f + at.X * 0.34f - 47 - 2.5f * Trig.Sin(at.X * 0.09f + 1);
        if (inland < 0)
            return inland * 0.14f;
        var lumps = Noise.Cloudy(new(at * 0.09f, 2));
        return inland * 0.05f
            + 1.5f * Noise.Ramp(7, 13, inland + lumps * 5)
            + 0.7f * lumps * Noise.Ramp(8, 20, inland)
            + 15 * Noise.Ramp(22, 130, inland) * (0.2f + lumps);
    });

    /// <summary>The other nation's boats before the first one's coast.</summary>
    public static Scene Reverse() =>
        Scene() with
        {
            Name = "landing-g",
            FullScreenName = "loading-1-g",
            Background = m => Background(m, Nation.G, Nation.U),
            Foreground = m => Foreground(m, Nation.G),
        };

    public static Scene Scene()
    {
        var air = new Air(
            new(-14, 27)
            {
                Sun = Tone.Hex("ffc58c") * 2.9f,
                SkyAbove = Tone.Hex("a9b8e6") * 0.9f,
                SkyAround = Tone.Hex("f0cdb8") * 0.6f,
                Ground = Tone.Hex("7f95a6") * 0.55f,
            },
            "3f6aa6",
            "d9a99a",
            "ffd596",
            "ffb04e"
        )
        {
            SunInSky = new(71, 5.5f),
            HasSunDisc = true,
            Glow = 0.62f,
            Visibility = 230,
            Mist = 0.8f,
            Clouds = 0.5f,
            CloudLight = "ffd9ae",
            CloudDark = "8a86b4",
            Shallow = "5fa3a4",
            Deep = "2c6580",
            Tint = new(1, 0.92f, 0.88f),
        };
        return new(
            "landing",
            new(new(0, 0, 3.5f), new(0, 40, 4.1f), 54),
            air,
            land,
            m => Background(m, Nation.U, Nation.G),
            m => Foreground(m, Nation.U)
        )
        {
            FullScreenName = "loading-1",
            Wakes = [.. boats.Select(boat => new Wake(new(boat.X, boat.Y), boat.Z, 1.7f, 0.8f, 5))],
            Weather =
            [
                new(SceneEffects.Cumulus(4, "ffe2bd", "a08fb8"), 0, new(130, 420, 62), 11),
                new(SceneEffects.Cumulus(9, "ffe2bd", "a08fb8"), 0, new(30, 520, 72), 9),
                new(SceneEffects.Mist(3), 0, new(-16, 40, 0), 2.2f),
                new(SceneEffects.Mist(8), 0, new(14, 44, 0), 2.6f),
            ],
        };
    }

    static void Background(Modeler m, Nation fleet, Nation coast)
    {
        foreach (var boat in boats[2..])
            LandingCraft.Build(m.At(boat.X, boat.Y, -0.05f, boat.Z), fleet);
        Ships.Destroyer(m.At(-34, 52, 0, 12, scale: 2.6f), fleet, true);
        for (var i = -3; i < 9; i++)
            Wire.Row(land.Stand(m, i * 3, 54.5f - i * 1.08f, -20));
        Towers.Watch(land.Stand(m, -2, 62, -40, 1.5f), coast, 2);
        Emplacements.FlameBunker(land.Stand(m, 9, 58, -50, 1.7f), 3);
        Towers.Watch(land.Stand(m, 21, 52, -50, 1.4f), coast, 1);
        CommandCentre.Build(land.Stand(m, 15, 66, -60, 1.3f), coast, 2);
        var dice = new Dice(5);
        for (var i = 0; i < 130; i++)
        {
            var (x, y) = (dice.Between(-60, 70), dice.Between(48, 125));
            var ground = land.Height(new(x, y));
            if (ground < 1.7f || Vector2.Distance(new(x, y), new(14, 63)) < 9)
                continue;
            var tree = land.Stand(m, x, y, dice.Between(0, 360), dice.Between(1.1f, 1.8f));
            if (ground < 2.4f)
                Nature.Palm(tree, i % 3);
            else
                Nature.FirTree(tree, i);
        }
    }

    static void Foreground(Modeler m, Nation fleet)
    {
        foreach (var boat in boats[..2])
            LandingCraft.Build(m.At(boat.X, boat.Y, -0.05f, boat.Z), fleet);
        foreach (var (x, y, z) in ((float, float, float)[])[(3.2f, 20, 7.5f), (8.2f, 24, 7.9f), (-0.6f, 26, 8.9f)])
            Planes.Fighter(m.At(x, y, z, 48, 3, 24), fleet);
    }
}
