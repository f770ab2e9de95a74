using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>Tanks on a country road in the late afternoon.</summary>
public static class Column
{
    static readonly Vector2[] road =
    [
        new(5, -6),
        new(2.6f, 4),
        new(-1.2f, 11),
        new(-5.6f, 18),
        new(-8, 27),
        new(-5, 37),
        new(3, 47),
        new(12, 58),
        new(17, 72),
        new(12, 95),
    ];

    static readonly Land land = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.05f, 9));
        return 1.2f
            + 2.2f * (lumps - 0.45f) * Noise.Ramp(5, 40, at.Y)
            + 5 * Noise.Ramp(35, 100, at.Y) * lumps
            + 26 * Noise.Ramp(80, 240, at.Y) * (0.15f + lumps);
    })
    {
        Beach = -3,
        Roads = [road],
        RoadWidth = 1.9f,
    };

    public static Scene Scene(Nation nation)
    {
        var air = new Air(
            new(-12, 30)
            {
                Sun = Tone.Hex("ffd79a") * 3.1f,
                SkyAbove = Tone.Hex("b0c8f0") * 1f,
                SkyAround = Tone.Hex("eedbc0") * 0.8f,
            },
            "3f78b8",
            "a9cbd8",
            "ffe3ad",
            "ffcf7c"
        )
        {
            SunInSky = new(52, 12),
            Visibility = 260,
            Clouds = 0.32f,
            CloudLight = "fff3dc",
            CloudDark = "b3bcd2",
            Tint = new(1, 0.95f, 0.88f),
        };
        return new(
            "column",
            new(new(0, 0, 3.9f), new(-0.4f, 20, 3.4f), 54),
            air,
            land,
            m => Background(m, nation),
            m => Foreground(m, nation)
        )
        {
            FullScreenName = "loading-3",
            Weather =
            [
                new(SceneEffects.Cumulus(21, "fff4de", "b3b6cf"), 0, new(-150, 430, 72), 12),
                new(SceneEffects.Cumulus(25, "fff4de", "b3b6cf"), 0, new(110, 380, 70), 12),
                new(SceneEffects.Cumulus(30, "fff4de", "b3b6cf"), 0, new(230, 560, 80), 12),
            ],
            Moment =
            [
                .. ((float[])[0.225f, 0.31f, 0.385f, 0.45f, 0.51f]).Select(
                    (part, i) => new PlacedEffect(SceneEffects.Dust(i), 0, Along(part + 0.035f).At + new Vector3(0.6f, 0.8f, 0), 1.2f)
                ),
            ],
        };
    }

    /// <summary>A place on the road, and the road's direction there, towards the viewer.</summary>
    static (Vector3 At, float Yaw) Along(float part)
    {
        var at = part * (road.Length - 1);
        var i = Math.Min((int)at, road.Length - 2);
        var place = Vector2.Lerp(road[i], road[i + 1], at - i);
        var direction =
            Vector2.Lerp(road[Math.Max(0, i - (at - i < 0.5f ? 1 : 0))], road[i], 0.5f)
            - Vector2.Lerp(road[i + 1], road[Math.Min(road.Length - 1, i + 2)], at - i < 0.5f ? 0 : 0.5f);
        return (land.On(place.X, place.Y), Trig.Atan2(direction.Y, direction.X) * 180 / MathF.PI);
    }

    static void Drive(Modeler m, Nation nation, string name, float part, float aim)
    {
        var (at, yaw) = Along(part);
        Vehicle.All.First(vehicle => vehicle.Name == name).Whole(m.At(at, yaw), nation, 1, aim);
    }

    static void Background(Modeler m, Nation nation)
    {
        foreach (
            var (name, part, aim) in ((string, float, float)[])
                [
                    ("medium-tank", 0.385f, -8),
                    ("half-track", 0.45f, 0),
                    ("heavy-tank", 0.51f, 6),
                    ("truck", 0.57f, 0),
                    ("truck", 0.64f, 0),
                    ("medium-tank", 0.7f, 0),
                ]
        )
            Drive(m, nation, name, part, aim);
        for (var i = 0; i < 9; i++)
        {
            var (at, yaw) = Along(0.27f + i * 0.022f);
            Soldier.Build(
                land.Stand(m, at.X + 2.5f + i % 2 * 0.55f, at.Y, yaw),
                nation,
                Role.All[i % 3 == 2 ? 4 : 0],
                new(Act.Walk, i % 6)
            );
        }
        var dice = new Dice(8);
        for (var i = 0; i < 26; i++)
        {
            var (at, yaw) = Along(0.3f + i * 0.027f);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                var (sin, cos) = Trig.SinCos((yaw + 90) * MathF.PI / 180);
                if (side > 0 == at.Y < 26)
                    Nature.Poplar(land.Stand(m, at.X + cos * side * 4.4f, at.Y + sin * side * 4.4f, i * 50, dice.Between(1.3f, 1.8f)), i);
            }
        }
        Academy.Build(land.Stand(m, 22, 44, -40, 1.2f), nation, 1);
        CommandCentre.Build(land.Stand(m, -24, 52, -20, 1.1f), nation, 2);
        for (var i = 0; i < 170; i++)
        {
            var (x, y) = (dice.Between(-90, 90), dice.Between(24, 150));
            if (
                MathF.Abs(x) < 17 && y < 75
                || Vector2.Distance(new(x, y), new(22, 44)) < 7
                || Vector2.Distance(new(x, y), new(-24, 52)) < 8
                || Noise.Cloudy(new(x * 0.06f, y * 0.06f, 3)) < 0.47f
            )
                continue;
            var tree = land.Stand(m, x, y, dice.Between(0, 360), dice.Between(1.1f, 1.8f));
            if (i % 2 == 0)
                Nature.OakTree(tree, i);
            else
                Nature.FirTree(tree, i);
        }
        for (var i = 0; i < 60; i++)
        {
            var (x, y) = (dice.Between(-14, 14), dice.Between(5, 30));
            if (MathF.Abs(x - Along(MathF.Min(0.6f, y / 60)).At.X) > 4.5f)
                Nature.Bush(land.Stand(m, x, y, 0, dice.Between(0.6f, 1.1f)), i);
        }
    }

    static void Foreground(Modeler m, Nation nation)
    {
        Drive(m, nation, "heavy-tank", 0.225f, 9);
        Drive(m, nation, "medium-tank", 0.31f, -6);
        foreach (var (x, y, z) in ((float, float, float)[])[(5.4f, 26, 9.4f), (9, 30, 9.7f)])
            Planes.Fighter(m.At(x, y, z, 205, 2, -20), nation);
    }
}
