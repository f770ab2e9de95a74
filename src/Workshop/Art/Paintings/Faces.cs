using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>People in close-up: in a boat, on the beach it is heading for, and those waiting for a commander.</summary>
public static class Faces
{
    static readonly Role[] neighbours = [Role.Medic, Role.Rifleman, Role.Engineer, Role.Sharpshooter, Role.Rifleman, Role.Commando];

    static readonly Air dawn = new(
        new(-30, 30)
        {
            Sun = Tone.Hex("ffc890") * 2.5f,
            SkyAbove = Tone.Hex("a9b8e6") * 1.05f,
            SkyAround = Tone.Hex("f0cdb8") * 0.85f,
            Ground = Tone.Hex("7f95a6") * 0.7f,
        },
        "4f78b0",
        "dfae9c",
        "ffd596",
        "ffb04e"
    )
    {
        SunInSky = new(74, 5),
        HasSunDisc = true,
        Glow = 0.65f,
        Visibility = 60,
        Mist = 1.2f,
        Clouds = 0.45f,
        CloudLight = "ffd9ae",
        CloudDark = "8a86b4",
        Shallow = "5fa3a4",
        Deep = "2c6580",
    };

    static readonly Land sea = new(_ => -9);

    static readonly Land beach = new(at =>
        0.5f
        + 0.05f * at.Y
        + 0.7f * Noise.Ramp(10, 20, at.Y + 5 * Noise.Cloudy(new(at * 0.12f, 8)))
        + 12 * Noise.Ramp(30, 110, at.Y) * Noise.Cloudy(new(at * 0.06f, 3))
    )
    {
        Beach = 2.2f,
    };

    static readonly Land yard = new(at => 1 + 16 * Noise.Ramp(34, 140, at.Y) * Noise.Cloudy(new(at * 0.05f, 21)))
    {
        Beach = -3,
        Roads =
        [
            [new(0, -5), new(0, 14)],
            [new(-30, 8), new(30, 8)],
        ],
        RoadWidth = 3.4f,
    };

    public static Scene Boat(string name, Nation nation) =>
        new(
            name,
            new(new(-0.6f, 0, 2.9f), new(0, 6, 2f), 46),
            dawn,
            sea,
            m =>
            {
                foreach (
                    var (x, y, yaw) in ((float, float, float)[])
                        [(-6.5f, 15, -80), (6, 19, -98), (-2, 28, -88), (13, 30, -100), (-15, 30, -80)]
                )
                    LandingCraft.Build(m.At(x, y, -0.05f, yaw), nation);
            },
            m =>
            {
                var craft = m.At(0.2f, 7.7f, -0.05f, -138, 2, -2, 1.2f);
                LandingCraft.Build(craft, nation, 0, 0);
                for (var i = 0; i < 6; i++)
                    Soldier.Build(
                        craft.At(-0.5f + i / 2 * 0.58f, i % 2 * 0.56f - 0.28f, 0.26f, 35 + i * 37 % 50 - 25),
                        nation,
                        neighbours[5 - i]
                    );
            }
        )
        {
            Wakes = [new(new(0.2f, 7.7f), -138, 2, 0.9f, 7), new(new(-6.5f, 15), -80, 1.7f, 0.8f, 6), new(new(6, 19), -98, 1.7f, 0.8f, 6)],
        };

    public static Scene Beach(Nation nation) =>
        new(
            "faces-beach",
            new(new(0.9f, 0, 2.15f), new(0, 6, 2.05f), 46),
            dawn with
            {
                Visibility = 110,
                Mist = 0.5f,
                SunInSky = new(125, 9),
            },
            beach,
            m =>
            {
                for (var i = -3; i < 4; i++)
                    Wire.Row(beach.Stand(m, i * 3, 9.6f, i * 5));
                Towers.Watch(beach.Stand(m, -5.5f, 19, -20, 1.3f), nation, 2);
                Emplacements.FlameBunker(beach.Stand(m, 6, 17, -20, 1.5f), 3);
                for (var i = 0; i < 40; i++)
                    Nature.Palm(beach.Stand(m, -30 + i * 37 % 61, 21 + i * 17 % 24, i * 50, 1.4f), i % 3);
            },
            m =>
            {
                var place = beach.Stand(m, 0, 6.2f);
                place.SandbagWall(new(-2.6f, 0.1f), new(2.6f, -0.1f), 4, Paints.Sandbag);
                for (var i = 0; i < 6; i++)
                    Soldier.Build(place.At(-1.9f + i * 0.76f, 0.5f + i % 2 * 0.25f, 0.05f, -90 + i * 41 % 44 - 22), nation, neighbours[i]);
                Kit.Crate(place, 2.5f, 0.7f, 0, 0.6f, 20);
            }
        );

    public static Scene Waiting() =>
        new(
            "faces-waiting",
            new(new(0, 0, 2.5f), new(0, 6, 2.15f), 46),
            new(
                new(-28, 34) { Sun = Tone.Hex("ffd39c") * 2.8f, SkyAbove = Tone.Hex("a8b8ec") * 1.05f },
                "4a76bc",
                "c9b8b4",
                "ffd9a0",
                "ffb55c"
            )
            {
                SunInSky = new(60, 12),
                Visibility = 260,
                Clouds = 0.4f,
                CloudLight = "ffe6c4",
                CloudDark = "a59cc0",
            },
            yard,
            m =>
            {
                CommandCentre.Build(yard.Stand(m, 0.5f, 17, -16, 1.25f), Nation.U, 1);
                for (var i = 0; i < 60; i++)
                    if (i * 43 % 80 - 40 is var x && 16 + i * 29 % 46 is var y && (MathF.Abs(x) > 9 || y > 26))
                        Nature.FirTree(yard.Stand(m, x, y, i * 50, 1.2f + i % 4 * 0.15f), i);
            },
            m =>
            {
                Role[] line = [Role.MachineGunner, Role.Engineer, Role.Rifleman, Role.Medic, Role.Commando, Role.Rifleman, Role.Sapper];
                for (var i = 0; i < line.Length; i++)
                    Soldier.Build(yard.Stand(m, -2.34f + i * 0.78f, 6.1f + MathF.Abs(i - 3) * 0.14f, -90 + (i - 3) * 5), Nation.U, line[i]);
            }
        );
}
