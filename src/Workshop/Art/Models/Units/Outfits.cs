using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// Hats and backpacks: from above, they distinguish one kind of soldier from another. Hats are centred on the head.
/// </summary>
static class Outfits
{
    static readonly Material straw = Paints.Leaves("7d7438", "d3bf6c");
    static readonly Vector2[] helmet = [new(0, 0), new(0.235f, 0), new(0.205f, 0.045f), new(0.18f, 0.13f), new(0.11f, 0.2f), new(0, 0.22f)];

    public static void Helmet(Modeler head, Nation nation) => head.Lathe(helmet, nation.Armour, 0.012f, 18);

    public static void Pack(Modeler body, Nation nation)
    {
        body.Box(-0.2f, 0, 0.42f, 0.15f, 0.3f, 0.28f, nation.UniformDark, 0.05f);
        body.At(-0.2f, 0.17f, 0.73f, roll: 90).Cylinder(0, 0, 0, 0.07f, 0.34f, Paints.Canvas, 0.03f, sides: 12);
    }

    /// <summary>A belt of cartridges over the chest and a box on the back.</summary>
    public static void AmmoBox(Modeler body, Nation nation)
    {
        body.Box(-0.22f, 0, 0.38f, 0.2f, 0.36f, 0.3f, nation.ArmourDark, 0.03f);
        body.Box(-0.22f, 0, 0.66f, 0.22f, 0.38f, 0.05f, nation.Signal, 0.02f);
        for (var i = 0; i < 9; i++)
        {
            var t = i / 8f;
            body.Rod(
                new(0.15f, 0.2f - 0.4f * t, 0.72f - 0.3f * t),
                new(0.19f, 0.22f - 0.4f * t, 0.75f - 0.3f * t),
                0.028f,
                Paints.Brass,
                sides: 6
            );
        }
    }

    public static void Rockets(Modeler body, Nation nation)
    {
        body.Box(-0.22f, 0.03f, 0.36f, 0.17f, 0.32f, 0.3f, Soldier.Leather, 0.04f);
        foreach (var y in (ReadOnlySpan<float>)[-0.07f, 0.03f, 0.13f])
        {
            body.Cylinder(-0.22f, y, 0.6f, 0.045f, 0.18f, Paints.White, 0.01f, sides: 10);
            body.Cone(-0.22f, y, 0.77f, 0.05f, 0.12f, Paints.Red, 10);
        }
    }

    public static void FuelTanks(Modeler body, Nation nation)
    {
        foreach (var y in (ReadOnlySpan<float>)[-0.125f, 0.125f])
        {
            body.Cylinder(-0.25f, y, 0.34f, 0.118f, 0.42f, Goods.Gas, 0.04f, sides: 14);
            body.Ball(-0.25f, y, 0.75f, 0.108f, 0.108f, 0.09f, Goods.Gas, 0, 12);
            body.Cylinder(-0.25f, y, 0.5f, 0.123f, 0.06f, Paints.White, 0.01f, sides: 14);
            body.Cylinder(-0.25f, y, 0.82f, 0.035f, 0.06f, Paints.DarkSteel, 0.01f, sides: 8);
        }
        body.Rod(new(-0.25f, -0.2f, 0.42f), new(0.05f, -0.33f, 0.42f), 0.03f, Paints.Rubber, sides: 6);
    }

    /// <summary>A dark leather hood with round goggles.</summary>
    public static void Hood(Modeler head, Nation nation)
    {
        var hide = Material.Of("5a4434", 0.25f);
        head.Ball(-0.01f, 0, -0.04f, 0.205f, 0.2f, 0.215f, hide, -0.1f, 16);
        head.Box(-0.09f, 0, -0.27f, 0.2f, 0.34f, 0.28f, hide, 0.07f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            head.At(0.17f, side * 0.075f, -0.05f, pitch: -90).Cylinder(0, 0, 0, 0.062f, 0.05f, Paints.Brass, 0.015f, 1, 12);
    }

    public static void Cape(Modeler body, Nation nation)
    {
        body.Crown(-0.1f, 0, 0.56f, 0.24f, 0.3f, 0.26f, straw, 130, 0.065f, 5);
        body.Box(-0.26f, 0, 0.5f, 0.05f, 0.2f, 0.12f, nation.Signal, 0.02f);
    }

    public static void LeafHood(Modeler head, Nation nation) => head.Crown(-0.045f, 0, 0.01f, 0.22f, 0.225f, 0.22f, straw, 130, 0.06f, 8);

    public static void Toolbag(Modeler body, Nation nation)
    {
        body.Box(-0.21f, 0, 0.4f, 0.17f, 0.32f, 0.3f, Soldier.Leather, 0.05f);
        body.At(-0.21f, 0.24f, 0.74f, roll: 90).Cylinder(0, 0, 0, 0.055f, 0.48f, Paints.White, 0.02f, sides: 12);
        body.Box(0.14f, 0, 0.5f, 0.03f, 0.3f, 0.2f, Material.Of("f07f2a", 0.1f), 0.02f);
    }

    public static void HardHat(Modeler head, Nation nation)
    {
        var yellow = Material.Of("f6bd2e", 0.5f, 0, 0.5f);
        head.Cylinder(0.03f, 0, -0.01f, 0.245f, 0.035f, yellow, 0.012f, sides: 18);
        head.Ball(0, 0, 0.01f, 0.205f, 0.2f, 0.2f, yellow, 0, 18);
        head.Box(0, 0, 0.1f, 0.3f, 0.06f, 0.125f, yellow, 0.03f, 0.5f);
    }

    public static void WhitePack(Modeler body, Nation nation)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            body.Cylinder(0.045f, side * 0.262f, 0.53f, 0.085f, 0.09f, Paints.White, 0.02f, sides: 12);
        body.Box(-0.24f, 0, 0.38f, 0.22f, 0.4f, 0.4f, Paints.White, 0.05f);
        body.Box(-0.355f, 0, 0.53f, 0.02f, 0.26f, 0.09f, Paints.MedicGreen, 0.005f);
        body.Box(-0.355f, 0, 0.445f, 0.02f, 0.09f, 0.26f, Paints.MedicGreen, 0.005f);
    }

    public static void WhiteHelmet(Modeler head, Nation nation)
    {
        head.Lathe(helmet, Paints.White, 0.012f, 18);
        head.Box(-0.035f, 0, 0.195f, 0.2f, 0.075f, 0.04f, Paints.MedicGreen, 0.01f);
        head.Box(-0.035f, 0, 0.195f, 0.075f, 0.2f, 0.04f, Paints.MedicGreen, 0.01f);
    }

    /// <summary>Grenades across the chest and a satchel full of them.</summary>
    public static void GrenadeVest(Modeler body, Nation nation)
    {
        foreach (var (y, z) in ((float, float)[])[(-0.11f, 0.6f), (0.11f, 0.6f), (-0.11f, 0.47f), (0.11f, 0.47f)])
            body.Ball(0.16f, y, z, 0.055f, 0.05f, 0.065f, nation.ArmourDark, sides: 10);
        body.Box(-0.22f, 0, 0.36f, 0.2f, 0.38f, 0.26f, Soldier.Leather, 0.05f);
        for (var i = 0; i < 4; i++)
            body.Rod(
                new(-0.24f, -0.12f + i * 0.08f, 0.6f),
                new(-0.24f, -0.12f + i * 0.08f, 0.74f),
                0.036f,
                i % 2 == 0 ? nation.ArmourDark : Paints.Red,
                sides: 8
            );
    }

    /// <summary>The folded parachute, and straps over the chest.</summary>
    public static void Harness(Modeler body, Nation nation)
    {
        body.Box(-0.23f, 0, 0.36f, 0.2f, 0.36f, 0.38f, Paints.White, 0.07f);
        body.Box(-0.335f, 0, 0.47f, 0.02f, 0.3f, 0.06f, nation.Signal, 0.005f);
        body.Box(-0.335f, 0, 0.61f, 0.02f, 0.3f, 0.06f, nation.Signal, 0.005f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            body.Beam(new(0.15f, side * 0.15f, 0.4f), new(0.12f, side * 0.1f, 0.74f), 0.05f, Paints.White);
        body.Box(0.16f, 0, 0.52f, 0.03f, 0.3f, 0.05f, Paints.White, 0.005f);
    }

    /// <summary>The paratroopers' round helmet, with goggles pushed up and a strap under the chin.</summary>
    public static void JumpHelmet(Modeler head, Nation nation)
    {
        head.Ball(0, 0, -0.02f, 0.205f, 0.2f, 0.215f, nation.Armour, 0, 18);
        head.Cylinder(0, 0, -0.03f, 0.212f, 0.05f, nation.ArmourDark, 0.015f, sides: 18);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            head.At(0.15f, side * 0.07f, 0.08f, pitch: -66).Cylinder(0, 0, 0, 0.058f, 0.05f, Paints.Brass, 0.015f, sides: 12);
            head.Rod(new(0.02f, side * 0.2f, -0.02f), new(0.1f, side * 0.1f, -0.22f), 0.02f, Soldier.Leather, sides: 6);
        }
    }

    /// <summary>The sappers' little flags, which mark mines.</summary>
    public static void Flags(Modeler body, Nation nation)
    {
        body.Box(-0.21f, 0, 0.38f, 0.17f, 0.32f, 0.3f, nation.UniformDark, 0.05f);
        for (var i = 0; i < 3; i++)
        {
            var y = -0.1f + i * 0.1f;
            body.Rod(new(-0.23f, y, 0.6f), new(-0.26f, y * 1.5f, 1.02f), 0.012f, Paints.White, sides: 5);
            body.At(-0.26f, y * 1.5f, 0.9f).Box(-0.08f, 0, 0, 0.16f, 0.015f, 0.11f, i == 1 ? Paints.Hazard : Paints.Red, 0.004f);
        }
    }

    public static void Headphones(Modeler head, Nation nation)
    {
        Helmet(head, nation);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            head.At(0.02f, side * 0.2f, -0.05f, roll: -90 * side).Cylinder(0, 0, -0.03f, 0.08f, 0.07f, Paints.Hazard, 0.02f, sides: 14);
    }

    /// <summary>Mortar shells on the back.</summary>
    public static void Shells(Modeler body, Nation nation)
    {
        body.Box(-0.22f, 0, 0.36f, 0.18f, 0.36f, 0.24f, nation.ArmourDark, 0.03f);
        foreach (var y in (ReadOnlySpan<float>)[-0.11f, 0, 0.11f])
            body.At(-0.22f, y, 0.56f).Lathe([new(0, 0), new(0.045f, 0), new(0.05f, 0.14f), new(0, 0.27f)], Paints.Hazard, 0.008f, 10);
    }

    public static void Bedroll(Modeler body, Nation nation)
    {
        body.Box(-0.21f, 0, 0.4f, 0.16f, 0.3f, 0.26f, nation.ArmourDark, 0.05f);
        body.At(-0.21f, 0.22f, 0.7f, roll: 90).Cylinder(0, 0, 0, 0.075f, 0.44f, nation.Signal, 0.03f, sides: 12);
        body.Beam(new(0.16f, -0.16f, 0.72f), new(0.15f, 0.16f, 0.4f), 0.05f, Soldier.Leather);
    }

    /// <summary>A beret, pulled to one side, with a bright badge.</summary>
    public static void Beret(Modeler head, Nation nation)
    {
        head.Cylinder(0, 0, -0.01f, 0.205f, 0.06f, nation.Signal, 0.02f, sides: 18);
        head.At(-0.02f, -0.04f, 0.05f, roll: 12)
            .Ball(0, 0, 0, 0.235f, 0.25f, 0.1f, Paints.DarkSteel with { Gloss = 0.05f, Metal = 0 }, -0.4f, 18);
        head.Ball(0.17f, 0.06f, 0.07f, 0.035f, 0.035f, 0.04f, Paints.Gold, sides: 8);
    }
}
