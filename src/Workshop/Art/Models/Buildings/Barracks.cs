using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The home of the army that lands on other shores.</summary>
public static class Barracks
{
    /// <summary>Five by four cells: two round-roofed huts and a drill yard.</summary>
    public static void Build(Modeler m, Nation nation)
    {
        Kit.Patch(m, 5, 4, Paints.Earth);
        var tin = nation.Armour with { Gloss = 0.3f, Pattern = null };
        tin = tin.With(Patterns.Corrugated(0.2f, turned: true)).With(Patterns.Stained("8c6a3f", 0.3f, 0.9f));
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, 1.05f])
        {
            var hut = m.At(x, 0.45f, 0.05f);
            hut.Box(0, 0, 0, 2.1f, 2.75f, 0.2f, Paints.Stone, 0.04f);
            hut.HalfBarrel(0, 0, 0.18f, 0.98f, 2.7f, tin, 0.03f, 1.05f);
            hut.HalfBarrel(0, -1.3f, 0.18f, 1.04f, 0.14f, Paints.White, 0.03f, 1.05f);
            hut.HalfBarrel(0, 0, 0.18f, 1.02f, 0.12f, nation.ArmourDark, 0.03f, 1.05f);
            hut.HalfBarrel(0, -1.33f, 0.18f, 0.9f, 0.14f, Paints.Brick, 0.02f, 1.05f);
            Kit.Door(hut, 0, -1.4f, 0.2f, nation.Signal, 0.52f, 0.72f);
            Kit.Window(hut, -0.58f, -1.4f, 0.45f, 0.2f, 0.3f, true);
            Kit.Window(hut, 0.58f, -1.4f, 0.45f, 0.2f, 0.3f, true);
            hut.Cylinder(0.45f, 0.5f, 0.95f, 0.08f, 0.7f, Paints.DarkSteel, sides: 12);
            hut.Cylinder(0.45f, 0.5f, 1.6f, 0.13f, 0.08f, Paints.DarkSteel, sides: 12);
        }
        m.SandbagWall(new(-2.2f, -1.65f), new(-0.75f, -1.65f), 3, Paints.Sandbag);
        m.SandbagWall(new(0.65f, -1.65f), new(2.1f, -1.65f), 3, Paints.Sandbag);
        Kit.Flag(m, -0.1f, -1.25f, 0.05f, 2.5f, nation, 1.1f);
        Kit.Crate(m, 2.2f, -0.7f, 0.05f, 0.42f, 15);
        Kit.Drum(m, 2.22f, 0.5f, 0.05f, nation.Signal, 0.9f);
        Kit.Drum(m, 2.2f, 0.92f, 0.05f, nation.Armour, 0.9f);
    }
}
