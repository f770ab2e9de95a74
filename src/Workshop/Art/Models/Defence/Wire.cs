using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Barbed wire on three cells in a row. Rows join at their ends.</summary>
public static class Wire
{
    public static void Row(Modeler m) => m.At(-1, 0).Repeat(3, Vector3.UnitX, (cell, _) => Cell(cell));

    static void Cell(Modeler m)
    {
        foreach (var x in (ReadOnlySpan<float>)[-0.42f, 0.42f])
        {
            m.Rod(new(x, -0.3f, 0), new(x, 0.22f, 0.62f), 0.042f, Paints.Beam, sides: 8);
            m.Rod(new(x, 0.3f, 0), new(x, -0.22f, 0.62f), 0.042f, Paints.DarkBeam, sides: 8);
        }
        m.Rod(new(-0.5f, 0, 0.42f), new(0.5f, 0, 0.42f), 0.03f, Paints.Beam, sides: 8);
        const int steps = 90;
        const int turns = 6;
        Vector3 Coil(int i)
        {
            var (sin, cos) = Trig.SinCos(i * MathF.Tau * turns / steps);
            return new(-0.5f + (float)i / steps, cos * 0.25f, 0.3f + sin * 0.25f);
        }
        for (var i = 0; i < steps; i++)
        {
            m.Rod(Coil(i), Coil(i + 1), 0.014f, Paints.PlainSteel, sides: 4);
            if (i % 5 == 0)
                m.Rod(
                    Coil(i) + new Vector3(-0.02f, -0.04f, 0.05f),
                    Coil(i) + new Vector3(0.02f, 0.04f, -0.05f),
                    0.012f,
                    Paints.PlainSteel,
                    sides: 4
                );
        }
    }
}
