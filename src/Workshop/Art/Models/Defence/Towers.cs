using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// Two by two cells, with a platform for a marksman who turns; he is a separate picture on the socket "turret".
/// </summary>
public static class Towers
{
    public static void Watch(Modeler m, Nation nation, int look)
    {
        var floor = 1.35f + 0.28f * look;
        Foot(m, floor, look, 0.62f);
        Platform(m.At(0, 0, floor), nation, look, 0.68f);
        if (look > 1)
            LeanTo(m.At(0, 0, floor), look > 3 ? nation.Signal.With(Patterns.Plates(0.4f)) : nation.Roof, look);
        Kit.Flag(m, -0.62f, -0.62f, floor, 1.9f, nation, 0.75f);
        if (look > 1)
            Kit.Searchlight(m, 0.62f, -0.62f, floor + 0.55f, -45, 0.85f);
        m.Socket("turret", 0.05f, -0.15f, floor + 0.1f);
    }

    /// <summary>The sharpshooters' tower: slimmer and higher, and hidden under a net.</summary>
    public static void Sharpshooter(Modeler m, Nation nation, int look)
    {
        var floor = 1.9f + 0.3f * look;
        Foot(m, floor, look, 0.5f);
        Platform(m.At(0, 0, floor), nation, look, 0.56f);
        var net = Material.Of("7f8a45", 0.02f).With(Patterns.Camouflage("5a6334", "b09a5c", 0.4f));
        foreach (var (x, y) in ((float, float)[])[(-0.55f, 0.55f), (0.55f, 0.55f), (-0.55f, 0.1f), (0.55f, 0.1f)])
            m.Box(x, y, floor, 0.08f, 0.08f, 1.2f, Finish.Post(look), 0.02f);
        m.At(0, 0.3f, floor + 1.2f, roll: 14)
            .Sheet(12, 10, (u, v) => new(u * 1.5f - 0.75f, v * 1.1f - 0.55f, 0.06f * Trig.Sin(u * 9) * Trig.Sin(v * 8)), net);
        m.Sheet(
            10,
            6,
            (u, v) => new(0.72f + 0.04f * Trig.Sin(v * 7), u * 1.2f - 0.6f, floor + 0.5f - v * (0.7f + 0.15f * Trig.Sin(u * 9))),
            net
        );
        m.At(0, 0, 0, -90)
            .Sheet(
                10,
                6,
                (u, v) => new(0.72f + 0.04f * Trig.Sin(v * 7), u * 1.2f - 0.6f, floor + 0.5f - v * (0.6f + 0.15f * Trig.Sin(u * 8))),
                net
            );
        m.Socket("turret", 0, -0.12f, floor + 0.1f);
    }

    static void Foot(Modeler m, float floor, int look, float half)
    {
        m.Box(0, 0, 0, 1.5f, 1.5f, 0.12f, look == 1 ? Paints.Earth : Paints.Stone, 0.04f);
        var solid = look switch
        {
            < 3 => 0,
            3 => floor * 0.4f,
            4 => floor * 0.7f,
            _ => floor,
        };
        if (solid > 0)
        {
            m.Box(
                0,
                0,
                0.08f,
                half * 2.2f,
                half * 2.2f,
                solid,
                look == 3 ? Paints.Brick
                    : look == 4 ? Paints.Concrete
                    : Paints.Steel,
                0.06f,
                0.92f,
                0.92f
            );
            m.Box(0, 0, solid, half * 2.2f, half * 2.2f, 0.14f, look == 5 ? Paints.Gold : Paints.SmoothConcrete, 0.04f);
            Kit.Slit(m.At(0, -half * 1.05f, solid * 0.45f), true);
            Kit.Slit(m.At(half * 1.05f, 0, solid * 0.45f, 90));
        }
        if (solid < floor)
        {
            Vector3 Leg(int i, float t) =>
                new(
                    (i is 0 or 3 ? -1 : 1) * half * (1 - 0.2f * t),
                    (i < 2 ? -1 : 1) * half * (1 - 0.2f * t),
                    float.Lerp(MathF.Max(0.08f, solid), floor, t)
                );
            for (var i = 0; i < 4; i++)
            {
                var next = (i + 1) % 4;
                m.Beam(Leg(i, 0), Leg(i, 1), 0.14f, Finish.Post(look));
                m.Beam(Leg(i, 0.52f), Leg(next, 0.52f), 0.09f, Finish.Post(look));
                foreach (var (from, to) in solid > 0 ? [(0.05f, 0.95f)] : ((float, float)[])[(0.06f, 0.5f), (0.54f, 0.95f)])
                {
                    m.Beam(Leg(i, from), Leg(next, to), 0.07f, look < 4 ? Paints.DarkBeam : Paints.DarkSteel);
                    m.Beam(Leg(next, from), Leg(i, to), 0.07f, look < 4 ? Paints.DarkBeam : Paints.DarkSteel);
                }
            }
        }
        Kit.Ladder(m, new(0.2f, -half - 0.33f, 0.05f), new(0.2f, -half - 0.1f, floor + 0.15f));
    }

    static void Platform(Modeler m, Nation nation, int look, float half)
    {
        var wall =
            look < 4 ? Paints.Timber
            : look == 4 ? Paints.Concrete
            : Paints.Steel;
        var rail =
            look < 4 ? Paints.Beam
            : look == 4 ? nation.Signal
            : Paints.Gold;
        m.Box(0, 0, 0, half * 2.28f, half * 2.28f, 0.12f, wall, 0.02f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Box(side * half, 0, 0.12f, 0.1f, half * 2.14f, 0.42f, wall, 0.02f);
            m.Box(0, side * half, 0.12f, half * 2.14f, 0.1f, 0.42f, wall, 0.02f);
            m.Box(side * half * 1.03f, 0, 0.52f, 0.18f, half * 2.32f, 0.07f, rail, 0.02f);
            m.Box(0, side * half * 1.03f, 0.52f, half * 2.32f, 0.18f, 0.07f, rail, 0.02f);
        }
    }

    /// <summary>A roof over the back only, so that the marksman stays in sight.</summary>
    static void LeanTo(Modeler m, Material roof, int look)
    {
        foreach (
            var (x, y, z) in ((float, float, float)[])
                [(-0.66f, 0.66f, 1.35f), (0.66f, 0.66f, 1.35f), (-0.66f, 0.08f, 1.1f), (0.66f, 0.08f, 1.1f)]
        )
            m.Box(x, y, 0.1f, 0.1f, 0.1f, z, Finish.Post(look), 0.02f);
        var cover = m.At(0, 0.44f, 1.34f, roll: 22);
        cover.Box(0, 0, 0, 1.75f, 1, 0.1f, roof, 0.03f);
        if (look == 5)
            foreach (var y in (ReadOnlySpan<float>)[-0.48f, 0.48f])
                cover.Box(0, y, -0.02f, 1.8f, 0.08f, 0.15f, Paints.Gold, 0.02f);
    }
}
