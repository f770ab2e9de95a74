using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Four by four cells: tents behind a barrier, then huts, then a bunker. Those who live here come out when shots fall.</summary>
public static class GuardPost
{
    public static void Build(Modeler m, Nation nation, int look)
    {
        Finish.Ground(m, 4, 4, look);
        if (look == 1)
        {
            foreach (var x in (ReadOnlySpan<float>)[-0.95f, 0.75f])
                Kit.Tent(m.At(x, 0.65f, 0.07f), 1.45f, 1.9f, nation.Uniform.With(Patterns.Canvas()));
            CampFire(m.At(-0.1f, -0.85f, 0.07f));
        }
        else if (look < 4)
            for (var i = 0; i < 2; i++)
                Hut(m.At(-0.95f + i * 1.75f, 0.6f, 0.06f), nation, look);
        else
            Bunker(m.At(0, 0.5f, 0.06f), nation, look);

        // The barrier and its box
        m.SandbagWall(new(-1.8f, -1.7f), new(-0.95f, -1.7f), 3, Paints.Sandbag);
        m.SandbagWall(new(0.85f, -1.7f), new(1.75f, -1.7f), 3, Paints.Sandbag);
        if (look > 2)
            m.SandbagWall(new(1.75f, -1.6f), new(1.75f, -0.7f), 3, Paints.Sandbag);
        m.Rod(new(-0.8f, -1.7f, 0.62f), new(0.8f, -1.7f, 0.62f), 0.045f, Paints.Red.With(Patterns.Stripes("f4f0e2", 0.16f, 0)), sides: 8);
        m.Box(-0.85f, -1.7f, 0.05f, 0.12f, 0.12f, 0.65f, Paints.DarkSteel, 0.02f);
        var box = m.At(1.2f, -1.2f, 0.06f);
        box.Box(0, 0, 0, 0.44f, 0.44f, 0.9f, nation.Signal.With(Patterns.Stripes("f4f0e2", 0.3f)), 0.03f);
        box.Box(0, -0.2f, 0.05f, 0.26f, 0.1f, 0.7f, Paints.Rubber, 0.02f);
        box.Box(0, 0, 0.88f, 0.56f, 0.56f, 0.22f, Paints.DarkSteel, 0.03f, 0.15f, 0.15f);
        Kit.Flag(m, -1.65f, -1.25f, 0.06f, 2, nation, 0.85f);
    }

    static void Hut(Modeler hut, Nation nation, int look)
    {
        hut.Box(0, 0, 0, 1.55f, 2.2f, 0.16f, Paints.Stone, 0.04f);
        hut.Box(0, 0, 0.1f, 1.42f, 2.05f, 0.72f, Finish.Wall(look), 0.04f);
        Kit.Roof(hut, 0, 0, 0.78f, 1.8f, 2.4f, 0.55f, nation.Roof, Finish.Trim(look));
        Kit.Door(hut, 0, -1.03f, 0.14f, nation.Signal, 0.42f, 0.6f, Finish.Trim(look));
        foreach (var y in (ReadOnlySpan<float>)[-0.5f, 0.4f])
            Kit.Window(hut.At(0.71f, 0, 0, 90), y, 0, 0.38f, 0.34f, 0.28f, y > 0);
        hut.Cylinder(0.35f, 0.4f, 0.9f, 0.07f, 0.65f, Paints.DarkSteel, sides: 12);
    }

    static void Bunker(Modeler b, Nation nation, int look)
    {
        b.Box(0, 0, 0, 3.1f, 2.4f, 0.22f, Paints.Stone, 0.06f);
        b.Box(0, 0, 0.15f, 2.9f, 2.2f, 1, look == 4 ? Paints.Concrete : Paints.Steel, 0.12f, 0.9f, 0.88f);
        b.Box(0, 0, 1.1f, 2.8f, 2.15f, 0.2f, look == 4 ? Paints.SmoothConcrete : Paints.Gold, 0.05f);
        b.Box(0, 0.15f, 1.27f, 1.7f, 1.25f, 0.6f, Paints.Concrete, 0.08f, 0.92f, 0.92f);
        b.Box(0, 0.15f, 1.83f, 1.9f, 1.45f, 0.4f, nation.Roof, 0.04f, 0.5f, 0.5f);
        Kit.Door(b, 0, -1.12f, 0.17f, Paints.DarkSteel, 0.7f, 0.75f, Paints.Hazard);
        foreach (var x in (ReadOnlySpan<float>)[-0.95f, 0.95f])
            Kit.Slit(b.At(x, -1.03f, 0.55f), true);
        foreach (var y in (ReadOnlySpan<float>)[-0.6f, 0.5f])
            Kit.Slit(b.At(1.4f, y, 0.55f, 90), y > 0);
        foreach (var x in (ReadOnlySpan<float>)[-0.45f, 0.45f])
            Kit.Slit(b.At(x, -0.48f, 1.42f), true);
        b.At(0, 0, 1.28f).SandbagWall(new(-1.25f, -0.9f), new(1.25f, -0.9f), 2, Paints.Sandbag);
        if (look == 5)
            foreach (var x in (ReadOnlySpan<float>)[-1.1f, 1.1f])
                Kit.Searchlight(b, x, 0.7f, 1.3f, -45, 1.1f);
    }

    static void CampFire(Modeler m)
    {
        m.Around(7, 0.24f, (stone, i) => stone.Boulder(0, 0, 0.03f, 0.09f, 0.09f, 0.07f, Paints.Rock, i, 8));
        m.Around(3, 0, (log, _) => log.Rod(new(0.2f, 0, 0.03f), new(-0.02f, 0, 0.22f), 0.035f, Paints.DarkBeam, sides: 6));
        Kit.Flame(m, 0, 0, 0, 0.1f);
    }
}
