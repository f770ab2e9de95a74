using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>
/// The nations a new player can join: three people of each in front of their flag, with what they are proud of behind them.
/// </summary>
public static class Sides
{
    const float Near = 3.35f;

    static readonly Air noon = new(
        new(-62, 40) { Sun = Tone.Hex("ffe2b4") * 2.7f, SkyAbove = Tone.Hex("b4c8f4") * 1.1f },
        "3f86c8",
        "9cc7e2",
        "fdeccb",
        "ffdca0"
    )
    {
        SunInSky = new(80, 30),
        Visibility = 240,
        Clouds = 0.4f,
        CloudLight = "fffaf0",
        CloudDark = "b4c4d8",
    };

    static readonly Air evening = noon with { Top = "5f7fb4", Middle = "c3bccb", Horizon = "ffdba4" };

    static readonly Land beach = new(at => 1 - 3 * Noise.Ramp(9, 17, at.Y)) { Beach = 1.2f };

    static readonly Land hills = new(at => 1 + 22 * Noise.Ramp(30, 120, at.Y) * Noise.Cloudy(new(at * 0.05f, 21)))
    {
        Beach = -3,
        Roads =
        [
            [new(-30, 9), new(30, 9)],
        ],
        RoadWidth = 3.4f,
    };

    public static Scene Ulmira() =>
        Scene(
            "side-u",
            Nation.U,
            noon,
            beach,
            m =>
            {
                Ships.Destroyer(m.At(5.5f, 34, 0, -172, scale: 1.7f), Nation.U, true);
                LandingCraft.Build(m.At(-4.6f, 15.5f, 0, -60, scale: 1.2f), Nation.U);
                foreach (var (x, y, turn) in ((float, float, int)[])[(-3.4f, 9.6f, 1), (3.7f, 9, 2), (5.2f, 10.5f, 0)])
                    Nature.Palm(beach.Stand(m, x, y, turn * 80, 1.5f), turn);
            },
            Role.Rifleman,
            Role.Commando,
            Role.Medic
        );

    public static Scene Galdria() =>
        Scene(
            "side-g",
            Nation.G,
            evening,
            hills,
            m =>
            {
                Vehicle.All.First(vehicle => vehicle.Name == "heavy-tank").Whole(hills.Stand(m, 3.1f, 9.5f, -120, 1.5f), Nation.G);
                for (var i = 0; i < 40; i++)
                    if (i * 43 % 60 - 30 is var x && 17 + i * 29 % 40 is var y)
                        Nature.FirTree(hills.Stand(m, x, y, i * 50, 1.2f + i % 4 * 0.15f), i);
            },
            Role.Grenadier,
            Role.MachineGunner,
            Role.Sharpshooter
        );

    static Scene Scene(string name, Nation nation, Air air, Land land, Action<Modeler> background, Role left, Role middle, Role right) =>
        new(
            name,
            new(new(0, 0, 1.95f), new(0, 6, 2.08f), 32),
            air,
            land,
            background,
            m =>
            {
                // The cloth flies across the picture
                Kit.Flag(land.Stand(m, -1.75f, 6.4f, -45), 0, 0, 0, 2.65f, nation, 2.4f);
                foreach (
                    var (role, x, back, turn) in ((Role, float, float, float)[])
                        [(left, -0.72f, 0.45f, 12), (right, 0.72f, 0.45f, -12), (middle, 0, 0, 0)]
                )
                    Soldier.Build(land.Stand(m, x, Near + back, -90 + turn), nation, role);
            }
        )
        {
            IsSquare = true,
        };
}
