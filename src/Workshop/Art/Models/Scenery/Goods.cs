using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Resources: each has its own colour and outline.</summary>
public static class Goods
{
    public static readonly Material Iron = Material.Of("7d8ba0", 0.55f, 0.25f, 0.8f);
    public static readonly Material Titanium = Material.Of("b3a9e0", 0.8f, 0.35f, 1f);
    public static readonly Material Gas = Material.Of("cf4a2c", 0.4f, 0.05f, 0.8f);

    public static void GoldCrate(Modeler m)
    {
        OpenCrate(m);
        Stack(m.At(0, 0, 0.42f), Paints.Gold);
    }

    public static void IronCrate(Modeler m)
    {
        OpenCrate(m);
        var at = m.At(0, 0, 0.4f);
        for (var i = 0; i < 3; i++)
        {
            var beam = at.At(0, (i - 1) * 0.24f, 0.06f + (i == 1 ? 0.1f : 0), 4 * (i - 1));
            beam.Box(0, 0, 0, 1.02f, 0.2f, 0.06f, Iron, 0.02f);
            beam.Box(0, 0, 0.05f, 1.02f, 0.07f, 0.14f, Iron, 0.02f);
            beam.Box(0, 0, 0.17f, 1.02f, 0.2f, 0.06f, Iron, 0.02f);
        }
    }

    /// <summary>Fuel in cans with three handles and a cross pressed into the sides.</summary>
    public static void GasCrate(Modeler m)
    {
        OpenCrate(m, 0.3f);
        for (var i = 0; i < 3; i++)
        {
            var can = m.At(-0.27f + i * 0.27f, 0, 0.26f + (i == 1 ? 0.05f : 0));
            can.Box(0, 0, 0, 0.23f, 0.72f, 0.62f, Gas, 0.05f);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                can.Beam(new(side * 0.115f, -0.24f, 0.12f), new(side * 0.115f, 0.24f, 0.5f), 0.05f, Gas);
                can.Beam(new(side * 0.115f, 0.24f, 0.12f), new(side * 0.115f, -0.24f, 0.5f), 0.05f, Gas);
                can.Rod(new(side * 0.07f, -0.12f, 0.72f), new(side * 0.07f, 0.2f, 0.72f), 0.025f, Gas);
            }
            can.Rod(new(0, -0.12f, 0.72f), new(0, 0.2f, 0.72f), 0.025f, Gas);
            can.Box(0, -0.13f, 0.6f, 0.19f, 0.05f, 0.14f, Gas, 0.01f);
            can.Box(0, 0.2f, 0.6f, 0.19f, 0.05f, 0.14f, Gas, 0.01f);
            can.Rod(new(0, -0.24f, 0.6f), new(0, -0.33f, 0.72f), 0.065f, Paints.DarkSteel);
        }
    }

    public static void TitaniumCrate(Modeler m)
    {
        OpenCrate(m);
        foreach (
            var (x, y, z) in ((float, float, float)[])
                [(-0.19f, 0.18f, 0), (0.19f, 0.18f, 0), (-0.19f, -0.18f, 0), (0.19f, -0.18f, 0), (0, 0, 0.17f)]
        )
            m.At(x, y, 0.42f + z, 30).Extrude(Ring(6, 0.23f), 0.2f, Titanium, 0.018f, 0.8f, 0.8f);
    }

    /// <summary>A crate with some of every resource.</summary>
    public static void MixedCrate(Modeler m)
    {
        OpenCrate(m);
        for (var i = 0; i < 2; i++)
            m.Box(-0.2f, -0.27f, 0.42f + i * 0.16f, 0.46f, 0.24f, 0.17f, Paints.Gold, 0.035f, 0.86f, 0.7f);
        foreach (var y in (ReadOnlySpan<float>)[0.1f, 0.3f])
            m.Box(-0.1f, y, 0.42f, 0.62f, 0.14f, 0.2f, Iron, 0.03f);
        m.Box(0.3f, -0.18f, 0.36f, 0.22f, 0.44f, 0.5f, Gas, 0.05f);
        m.Rod(new(0.3f, -0.3f, 0.93f), new(0.3f, -0.06f, 0.93f), 0.03f, Gas);
        foreach (var side in (ReadOnlySpan<float>)[-0.3f, -0.06f])
            m.Box(0.3f, side, 0.82f, 0.1f, 0.05f, 0.13f, Gas, 0.01f);
        m.At(0.26f, 0.26f, 0.42f, 30).Extrude(Ring(6, 0.2f), 0.24f, Titanium, 0.018f, 0.8f, 0.8f);
    }

    public static void Gem(Modeler m)
    {
        var emerald = Material.Of("23b585", 0.95f, 0.1f, 1f).Lit("17a87c", 0.32f).With(Patterns.Facets(0.55f));
        var bright = Material.Of("7af0c4", 0.95f, 0.1f, 0.6f).Lit("2cc798", 0.3f);
        // It leans away from the viewer, who would otherwise only see its flat top
        var gem = m.At(0, 0, 0.18f, 135, -30).At(0, 0, 0, 22.5f);
        gem.At(0, 0, 0).Extrude(Ring(8, 0.1f), 0.52f, emerald, 0.004f, 5.6f, 5.6f);
        gem.At(0, 0, 0.52f).Extrude(Ring(8, 0.56f), 0.08f, bright, 0.02f);
        gem.At(0, 0, 0.6f).Extrude(Ring(8, 0.56f), 0.2f, emerald, 0.015f, 0.62f, 0.62f);
        gem.At(0, 0, 0.795f).Extrude(Ring(8, 0.33f), 0.02f, bright, 0.008f);
    }

    static Vector2[] Ring(int corners, float radius)
    {
        var ring = new Vector2[corners];
        for (var i = 0; i < corners; i++)
            ring[i] = new(Trig.Cos(i * MathF.Tau / corners) * radius, Trig.Sin(i * MathF.Tau / corners) * radius);
        return ring;
    }

    static void Stack(Modeler m, Material paint)
    {
        for (var i = 0; i < 3; i++)
            m.Box(0, (i - 1) * 0.26f, 0, 0.66f, 0.24f, 0.17f, paint, 0.035f, 0.86f, 0.7f);
        for (var i = 0; i < 2; i++)
            m.Box(0, (i - 0.5f) * 0.26f, 0.17f, 0.66f, 0.24f, 0.17f, paint, 0.035f, 0.86f, 0.7f);
        m.Box(0, 0, 0.34f, 0.66f, 0.24f, 0.17f, paint, 0.035f, 0.86f, 0.7f);
    }

    static void OpenCrate(Modeler m, float height = 0.46f)
    {
        m.Box(0, 0, 0, 0.96f, 0.96f, height * 0.9f, Paints.Timber, 0.02f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Box(side * 0.48f, 0, height - 0.12f, 0.1f, 1.06f, 0.12f, Paints.Beam, 0.02f);
            m.Box(0, side * 0.48f, height - 0.12f, 1.06f, 0.1f, 0.12f, Paints.Beam, 0.02f);
            m.Box(side * 0.48f, 0, 0, 0.1f, 1.06f, 0.12f, Paints.Beam, 0.02f);
            m.Box(0, side * 0.48f, 0, 1.06f, 0.1f, 0.12f, Paints.Beam, 0.02f);
        }
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            m.Box(x * 0.48f, y * 0.48f, 0, 0.14f, 0.14f, height + 0.04f, Paints.DarkSteel, 0.03f);
    }
}
