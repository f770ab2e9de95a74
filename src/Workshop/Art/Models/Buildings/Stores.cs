using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The stores for each resource. All are open to the sky, so that the riches are visible from above.</summary>
public static class Stores
{
    /// <summary>Three by three cells: a pen of planks that becomes a strongroom with gilded towers.</summary>
    public static void Gold(Modeler m, int look)
    {
        Finish.Ground(m, 3, 3, look);
        var height = 0.5f + 0.17f * look;
        var wall = look switch
        {
            1 => Paints.Timber,
            2 => Paints.Stone,
            3 => Paints.Steel,
            4 => Paints.Concrete,
            _ => Paints.Steel,
        };
        m.Box(0, 0, 0.05f, 2.35f, 2.35f, 0.2f, look == 1 ? Paints.DarkTimber : Paints.Stone, 0.06f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Box(side * 1.02f, 0, 0.2f, 0.18f, 2.1f, height, wall, 0.04f);
            m.Box(0, side * 1.02f, 0.2f, 2.1f, 0.18f, height, wall, 0.04f);
            if (look < 2)
                continue;
            m.Box(side * 1.02f, 0, height + 0.17f, 0.28f, 2.3f, 0.12f, look == 2 ? Paints.Beam : Paints.Gold, 0.04f);
            m.Box(0, side * 1.02f, height + 0.17f, 2.3f, 0.28f, 0.12f, look == 2 ? Paints.Beam : Paints.Gold, 0.04f);
        }
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            Corner(m.At(x * 1.02f, y * 1.02f, 0.15f), height, look);
        if (look < 3)
            Kit.Door(m, 0, -1.12f, 0.2f, Paints.DarkTimber, 0.55f, height * 0.8f, Paints.Beam);
        else
        {
            var door = m.At(0, -1.12f, 0.2f + height * 0.5f, roll: 90);
            door.Cylinder(0, 0, 0, 0.42f, 0.1f, Paints.PlainSteel, 0.03f, 1, 28);
            door.Cylinder(0, 0, 0.08f, 0.3f, 0.06f, Paints.DarkSteel, 0.02f, 1, 24);
            door.Around(3, 0, (spoke, _) => spoke.Box(0, 0, 0.14f, 0.46f, 0.06f, 0.05f, Paints.Gold, 0.02f));
            Kit.Window(m.At(1.1f, 0, 0, 90), 0, 0, 0.5f, 0.9f, 0.28f, true, Paints.DarkSteel);
        }
        var dice = new Dice(8);
        var full = height * 0.35f + 0.08f * look;
        m.Box(0, 0, 0.2f, 1.9f, 1.9f, full, Paints.Gold, 0.05f);
        for (var i = 0; i < 70 + 15 * look; i++)
        {
            float x = dice.Between(-0.8f, 0.8f);
            float y = dice.Between(-0.8f, 0.8f);
            var hill = 0.13f * look * MathF.Max(0, 1 - (x * x + y * y) / 1.2f);
            m.At(x, y, 0.2f + full + hill, dice.Between(0, 180), dice.Between(-14, 14))
                .Box(0, 0, -0.05f, 0.34f, 0.17f, 0.13f, Paints.Gold, 0.03f, 0.85f, 0.75f);
        }
    }

    static void Corner(Modeler m, float height, int look)
    {
        if (look == 1)
        {
            m.Box(0, 0, 0, 0.22f, 0.22f, height + 0.2f, Paints.Beam, 0.04f);
            return;
        }
        m.Box(0, 0, 0, 0.42f, 0.42f, height + 0.25f + 0.06f * look, look == 2 ? Paints.Stone : Paints.SmoothConcrete, 0.06f);
        m.Box(0, 0, height + 0.22f + 0.06f * look, 0.5f, 0.5f, 0.12f, Paints.DarkSteel, 0.04f);
        if (look < 5)
            m.Ball(0, 0, height + 0.36f + 0.06f * look, 0.12f, 0.12f, 0.12f, Paints.Gold);
        else
            m.Box(0, 0, height + 0.33f + 0.06f * look, 0.52f, 0.52f, 0.42f, Paints.Gold, 0.03f, 0.05f, 0.05f);
    }

    /// <summary>Three by three cells: girders in stacks, and a crane that lifts them.</summary>
    public static void Iron(Modeler m, int look)
    {
        Finish.Ground(m, 3, 3, look);
        if (look > 1)
            m.Box(0, 0, 0.05f, 2.6f, 2.6f, 0.1f, look < 3 ? Paints.Timber : Paints.SmoothConcrete, 0.03f);
        var z = look > 1 ? 0.14f : 0.08f;
        Kit.Girders(m.At(-0.15f, 0.72f, z), 1 + (look + 1) / 2, 4, 1.9f, Goods.Iron);
        Kit.Girders(m.At(-0.15f, -0.62f, z), 1 + look / 2, 4, 1.9f, Goods.Iron);
        foreach (var y in (ReadOnlySpan<float>)[-0.62f, 0.72f])
        foreach (var x in (ReadOnlySpan<float>)[-0.8f, 0.5f])
            m.Box(x, y, z - 0.04f, 0.12f, 1.15f, 0.06f, Paints.Beam, 0.01f);
        if (look > 1)
            Kit.Bars(m.At(1.12f, -0.85f, z, 90), Paints.PlainSteel, Math.Min(3, look));
        if (look > 2)
            Kit.Gantry(
                m,
                -0.1f,
                0.05f,
                z,
                2.45f,
                1.5f + 0.12f * look,
                look == 5 ? Paints.Gold : Paints.Hazard,
                load => Kit.Girders(load.At(0, 0, -0.2f), 1, 1, 1, Goods.Iron)
            );
        if (look > 3)
            foreach (var y in (ReadOnlySpan<float>)[0.3f, 0.85f])
                Kit.Bars(m.At(1.12f, y, z, 90), Paints.PlainSteel, 3);
        if (look == 2)
            Kit.Crane(m.At(1.05f, 0.75f, z), 1.9f, Paints.Beam);
    }

    /// <summary>Three by three cells: red drums, then tanks, then balls on white legs.</summary>
    public static void Gas(Modeler m, int look)
    {
        Finish.Ground(m, 3, 3, look);
        if (look == 1)
        {
            for (var i = 0; i < 9; i++)
                Kit.Drum(m, -0.75f + i % 3 * 0.5f, 0.65f - i / 3 * 0.5f, 0.08f, Goods.Gas, 1.15f);
            foreach (var x in (ReadOnlySpan<float>)[-0.5f, 0])
                Kit.Drum(m, x, 0.4f, 0.66f, Goods.Gas, 1.15f);
            Goods.GasCrate(m.At(0.95f, -0.75f, 0.08f, scale: 0.75f));
            return;
        }
        m.Box(0, 0, 0.05f, 2.6f, 2.6f, 0.08f, Paints.SmoothConcrete, 0.03f);
        if (look == 2 || look == 3)
        {
            Kit.LyingTank(m, -0.05f, 0.75f, 0.12f, 0.4f, 2.3f, Goods.Gas);
            Kit.LyingTank(m, -0.05f, look == 2 ? -0.25f : -0.15f, 0.12f, 0.4f, 2.3f, Goods.Gas);
            if (look == 3)
                Kit.LyingTank(m, -0.05f, 0.3f, 0.85f, 0.38f, 2.1f, Goods.Gas);
            for (var i = 0; i < 3; i++)
                Kit.Drum(m, -0.9f + i * 0.45f, -1.05f, 0.12f, Goods.Gas, 0.9f);
        }
        else
        {
            var belt = look == 5 ? Paints.Gold : Paints.White;
            Kit.BallTank(m, -0.55f, 0.62f, 0.12f, 0.62f, Goods.Gas, belt);
            Kit.BallTank(m, 0.68f, 0.58f, 0.12f, 0.55f, Goods.Gas, belt);
            if (look == 5)
                Kit.BallTank(m, -0.6f, -0.62f, 0.12f, 0.52f, Goods.Gas, belt);
            else
                Kit.LyingTank(m, -0.2f, -0.85f, 0.12f, 0.33f, 1.7f, Goods.Gas);
            Kit.Pipe(m, 0.06f, Paints.White, new(-0.55f, 0.62f, 1.6f), new(0.1f, 0.6f, 1.75f), new(0.68f, 0.58f, 1.5f));
        }
        Kit.Pipe(m, 0.05f, Paints.White, new(1.15f, 0.9f, 0.3f), new(1.15f, -0.6f, 0.3f), new(0.95f, -1.1f, 0.3f), new(0.95f, -1.1f, 0.1f));
        m.At(1.15f, -0.2f, 0.42f).Cylinder(0, 0, 0, 0.14f, 0.04f, Paints.Red, 0.01f, sides: 14);
    }

    /// <summary>Three by three cells: violet blocks in a ring of glass that gets a roof.</summary>
    public static void Titanium(Modeler m, int look)
    {
        Finish.Ground(m, 3, 3, look);
        var paint =
            look < 3 ? Paints.DarkSteel
            : look < 5 ? Paints.White
            : Paints.Gold;
        m.At(0, 0, 0.05f, 30).Lathe([new(0, 0), new(1.3f, 0), new(1.25f, 0.22f), new(0, 0.22f)], Paints.SmoothConcrete, 0.04f, 6);
        for (var layer = 0; layer < look; layer++)
        for (var i = 0; i < 6 - layer; i++)
        {
            var (sin, cos) = Trig.SinCos(i * MathF.Tau / (6 - layer) + layer * 0.5f);
            var far = 0.62f - 0.12f * layer;
            m.At(cos * far, sin * far, 0.26f + layer * 0.21f, 30)
                .Lathe([new(0, 0), new(0.27f, 0), new(0.22f, 0.2f), new(0, 0.2f)], Goods.Titanium, 0.02f, 6);
        }
        if (look < 2)
            return;
        var height = 0.75f + 0.12f * look;
        m.At(0, 0, 0, 30)
            .Around(
                6,
                1.12f,
                (post, i) =>
                {
                    post.Box(0, 0, 0.2f, 0.16f, 0.16f, height, paint, 0.03f);
                    post.Ball(0, 0, 0.28f + height, 0.11f, 0.11f, 0.11f, i % 2 == 0 ? Paints.Lamp : Goods.Titanium, sides: 10);
                }
            );
        if (look > 2)
            m.At(0, 0, 0.2f + height * 0.86f, 30)
                .Lathe([new(0.98f, 0), new(1.16f, 0), new(1.16f, 0.12f), new(0.98f, 0.12f), new(0.98f, 0)], paint, 0.02f, 6);
        if (look < 4)
            return;
        // Ribs of a dome, closed only at the back
        m.At(0, 0, 0.25f + height * 0.86f, 30)
            .Around(
                6,
                0,
                (rib, _) =>
                {
                    for (var i = 0; i < 4; i++)
                    {
                        var a = Trig.SinCos(i * MathF.PI / 8);
                        var b = Trig.SinCos((i + 1) * MathF.PI / 8);
                        rib.Beam(new(a.Cos * 1.07f, 0, a.Sin * 0.85f), new(b.Cos * 1.07f, 0, b.Sin * 0.85f), 0.07f, paint);
                    }
                }
            );
        m.Ball(0, 0, 1.16f + height * 0.86f, 0.16f, 0.16f, 0.16f, look == 5 ? Paints.Gold : Goods.Titanium, sides: 12);
    }
}
