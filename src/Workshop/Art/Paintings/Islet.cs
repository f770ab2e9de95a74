using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>The player's small island: one headquarters, two mines, one boat, and a great deal of sky.</summary>
public static class Islet
{
    static readonly Land land = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.2f, 11));
        var inside = 1 - MathF.Sqrt(MathF.Pow((at.X - 0.5f) / 12.5f, 2) + MathF.Pow((at.Y - 28) / 7.6f, 2)) + 0.25f * (lumps - 0.5f);
        return inside < 0 ? inside * 4 : 1.5f * Noise.Ramp(0, 0.3f, inside) + 0.4f * lumps * Noise.Ramp(0.1f, 0.4f, inside);
    });

    public static Scene Scene() =>
        new(
            "islet",
            new(new(0, -16, 7.6f), new(0, 28, 5.6f), 41),
            new(
                new(-12, 27)
                {
                    Sun = Tone.Hex("ffcd92") * 3f,
                    SkyAbove = Tone.Hex("a8b8ec") * 1.05f,
                    SkyAround = Tone.Hex("f0d0b8") * 0.8f,
                },
                "2f66b0",
                "b9b4c4",
                "ffdca0",
                "ffb552"
            )
            {
                SunInSky = new(90, 6.5f),
                HasSunDisc = true,
                Glow = 0.55f,
                Visibility = 300,
                Mist = 0.25f,
                Clouds = 0.46f,
                CloudLight = "ffe2b8",
                CloudDark = "8f8cba",
                Shallow = "58b4ae",
                Deep = "2a6f92",
                Tint = new(1, 0.93f, 0.88f),
            },
            land,
            Background,
            m => Ships.Gunboat(m.At(7.6f, 18.6f, -0.04f, 168, 1, -3, 0.95f), Nation.U, true)
        )
        {
            Wakes = [new(new(7.6f, 18.6f), 168, 2.2f, 0.9f, 0.5f)],
            Weather =
            [
                new(SceneEffects.Cumulus(81, "ffe6c0", "a69cc0"), 0, new(-210, 520, 50), 13),
                new(SceneEffects.Cumulus(86, "ffe6c0", "a69cc0"), 0, new(210, 560, 46), 14),
            ],
        };

    static void Background(Modeler m)
    {
        CommandCentre.Build(land.Stand(m, -3.4f, 28.4f, -28, 0.95f), Nation.U, 1);
        Mines.Gold(land.Stand(m, 3, 29.6f, -35, 1.05f), 1);
        Mines.Titanium(land.Stand(m, 7.3f, 28, -30, 1.05f), 1);
        Harbour.Jetty(m.At(4.2f, 20.8f, 0.1f, 80));
        foreach (
            var (x, y, yaw, role) in ((float, float, float, Role)[])
                [
                    (0.2f, 24.6f, -70, Role.Engineer),
                    (4.3f, 21.4f, -95, Role.Rifleman),
                    (5.3f, 25, 120, Role.Engineer),
                    (-6.6f, 24.6f, -120, Role.Medic),
                ]
        )
            Soldier.Build(y < 22 ? m.At(x, y, 0.3f, yaw) : land.Stand(m, x, y, yaw), Nation.U, role);
        foreach (
            var (x, y, look) in ((float, float, int)[])
                [(-8.6f, 28, 0), (-9.4f, 26.6f, 1), (-7.2f, 31.4f, 2), (0.6f, 32.6f, 0), (10.3f, 29, 1), (9.8f, 26.4f, 2), (5.2f, 32.4f, 1)]
        )
            Nature.Palm(land.Stand(m, x, y, look * 70 + x * 20, 1.35f), look);
        foreach (var (x, y) in ((float, float)[])[(-10.5f, 23.5f), (-3, 21.3f), (11, 24), (12.4f, 27)])
            Nature.Rocks(m.At(x, y, -0.1f, x * 30, scale: 1.2f), (int)(x + 20));
    }
}
