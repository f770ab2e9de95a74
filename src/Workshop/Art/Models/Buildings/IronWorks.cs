using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Three by three cells: red tin over brick, a glowing mouth and ever more chimneys.</summary>
public static class IronWorks
{
    static readonly Material rust = Paints.TinRoof("a8573a");
    static readonly Material ore = Material.Of("6f7684", 0.35f, 0.1f, 0.7f);

    public static void Build(Modeler m, int look)
    {
        Finish.Ground(m, 3, 3, look);
        var height = 0.72f + 0.14f * look;
        var wall = look < 4 ? Paints.Brick : Paints.Concrete;
        var hall = m.At(-0.25f, 0.4f, 0.06f);
        hall.Box(0, 0, 0, 1.9f, 1.6f, 0.2f, Paints.Stone, 0.04f);
        hall.Box(0, 0, 0.14f, 1.75f, 1.45f, height, wall, 0.04f);
        Kit.Roof(hall, 0, 0, height + 0.08f, 2.15f, 1.85f, 0.55f, look == 1 ? Paints.DarkTimber : rust, Finish.Trim(look));
        if (look > 1)
        {
            hall.Box(0, 0, height + 0.66f, 0.5f, 1.2f, 0.25f, Paints.DarkSteel, 0.03f);
            hall.Box(0, 0, height + 0.9f, 0.7f, 1.4f, 0.08f, look == 5 ? Paints.Gold : rust, 0.03f);
        }
        // The furnace mouth
        hall.Box(0, -0.8f, 0.14f, 0.85f, 0.25f, 0.85f, Paints.Stone, 0.05f);
        hall.Moving(
            6,
            1.1f,
            (fire, round) =>
                fire.Box(
                    0,
                    -0.9f,
                    0.19f,
                    0.52f,
                    0.1f,
                    0.52f,
                    Paints.Ember with
                    {
                        Glow = Paints.Ember.Glow * (0.85f + 0.3f * Trig.Sin(round * MathF.Tau)),
                    },
                    0.02f
                )
        );
        foreach (var x in (ReadOnlySpan<float>)[-0.16f, 0, 0.16f])
            hall.Box(x, -0.96f, 0.19f, 0.035f, 0.04f, 0.52f, Paints.DarkSteel, 0.01f);
        if (look > 3)
            foreach (var y in (ReadOnlySpan<float>)[-0.35f, 0.35f])
                Kit.Window(hall.At(0.875f, 0, 0, 90), y, 0, 0.5f, 0.4f, 0.35f, true, Paints.DarkSteel);

        if (look < 4)
            Chimney(m.At(0.95f, 0.85f, 0.06f), 1.5f + 0.42f * look, look);
        else
            Furnace(m.At(0.98f, 0.72f, 0.06f), look);
        if (look > 2)
            Chimney(m.At(-1.2f, 0.95f, 0.06f, scale: 0.8f), 1.9f + 0.36f * look, look);

        Kit.Heap(m.At(-0.95f, -0.95f, 0.06f), ore, 0.34f + 0.03f * look, 10 + 2 * look);
        Kit.Bars(m.At(0.85f, -0.95f, 0.08f), Paints.PlainSteel, Math.Min(3, look));
        if (look > 1)
            Kit.Bars(m.At(0.82f, -0.35f, 0.08f), Paints.PlainSteel, Math.Min(3, look - 1));
        var ladle = m.At(-0.12f, -1.02f, 0.08f);
        ladle.Cylinder(0, 0, 0.05f, 0.2f, 0.32f, Paints.DarkSteel, 0.03f, 1.2f);
        ladle.Cylinder(0, 0, 0.33f, 0.2f, 0.05f, Paints.Ember, 0.01f);
    }

    /// <summary>A chimney, from which smoke rises.</summary>
    static void Chimney(Modeler m, float height, int look)
    {
        m.Box(0, 0, 0, 0.85f, 0.85f, 0.5f, Paints.Stone, 0.05f);
        m.Cylinder(0, 0, 0.45f, 0.34f, height - 0.45f, look > 3 ? Paints.Concrete : Paints.Brick, 0.03f, 0.72f);
        m.Cylinder(0, 0, height - 0.05f, 0.3f, 0.16f, look == 5 ? Paints.Gold : Paints.White, 0.04f);
        m.Cylinder(0, 0, height + 0.09f, 0.2f, 0.04f, Paints.Rubber, 0.01f);
        m.Cylinder(0, 0, height * 0.55f, 0.315f, 0.1f, look > 3 ? Paints.Red : Paints.DarkSteel, 0.02f);
        m.Effect("chimney", 0, 0, height + 0.1f);
    }

    /// <summary>A blast furnace with hoops, a glowing tap hole and a slanting hoist.</summary>
    static void Furnace(Modeler m, int look)
    {
        m.Cylinder(0, 0, 0, 0.52f, 0.3f, Paints.SmoothConcrete, 0.05f, sides: 24);
        m.Lathe(
            [new(0, 0.25f), new(0.4f, 0.25f), new(0.47f, 0.8f), new(0.34f, 1.7f), new(0.24f, 2f), new(0.24f, 2.4f), new(0, 2.4f)],
            Paints.Steel,
            0.03f,
            24
        );
        foreach (var (z, r) in ((float, float)[])[(0.62f, 0.47f), (1.05f, 0.46f), (1.5f, 0.4f)])
            m.Cylinder(0, 0, z, r, 0.1f, look == 5 ? Paints.Gold : rust, 0.02f, sides: 24);
        m.Cylinder(0, 0, 2.38f, 0.3f, 0.12f, Paints.DarkSteel, 0.03f, sides: 20);
        m.Box(0, -0.46f, 0.35f, 0.2f, 0.14f, 0.2f, Paints.Ember, 0.02f);
        m.Beam(new(0.45f, -0.62f, 0.02f), new(0.1f, -0.1f, 2.3f), 0.12f, Paints.DarkSteel);
        Kit.Pipe(m, 0.08f, rust, new(0, 0, 2.45f), new(0, 0, 2.72f), new(-0.85f, -0.1f, 2.3f), new(-0.85f, -0.1f, 1.2f));
    }
}
