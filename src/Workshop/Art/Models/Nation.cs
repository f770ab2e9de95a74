using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// What sets the two sides apart: vehicle paint, uniform, a signal colour, and a plain emblem.
public sealed record Nation(string Name, Material Armour, Material ArmourDark, Material Uniform, Material UniformDark, Material Signal, Material Roof, bool Star)
{
    public static readonly Nation U = new("U",
        Material.Of("747642", 0.3f, 0.05f, 0.75f).With(Patterns.Speckled(0.18f, 0.5f)), Material.Of("4a4d2b", 0.25f, 0, 0.6f),
        Material.Of("a8975c", 0.05f), Material.Of("6e6540", 0.05f), Material.Of("356fa8", 0.2f), Paints.TiledRoof("4a7ba6"), true);

    public static readonly Nation G = new("G",
        Material.Of("74808d", 0.3f, 0.05f, 0.75f).With(Patterns.Speckled(0.18f, 0.5f)), Material.Of("4d5661", 0.25f, 0, 0.6f),
        Material.Of("8b98a3", 0.05f), Material.Of("5c6771", 0.05f), Material.Of("d98324", 0.2f), Paints.TiledRoof("c9772f"), false);

    /// A flat emblem lying on whatever is at z, facing up.
    public void Emblem(Modeler m, float x, float y, float z, float radius, float yaw = 0)
    {
        var at = m.At(x, y, z, yaw);
        if (Star)
        {
            var points = new Vector2[10];
            for (var i = 0; i < 10; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
                points[i] = new Vector2(cos, sin) * (i % 2 == 0 ? radius : radius * 0.42f);
            }
            at.Extrude(points, 0.015f, Paints.White, 0.003f);
            return;
        }
        // Two chevrons, one behind the other, on a light diamond
        at.Extrude([new(radius, 0), new(0, radius), new(-radius, 0), new(0, -radius)], 0.012f, Paints.White, 0.003f);
        foreach (var tip in (float[])[0.72f, 0.18f])
            at.At(radius * tip, 0, 0.008f).Extrude([new(0, 0), new(-radius * 0.45f, radius * 0.45f), new(-radius * 0.72f, radius * 0.45f),
                new(-radius * 0.27f, 0), new(-radius * 0.72f, -radius * 0.45f), new(-radius * 0.45f, -radius * 0.45f)], 0.012f, Signal, 0.003f);
    }
}
