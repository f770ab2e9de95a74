using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The tools and weapons that people hold. They lie along +x, with the right hand at their origin.</summary>
static class Tools
{
    public static void Rifle(Modeler m, Nation nation)
    {
        m.Rod(new(-0.16f, 0, -0.04f), new(0.3f, 0, 0), 0.05f, Paints.DarkBeam, sides: 8);
        m.Rod(new(0.2f, 0, 0.01f), new(0.66f, 0, 0.01f), 0.032f, Paints.DarkSteel, sides: 6);
        m.Socket("muzzle", 0.68f, 0, 0.01f);
    }

    public static void MachineGun(Modeler m, Nation nation)
    {
        m.Box(0.06f, 0, -0.06f, 0.44f, 0.11f, 0.14f, Paints.DarkSteel, 0.03f);
        m.Rod(new(-0.32f, 0, -0.04f), new(-0.1f, 0, 0), 0.065f, Paints.DarkBeam, sides: 8);
        m.Rod(new(0.24f, 0, 0.02f), new(0.68f, 0, 0.02f), 0.062f, Paints.PlainSteel, sides: 10);
        m.Rod(new(0.66f, 0, 0.02f), new(0.86f, 0, 0.02f), 0.04f, Paints.DarkSteel, sides: 8);
        m.At(0.12f, 0.06f, -0.04f, roll: -90).Cylinder(0, 0, 0, 0.13f, 0.11f, Paints.Brass, 0.03f, 1, 14);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Rod(new(0.62f, side * 0.03f, 0), new(0.5f, side * 0.12f, -0.2f), 0.018f, Paints.DarkSteel, sides: 5);
        m.Socket("muzzle", 0.88f, 0, 0.02f);
    }

    public static void RocketTube(Modeler m, Nation nation)
    {
        m.Rod(new(-0.42f, 0, 0.1f), new(0.5f, 0, 0.1f), 0.085f, nation.Armour, sides: 14);
        m.Rod(new(-0.54f, 0, 0.1f), new(-0.4f, 0, 0.1f), 0.13f, Paints.DarkSteel, 0.7f, 14);
        m.Rod(new(0.44f, 0, 0.1f), new(0.54f, 0, 0.1f), 0.11f, nation.Signal, sides: 14);
        m.Rod(new(0.52f, 0, 0.1f), new(0.72f, 0, 0.1f), 0.09f, Paints.Red, 0.15f, 12);
        m.Rod(new(0, 0, 0.04f), new(0, 0, -0.08f), 0.03f, Paints.DarkBeam, sides: 6);
        m.Box(0.14f, 0.1f, 0.12f, 0.1f, 0.07f, 0.12f, Paints.DarkSteel, 0.02f);
        m.Socket("muzzle", 0.74f, 0, 0.1f);
    }

    public static void Lance(Modeler m, Nation nation)
    {
        m.Rod(new(-0.14f, 0, 0), new(0.56f, 0, 0), 0.038f, Paints.DarkSteel, sides: 8);
        m.Rod(new(0.05f, 0, 0), new(0.34f, 0, 0), 0.06f, Goods.Gas, sides: 10);
        m.Rod(new(0.54f, 0, 0), new(0.68f, 0, 0), 0.07f, Paints.PlainSteel, 1.15f, 10);
        m.Ball(0.72f, 0, 0, 0.06f, 0.05f, 0.05f, Paints.Ember, sides: 8);
        m.Socket("muzzle", 0.74f, 0, 0);
    }

    public static void LongRifle(Modeler m, Nation nation)
    {
        m.Rod(new(-0.22f, 0, -0.04f), new(0.42f, 0, 0), 0.045f, Paints.DarkBeam, sides: 8);
        m.Rod(new(0.3f, 0, 0.01f), new(0.98f, 0, 0.01f), 0.026f, Paints.DarkSteel, sides: 6);
        m.Rod(new(0.02f, 0, 0.085f), new(0.3f, 0, 0.085f), 0.04f, Paints.DarkSteel, sides: 10);
        m.Rod(new(0.92f, 0, 0.01f), new(1.04f, 0, 0.01f), 0.04f, Paints.DarkSteel, sides: 8);
        m.Rod(new(0.5f, 0, 0.005f), new(0.6f, 0, 0.005f), 0.042f, Paints.Canvas, sides: 8);
        m.Socket("muzzle", 1.06f, 0, 0.01f);
    }

    public static void Wrench(Modeler m, Nation nation)
    {
        m.Rod(new(-0.12f, 0, 0), new(0.36f, 0, 0), 0.038f, Paints.PlainSteel, sides: 8);
        m.Box(0.4f, 0, -0.05f, 0.12f, 0.2f, 0.1f, Paints.PlainSteel, 0.03f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Box(0.49f, side * 0.075f, -0.05f, 0.13f, 0.06f, 0.1f, Paints.PlainSteel, 0.02f);
        m.Socket("muzzle", 0.55f, 0, 0);
    }

    /// <summary>A medic's chest: white with a green cross, like everything that medics carry.</summary>
    public static void AidChest(Modeler m, Nation nation)
    {
        m.Box(0.04f, -0.03f, -0.23f, 0.3f, 0.13f, 0.22f, Paints.White, 0.03f);
        m.Box(0.04f, -0.1f, -0.16f, 0.14f, 0.02f, 0.05f, Paints.MedicGreen, 0.005f);
        m.Box(0.04f, -0.1f, -0.205f, 0.05f, 0.02f, 0.14f, Paints.MedicGreen, 0.005f);
        m.Socket("muzzle", 0.3f, 0, 0);
    }

    public static void Toolbox(Modeler hand, Nation nation)
    {
        hand.Box(0, 0.02f, -0.24f, 0.34f, 0.15f, 0.17f, Paints.Red, 0.03f);
        hand.Rod(new(-0.1f, 0.02f, -0.02f), new(0.1f, 0.02f, -0.02f), 0.02f, Paints.DarkSteel, sides: 6);
    }

    public static void Grenade(Modeler m, Nation nation)
    {
        SpareGrenade(m, nation);
        m.Socket("muzzle", 0.3f, 0, 0);
    }

    /// <summary>The grenade in the other hand, which isn't thrown.</summary>
    public static void SpareGrenade(Modeler m, Nation nation)
    {
        m.Rod(new(-0.05f, 0, 0), new(0.14f, 0, 0), 0.03f, Paints.Beam, sides: 8);
        m.Rod(new(0.12f, 0, 0), new(0.27f, 0, 0), 0.065f, nation.ArmourDark, sides: 10);
        m.Rod(new(0.17f, 0, 0), new(0.2f, 0, 0), 0.07f, Paints.Red, sides: 10);
    }

    /// <summary>A short rifle with its magazine below.</summary>
    public static void Carbine(Modeler m, Nation nation)
    {
        m.Rod(new(-0.2f, 0, -0.05f), new(-0.02f, 0, 0), 0.04f, Paints.DarkBeam, sides: 8);
        m.Box(0.1f, 0, -0.04f, 0.34f, 0.08f, 0.1f, Paints.DarkSteel, 0.02f);
        m.Box(0.14f, 0, -0.22f, 0.06f, 0.05f, 0.2f, Paints.DarkSteel, 0.01f);
        m.Rod(new(0.24f, 0, 0.02f), new(0.5f, 0, 0.02f), 0.032f, Paints.PlainSteel, sides: 8);
        m.Socket("muzzle", 0.53f, 0, 0.02f);
    }

    /// <summary>A mine detector: a long pole with a ring.</summary>
    public static void Detector(Modeler m, Nation nation)
    {
        m.Rod(new(-0.25f, 0, 0), new(0.72f, 0, 0), 0.028f, Paints.PlainSteel, sides: 8);
        m.Box(-0.2f, 0, -0.02f, 0.16f, 0.12f, 0.12f, Paints.Hazard, 0.02f);
        m.At(0.82f, 0, 0, pitch: 32)
            .Lathe(
                [new(0.11f, -0.02f), new(0.19f, -0.02f), new(0.19f, 0.03f), new(0.11f, 0.03f), new(0.11f, -0.02f)],
                Paints.Hazard,
                0.01f,
                18
            );
        m.Socket("muzzle", 0.85f, 0, 0);
    }

    /// <summary>A mortar, which is carried on the shoulder and fired from the ground.</summary>
    public static void MortarTube(Modeler m, Nation nation)
    {
        m.Rod(new(-0.1f, 0, 0), new(0.78f, 0, 0), 0.085f, nation.Armour, 0.95f, 14);
        m.Rod(new(-0.16f, 0, 0), new(-0.08f, 0, 0), 0.14f, Paints.DarkSteel, 1, 12);
        m.Rod(new(0.74f, 0, 0), new(0.81f, 0, 0), 0.1f, Paints.DarkSteel, 1, 14);
        m.Rod(new(0.3f, 0, 0), new(0.4f, 0, 0), 0.095f, nation.Signal, 1, 14);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Rod(new(0.5f, 0, 0), new(0.2f, side * 0.16f, -0.36f), 0.022f, Paints.DarkSteel, sides: 6);
        m.Socket("muzzle", 0.84f, 0, 0);
    }
}
