using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The mines: one cell each, and nearly flat. Their colours tell what happens to anyone who steps on them.</summary>
public static class Traps
{
    public static void Blast(Modeler m)
    {
        Disc(m, 0.3f, Paints.DarkSteel, Paints.Red);
        m.Around(3, 0.1f, (prong, _) => prong.Rod(new(0, 0, 0.14f), new(0.05f, 0, 0.27f), 0.018f, Paints.PlainSteel, sides: 6));
    }

    public static void AntiTank(Modeler m)
    {
        Disc(m, 0.4f, Paints.Hazard, Paints.DarkSteel);
        m.At(0, 0, 0.11f).Around(4, 0.26f, (bolt, _) => bolt.Cylinder(0, 0, 0, 0.04f, 0.04f, Paints.PlainSteel, 0.01f, sides: 8));
    }

    public static void Gas(Modeler m)
    {
        var green = Material.Of("9db83a", 0.35f);
        Disc(m, 0.26f, Paints.DarkSteel, green);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.At(side * 0.24f, 0, 0.1f, 90).At(-0.2f, 0, 0, pitch: -90).Cylinder(0, 0, 0, 0.09f, 0.4f, green, 0.03f, sides: 14);
    }

    public static void Shock(Modeler m)
    {
        var blue = Material.Of("5fb8f0", 0.6f).Lit("58b4ff", 0.7f);
        Disc(m, 0.3f, Paints.PlainSteel, blue);
        m.Around(6, 0.26f, (pin, i) => pin.Ball(0, 0, 0.16f, 0.045f, 0.045f, 0.045f, i % 2 == 0 ? blue : Paints.Gold, sides: 8));
    }

    static void Disc(Modeler m, float radius, Material shell, Material heart)
    {
        m.Cylinder(0, 0, 0, radius * 1.35f, 0.03f, Paints.Earth, 0.01f, 0.92f, 20);
        m.Cylinder(0, 0, 0.02f, radius, 0.1f, shell, 0.03f, 0.94f, 24);
        m.Cylinder(0, 0, 0.11f, radius * 0.42f, 0.06f, heart, 0.02f, 0.9f, 18);
    }
}
