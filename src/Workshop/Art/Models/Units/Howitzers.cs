using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Guns on wheels with trails behind them. They aim by turning as a whole, even in a gun pit.</summary>
public static class Howitzers
{
    public static void Field(Modeler m, Nation nation, float recoil)
    {
        FieldCarriage(m, nation, 0);
        FieldGun(m.At(0.05f, 0, 0.6f), nation, recoil);
    }

    public static void FieldCarriage(Modeler m, Nation nation, int step)
    {
        m.BothSides(side =>
        {
            RunningGear.Wheel(side.At(0.1f, 0.42f, 0.3f, pitch: step * 18), 0.3f, 0.13f, nation.Armour);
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
        m.Socket("turret", 0.05f, 0, 0.6f);
    }

    public static void FieldGun(Modeler m, Nation nation, float recoil)
    {
        var cradle = m.At(0, 0, 0, pitch: 20);
        cradle.Box(0.15f, 0, -0.1f, 0.85f, 0.17f, 0.1f, nation.ArmourDark, 0.03f);
        cradle.Box(-0.26f, 0, -0.05f, 0.24f, 0.22f, 0.2f, Paints.DarkSteel, 0.04f);
        var barrel = cradle.At(-0.32f * recoil, 0);
        barrel.Rod(new(-0.2f, 0, 0.05f), new(1.05f, 0, 0.05f), 0.095f, Paints.PlainSteel, 0.8f, 14);
        barrel.Rod(new(0.98f, 0, 0.05f), new(1.2f, 0, 0.05f), 0.12f, Paints.DarkSteel, 1, 14);
        cradle.Socket("muzzle", 1.24f, 0, 0.05f);
    }

    /// <summary>The heavy howitzer: four wheels and a barrel as thick as a tree.</summary>
    public static void HeavyCarriage(Modeler m, Nation nation, int step)
    {
        FieldCarriage(m.At(0, 0, 0, scale: 1.22f), nation, step);
        m.BothSides(side =>
        {
            RunningGear.Wheel(side.At(-0.62f, 0.5f, 0.3f, pitch: step * 18), 0.3f, 0.16f, nation.Armour);
            side.Box(-0.25f, 0.3f, 0.42f, 0.7f, 0.12f, 0.12f, nation.ArmourDark, 0.03f);
        });
        m.Socket("turret", -0.02f, 0, 0.74f);
    }

    public static void HeavyGun(Modeler m, Nation nation, float recoil)
    {
        var cradle = m.At(0, 0, 0, pitch: 27);
        cradle.Box(0.25f, 0, -0.15f, 1.25f, 0.26f, 0.15f, nation.ArmourDark, 0.04f);
        cradle.Box(-0.36f, 0, -0.08f, 0.34f, 0.34f, 0.32f, Paints.DarkSteel, 0.06f);
        var barrel = cradle.At(-0.42f * recoil, 0);
        barrel.Rod(new(-0.25f, 0, 0.08f), new(1.45f, 0, 0.08f), 0.15f, Paints.PlainSteel, 0.76f, 16);
        barrel.Rod(new(0.45f, 0, 0.08f), new(0.6f, 0, 0.08f), 0.16f, nation.Signal, 1, 16);
        barrel.Rod(new(1.38f, 0, 0.08f), new(1.64f, 0, 0.08f), 0.165f, Paints.DarkSteel, 1, 16);
        cradle.Socket("muzzle", 1.7f, 0, 0.08f);
    }
}
