using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>What guards the village, and what is left when it falls.</summary>
public static class Defence
{
    /// <summary>Two by two cells.</summary>
    public static void Watchtower(Modeler m, Nation nation)
    {
        m.Box(0, 0, 0, 1.5f, 1.5f, 0.12f, Paints.Stone, 0.04f);
        Vector3 Leg(int i, float t) => new((i is 0 or 3 ? -1 : 1) * (0.62f - 0.14f * t), (i < 2 ? -1 : 1) * (0.62f - 0.14f * t), 0.08f + t * 2.3f);
        for (var i = 0; i < 4; i++)
        {
            m.Beam(Leg(i, 0), Leg(i, 1), 0.14f, Paints.Beam);
            var next = (i + 1) % 4;
            m.Beam(Leg(i, 0.08f), Leg(next, 0.5f), 0.07f, Paints.DarkBeam);
            m.Beam(Leg(next, 0.08f), Leg(i, 0.5f), 0.07f, Paints.DarkBeam);
            m.Beam(Leg(i, 0.52f), Leg(next, 0.52f), 0.09f, Paints.Beam);
            m.Beam(Leg(i, 0.55f), Leg(next, 0.95f), 0.07f, Paints.DarkBeam);
        }
        m.Box(0, 0, 2.32f, 1.55f, 1.55f, 0.12f, Paints.Timber, 0.02f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Box(side * 0.68f, 0, 2.44f, 0.1f, 1.46f, 0.48f, Paints.Timber, 0.02f);
            m.Box(0, side * 0.68f, 2.44f, 1.46f, 0.1f, 0.48f, Paints.Timber, 0.02f);
            m.Box(side * 0.7f, 0, 2.9f, 0.18f, 1.58f, 0.07f, Paints.Beam, 0.02f);
            m.Box(0, side * 0.7f, 2.9f, 1.58f, 0.18f, 0.07f, Paints.Beam, 0.02f);
        }
        // A lean-to roof at the back, so that the guard stays in sight
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.66f, 0.66f, 1.35f), (0.66f, 0.66f, 1.35f), (-0.66f, 0, 1.05f), (0.66f, 0, 1.05f)])
            m.Box(x, y, 2.4f, 0.1f, 0.1f, z, Paints.Beam, 0.02f);
        m.At(0, 0.36f, 3.6f, roll: 22).Box(0, 0, 0, 1.75f, 1.1f, 0.1f, nation.Roof, 0.03f);
        Soldier.Build(m.At(0.1f, -0.25f, 2.42f, -45), nation, Role.Rifleman);
        Kit.Flag(m, -0.62f, -0.62f, 2.4f, 1.9f, nation, 0.75f);
        Kit.Searchlight(m, 0.62f, -0.62f, 2.95f, -45, 0.85f);
        Kit.Ladder(m, new(0.2f, -0.95f, 0.05f), new(0.2f, -0.72f, 2.5f));
    }

    /// <summary>Two by two cells, without its gun.</summary>
    public static void TurretBase(Modeler m)
    {
        m.Cylinder(0, 0, 0, 0.88f, 0.12f, Paints.Stone, 0.04f, 1, 28);
        m.SandbagRing(0, 0, 0.74f, 3, Paints.Sandbag);
        m.Cylinder(0, 0, 0.1f, 0.6f, 0.32f, Paints.SmoothConcrete, 0.04f, 0.95f, 28);
        m.Cylinder(0, 0, 0.42f, 0.46f, 0.07f, Paints.DarkSteel, 0.02f, 1, 28);
        m.Socket("turret", 0, 0, 0.49f);
    }

    /// <summary>The gun that stands on the base; its origin is the pivot and it looks along +x.</summary>
    public static void TurretHead(Modeler m, Nation nation, float recoil = 0)
    {
        m.Cylinder(0, 0, 0, 0.4f, 0.1f, Paints.DarkSteel, 0.02f, 1, 24);
        m.Extrude([new(-0.5f, -0.3f), new(0.2f, -0.42f), new(0.42f, -0.2f), new(0.42f, 0.2f), new(0.2f, 0.42f), new(-0.5f, 0.3f)], 0.46f, nation.Armour, 0.05f, 0.78f, 0.78f);
        m.Box(-0.08f, 0, 0.44f, 0.42f, 0.42f, 0.06f, nation.ArmourDark, 0.03f);
        m.Box(-0.56f, 0, 0.1f, 0.16f, 0.4f, 0.24f, nation.Signal, 0.04f);
        m.BothSides(side =>
        {
            var barrel = side.At(-0.2f * recoil, 0);
            barrel.Rod(new(0.2f, 0.12f, 0.27f), new(1.12f, 0.12f, 0.36f), 0.055f, Paints.DarkSteel, sides: 12);
            barrel.Rod(new(0.3f, 0.12f, 0.28f), new(0.62f, 0.12f, 0.31f), 0.085f, Paints.PlainSteel, sides: 12);
            barrel.Rod(new(1.02f, 0.12f, 0.35f), new(1.2f, 0.12f, 0.368f), 0.08f, Paints.DarkSteel, sides: 12);
        });
        m.Socket("muzzle", 1.24f, 0, 0.37f);
        nation.Emblem(m, -0.08f, 0, 0.5f, 0.16f);
    }

    /// <summary>One cell of wire along x, ready to be joined to the next.</summary>
    public static void BarbedWire(Modeler m)
    {
        foreach (var x in (ReadOnlySpan<float>)[-0.42f, 0.42f])
        {
            m.Rod(new(x, -0.3f, 0), new(x, 0.22f, 0.62f), 0.042f, Paints.Beam, sides: 8);
            m.Rod(new(x, 0.3f, 0), new(x, -0.22f, 0.62f), 0.042f, Paints.DarkBeam, sides: 8);
        }
        m.Rod(new(-0.5f, 0, 0.42f), new(0.5f, 0, 0.42f), 0.03f, Paints.Beam, sides: 8);
        const int steps = 90, turns = 6;
        Vector3 Coil(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau * turns / steps);
            return new(-0.5f + (float)i / steps, cos * 0.25f, 0.3f + sin * 0.25f);
        }
        for (var i = 0; i < steps; i++)
        {
            m.Rod(Coil(i), Coil(i + 1), 0.014f, Paints.PlainSteel, sides: 4);
            if (i % 5 == 0)
                m.Rod(Coil(i) + new Vector3(-0.02f, -0.04f, 0.05f), Coil(i) + new Vector3(0.02f, 0.04f, -0.05f), 0.012f, Paints.PlainSteel, sides: 4);
        }
    }

    /// <summary>Poles, planks and a hoist around a building site of the given size.</summary>
    public static void Scaffold(Modeler m, int cells)
    {
        Kit.Patch(m, cells, cells, Paints.Earth);
        float half = cells / 2f - 0.45f, step = half * 2 / cells;
        // The new walls, half way up
        m.Box(0, 0, 0.05f, half * 1.55f, half * 1.55f, 0.2f, Paints.Stone, 0.04f);
        m.Box(0, 0, 0.2f, half * 1.4f, half * 1.4f, 0.65f, Paints.Brick, 0.03f);
        m.Box(0, 0, 0.6f, half * 1.2f, half * 1.2f, 0.27f, Paints.DarkTimber, 0.02f);
        m.Box(-half * 0.35f, half * 0.35f, 0.8f, half * 0.7f, half * 0.7f, 0.55f, Paints.Brick, 0.03f);
        foreach (var yaw in (ReadOnlySpan<float>)[0, 90, 180, 270])
        {
            var face = m.At(0, 0, 0, yaw);
            for (var i = 0; i < cells; i++)
            {
                var x = -half + (i + (yaw % 180 == 0 ? 0 : 0)) * step;
                face.Rod(new(x, -half, 0.03f), new(x, -half, 2f), 0.045f, Paints.Beam, sides: 8);
                if (i % 2 == 0)
                    face.Rod(new(x, -half - 0.03f, 0.15f), new(x + step, -half - 0.03f, 1.05f), 0.03f, Paints.DarkBeam, sides: 6);
            }
            foreach (var z in (ReadOnlySpan<float>)[0.95f, 1.8f])
            {
                face.Box(0, -half + 0.12f, z, half * 2 + 0.2f, 0.3f, 0.05f, Paints.TimberAcross, 0.01f);
                face.Rod(new(-half - 0.12f, -half, z + 0.02f), new(half + 0.12f, -half, z + 0.02f), 0.035f, Paints.Beam, sides: 6);
            }
        }
        // Hoist
        m.Rod(new(half - 0.1f, -half + 0.1f, 0), new(half - 0.1f, -half + 0.1f, 3.1f), 0.07f, Paints.Hazard);
        m.Rod(new(half - 0.5f, -half + 0.5f, 2.95f), new(half + 0.35f, -half - 0.35f, 2.95f), 0.06f, Paints.Hazard);
        m.Rod(new(half + 0.28f, -half - 0.28f, 2.9f), new(half + 0.28f, -half - 0.28f, 1.6f), 0.015f, Paints.Rubber, sides: 4);
        Kit.Crate(m, half + 0.28f, -half - 0.28f, 1.2f, 0.38f, 20);
        Kit.Ladder(m, new(-half * 0.5f, -half - 0.4f, 0.03f), new(-half * 0.5f, -half - 0.08f, 1.9f));
        Village.Bars(m.At(half * 0.3f, -half - 0.2f, 0.04f), Material.Of("b5583a", 0.1f), 2);
    }

    public static void Rubble(Modeler m, int cells, int seed)
    {
        var half = cells / 2f - 0.3f;
        var scorched = Material.Of("6d5f4e", 0.02f, 0, 0).With(Patterns.Speckled(0.5f, 0.4f));
        Kit.Patch(m, cells, cells, scorched, 0.04f);
        var dice = new Dice(seed);
        // Stumps of two walls meet in the far corner
        for (var i = 0; i < cells * 2; i++)
        {
            var t = (i + 0.5f) / (cells * 2) * 2 - 1;
            float far = half * 0.72f, wide = half * 1.44f / (cells * 2) + 0.02f;
            m.Box(t * far, far, 0, wide, 0.2f, dice.Between(0.25f, 1.25f) * (1.15f - 0.5f * MathF.Abs(t + 0.6f)), Paints.Brick, 0.03f);
            m.Box(-far, t * far, 0, 0.2f, wide, dice.Between(0.2f, 1.15f) * (1.15f - 0.5f * MathF.Abs(t - 0.6f)), Paints.Brick, 0.03f);
        }
        m.Ball(-0.1f, 0.1f, 0, half * 0.72f, half * 0.7f, 0.34f, scorched, 0);
        for (var i = 0; i < cells * cells * 6; i++)
        {
            var (sin, cos) = MathF.SinCos(dice.Next() * MathF.Tau);
            var far = half * 0.95f * MathF.Sqrt(dice.Next());
            var lift = MathF.Max(0, 0.3f * (1 - far / half));
            var paint = i % 3 == 0 ? Paints.Stone : i % 3 == 1 ? Material.Of("b5583a", 0.05f) : Paints.SmoothConcrete;
            m.At(cos * far, sin * far, lift, dice.Between(0, 180), dice.Between(-30, 30), dice.Between(-30, 30))
                .Box(0, 0, -0.05f, dice.Between(0.14f, 0.42f), dice.Between(0.12f, 0.28f), dice.Between(0.1f, 0.22f), paint, 0.03f);
        }
        for (var i = 0; i < cells + 1; i++)
        {
            var from = new Vector3(dice.Between(-half, half) * 0.7f, dice.Between(-half, half) * 0.7f, 0.1f);
            var to = from + new Vector3(dice.Between(-0.8f, 0.8f), dice.Between(-0.8f, 0.8f), dice.Between(0.35f, 0.95f));
            m.Beam(from, to, 0.12f, i % 2 == 0 ? Paints.DarkBeam : Material.Of("3c332c", 0.05f));
        }
    }
}
