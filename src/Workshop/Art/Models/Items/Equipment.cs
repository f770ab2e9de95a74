using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The equipment of soldiers, vehicles and towers, and the icons for ships' skills.</summary>
static class Equipment
{
    static readonly Material steel = Paints.PlainSteel;
    static readonly Material dark = Paints.DarkSteel;

    public static IEnumerable<(string Name, Action<Modeler> Make)> All() =>
        [
            ("gas-mask", GasMask),
            ("padded-vest", Vest),
            ("sharp-rounds", m => Rounds(m, Paints.Gold, 0.09f, 7)),
            ("extra-bunks", Bunks),
            ("first-aid-kit", m => Parts.MedicalKit(m.At(0, 0, 0, 25, scale: 0.85f))),
            ("side-plates", m => Parts.Plates(m, Nation.G.Armour)),
            ("tuned-engine", m => Parts.Engine(m, 4, Paints.Red)),
            ("light-shells", m => Rounds(m, Nation.U.Signal, 0.12f, 5)),
            ("long-barrel", m => Parts.Barrel(m, Nation.U.Signal)),
            ("bolted-plates", m => Parts.Plates(m, Paints.Steel)),
            ("big-engine", m => Parts.Engine(m, 6, Nation.U.Armour)),
            ("hard-shells", m => Rounds(m, dark, 0.16f, 3)),
            ("rifled-barrel", m => Parts.Barrel(m, Paints.Gold)),
            ("concrete-coat", Concrete),
            ("fresh-shells", m => Rounds(m, Paints.Red, 0.15f, 4)),
            ("range-finder", RangeFinder),
            ("repair-crew", m => Soldier.Build(m, Nation.U, Role.Engineer)),
            ("second-shift", PickAndLamp),
        ];

    /// <summary>Ships' skills, in numerical order; some are reserved for later.</summary>
    public static IEnumerable<(string Name, Action<Modeler> Make)> Skills() =>
        [
            ("skill-naval-gun", m => Ships.GunHouse(m.At(0, 0, 0, -40), 0)),
            ("skill-scatter-barrage", m => Falling(m, Paints.Brass, 7, 0.09f)),
            ("skill-guided-barrage", m => Falling(m, Paints.Red, 5, 0.12f)),
            ("skill-strafing-run", m => Planes.Seaplane(m.At(0, 0, 0.5f, -30, -18), Nation.U)),
            ("skill-fighter-strike", m => Planes.Fighter(m.At(0, 0, 0.4f, -60, -22), Nation.U)),
            ("skill-fighter-sweep", m => Planes.Fighter(m.At(0, 0, 0.4f, -60, -22), Nation.G)),
            ("skill-dive-bomber", m => Planes.DiveBomber(m.At(0, 0, 0.4f, -60, -30), Nation.U)),
            ("skill-stoop-bomber", m => Planes.DiveBomber(m.At(0, 0, 0.4f, -60, -30), Nation.G)),
            ("skill-carpet-bombing", Carpet),
            ("skill-turncoat-signal", m => Trucks.Jammer(m.At(0, 0, 0, -50), Nation.U, 1)),
            ("skill-heavy-rocket", m => Planes.HeavyRocket(m.At(0, 0, 0.6f, -50, -28), Nation.U)),
            ("skill-flare", m => Cartridge(m, Paints.Red, Paints.Ember)),
            ("skill-shock-shell", m => Cartridge(m, Nation.U.Signal, Paints.Spark)),
            ("skill-field-hospital", m => Parts.MedicalKit(m.At(0, 0, 0, 25))),
            ("skill-smoke-screen", Smoke),
            ("skill-forced-march", Boots),
            ("skill-seeker-barrage", m => Falling(m, Goods.Titanium, 6, 0.1f)),
            ("skill-armour-piercing-shell", m => Parts.Shell(m.At(-0.3f, 0, 0, pitch: 12), dark, 0.2f)),
            ("skill-twin-heavy-shells", m => Rounds(m, Paints.Red, 0.2f, 2)),
            ("skill-starburst", m => Falling(m, Paints.Gold, 4, 0.12f)),
        ];

    static void GasMask(Modeler m)
    {
        var hide = Material.Of("5d6a4a", 0.3f);
        m.Ball(0, 0, 0.5f, 0.44f, 0.42f, 0.5f, hide, sides: 22);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var eye = m.At(0.33f, side * 0.19f, 0.62f, side * 24, -8).At(0, 0, 0, pitch: -90);
            eye.Cylinder(0, 0, 0, 0.15f, 0.13f, dark, 0.03f, sides: 20);
            eye.Cylinder(0, 0, 0.11f, 0.11f, 0.04f, Paints.LitGlass, 0.015f, sides: 20);
        }
        var filter = m.At(0.36f, 0, 0.3f, pitch: -118);
        filter.Cylinder(0, 0, 0, 0.17f, 0.34f, steel, 0.04f, sides: 22);
        filter.Cylinder(0, 0, 0.32f, 0.12f, 0.04f, dark, 0.01f, sides: 18);
        m.Cylinder(0, 0, 0.66f, 0.43f, 0.07f, Soldier.Leather, 0.02f, 0.96f, 24);
    }

    static void Vest(Modeler m)
    {
        m.Box(0, 0, 0, 0.5f, 0.95f, 0.95f, Nation.U.Armour, 0.16f, 0.9f, 0.94f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Box(0, side * 0.3f, 0.88f, 0.42f, 0.2f, 0.22f, Nation.U.ArmourDark, 0.07f);
            foreach (var z in (ReadOnlySpan<float>)[0.14f, 0.5f])
                m.Box(0.24f, side * 0.21f, z, 0.1f, 0.34f, 0.28f, Nation.U.ArmourDark, 0.05f);
        }
        m.Box(0.01f, 0, 0.42f, 0.56f, 1, 0.09f, Soldier.Leather, 0.02f);
    }

    static void Rounds(Modeler m, Material nose, float radius, int count)
    {
        for (var i = 0; i < count; i++)
            Parts.Shell(m.At((i % 2 - 0.5f) * radius * 1.3f, (i - (count - 1) / 2f) * radius * 2.1f, 0), nose, radius);
    }

    static void Bunks(Modeler m)
    {
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            m.Box(x * 0.62f, y * 0.32f, 0, 0.09f, 0.09f, 1.15f, Paints.Beam, 0.02f);
        foreach (var z in (ReadOnlySpan<float>)[0.2f, 0.75f])
        {
            m.Box(0, 0, z, 1.3f, 0.68f, 0.07f, Paints.Timber, 0.02f);
            m.Box(0.08f, 0, z + 0.06f, 1.05f, 0.6f, 0.13f, Nation.U.Signal, 0.05f);
            m.Box(-0.46f, 0, z + 0.07f, 0.28f, 0.5f, 0.16f, Paints.White, 0.06f);
        }
        Kit.Ladder(m, new(0.3f, -0.5f, 0), new(0.3f, -0.37f, 0.95f));
    }

    static void Concrete(Modeler m)
    {
        m.Box(0, 0.12f, 0, 1.15f, 0.5f, 0.75f, Paints.Brick, 0.03f);
        m.Box(0.16f, -0.18f, 0, 0.86f, 0.16f, 0.66f, Paints.SmoothConcrete, 0.05f);
        m.Box(0, 0.12f, 0.72f, 1.25f, 0.62f, 0.12f, Paints.SmoothConcrete, 0.04f);
        var trowel = m.At(-0.3f, -0.52f, 0.05f, 20);
        trowel.Extrude([new(-0.2f, -0.13f), new(0.26f, 0), new(-0.2f, 0.13f)], 0.03f, steel, 0.01f);
        trowel.Rod(new(-0.2f, 0, 0.05f), new(-0.48f, 0, 0.12f), 0.045f, Paints.Beam, sides: 10);
    }

    static void RangeFinder(Modeler m)
    {
        foreach (var yaw in (ReadOnlySpan<float>)[0, 120, 240])
            m.At(0, 0, 0, yaw).Rod(new(0.42f, 0, 0), new(0.04f, 0, 0.72f), 0.035f, Paints.Beam, sides: 8);
        m.Cylinder(0, 0, 0.7f, 0.12f, 0.1f, dark, 0.02f);
        var tube = m.At(0, 0, 0.9f, -20);
        tube.Rod(new(0, -0.7f, 0), new(0, 0.7f, 0), 0.12f, Nation.U.Armour, 1, 18);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            tube.Rod(new(0, side * 0.52f, 0), new(0, side * 0.74f, 0), 0.15f, dark, 1, 18);
            tube.Rod(new(0.1f, side * 0.62f, 0), new(0.17f, side * 0.62f, 0), 0.09f, Paints.LitGlass, 1, 16);
        }
        tube.Rod(new(-0.1f, 0, 0), new(-0.26f, 0, 0.03f), 0.06f, dark);
    }

    static void PickAndLamp(Modeler m)
    {
        m.Rod(new(0.3f, 0.25f, 0), new(-0.2f, 0.25f, 1.05f), 0.05f, Paints.Beam, sides: 10);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Rod(new(-0.18f, 0.25f, 1), new(-0.1f, 0.25f + side * 0.62f, 0.82f), 0.08f, steel, 0.3f, 12);
        m.Cylinder(0.3f, -0.42f, 0, 0.24f, 0.1f, dark, 0.03f);
        m.Cylinder(0.3f, -0.42f, 0.1f, 0.18f, 0.34f, Paints.LitGlass, 0.02f);
        m.Cylinder(0.3f, -0.42f, 0.44f, 0.22f, 0.08f, dark, 0.03f);
        m.Ball(0.3f, -0.42f, 0.54f, 0.12f, 0.12f, 0.1f, dark);
    }

    /// <summary>Shells on their way down, each higher than the one before.</summary>
    static void Falling(Modeler m, Material paint, int count, float radius)
    {
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = Trig.SinCos(i * 2.4f);
            var far = 0.5f * MathF.Sqrt(i / (float)count);
            m.At(cos * far, sin * far, 0.35f + i * 0.16f, -45, -62)
                .At(0, 0, 0, pitch: -90)
                .Lathe(
                    [
                        new(0, 0),
                        new(radius * 0.8f, 0),
                        new(radius, radius),
                        new(radius, radius * 2.6f),
                        new(radius * 0.5f, radius * 4.2f),
                        new(0, radius * 4.8f),
                    ],
                    paint,
                    0.01f,
                    16
                );
        }
    }

    static void Carpet(Modeler m)
    {
        Planes.Bomber(m.At(0, 0, 1.1f, -50), Nation.U);
        for (var i = 0; i < 4; i++)
            Planes.Bomb(m.At(-0.1f - i * 0.28f, 0.35f + i * 0.3f, 0.35f - i * 0.05f, -50, -35, scale: 0.8f));
    }

    static void Cartridge(Modeler m, Material shell, Material light)
    {
        m.Cylinder(0, 0, 0, 0.26f, 0.1f, Paints.Brass, 0.03f);
        m.Cylinder(0, 0, 0.08f, 0.23f, 0.62f, shell, 0.03f);
        m.Ball(0, 0, 0.72f, 0.2f, 0.2f, 0.24f, light, 0);
        m.Around(8, 0.36f, (ray, _) => ray.Rod(new(0, 0, 0.9f), new(0.22f, 0, 1.08f), 0.035f, light, 0.4f, 8));
    }

    static void Smoke(Modeler m)
    {
        m.Cylinder(-0.3f, -0.25f, 0, 0.2f, 0.5f, Nation.U.Armour, 0.04f);
        m.Cylinder(-0.3f, -0.25f, 0.2f, 0.206f, 0.12f, Paints.White, 0.01f);
        var puff = Material.Of("eceae4", 0.02f, 0, 0);
        foreach (
            var (x, y, z, r) in ((float, float, float, float)[])
                [
                    (-0.2f, -0.1f, 0.66f, 0.2f),
                    (0.05f, 0.05f, 0.78f, 0.27f),
                    (0.35f, 0.1f, 0.68f, 0.3f),
                    (0.22f, 0.3f, 0.98f, 0.3f),
                    (0.6f, 0.3f, 0.9f, 0.25f),
                    (0.5f, -0.1f, 0.98f, 0.22f),
                ]
        )
            m.Ball(x, y, z, r, r, r, puff, sides: 18);
    }

    static void Boots(Modeler m)
    {
        foreach (var (y, x) in ((float, float)[])[(-0.25f, 0.12f), (0.25f, -0.12f)])
        {
            m.Box(x - 0.12f, y, 0.06f, 0.34f, 0.32f, 0.7f, Soldier.Leather, 0.09f, 1.08f, 1.05f);
            m.Box(x + 0.06f, y, 0.06f, 0.7f, 0.32f, 0.28f, Soldier.Leather, 0.1f, 0.9f, 0.9f);
            m.Box(x + 0.05f, y, 0, 0.76f, 0.36f, 0.1f, Paints.Rubber, 0.03f);
            m.Box(x - 0.12f, y, 0.66f, 0.4f, 0.38f, 0.12f, Nation.U.Signal, 0.05f);
        }
    }
}
