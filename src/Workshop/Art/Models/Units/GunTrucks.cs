using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Fast vehicles with a weapon on top: armoured car, rocket launcher truck, anti-air halftrack.</summary>
public static class GunTrucks
{
    public static void CarHull(Modeler m, Nation nation, int step)
    {
        m.BothSides(side =>
        {
            foreach (var x in (ReadOnlySpan<float>)[0.56f, -0.56f])
            {
                RunningGear.Wheel(side.At(x, 0.43f, 0.27f, pitch: step * 18), 0.27f, 0.19f, nation.ArmourDark);
                side.At(x, 0.43f, 0.3f)
                    .Prism(
                        [
                            new(-0.38f, 0.08f),
                            new(-0.3f, 0.08f),
                            new(-0.2f, 0.25f),
                            new(0.2f, 0.25f),
                            new(0.3f, 0.08f),
                            new(0.38f, 0.08f),
                            new(0.27f, 0.34f),
                            new(-0.27f, 0.34f),
                        ],
                        0.24f,
                        nation.Armour,
                        0.02f
                    );
            }
            side.Box(0, 0.41f, 0.34f, 0.5f, 0.16f, 0.2f, nation.ArmourDark, 0.03f);
            side.Ball(0.93f, 0.22f, 0.5f, 0.07f, 0.07f, 0.07f, Paints.Lamp, sides: 10);
            side.Box(0.5f, 0.17f, 0.735f, 0.05f, 0.16f, 0.07f, Paints.Glass, 0.01f);
        });
        m.Prism(
            [new(-0.95f, 0.3f), new(0.84f, 0.26f), new(1f, 0.42f), new(0.62f, 0.62f), new(0.36f, 0.8f), new(-0.6f, 0.82f), new(-1f, 0.56f)],
            0.64f,
            nation.Armour,
            0.05f
        );
        m.At(-0.86f, 0, 0.68f, pitch: -38).Cylinder(0, 0, 0, 0.2f, 0.1f, Paints.Rubber, 0.03f, 1, 20);
        m.Box(0.8f, 0, 0.5f, 0.16f, 0.36f, 0.05f, nation.Signal, 0.015f);
        m.Socket("turret", -0.12f, 0, 0.82f);
    }

    public static void CarTurret(Modeler m, Nation nation, float recoil)
    {
        m.Extrude(
            [
                new(-0.32f, -0.18f),
                new(-0.1f, -0.3f),
                new(0.18f, -0.26f),
                new(0.3f, -0.12f),
                new(0.3f, 0.12f),
                new(0.18f, 0.26f),
                new(-0.1f, 0.3f),
                new(-0.32f, 0.18f),
            ],
            0.27f,
            nation.Armour,
            0.04f,
            0.78f,
            0.78f
        );
        var gun = m.At(-0.14f * recoil, 0);
        gun.Rod(new(0.2f, 0.05f, 0.15f), new(0.94f, 0.05f, 0.17f), 0.036f, Paints.DarkSteel, sides: 10);
        gun.Rod(new(0.2f, 0.05f, 0.15f), new(0.5f, 0.05f, 0.16f), 0.06f, Paints.PlainSteel, sides: 12);
        gun.Socket("muzzle", 0.98f, 0.05f, 0.17f);
        m.Rod(new(0.22f, -0.1f, 0.15f), new(0.52f, -0.1f, 0.15f), 0.025f, Paints.DarkSteel, sides: 8);
        m.Cylinder(-0.1f, 0.07f, 0.26f, 0.12f, 0.05f, nation.ArmourDark, 0.02f, 1, 16);
        m.Box(-0.36f, 0, 0.06f, 0.1f, 0.28f, 0.15f, nation.Signal, 0.03f);
        m.Rod(new(-0.22f, -0.14f, 0.25f), new(-0.27f, -0.14f, 0.95f), 0.011f, Paints.DarkSteel, sides: 4);
        nation.Emblem(m, 0.07f, -0.07f, 0.272f, 0.1f);
    }

    public static void RocketHull(Modeler m, Nation nation, int step)
    {
        Trucks.Chassis(m, nation, step);
        m.Box(-0.58f, 0, 0.42f, 1.24f, 0.86f, 0.1f, nation.Armour, 0.03f);
        m.BothSides(side => side.Box(-0.6f, 0.4f, 0.5f, 0.5f, 0.1f, 0.16f, nation.ArmourDark, 0.03f));
        m.Box(-1.2f, 0, 0.44f, 0.05f, 0.7f, 0.13f, nation.Signal, 0.01f);
        m.Cylinder(-0.6f, 0, 0.5f, 0.3f, 0.1f, Paints.DarkSteel, 0.02f, 1, 20);
        m.Socket("turret", -0.6f, 0, 0.6f);
    }

    /// <summary>A rocket launcher with ten tubes in two rows. The first shot empties the lower row, the second the upper one.</summary>
    public static void RocketRack(Modeler m, Nation nation, float fired)
    {
        m.Box(0, 0, 0, 0.36f, 0.4f, 0.12f, nation.ArmourDark, 0.03f);
        var rack = m.At(-0.16f, 0, 0.2f, pitch: 26);
        for (var row = 0; row < 2; row++)
        for (var i = 0; i < 5; i++)
        {
            float y = (i - 2) * 0.17f;
            float z = row * 0.17f;
            rack.Rod(new(-0.5f, y, z), new(0.62f, y, z), 0.083f, nation.Armour, sides: 12);
            rack.Rod(new(0.6f, y, z), new(0.64f, y, z), 0.066f, Paints.Rubber, sides: 10);
            if (fired < (row == 0 ? 0.3f : 0.8f))
                rack.Rod(new(0.6f, y, z), new(0.8f, y, z), 0.062f, Paints.Red, 0.2f, 10);
        }
        foreach (var x in (ReadOnlySpan<float>)[-0.36f, 0.46f])
            rack.Box(x, 0, -0.1f, 0.08f, 0.92f, 0.38f, nation.ArmourDark, 0.02f);
        rack.Box(0.05f, 0, 0.25f, 0.34f, 0.6f, 0.025f, nation.Signal, 0.01f);
        nation.Emblem(rack, 0.05f, 0, 0.275f, 0.15f);
        rack.Socket("muzzle", 0.84f, 0, 0.08f);
    }

    public static void HalftrackHull(Modeler m, Nation nation, int step)
    {
        m.BothSides(side =>
        {
            RunningGear.Track(side.At(-0.45f, 0.42f), 1.35f, 0.24f, 0.42f, step, nation, 4);
            RunningGear.Wheel(side.At(0.82f, 0.4f, 0.23f, pitch: step * 18), 0.23f, 0.15f, nation.Armour);
            side.At(0.82f, 0.4f, 0.26f)
                .Prism([new(-0.32f, 0.1f), new(0.32f, 0.02f), new(0.3f, 0.2f), new(-0.25f, 0.26f)], 0.2f, nation.Armour, 0.03f);
            side.Box(-0.5f, 0.46f, 0.46f, 1.3f, 0.06f, 0.34f, nation.Armour, 0.02f);
            side.Ball(1.16f, 0.25f, 0.46f, 0.07f, 0.07f, 0.07f, Paints.Lamp, sides: 10);
        });
        m.Prism([new(-1.12f, 0.3f), new(1.1f, 0.26f), new(1.18f, 0.5f), new(0.5f, 0.66f), new(-1.12f, 0.5f)], 0.62f, nation.Armour, 0.04f);
        m.Box(0.3f, 0, 0.5f, 0.42f, 0.84f, 0.32f, nation.Armour, 0.04f, 0.85f, 0.94f);
        m.Box(0.47f, 0, 0.68f, 0.1f, 0.6f, 0.08f, Paints.Glass, 0.015f);
        m.Box(-1.14f, 0, 0.44f, 0.07f, 0.9f, 0.36f, nation.Armour, 0.02f);
        m.Box(-1.18f, 0, 0.5f, 0.05f, 0.5f, 0.16f, nation.Signal, 0.01f);
        nation.Emblem(m, 0.8f, 0, 0.615f, 0.15f);
        m.Cylinder(-0.5f, 0, 0.48f, 0.36f, 0.08f, Paints.DarkSteel, 0.02f, 1, 22);
        m.Socket("turret", -0.5f, 0, 0.56f);
    }

    /// <summary>An anti-aircraft gun with four barrels, which fire in pairs.</summary>
    public static void Quad(Modeler m, Nation nation, float recoil)
    {
        m.Cylinder(0, 0, 0, 0.3f, 0.1f, nation.ArmourDark, 0.02f, 1, 20);
        m.Box(-0.2f, 0, 0.08f, 0.26f, 0.26f, 0.22f, Soldier.Leather, 0.04f);
        m.Box(0.02f, 0, 0.06f, 0.3f, 0.3f, 0.24f, nation.Armour, 0.04f);
        var guns = m.At(0.05f, 0, 0.32f, pitch: 34);
        guns.Box(0.06f, 0, -0.12f, 0.36f, 0.4f, 0.26f, nation.ArmourDark, 0.04f);
        guns.BothSides(side =>
        {
            side.Box(0.18f, 0.26f, -0.2f, 0.05f, 0.24f, 0.46f, nation.Armour, 0.02f);
            side.Box(0.215f, 0.26f, 0.08f, 0.02f, 0.2f, 0.1f, nation.Signal, 0.005f);
            side.At(0, 0.27f, -0.02f, roll: -90).Cylinder(0, 0, 0, 0.12f, 0.09f, Paints.DarkSteel, 0.02f, 1, 14);
            for (var row = 0; row < 2; row++)
            {
                float back = recoil * (row == 0 ? 0.16f : 0.04f);
                float z = row * 0.14f - 0.05f;
                side.Rod(new(0.1f - back, 0.12f, z), new(0.92f - back, 0.12f, z), 0.034f, Paints.DarkSteel, sides: 8);
                side.Rod(new(0.1f - back, 0.12f, z), new(0.46f - back, 0.12f, z), 0.052f, Paints.PlainSteel, sides: 8);
            }
        });
        guns.Socket("muzzle", 0.96f, 0, 0.02f);
    }
}
