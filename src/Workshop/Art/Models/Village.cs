using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The working buildings. Each has one big shape and one colour that says what it does.</summary>
public static class Village
{
    /// <summary>Five by four cells: two round-roofed huts and a drill yard.</summary>
    public static void Barracks(Modeler m, Nation nation)
    {
        Kit.Patch(m, 5, 4, Paints.Earth);
        var tin = nation.Armour with { Gloss = 0.3f, Pattern = null };
        tin = tin.With(Patterns.Corrugated(0.2f, turned: true)).With(Patterns.Stained("8c6a3f", 0.3f, 0.9f));
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, 1.05f])
        {
            var hut = m.At(x, 0.45f, 0.05f);
            hut.Box(0, 0, 0, 2.1f, 2.75f, 0.2f, Paints.Stone, 0.04f);
            hut.HalfBarrel(0, 0, 0.18f, 0.98f, 2.7f, tin, 0.03f, 1.05f);
            hut.HalfBarrel(0, -1.3f, 0.18f, 1.04f, 0.14f, Paints.White, 0.03f, 1.05f);
            hut.HalfBarrel(0, 0, 0.18f, 1.02f, 0.12f, nation.ArmourDark, 0.03f, 1.05f);
            hut.HalfBarrel(0, -1.33f, 0.18f, 0.9f, 0.14f, Paints.Brick, 0.02f, 1.05f);
            Kit.Door(hut, 0, -1.4f, 0.2f, nation.Signal, 0.52f, 0.72f);
            Kit.Window(hut, -0.58f, -1.4f, 0.45f, 0.2f, 0.3f, true);
            Kit.Window(hut, 0.58f, -1.4f, 0.45f, 0.2f, 0.3f, true);
            hut.Cylinder(0.45f, 0.5f, 0.95f, 0.08f, 0.7f, Paints.DarkSteel, sides: 12);
            hut.Cylinder(0.45f, 0.5f, 1.6f, 0.13f, 0.08f, Paints.DarkSteel, sides: 12);
        }
        m.SandbagWall(new(-2.2f, -1.65f), new(-0.75f, -1.65f), 3, Paints.Sandbag);
        m.SandbagWall(new(0.65f, -1.65f), new(2.1f, -1.65f), 3, Paints.Sandbag);
        Kit.Flag(m, -0.1f, -1.25f, 0.05f, 2.5f, nation, 1.1f);
        Kit.Crate(m, 2.2f, -0.7f, 0.05f, 0.42f, 15);
        Kit.Drum(m, 2.22f, 0.5f, 0.05f, nation.Signal, 0.9f);
        Kit.Drum(m, 2.2f, 0.92f, 0.05f, nation.Armour, 0.9f);
    }

    /// <summary>Three by three cells: a hill with a timbered gallery and gold showing everywhere.</summary>
    public static void GoldMine(Modeler m)
    {
        Kit.Patch(m, 3, 3, Paints.Earth);
        var seamed = Paints.Rock.With(Patterns.Seams("ffb92b", 0.45f));
        m.Boulder(-0.45f, 0.62f, 0.15f, 0.95f, 0.8f, 0.95f, seamed, 5, 11);
        m.Boulder(0.62f, 0.72f, 0.1f, 0.72f, 0.66f, 0.82f, seamed, 9, 10);
        m.Boulder(0.88f, 0.02f, 0.05f, 0.46f, 0.5f, 0.5f, seamed, 14, 10);
        m.Boulder(0.42f, 0.1f, 0f, 0.36f, 0.36f, 0.42f, seamed, 21, 10);
        m.Boulder(-1.05f, 0.05f, 0.05f, 0.38f, 0.5f, 0.55f, seamed, 12, 10);
        // The winding tower with its wheel
        foreach (var (x, y) in ((float, float)[])[(-0.45f, -0.3f), (0.45f, -0.3f), (0.45f, 0.3f), (-0.45f, 0.3f)])
            m.Beam(new(-0.1f + x * 1.25f, 0.5f + y * 1.6f, 0.5f), new(-0.1f + x * 0.45f, 0.5f + y * 0.5f, 2.2f), 0.12f, Paints.Beam);
        m.Box(-0.1f, 0.5f, 2.15f, 0.7f, 0.5f, 0.1f, Paints.Timber, 0.02f);
        var wheel = m.At(-0.1f, 0.53f, 2.55f, roll: 90);
        wheel.Lathe([new(0.3f, 0), new(0.4f, -0.02f), new(0.4f, 0.08f), new(0.3f, 0.06f), new(0.3f, 0)], Paints.Red, 0.01f, 24);
        wheel.Around(6, 0, (spoke, _) => spoke.Box(0.16f, 0, 0.02f, 0.32f, 0.045f, 0.03f, Paints.DarkSteel, 0.01f));
        wheel.Cylinder(0, 0, -0.06f, 0.07f, 0.18f, Paints.DarkSteel);
        // The gallery
        var gate = m.At(-0.2f, -0.62f, 0.05f);
        gate.Box(0, 0.2f, 0, 0.85f, 0.6f, 0.95f, Paints.Rubber, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-0.48f, 0.48f])
            gate.Box(x, -0.12f, 0, 0.17f, 0.17f, 1f, Paints.Beam, 0.03f);
        gate.Box(0, -0.13f, 0.95f, 1.35f, 0.22f, 0.2f, Paints.Beam, 0.03f);
        gate.Box(0, 0.12f, 1.12f, 1.3f, 0.75f, 0.1f, Paints.DarkTimber, 0.02f);
        gate.Ball(0, -0.28f, 0.9f, 0.07f, 0.07f, 0.09f, Paints.Lamp);
        // Rails and a full cart
        for (var i = 0; i < 5; i++)
            m.Box(-0.2f, -0.78f - i * 0.15f, 0.05f, 0.62f, 0.07f, 0.05f, Paints.DarkBeam, 0.01f);
        foreach (var x in (ReadOnlySpan<float>)[-0.38f, -0.02f])
            m.Box(x, -1f, 0.09f, 0.045f, 0.85f, 0.05f, Paints.PlainSteel, 0.01f);
        Cart(m.At(-0.2f, -1.02f, 0.13f, 90), Paints.Gold);
        Heap(m.At(0.85f, -0.85f, 0.05f), Paints.Gold, 0.42f, 14);
        m.Rod(new(0.3f, -0.72f, 0.05f), new(0.42f, -0.5f, 0.75f), 0.03f, Paints.Beam);
        m.At(0.42f, -0.5f, 0.72f, 45).Box(0, 0, 0, 0.4f, 0.06f, 0.06f, Paints.DarkSteel, 0.01f);
    }

    /// <summary>Three by three cells: a brick furnace with a tall stack and a glowing mouth.</summary>
    public static void IronWorks(Modeler m)
    {
        Kit.Yard(m, 3, 3, Paints.Paving, 0.08f);
        var rust = Paints.TinRoof("a8573a");
        m.Box(-0.25f, 0.4f, 0.05f, 1.9f, 1.6f, 0.2f, Paints.Stone, 0.04f);
        m.Box(-0.25f, 0.4f, 0.2f, 1.75f, 1.45f, 1f, Paints.Brick, 0.04f);
        CommandCentre.Roof(m, -0.25f, 0.4f, 1.12f, 2.15f, 1.85f, 0.55f, rust, Paints.Beam);
        m.Box(-0.25f, 0.4f, 1.72f, 0.5f, 1.2f, 0.25f, Paints.DarkSteel, 0.03f);
        m.Box(-0.25f, 0.4f, 1.95f, 0.7f, 1.4f, 0.08f, rust, 0.03f);
        // Furnace mouth
        m.Box(-0.25f, -0.4f, 0.2f, 0.85f, 0.25f, 0.85f, Paints.Stone, 0.05f);
        m.Box(-0.25f, -0.5f, 0.25f, 0.52f, 0.1f, 0.52f, Paints.Ember, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-0.16f, 0, 0.16f])
            m.Box(-0.25f + x, -0.56f, 0.25f, 0.035f, 0.04f, 0.52f, Paints.DarkSteel, 0.01f);
        // The stack
        m.Box(0.95f, 0.85f, 0.05f, 0.85f, 0.85f, 0.5f, Paints.Stone, 0.05f);
        m.Cylinder(0.95f, 0.85f, 0.5f, 0.34f, 2.3f, Paints.Brick, 0.03f, 0.72f);
        m.Cylinder(0.95f, 0.85f, 2.7f, 0.3f, 0.16f, Paints.White, 0.04f);
        m.Cylinder(0.95f, 0.85f, 2.84f, 0.2f, 0.04f, Paints.Rubber, 0.01f);
        m.Cylinder(0.95f, 0.85f, 1.5f, 0.315f, 0.1f, Paints.DarkSteel, 0.02f);
        // Ingots, ore and a ladle
        Bars(m.At(0.82f, -0.35f, 0.08f), Paints.PlainSteel, 3);
        Bars(m.At(0.85f, -0.95f, 0.08f), Paints.PlainSteel, 2);
        Heap(m.At(-0.95f, -0.95f, 0.06f), Material.Of("6f7684", 0.35f, 0.1f, 0.7f), 0.42f, 16);
        var ladle = m.At(-0.12f, -1.02f, 0.08f);
        ladle.Cylinder(0, 0, 0.05f, 0.2f, 0.32f, Paints.DarkSteel, 0.03f, 1.2f);
        ladle.Cylinder(0, 0, 0.33f, 0.2f, 0.05f, Paints.Ember, 0.01f);
    }

    /// <summary>Three by three cells: an open strongroom, so that one sees how full it is.</summary>
    public static void Storage(Modeler m, Material goods, float full)
    {
        Kit.Yard(m, 3, 3, Paints.Paving, 0.08f);
        m.Box(0, 0, 0.05f, 2.35f, 2.35f, 0.25f, Paints.Stone, 0.06f);
        var wall = Paints.Steel;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Box(side * 1.02f, 0, 0.25f, 0.18f, 2.1f, 1f, wall, 0.04f);
            m.Box(0, side * 1.02f, 0.25f, 2.1f, 0.18f, 1f, wall, 0.04f);
            m.Box(side * 1.02f, 0, 1.2f, 0.28f, 2.3f, 0.12f, goods, 0.04f);
            m.Box(0, side * 1.02f, 1.2f, 2.3f, 0.28f, 0.12f, goods, 0.04f);
        }
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
        {
            m.Box(x * 1.02f, y * 1.02f, 0.2f, 0.42f, 0.42f, 1.25f, Paints.SmoothConcrete, 0.06f);
            m.Box(x * 1.02f, y * 1.02f, 1.42f, 0.5f, 0.5f, 0.12f, Paints.DarkSteel, 0.04f);
            m.Ball(x * 1.02f, y * 1.02f, 1.54f, 0.12f, 0.12f, 0.12f, goods);
        }
        // A vault door on the lit side
        var door = m.At(0, -1.12f, 0.75f, roll: 90);
        door.Cylinder(0, 0, 0, 0.42f, 0.1f, Paints.PlainSteel, 0.03f, 1, 28);
        door.Cylinder(0, 0, 0.08f, 0.3f, 0.06f, Paints.DarkSteel, 0.02f, 1, 24);
        door.Around(3, 0, (spoke, _) => spoke.Box(0, 0, 0.14f, 0.46f, 0.06f, 0.05f, Paints.Gold, 0.02f));
        Kit.Window(m.At(1.1f, 0, 0, 90), 0, 0, 0.55f, 0.9f, 0.28f, true, Paints.DarkSteel);
        // The goods
        m.Box(0, 0, 0.25f, 1.9f, 1.9f, 0.05f + 0.75f * full, goods, 0.05f);
        var dice = new Dice(8);
        for (var i = 0; i < 130; i++)
        {
            float x = dice.Between(-0.8f, 0.8f), y = dice.Between(-0.8f, 0.8f);
            var hill = 0.45f * (1 - (x * x + y * y) / 1.2f);
            m.At(x, y, 0.27f + 0.78f * full + MathF.Max(0, hill) * full * 1.2f, dice.Between(0, 180), dice.Between(-14, 14)).Box(0, 0, 0, 0.34f, 0.17f, 0.13f, goods, 0.03f, 0.85f, 0.75f);
        }
    }

    /// <summary>Four by four cells: columns, a green copper dome and a gilded pediment.</summary>
    public static void Academy(Modeler m, Nation nation)
    {
        Kit.Yard(m, 4, 4, Paints.Paving, 0.08f);
        var copper = Material.Of("4fa08a", 0.35f, 0.1f, 0.5f).With(Patterns.Stained("7cc0a6", 0.5f, 0.5f));
        m.Box(0, 0.3f, 0.05f, 3.2f, 2.7f, 0.3f, Paints.Stone, 0.05f);
        m.Box(0, 0.4f, 0.35f, 2.9f, 2.3f, 1.45f, Paints.PaleBrick, 0.04f);
        m.Box(0, 0.4f, 1.78f, 3.15f, 2.55f, 0.16f, Paints.White, 0.04f);
        m.Box(0, 0.4f, 1.92f, 3f, 2.4f, 0.45f, copper, 0.04f, 0.62f, 0.55f);
        // Dome on a drum
        m.Cylinder(0, 0.4f, 2.25f, 0.72f, 0.45f, Paints.Plaster, 0.04f, 1, 24);
        m.At(0, 0.4f, 2.3f).Around(12, 0.7f, (window, _) => window.Box(0, 0, 0.05f, 0.06f, 0.16f, 0.26f, Paints.Glass, 0.01f));
        m.Cylinder(0, 0.4f, 2.68f, 0.82f, 0.1f, Paints.White, 0.03f, 1, 24);
        m.Ball(0, 0.4f, 2.76f, 0.74f, 0.74f, 0.62f, copper, 0, 24);
        m.Cylinder(0, 0.4f, 3.35f, 0.13f, 0.2f, Paints.White, 0.02f);
        m.Ball(0, 0.4f, 3.6f, 0.12f, 0.12f, 0.16f, Paints.Gold);
        // Portico
        for (var i = 0; i < 3; i++)
            m.Box(0, -1.25f - i * 0.14f, 0.05f, 2.2f - i * 0.0f, 0.5f, 0.28f - i * 0.08f, Paints.SmoothConcrete, 0.02f);
        for (var i = 0; i < 4; i++)
        {
            var x = -0.84f + i * 0.56f;
            m.Cylinder(x, -1.15f, 0.33f, 0.15f, 0.1f, Paints.White, 0.02f, 1, 14);
            m.Cylinder(x, -1.15f, 0.42f, 0.105f, 1.1f, Paints.White, 0.01f, 0.88f, 14);
            m.Cylinder(x, -1.15f, 1.5f, 0.14f, 0.09f, Paints.White, 0.02f, 1, 14);
        }
        m.Box(0, -1f, 1.58f, 2.2f, 0.65f, 0.16f, Paints.White, 0.03f);
        m.At(0, -1f, 1.73f).Prism([new(-1.1f, 0), new(1.1f, 0), new(0, 0.55f)], 0.6f, Paints.Plaster, 0.03f);
        m.At(0, -0.95f, 1.75f).Prism([new(-1.2f, 0), new(0, 0.58f), new(1.2f, 0), new(1.2f, 0.1f), new(0, 0.7f), new(-1.2f, 0.1f)], 0.75f, copper, 0.02f);
        nation.Emblem(m.At(0, -1.31f, 1.93f, roll: 90), 0, 0, 0, 0.15f, 90);
        Kit.Door(m, 0, -0.75f, 0.36f, nation.Signal, 0.5f, 0.85f);
        foreach (var x in (ReadOnlySpan<float>)[-1.15f, 1.15f])
            Kit.Window(m, x, -0.75f, 0.75f, 0.3f, 0.6f, true);
        var side = m.At(1.45f, 0.4f, 0, 90);
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0, 0.7f])
            Kit.Window(side, x, 0, 0.75f, 0.34f, 0.6f, x == 0);
        Nature.Bush(m.At(-1.55f, -1.5f, 0.05f), 1);
        Nature.Bush(m.At(1.55f, -1.5f, 0.05f), 2);
    }

    static void Cart(Modeler m, Material load)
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

    internal static void Heap(Modeler m, Material paint, float radius, int pieces)
    {
        var dice = new Dice(pieces);
        for (var i = 0; i < pieces; i++)
        {
            var far = radius * MathF.Sqrt((i + 0.3f) / pieces);
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var size = dice.Between(0.09f, 0.15f) * (0.7f + radius);
            m.Boulder(cos * far, sin * far, 0.05f + (radius - far) * 0.75f, size, size, size, paint, i + 3, 9);
        }
    }

    internal static void Bars(Modeler m, Material paint, int layers)
    {
        for (var layer = 0; layer < layers; layer++)
            for (var i = 0; i < 3 - layer; i++)
                m.At(0, 0, layer * 0.14f).Box(0, (i - (2 - layer) / 2f) * 0.19f, 0, 0.5f, 0.17f, 0.135f, paint, 0.025f, 0.88f, 0.72f);
    }
}
