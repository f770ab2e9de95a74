using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Where the right hand holds the tool, and where the tool points.</summary>
public readonly record struct Hold(Vector3 Grip, float Yaw, float Pitch)
{
    public Vector3 Along(float distance)
    {
        var (sinY, cosY) = MathF.SinCos(Yaw * MathF.PI / 180);
        var (sinP, cosP) = MathF.SinCos(Pitch * MathF.PI / 180);
        return Grip + new Vector3(cosY * cosP, sinY * cosP, sinP) * distance;
    }

    /// <summary>Guns jump back at the shot; hand tools swing instead.</summary>
    public Hold Kicked(Role role, int frame, float kick) => role.Swings is { } swings
        ? this with { Pitch = Pitch + swings[frame] }
        : this with { Grip = Grip - new Vector3(0.09f * kick, 0, 0), Pitch = Pitch + 5 * kick };
}

/// <summary>
/// What tells one kind of soldier from another at fifty pixels: the tool, the hat, the load on the back.
/// Tools lie along +x with the right hand at their origin; Fore is where the left hand holds, if it does.
/// </summary>
public sealed record Role(string Name, Action<Modeler, Nation> Tool, Hold Carry, Hold Aim, float Fore, Action<Modeler, Nation> Gear, Action<Modeler, Nation> Hat)
{
    public float[]? Swings { get; init; }
    public Action<Modeler, Nation>? Other { get; init; }

    static readonly Material Green = Material.Of("2f9a56", 0.2f), Straw = Paints.Leaves("7d7438", "d3bf6c"), Brass = Material.Of("e0a93a", 0.5f, 0.2f, 0.6f);
    static readonly Vector2[] helmet = [new(0, 0), new(0.235f, 0), new(0.205f, 0.045f), new(0.18f, 0.13f), new(0.11f, 0.2f), new(0, 0.22f)];

    public static readonly Role Rifleman = new("rifleman", Rifle, new(new(0.24f, -0.13f, 0.555f), 28, 18), new(new(0.2f, -0.17f, 0.74f), 4, 0), 0.26f, Pack, Helmet);
    public static readonly Role Gunner = new("machine-gunner", MachineGun, new(new(0.16f, -0.25f, 0.45f), 24, 10), new(new(0.2f, -0.22f, 0.56f), 7, 0), 0.32f, AmmoBox, Helmet);
    public static readonly Role Rocketeer = new("rocket-soldier", RocketTube, new(new(0.2f, -0.24f, 0.72f), 0, 16), new(new(0.22f, -0.23f, 0.76f), 0, 0), 0.2f, Rockets, Helmet);
    public static readonly Role Flamer = new("flame-trooper", Lance, new(new(0.18f, -0.22f, 0.5f), 26, 12), new(new(0.22f, -0.2f, 0.56f), 6, 0), 0.28f, Tanks, Hood);
    public static readonly Role Sniper = new("sharpshooter", LongRifle, new(new(0.2f, -0.17f, 0.52f), 34, 30), new(new(0.2f, -0.17f, 0.75f), 4, 0), 0.3f, Cape, LeafHood);
    public static readonly Role Engineer = new("engineer", Wrench, new(new(0.2f, -0.3f, 0.46f), 0, 48), new(new(0.34f, -0.14f, 0.58f), 0, 0), 0, Toolbag, HardHat) { Swings = [70, -30, 15], Other = Toolbox };
    public static readonly Role Medic = new("medic", AidChest, new(new(0.12f, -0.3f, 0.42f), 0, 0), new(new(0.4f, -0.14f, 0.52f), 0, 0), 0, WhitePack, WhiteHelmet) { Swings = [0, -12, -6] };

    public static readonly Role[] All = [Rifleman, Gunner, Rocketeer, Flamer, Sniper, Engineer, Medic];

    static void Helmet(Modeler head, Nation nation) => head.Lathe(helmet, nation.Armour, 0.012f, 18);

    static void Rifle(Modeler m, Nation nation)
    {
        m.Rod(new(-0.16f, 0, -0.04f), new(0.3f, 0, 0), 0.05f, Paints.DarkBeam, sides: 8);
        m.Rod(new(0.2f, 0, 0.01f), new(0.66f, 0, 0.01f), 0.032f, Paints.DarkSteel, sides: 6);
        m.Socket("muzzle", 0.68f, 0, 0.01f);
    }

    static void Pack(Modeler body, Nation nation)
    {
        body.Box(-0.2f, 0, 0.42f, 0.15f, 0.3f, 0.28f, nation.UniformDark, 0.05f);
        body.At(-0.2f, 0.17f, 0.73f, roll: 90).Cylinder(0, 0, 0, 0.07f, 0.34f, Paints.Canvas, 0.03f, sides: 12);
    }

    static void MachineGun(Modeler m, Nation nation)
    {
        m.Box(0.06f, 0, -0.06f, 0.44f, 0.11f, 0.14f, Paints.DarkSteel, 0.03f);
        m.Rod(new(-0.32f, 0, -0.04f), new(-0.1f, 0, 0), 0.065f, Paints.DarkBeam, sides: 8);
        m.Rod(new(0.24f, 0, 0.02f), new(0.68f, 0, 0.02f), 0.062f, Paints.PlainSteel, sides: 10);
        m.Rod(new(0.66f, 0, 0.02f), new(0.86f, 0, 0.02f), 0.04f, Paints.DarkSteel, sides: 8);
        m.At(0.12f, 0.06f, -0.04f, roll: -90).Cylinder(0, 0, 0, 0.13f, 0.11f, Brass, 0.03f, 1, 14);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Rod(new(0.62f, side * 0.03f, 0), new(0.5f, side * 0.12f, -0.2f), 0.018f, Paints.DarkSteel, sides: 5);
        m.Socket("muzzle", 0.88f, 0, 0.02f);
    }

    /// <summary>A belt of cartridges over the chest and a box on the back.</summary>
    static void AmmoBox(Modeler body, Nation nation)
    {
        body.Box(-0.22f, 0, 0.38f, 0.2f, 0.36f, 0.3f, nation.ArmourDark, 0.03f);
        body.Box(-0.22f, 0, 0.66f, 0.22f, 0.38f, 0.05f, nation.Signal, 0.02f);
        for (var i = 0; i < 9; i++)
        {
            var t = i / 8f;
            body.Rod(new(0.15f, 0.2f - 0.4f * t, 0.72f - 0.3f * t), new(0.19f, 0.22f - 0.4f * t, 0.75f - 0.3f * t), 0.028f, Brass, sides: 6);
        }
    }

    static void RocketTube(Modeler m, Nation nation)
    {
        m.Rod(new(-0.42f, 0, 0.1f), new(0.5f, 0, 0.1f), 0.085f, nation.Armour, sides: 14);
        m.Rod(new(-0.54f, 0, 0.1f), new(-0.4f, 0, 0.1f), 0.13f, Paints.DarkSteel, 0.7f, 14);
        m.Rod(new(0.44f, 0, 0.1f), new(0.54f, 0, 0.1f), 0.11f, nation.Signal, sides: 14);
        m.Rod(new(0.52f, 0, 0.1f), new(0.72f, 0, 0.1f), 0.09f, Paints.Red, 0.15f, 12);
        m.Rod(new(0, 0, 0.04f), new(0, 0, -0.08f), 0.03f, Paints.DarkBeam, sides: 6);
        m.Box(0.14f, 0.1f, 0.12f, 0.1f, 0.07f, 0.12f, Paints.DarkSteel, 0.02f);
        m.Socket("muzzle", 0.74f, 0, 0.1f);
    }

    static void Rockets(Modeler body, Nation nation)
    {
        body.Box(-0.22f, 0.03f, 0.36f, 0.17f, 0.32f, 0.3f, Soldier.Leather, 0.04f);
        foreach (var y in (ReadOnlySpan<float>)[-0.07f, 0.03f, 0.13f])
        {
            body.Cylinder(-0.22f, y, 0.6f, 0.045f, 0.18f, Paints.White, 0.01f, sides: 10);
            body.Cone(-0.22f, y, 0.77f, 0.05f, 0.12f, Paints.Red, 10);
        }
    }

    static void Lance(Modeler m, Nation nation)
    {
        m.Rod(new(-0.14f, 0, 0), new(0.56f, 0, 0), 0.038f, Paints.DarkSteel, sides: 8);
        m.Rod(new(0.05f, 0, 0), new(0.34f, 0, 0), 0.06f, Goods.Gas, sides: 10);
        m.Rod(new(0.54f, 0, 0), new(0.68f, 0, 0), 0.07f, Paints.PlainSteel, 1.15f, 10);
        m.Ball(0.72f, 0, 0, 0.06f, 0.05f, 0.05f, Paints.Ember, sides: 8);
        m.Socket("muzzle", 0.74f, 0, 0);
    }

    static void Tanks(Modeler body, Nation nation)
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
    static void Hood(Modeler head, Nation nation)
    {
        var hide = Material.Of("5a4434", 0.25f);
        head.Ball(-0.01f, 0, -0.04f, 0.205f, 0.2f, 0.215f, hide, -0.1f, 16);
        head.Box(-0.09f, 0, -0.27f, 0.2f, 0.34f, 0.28f, hide, 0.07f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            head.At(0.17f, side * 0.075f, -0.05f, pitch: -90).Cylinder(0, 0, 0, 0.062f, 0.05f, Brass, 0.015f, 1, 12);
    }

    static void LongRifle(Modeler m, Nation nation)
    {
        m.Rod(new(-0.22f, 0, -0.04f), new(0.42f, 0, 0), 0.045f, Paints.DarkBeam, sides: 8);
        m.Rod(new(0.3f, 0, 0.01f), new(0.98f, 0, 0.01f), 0.026f, Paints.DarkSteel, sides: 6);
        m.Rod(new(0.02f, 0, 0.085f), new(0.3f, 0, 0.085f), 0.04f, Paints.DarkSteel, sides: 10);
        m.Rod(new(0.92f, 0, 0.01f), new(1.04f, 0, 0.01f), 0.04f, Paints.DarkSteel, sides: 8);
        m.Rod(new(0.5f, 0, 0.005f), new(0.6f, 0, 0.005f), 0.042f, Paints.Canvas, sides: 8);
        m.Socket("muzzle", 1.06f, 0, 0.01f);
    }

    static void Cape(Modeler body, Nation nation)
    {
        body.Crown(-0.1f, 0, 0.56f, 0.24f, 0.3f, 0.26f, Straw, 130, 0.065f, 5);
        body.Box(-0.26f, 0, 0.5f, 0.05f, 0.2f, 0.12f, nation.Signal, 0.02f);
    }

    static void LeafHood(Modeler head, Nation nation) => head.Crown(-0.045f, 0, 0.01f, 0.22f, 0.225f, 0.22f, Straw, 130, 0.06f, 8);

    static void Wrench(Modeler m, Nation nation)
    {
        m.Rod(new(-0.12f, 0, 0), new(0.36f, 0, 0), 0.038f, Paints.PlainSteel, sides: 8);
        m.Box(0.4f, 0, -0.05f, 0.12f, 0.2f, 0.1f, Paints.PlainSteel, 0.03f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Box(0.49f, side * 0.075f, -0.05f, 0.13f, 0.06f, 0.1f, Paints.PlainSteel, 0.02f);
        m.Socket("muzzle", 0.55f, 0, 0);
    }

    static void Toolbag(Modeler body, Nation nation)
    {
        body.Box(-0.21f, 0, 0.4f, 0.17f, 0.32f, 0.3f, Soldier.Leather, 0.05f);
        body.At(-0.21f, 0.24f, 0.74f, roll: 90).Cylinder(0, 0, 0, 0.055f, 0.48f, Paints.White, 0.02f, sides: 12);
        body.Box(0.14f, 0, 0.5f, 0.03f, 0.3f, 0.2f, Material.Of("f07f2a", 0.1f), 0.02f);
    }

    static void Toolbox(Modeler hand, Nation nation)
    {
        hand.Box(0, 0.02f, -0.24f, 0.34f, 0.15f, 0.17f, Paints.Red, 0.03f);
        hand.Rod(new(-0.1f, 0.02f, -0.02f), new(0.1f, 0.02f, -0.02f), 0.02f, Paints.DarkSteel, sides: 6);
    }

    static void HardHat(Modeler head, Nation nation)
    {
        var yellow = Material.Of("f6bd2e", 0.5f, 0, 0.5f);
        head.Cylinder(0.03f, 0, -0.01f, 0.245f, 0.035f, yellow, 0.012f, sides: 18);
        head.Ball(0, 0, 0.01f, 0.205f, 0.2f, 0.2f, yellow, 0, 18);
        head.Box(0, 0, 0.1f, 0.3f, 0.06f, 0.125f, yellow, 0.03f, 0.5f);
    }

    /// <summary>First-aid chest and a big white pack with a green cross, seen from behind and from above.</summary>
    static void AidChest(Modeler m, Nation nation)
    {
        m.Box(0.04f, -0.03f, -0.23f, 0.3f, 0.13f, 0.22f, Paints.White, 0.03f);
        m.Box(0.04f, -0.1f, -0.16f, 0.14f, 0.02f, 0.05f, Green, 0.005f);
        m.Box(0.04f, -0.1f, -0.205f, 0.05f, 0.02f, 0.14f, Green, 0.005f);
        m.Socket("muzzle", 0.3f, 0, 0);
    }

    static void WhitePack(Modeler body, Nation nation)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            body.Cylinder(0.045f, side * 0.262f, 0.53f, 0.085f, 0.09f, Paints.White, 0.02f, sides: 12);
        body.Box(-0.24f, 0, 0.38f, 0.22f, 0.4f, 0.4f, Paints.White, 0.05f);
        body.Box(-0.355f, 0, 0.53f, 0.02f, 0.26f, 0.09f, Green, 0.005f);
        body.Box(-0.355f, 0, 0.445f, 0.02f, 0.09f, 0.26f, Green, 0.005f);
    }

    static void WhiteHelmet(Modeler head, Nation nation)
    {
        head.Lathe(helmet, Paints.White, 0.012f, 18);
        head.Box(-0.035f, 0, 0.195f, 0.2f, 0.075f, 0.04f, Green, 0.01f);
        head.Box(-0.035f, 0, 0.195f, 0.075f, 0.2f, 0.04f, Green, 0.01f);
    }
}
