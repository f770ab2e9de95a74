using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Planes fly along +x with their middle at the origin; a roll banks them.</summary>
public static class Planes
{
    /// <summary>A striped canopy with a soldier below it, feet at the origin.</summary>
    public static void Parachute(Modeler m, Nation nation, float sway)
    {
        var all = m.At(0, 0, 1, roll: sway).At(0, 0, -1);
        Soldier.Build(all, nation, Role.Rifleman);
        Canopy(all.At(0, 0, 0.78f), nation, 1.05f, 1.57f);
    }

    /// <summary>The larger parachute for a car.</summary>
    public static void HeavyParachute(Modeler m, Nation nation, float sway)
    {
        var all = m.At(0, 0, 1.4f, roll: sway).At(0, 0, -1.4f);
        Trucks.AirborneCar(all, nation, 0);
        Canopy(all.At(0, 0, 0.7f), nation, 1.55f, 2.2f);
    }

    static void Canopy(Modeler m, Nation nation, float radius, float height)
    {
        var gores = nation.Signal.With(Patterns.Stripes("f4f0e2", MathF.Tau / 12, 0));
        m.Ball(0, 0, height, radius, radius, 0.59f * radius, gores, 0, 24);
        m.Around(
            8,
            0.95f * radius,
            (rim, _) => rim.Rod(new(0, 0, height + 0.03f), new(-0.81f * radius, 0, 0), 0.012f, Paints.White, sides: 4)
        );
    }

    public static void Fighter(Modeler m, Nation nation, float propellerAngle = 20)
    {
        var skin = nation.Armour with { Gloss = 0.4f };
        var body = m.At(-1.25f, 0, 0, pitch: -90);
        body.Lathe(
            [
                new(0, 0),
                new(0.06f, 0.02f),
                new(0.17f, 0.7f),
                new(0.245f, 1.35f),
                new(0.26f, 1.9f),
                new(0.235f, 2.22f),
                new(0.16f, 2.3f),
                new(0, 2.3f),
            ],
            skin,
            0.02f,
            20
        );
        body.Cylinder(0, 0, 2.1f, 0.262f, 0.14f, nation.Signal, 0.02f, 0.95f);
        body.Lathe([new(0, 2.28f), new(0.13f, 2.28f), new(0.1f, 2.42f), new(0, 2.52f)], Paints.Gold, 0.01f, 16);
        // Wings: broad, with light tips and emblems
        m.BothSides(side =>
        {
            side.At(0, 0, -0.08f, roll: 4)
                .Extrude(
                    [new(-0.2f, 0.1f), new(0.62f, 0.1f), new(0.5f, 1.2f), new(0.36f, 1.52f), new(0.06f, 1.55f), new(-0.06f, 1.3f)],
                    0.08f,
                    skin,
                    0.03f
                );
            side.At(0, 0, -0.075f, roll: 4)
                .Extrude([new(-0.03f, 1.24f), new(0.49f, 1.24f), new(0.37f, 1.53f), new(0.05f, 1.56f)], 0.09f, nation.Signal, 0.03f);
            side.At(-1.1f, 0, 0.05f)
                .Extrude([new(-0.12f, 0.03f), new(0.26f, 0.03f), new(0.14f, 0.55f), new(-0.08f, 0.58f)], 0.055f, skin, 0.02f);
            nation.Emblem(side.At(0, 0, -0.08f, roll: 4), 0.26f, 0.78f, 0.08f, 0.19f, 90);
            side.Rod(new(0.4f, 0.5f, -0.06f), new(0.78f, 0.5f, -0.06f), 0.025f, Paints.DarkSteel);
            foreach (var (x, y) in ((float, float)[])[(0.72f, 0.2f), (0.58f, 0.215f)])
                side.Box(x, y + 0.03f, -0.02f, 0.08f, 0.05f, 0.06f, Paints.DarkSteel, 0.01f);
        });
        m.At(-1.12f, 0, 0.06f).Prism([new(-0.14f, 0), new(0.3f, 0), new(0.06f, 0.46f), new(-0.12f, 0.46f)], 0.055f, nation.Signal, 0.02f);
        m.Ball(0.08f, 0, 0.2f, 0.36f, 0.14f, 0.17f, Paints.Glass, -0.2f);
        m.Box(0.08f, 0, 0.24f, 0.03f, 0.27f, 0.14f, skin, 0.01f, 1, 0.5f);
        m.Box(-0.3f, 0, 0.16f, 0.5f, 0.16f, 0.14f, skin, 0.05f, 0.6f, 0.6f, -0.08f);
        Propeller(m.At(1.12f, 0, 0, roll: propellerAngle));
    }

    /// <summary>A fighter that stands on two floats.</summary>
    public static void Seaplane(Modeler m, Nation nation, float propellerAngle = 20)
    {
        Fighter(m, nation, propellerAngle);
        m.BothSides(side =>
        {
            side.At(0.05f, 0.42f, -0.5f).Ball(0, 0, 0, 0.95f, 0.15f, 0.15f, Paints.White, sides: 14);
            side.At(0.62f, 0.42f, -0.5f).Ball(0, 0, 0, 0.3f, 0.152f, 0.152f, nation.Signal, sides: 14);
            foreach (var x in (ReadOnlySpan<float>)[-0.15f, 0.4f])
                side.Rod(new(x, 0.3f, -0.08f), new(x, 0.42f, -0.42f), 0.03f, Paints.DarkSteel, sides: 6);
        });
    }

    /// <summary>A transport plane with two engines and a long body, for paratroopers or bombs.</summary>
    public static void Transport(Modeler m, Nation nation, float propellerAngle = 35)
    {
        var skin = nation.Armour with { Gloss = 0.4f };
        var body = m.At(-1.9f, 0, 0, pitch: -90);
        body.Lathe(
            [
                new(0, 0),
                new(0.07f, 0.03f),
                new(0.2f, 0.75f),
                new(0.34f, 1.7f),
                new(0.36f, 2.7f),
                new(0.31f, 3.2f),
                new(0.18f, 3.5f),
                new(0, 3.58f),
            ],
            skin,
            0.02f,
            20
        );
        body.Cylinder(0, 0, 1f, 0.262f, 0.16f, nation.Signal, 0.02f, 1.08f);
        m.BothSides(side =>
        {
            var wing = side.At(0, 0, -0.12f, roll: 3);
            wing.Extrude(
                [new(-0.3f, 0.15f), new(0.66f, 0.15f), new(0.54f, 1.3f), new(0.3f, 2.2f), new(0, 2.25f), new(-0.16f, 1.3f)],
                0.1f,
                skin,
                0.03f
            );
            wing.Extrude([new(-0.05f, 1.9f), new(0.4f, 1.9f), new(0.31f, 2.22f), new(-0.01f, 2.27f)], 0.115f, nation.Signal, 0.03f);
            nation.Emblem(wing, 0.16f, 1.5f, 0.105f, 0.23f, 90);
            var engine = side.At(0, 0.8f, -0.02f);
            engine
                .At(-0.3f, 0, 0, pitch: -90)
                .Lathe(
                    [new(0, 0), new(0.08f, 0.02f), new(0.17f, 0.5f), new(0.19f, 1.05f), new(0.12f, 1.14f), new(0, 1.14f)],
                    skin,
                    0.02f,
                    16
                );
            engine.At(0.6f, 0, 0, pitch: -90).Cylinder(0, 0, 0, 0.196f, 0.1f, nation.Signal, 0.02f, 1, 16);
            Propeller(engine.At(0.9f, 0, 0, roll: propellerAngle));
            side.At(-1.68f, 0, 0.06f)
                .Extrude([new(-0.16f, 0.03f), new(0.32f, 0.03f), new(0.16f, 0.88f), new(-0.12f, 0.9f)], 0.06f, skin, 0.02f);
            for (var i = 0; i < 4; i++)
                side.Ball(-0.62f + i * 0.38f, 0.24f, 0.2f, 0.07f, 0.05f, 0.06f, Paints.Glass, sides: 10);
        });
        m.At(-1.7f, 0, 0.1f).Prism([new(-0.16f, 0), new(0.42f, 0), new(0.08f, 0.68f), new(-0.14f, 0.68f)], 0.07f, nation.Signal, 0.02f);
        m.Ball(1.22f, 0, 0.17f, 0.3f, 0.2f, 0.19f, Paints.Glass, -0.2f);
        m.Box(1.2f, 0, 0.25f, 0.03f, 0.36f, 0.13f, skin, 0.01f, 1, 0.5f);
    }

    /// <summary>A dive bomber: bent wings, fixed wheels, and one heavy bomb below.</summary>
    public static void DiveBomber(Modeler m, Nation nation, float propellerAngle = 20)
    {
        var skin = nation.Armour with { Gloss = 0.4f };
        m.At(-1.35f, 0, 0, pitch: -90)
            .Lathe(
                [
                    new(0, 0),
                    new(0.07f, 0.02f),
                    new(0.18f, 0.8f),
                    new(0.25f, 1.5f),
                    new(0.26f, 2.1f),
                    new(0.22f, 2.45f),
                    new(0.12f, 2.52f),
                    new(0, 2.52f),
                ],
                skin,
                0.02f
            );
        m.At(-1.35f, 0, 0, pitch: -90).Cylinder(0, 0, 2.28f, 0.245f, 0.14f, nation.Signal, 0.02f, 0.92f);
        m.BothSides(side =>
        {
            side.At(0, 0.1f, -0.06f, roll: -14)
                .Extrude([new(-0.22f, 0), new(0.6f, 0), new(0.55f, 0.62f), new(-0.16f, 0.62f)], 0.09f, skin, 0.03f);
            var outer = side.At(0, 0.7f, -0.21f, roll: 10);
            outer.Extrude([new(-0.17f, 0), new(0.55f, 0), new(0.4f, 0.95f), new(0.24f, 1.06f), new(-0.06f, 1.02f)], 0.08f, skin, 0.03f);
            outer.Extrude([new(-0.08f, 0.82f), new(0.43f, 0.82f), new(0.36f, 1.05f), new(-0.05f, 1.05f)], 0.09f, nation.Signal, 0.03f);
            nation.Emblem(outer, 0.2f, 0.42f, 0.08f, 0.19f, 90);
            side.Box(0.2f, 0.68f, -0.56f, 0.42f, 0.16f, 0.36f, skin, 0.07f, 0.8f);
            side.At(-1.18f, 0, 0.06f)
                .Extrude([new(-0.14f, 0.03f), new(0.26f, 0.03f), new(0.16f, 0.66f), new(-0.1f, 0.68f)], 0.055f, skin, 0.02f);
        });
        m.At(-1.2f, 0, 0.07f).Prism([new(-0.14f, 0), new(0.32f, 0), new(0.06f, 0.5f), new(-0.12f, 0.5f)], 0.055f, nation.Signal, 0.02f);
        m.Ball(-0.06f, 0, 0.19f, 0.58f, 0.15f, 0.17f, Paints.Glass, -0.2f);
        foreach (var x in (ReadOnlySpan<float>)[-0.3f, 0, 0.25f])
            m.Box(x, 0, 0.23f, 0.03f, 0.28f, 0.14f, skin, 0.01f, 1, 0.5f);
        Bomb(m.At(0.25f, 0, -0.4f));
        Propeller(m.At(1.2f, 0, 0, roll: propellerAngle));
    }

    /// <summary>A bomber with two engines, two fins and a glass nose.</summary>
    public static void Bomber(Modeler m, Nation nation, float propellerAngle = 35)
    {
        var skin = nation.Armour with { Gloss = 0.4f };
        var body = m.At(-1.8f, 0, 0, pitch: -90);
        body.Lathe([new(0, 0), new(0.1f, 0.02f), new(0.2f, 0.7f), new(0.31f, 1.6f), new(0.33f, 2.8f), new(0.29f, 3.25f)], skin, 0.02f);
        body.Lathe([new(0.29f, 3.24f), new(0.22f, 3.48f), new(0.1f, 3.6f), new(0, 3.62f)], Paints.Glass, 0.01f);
        m.BothSides(side =>
        {
            var wing = side.At(0, 0, -0.04f, roll: 3);
            wing.Extrude(
                [new(-0.28f, 0.15f), new(0.62f, 0.15f), new(0.52f, 1.2f), new(0.3f, 2.05f), new(0.02f, 2.1f), new(-0.14f, 1.2f)],
                0.1f,
                skin,
                0.03f
            );
            wing.Extrude([new(-0.02f, 1.8f), new(0.37f, 1.8f), new(0.31f, 2.07f), new(0.01f, 2.12f)], 0.115f, nation.Signal, 0.03f);
            nation.Emblem(wing, 0.17f, 1.42f, 0.105f, 0.22f, 90);
            var engine = side.At(0, 0.72f, 0.02f);
            engine
                .At(-0.5f, 0, 0, pitch: -90)
                .Lathe([new(0, 0), new(0.08f, 0.02f), new(0.18f, 0.6f), new(0.21f, 1.3f), new(0.13f, 1.4f), new(0, 1.4f)], skin, 0.02f, 16);
            engine.At(0.62f, 0, 0, pitch: -90).Cylinder(0, 0, 0, 0.212f, 0.1f, nation.Signal, 0.02f, 1, 16);
            Propeller(engine.At(0.96f, 0, 0, roll: propellerAngle));
            side.At(-1.62f, 0, 0.08f)
                .Extrude([new(-0.14f, 0.03f), new(0.26f, 0.03f), new(0.2f, 0.78f), new(-0.1f, 0.78f)], 0.055f, skin, 0.02f);
            side.At(-1.6f, 0.8f, -0.1f)
                .Prism([new(-0.18f, 0), new(0.24f, 0), new(0.12f, 0.5f), new(-0.14f, 0.5f)], 0.06f, nation.Signal, 0.02f);
        });
        m.Ball(0.85f, 0, 0.2f, 0.34f, 0.2f, 0.18f, Paints.Glass, -0.2f);
        m.Ball(-0.35f, 0, 0.26f, 0.16f, 0.16f, 0.14f, Paints.Glass, 0, 14);
        m.Rod(new(-0.4f, 0, 0.33f), new(-0.78f, 0, 0.42f), 0.022f, Paints.DarkSteel, sides: 6);
    }

    /// <summary>A flying bomb with a jet on its back.</summary>
    public static void HeavyRocket(Modeler m, Nation nation)
    {
        m.At(-1.1f, 0, 0, pitch: -90)
            .Lathe([new(0, 0), new(0.1f, 0.03f), new(0.23f, 0.8f), new(0.25f, 1.5f), new(0.16f, 2.1f), new(0, 2.35f)], Paints.White, 0.02f);
        m.At(-1.1f, 0, 0, pitch: -90).Cylinder(0, 0, 1.5f, 0.252f, 0.16f, nation.Signal, 0.02f, 0.94f);
        m.BothSides(side =>
        {
            side.At(0, 0, -0.03f)
                .Extrude([new(-0.2f, 0.15f), new(0.3f, 0.15f), new(0.24f, 1.05f), new(-0.14f, 1.05f)], 0.07f, nation.Armour, 0.02f);
            side.At(-0.95f, 0, 0)
                .Extrude([new(-0.1f, 0.03f), new(0.2f, 0.03f), new(0.14f, 0.42f), new(-0.08f, 0.42f)], 0.05f, nation.Armour, 0.02f);
        });
        m.Box(-0.75f, 0, 0.1f, 0.14f, 0.07f, 0.3f, nation.Armour, 0.02f);
        m.At(-1.35f, 0, 0.48f, pitch: -90)
            .Lathe(
                [new(0, 0.02f), new(0.12f, 0), new(0.13f, 0.6f), new(0.17f, 0.9f), new(0.12f, 1.15f), new(0, 1.15f)],
                Paints.DarkSteel,
                0.02f,
                18
            );
        m.Ball(-1.4f, 0, 0.48f, 0.16f, 0.1f, 0.1f, Paints.Ember, sides: 12);
    }

    public static void Bomb(Modeler m)
    {
        m.At(-0.4f, 0, 0, pitch: -90)
            .Lathe([new(0, 0.1f), new(0.08f, 0.14f), new(0.14f, 0.4f), new(0.13f, 0.62f), new(0, 0.82f)], Paints.DarkSteel, 0.02f, 16);
        m.At(-0.4f, 0, 0, pitch: -90).Cylinder(0, 0, 0.52f, 0.14f, 0.05f, Paints.Hazard, 0.01f, 1, 16);
        foreach (var roll in (ReadOnlySpan<float>)[45, 135])
            m.At(-0.34f, 0, 0, roll: roll).Box(0, 0, -0.13f, 0.2f, 0.02f, 0.26f, Paints.PlainSteel, 0.005f);
    }

    static void Propeller(Modeler hub)
    {
        hub.Ball(0.06f, 0, 0, 0.1f, 0.07f, 0.07f, Paints.Gold, sides: 10);
        for (var i = 0; i < 3; i++)
            hub.At(0, 0, 0, roll: i * 120).Box(0, 0, 0.08f, 0.03f, 0.11f, 0.46f, Paints.DarkSteel, 0.01f, 1, 0.6f);
    }
}
