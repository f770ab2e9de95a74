using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Vehicles face +x and stand on the origin. Turrets are built apart, with their pivot at the origin.</summary>
public static class Vehicles
{
    static readonly Vector3 lightPivot = new(0.02f, 0, 0.6f), heavyPivot = new(0.08f, 0, 0.74f);

    public static void LightHull(Modeler m, Nation nation, int step)
    {
        m.BothSides(side => RunningGear.Track(side.At(0, 0.5f), 1.75f, 0.3f, 0.44f, step, nation, 4));
        m.Prism([new(-0.86f, 0.2f), new(0.72f, 0.18f), new(0.92f, 0.34f), new(0.5f, 0.56f), new(-0.78f, 0.6f), new(-0.92f, 0.44f)], 0.74f, nation.Armour, 0.04f);
        m.BothSides(side =>
        {
            side.Box(-0.02f, 0.51f, 0.47f, 1.72f, 0.34f, 0.05f, nation.Armour, 0.02f);
            side.Ball(0.72f, 0.3f, 0.46f, 0.065f, 0.065f, 0.065f, Paints.Lamp, sides: 10);
            side.Box(-0.55f, 0.52f, 0.52f, 0.42f, 0.2f, 0.13f, nation.ArmourDark, 0.03f);
        });
        Grille(m.At(-0.6f, 0, 0.585f), nation, 0.36f, 0.5f);
        m.At(-0.86f, 0.24f, 0.56f, roll: 90).Cylinder(0, 0, 0, 0.09f, 0.48f, Paints.Canvas, 0.03f);
        m.Cylinder(lightPivot.X, 0, 0.55f, 0.38f, 0.06f, nation.ArmourDark, 0.02f, 1, 24);
        m.Socket("turret", lightPivot.X, 0, lightPivot.Z);
    }

    public static void LightTurret(Modeler m, Nation nation, float recoil)
    {
        m.Extrude([new(-0.42f, -0.25f), new(0.1f, -0.36f), new(0.38f, -0.2f), new(0.38f, 0.2f), new(0.1f, 0.36f), new(-0.42f, 0.25f)], 0.32f, nation.Armour, 0.05f, 0.8f, 0.8f);
        m.Box(0.38f, 0, 0.07f, 0.18f, 0.26f, 0.2f, nation.ArmourDark, 0.05f);
        Gun(m.At(-0.2f * recoil, 0), 0.42f, 1.08f, 0.17f, 0.05f);
        m.Cylinder(-0.12f, 0.1f, 0.31f, 0.14f, 0.08f, nation.ArmourDark, 0.03f, 1, 16);
        m.Box(-0.48f, 0, 0.08f, 0.14f, 0.36f, 0.18f, nation.Signal, 0.04f);
        m.Rod(new(-0.32f, -0.16f, 0.3f), new(-0.36f, -0.16f, 0.95f), 0.012f, Paints.DarkSteel, sides: 4);
        nation.Emblem(m, 0.1f, -0.08f, 0.325f, 0.14f);
    }

    public static void HeavyHull(Modeler m, Nation nation, int step)
    {
        m.BothSides(side => RunningGear.Track(side.At(0, 0.64f), 2.3f, 0.4f, 0.54f, step, nation, 5));
        m.Prism([new(-1.12f, 0.22f), new(0.98f, 0.2f), new(1.22f, 0.42f), new(0.72f, 0.7f), new(-1.02f, 0.74f), new(-1.2f, 0.5f)], 0.94f, nation.Armour, 0.05f);
        m.BothSides(side =>
        {
            side.Box(-0.02f, 0.65f, 0.57f, 2.3f, 0.46f, 0.06f, nation.Armour, 0.025f);
            side.Box(-0.02f, 0.87f, 0.36f, 1.7f, 0.05f, 0.24f, nation.Armour, 0.02f);
            foreach (var x in (ReadOnlySpan<float>)[-0.45f, 0.12f])
                side.Box(x, 0.9f, 0.36f, 0.02f, 0.03f, 0.24f, nation.ArmourDark, 0.005f);
            side.Ball(0.98f, 0.4f, 0.56f, 0.075f, 0.075f, 0.075f, Paints.Lamp, sides: 10);
            side.Box(-0.62f, 0.66f, 0.63f, 0.6f, 0.26f, 0.15f, nation.ArmourDark, 0.03f);
            side.Rod(new(-1.1f, 0.3f, 0.6f), new(-1.3f, 0.3f, 0.68f), 0.07f, Paints.DarkSteel);
        });
        Grille(m.At(-0.78f, 0, 0.72f), nation, 0.48f, 0.7f);
        m.Cylinder(heavyPivot.X, 0, 0.69f, 0.5f, 0.06f, nation.ArmourDark, 0.02f, 1, 28);
        m.Socket("turret", heavyPivot.X, 0, heavyPivot.Z);
    }

    public static void HeavyTurret(Modeler m, Nation nation, float recoil)
    {
        m.Extrude([new(-0.62f, -0.34f), new(0.12f, -0.5f), new(0.5f, -0.3f), new(0.5f, 0.3f), new(0.12f, 0.5f), new(-0.62f, 0.34f)], 0.42f, nation.Armour, 0.06f, 0.82f, 0.82f);
        m.Box(0.5f, 0, 0.08f, 0.26f, 0.42f, 0.27f, nation.ArmourDark, 0.07f);
        Gun(m.At(-0.3f * recoil, 0), 0.6f, 1.62f, 0.22f, 0.068f);
        m.Cylinder(-0.16f, 0.16f, 0.4f, 0.18f, 0.12f, nation.ArmourDark, 0.03f, 1, 18);
        m.Cylinder(0.05f, -0.2f, 0.4f, 0.13f, 0.05f, nation.ArmourDark, 0.02f, 1, 16);
        m.Box(-0.72f, 0, 0.1f, 0.22f, 0.54f, 0.24f, nation.Signal, 0.05f);
        m.Rod(new(-0.48f, -0.22f, 0.4f), new(-0.54f, -0.22f, 1.25f), 0.014f, Paints.DarkSteel, sides: 4);
        nation.Emblem(m, -0.3f, -0.16f, 0.42f, 0.17f);
    }

    public static void Howitzer(Modeler m, Nation nation, float recoil)
    {
        m.BothSides(side =>
        {
            RunningGear.Wheel(side.At(0.1f, 0.42f, 0.3f), 0.3f, 0.13f, nation.Armour);
            side.Beam(new(0, 0.14f, 0.28f), new(-0.85f, 0.4f, 0.07f), 0.09f, nation.ArmourDark);
            side.Box(-0.88f, 0.4f, 0, 0.12f, 0.22f, 0.2f, Paints.DarkSteel, 0.03f);
        });
        m.Box(0.1f, 0, 0.22f, 0.2f, 0.8f, 0.14f, nation.ArmourDark, 0.03f);
        m.Box(0.02f, 0, 0.3f, 0.5f, 0.26f, 0.26f, nation.Armour, 0.05f);
        var shield = m.At(0.24f, 0, 0.26f, pitch: 12);
        shield.Box(0, 0.3f, 0, 0.06f, 0.44f, 0.66f, nation.Armour, 0.02f);
        shield.Box(0, -0.3f, 0, 0.06f, 0.44f, 0.66f, nation.Armour, 0.02f);
        shield.Box(0, 0, 0, 0.05f, 0.3f, 0.2f, nation.Armour, 0.02f);
        shield.Box(0.03f, 0.33f, 0.2f, 0.03f, 0.2f, 0.12f, nation.Signal, 0.01f);
        shield.Box(0.03f, -0.33f, 0.2f, 0.03f, 0.2f, 0.12f, nation.Signal, 0.01f);
        var cradle = m.At(0.05f, 0, 0.6f, pitch: 20);
        cradle.Box(0.15f, 0, -0.1f, 0.85f, 0.17f, 0.1f, nation.ArmourDark, 0.03f);
        cradle.Box(-0.26f, 0, -0.05f, 0.24f, 0.22f, 0.2f, Paints.DarkSteel, 0.04f);
        var barrel = cradle.At(-0.32f * recoil, 0);
        barrel.Rod(new(-0.2f, 0, 0.05f), new(1.05f, 0, 0.05f), 0.095f, Paints.PlainSteel, 0.8f, 14);
        barrel.Rod(new(0.98f, 0, 0.05f), new(1.2f, 0, 0.05f), 0.12f, Paints.DarkSteel, 1, 14);
        cradle.Socket("muzzle", 1.24f, 0, 0.05f);
    }

    public static void Truck(Modeler m, Nation nation, int step)
    {
        Chassis(m, nation, step);
        m.Box(-0.58f, 0, 0.42f, 1.2f, 0.88f, 0.3f, Paints.DarkTimber, 0.03f);
        m.At(-0.58f, 0, 0.66f, 90).HalfBarrel(0, 0, 0, 0.45f, 1.16f, Paints.Canvas, 0.04f, 1.1f);
        for (var i = 0; i < 4; i++)
            m.At(-1.1f + i * 0.347f, 0, 0.66f, 90).HalfBarrel(0, 0, 0, 0.465f, 0.05f, Paints.Canvas, 0.015f, 1.1f);
        m.Box(-1.2f, 0, 0.45f, 0.04f, 0.7f, 0.14f, nation.Signal, 0.01f);
    }

    /// <summary>Frame, wheels and cab; the bed is free for a load.</summary>
    public static void Chassis(Modeler m, Nation nation, int step)
    {
        m.Box(-0.05f, 0, 0.3f, 2.1f, 0.62f, 0.12f, nation.ArmourDark, 0.03f);
        m.BothSides(side =>
        {
            foreach (var x in (ReadOnlySpan<float>)[0.72f, -0.35f, -0.8f])
                RunningGear.Wheel(side.At(x, 0.4f, 0.23f, pitch: step * 18), 0.23f, 0.15f, nation.Armour);
            side.At(0.72f, 0.4f, 0.26f).Prism([new(-0.32f, 0.1f), new(0.32f, 0.02f), new(0.3f, 0.2f), new(-0.25f, 0.26f)], 0.2f, nation.Armour, 0.03f);
            side.Ball(1.08f, 0.27f, 0.48f, 0.075f, 0.075f, 0.075f, Paints.Lamp, sides: 10);
        });
        m.Box(0.76f, 0, 0.38f, 0.62f, 0.56f, 0.34f, nation.Armour, 0.06f, 0.94f, 0.9f);
        m.Box(1.07f, 0, 0.42f, 0.04f, 0.4f, 0.24f, nation.ArmourDark, 0.02f);
        m.Box(0.3f, 0, 0.4f, 0.52f, 0.8f, 0.36f, nation.Armour, 0.04f);
        m.Box(0.28f, 0, 0.74f, 0.46f, 0.74f, 0.26f, Paints.Glass, 0.03f, 0.86f, 0.94f);
        m.Box(0.26f, 0, 0.98f, 0.5f, 0.78f, 0.09f, nation.Armour, 0.04f);
        nation.Emblem(m, 0.76f, 0, 0.72f, 0.17f);
    }

    static void Grille(Modeler m, Nation nation, float length, float width)
    {
        m.Box(0, 0, 0, length, width, 0.04f, nation.ArmourDark, 0.015f);
        for (var i = 0; i < 5; i++)
            m.Box((i - 2) * length * 0.18f, 0, 0.03f, length * 0.08f, width * 0.86f, 0.03f, nation.Armour, 0.01f);
    }

    static void Gun(Modeler m, float from, float to, float z, float radius)
    {
        m.Rod(new(from, 0, z), new(to, 0, z), radius, Paints.DarkSteel, 0.85f, 14);
        m.Rod(new(from, 0, z), new(from + (to - from) * 0.35f, 0, z), radius * 1.4f, Paints.PlainSteel, 0.9f, 14);
        m.Rod(new(to - radius * 2.5f, 0, z), new(to + radius, 0, z), radius * 1.5f, Paints.DarkSteel, 1, 14);
        m.Socket("muzzle", to + radius * 1.5f, 0, z);
    }
}
