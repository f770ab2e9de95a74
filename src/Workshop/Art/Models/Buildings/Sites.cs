using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Building sites.</summary>
public static class Sites
{
    /// <summary>Poles, planks and a hoist around a building site of the given size.</summary>
    public static void Scaffold(Modeler m, int cells)
    {
        Kit.Patch(m, cells, cells, Paints.Earth);
        float half = cells / 2f - 0.45f;
        float step = half * 2 / cells;
        // The new walls, half way up
        m.Box(0, 0, 0.05f, half * 1.55f, half * 1.55f, 0.2f, Paints.Stone, 0.04f);
        m.Box(0, 0, 0.2f, half * 1.4f, half * 1.4f, 0.65f, Paints.Brick, 0.03f);
        m.Box(0, 0, 0.6f, half * 1.2f, half * 1.2f, 0.27f, Paints.DarkTimber, 0.02f);
        m.Box(-half * 0.35f, half * 0.35f, 0.8f, half * 0.7f, half * 0.7f, 0.55f, Paints.Brick, 0.03f);
        foreach (var yaw in (ReadOnlySpan<float>)[0, 90, 180, 270])
        {
            var face = m.At(0, 0, 0, yaw);
            for (var i = 0; i < cells; i++)
            {
                var x = -half + i * step;
                face.Rod(new(x, -half, 0.03f), new(x, -half, 2f), 0.045f, Paints.Beam, sides: 8);
                if (i % 2 == 0)
                    face.Rod(new(x, -half - 0.03f, 0.15f), new(x + step, -half - 0.03f, 1.05f), 0.03f, Paints.DarkBeam, sides: 6);
            }
            foreach (var z in (ReadOnlySpan<float>)[0.95f, 1.8f])
            {
                face.Box(0, -half + 0.12f, z, half * 2 + 0.2f, 0.3f, 0.05f, Paints.TimberAcross, 0.01f);
                face.Rod(new(-half - 0.12f, -half, z + 0.02f), new(half + 0.12f, -half, z + 0.02f), 0.035f, Paints.Beam, sides: 6);
            }
        }
        // Hoist
        m.Rod(new(half - 0.1f, -half + 0.1f, 0), new(half - 0.1f, -half + 0.1f, 3.1f), 0.07f, Paints.Hazard);
        m.Rod(new(half - 0.5f, -half + 0.5f, 2.95f), new(half + 0.35f, -half - 0.35f, 2.95f), 0.06f, Paints.Hazard);
        m.Rod(new(half + 0.28f, -half - 0.28f, 2.9f), new(half + 0.28f, -half - 0.28f, 1.6f), 0.015f, Paints.Rubber, sides: 4);
        Kit.Crate(m, half + 0.28f, -half - 0.28f, 1.2f, 0.38f, 20);
        Kit.Ladder(m, new(-half * 0.5f, -half - 0.4f, 0.03f), new(-half * 0.5f, -half - 0.08f, 1.9f));
        Kit.Bars(m.At(half * 0.3f, -half - 0.2f, 0.04f), Material.Of("b5583a", 0.1f), 2);
    }
}
