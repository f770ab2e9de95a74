using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>The sea between two nations: by day with boats of both, and on the night when the other shore goes dark.</summary>
public static class Strait
{
    static readonly Land headlands = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.09f, 3));
        var inland = MathF.Abs(at.X + 1) - 12 - 0.012f * MathF.Pow(at.Y - 40, 2) * (at.Y < 40 ? 1.4f : 0.55f) + 5 * lumps;
        return inland < 0 ? inland * 0.15f : 0.05f * inland + 3.4f * Noise.Ramp(2, 7, inland) + 9 * Noise.Ramp(8, 40, inland) * lumps;
    });

    static readonly Land shore = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.08f, 17));
        var inland = at.Y - 47 + 4 * lumps - 0.006f * at.X * at.X;
        return inland < 0 ? inland * 0.15f : 0.4f * Noise.Ramp(0, 2, inland) + 0.13f * inland + 17 * Noise.Ramp(18, 90, inland) * lumps;
    })
    {
        Beach = 0.3f,
    };

    static readonly (Vector3 At, bool Large)[] boats =
    [
        (new(-3.5f, 19, 35), false),
        (new(4.6f, 23, 200), false),
        (new(0.5f, 30, 80), false),
        (new(-5.4f, 34, 150), false),
        (new(7, 37, 20), false),
        (new(-1.5f, 47, 12), true),
        (new(6, 62, 187), true),
        (new(-7, 58, 60), false),
    ];

    public static Scene Day() =>
        new(
            "strait",
            new(new(0, 0, 8.5f), new(0, 40, 5.6f), 54),
            new(new(-14, 38) { Sun = Tone.Hex("ffe6bc") * 3f }, "3a83cc", "8fc6e6", "eef0dc", "fff0c8")
            {
                SunInSky = new(80, 30),
                Visibility = 340,
                Clouds = 0.34f,
                CloudLight = "ffffff",
                CloudDark = "b4c9e2",
                Shallow = "4fc0bc",
                Deep = "2580a4",
            },
            headlands,
            DayBehind,
            _ => { }
        )
        {
            Wakes =
            [
                .. boats.Select(boat => new Wake(
                    new(boat.At.X, boat.At.Y),
                    boat.At.Z,
                    boat.Large ? 4 : 1.3f,
                    boat.Large ? 1.2f : 0.5f,
                    boat.Large ? 10 : 4
                )),
            ],
            Weather =
            [
                new(SceneEffects.Cumulus(71), 0, new(-130, 520, 70), 13),
                new(SceneEffects.Cumulus(75), 0, new(70, 620, 92), 15),
                new(SceneEffects.Cumulus(78), 0, new(260, 560, 60), 11),
            ],
        };

    static void DayBehind(Modeler m)
    {
        var dice = new Dice(33);
        foreach (var (at, large) in boats)
            if (large)
                Ships.Freighter(m.At(at.X, at.Y, 0, at.Z));
            else
                Town.Boat(m.At(at.X, at.Y, 0, at.Z, 2, scale: 1.2f), dice);
        foreach (var (side, nation) in ((int, Nation)[])[(-1, Nation.U), (1, Nation.G)])
        {
            Kit.Flag(headlands.Stand(m, side * 15.4f - 1, 35), 0, 0, 0, 5, nation, 2.4f);
            foreach (var (x, y) in ((float, float)[])[(19.5f, 36), (23, 39), (18.5f, 42), (24, 34)])
                Town.House(headlands.Stand(m, side * x - 1, y, side * -35 + y), dice);
            GuardPost.Build(headlands.Stand(m, side * 20.5f - 1, 44, side * -30, 1.1f), nation, 2);
        }
        for (var i = 0; i < 150; i++)
        {
            var (x, y) = (dice.Between(13, 60) * (i % 2 * 2 - 1), dice.Between(26, 110));
            if (headlands.Height(new(x, y)) < 2.6f || MathF.Abs(x) < 27 && y < 46)
                continue;
            var tree = headlands.Stand(m, x, y, i * 40, dice.Between(1, 1.7f));
            if (i % 3 == 0)
                Nature.OakTree(tree, i);
            else
                Nature.FirTree(tree, i);
        }
    }

    /// <summary>The other shore at night, with its lamps lit or without them.</summary>
    public static Scene Night(bool lit)
    {
        var houses = Houses().ToArray();
        return new(
            lit ? "strait-night" : "strait-dark",
            new(new(0, 0, 2.5f), new(0, 40, 3.4f), 46),
            new(
                new(30, 40)
                {
                    Sun = Tone.Hex("9fbcff") * 0.95f,
                    SkyAbove = Tone.Hex("5f7fc0") * 0.45f,
                    SkyAround = Tone.Hex("6a76a8") * 0.36f,
                    Ground = Tone.Hex("35507a") * 0.35f,
                },
                "0b1733",
                "20396a",
                "5a6a98",
                "c9dcff"
            )
            {
                SunInSky = new(118, 15),
                HasSunDisc = true,
                Glow = 0.4f,
                Visibility = 260,
                Clouds = 0.42f,
                CloudLight = "6f86b4",
                CloudDark = "1b2b4e",
                Stars = 1,
                Shallow = "24526c",
                Deep = "10294a",
                Foam = "8fa9c8",
            },
            shore,
            m => NightBehind(m, houses, lit),
            Waiting
        )
        {
            Weather = lit ? [.. houses.Select(at => new PlacedEffect(lamp, 0, at + new Vector3(0, -1.5f, 1.1f)))] : [],
        };
    }

    static readonly Recipe lamp = new("lamp", 1, 0, new(2), (p, _) => p.Glow(default, 1.9f, "ffb850", 0.5f));

    static IEnumerable<Vector3> Houses()
    {
        var dice = new Dice(41);
        foreach (var (y, from) in ((float, float)[])[(50, -20), (55, -17), (60, -13)])
            for (var x = from; x < -from; x += dice.Between(3.8f, 6))
                yield return shore.On(x, y + dice.Between(-1, 1));
    }

    static void NightBehind(Modeler m, Vector3[] houses, bool lit)
    {
        var dice = new Dice(42);
        foreach (var at in houses)
            Town.House(m.At(at, dice.Between(-14, 14)), dice, lit);
        for (var i = 0; i < 90; i++)
            if (dice.Between(-50, 50) is var x && dice.Between(63, 100) is var y)
                Nature.FirTree(shore.Stand(m, x, y, i * 40, dice.Between(1.2f, 1.9f)), i);
    }

    /// <summary>Somebody who is waiting on a jetty.</summary>
    static void Waiting(Modeler m)
    {
        Harbour.Jetty(m.At(-4.6f, 11.6f, 0.2f, 72, scale: 1.1f));
        Soldier.Build(m.At(-4.15f, 13f, 0.46f, 70, scale: 1.15f), Nation.U, Role.Engineer);
        Town.Boat(m.At(-2.2f, 13.4f, 0, 74, 2, -3), new(9));
    }
}
