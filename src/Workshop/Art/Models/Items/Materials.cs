using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Materials for parts, and supplies for upgrading equipment.</summary>
static class Materials
{
    static readonly Material copper = Material.Of("d07a45", 0.6f, 0.3f, 0.8f);
    static readonly Material steel = Paints.PlainSteel;
    static readonly Material dark = Paints.DarkSteel;

    public static IEnumerable<(string Name, Action<Modeler> Make)> All() =>
        [
            ("scrap", Scrap),
            ("steel", m => Ingots(m, steel)),
            ("copper", m => Ingots(m, copper)),
            ("rubber", Tyres),
            ("canvas", m => Roll(m, Paints.Canvas)),
            ("powder", Keg),
            ("oil", Barrels),
            ("glass", Panes),
            ("timber", Logs),
            ("wire", m => Spool(m, steel, Paints.Beam)),
            ("thread", m => Spool(m, Nation.U.Signal, Paints.Beam)),
            ("fine-thread", m => Spool(m, Paints.Gold, Paints.White)),
            ("spanner-set", m => Spanners(m, steel)),
            ("precision-tools", Precision),
            ("weld-rods", m => Rods(m, dark, Paints.Red)),
            ("alloy-rods", m => Rods(m, Goods.Titanium, Paints.Gold)),
            ("cement", Sacks),
            ("steel-bars", m => Kit.Girders(m, 3, 4, 1.3f, Goods.Iron)),
        ];

    static void Scrap(Modeler m)
    {
        var dice = new Dice(6);
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = Trig.SinCos(i * 2.4f);
            var far = 0.11f * MathF.Sqrt(i);
            m.At(cos * far, sin * far, 0.34f - far * 0.6f, dice.Between(0, 180), dice.Between(-40, 40), dice.Between(-40, 40))
                .Box(
                    0,
                    0,
                    0,
                    dice.Between(0.2f, 0.45f),
                    dice.Between(0.12f, 0.26f),
                    0.06f,
                    i % 3 == 0 ? Paints.Rust
                        : i % 3 == 1 ? steel
                        : dark,
                    0.015f
                );
        }
        Kit.Gear(m.At(0.15f, -0.3f, 0.4f, 0, 20, 35), 0.22f, Paints.Rust);
        m.Rod(new(-0.5f, -0.1f, 0.1f), new(0.2f, 0.2f, 0.62f), 0.05f, steel);
    }

    static void Ingots(Modeler m, Material paint)
    {
        for (var layer = 0; layer < 3; layer++)
        for (var i = 0; i < 3 - layer; i++)
            m.Box(0, (i - (2 - layer) / 2f) * 0.36f, layer * 0.24f, 0.95f, 0.34f, 0.23f, paint, 0.045f, 0.86f, 0.7f);
    }

    static void Tyres(Modeler m)
    {
        for (var i = 0; i < 3; i++)
            m.At(i * 0.04f - 0.05f, -i * 0.03f, i * 0.25f)
                .Lathe(
                    [
                        new(0.26f, 0.02f),
                        new(0.46f, 0),
                        new(0.54f, 0.06f),
                        new(0.54f, 0.18f),
                        new(0.46f, 0.24f),
                        new(0.26f, 0.22f),
                        new(0.26f, 0.02f),
                    ],
                    Paints.Rubber,
                    0.03f,
                    30
                );
    }

    static void Roll(Modeler m, Material cloth)
    {
        foreach (var (y, z) in ((float, float)[])[(-0.25f, 0), (0.25f, 0), (0, 0.42f)])
        {
            var roll = m.At(-0.55f, y, z + 0.24f, pitch: -90);
            roll.Cylinder(0, 0, 0, 0.24f, 1.1f, cloth, 0.03f, sides: 24);
            roll.Cylinder(0, 0, -0.03f, 0.07f, 1.16f, Paints.Beam, 0.01f, sides: 14);
            foreach (var x in (ReadOnlySpan<float>)[0.25f, 0.8f])
                roll.Cylinder(0, 0, x, 0.247f, 0.07f, Soldier.Leather, 0.01f, sides: 24);
        }
    }

    static void Keg(Modeler m)
    {
        m.Lathe(
            [new(0, 0), new(0.36f, 0), new(0.45f, 0.3f), new(0.46f, 0.45f), new(0.45f, 0.6f), new(0.36f, 0.9f), new(0, 0.9f)],
            Paints.Timber,
            0.02f,
            26
        );
        foreach (var (z, r) in ((float, float)[])[(0.1f, 0.405f), (0.28f, 0.455f), (0.56f, 0.462f), (0.74f, 0.42f)])
            m.Cylinder(0, 0, z, r, 0.07f, dark, 0.015f, sides: 26);
        m.Ball(0.52f, -0.42f, 0, 0.26f, 0.22f, 0.16f, Paints.Rubber, 0);
    }

    static void Barrels(Modeler m)
    {
        foreach (var (x, y) in ((float, float)[])[(-0.32f, 0.2f), (0.34f, 0.14f)])
            Kit.Drum(m, x, y, 0, dark, 1.6f);
        Kit.Drum(m, 0, -0.4f, 0, Paints.Hazard, 1.6f);
        m.Ball(0, -0.4f, 0.8f, 0.1f, 0.1f, 0.05f, Paints.Rubber with { Gloss = 0.9f }, 0);
    }

    static void Panes(Modeler m)
    {
        var pane = Material.Of("9fdbe8", 0.95f, 0, 0.8f);
        for (var i = 0; i < 4; i++)
            m.At(0, 0.3f - i * 0.17f, 0.05f, roll: -14).Box(0, 0, 0, 1.05f, 0.06f, 0.85f, pane, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-0.45f, 0.45f])
            m.Box(x, 0, 0, 0.1f, 1, 0.1f, Paints.Beam, 0.02f);
        m.Box(0, -0.45f, 0, 1.1f, 0.1f, 0.22f, Paints.Beam, 0.02f);
    }

    static void Logs(Modeler m)
    {
        for (var layer = 0; layer < 3; layer++)
        for (var i = 0; i < 3 - layer; i++)
        {
            var log = m.At(-0.6f, (i - (2 - layer) / 2f) * 0.38f, 0.19f + layer * 0.32f, pitch: -90);
            log.Cylinder(0, 0, 0, 0.185f, 1.2f, Paints.Bark, 0.02f, sides: 18);
            log.Cylinder(0, 0, -0.012f, 0.15f, 1.224f, Paints.Timber, 0.005f, sides: 18);
        }
    }

    static void Spool(Modeler m, Material thread, Material ends)
    {
        m.Cylinder(0, 0, 0, 0.52f, 0.1f, ends, 0.03f, sides: 30);
        m.Cylinder(0, 0, 0.08f, 0.4f, 0.66f, thread.With(Patterns.Corrugated(0.1f, turned: true)), 0.02f, sides: 30);
        m.Cylinder(0, 0, 0.72f, 0.52f, 0.1f, ends, 0.03f, sides: 30);
        m.Cylinder(0, 0, 0.81f, 0.13f, 0.02f, Paints.Rubber, 0.005f, sides: 18);
        m.Rod(new(0.3f, -0.28f, 0.35f), new(0.68f, -0.55f, 0.03f), 0.03f, thread, sides: 8);
    }

    static void Spanners(Modeler m, Material paint)
    {
        for (var i = 0; i < 3; i++)
            Tools.Wrench(m.At(-0.3f, 0.32f - i * 0.32f, 0.06f, -18, scale: 2f - i * 0.3f), Nation.U);
        m.Box(0.02f, 0, -0.02f, 1.3f, 1.1f, 0.05f, Soldier.Leather, 0.02f);
        Kit.Gear(m.At(0.52f, 0.4f, 0.04f), 0.15f, paint);
    }

    static void Precision(Modeler m)
    {
        m.Box(0, 0, 0, 1.3f, 0.95f, 0.16f, Paints.DarkTimber, 0.04f);
        m.Box(0, 0, 0.13f, 1.15f, 0.8f, 0.05f, Nation.U.Signal, 0.02f);
        for (var i = 0; i < 4; i++)
        {
            m.Rod(new(-0.42f + i * 0.26f, -0.3f, 0.22f), new(-0.42f + i * 0.26f, 0.05f, 0.22f), 0.045f, Paints.Gold, sides: 10);
            m.Rod(new(-0.42f + i * 0.26f, 0.04f, 0.22f), new(-0.42f + i * 0.26f, 0.32f, 0.22f), 0.022f, steel, sides: 8);
        }
        m.At(0, 0.5f, 0.14f, roll: 68).Box(0, 0, 0, 1.3f, 0.9f, 0.06f, Paints.DarkTimber, 0.03f);
    }

    static void Rods(Modeler m, Material paint, Material tip)
    {
        for (var layer = 0; layer < 4; layer++)
        for (var i = 0; i < 5 - layer; i++)
        {
            var y = (i - (4 - layer) / 2f) * 0.16f;
            var z = 0.08f + layer * 0.135f;
            m.Rod(new(-0.65f, y, z), new(0.5f, y, z), 0.075f, paint, sides: 10);
            m.Rod(new(0.48f, y, z), new(0.65f, y, z), 0.06f, tip, 0.8f, 10);
        }
        foreach (var x in (ReadOnlySpan<float>)[-0.35f, 0.25f])
            m.Box(x, 0, 0, 0.09f, 0.95f, 0.08f, Soldier.Leather, 0.02f);
    }

    static void Sacks(Modeler m)
    {
        var paper = Material.Of("d8cdb4", 0.05f).With(Patterns.Speckled(0.2f, 0.3f));
        foreach (var (x, y, z, yaw) in ((float, float, float, float)[])[(-0.05f, 0.28f, 0, 4), (0.05f, -0.28f, 0, -5), (0, 0, 0.27f, 86)])
        {
            var sack = m.At(x, y, z, yaw);
            sack.Box(0, 0, 0, 1, 0.54f, 0.28f, paper, 0.11f);
            sack.Box(0, 0, 0.12f, 0.34f, 0.56f, 0.17f, Goods.Iron, 0.05f);
        }
    }
}
