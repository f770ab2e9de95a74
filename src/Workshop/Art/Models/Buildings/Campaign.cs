using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Buildings that only exist on campaign fields, to be destroyed there.</summary>
public static class Campaign
{
    /// <summary>Four by four cells.</summary>
    public static void RadarStation(Modeler m, Nation nation)
    {
        Finish.Ground(m, 4, 4, 4);
        var house = m.At(0, 0.3f, 0.06f);
        house.Box(0, 0, 0, 2.7f, 2.5f, 0.22f, Paints.Stone, 0.05f);
        house.Box(0, 0, 0.15f, 2.5f, 2.3f, 1, Paints.Concrete, 0.08f, 0.95f, 0.95f);
        house.Box(0, 0, 1.1f, 2.7f, 2.5f, 0.18f, nation.Signal, 0.05f);
        house.Cylinder(0, 0, 1.25f, 0.7f, 0.75f, Paints.SmoothConcrete, 0.05f, 0.85f, 24);
        Kit.Dish(house, 0, 0, 1.95f, 1.35f, -68);
        Kit.Door(house, 0, -1.14f, 0.17f, Paints.DarkSteel, 0.6f, 0.7f, Paints.Hazard);
        foreach (var x in (ReadOnlySpan<float>)[-0.8f, 0.8f])
            Kit.Slit(house.At(x, -1.12f, 0.55f), true);
        foreach (var y in (ReadOnlySpan<float>)[-0.6f, 0.6f])
            Kit.Slit(house.At(1.22f, y, 0.55f, 90), true);
        Kit.Mast(m, -1.55f, 1.5f, 0.06f, 3.6f, 0.32f);
        Kit.Mast(m, 1.6f, 1.6f, 0.06f, 3, 0.3f);
        m.SandbagWall(new(-1.7f, -1.7f), new(-0.4f, -1.7f), 3, Paints.Sandbag);
        m.SandbagWall(new(0.6f, -1.7f), new(1.7f, -1.7f), 3, Paints.Sandbag);
        Kit.Drum(m, 1.55f, -1.2f, 0.07f, nation.Signal);
    }

    /// <summary>Three by three cells of drums and tanks behind earth walls.</summary>
    public static void FuelDump(Modeler m)
    {
        Kit.Patch(m, 3, 3, Paints.Earth);
        Kit.LyingTank(m, -0.1f, 0.8f, 0.06f, 0.36f, 2.1f, Goods.Gas);
        var dice = new Dice(4);
        for (var i = 0; i < 14; i++)
            Kit.Drum(
                m,
                -0.95f + i % 5 * 0.46f + dice.Between(-0.04f, 0.04f),
                0.02f - i / 5 * 0.46f,
                0.06f,
                i % 4 == 1 ? Paints.Hazard : Goods.Gas
            );
        foreach (var (x, y) in ((float, float)[])[(-0.72f, -0.2f), (-0.26f, -0.2f), (0.2f, -0.2f), (-0.5f, -0.62f)])
            Kit.Drum(m, x, y, 0.56f, Goods.Gas);
        m.SandbagWall(new(1.28f, 1.2f), new(1.28f, -1.1f), 3, Paints.Sandbag);
        m.SandbagWall(new(-1.2f, -1.3f), new(0.6f, -1.3f), 2, Paints.Sandbag);
    }

    /// <summary>Three by three cells of shells and boxes under a net.</summary>
    public static void AmmunitionDump(Modeler m)
    {
        Kit.Patch(m, 3, 3, Paints.Earth);
        var green = Material.Of("6d7440", 0.15f).With(Patterns.Planks(0.16f));
        foreach (
            var (x, y, z, size) in ((float, float, float, float)[])
                [
                    (-0.85f, 0.75f, 0, 0.6f),
                    (-0.2f, 0.8f, 0, 0.6f),
                    (-0.55f, 0.75f, 0.6f, 0.5f),
                    (0.5f, 0.85f, 0, 0.55f),
                    (-0.95f, 0.05f, 0, 0.5f),
                    (-0.4f, 0.1f, 0, 0.45f),
                ]
        )
            Kit.Crate(m, x, y, 0.06f + z, size, x * 22, green);
        for (var layer = 0; layer < 3; layer++)
        for (var i = 0; i < 5 - layer; i++)
        {
            var shell = m.At(0.15f + (i + layer * 0.5f) * 0.22f, -0.35f, 0.17f + layer * 0.18f, roll: 90);
            shell.Lathe([new(0, 0), new(0.1f, 0), new(0.1f, 0.5f), new(0.06f, 0.72f), new(0, 0.82f)], Paints.Gold, 0.01f, 12);
            shell.Cylinder(0, 0, 0.42f, 0.104f, 0.06f, Paints.Red, 0.01f, sides: 12);
        }
        CommandCentre.CamouflageNet(m.At(-0.45f, 0.5f, 0.06f, scale: 1.08f));
        m.SandbagWall(new(-1.25f, -1.25f), new(1.1f, -1.25f), 3, Paints.Sandbag);
        m.SandbagWall(new(1.3f, -1.1f), new(1.3f, 0.8f), 3, Paints.Sandbag);
    }
}
