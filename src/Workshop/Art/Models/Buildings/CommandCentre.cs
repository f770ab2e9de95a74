using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// Seven by seven cells. It grows from a timber hut to a stone house, a concrete headquarters and a steel-clad fortress,
/// always with the hall in the middle, the tower on the left behind it and the flag in front.
/// </summary>
public static class CommandCentre
{
    public static void Build(Modeler m, Nation nation, int look)
    {
        if (look < 3)
            Kit.Patch(m, 7, 7, Paints.Earth);
        else
            Kit.Yard(m, 7, 7, Paints.Paving, 0.14f);
        switch (look)
        {
            case 1:
                TimberHut(m, nation);
                break;
            case 2:
                StoneHouse(m, nation);
                break;
            case 3:
                Headquarters(m, nation);
                break;
            case 4:
                Fortress(m, nation, 0);
                break;
            default:
                Fortress(m, nation, 0.9f);
                break;
        }
    }

    static void TimberHut(Modeler m, Nation nation)
    {
        // The hall is at the back; its gable faces the light
        var hall = m.At(-0.35f, 0.75f, 0.05f);
        hall.Box(0, 0, 0, 3.5f, 4.1f, 0.22f, Paints.Stone, 0.05f);
        hall.Box(0, 0, 0.2f, 3.2f, 3.8f, 1.35f, Paints.Timber, 0.04f);
        hall.At(0, 0, 1.5f).Prism([new(-1.6f, 0), new(1.6f, 0), new(0, 1.25f)], 3.76f, Paints.TimberAcross, 0.02f);
        Kit.Roof(hall, 0, 0, 1.45f, 4.1f, 4.5f, 1.5f, nation.Roof, Paints.Beam);
        foreach (var x in (ReadOnlySpan<float>)[-1.62f, 1.62f])
            hall.Box(x, -1.92f, 0.2f, 0.16f, 0.16f, 1.4f, Paints.Beam, 0.03f);
        Kit.Door(hall, 0, -1.91f, 0.23f, Paints.DarkTimber, 0.8f, 1f, Paints.Beam);
        Kit.Window(hall, -0.95f, -1.91f, 0.7f, lit: true);
        Kit.Window(hall, 0.95f, -1.91f, 0.7f, lit: true);
        nation.Emblem(hall.At(0, -1.9f, 2f, roll: 90), 0, 0, 0, 0.3f, 90);
        var side = hall.At(1.61f, 0, 0, 90);
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, 0, 1.2f])
            Kit.Window(side, x, 0, 0.7f, lit: x == 0);
        Kit.Chimney(hall, 0.9f, 1f, 2f, 1.25f, Paints.Brick);

        Kit.Tent(m.At(-2.2f, -1.8f, 0.05f), 1.5f, 1.8f);
        Kit.Tent(m.At(2.3f, 1.9f, 0.05f), 1.3f, 1.8f);
        m.SandbagWall(new(-1.35f, -2.85f), new(-0.1f, -2.85f), 4, Paints.Sandbag);
        m.SandbagWall(new(1f, -2.85f), new(2.9f, -2.85f), 4, Paints.Sandbag);
        m.SandbagWall(new(2.9f, -2.75f), new(2.9f, -1.3f), 4, Paints.Sandbag);
        Kit.Flak(m.At(2f, -2f, 0.05f, -35), nation);
        m.Socket("turret", 0.45f, -2.45f, 0.07f);
        Kit.Flag(m, -1.25f, -2.35f, 0.05f, 3f, nation, 1.25f);
        Kit.Mast(m, 2.6f, 3f, 0.05f, 3.6f, 0.42f);
        Kit.Crate(m, 2.45f, 0.2f, 0.05f, 0.6f, 12);
        Kit.Crate(m, 2.5f, -0.45f, 0.05f, 0.5f, -8);
        Kit.Crate(m, 2.45f, 0f, 0.63f, 0.42f, 30);
    }

    static void StoneHouse(Modeler m, Nation nation)
    {
        var hall = m.At(0, 0.65f, 0.05f);
        hall.Box(0, 0, 0, 4.2f, 4.4f, 0.3f, Paints.Stone, 0.06f);
        hall.Box(0, 0, 0.25f, 3.9f, 4.1f, 1.3f, Paints.Brick, 0.05f);
        hall.Box(0, 0, 1.5f, 4.05f, 4.25f, 0.14f, Paints.SmoothConcrete, 0.04f);
        hall.Box(0, 0, 1.6f, 3.8f, 4f, 1.05f, Paints.Plaster, 0.05f);
        hall.At(0, 0, 2.6f).Prism([new(-1.9f, 0), new(1.9f, 0), new(0, 1.35f)], 3.96f, Paints.Plaster, 0.02f);
        Kit.Roof(hall, 0, 0, 2.55f, 4.7f, 4.7f, 1.6f, nation.Roof);
        Kit.Door(hall, 0, -2.05f, 0.3f, nation.Signal, 0.85f, 1f);
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, 1.2f])
        {
            Kit.Window(hall, x, -2.05f, 0.7f, 0.5f, 0.5f, true);
            Kit.Window(hall, x, -2f, 1.9f, 0.5f, 0.5f);
        }
        Kit.Window(hall, 0, -2f, 1.9f, 0.5f, 0.5f, true);
        nation.Emblem(hall.At(0, -2f, 3.15f, roll: 90), 0, 0, 0, 0.34f, 90);
        var side = hall.At(1.95f, 0, 0, 90);
        foreach (var x in (ReadOnlySpan<float>)[-1.35f, 0, 1.35f])
        {
            Kit.Window(side, x, 0, 0.7f, 0.5f, 0.5f, x > 0);
            Kit.Window(side, x, 0.05f, 1.9f, 0.5f, 0.5f, x == 0);
        }
        Kit.Chimney(hall, 1.1f, 1.2f, 2.95f, 1.4f, Paints.Brick, 0.42f);

        // Signals tower on the left
        var tower = m.At(-2.4f, -0.75f, 0.05f);
        tower.Box(0, 0, 0, 1.55f, 1.55f, 0.3f, Paints.Stone, 0.05f);
        tower.Box(0, 0, 0.3f, 1.35f, 1.35f, 2.6f, Paints.Brick, 0.05f);
        tower.Box(0, 0, 2.85f, 1.75f, 1.75f, 0.16f, Paints.SmoothConcrete, 0.04f);
        foreach (var edge in (ReadOnlySpan<float>)[-1, 1])
        {
            tower.Box(edge * 0.78f, 0, 3f, 0.18f, 1.75f, 0.35f, Paints.Brick, 0.03f);
            tower.Box(0, edge * 0.78f, 3f, 1.75f, 0.18f, 0.35f, Paints.Brick, 0.03f);
        }
        Kit.Window(tower, 0, -0.68f, 1.5f, 0.4f, 0.7f, true);
        Kit.Window(tower.At(0.68f, 0, 0, 90), 0, 0, 1.5f, 0.4f, 0.7f);
        Kit.Dish(tower, 0, 0, 3f, 0.62f, -65);

        m.SandbagWall(new(-1.6f, -2.9f), new(-0.6f, -2.9f), 4, Paints.Sandbag);
        m.SandbagRing(2.1f, -2.1f, 0.82f, 4, Paints.Sandbag, -140, 290);
        Kit.Flak(m.At(2.1f, -2.1f, 0.05f, -40), nation);
        m.Socket("turret", 0.35f, -2.55f, 0.07f);
        Kit.Flag(m, -2.9f, -2.7f, 0.05f, 3.2f, nation, 1.35f);
        Kit.Mast(m, 2.75f, 2.7f, 0.05f, 4.4f, 0.42f);
        Kit.Crate(m, 2.65f, 0.2f, 0.05f, 0.6f, 8);
        Kit.Crate(m, 2.7f, 0.9f, 0.05f, 0.5f, -14);
        Kit.Drum(m, -1.55f, -2.2f, 0.05f, nation.Signal);
    }

    static void Headquarters(Modeler m, Nation nation)
    {
        var block = m.At(0, 0.35f, 0.1f);
        var armoured = nation.Signal.With(Patterns.Plates(0.7f));
        block.Box(0, 0, 0, 5.4f, 5.2f, 0.35f, Paints.Stone, 0.08f);
        block.Box(0, 0, 0.3f, 4.9f, 4.7f, 1.75f, Paints.Concrete, 0.14f, 0.92f, 0.92f);
        block.Box(0, 0, 2f, 4.9f, 4.7f, 0.26f, Paints.SmoothConcrete, 0.07f);
        block.Box(0, 0, 1.86f, 4.8f, 4.6f, 0.16f, nation.Signal, 0.04f);
        Buttresses(block, 2.45f, 2.35f, 1.85f, 4);
        Slits(block, 2.32f, 2.22f, 1.15f, 3);

        // The upper bunker with an armoured, painted roof
        block.Box(0.35f, 0.45f, 2.3f, 3.1f, 2.9f, 1.15f, Paints.Concrete, 0.1f, 0.94f, 0.94f);
        block.Box(0.35f, 0.45f, 3.4f, 3.5f, 3.3f, 0.24f, Paints.SmoothConcrete, 0.07f);
        block.Box(0.35f, 0.45f, 3.6f, 3.35f, 3.15f, 0.42f, armoured, 0.05f, 0.72f, 0.72f);
        nation.Emblem(block, 0.35f, 0.45f, 4.02f, 0.85f, 45);
        Slits(block.At(0.35f, 0.45f), 1.5f, 1.4f, 2.72f, 2, true);

        // Entrance behind a blast wall
        block.Box(0, -2.5f, 0.3f, 1.9f, 0.8f, 1.45f, Paints.SmoothConcrete, 0.08f);
        block.Box(0, -2.6f, 1.7f, 2.2f, 1.05f, 0.2f, nation.Signal, 0.05f);
        Kit.Door(block, 0, -2.9f, 0.32f, Paints.DarkSteel, 1f, 1f, Paints.Hazard);

        // On the terrace: flak, sandbags and a searchlight
        block.At(-1.75f, -1.45f, 2.32f).SandbagRing(0, 0, 0.62f, 2, Paints.Sandbag);
        Kit.Flak(block.At(-1.75f, -1.45f, 2.32f, -70, scale: 0.9f), nation);
        block.At(0, 0, 2.32f).SandbagWall(new(-0.9f, -2.1f), new(2.1f, -2.1f), 2, Paints.Sandbag);
        Kit.Searchlight(block, 1.9f, -1.55f, 2.32f, -45, 1.3f);
        block.Socket("turret", 0, -2.6f, 1.91f);

        var tower = m.At(-2.1f, 2.1f, 0.1f);
        tower.Cylinder(0, 0, 0, 0.95f, 3.9f, Paints.Concrete, 0.05f, 0.92f, 24);
        tower.Cylinder(0, 0, 3.85f, 1.1f, 0.24f, Paints.SmoothConcrete, 0.05f, 1, 24);
        tower.Cylinder(0, 0, 4.08f, 1.02f, 0.12f, nation.Signal, 0.05f, 1, 24);
        Kit.Dish(tower, 0, 0, 4.15f, 0.95f, -70);
        CamouflageNet(m.At(2.35f, 2.4f, 0.1f));
        Kit.Mast(block, 1.6f, 1.7f, 3.8f, 2.1f, 0.28f);
        Kit.Flag(m, -2.9f, -2.45f, 0.1f, 3.5f, nation, 1.45f);
        m.SandbagWall(new(-2.6f, -2.95f), new(-1.3f, -2.95f), 4, Paints.Sandbag);
        m.SandbagWall(new(1.3f, -2.95f), new(2.8f, -2.95f), 4, Paints.Sandbag);
    }

    /// <summary>The last two looks. The very last one is taller by a gilded storey.</summary>
    static void Fortress(Modeler m, Nation nation, float storey)
    {
        var armoured = nation.Signal.With(Patterns.Plates(0.7f));
        var block = m.At(0, 0, 0.1f);
        block.Box(0, 0, 0, 6f, 6f, 0.4f, Paints.Stone, 0.1f);
        block.Box(0, 0, 0.35f, 5.2f, 5.2f, 1.95f, Paints.Concrete, 0.16f, 0.93f, 0.93f);
        block.Box(0, 0, 2.22f, 5.2f, 5.2f, 0.16f, Paints.Gold, 0.05f);
        block.Box(0, 0, 2.36f, 5f, 5f, 0.26f, Paints.Steel, 0.06f);
        Buttresses(block, 2.6f, 2.6f, 2f, 3);
        block.Box(0, 0, 2.6f, 3.5f, 3.5f, 1.25f, Paints.Steel, 0.12f, 0.94f, 0.94f);
        Slits(block, 1.72f, 1.72f, 3f, 3, true);
        block.Box(0, 0, 3.8f, 3.75f, 3.75f, 0.16f, Paints.Gold, 0.05f);
        block.Box(0, 0, 3.94f, 3.6f, 3.6f, 0.55f, armoured, 0.05f, 0.66f, 0.66f);

        if (storey > 0)
        {
            block.Box(0, 0, 4.4f, 2.5f, 2.5f, storey, Paints.Steel, 0.1f, 0.95f, 0.95f);
            Slits(block, 1.24f, 1.24f, 4.65f, 2, true);
            block.Box(0, 0, 4.36f + storey, 2.75f, 2.75f, 0.16f, Paints.Gold, 0.05f);
        }

        // Eight-sided control tower
        var tower = block.At(0, 0, 4.45f + storey, 22.5f);
        tower.Lathe([new(0, 0), new(1.05f, 0), new(0.95f, 0.75f), new(0, 0.75f)], Paints.SmoothConcrete, 0.04f, 8);
        tower.Lathe([new(0, 0.75f), new(1.02f, 0.75f), new(1.16f, 1.2f), new(0, 1.2f)], Paints.LitGlass, 0.02f, 8);
        tower.Around(8, 1.1f, (post, _) => post.Beam(new(-0.08f, 0, 0.74f), new(0.06f, 0, 1.2f), 0.08f, Paints.DarkSteel));
        tower.Lathe([new(0, 1.18f), new(1.35f, 1.18f), new(1.35f, 1.32f), new(0, 1.32f)], Paints.Gold, 0.03f, 8);
        tower.Lathe([new(0, 1.3f), new(1.24f, 1.3f), new(0.7f, 1.62f), new(0, 1.62f)], armoured, 0.03f, 8);
        nation.Emblem(block, 0, 0, 6.08f + storey, 0.62f, 45);

        // Four corner bastions with guns
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
        {
            var bastion = block.At(x * 2.45f, y * 2.45f);
            bastion.Cylinder(0, 0, 0, 0.98f, 0.45f, Paints.Stone, 0.08f, 1, 24);
            bastion.Cylinder(0, 0, 0.4f, 0.88f, 2.2f, storey > 0 ? Paints.Steel : Paints.Concrete, 0.05f, 0.94f, 24);
            bastion.Cylinder(0, 0, 2.5f, 0.98f, 0.14f, Paints.Gold, 0.05f, 1, 24);
            bastion.Cylinder(0, 0, 2.62f, 0.94f, 0.28f, Paints.Steel, 0.05f, 1, 24);
            var yaw = (x, y) switch
            {
                (-1, -1) => -120,
                (1, -1) => -45,
                (1, 1) => 20,
                _ => 160,
            };
            if (storey > 0)
                Tanks.HeavyTurret(bastion.At(0, 0, 2.9f, yaw, scale: 1.15f), nation, 0);
            else
                Weapons.QuickFiring(bastion.At(0, 0, 2.9f, yaw, scale: 1.25f), nation, 0);
        }

        block.Box(0, -2.62f, 0.35f, 2f, 0.75f, 1.75f, Paints.Steel, 0.08f);
        block.Box(0, -2.7f, 2.05f, 2.3f, 1f, 0.2f, Paints.Gold, 0.05f);
        Kit.Door(block, 0, -3f, 0.37f, nation.Signal, 1.15f, 1.25f, Paints.Gold);
        Slits(block, 2.52f, 2.52f, 1.25f, 2);
        block.Socket("turret", 0, -2.7f, 2.26f);
        Kit.Flag(block, -1.55f, -1.55f, 3.9f, 2.5f + storey, nation, 1.3f);
        Kit.Dish(block, 1.45f, 1.45f, 3.9f, 0.8f, -60);
        Kit.Mast(block, -1.5f, 1.5f, 3.9f, 2.9f, 0.3f);
    }

    /// <summary>Sloping concrete ribs along the two visible sides of a block.</summary>
    static void Buttresses(Modeler m, float halfX, float halfY, float height, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var t = (i + 0.5f) / count * 2 - 1;
            if (MathF.Abs(t) > 0.4f)
                m.At(t * halfX * 1.02f, -halfY, 0.3f)
                    .Box(0, 0, 0, 0.34f, 0.5f, height - 0.3f, Paints.SmoothConcrete, 0.05f, 1, 0.4f, 0, 0.12f);
            m.At(halfX, t * halfY * 1.02f, 0.3f).Box(0, 0, 0, 0.5f, 0.34f, height - 0.3f, Paints.SmoothConcrete, 0.05f, 0.4f, 1, -0.12f);
        }
    }

    /// <summary>Rows of firing slits on the two visible sides.</summary>
    static void Slits(Modeler m, float halfX, float halfY, float z, int count, bool lit = false)
    {
        for (var i = 0; i < count; i++)
        {
            var t = count == 1 ? 0 : (i / (count - 1f) * 2 - 1) * 0.62f;
            Kit.Slit(m.At(t * halfX, -halfY, z), lit);
            Kit.Slit(m.At(halfX, t * halfY, z, 90), lit && i % 2 == 0);
        }
    }

    public static void CamouflageNet(Modeler m)
    {
        foreach (var (x, y) in ((float, float)[])[(-0.7f, -0.8f), (0.7f, -0.8f), (0.7f, 0.8f), (-0.7f, 0.8f)])
            m.Rod(new(x, y, 0), new(x, y, 1.25f), 0.04f, Paints.Beam);
        var net = Material.Of("7f8a45", 0.02f).With(Patterns.Camouflage("5a6334", "b09a5c", 0.5f));
        m.Sheet(
            16,
            16,
            (u, v) =>
            {
                float x = u * 2 - 1;
                float y = v * 2 - 1;
                float edge = MathF.Max(MathF.Abs(x), MathF.Abs(y));
                return new(
                    x * 0.95f,
                    y * 1.05f,
                    1.3f - 0.16f * Trig.Cos(x * 3.1f) * Trig.Cos(y * 3.1f) - 0.45f * MathF.Max(0, edge - 0.75f)
                );
            },
            net
        );
        Kit.Crate(m, 0.2f, -0.3f, 0, 0.5f, 10);
        Kit.Drum(m, 0.45f, 0.3f, 0, Paints.Hazard);
    }
}
