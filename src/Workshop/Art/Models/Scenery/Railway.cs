using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Tracks and trains. They run along +x, on rails that lie a little above the ground.</summary>
public static class Railway
{
    /// <summary>Pieces of this length form a continuous line if placed this far apart.</summary>
    public const float Piece = 6;

    const float Top = 0.2f;

    static readonly Material gravel = Material.Of("8f857a", 0.02f, 0, 0.1f).With(Patterns.Speckled(0.5f, 0.12f));
    static readonly Material green = Material.Of("4f6b4a", 0.35f, 0.05f, 0.6f);
    static readonly Material coal = Material.Of("2c2a2c", 0.3f);

    public static void Rails(Modeler m)
    {
        m.Box(0, 0, 0, Piece + 0.02f, 1.8f, 0.07f, gravel, 0.03f);
        for (var i = 0; i < 12; i++)
            m.Box(-Piece / 2 + (i + 0.5f) * Piece / 12, 0, 0.05f, 0.2f, 1.4f, 0.07f, Paints.DarkBeam, 0.01f);
        foreach (var side in (ReadOnlySpan<float>)[-0.45f, 0.45f])
            m.Box(0, side, 0.1f, Piece + 0.02f, 0.08f, 0.1f, Paints.PlainSteel, 0.01f);
    }

    public static void Train(Modeler m)
    {
        Locomotive(m.At(4.1f, 0, Top));
        Coal(m.At(1.5f, 0, Top));
        Van(m.At(-0.9f, 0, Top), Paints.Brick.Colour);
        Tank(m.At(-3.3f, 0, Top));
    }

    /// <summary>A few wagons without an engine.</summary>
    public static void Wagons(Modeler m)
    {
        Tank(m.At(2.4f, 0, Top));
        Van(m.At(0, 0, Top), green.Colour);
        Coal(m.At(-2.4f, 0, Top));
    }

    static void Locomotive(Modeler m)
    {
        Wheels(m, 5, -1.1f, 0.52f, Paints.Red);
        m.Box(0.1f, 0, 0.42f, 3, 0.9f, 0.14f, Paints.DarkSteel, 0.03f);
        m.At(-0.45f, 0, 0.96f, pitch: -90).Cylinder(0, 0, 0, 0.42f, 2, Paints.DarkSteel, 0.05f, 1, 22);
        m.At(-0.45f, 0, 0.96f, pitch: -90).Cylinder(0, 0, 0.9f, 0.428f, 0.1f, Paints.Brass, 0.01f, 1, 22);
        m.Cylinder(1.25f, 0, 1.3f, 0.15f, 0.42f, Paints.DarkSteel, 0.03f, 1.25f, 16);
        m.Cylinder(0.45f, 0, 1.32f, 0.17f, 0.16f, Paints.Brass, 0.06f, 0.8f, 16);
        m.Box(-0.92f, 0, 0.5f, 0.95f, 1, 1.1f, green, 0.05f);
        m.Box(-0.92f, 0, 1.02f, 0.5f, 1.02f, 0.3f, Paints.Glass, 0.02f);
        m.Box(-0.96f, 0, 1.58f, 1.2f, 1.16f, 0.08f, Paints.DarkSteel, 0.03f);
        m.Ball(1.58f, 0, 1.2f, 0.1f, 0.1f, 0.1f, Paints.Lamp, sides: 10);
        m.Box(1.64f, 0, 0.3f, 0.1f, 1, 0.18f, Paints.Red, 0.02f);
    }

    static void Coal(Modeler m)
    {
        Wheels(m, 2, -0.6f, 1.2f, Paints.DarkSteel);
        m.Box(0, 0, 0.36f, 2.1f, 1, 0.62f, green, 0.04f);
        for (var i = 0; i < 14; i++)
            m.Boulder(-0.78f + i % 7 * 0.26f, i / 7 * 0.44f - 0.22f, 0.98f, 0.22f, 0.26f, 0.16f, coal, i + 1, 9);
    }

    static void Van(Modeler m, Vector3 colour)
    {
        Wheels(m, 2, -0.6f, 1.2f, Paints.DarkSteel);
        m.Box(0, 0, 0.36f, 2.1f, 1, 0.95f, new Material(colour, 0.1f).With(Patterns.Planks(0.2f, turned: true)), 0.03f);
        m.BothSides(side => side.Box(0, 0.5f, 0.42f, 0.6f, 0.05f, 0.8f, Paints.DarkTimber, 0.01f));
        m.Box(0, 0, 1.3f, 2.24f, 1.12f, 0.1f, Paints.Tin, 0.04f);
    }

    static void Tank(Modeler m)
    {
        Wheels(m, 2, -0.6f, 1.2f, Paints.DarkSteel);
        m.Box(0, 0, 0.34f, 2.1f, 0.8f, 0.1f, Paints.DarkSteel, 0.02f);
        m.At(-0.95f, 0, 0.86f, pitch: -90).Cylinder(0, 0, 0, 0.44f, 1.9f, Goods.Gas, 0.09f, 1, 22);
        m.Cylinder(0, 0, 1.26f, 0.16f, 0.12f, Paints.DarkSteel, 0.03f, 1, 14);
    }

    static void Wheels(Modeler m, int count, float from, float step, Material paint) =>
        m.BothSides(side =>
        {
            for (var i = 0; i < count; i++)
                side.At(from + i * step, 0.42f, 0.24f, roll: -90).Cylinder(0, 0, 0, 0.24f, 0.08f, paint, 0.02f, 1, 16);
        });
}
