using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Vehicles that carry something other than a gun. They face +x.</summary>
public static class Trucks
{
    public static void Supply(Modeler m, Nation nation, int step)
    {
        Chassis(m, nation, step);
        m.Box(-0.58f, 0, 0.42f, 1.2f, 0.88f, 0.3f, Paints.DarkTimber, 0.03f);
        m.At(-0.58f, 0, 0.66f, 90).HalfBarrel(0, 0, 0, 0.45f, 1.16f, Paints.Canvas, 0.04f, 1.1f);
        for (var i = 0; i < 4; i++)
            m.At(-1.1f + i * 0.347f, 0, 0.66f, 90).HalfBarrel(0, 0, 0, 0.465f, 0.05f, Paints.Canvas, 0.015f, 1.1f);
        m.Box(-1.2f, 0, 0.45f, 0.04f, 0.7f, 0.14f, nation.Signal, 0.01f);
    }

    /// <summary>A truck's frame, wheels and cab, with an empty bed.</summary>
    public static void Chassis(Modeler m, Nation nation, int step)
    {
        m.Box(-0.05f, 0, 0.3f, 2.1f, 0.62f, 0.12f, nation.ArmourDark, 0.03f);
        m.BothSides(side =>
        {
            foreach (var x in (ReadOnlySpan<float>)[0.72f, -0.35f, -0.8f])
                RunningGear.Wheel(side.At(x, 0.4f, 0.23f, pitch: step * 18), 0.23f, 0.15f, nation.Armour);
            side.At(0.72f, 0.4f, 0.26f)
                .Prism([new(-0.32f, 0.1f), new(0.32f, 0.02f), new(0.3f, 0.2f), new(-0.25f, 0.26f)], 0.2f, nation.Armour, 0.03f);
            side.Ball(1.08f, 0.27f, 0.48f, 0.075f, 0.075f, 0.075f, Paints.Lamp, sides: 10);
        });
        m.Box(0.76f, 0, 0.38f, 0.62f, 0.56f, 0.34f, nation.Armour, 0.06f, 0.94f, 0.9f);
        m.Box(1.07f, 0, 0.42f, 0.04f, 0.4f, 0.24f, nation.ArmourDark, 0.02f);
        m.Box(0.3f, 0, 0.4f, 0.52f, 0.8f, 0.36f, nation.Armour, 0.04f);
        m.Box(0.28f, 0, 0.74f, 0.46f, 0.74f, 0.26f, Paints.Glass, 0.03f, 0.86f, 0.94f);
        m.Box(0.26f, 0, 0.98f, 0.5f, 0.78f, 0.09f, nation.Armour, 0.04f);
        nation.Emblem(m, 0.76f, 0, 0.72f, 0.17f);
    }

    /// <summary>The repair truck: a workshop with a green cross on its roof and a small crane.</summary>
    public static void Repair(Modeler m, Nation nation, int step)
    {
        Chassis(m, nation, step);
        m.Box(-0.55f, 0, 0.42f, 1.2f, 0.86f, 0.62f, Paints.White, 0.05f);
        m.Box(-0.55f, 0, 0.62f, 1.22f, 0.88f, 0.1f, nation.Signal, 0.02f);
        m.Box(-0.55f, 0, 1.03f, 0.5f, 0.17f, 0.03f, Paints.MedicGreen, 0.005f);
        m.Box(-0.55f, 0, 1.03f, 0.17f, 0.5f, 0.03f, Paints.MedicGreen, 0.005f);
        m.BothSides(side => side.Box(-0.55f, 0.435f, 0.76f, 0.5f, 0.03f, 0.18f, Paints.Glass, 0.01f));
        m.Rod(new(-1.02f, 0.28f, 1), new(-1.02f, 0.28f, 1.3f), 0.05f, Paints.Hazard);
        m.Beam(new(-1.02f, 0.28f, 1.28f), new(-1.5f, 0.1f, 1.45f), 0.06f, Paints.Hazard);
        m.Rod(new(-1.47f, 0.11f, 1.1f), new(-1.47f, 0.11f, 1.44f), 0.012f, Paints.Rubber, sides: 4);
    }

    public static void JammerHull(Modeler m, Nation nation, int step)
    {
        Chassis(m, nation, step);
        m.Box(-0.55f, 0, 0.42f, 1.2f, 0.84f, 0.46f, nation.Armour, 0.05f);
        foreach (var x in (ReadOnlySpan<float>)[-0.95f, -0.15f])
            m.BothSides(side => Coil(side.At(x, 0.26f, 0.86f)));
        m.Box(-1.17f, 0, 0.5f, 0.05f, 0.6f, 0.2f, nation.Signal, 0.01f);
        m.Socket("turret", -0.55f, 0, 0.88f);

        static void Coil(Modeler m)
        {
            m.Cylinder(0, 0, 0, 0.05f, 0.3f, Paints.PlainSteel, 0.01f, sides: 10);
            foreach (var z in (ReadOnlySpan<float>)[0.08f, 0.16f, 0.24f])
                m.Cylinder(0, 0, z, 0.085f, 0.035f, Paints.Brass, 0.01f, sides: 12);
            m.Ball(0, 0, 0.34f, 0.055f, 0.055f, 0.055f, Paints.Spark, sides: 10);
        }
    }

    /// <summary>The jammer truck, with the dish that stuns towers.</summary>
    public static void Jammer(Modeler m, Nation nation, float hum)
    {
        m.Cylinder(0, 0, 0, 0.17f, 0.14f, Paints.DarkSteel, 0.03f, sides: 16);
        var dish = m.At(0, 0, 0.38f, pitch: 18).At(0, 0, 0, pitch: -90);
        dish.Lathe(
            [new(0, 0), new(0.24f, 0.04f), new(0.44f, 0.17f), new(0.41f, 0.18f), new(0.22f, 0.07f), new(0.001f, 0.03f)],
            Paints.White,
            0.01f,
            24
        );
        dish.Lathe([new(0.41f, 0.15f), new(0.46f, 0.15f), new(0.46f, 0.2f), new(0.41f, 0.2f), new(0.41f, 0.15f)], nation.Signal, 0.01f, 24);
        dish.Rod(default, new(0, 0, 0.36f), 0.025f, Paints.DarkSteel, sides: 8);
        dish.Ball(0, 0, 0.38f, 0.06f + 0.03f * hum, 0.06f + 0.03f * hum, 0.06f + 0.03f * hum, Paints.Spark, sides: 12);
        m.Socket("muzzle", 0.45f, 0, 0.5f);
    }

    /// <summary>The airborne car: small, open and light enough for a parachute, which lies folded on its back.</summary>
    public static void AirborneCar(Modeler m, Nation nation, int step)
    {
        m.BothSides(side =>
        {
            foreach (var x in (ReadOnlySpan<float>)[0.5f, -0.5f])
                RunningGear.Wheel(side.At(x, 0.34f, 0.2f, pitch: step * 18), 0.2f, 0.14f, nation.ArmourDark);
            side.Ball(0.83f, 0.2f, 0.42f, 0.06f, 0.06f, 0.06f, Paints.Lamp, sides: 10);
            side.Box(0.5f, 0.33f, 0.42f, 0.44f, 0.16f, 0.04f, nation.Armour, 0.015f);
            side.Box(-0.5f, 0.33f, 0.42f, 0.44f, 0.16f, 0.04f, nation.Armour, 0.015f);
        });
        m.Box(0, 0, 0.22f, 1.6f, 0.5f, 0.18f, nation.Armour, 0.04f);
        m.Box(0.52f, 0, 0.38f, 0.56f, 0.5f, 0.17f, nation.Armour, 0.05f, 0.96f, 0.92f);
        m.At(0.22f, 0, 0.52f, pitch: -14).Box(0, 0, 0, 0.03f, 0.54f, 0.24f, Paints.Glass, 0.01f);
        foreach (var y in (ReadOnlySpan<float>)[-0.14f, 0.14f])
            m.Box(0.02f, y, 0.38f, 0.2f, 0.2f, 0.16f, Soldier.Leather, 0.03f);
        m.Box(-0.66f, 0, 0.38f, 0.34f, 0.56f, 0.24f, Paints.White, 0.08f);
        m.Box(-0.66f, 0, 0.42f, 0.36f, 0.1f, 0.22f, nation.Signal, 0.03f);
        nation.Emblem(m, 0.54f, 0, 0.555f, 0.15f);
        m.Socket("turret", -0.26f, 0, 0.4f);
    }

    public static void AirborneGun(Modeler m, Nation nation, float recoil)
    {
        m.Cylinder(0, 0, 0, 0.05f, 0.36f, Paints.DarkSteel, 0.01f, sides: 10);
        var gun = m.At(-0.05f * recoil, 0, 0.4f);
        gun.Box(0, 0, -0.05f, 0.36f, 0.1f, 0.12f, Paints.DarkSteel, 0.02f);
        gun.Rod(new(0.16f, 0, 0.02f), new(0.62f, 0, 0.02f), 0.04f, Paints.PlainSteel, sides: 10);
        m.Box(0.14f, 0, 0.3f, 0.03f, 0.34f, 0.26f, nation.Armour, 0.01f);
        m.Socket("muzzle", 0.66f, 0, 0.42f);
    }
}
