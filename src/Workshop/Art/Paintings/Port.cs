using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>A small town wakes up around its quay.</summary>
public static class Port
{
    const float Quay = 27;
    const float High = 0.55f;

    static readonly Vector2 school = new(10, 47);
    static readonly Land land = new(at =>
    {
        var far = MathF.Abs(at.X + 2) - 27;
        var inland = at.Y - Quay - MathF.Max(0, far) * 0.9f;
        if (inland < 0)
            return -0.5f + inland * 0.15f;
        var lumps = Noise.Cloudy(new(at * 0.07f, 6));
        return High + 5.5f * Noise.Ramp(7, 40, inland) + 15 * Noise.Ramp(34, 150, inland) * (0.25f + lumps);
    })
    {
        Beach = 0.2f,
        Paved = at => at.Y is > Quay and < Quay + 5 && MathF.Abs(at.X + 2) < 27,
        Roads =
        [
            [new(-2, 30), new(-1, 36), new(3, 42), new(1, 50), new(-4, 60)],
            [new(-26, 36), new(-12, 38), new(12, 37.5f), new(24, 35)],
        ],
        RoadWidth = 1.1f,
    };

    static readonly Eye eye = new(new(0, -9, 7.6f), new(0.5f, 31, 4.2f), 54);

    public static Scene Morning() =>
        new(
            "port-morning",
            eye,
            new(
                new(-16, 36) { Sun = Tone.Hex("ffdfae") * 3.1f, SkyAbove = Tone.Hex("b4cdf5") * 1.05f },
                "3f82c4",
                "9cc8e0",
                "ffe9c6",
                "ffdc9a"
            )
            {
                SunInSky = new(38, 10),
                Visibility = 330,
                Mist = 0.3f,
                Clouds = 0.3f,
                CloudLight = "fffaf0",
                CloudDark = "b7c9e0",
                Shallow = "55b9b6",
                Deep = "2a7f9c",
            },
            land,
            Background,
            m => Town.Boat(m.At(-7.5f, 12, 0.02f, 20, 2, -3, 1.5f), new(3))
        )
        {
            FullScreenName = "loading-2",
            Wakes = [new(new(12, 19.5f), 172, 2.8f, 1.2f, 9), new(new(-7.5f, 12), 20, 1.2f, 0.5f, 4)],
            Weather =
            [
                new(SceneEffects.Cumulus(2), 0, new(-170, 420, 44), 12),
                new(SceneEffects.Cumulus(5), 0, new(150, 520, 56), 14),
                new(SceneEffects.Cumulus(11), 0, new(20, 640, 72), 12),
            ],
        };

    /// <summary>The same port in the evening, when the landing craft come home.</summary>
    public static Scene Evening() =>
        new(
            "port-evening",
            eye,
            new(
                new(-12, 22)
                {
                    Sun = Tone.Hex("ffc490") * 3.9f,
                    SkyAbove = Tone.Hex("a0a8e4") * 1.25f,
                    SkyAround = Tone.Hex("e8c0b0") * 0.95f,
                    Ground = Tone.Hex("77708c") * 0.6f,
                },
                "37508f",
                "c88a92",
                "ffbd7c",
                "ff9c4c"
            )
            {
                SunInSky = new(60, 4),
                HasSunDisc = true,
                Glow = 0.55f,
                Visibility = 300,
                Mist = 0.4f,
                Clouds = 0.5f,
                CloudLight = "ffbd90",
                CloudDark = "70699c",
                Shallow = "4a8694",
                Deep = "274d70",
                Tint = new(1, 0.85f, 0.82f),
            },
            land,
            Background,
            m =>
            {
                foreach (var boat in home)
                    LandingCraft.Build(m.At(boat.X, boat.Y, -0.05f, boat.Z, scale: 1.15f), Nation.U);
            }
        )
        {
            Wakes = [new(new(12, 19.5f), 172, 2.8f, 1.2f, 1), .. home.Select(boat => new Wake(new(boat.X, boat.Y), boat.Z, 2, 0.9f, 7))],
        };

    static readonly Vector3[] home = [new(-3.5f, 13.6f, 62), new(3.6f, 18, 74), new(-13, 18.5f, 58)];

    static void Background(Modeler m)
    {
        m.Box(-2, Quay + 0.25f, -1.2f, 54, 0.7f, 1.2f + High + 0.06f, Paints.Stone.With(Patterns.Bricks(1.1f, 0.42f, "8d877a")), 0.06f);
        var dice = new Dice(12);
        foreach (
            var (y, from, to) in ((float, float, float)[])
                [(33.5f, -25, 22), (40.5f, -22.4f, 24), (46, -20, 22), (52, -14.4f, 20), (58, -12, 14)]
        )
            for (var x = from; x < to; x += dice.Between(3.4f, 4.5f))
                if (MathF.Abs(x) > 2 && Vector2.Distance(new(x, y), school) > 6)
                    Town.House(land.Stand(m, x, y + dice.Between(-0.7f, 0.7f), dice.Between(-12, 12)), dice);
        Academy.Build(land.Stand(m, school.X, school.Y, -20, 1.45f), Nation.U, 2);
        Harbour.PortalCrane(land.Stand(m, 17, Quay + 2.2f, -90, 1.25f));
        foreach (var (x, look) in ((float, int)[])[(11.5f, 0), (20, 1), (-17, 2), (-12.5f, 0)])
            Harbour.Cargo(land.Stand(m, x, Quay + 1.9f, 8), look);
        foreach (var x in (ReadOnlySpan<float>)[-22, -8.5f, 5, 14])
            Kit.LampPost(land.Stand(m, x, Quay + 1), 0, 0, 0, 1.7f);
        foreach (var (x, role) in ((float, Role)[])[(-10, Role.Engineer), (-3.4f, Role.Engineer), (2, Role.Medic), (8, Role.Engineer)])
            Soldier.Build(land.Stand(m, x, Quay + 1.4f, x * 40), Nation.U, role);
        foreach (var y in (ReadOnlySpan<float>)[20.8f, 24.8f])
            Harbour.Jetty(m.At(-8, y, 0.1f, 90));
        foreach (var (x, y, yaw) in ((float, float, float)[])[(-10.6f, 21.5f, 84), (-5.6f, 23, -95), (-15, 24.6f, 5), (-20, 24.5f, 176)])
            Town.Boat(m.At(x, y, 0, yaw, roll: 2), dice);
        Ships.Freighter(m.At(12, 19.5f, 0, 172, scale: 1.1f));
        Harbour.Lighthouse(m.At(24, 27, 0, 0, scale: 1.7f));
        for (var i = 0; i < 150; i++)
        {
            var (x, y) = (dice.Between(-70, 70), dice.Between(62, 120) - 20 * dice.Next());
            if (land.Height(new(x, y)) < 1 || MathF.Abs(x) < 24 && y < 63)
                continue;
            var tree = land.Stand(m, x, y, dice.Between(0, 360), dice.Between(1.2f, 1.9f));
            if (i % 3 == 0)
                Nature.OakTree(tree, i);
            else
                Nature.FirTree(tree, i);
        }
        for (var i = 0; i < 18; i++)
            Nature.OakTree(land.Stand(m, dice.Between(-24, 24), 36.8f + i % 4 * 6.2f, 0, 0.75f), i);
    }
}
