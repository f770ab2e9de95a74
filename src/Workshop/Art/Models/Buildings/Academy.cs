using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Four by four cells under green copper: a village school that grows columns, a dome and wings.</summary>
public static class Academy
{
    static readonly Material copper = Material.Of("4fa08a", 0.35f, 0.1f, 0.5f).With(Patterns.Stained("7cc0a6", 0.5f, 0.5f));
    static readonly Material shingles = Paints.TiledRoof("4f9a80");

    public static void Build(Modeler m, Nation nation, int look)
    {
        Finish.Ground(m, 4, 4, look);
        if (look < 3)
            School(m, nation, look);
        else
            College(m, nation, look);
        Nature.Bush(m.At(-1.55f, -1.5f, 0.05f), 1);
        if (look > 1)
            Nature.Bush(m.At(1.55f, -1.5f, 0.05f), 2);
    }

    static void School(Modeler m, Nation nation, int look)
    {
        float height = 0.95f + 0.25f * look;
        float width = 2.3f + 0.25f * look;
        var hall = m.At(0, 0.45f, 0.06f);
        hall.Box(0, 0, 0, width + 0.25f, 2.35f, 0.2f, Paints.Stone, 0.05f);
        hall.Box(0, 0, 0.15f, width, 2.1f, height, look == 1 ? Paints.Timber : Paints.PaleBrick, 0.04f);
        hall.At(0, 0, height + 0.12f)
            .Prism([new(-width / 2, 0), new(width / 2, 0), new(0, 0.85f)], 2.05f, look == 1 ? Paints.TimberAcross : Paints.Plaster, 0.02f);
        Kit.Roof(hall, 0, 0, height + 0.08f, width + 0.5f, 2.5f, 0.95f, shingles, look == 1 ? Paints.Beam : Paints.White);
        // A bell in its own little tower
        var tower = hall.At(0, -0.55f, height + 0.85f);
        tower.Box(0, 0, 0, 0.6f, 0.6f, 0.35f, Paints.White, 0.03f);
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            tower.Box(x * 0.24f, y * 0.24f, 0.3f, 0.09f, 0.09f, 0.4f, Paints.White, 0.02f);
        tower.Ball(0, 0, 0.48f, 0.14f, 0.14f, 0.16f, Paints.Gold, 0, 14);
        tower.Box(0, 0, 0.68f, 0.75f, 0.75f, 0.5f, copper, 0.03f, 0.05f, 0.05f);
        Kit.Door(hall, 0, -1.06f, 0.18f, nation.Signal, 0.6f, 0.85f);
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, 0.85f])
            Kit.Window(hall, x, -1.05f, 0.55f, 0.38f, 0.5f, true);
        foreach (var y in (ReadOnlySpan<float>)[-0.6f, 0.1f, 0.8f])
            Kit.Window(hall.At(width / 2, 0, 0, 90), y, 0, 0.55f, 0.38f, 0.5f, y > 0);
        Kit.Flag(m, -1.35f, -1.2f, 0.06f, 1.9f, nation, 0.8f);
    }

    static void College(Modeler m, Nation nation, int look)
    {
        m.Box(0, 0.3f, 0.05f, 3.2f, 2.7f, 0.3f, Paints.Stone, 0.05f);
        m.Box(0, 0.4f, 0.35f, 2.9f, 2.3f, 1.45f, look == 3 ? Paints.PaleBrick : Paints.Plaster, 0.04f);
        m.Box(0, 0.4f, 1.78f, 3.15f, 2.55f, 0.16f, Finish.Trim(look == 5 ? 5 : 3), 0.04f);
        m.Box(0, 0.4f, 1.92f, 3, 2.4f, 0.45f, copper, 0.04f, 0.62f, 0.55f);
        if (look == 3)
            m.At(0, 0.4f, 2.3f)
                .Lathe([new(0, 0), new(0.45f, 0), new(0.45f, 0.4f), new(0.55f, 0.42f), new(0.1f, 0.85f), new(0, 0.86f)], copper, 0.03f, 8);
        else
            Dome(m.At(0, 0.4f, 2.25f), 0.72f + 0.1f * (look - 4), look);
        Portico(m, nation, look);
        Kit.Door(m, 0, -0.75f, 0.36f, nation.Signal, 0.5f, 0.85f);
        foreach (var x in (ReadOnlySpan<float>)[-1.15f, 1.15f])
            Kit.Window(m, x, -0.75f, 0.75f, 0.3f, 0.6f, true);
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0, 0.7f])
            Kit.Window(m.At(1.45f, 0.4f, 0, 90), x, 0, 0.75f, 0.34f, 0.6f, x == 0);
        if (look < 5)
            return;
        foreach (var (x, y) in ((float, float)[])[(-1.15f, 1.2f), (1.15f, 1.2f), (1.15f, -0.35f), (-1.15f, -0.35f)])
            Dome(m.At(x, y, 1.95f), 0.27f, look);
    }

    static void Dome(Modeler m, float radius, int look)
    {
        m.Cylinder(0, 0, 0, radius, radius * 0.6f, Paints.Plaster, 0.04f, 1, 24);
        m.At(0, 0, 0.05f)
            .Around(
                12,
                radius * 0.97f,
                (window, _) => window.Box(0, 0, radius * 0.06f, 0.06f, radius * 0.22f, radius * 0.36f, Paints.Glass, 0.01f)
            );
        m.Cylinder(0, 0, radius * 0.58f, radius * 1.14f, radius * 0.14f, look == 5 ? Paints.Gold : Paints.White, 0.03f, 1, 24);
        m.Ball(0, 0, radius * 0.7f, radius * 1.03f, radius * 1.03f, radius * 0.86f, copper, 0, 24);
        if (look == 5)
            m.At(0, 0, radius * 0.7f)
                .Around(
                    8,
                    0,
                    (rib, _) =>
                    {
                        for (var i = 0; i < 5; i++)
                        {
                            var a = Trig.SinCos(i * MathF.PI / 10);
                            var b = Trig.SinCos((i + 1) * MathF.PI / 10);
                            rib.Rod(
                                new(a.Cos * radius * 1.04f, 0, a.Sin * radius * 0.87f),
                                new(b.Cos * radius * 1.04f, 0, b.Sin * radius * 0.87f),
                                radius * 0.05f,
                                Paints.Gold,
                                sides: 6
                            );
                        }
                    }
                );
        m.Cylinder(0, 0, radius * 1.5f, radius * 0.18f, radius * 0.28f, Paints.White, 0.02f);
        m.Ball(0, 0, radius * 1.86f, radius * 0.17f, radius * 0.17f, radius * 0.22f, Paints.Gold);
    }

    static void Portico(Modeler m, Nation nation, int look)
    {
        for (var i = 0; i < 3; i++)
            m.Box(0, -1.25f - i * 0.14f, 0.05f, 2.2f, 0.5f, 0.28f - i * 0.08f, Paints.SmoothConcrete, 0.02f);
        for (var i = 0; i < 4; i++)
        {
            var x = -0.84f + i * 0.56f;
            m.Cylinder(x, -1.15f, 0.33f, 0.15f, 0.1f, Paints.White, 0.02f, 1, 14);
            m.Cylinder(x, -1.15f, 0.42f, 0.105f, 1.1f, Paints.White, 0.01f, 0.88f, 14);
            m.Cylinder(x, -1.15f, 1.5f, 0.14f, 0.09f, look == 5 ? Paints.Gold : Paints.White, 0.02f, 1, 14);
        }
        m.Box(0, -1, 1.58f, 2.2f, 0.65f, 0.16f, Paints.White, 0.03f);
        m.At(0, -1, 1.73f).Prism([new(-1.1f, 0), new(1.1f, 0), new(0, 0.55f)], 0.6f, Paints.Plaster, 0.03f);
        m.At(0, -0.95f, 1.75f)
            .Prism([new(-1.2f, 0), new(0, 0.58f), new(1.2f, 0), new(1.2f, 0.1f), new(0, 0.7f), new(-1.2f, 0.1f)], 0.75f, copper, 0.02f);
        nation.Emblem(m.At(0, -1.31f, 1.93f, roll: 90), 0, 0, 0, 0.15f, 90);
    }
}
