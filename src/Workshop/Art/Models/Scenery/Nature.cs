using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

public static class Nature
{
    /// <summary>The paint of a mountain: green at the bottom, white above. Its size decides where the snow begins.</summary>
    static Material Cliffs(float size) =>
        Material
            .Of("9c948a", 0.05f, 0, 0.2f)
            .With(Patterns.Speckled(0.35f, 0.3f))
            .With(
                (in Spot spot, ref Look look) =>
                {
                    var height = spot.At.Z / size;
                    var rough = Noise.Cloudy(spot.At * 1.4f / size) - 0.5f;
                    look.Colour = Vector3.Lerp(look.Colour, Tone.Hex("7f9a4c"), 0.8f * Noise.Ramp(0.75f, 0.15f, height + 0.8f * rough));
                    look.Colour = Vector3.Lerp(look.Colour, Tone.Hex("f4f7fb"), Noise.Ramp(1.9f, 2.15f, height + 1.3f * rough));
                }
            );

    static readonly Material oak = Paints.Leaves("3a6f35", "7fa843");
    static readonly Material lime = Paints.Leaves("63843a", "a9b552");
    static readonly Material fir = Paints.Leaves("28583f", "558a4e");
    static readonly Material hedge = Paints.Leaves("3d7038", "7da548");
    static readonly Material palmGreen = Material.Of("6f9c40", 0.1f);

    public static void OakTree(Modeler m, int seed = 1)
    {
        m.Lathe([new(0, 0), new(0.26f, 0), new(0.14f, 0.22f), new(0.12f, 0.9f), new(0, 0.92f)], Paints.Bark, 0.02f, 10);
        m.Rod(new(0, 0, 0.6f), new(0.35f, -0.2f, 1.1f), 0.06f, Paints.Bark);
        m.Crown(0, 0, 1.3f, 0.7f, 0.7f, 0.55f, oak, 620, 0.068f, seed);
        m.Crown(0.46f, 0.22f, 1.08f, 0.42f, 0.42f, 0.36f, oak, 340, 0.062f, seed + 1);
        m.Crown(-0.34f, -0.46f, 1.1f, 0.42f, 0.42f, 0.36f, oak, 340, 0.062f, seed + 2);
        m.Crown(0.36f, -0.38f, 0.95f, 0.36f, 0.36f, 0.3f, oak, 300, 0.06f, seed + 4);
        m.Crown(-0.06f, 0.06f, 1.78f, 0.48f, 0.48f, 0.38f, oak, 340, 0.062f, seed + 3);
    }

    public static void FirTree(Modeler m, int seed = 2)
    {
        m.Cylinder(0, 0, 0, 0.13f, 0.6f, Paints.Bark, 0.02f, 0.8f, 10);
        var dice = new Dice(seed);
        for (var tier = 0; tier < 5; tier++)
        {
            float z = 0.42f + tier * 0.42f;
            float radius = 0.74f - tier * 0.135f;
            m.Cone(0, 0, z, radius * 0.82f, 0.75f, fir, 14);
            var twigs = 26 - tier * 3;
            for (var i = 0; i < twigs; i++)
            {
                var (sin, cos) = Trig.SinCos((i + dice.Between(-0.3f, 0.3f)) * MathF.Tau / twigs);
                var length = radius * dice.Between(0.9f, 1.1f);
                var twig = m.At(0, 0, z, Trig.Atan2(sin, cos) * 180 / MathF.PI);
                var tone = dice.Next();
                twig.Needles(length, 0.62f, 0.16f, tone, fir);
            }
        }
    }

    public static void Poplar(Modeler m, int seed = 3)
    {
        m.Cylinder(0, 0, 0, 0.11f, 0.7f, Material.Of("d9d2c0", 0.05f).With(Patterns.Speckled(0.5f, 0.12f)), 0.02f, 0.8f, 10);
        m.Crown(0, 0, 1.25f, 0.44f, 0.44f, 0.75f, lime, 640, 0.06f, seed);
        m.Crown(0.05f, 0, 1.95f, 0.32f, 0.32f, 0.62f, lime, 420, 0.055f, seed + 1);
    }

    public static void Palm(Modeler m, int seed = 4)
    {
        Vector3 Trunk(float t) => new(0.42f * t * t, -0.1f * t, t * 1.75f);
        for (var i = 0; i < 9; i++)
            m.Rod(Trunk(i / 9f), Trunk((i + 1.12f) / 9f), 0.12f - i * 0.006f, Paints.Bark, 0.82f);
        var top = m.At(0.42f, -0.1f, 1.75f);
        var dice = new Dice(seed);
        for (var i = 0; i < 11; i++)
        {
            var frond = top.At(0, 0, 0, i * 360f / 11 + dice.Between(-8, 8));
            float length = dice.Between(0.85f, 1.1f);
            float rise = dice.Between(0.15f, 0.4f);
            frond.Sheet(
                30,
                4,
                (u, v) =>
                {
                    var width =
                        (0.2f * Trig.Sin(MathF.Pow(Math.Clamp(u, 0, 1), 0.6f) * MathF.PI) + 0.03f) * (0.78f + 0.22f * Trig.Cos(u * 62));
                    var side = v * 2 - 1;
                    return new(
                        u * length * (1 - 0.1f * u),
                        side * width,
                        rise * Trig.Sin(u * 2.6f) - u * u * 0.55f - MathF.Abs(side) * width * 0.55f
                    );
                },
                palmGreen,
                1,
                0.8f
            );
        }
        top.Ball(0, 0, 0.02f, 0.14f, 0.14f, 0.12f, Material.Of("6f8a3a", 0.1f));
        foreach (var (x, y) in ((float, float)[])[(0.1f, -0.08f), (-0.08f, -0.1f), (0.1f, 0.08f)])
            top.Ball(x, y, -0.06f, 0.09f, 0.09f, 0.1f, Material.Of("8a5a30", 0.2f), sides: 10);
    }

    public static void Bush(Modeler m, int seed)
    {
        m.Crown(0, 0, 0.2f, 0.3f, 0.3f, 0.26f, hedge, 220, 0.05f, seed);
        m.Crown(0.2f, 0.12f, 0.15f, 0.2f, 0.2f, 0.18f, hedge, 130, 0.045f, seed + 5);
    }

    /// <summary>A mountain: three peaks with sharp ridges, and snow on whatever is high. It stands at height 0.</summary>
    public static void Crag(Modeler m, int look, float size = 1)
    {
        var cliffs = Cliffs(size);
        m = m.At(0, 0, scale: size);
        foreach (
            var (x, y, width, height) in ((float, float, float, float)[])
                [
                    (0, 0.4f, 2.9f, 4.2f - 0.4f * look),
                    (1.9f - look, -1.6f, 2.2f, 2.7f),
                    (-2.2f, -0.9f + 0.5f * look, 1.9f, 2.1f + 0.3f * look),
                ]
        )
        {
            var seed = look * 7 + x;
            m.At(x, y)
                .Sheet(
                    60,
                    14,
                    (u, v) =>
                    {
                        var (sin, cos) = Trig.SinCos(u * MathF.Tau);
                        float Ridge(float fine) => MathF.Abs(Noise.Smooth(new(cos * fine, sin * fine, seed + 1.3f * v)) * 2 - 1);
                        // Every other ridge runs far out, and between them the slope falls steeply
                        var far = (1 - v) * width * (0.72f + 0.5f * Ridge(2.2f) + 0.2f * Ridge(5));
                        return new(cos * far, sin * far, height * MathF.Pow(v, 1.15f) * (1 - 0.35f * (1 - v) * Ridge(3.4f)));
                    },
                    cliffs
                );
        }
    }

    public static void Rocks(Modeler m, int seed)
    {
        m.Boulder(0, 0, 0.15f, 0.55f, 0.45f, 0.5f, Paints.Rock, seed, 18);
        m.Boulder(0.45f, -0.3f, 0.08f, 0.3f, 0.26f, 0.26f, Paints.Rock, seed + 1, 14);
        m.Boulder(-0.42f, -0.32f, 0.05f, 0.2f, 0.22f, 0.17f, Paints.Rock, seed + 2, 12);
    }

    /// <summary>Several trees in one picture, for the depths of a wood where nobody walks between them.</summary>
    public static void Wood(Modeler m, int seed, params ReadOnlySpan<Action<Modeler, int>> trees)
    {
        var dice = new Dice(seed);
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = Trig.SinCos(i * MathF.Tau / 6 + dice.Between(-0.3f, 0.3f));
            var far = i == 6 ? dice.Between(0, 0.5f) : dice.Between(0.95f, 1.7f);
            trees[i % trees.Length](m.At(cos * far, sin * far, 0, dice.Between(0, 360), scale: dice.Between(0.72f, 1.2f)), seed * 7 + i);
        }
    }

    /// <summary>Three trees on two by two cells, which a player may clear.</summary>
    public static void Group(Modeler m, int seed, params ReadOnlySpan<Action<Modeler, int>> trees)
    {
        var dice = new Dice(seed);
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = Trig.SinCos((i + dice.Between(-0.2f, 0.2f)) * MathF.Tau / 3 + seed);
            var far = dice.Between(0.45f, 0.72f);
            trees[i % trees.Length](m.At(cos * far, sin * far, 0, dice.Between(0, 360), scale: dice.Between(0.6f, 1)), seed * 7 + i);
        }
        Bush(m.At(dice.Between(-0.7f, 0.7f), dice.Between(-0.8f, -0.5f)), seed);
    }
}
