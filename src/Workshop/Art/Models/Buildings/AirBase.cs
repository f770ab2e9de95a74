using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// Everything beside the runway. Cells are given in the game's order: the first number is along its x axis, which is y here.
/// </summary>
public static class AirBase
{
    /// <summary>Five by five cells: the control tower, and a plane that is ready.</summary>
    public static void Airfield(Modeler m, Nation nation)
    {
        Kit.Yard(m, 5, 5, Paints.Paving, 0.08f);
        var tower = m.At(-1.4f, 1.4f, 0.08f);
        tower.Box(0, 0, 0, 1.7f, 1.7f, 0.9f, Paints.Plaster, 0.05f);
        tower.Box(0, 0, 0.85f, 1.85f, 1.85f, 0.14f, nation.Signal, 0.04f);
        tower.Box(0, 0, 0.95f, 1, 1, 1.35f, Paints.Plaster, 0.05f, 0.9f, 0.9f);
        var cabin = tower.At(0, 0, 2.25f, 22.5f);
        cabin.Lathe([new(0, 0), new(0.78f, 0), new(0.88f, 0.42f), new(0, 0.42f)], Paints.LitGlass, 0.02f, 8);
        cabin.Around(8, 0.82f, (post, _) => post.Beam(new(-0.05f, 0, 0), new(0.05f, 0, 0.42f), 0.06f, Paints.White));
        cabin.Lathe([new(0, 0.4f), new(1, 0.4f), new(1, 0.5f), new(0.5f, 0.66f), new(0, 0.66f)], nation.Signal, 0.03f, 8);
        Kit.Mast(tower, 0, 0, 2.9f, 1.1f, 0.18f);
        Kit.Door(tower, 0, -0.86f, 0.02f, nation.Signal, 0.45f, 0.62f);
        Planes.Fighter(m.At(0.75f, -0.85f, 0.62f, -60, 8), nation, 0);
        Wheels(m.At(0.75f, -0.85f, 0.08f, -60));
        foreach (var (x, y) in ((float, float)[])[(1.9f, 1.6f), (1.45f, 1.9f), (1.95f, 2.05f)])
            Kit.Drum(m, x, y, 0.08f, Goods.Gas);
        // A windsock
        m.Rod(new(-2.1f, -2, 0.08f), new(-2.1f, -2, 2.1f), 0.03f, Paints.White, sides: 8);
        var stripes = Paints.Red.With(Patterns.Stripes("f4f0e2", 19, 99));
        m.Moving(
            8,
            1.6f,
            (sleeve, round) =>
                sleeve
                    .At(-2.1f, -2, 2, 45 + 9 * Trig.Cos(round * MathF.Tau), -12 + 6 * Trig.Sin(round * MathF.Tau))
                    .At(0, 0, 0, pitch: -90)
                    .Lathe([new(0.13f, 0), new(0.06f, 0.75f), new(0.05f, 0.75f), new(0.12f, 0)], stripes, 0.005f, 14)
        );
    }

    /// <summary>Four by three cells: a painted place for one transport plane.</summary>
    public static void PlaneStand(Modeler m, Nation nation)
    {
        Kit.Yard(m, 3, 4, Paints.Paving, 0.08f);
        m.Box(0, 0, 0.05f, 0.12f, 3.2f, 0.04f, Paints.Hazard, 0.005f);
        Planes.Transport(m.At(0, 0.1f, 0.72f, -90, 7, scale: 0.78f), nation, 0);
        Wheels(m.At(0, -0.3f, 0.08f, -90));
        Kit.Drum(m, 1.15f, 1.5f, 0.08f, nation.Signal, 0.8f);
        Kit.Crate(m, -1.15f, -1.6f, 0.08f, 0.4f, 12);
    }

    static void Wheels(Modeler m)
    {
        m.BothSides(side =>
        {
            side.Rod(new(0.3f, 0.42f, 0.5f), new(0.36f, 0.42f, 0.14f), 0.035f, Paints.PlainSteel, sides: 8);
            side.At(0.36f, 0.38f, 0.14f, roll: -90).Cylinder(0, 0, 0, 0.14f, 0.09f, Paints.Rubber, 0.03f, sides: 16);
        });
    }

    /// <summary>Five by four cells: a great arch with its doors open.</summary>
    public static void Hangar(Modeler m, Nation nation)
    {
        Kit.Yard(m, 4, 5, Paints.Paving, 0.08f);
        var tin = (nation.Armour with { Gloss = 0.3f, Pattern = null })
            .With(Patterns.Corrugated(0.24f, turned: true))
            .With(Patterns.Stained("8c6a3f", 0.3f, 0.9f));
        var hall = m.At(0, 0.45f, 0.08f);
        hall.HalfBarrel(0, 0, 0, 1.72f, 3.8f, tin, 0.04f, 1.05f);
        foreach (var y in (ReadOnlySpan<float>)[-1.88f, -0.6f, 0.65f, 1.88f])
            hall.HalfBarrel(0, y, 0, 1.78f, 0.14f, y < -1.5f ? Paints.White : nation.ArmourDark, 0.03f, 1.05f);
        hall.HalfBarrel(0, -1.94f, 0, 1.58f, 0.1f, Paints.Rubber, 0.02f, 1.05f);
        hall.HalfBarrel(0, -1.98f, 1.15f, 0.92f, 0.1f, nation.Signal, 0.02f, 0.6f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            hall.Box(side * 1.32f, -2.02f, 0, 0.62f, 0.1f, 0.95f, Paints.Steel, 0.03f);
        Planes.Fighter(m.At(0, -1.55f, 0.6f, -90, 8, scale: 0.85f), nation, 0);
        nation.Emblem(hall.At(1.15f, 0, 1.34f, pitch: -42), 0, 0, 0, 0.6f, 90);
    }
}
