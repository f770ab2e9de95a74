using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Three by three cells: a derrick with its pump, red tanks, and in the end a refinery with a flame.</summary>
public static class GasWell
{
    public static void Build(Modeler m, int look)
    {
        Finish.Ground(m, 3, 3, look);
        Derrick(m.At(-0.55f, 0.65f, 0.07f), 2.1f + 0.2f * look, look);
        if (look == 1)
        {
            foreach (var (x, y) in ((float, float)[])[(0.7f, 0.6f), (1.1f, 0.45f), (0.85f, 0.95f)])
                Kit.Drum(m, x, y, 0.07f, Goods.Gas, 1.1f);
        }
        else
            Kit.BallTank(m, 0.82f, 0.72f, 0.07f, 0.4f + 0.035f * look, Goods.Gas, Paints.White);
        if (look < 3)
            Kit.Drum(m, 1.1f, -0.95f, 0.07f, Goods.Gas);
        else
            Kit.LyingTank(m, 0.62f, -1f, 0.07f, 0.25f, 1.3f, Goods.Gas);
        Pump(m.At(-0.55f, -0.65f, 0.07f), look);
        if (look > 1)
            Kit.Pipe(
                m,
                0.055f,
                Paints.White,
                new(-0.55f, 0.35f, 0.3f),
                new(0.2f, 0.2f, 0.3f),
                new(0.72f, 0.35f, 0.35f),
                new(0.8f, 0.6f, 0.5f)
            );
        if (look < 4)
            return;
        var column = m.At(0.15f, 1.05f, 0.07f);
        column.Cylinder(0, 0, 0, 0.24f, 2.3f + 0.2f * (look - 4), Paints.Steel, 0.05f, sides: 18);
        foreach (var z in (ReadOnlySpan<float>)[0.6f, 1.2f, 1.8f])
            column.Cylinder(0, 0, z, 0.29f, 0.07f, look == 5 ? Paints.Gold : Paints.Red, 0.02f, sides: 18);
        if (look < 5)
            return;
        m.Rod(new(1.25f, 1.25f, 0), new(1.25f, 1.25f, 2.9f), 0.05f, Paints.DarkSteel, sides: 8);
        Kit.Flame(m, 1.25f, 1.25f, 2.85f, 0.12f);
    }

    static void Derrick(Modeler m, float height, int look)
    {
        var post = Finish.Post(look);
        var half = 0.55f;
        m.Box(0, 0, 0, 1.25f, 1.25f, 0.12f, look < 3 ? Paints.Timber : Paints.SmoothConcrete, 0.03f);
        Vector3 Leg(int i, float t) =>
            new((i is 0 or 3 ? -half : half) * (1 - t * 0.78f), (i < 2 ? -half : half) * (1 - t * 0.78f), 0.1f + t * height);
        for (var i = 0; i < 4; i++)
        {
            var next = (i + 1) % 4;
            m.Beam(Leg(i, 0), Leg(i, 1), 0.1f, post);
            for (var s = 0; s < 4; s++)
            {
                m.Beam(Leg(i, s / 4f), Leg(next, (s + 1) / 4f), 0.045f, post);
                m.Beam(Leg(i, (s + 1) / 4f), Leg(next, (s + 1) / 4f), 0.055f, post);
            }
        }
        m.Box(0, 0, height + 0.08f, 0.36f, 0.36f, 0.14f, look == 5 ? Paints.Gold : Paints.Red, 0.03f);
        m.Rod(new(0, 0, 0.1f), new(0, 0, height), 0.035f, Paints.DarkSteel, sides: 8);
    }

    /// <summary>The nodding beam that draws the gas up.</summary>
    static void Pump(Modeler m, int look)
    {
        var paint = look < 3 ? Paints.Beam : Paints.Red;
        m.Box(0, 0, 0, 1.35f, 0.5f, 0.09f, Paints.SmoothConcrete, 0.03f);
        foreach (var side in (ReadOnlySpan<float>)[-0.14f, 0.14f])
        {
            m.Beam(new(-0.28f, side, 0.08f), new(0, side, 0.85f), 0.07f, paint);
            m.Beam(new(0.28f, side, 0.08f), new(0, side, 0.85f), 0.07f, paint);
        }
        m.Moving(
            16,
            2.4f,
            (pump, round) =>
            {
                var pitch = -14 * Trig.Cos(round * MathF.Tau);
                var beam = pump.At(0, 0, 0.88f, pitch: pitch);
                beam.Box(0, 0, -0.05f, 1.3f, 0.12f, 0.13f, paint, 0.03f);
                beam.Box(0.64f, 0, -0.24f, 0.14f, 0.16f, 0.4f, paint, 0.05f);
                beam.Box(-0.58f, 0, -0.16f, 0.26f, 0.34f, 0.3f, Paints.DarkSteel, 0.06f);
                pump.Rod(new(0.66f, 0, 0), new(0.66f, 0, 0.78f + 0.0115f * pitch), 0.022f, Paints.PlainSteel, sides: 6);
            }
        );
    }
}
