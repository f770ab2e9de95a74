using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Things found where people work: goods, tanks, cranes.</summary>
public static partial class Kit
{
    public static void Crate(Modeler m, float x, float y, float z, float size, float yaw, Material? paint = null)
    {
        var at = m.At(x, y, z, yaw);
        at.Box(0, 0, 0.02f, size * 0.92f, size * 0.92f, size * 0.88f, paint ?? Paints.Timber, 0.01f);
        var edge = size * 0.14f;
        foreach (var (i, j) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            at.Box(i * (size - edge) / 2, j * (size - edge) / 2, 0, edge, edge, size, Paints.Beam, 0.015f);
        foreach (var level in (ReadOnlySpan<float>)[0, size - edge])
            for (var side = -1; side <= 1; side += 2)
            {
                at.Box(0, side * (size - edge) / 2, level, size * 0.8f, edge, edge, Paints.Beam, 0.015f);
                at.Box(side * (size - edge) / 2, 0, level, edge, size * 0.8f, edge, Paints.Beam, 0.015f);
            }
    }

    public static void Drum(Modeler m, float x, float y, float z, Material paint, float scale = 1)
    {
        var at = m.At(x, y, z, scale: scale);
        at.Cylinder(0, 0, 0, 0.19f, 0.5f, paint, 0.03f, sides: 16);
        foreach (var ring in (ReadOnlySpan<float>)[0.02f, 0.15f, 0.31f, 0.45f])
            at.Cylinder(0, 0, ring, 0.205f, 0.035f, paint, 0.012f, sides: 16);
    }

    public static void Chimney(Modeler m, float x, float y, float z, float height, Material paint, float width = 0.34f)
    {
        m.Box(x, y, z, width, width, height, paint, 0.03f);
        m.Box(x, y, z + height, width + 0.12f, width + 0.12f, 0.1f, Paints.Stone, 0.03f);
        m.Box(x, y, z + height + 0.08f, width * 0.6f, width * 0.6f, 0.06f, Paints.Rubber, 0.01f);
    }

    public static void Cart(Modeler m, Material load)
    {
        m.Box(0, 0, 0.1f, 0.55f, 0.42f, 0.3f, Paints.DarkSteel, 0.03f, 1.15f, 1.15f);
        m.Box(0, 0, 0.38f, 0.66f, 0.52f, 0.05f, Paints.PlainSteel, 0.015f);
        m.BothSides(side =>
        {
            foreach (var x in (ReadOnlySpan<float>)[-0.17f, 0.17f])
                side.At(x, 0.2f, 0.09f, roll: -90).Cylinder(0, 0, 0, 0.09f, 0.05f, Paints.PlainSteel, 0.01f, 1, 12);
        });
        Heap(m.At(0, 0, 0.36f), load, 0.2f, 9);
    }

    public static void Heap(Modeler m, Material paint, float radius, int pieces)
    {
        var dice = new Dice(pieces);
        for (var i = 0; i < pieces; i++)
        {
            var far = radius * MathF.Sqrt((i + 0.3f) / pieces);
            var (sin, cos) = Trig.SinCos(i * 2.4f);
            var size = dice.Between(0.09f, 0.15f) * (0.7f + radius);
            m.Boulder(cos * far, sin * far, 0.05f + (radius - far) * 0.75f, size, size, size, paint, i + 3, 9);
        }
    }

    public static void Bars(Modeler m, Material paint, int layers)
    {
        for (var layer = 0; layer < layers; layer++)
        for (var i = 0; i < 3 - layer; i++)
            m.At(0, 0, layer * 0.14f).Box(0, (i - (2 - layer) / 2f) * 0.19f, 0, 0.5f, 0.17f, 0.135f, paint, 0.025f, 0.88f, 0.72f);
    }

    /// <summary>A gantry crane: two legs and a beam along x, with a trolley from which the load hangs.</summary>
    public static void Gantry(Modeler m, float x, float y, float z, float span, float height, Material paint, Action<Modeler>? load = null)
    {
        var at = m.At(x, y, z);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (var lean in (ReadOnlySpan<float>)[-0.32f, 0.32f])
                at.Beam(new(side * span / 2, lean, 0), new(side * span / 2, lean * 0.25f, height), 0.09f, paint);
            at.Beam(new(side * span / 2, -0.2f, height * 0.45f), new(side * span / 2, 0.2f, height * 0.45f), 0.06f, paint);
        }
        at.Box(0, 0, height, span + 0.35f, 0.2f, 0.17f, paint, 0.03f);
        at.Box(span * 0.12f, 0, height - 0.1f, 0.34f, 0.3f, 0.14f, Paints.DarkSteel, 0.03f);
        at.Rod(new(span * 0.12f, 0, height * 0.55f), new(span * 0.12f, 0, height), 0.014f, Paints.Rubber, sides: 4);
        load?.Invoke(at.At(span * 0.12f, 0, height * 0.55f));
    }

    /// <summary>Steel girders lying along x.</summary>
    public static void Girders(Modeler m, int layers, int width, float length, Material paint)
    {
        for (var layer = 0; layer < layers; layer++)
        for (var i = 0; i < width - layer % 2; i++)
        {
            var beam = m.At(0, (i - (width - layer % 2 - 1) / 2f) * 0.24f, layer * 0.2f);
            beam.Box(0, 0, 0, length, 0.2f, 0.05f, paint, 0.015f);
            beam.Box(0, 0, 0.04f, length, 0.06f, 0.12f, paint, 0.01f);
            beam.Box(0, 0, 0.14f, length, 0.2f, 0.05f, paint, 0.015f);
        }
    }

    /// <summary>A tank lying along x on two feet.</summary>
    public static void LyingTank(Modeler m, float x, float y, float z, float radius, float length, Material paint)
    {
        var at = m.At(x, y, z);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            at.Box(side * length * 0.3f, 0, 0, 0.14f, radius * 1.7f, radius * 0.7f, Paints.SmoothConcrete, 0.03f);
        var tank = at.At(-length / 2, 0, radius * 1.25f, pitch: -90);
        tank.Lathe(
            [
                new(0, 0),
                new(radius * 0.55f, radius * 0.07f),
                new(radius * 0.88f, radius * 0.22f),
                new(radius, radius * 0.5f),
                new(radius, length - radius * 0.5f),
                new(radius * 0.88f, length - radius * 0.22f),
                new(radius * 0.55f, length - radius * 0.07f),
                new(0, length),
            ],
            paint,
            0.02f,
            22
        );
        foreach (var t in (ReadOnlySpan<float>)[0.25f, 0.75f])
            tank.Cylinder(0, 0, length * t - 0.04f, radius * 1.03f, 0.08f, Paints.White, 0.015f, sides: 22);
    }

    /// <summary>A ball on legs with a belt around it.</summary>
    public static void BallTank(Modeler m, float x, float y, float z, float radius, Material paint, Material belt)
    {
        var at = m.At(x, y, z);
        at.Around(6, radius * 0.86f, (leg, _) => leg.Rod(default, new(0, 0, radius * 1.1f), 0.04f, Paints.White, sides: 8));
        at.Ball(0, 0, radius * 1.25f, radius, radius, radius, paint, sides: 24);
        at.Cylinder(0, 0, radius * 1.25f - 0.04f, radius * 1.03f, 0.08f, belt, 0.015f, sides: 24);
        at.Cylinder(0, 0, radius * 2.2f, radius * 0.2f, 0.12f, Paints.DarkSteel, 0.02f, sides: 12);
    }

    /// <summary>A pipe through all points, with round elbows.</summary>
    public static void Pipe(Modeler m, float radius, Material paint, params ReadOnlySpan<Vector3> points)
    {
        for (var i = 0; i + 1 < points.Length; i++)
        {
            m.Rod(points[i], points[i + 1], radius, paint, sides: 10);
            if (i > 0)
                m.Ball(points[i].X, points[i].Y, points[i].Z, radius * 1.15f, radius * 1.15f, radius * 1.15f, paint, sides: 10);
        }
    }

    /// <summary>A slewing crane: a mast, a jib towards the viewer, and a hook.</summary>
    public static void Crane(Modeler m, float height, Material paint)
    {
        m.Rod(default, new(0, 0, height), 0.07f, paint);
        m.Beam(new(0.25f, 0.25f, height * 0.93f), new(-0.75f, -0.75f, height), 0.09f, paint);
        m.Beam(new(0, 0, height * 0.62f), new(-0.42f, -0.42f, height * 0.95f), 0.06f, paint);
        m.Rod(new(-0.7f, -0.7f, height * 0.5f), new(-0.7f, -0.7f, height), 0.014f, Paints.Rubber, sides: 4);
        m.Ball(-0.7f, -0.7f, height * 0.5f, 0.05f, 0.05f, 0.07f, Paints.DarkSteel, sides: 8);
    }

    /// <summary>A gear, lying flat with its middle at the origin.</summary>
    public static void Gear(Modeler m, float radius, Material paint)
    {
        m.Lathe(
            [new(radius * 0.34f, 0), new(radius * 0.82f, 0), new(radius * 0.82f, 0.1f), new(radius * 0.34f, 0.1f), new(radius * 0.34f, 0)],
            paint,
            0.015f,
            24
        );
        m.Around(8, radius * 0.9f, (tooth, _) => tooth.Box(0, 0, 0, radius * 0.3f, radius * 0.28f, 0.1f, paint, 0.02f, 0.9f, 0.8f));
        m.Around(4, radius * 0.3f, (spoke, _) => spoke.Box(0, 0, 0.02f, radius * 0.6f, radius * 0.14f, 0.06f, paint, 0.01f));
    }
}
