using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Parts for upgrading units and ships. All of them lie on a table about one unit wide.</summary>
static class Parts
{
    static readonly Material olive = Nation.U.Armour;
    static readonly Material steel = Paints.PlainSteel;
    static readonly Material dark = Paints.DarkSteel;

    public static IEnumerable<(string Name, Action<Modeler> Make)> All() =>
        [
            ("rifle-parts", RifleParts),
            ("field-kit", FieldKit),
            ("grenade-cases", GrenadeCase),
            ("parachute-silk", Silk),
            ("medical-kit", MedicalKit),
            ("machine-gun-parts", MachineGunParts),
            ("fuel-canister", Canister),
            ("mortar-tube", MortarTube),
            ("rocket-tube", RocketTube),
            ("steel-helmet", Helmet),
            ("engine-parts", m => Engine(m, 4, olive)),
            ("track-links", TrackLinks),
            ("gun-barrel", m => Barrel(m, Paints.Red)),
            ("armour-plate", m => Plates(m, olive)),
            ("radio-set", Radio),
            ("ball-bearings", Bearings),
            ("optics", Binoculars),
            ("hull-plates", HullPlates),
            ("turbine-parts", Turbine),
            ("shell-cases", ShellCases),
        ];

    static void RifleParts(Modeler m)
    {
        var table = m.At(0, 0, 0, 48);
        table.Extrude([new(-0.75f, -0.16f), new(-0.15f, -0.05f), new(-0.15f, 0.07f), new(-0.75f, 0.14f)], 0.14f, Paints.Beam, 0.04f);
        table.Extrude([new(-0.18f, -0.06f), new(0.62f, -0.04f), new(0.62f, 0.07f), new(-0.18f, 0.08f)], 0.14f, Paints.Beam, 0.04f);
        table.At(0, 0.36f, 0.1f).Rod(new(-0.62f, 0, 0), new(0.72f, 0, 0), 0.075f, steel, 0.75f, 14);
        table.Rod(new(0.62f, 0.36f, 0.1f), new(0.62f, 0.36f, 0.26f), 0.03f, dark, sides: 8);
        var bolt = table.At(0.18f, -0.36f, 0.09f);
        bolt.Rod(new(-0.34f, 0, 0), new(0.3f, 0, 0), 0.09f, dark);
        bolt.Rod(new(-0.16f, 0, 0), new(-0.16f, -0.24f, 0.07f), 0.045f, steel);
        bolt.Ball(-0.16f, -0.26f, 0.08f, 0.08f, 0.08f, 0.08f, dark, sides: 12);
        foreach (var x in (ReadOnlySpan<float>)[-0.62f, -0.42f])
            table
                .At(x, -0.36f, 0.06f, pitch: -90)
                .Lathe([new(0, 0), new(0.055f, 0), new(0.055f, 0.26f), new(0.025f, 0.42f), new(0, 0.42f)], Paints.Brass, 0.01f, 12);
    }

    static void FieldKit(Modeler m)
    {
        m.Box(0, 0.1f, 0, 0.8f, 0.46f, 0.72f, Nation.U.Uniform, 0.14f);
        m.Box(0, -0.14f, 0.34f, 0.84f, 0.1f, 0.42f, Nation.U.UniformDark, 0.05f);
        m.At(-0.5f, 0.1f, 0.82f, pitch: -90).Cylinder(0, 0, 0, 0.15f, 1, Paints.Canvas, 0.05f);
        foreach (var x in (ReadOnlySpan<float>)[-0.22f, 0.22f])
            m.Box(x, -0.16f, 0.02f, 0.08f, 0.14f, 0.85f, Soldier.Leather, 0.02f);
        m.At(0.62f, -0.2f, 0).Cylinder(0, 0, 0, 0.17f, 0.38f, steel, 0.06f);
        m.Cylinder(0.62f, -0.2f, 0.38f, 0.06f, 0.1f, dark, 0.02f, sides: 12);
    }

    static void GrenadeCase(Modeler m)
    {
        m.Box(0, 0, 0, 1, 0.75f, 0.36f, olive.With(Patterns.Planks(0.18f)), 0.03f);
        m.At(0, 0.42f, 0.34f, roll: 62).Box(0, 0, 0, 1, 0.72f, 0.07f, olive, 0.02f);
        for (var i = 0; i < 6; i++)
        {
            var at = m.At(-0.32f + i % 3 * 0.32f, -0.17f + i / 3 * 0.33f, 0.38f);
            at.Ball(0, 0, 0.06f, 0.13f, 0.13f, 0.16f, Nation.U.ArmourDark, sides: 14);
            at.Cylinder(0, 0, 0.18f, 0.05f, 0.09f, Paints.Brass, 0.015f, sides: 10);
            at.At(0.06f, 0, 0.24f, roll: 90)
                .Lathe(
                    [new(0.035f, -0.01f), new(0.055f, -0.01f), new(0.055f, 0.01f), new(0.035f, 0.01f), new(0.035f, -0.01f)],
                    steel,
                    0.004f,
                    12
                );
        }
    }

    static void Silk(Modeler m)
    {
        var silk = Paints.White.With(Patterns.Stripes("356fa8", 0.2f, 0));
        for (var i = 0; i < 4; i++)
            m.Box(0, 0, i * 0.12f, 0.95f - 0.03f * i, 0.7f - 0.02f * i, 0.13f, silk, 0.06f);
        m.Ball(0.05f, 0, 0.46f, 0.36f, 0.28f, 0.22f, silk, 0, 18);
        for (var i = 0; i < 3; i++)
            m.At(0, -0.45f, 0.03f + i * 0.02f)
                .Lathe(
                    [
                        new(0.14f + i * 0.05f, 0),
                        new(0.17f + i * 0.05f, 0),
                        new(0.17f + i * 0.05f, 0.03f),
                        new(0.14f + i * 0.05f, 0.03f),
                        new(0.14f + i * 0.05f, 0),
                    ],
                    Paints.Canvas,
                    0.008f,
                    20
                );
    }

    public static void MedicalKit(Modeler m)
    {
        m.Box(0, 0, 0, 1, 0.62f, 0.62f, Paints.White, 0.08f);
        m.Box(0, 0, 0.36f, 1.02f, 0.64f, 0.05f, Paints.PlainSteel, 0.01f);
        foreach (var (width, height) in ((float, float)[])[(0.42f, 0.14f), (0.14f, 0.42f)])
        {
            m.Box(0, -0.32f, 0.3f - height / 2, width, 0.03f, height, Paints.MedicGreen, 0.01f);
            m.Box(0, 0, 0.61f, width, height, 0.03f, Paints.MedicGreen, 0.01f);
        }
        Kit.Pipe(
            m,
            0.035f,
            Soldier.Leather,
            new(-0.2f, 0.12f, 0.6f),
            new(-0.18f, 0.12f, 0.8f),
            new(0.18f, 0.12f, 0.8f),
            new(0.2f, 0.12f, 0.6f)
        );
    }

    static void MachineGunParts(Modeler m)
    {
        var gun = m.At(-0.1f, 0.2f, 0.16f, 48, scale: 1.5f);
        Tools.MachineGun(gun, Nation.U);
        for (var i = 0; i < 9; i++)
            m.At(-0.2f + i * 0.1f, -0.62f + i * 0.1f, 0.06f, 45).Rod(new(0, -0.17f, 0), new(0, 0.17f, 0), 0.06f, Paints.Brass, 0.6f, 10);
    }

    static void Canister(Modeler m)
    {
        m.Box(0, 0, 0, 0.42f, 0.92f, 1, Goods.Gas, 0.09f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Beam(new(side * 0.21f, -0.3f, 0.2f), new(side * 0.21f, 0.3f, 0.78f), 0.07f, Goods.Gas);
            m.Beam(new(side * 0.21f, 0.3f, 0.2f), new(side * 0.21f, -0.3f, 0.78f), 0.07f, Goods.Gas);
        }
        foreach (var x in (ReadOnlySpan<float>)[-0.13f, 0, 0.13f])
            m.Rod(new(x, -0.08f, 1.16f), new(x, 0.34f, 1.16f), 0.04f, Goods.Gas);
        foreach (var y in (ReadOnlySpan<float>)[-0.1f, 0.34f])
            m.Box(0, y, 0.96f, 0.34f, 0.07f, 0.22f, Goods.Gas, 0.02f);
        m.Rod(new(0, -0.3f, 0.96f), new(0, -0.42f, 1.16f), 0.1f, dark);
    }

    static void MortarTube(Modeler m)
    {
        Tools.MortarTube(m.At(-0.35f, 0, 0.12f, 55, 55, scale: 1.6f), Nation.U);
        m.Box(-0.35f, 0.02f, 0, 0.5f, 0.5f, 0.08f, dark, 0.03f);
        for (var i = 0; i < 2; i++)
            Shell(m.At(0.2f + i * 0.24f, -0.5f + i * 0.1f, 0), Paints.Red, 0.1f);
    }

    static void RocketTube(Modeler m)
    {
        Tools.RocketTube(m.At(0, 0.15f, 0.05f, 42, scale: 1.15f), Nation.U);
        m.At(-0.2f, -0.5f, 0.1f, 42, pitch: -90)
            .Lathe([new(0, 0), new(0.09f, 0.02f), new(0.09f, 0.5f), new(0, 0.8f)], Paints.White, 0.015f, 14);
    }

    static void Helmet(Modeler m)
    {
        Outfits.Helmet(m.At(0, 0, 0.05f, pitch: 10, scale: 2.7f), Nation.U);
        m.Cylinder(0, 0, 0, 0.5f, 0.06f, Soldier.Leather, 0.02f);
        Nation.U.Emblem(m, 0.42f, -0.2f, 0.42f, 0.14f);
    }

    /// <summary>A block with its pistons, belt and exhaust.</summary>
    public static void Engine(Modeler m, int cylinders, Material paint)
    {
        var length = 0.26f * cylinders + 0.15f;
        m.Box(0, 0, 0.08f, length, 0.56f, 0.5f, paint, 0.06f);
        m.Box(0, 0, 0, length * 0.9f, 0.4f, 0.12f, dark, 0.03f);
        for (var i = 0; i < cylinders; i++)
        {
            var x = (i - (cylinders - 1) / 2f) * 0.26f;
            for (var k = 0; k < 4; k++)
                m.Cylinder(x, 0, 0.56f + k * 0.07f, 0.125f, 0.045f, steel, 0.012f, sides: 14);
            m.Cylinder(x, 0, 0.54f, 0.1f, 0.34f, dark, 0.02f, sides: 14);
            m.Rod(new(x, -0.3f, 0.36f), new(x, -0.42f, 0.42f), 0.045f, Paints.Rust, sides: 10);
        }
        m.Rod(new(-length / 2, -0.44f, 0.43f), new(length / 2 + 0.1f, -0.44f, 0.43f), 0.065f, Paints.Rust);
        Kit.Gear(m.At(length / 2 + 0.02f, 0, 0.36f, pitch: -90), 0.26f, Paints.Brass);
    }

    static void TrackLinks(Modeler m)
    {
        for (var i = 0; i < 6; i++)
        {
            var link = m.At(-0.62f + i * 0.25f, 0, 0.03f + 0.14f * MathF.Max(0, i - 3), 0, i > 3 ? 28 : 0);
            link.Box(0, 0, 0, 0.21f, 0.78f, 0.1f, dark, 0.03f);
            link.Box(0, 0, 0.08f, 0.08f, 0.72f, 0.07f, steel, 0.02f);
            foreach (var side in (ReadOnlySpan<float>)[-0.3f, 0.3f])
                link.Rod(new(-0.13f, side, 0.05f), new(0.13f, side, 0.05f), 0.045f, steel, sides: 8);
        }
    }

    public static void Barrel(Modeler m, Material band)
    {
        var gun = m.At(-0.5f, -0.5f, 0.16f, 45, 12);
        gun.Rod(default, new(0.5f, 0, 0), 0.16f, dark, 0.95f, 18);
        gun.Rod(new(0.45f, 0, 0), new(1.35f, 0, 0), 0.11f, steel, 0.85f, 18);
        gun.Rod(new(1.28f, 0, 0), new(1.5f, 0, 0), 0.14f, dark, 1, 18);
        gun.Rod(new(0.6f, 0, 0), new(0.7f, 0, 0), 0.125f, band, 1, 18);
        gun.Rod(new(1.485f, 0, 0), new(1.51f, 0, 0), 0.08f, Paints.Rubber, 1, 14);
        foreach (var at in (ReadOnlySpan<float>)[-0.25f, 0.3f])
            m.At(at, at, 0, 45).Box(0, 0, 0, 0.14f, 0.5f, 0.12f + at * 0.2f, Paints.Beam, 0.03f);
    }

    public static void Plates(Modeler m, Material paint)
    {
        for (var i = 0; i < 3; i++)
        {
            var plate = m.At(i * 0.05f, -i * 0.04f, i * 0.14f, i * 9 - 8);
            plate.Extrude(
                [new(-0.55f, -0.42f), new(0.4f, -0.42f), new(0.58f, -0.25f), new(0.58f, 0.42f), new(-0.4f, 0.42f), new(-0.55f, 0.25f)],
                0.11f,
                i == 1 ? steel : paint,
                0.03f
            );
            foreach (var (x, y) in ((float, float)[])[(-0.43f, -0.32f), (0.3f, -0.32f), (0.47f, 0.3f), (-0.32f, 0.32f)])
                plate.Ball(x, y, 0.11f, 0.045f, 0.045f, 0.035f, dark, 0, 10);
        }
    }

    static void Radio(Modeler m)
    {
        m.Box(0, 0.05f, 0, 1, 0.5f, 0.66f, olive, 0.05f);
        m.Box(0, -0.2f, 0.06f, 0.88f, 0.04f, 0.54f, dark, 0.02f);
        foreach (
            var (x, z, r) in ((float, float, float)[])
                [(-0.25f, 0.4f, 0.12f), (0.22f, 0.42f, 0.08f), (0.22f, 0.2f, 0.08f), (-0.25f, 0.17f, 0.06f)]
        )
            m.At(x, -0.22f, z, roll: 90).Cylinder(0, 0, 0, r, 0.05f, r > 0.1f ? Paints.LitGlass : Paints.White, 0.015f, sides: 16);
        m.Rod(new(0.42f, 0.2f, 0.64f), new(0.5f, 0.25f, 1.45f), 0.02f, steel, sides: 6);
        Kit.Pipe(
            m,
            0.035f,
            Soldier.Leather,
            new(-0.28f, 0.05f, 0.64f),
            new(-0.25f, 0.05f, 0.8f),
            new(0.2f, 0.05f, 0.8f),
            new(0.23f, 0.05f, 0.64f)
        );
    }

    static void Bearings(Modeler m)
    {
        m.At(0, 0, 0.1f, pitch: 14)
            .Lathe([new(0.44f, 0), new(0.58f, 0), new(0.58f, 0.22f), new(0.44f, 0.22f), new(0.44f, 0)], steel, 0.03f, 32);
        m.At(0, 0, 0.1f, pitch: 14)
            .Lathe([new(0.17f, 0), new(0.28f, 0), new(0.28f, 0.22f), new(0.17f, 0.22f), new(0.17f, 0)], dark, 0.03f, 28);
        m.At(0, 0, 0.1f, pitch: 14)
            .Around(
                9,
                0.36f,
                (ball, _) => ball.Ball(0, 0, 0.13f, 0.1f, 0.1f, 0.1f, Paints.White with { Gloss = 0.9f, Metal = 0.4f }, sides: 16)
            );
        foreach (var (x, y) in ((float, float)[])[(0.62f, -0.4f), (0.45f, -0.62f)])
            m.Ball(x, y, 0.1f, 0.1f, 0.1f, 0.1f, Paints.White with { Gloss = 0.9f, Metal = 0.4f }, sides: 16);
    }

    public static void Binoculars(Modeler m)
    {
        m.BothSides(side =>
        {
            var tube = side.At(-0.4f, 0.2f, 0.18f, pitch: 8);
            tube.Rod(default, new(0.45f, 0, 0), 0.13f, dark, 1.1f, 18);
            tube.Rod(new(0.42f, 0, 0), new(0.82f, 0, 0), 0.19f, dark, 1.08f, 20);
            tube.Rod(new(0.8f, 0, 0), new(0.86f, 0, 0), 0.21f, Paints.Brass, 1, 20);
            tube.Rod(new(0.85f, 0, 0), new(0.875f, 0, 0), 0.17f, Paints.Glass, 1, 20);
            tube.Rod(new(-0.08f, 0, 0), new(0.02f, 0, 0), 0.15f, Paints.Brass, 1, 18);
        });
        m.Box(-0.05f, 0, 0.16f, 0.36f, 0.3f, 0.1f, steel, 0.03f);
    }

    static void HullPlates(Modeler m)
    {
        for (var i = 0; i < 3; i++)
        {
            var z = i * 0.13f;
            m.At(0.04f * i, -0.05f * i, z)
                .Sheet(
                    12,
                    6,
                    (u, v) => new(u * 1.2f - 0.6f, v * 0.9f - 0.45f, 0.08f + 0.16f * Trig.Sin(v * MathF.PI)),
                    i == 1 ? Material.Of("a8443a", 0.25f) : Goods.Iron
                );
            m.At(0.04f * i, -0.05f * i, z - 0.03f)
                .Sheet(12, 6, (u, v) => new(u * 1.2f - 0.6f, v * 0.9f - 0.45f, 0.06f + 0.16f * Trig.Sin(v * MathF.PI)), dark);
        }
        for (var i = 0; i < 5; i++)
            foreach (var y in (ReadOnlySpan<float>)[-0.38f, 0.28f])
                m.Ball(-0.42f + i * 0.25f, y - 0.06f, 0.42f, 0.035f, 0.035f, 0.03f, steel, 0, 8);
    }

    static void Turbine(Modeler m)
    {
        var wheel = m.At(0, 0, 0.12f, pitch: 20);
        wheel.Cylinder(0, 0, 0, 0.2f, 0.3f, Paints.Brass, 0.05f, 0.7f);
        wheel.Around(14, 0.38f, (blade, _) => blade.At(0, 0, 0.12f, roll: 35).Box(0, 0, -0.02f, 0.42f, 0.16f, 0.035f, steel, 0.01f));
        wheel.Lathe([new(0.58f, 0.02f), new(0.66f, 0.02f), new(0.66f, 0.22f), new(0.58f, 0.22f), new(0.58f, 0.02f)], dark, 0.02f, 32);
    }

    static void ShellCases(Modeler m)
    {
        for (var i = 0; i < 5; i++)
        {
            var at = m.At(-0.4f + i % 3 * 0.4f + i / 3 * 0.2f, 0.2f - i / 3 * 0.36f, 0);
            at.Cylinder(0, 0, 0, 0.17f, 0.05f, Paints.Brass, 0.015f, sides: 20);
            at.Cylinder(0, 0, 0.04f, 0.15f, 0.72f, Paints.Brass, 0.02f, 0.92f);
            at.Cylinder(0, 0, 0.73f, 0.115f, 0.035f, Paints.Rubber, 0.01f, sides: 18);
        }
    }

    /// <summary>A whole round, standing on its base.</summary>
    public static void Shell(Modeler m, Material nose, float radius)
    {
        m.Lathe(
            [
                new(0, 0),
                new(radius * 1.1f, 0),
                new(radius * 1.1f, radius * 0.3f),
                new(radius, radius * 0.4f),
                new(radius, radius * 4.4f),
                new(0, radius * 4.4f),
            ],
            Paints.Brass,
            radius * 0.1f
        );
        m.At(0, 0, radius * 4.3f)
            .Lathe(
                [
                    new(0, 0),
                    new(radius * 0.94f, 0),
                    new(radius * 0.86f, radius * 1.3f),
                    new(radius * 0.45f, radius * 2.6f),
                    new(0, radius * 3.1f),
                ],
                nose,
                radius * 0.08f
            );
    }
}
