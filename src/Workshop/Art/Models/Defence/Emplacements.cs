using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The emplacements for guns. The gun itself turns on the socket "turret" and is a separate picture.</summary>
public static class Emplacements
{
    /// <summary>Two by two cells: from a ring of sandbags to a steel drum.</summary>
    public static void Pit(Modeler m, int look)
    {
        if (look < 3)
            Kit.Patch(m, 2, 2, Paints.Earth, 0.06f);
        else
            m.Cylinder(0, 0, 0, 0.94f, 0.1f, Paints.Stone, 0.04f, 1, 28);
        if (look < 4)
            m.SandbagRing(0, 0, 0.76f, 1 + look, Paints.Sandbag);
        else
        {
            m.Lathe(
                [new(0.62f, 0.05f), new(0.9f, 0.05f), new(0.84f, 0.42f), new(0.66f, 0.42f), new(0.62f, 0.05f)],
                look == 4 ? Paints.Concrete : Paints.Steel,
                0.04f,
                28
            );
            m.Lathe(
                [new(0.64f, 0.4f), new(0.87f, 0.4f), new(0.87f, 0.5f), new(0.64f, 0.5f), new(0.64f, 0.4f)],
                look == 4 ? Paints.SmoothConcrete : Paints.Gold,
                0.02f,
                28
            );
            m.SandbagRing(0, 0, 0.98f, 1, Paints.Sandbag, 195, 150);
        }
        m.Cylinder(0, 0, 0.05f, 0.6f, 0.37f, look < 2 ? Paints.Timber : Paints.SmoothConcrete, 0.04f, 0.95f, 28);
        m.Cylinder(0, 0, 0.42f, 0.46f, 0.07f, Paints.DarkSteel, 0.02f, 1, 28);
        m.Socket("turret", 0, 0, 0.49f);
    }

    /// <summary>Three by three cells: thick concrete, later plated and gilded.</summary>
    public static void Fortress(Modeler m, int look)
    {
        Kit.Yard(m, 3, 3, Paints.Paving, 0.08f);
        var (wall, rim) = look < 4 ? (Paints.Concrete, Paints.SmoothConcrete) : (Paints.Steel, look == 4 ? Paints.DarkSteel : Paints.Gold);
        m.At(0, 0, 0, 22.5f).Lathe([new(0, 0.05f), new(1.32f, 0.05f), new(1.16f, 0.62f), new(0, 0.62f)], wall, 0.06f, 8);
        m.At(0, 0, 0, 22.5f).Lathe([new(0, 0.6f), new(1.2f, 0.6f), new(1.2f, 0.74f), new(0, 0.74f)], rim, 0.03f, 8);
        foreach (var yaw in (ReadOnlySpan<float>)[0, 45, 90])
            Kit.Slit(m.At(0, 0, 0, yaw).At(0, -1.16f, 0.2f), look > 3);
        m.Cylinder(0, 0, 0.72f, 0.85f, 0.1f, Paints.DarkSteel, 0.02f, 1, 32);
        if (look > 2)
        {
            m.SandbagWall(new(-1.3f, -1.32f), new(-0.3f, -1.32f), 2, Paints.Sandbag);
            m.SandbagWall(new(1.32f, 0.3f), new(1.32f, 1.3f), 2, Paints.Sandbag);
        }
        m.Socket("turret", 0, 0, 0.82f);
    }

    /// <summary>Two by two cells: a tank sunk into the ground up to its turret ring.</summary>
    public static void DugIn(Modeler m, Nation nation, int look)
    {
        Kit.Patch(m, 2, 2, Paints.Earth, 0.1f);
        m.At(0, 0.05f, 0.1f, -90).Box(0, 0, 0, 1.55f, 1.15f, 0.24f, nation.Armour, 0.05f, 0.94f, 0.9f);
        m.At(0, -0.78f, 0.12f, -90, pitch: -30).Box(0, 0, 0, 0.3f, 1, 0.1f, nation.Armour, 0.03f);
        m.SandbagRing(0, 0, 0.88f, 1 + look / 2, Paints.Sandbag, -165, 330);
        if (look > 2)
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                m.Box(side * 0.72f, 0, 0.08f, 0.16f, 1.3f, 0.34f, look < 5 ? Paints.Concrete : Paints.Gold, 0.05f);
        m.Cylinder(0, 0.05f, 0.33f, 0.48f, 0.05f, nation.ArmourDark, 0.02f, 1, 28);
        m.Socket("turret", 0, 0.05f, 0.38f);
    }

    /// <summary>Two by two cells: a ditch behind bags, later with planks and a roof at its back.</summary>
    public static void Trench(Modeler m, Nation nation, int look)
    {
        Kit.Patch(m, 2, 2, Paints.Earth, 0.06f);
        m.Box(0, 0, 0.04f, 1.35f, 1.05f, 0.04f, look < 3 ? Paints.DarkBeam : Paints.Timber, 0.01f);
        var rows = 2 + look / 2;
        m.SandbagWall(new(-0.85f, -0.72f), new(0.85f, -0.72f), rows, Paints.Sandbag);
        m.SandbagWall(new(0.86f, -0.6f), new(0.86f, 0.5f), rows, Paints.Sandbag);
        m.SandbagWall(new(-0.86f, -0.6f), new(-0.86f, 0.5f), rows, Paints.Sandbag);
        if (look > 1)
            m.SandbagWall(new(-0.85f, 0.75f), new(0.85f, 0.75f), rows - 1, Paints.Sandbag);
        if (look > 2)
        {
            foreach (var x in (ReadOnlySpan<float>)[-0.75f, 0.75f])
                m.Box(x, 0.62f, 0, 0.1f, 0.1f, 1.15f, Finish.Post(look), 0.02f);
            m.At(0, 0.66f, 1.12f, roll: 18).Box(0, 0, 0, 1.8f, 0.6f, 0.08f, look < 4 ? Paints.DarkTimber : Paints.Tin, 0.02f);
        }
        if (look > 3)
            m.Box(0, -0.92f, 0.02f, 1.7f, 0.16f, 0.45f, look == 4 ? Paints.Concrete : Paints.Steel, 0.04f);
        if (look == 5)
            m.Box(0, -0.92f, 0.45f, 1.75f, 0.2f, 0.06f, Paints.Gold, 0.02f);
        Kit.Flag(m, -0.8f, 0.72f, 0.05f, 1.5f, nation, 0.55f);
        m.Socket("turret", 0, -0.05f, 0.08f);
    }

    /// <summary>Two by two cells: a low round bunker with its fuel beside it.</summary>
    public static void FlameBunker(Modeler m, int look)
    {
        if (look < 3)
            Kit.Patch(m, 2, 2, Paints.Earth, 0.06f);
        else
            m.Cylinder(0, 0, 0, 0.96f, 0.1f, Paints.Stone, 0.04f, 1, 28);
        var wall = look switch
        {
            1 => Paints.Timber,
            2 => Paints.Brick,
            < 5 => Paints.Concrete,
            _ => Paints.Steel,
        };
        m.Cylinder(0, 0, 0.04f, 0.78f, 0.5f, wall, 0.06f, 0.92f, 28);
        m.Cylinder(
            0,
            0,
            0.52f,
            0.78f,
            0.1f,
            look == 5 ? Paints.Gold
                : look > 2 ? Paints.SmoothConcrete
                : Paints.Beam,
            0.03f,
            1,
            28
        );
        m.SandbagRing(0, 0, 0.92f, look < 3 ? 2 : 1, Paints.Sandbag, 200, 120);
        foreach (var (x, y) in ((float, float)[])[(0.72f, 0.66f), (0.42f, 0.86f)])
            Kit.Drum(m, x, y, 0.05f, Goods.Gas, 1 + 0.06f * look);
        m.Cylinder(0, 0, 0.6f, 0.5f, 0.05f, Paints.DarkSteel, 0.02f, 1, 28);
        m.Socket("turret", 0, 0, 0.65f);
    }
}
