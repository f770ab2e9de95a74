using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Four by four cells: white walls, sea-blue roofs, an anchor before the door and a light that climbs with the years.</summary>
public static class NavalBase
{
    static readonly Material roof = Paints.TiledRoof("2f7f94");
    static readonly Material walls = Material
        .Of("f1ecdf", 0.15f)
        .With(Patterns.Speckled(0.1f, 0.5f))
        .With(Patterns.Stained("b9c2bf", 0.3f, 0.6f));

    public static void Build(Modeler m, Nation nation, int look)
    {
        Finish.Ground(m, 4, 4, look);
        var height = 0.85f + 0.22f * look;
        var house = m.At(0.35f, 0.55f, 0.06f);
        house.Box(0, 0, 0, 2.6f, 2.3f, 0.22f, Paints.Stone, 0.05f);
        house.Box(0, 0, 0.17f, 2.4f, 2.1f, height, look == 1 ? Paints.Timber : walls, 0.04f);
        if (look < 4)
        {
            house
                .At(0, 0, height + 0.12f)
                .Prism([new(-1.2f, 0), new(1.2f, 0), new(0, 0.8f)], 2.05f, look == 1 ? Paints.TimberAcross : walls, 0.02f);
            Kit.Roof(house, 0, 0, height + 0.06f, 2.8f, 2.5f, 0.9f, roof, look == 1 ? Paints.Beam : Paints.White);
        }
        else
        {
            house.Box(0, 0, height + 0.12f, 2.7f, 2.4f, 0.14f, Paints.Gold, 0.04f);
            house.Box(0, 0, height + 0.24f, 2.5f, 2.2f, 0.7f, roof, 0.04f, 0.45f, 0.4f);
            house.Box(0, 0, height + 0.9f, 0.75f, 0.6f, 0.5f, walls, 0.03f);
            house.Box(0, 0, height + 1.38f, 0.95f, 0.8f, 0.35f, roof, 0.03f, 0.1f, 0.1f);
        }
        Kit.Door(house, 0, -1.06f, 0.19f, nation.Signal, 0.6f, 0.85f);
        foreach (var x in (ReadOnlySpan<float>)[-0.8f, 0.8f])
            Porthole(house.At(x, -1.06f, 0.8f, roll: 90), x > 0);
        foreach (var y in (ReadOnlySpan<float>)[-0.6f, 0.1f, 0.8f])
        {
            Kit.Window(house.At(1.2f, 0, 0, 90), y, 0, 0.5f, 0.38f, 0.45f, y > 0.5f);
            if (look > 2)
                Kit.Window(house.At(1.2f, 0, 0, 90), y, 0, 1.05f, 0.38f, 0.35f);
        }
        Light(m.At(-1.35f, 0.95f, 0.06f), 1.5f + 0.55f * look, look);
        Anchor(
            m.At(-1.05f, -1.2f, 0.07f, 45),
            look < 3 ? Paints.DarkSteel
                : look < 4 ? Paints.White
                : Paints.Gold
        );
        Kit.Flag(m, 1.55f, -1.5f, 0.06f, 2.1f + 0.15f * look, nation, 0.95f);
        foreach (var (x, y) in ((float, float)[])[(0.5f, -1.55f), (0.95f, -1.65f)])
            Kit.Drum(m, x, y, 0.07f, nation.Signal, 0.75f);
    }

    static void Porthole(Modeler m, bool lit)
    {
        m.Cylinder(0, 0, 0, 0.21f, 0.07f, Paints.Gold, 0.02f, sides: 20);
        m.Cylinder(0, 0, 0.05f, 0.15f, 0.04f, lit ? Paints.LitGlass : Paints.Glass, 0.01f, sides: 20);
    }

    /// <summary>A tower in red and white with a lamp that is seen from the sea.</summary>
    public static void Light(Modeler m, float height, int look)
    {
        m.Cylinder(0, 0, 0, 0.62f, 0.25f, Paints.Stone, 0.05f, sides: 20);
        for (var i = 0; i < 5; i++)
        {
            var (from, to) = (1 - i * 0.085f, 1 - (i + 1) * 0.085f);
            m.Cylinder(
                0,
                0,
                0.2f + i * height / 5,
                0.46f * from,
                height / 5 + 0.01f,
                i % 2 == 0 ? walls : Paints.Red,
                0.005f,
                to / from,
                20
            );
        }
        m.Cylinder(0, 0, height + 0.18f, 0.42f, 0.1f, look > 3 ? Paints.Gold : Paints.DarkSteel, 0.02f, sides: 20);
        m.Moving(
            10,
            2.5f,
            (lamp, round) =>
                lamp.Cylinder(
                    0,
                    0,
                    height + 0.26f,
                    0.2f,
                    0.34f,
                    Paints.Lamp with
                    {
                        Glow = Paints.Lamp.Glow * MathF.Max(0.15f, Trig.Cos(round * MathF.Tau) * 1.3f),
                    },
                    0.02f,
                    sides: 14
                )
        );
        m.Around(6, 0.23f, (bar, _) => bar.Rod(new(0, 0, height + 0.26f), new(0, 0, height + 0.6f), 0.018f, Paints.DarkSteel, sides: 5));
        m.Cone(0, 0, height + 0.58f, 0.32f, 0.3f, look > 3 ? Paints.Gold : roof, 18);
    }

    /// <summary>An anchor that leans on its arms, with its ring up.</summary>
    public static void Anchor(Modeler m, Material paint)
    {
        m.Cylinder(0, 0, 0, 0.5f, 0.12f, Paints.SmoothConcrete, 0.03f, sides: 20);
        var at = m.At(0, 0, 0.16f);
        at.Rod(new(0, 0, 0.05f), new(0, 0, 0.95f), 0.065f, paint);
        at.Rod(new(-0.3f, 0, 0.75f), new(0.3f, 0, 0.75f), 0.045f, paint);
        for (var i = 0; i < 6; i++)
        {
            var a = Trig.SinCos((i - 3) * 0.42f);
            var b = Trig.SinCos((i - 2) * 0.42f);
            at.Rod(new(a.Sin * 0.44f, 0, 0.5f - a.Cos * 0.44f), new(b.Sin * 0.44f, 0, 0.5f - b.Cos * 0.44f), 0.06f, paint);
        }
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            at.At(side * 0.42f, 0, 0.36f).Box(0, 0, 0, 0.17f, 0.08f, 0.2f, paint, 0.03f, 0.2f);
        at.At(0, 0, 1.03f, roll: 90)
            .Lathe([new(0.07f, -0.03f), new(0.13f, -0.03f), new(0.13f, 0.03f), new(0.07f, 0.03f), new(0.07f, -0.03f)], paint, 0.01f, 16);
    }
}
