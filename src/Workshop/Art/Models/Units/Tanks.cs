using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Tanks face +x and stand on the origin. Turrets are built separately, with their pivot at the origin.</summary>
public static class Tanks
{
    static readonly Vector3 lightPivot = new(0.02f, 0, 0.6f);
    static readonly Vector3 heavyPivot = new(0.08f, 0, 0.74f);

    public static void LightHull(Modeler m, Nation nation, int step)
    {
        m.BothSides(side => RunningGear.Track(side.At(0, 0.5f), 1.75f, 0.3f, 0.44f, step, nation, 4));
        m.Prism(
            [new(-0.86f, 0.2f), new(0.72f, 0.18f), new(0.92f, 0.34f), new(0.5f, 0.56f), new(-0.78f, 0.6f), new(-0.92f, 0.44f)],
            0.74f,
            nation.Armour,
            0.04f
        );
        m.BothSides(side =>
        {
            side.Box(-0.02f, 0.51f, 0.47f, 1.72f, 0.34f, 0.05f, nation.Armour, 0.02f);
            side.Ball(0.72f, 0.3f, 0.46f, 0.065f, 0.065f, 0.065f, Paints.Lamp, sides: 10);
            side.Box(-0.55f, 0.52f, 0.52f, 0.42f, 0.2f, 0.13f, nation.ArmourDark, 0.03f);
        });
        Grille(m.At(-0.6f, 0, 0.585f), nation, 0.36f, 0.5f);
        m.At(-0.86f, 0.24f, 0.56f, roll: 90).Cylinder(0, 0, 0, 0.09f, 0.48f, Paints.Canvas, 0.03f);
        m.Cylinder(lightPivot.X, 0, 0.55f, 0.38f, 0.06f, nation.ArmourDark, 0.02f, 1, 24);
        m.Socket("turret", lightPivot.X, 0, lightPivot.Z);
    }

    public static void LightTurret(Modeler m, Nation nation, float recoil)
    {
        m.Extrude(
            [new(-0.42f, -0.25f), new(0.1f, -0.36f), new(0.38f, -0.2f), new(0.38f, 0.2f), new(0.1f, 0.36f), new(-0.42f, 0.25f)],
            0.32f,
            nation.Armour,
            0.05f,
            0.8f,
            0.8f
        );
        m.Box(0.38f, 0, 0.07f, 0.18f, 0.26f, 0.2f, nation.ArmourDark, 0.05f);
        Gun(m.At(-0.2f * recoil, 0), 0.42f, 1.08f, 0.17f, 0.05f);
        m.Cylinder(-0.12f, 0.1f, 0.31f, 0.14f, 0.08f, nation.ArmourDark, 0.03f, 1, 16);
        m.Box(-0.48f, 0, 0.08f, 0.14f, 0.36f, 0.18f, nation.Signal, 0.04f);
        m.Rod(new(-0.32f, -0.16f, 0.3f), new(-0.36f, -0.16f, 0.95f), 0.012f, Paints.DarkSteel, sides: 4);
        nation.Emblem(m, 0.1f, -0.08f, 0.325f, 0.14f);
    }

    public static void HeavyHull(Modeler m, Nation nation, int step)
    {
        m.BothSides(side => RunningGear.Track(side.At(0, 0.64f), 2.3f, 0.4f, 0.54f, step, nation, 5));
        m.Prism(
            [new(-1.12f, 0.22f), new(0.98f, 0.2f), new(1.22f, 0.42f), new(0.72f, 0.7f), new(-1.02f, 0.74f), new(-1.2f, 0.5f)],
            0.94f,
            nation.Armour,
            0.05f
        );
        m.BothSides(side =>
        {
            side.Box(-0.02f, 0.65f, 0.57f, 2.3f, 0.46f, 0.06f, nation.Armour, 0.025f);
            side.Box(-0.02f, 0.87f, 0.36f, 1.7f, 0.05f, 0.24f, nation.Armour, 0.02f);
            foreach (var x in (ReadOnlySpan<float>)[-0.45f, 0.12f])
                side.Box(x, 0.9f, 0.36f, 0.02f, 0.03f, 0.24f, nation.ArmourDark, 0.005f);
            side.Ball(0.98f, 0.4f, 0.56f, 0.075f, 0.075f, 0.075f, Paints.Lamp, sides: 10);
            side.Box(-0.62f, 0.66f, 0.63f, 0.6f, 0.26f, 0.15f, nation.ArmourDark, 0.03f);
            side.Rod(new(-1.1f, 0.3f, 0.6f), new(-1.3f, 0.3f, 0.68f), 0.07f, Paints.DarkSteel);
        });
        Grille(m.At(-0.78f, 0, 0.72f), nation, 0.48f, 0.7f);
        m.Cylinder(heavyPivot.X, 0, 0.69f, 0.5f, 0.06f, nation.ArmourDark, 0.02f, 1, 28);
        m.Socket("turret", heavyPivot.X, 0, heavyPivot.Z);
    }

    public static void HeavyTurret(Modeler m, Nation nation, float recoil)
    {
        m.Extrude(
            [new(-0.62f, -0.34f), new(0.12f, -0.5f), new(0.5f, -0.3f), new(0.5f, 0.3f), new(0.12f, 0.5f), new(-0.62f, 0.34f)],
            0.42f,
            nation.Armour,
            0.06f,
            0.82f,
            0.82f
        );
        m.Box(0.5f, 0, 0.08f, 0.26f, 0.42f, 0.27f, nation.ArmourDark, 0.07f);
        Gun(m.At(-0.3f * recoil, 0), 0.6f, 1.62f, 0.22f, 0.068f);
        m.Cylinder(-0.16f, 0.16f, 0.4f, 0.18f, 0.12f, nation.ArmourDark, 0.03f, 1, 18);
        m.Cylinder(0.05f, -0.2f, 0.4f, 0.13f, 0.05f, nation.ArmourDark, 0.02f, 1, 16);
        m.Box(-0.72f, 0, 0.1f, 0.22f, 0.54f, 0.24f, nation.Signal, 0.05f);
        m.Rod(new(-0.48f, -0.22f, 0.4f), new(-0.54f, -0.22f, 1.25f), 0.014f, Paints.DarkSteel, sides: 4);
        nation.Emblem(m, -0.3f, -0.16f, 0.42f, 0.17f);
    }

    /// <summary>The hull of the medium tank.</summary>
    public static void MediumHull(Modeler m, Nation nation, int step)
    {
        var hull = m.At(0, 0, 0, scale: 1.14f);
        LightHull(hull, nation, step);
        m.BothSides(side =>
        {
            side.Box(-0.1f, 0.76f, 0.34f, 1.5f, 0.05f, 0.24f, nation.Armour, 0.02f);
            side.Box(0.3f, 0.58f, 0.59f, 0.5f, 0.2f, 0.12f, nation.ArmourDark, 0.03f);
        });
        m.Box(0.88f, 0, 0.42f, 0.3f, 0.5f, 0.08f, nation.ArmourDark, 0.02f);
    }

    public static void MediumTurret(Modeler m, Nation nation, float recoil)
    {
        m.Stretched(1.12f, 0.96f, 1)
            .Lathe(
                [new(0, 0), new(0.44f, 0), new(0.45f, 0.14f), new(0.36f, 0.33f), new(0.18f, 0.4f), new(0, 0.41f)],
                nation.Armour,
                0.03f,
                26
            );
        m.Box(0.46f, 0, 0.07f, 0.2f, 0.34f, 0.24f, nation.ArmourDark, 0.06f);
        Gun(m.At(-0.24f * recoil, 0), 0.5f, 1.36f, 0.19f, 0.058f);
        m.Cylinder(-0.16f, 0.14f, 0.34f, 0.15f, 0.1f, nation.ArmourDark, 0.03f, 1, 18);
        m.Box(-0.55f, 0, 0.08f, 0.2f, 0.44f, 0.2f, nation.Signal, 0.05f);
        m.Rod(new(-0.36f, -0.2f, 0.3f), new(-0.41f, -0.2f, 1.1f), 0.013f, Paints.DarkSteel, sides: 4);
        nation.Emblem(m, 0.08f, -0.08f, 0.4f, 0.16f);
    }

    /// <summary>The heavy hull with another layer of plates.</summary>
    public static void BreakthroughHull(Modeler m, Nation nation, int step)
    {
        HeavyHull(m.At(0, 0, 0, scale: 1.12f), nation, step);
        m.BothSides(side =>
        {
            for (var i = 0; i < 4; i++)
                side.Box(-0.84f + i * 0.56f, 1.04f, 0.3f, 0.5f, 0.07f, 0.4f, nation.Armour, 0.03f);
            side.At(1.28f, 0.42f, 0.42f, pitch: 38).Box(0, 0, 0, 0.5f, 0.62f, 0.07f, nation.ArmourDark, 0.02f);
        });
        m.Box(-1.32f, 0, 0.5f, 0.14f, 1.2f, 0.24f, nation.Signal, 0.04f);
    }

    public static void BreakthroughTurret(Modeler m, Nation nation, float recoil)
    {
        m.Extrude(
            [new(-0.78f, -0.44f), new(0.1f, -0.62f), new(0.56f, -0.4f), new(0.56f, 0.4f), new(0.1f, 0.62f), new(-0.78f, 0.44f)],
            0.56f,
            nation.Armour,
            0.07f,
            0.84f,
            0.84f
        );
        m.Box(0.58f, 0, 0.08f, 0.32f, 0.56f, 0.38f, nation.ArmourDark, 0.09f);
        Gun(m.At(-0.34f * recoil, 0), 0.7f, 1.72f, 0.27f, 0.12f);
        m.Cylinder(-0.25f, 0.2f, 0.54f, 0.2f, 0.16f, nation.ArmourDark, 0.03f, 1, 18);
        m.BothSides(side => side.Box(-0.2f, 0.6f, 0.1f, 0.62f, 0.08f, 0.3f, nation.ArmourDark, 0.03f));
        m.Box(-0.9f, 0, 0.12f, 0.28f, 0.7f, 0.3f, nation.Signal, 0.06f);
        m.Rod(new(-0.6f, -0.28f, 0.5f), new(-0.66f, -0.28f, 1.5f), 0.015f, Paints.DarkSteel, sides: 4);
        nation.Emblem(m, -0.25f, -0.2f, 0.56f, 0.22f);
    }

    /// <summary>The heavy hull with a longer front, which has room for two small turrets.</summary>
    public static void TwinHull(Modeler m, Nation nation, int step)
    {
        HeavyHull(m.At(0, 0, 0, scale: 1.1f), nation, step);
        m.BothSides(side => side.Cylinder(0.84f, 0.46f, 0.6f, 0.31f, 0.12f, nation.ArmourDark, 0.02f, 1, 22));
        m.Socket("turret", -0.24f, 0, 0.82f);
        m.Socket("turret-1", 0.84f, 0.46f, 0.72f);
        m.Socket("turret-2", 0.84f, -0.46f, 0.72f);
    }

    public static void SmallTurret(Modeler m, Nation nation, float recoil)
    {
        m.Cylinder(0, 0, 0, 0.28f, 0.24f, nation.Armour, 0.05f, 0.86f, 22);
        m.Box(0.22f, 0, 0.04f, 0.14f, 0.2f, 0.15f, nation.ArmourDark, 0.03f);
        Gun(m.At(-0.1f * recoil, 0), 0.24f, 0.7f, 0.12f, 0.042f);
        m.Cylinder(-0.06f, 0, 0.23f, 0.13f, 0.05f, nation.Signal, 0.02f, 1, 16);
    }

    /// <summary>The tank hunter: low, with its gun in the hull. It aims by turning.</summary>
    public static void HunterHull(Modeler m, Nation nation, int step)
    {
        LightHull(m.At(0, 0, 0, scale: 1.12f), nation, step);
        m.Prism([new(-0.72f, 0.62f), new(0.62f, 0.62f), new(0.3f, 0.98f), new(-0.62f, 0.98f)], 1.12f, nation.Armour, 0.05f);
        m.Cylinder(-0.35f, 0.28f, 0.97f, 0.15f, 0.07f, nation.ArmourDark, 0.02f, 1, 18);
        m.Box(-0.74f, 0, 0.68f, 0.12f, 0.7f, 0.2f, nation.Signal, 0.04f);
        nation.Emblem(m, -0.2f, -0.24f, 0.98f, 0.19f);
        m.Rod(new(-0.55f, -0.42f, 0.95f), new(-0.6f, -0.42f, 1.7f), 0.013f, Paints.DarkSteel, sides: 4);
        m.Socket("turret", 0.3f, 0, 0.62f);
    }

    public static void HunterGun(Modeler m, Nation nation, float recoil)
    {
        m.Ball(0.08f, 0, 0.16f, 0.26f, 0.24f, 0.2f, nation.ArmourDark, sides: 18);
        Gun(m.At(-0.26f * recoil, 0), 0.2f, 1.75f, 0.17f, 0.062f);
    }

    /// <summary>The flame tank, with red fuel tanks on its back.</summary>
    public static void FlameHull(Modeler m, Nation nation, int step)
    {
        LightHull(m.At(0, 0, 0, scale: 1.1f), nation, step);
        foreach (var y in (ReadOnlySpan<float>)[-0.2f, 0.2f])
        {
            m.At(-0.98f, y, 0.84f, pitch: -90).At(0, 0, -0.1f).Cylinder(0, 0, 0, 0.17f, 0.6f, Goods.Gas, 0.05f, sides: 18);
            m.At(-0.98f, y, 0.84f, pitch: -90).Cylinder(0, 0, 0.12f, 0.176f, 0.08f, Paints.White, 0.01f, sides: 18);
        }
    }

    public static void FlameTurret(Modeler m, Nation nation, float recoil)
    {
        m.Lathe([new(0, 0), new(0.4f, 0), new(0.4f, 0.16f), new(0.28f, 0.34f), new(0, 0.36f)], nation.Armour, 0.04f, 22);
        m.Box(0.36f, 0, 0.06f, 0.22f, 0.3f, 0.22f, nation.ArmourDark, 0.05f);
        m.Rod(new(0.4f, 0, 0.17f), new(0.86f - 0.04f * recoil, 0, 0.18f), 0.07f, Goods.Gas, sides: 12);
        m.Rod(new(0.82f, 0, 0.18f), new(1.02f, 0, 0.185f), 0.085f, Paints.DarkSteel, 1.2f, 12);
        m.Ball(1.04f, 0, 0.185f, 0.06f, 0.06f, 0.06f, Paints.Ember, sides: 10);
        m.Cylinder(-0.08f, 0, 0.34f, 0.15f, 0.07f, nation.Signal, 0.02f, sides: 18);
        m.Socket("muzzle", 1.08f, 0, 0.185f);
    }

    /// <summary>The mine roller: it pushes a studded drum that sets off mines.</summary>
    public static void RollerHull(Modeler m, Nation nation, int step)
    {
        MediumHull(m.At(-0.25f, 0), nation, step);
        m.BothSides(side => side.Beam(new(0.55f, 0.62f, 0.45f), new(1.42f, 0.72f, 0.36f), 0.11f, Paints.Hazard));
        var drum = m.At(1.42f, 0, 0.34f, pitch: step * 15);
        drum.At(0, -0.72f, 0, roll: -90).Cylinder(0, 0, 0, 0.28f, 1.44f, Paints.DarkSteel, 0.04f);
        for (var i = 0; i < 6; i++)
        for (var k = 0; k < 5; k++)
        {
            var stud = drum.At(0, -0.56f + k * 0.28f, 0, pitch: i * 60 + k * 30);
            stud.Box(0.28f, 0, -0.05f, 0.1f, 0.1f, 0.1f, Paints.PlainSteel, 0.02f);
        }
        m.Socket("turret", -0.23f, 0, 0.69f);
    }

    static void Grille(Modeler m, Nation nation, float length, float width)
    {
        m.Box(0, 0, 0, length, width, 0.04f, nation.ArmourDark, 0.015f);
        for (var i = 0; i < 5; i++)
            m.Box((i - 2) * length * 0.18f, 0, 0.03f, length * 0.08f, width * 0.86f, 0.03f, nation.Armour, 0.01f);
    }

    /// <summary>A tank's barrel, with its sleeve and muzzle brake.</summary>
    internal static void Gun(Modeler m, float from, float to, float z, float radius)
    {
        m.Rod(new(from, 0, z), new(to, 0, z), radius, Paints.DarkSteel, 0.85f, 14);
        m.Rod(new(from, 0, z), new(from + (to - from) * 0.35f, 0, z), radius * 1.4f, Paints.PlainSteel, 0.9f, 14);
        m.Rod(new(to - radius * 2.5f, 0, z), new(to + radius, 0, z), radius * 1.5f, Paints.DarkSteel, 1, 14);
        m.Socket("muzzle", to + radius * 1.5f, 0, z);
    }
}
