using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>An army's training equipment.</summary>
public static class DrillGround
{
    static readonly Material straw = Material.Of("d9b65a", 0.05f).With(Patterns.Canvas(0.3f));

    public static IEnumerable<Thing> All() =>
        [
            Thing.Still("drill-target", Target),
            Thing.Still("drill-wall", Wall),
            Thing.Still("drill-beam", Beam),
            Thing.Still("drill-dummies", Dummies),
            Thing.Still("drill-rest", Rest),
        ];

    /// <summary>A target board, with the missed shots in the sandbags behind it.</summary>
    static void Target(Modeler m)
    {
        m.SandbagWall(new(-0.65f, 0.35f), new(0.65f, 0.35f), 3, Paints.Sandbag);
        m.BothSides(side => side.Rod(new(0.1f, 0.46f, 0), new(0.02f, 0.4f, 1.25f), 0.045f, Paints.Beam, sides: 6));
        var board = m.At(0, 0, 0.85f, roll: 84);
        foreach (
            var (radius, paint) in ((float, Material)[])
                [(0.46f, Paints.White), (0.33f, Paints.Red), (0.2f, Paints.White), (0.09f, Paints.Red)]
        )
            board.Cylinder(0, 0, 0, radius, 0.05f + 0.02f * (0.5f - radius), paint, 0.005f, 1, 24);
    }

    /// <summary>A wall to be climbed, with a rope for those who need it.</summary>
    static void Wall(Modeler m)
    {
        m.Box(0, 0, 0, 2, 0.12f, 1.15f, Paints.Timber, 0.02f);
        m.Box(0, 0, 1.12f, 2.1f, 0.2f, 0.08f, Paints.Beam, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-0.9f, 0.9f])
            m.Rod(new(x, 0.8f, 0), new(x, 0.06f, 1), 0.05f, Paints.Beam, sides: 6);
        foreach (var x in (ReadOnlySpan<float>)[-0.45f, 0.4f])
            m.Rod(new(x, -0.09f, 1.16f), new(x + 0.04f, -0.12f, 0.1f), 0.022f, Paints.Canvas, sides: 5);
    }

    static void Beam(Modeler m)
    {
        m.Rod(new(-1.3f, 0, 0.5f), new(1.3f, 0, 0.5f), 0.1f, Paints.Bark, sides: 10);
        foreach (var x in (ReadOnlySpan<float>)[-1, 0, 1])
        {
            m.Rod(new(x, -0.22f, 0), new(x, 0.1f, 0.6f), 0.045f, Paints.Beam, sides: 6);
            m.Rod(new(x, 0.22f, 0), new(x, -0.1f, 0.6f), 0.045f, Paints.Beam, sides: 6);
        }
    }

    /// <summary>Straw dummies for bayonet practice.</summary>
    static void Dummies(Modeler m) =>
        m.Repeat(
            3,
            new(0.8f, 0, 0),
            (one, i) =>
            {
                one = one.At(-0.8f, 0);
                one.Rod(new(0, 0, 0), new(0, 0, 1.1f), 0.045f, Paints.Beam, sides: 6);
                one.Rod(new(-0.36f, 0, 0.78f), new(0.36f, 0, 0.78f + 0.05f * (i - 1)), 0.035f, Paints.Beam, sides: 6);
                one.Ball(0, 0, 0.62f, 0.2f, 0.16f, 0.27f, straw);
                one.Ball(0, 0, 1.06f, 0.13f, 0.13f, 0.14f, Paints.Canvas);
            }
        );

    /// <summary>A rest for rifles, for shooting lying down.</summary>
    static void Rest(Modeler m)
    {
        m.SandbagWall(new(-0.6f, 0), new(0.6f, 0), 2, Paints.Sandbag);
        Kit.Crate(m, 0.95f, -0.15f, 0, 0.36f, 15);
    }
}
