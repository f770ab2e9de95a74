using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Visitors to a village that don't belong to any army.</summary>
public static class Visitors
{
    /// <summary>How far the wings are lifted, in degrees, from one beat to the next.</summary>
    static readonly float[] beat = [32, 14, -12, 8];

    static readonly Material feathers = Material.Of("fbfaf4", 0.1f).Lit("8f8d86", 0.35f);
    static readonly Material grey = Material.Of("aeb8bf", 0.1f).Lit("5d6468", 0.2f);

    public static IEnumerable<Thing> All() =>
        [
            new(
                "gull",
                [
                    .. beat.Select((lift, i) => Army.Machine($"fly-{i}", (m, _) => Gull(m, lift)) with { Sparse = true }),
                    new Pose("shadow", (m, _) => Gull(m.At(0, 0, 0.1f), 0), Views.Shadow),
                ]
            ),
            Thing.Still("balloon", Balloon),
            new("balloon", new Pose("shadow", (m, _) => m.Ball(0, 0, 0.5f, 0.7f, 0.7f, 0.5f, Paints.White), Views.Shadow)),
            Thing.Still("flagpole", Flagpole),
            Thing.Still("colours", Colours),
            new("patrol-boat", Army.Machine("", PatrolBoat)) { National = true },
            new("patrol-boat", new Pose("shadow", PatrolBoat, Views.Shadow)),
        ];

    /// <summary>A gull. It is larger than life, or nobody would see it.</summary>
    static void Gull(Modeler m, float lift)
    {
        m.Ball(0, 0, 0, 0.24f, 0.08f, 0.075f, feathers, sides: 12);
        m.Ball(0.24f, 0, 0.035f, 0.075f, 0.06f, 0.06f, feathers, sides: 10);
        m.At(0.3f, 0, 0.03f, pitch: -90).Cone(0, 0, 0, 0.025f, 0.09f, Paints.Gold, 6);
        m.At(-0.2f, 0, 0)
            .Extrude([new(0.05f, -0.05f), new(-0.14f, -0.08f), new(-0.14f, 0.08f), new(0.05f, 0.05f)], 0.02f, feathers, 0.005f);
        m.BothSides(side =>
        {
            var wing = side.At(0.02f, 0.04f, 0.02f, roll: lift);
            wing.Extrude([new(-0.1f, 0), new(0.1f, 0), new(0.12f, 0.3f), new(-0.06f, 0.3f)], 0.025f, grey, 0.008f);
            var tip = wing.At(0, 0.29f, 0, roll: -lift * 0.7f - 12);
            tip.Extrude([new(-0.06f, 0), new(0.12f, 0), new(0.02f, 0.26f), new(-0.05f, 0.24f)], 0.022f, feathers, 0.006f);
            tip.Extrude([new(-0.045f, 0.22f), new(0.03f, 0.22f), new(-0.04f, 0.38f)], 0.022f, Paints.DarkSteel, 0.005f);
        });
    }

    /// <summary>A balloon with a lookout. Its basket, the lowest part, is above its nominal position.</summary>
    static void Balloon(Modeler m, Nation nation)
    {
        const int gores = 12;
        const float middle = 2.25f;
        var gore = 360f / gores;
        for (var i = 0; i < gores; i++)
        {
            var from = i * gore * MathF.PI / 180;
            Vector3 Skin(float u, float v)
            {
                // A teardrop shape: round at the top, tapered at the bottom, with each strip slightly puffed up
                var (sin, cos) = Trig.SinCos((v - 0.5f) * MathF.PI);
                var width = (sin < 0 ? MathF.Max(0.16f, cos * (1 + 0.12f * sin)) : cos) * (1 + 0.045f * Trig.Sin(u * MathF.PI));
                var (across, along) = Trig.SinCos(from + u * gore * MathF.PI / 180);
                return new(along * width * 1.12f, across * width * 1.12f, middle + sin * (sin < 0 ? 1.35f : 1.08f));
            }
            m.Sheet(8, 30, Skin, i % 2 == 0 ? nation.Signal : Paints.White);
        }
        m.Around(6, 0.17f, (rope, _) => rope.Rod(new(0, 0, 0.36f), new(0.02f, 0, 0.95f), 0.012f, Paints.DarkBeam, sides: 5));
        m.Cylinder(0, 0, 0, 0.2f, 0.32f, Paints.Canvas, 0.03f, 1.12f, 14);
        m.Cylinder(0, 0, 0.3f, 0.24f, 0.05f, Paints.DarkBeam, 0.02f, 1, 14);
        m.Around(5, 0.25f, (side, _) => side.Ball(0, 0, 0.16f, 0.055f, 0.055f, 0.085f, Paints.Sandbag, sides: 8));
    }

    static void Flagpole(Modeler m)
    {
        m.Cylinder(0, 0, 0, 0.62f, 0.16f, Paints.Stone, 0.03f);
        m.Cylinder(0, 0, 0.16f, 0.4f, 0.2f, Paints.SmoothConcrete, 0.03f);
        m.Cylinder(0, 0, 0.36f, 0.08f, 5.6f, Paints.White, 0.01f, 0.7f, 12);
        m.Ball(0, 0, 6.02f, 0.14f, 0.14f, 0.14f, Paints.Gold, sides: 12);
    }

    /// <summary>The nation's colours on a flat cloth, seen from its broad side. The game puts the picture on a waving mesh.</summary>
    static void Colours(Modeler m, Nation nation)
    {
        var cloth = m.At(0, 0, 0, 45);
        foreach (
            var (low, high, paint) in ((float, float, Material)[])
                [(0, 0.33f, nation.Signal), (0.33f, 0.67f, Paints.White), (0.67f, 1, nation.Signal)]
        )
            cloth.Sheet(1, 1, (u, v) => new(u * 3, 0, (low + (high - low) * v) * 2.4f), paint with { Glow = paint.Colour * 0.5f });
    }

    static void PatrolBoat(Modeler m, Nation nation) => Ships.Gunboat(m.At(0, 0, 0, scale: 0.66f), nation, true);
}
