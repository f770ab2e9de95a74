using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Ships lie in the water with their waterline at z = 0 and look along +x.</summary>
public static class Ships
{
    static readonly Material Deck = Material.Of("ab8a62").With(Patterns.Planks(0.14f, turned: true, contrast: 0.18f));
    static readonly Material Hull = Material.Of("6d7f8d", 0.3f, 0.05f, 0.7f).With(Patterns.Stained("7b6a5a", 0.25f, 0.8f));
    static readonly Material Upper = Material.Of("9fb0ba", 0.25f, 0.05f, 0.7f);
    static readonly Material RedLead = Material.Of("a8443a", 0.2f);

    /// <summary>Place, direction at rest and size of a destroyer's guns, from the bow to the stern.</summary>
    static readonly (Vector3 At, float Yaw, float Scale)[] mounts =
        [(new(2.05f, 0, 1), 0, 1), (new(2.95f, 0, 1), 0, 0.85f), (new(-2, 0, 1.06f), 180, 0.8f), (new(-2.85f, 0, 0.74f), 180, 1)];

    /// <summary>Unarmed, it leaves its sockets "gun-0" to "gun-3" free for guns that turn.</summary>
    public static void Destroyer(Modeler m, Nation nation, bool armed = true)
    {
        static Vector2[] Outline(float grow) =>
        [
            new(-3.9f, -0.42f * grow), new(-3.2f, -0.62f * grow), new(1.2f, -0.66f * grow), new(2.9f, -0.42f * grow), new(4.1f, -0.06f),
            new(4.1f, 0.06f), new(2.9f, 0.42f * grow), new(1.2f, 0.66f * grow), new(-3.2f, 0.62f * grow), new(-3.9f, 0.42f * grow),
        ];
        m.Extrude(Outline(0.95f), 0.14f, RedLead, 0.02f);
        m.At(0, 0, 0.1f).Extrude(Outline(0.95f), 0.62f, Hull, 0.04f, 1.04f, 1.1f, 0.08f);
        m.At(0.08f, 0, 0.7f).Extrude(Outline(0.97f), 0.05f, Deck, 0.01f, 1.02f, 1f);
        m.At(2.45f, 0, 0.7f).Extrude([new(-0.9f, -0.5f), new(0.55f, -0.38f), new(1.72f, -0.05f), new(1.72f, 0.05f), new(0.55f, 0.38f), new(-0.9f, 0.5f)], 0.3f, Hull, 0.03f, 1.02f, 1.05f);
        m.At(2.45f, 0, 0.98f).Extrude([new(-0.86f, -0.46f), new(0.5f, -0.35f), new(1.6f, -0.05f), new(1.6f, 0.05f), new(0.5f, 0.35f), new(-0.86f, 0.46f)], 0.04f, Deck, 0.01f);
        m.BothSides(side =>
        {
            for (var i = 0; i < 13; i++)
                side.At(-3f + i * 0.4f, 0.655f, 0.5f, roll: -90).Cylinder(0, 0, 0, 0.05f, 0.03f, Paints.DarkSteel, 0.01f, 1, 10);
        });
        // Bridge
        m.Box(1.05f, 0, 0.72f, 1.1f, 0.86f, 0.62f, Upper, 0.05f);
        m.Box(1.15f, 0, 1.32f, 0.85f, 1.02f, 0.08f, nation.Signal, 0.03f);
        m.Box(1.12f, 0, 1.38f, 0.72f, 0.78f, 0.4f, Upper, 0.05f);
        m.Box(1.3f, 0, 1.5f, 0.4f, 0.81f, 0.16f, Paints.Glass, 0.02f);
        m.Box(1.12f, 0, 1.76f, 0.85f, 0.9f, 0.07f, Upper, 0.03f);
        m.Rod(new(0.75f, 0, 1.75f), new(0.6f, 0, 3.1f), 0.045f, Upper, 0.6f);
        m.Rod(new(0.68f, -0.45f, 2.5f), new(0.68f, 0.45f, 2.5f), 0.025f, Upper);
        m.Box(0.65f, 0, 2.72f, 0.12f, 0.62f, 0.2f, Paints.DarkSteel, 0.02f);
        // Funnels, boats, deckhouse
        foreach (var x in (ReadOnlySpan<float>)[0.05f, -1.05f])
        {
            m.Box(x, 0, 0.72f, 0.8f, 0.66f, 0.26f, Upper, 0.05f);
            var funnel = m.At(x, 0, 0.95f, pitch: 6).Stretched(1.35f, 0.9f, 1);
            funnel.Cylinder(0, 0, 0, 0.24f, 0.85f, Upper, 0.03f, 0.95f, 20);
            funnel.Cylinder(0, 0, 0.5f, 0.245f, 0.16f, nation.Signal, 0.02f, 1, 20);
            funnel.Cylinder(0, 0, 0.83f, 0.25f, 0.1f, Paints.DarkSteel, 0.02f, 1, 20);
        }
        m.BothSides(side => side.At(-0.5f, 0.42f, 0.88f).Stretched(1, 1, 0.8f).Ball(0, 0, 0, 0.36f, 0.12f, 0.13f, Paints.White, -1));
        m.Box(-2f, 0, 0.72f, 0.8f, 0.7f, 0.34f, Upper, 0.05f);
        for (var i = 0; i < mounts.Length; i++)
        {
            var mount = mounts[i];
            m.Socket($"gun-{i}", mount.At.X, mount.At.Y, mount.At.Z);
            if (armed)
                GunHouse(m.At(mount.At.X, 0, mount.At.Z, mount.Yaw, scale: mount.Scale));
        }
        m.Rod(new(-3.75f, 0, 0.72f), new(-3.85f, 0, 1.5f), 0.025f, Paints.White);
        m.At(-3.83f, 0, 1.1f).Sheet(8, 2, (u, v) => new(-u * 0.6f, MathF.Sin(u * 6) * 0.06f, v * 0.36f - u * 0.06f), nation.Signal);
        for (var i = 0; i < 12; i++)
            m.BothSides(side => side.Rod(new(-3.4f + i * 0.4f, 0.62f, 0.72f), new(-3.4f + i * 0.4f, 0.62f, 0.88f), 0.012f, Paints.White, sides: 4));
        m.BothSides(side => side.Rod(new(-3.4f, 0.62f, 0.88f), new(1f, 0.64f, 0.88f), 0.011f, Paints.White, sides: 4));
    }

    /// <summary>The ramp opens from 0 to 1; the crew stands in three rows of two.</summary>
    public static void LandingCraft(Modeler m, Nation nation, float open = 0, int crew = 6)
    {
        var steel = nation.Armour;
        m.Extrude([new(-1.6f, -0.7f), new(1.2f, -0.7f), new(1.6f, -0.58f), new(1.6f, 0.58f), new(1.2f, 0.7f), new(-1.6f, 0.7f)], 0.3f, steel, 0.04f, 1.03f, 1.05f);
        m.Box(0.25f, 0, 0.22f, 2.5f, 1.1f, 0.1f, Deck, 0.02f);
        m.BothSides(side =>
        {
            side.Box(0.05f, 0.66f, 0.25f, 3.15f, 0.16f, 0.5f, steel, 0.04f);
            side.Box(0.05f, 0.66f, 0.74f, 3.2f, 0.2f, 0.06f, nation.ArmourDark, 0.02f);
            side.At(0.3f, 0.76f, 0.4f, roll: -90).Cylinder(0, 0, 0, 0.13f, 0.06f, Paints.Rubber, 0.03f);
            side.At(-0.4f, 0.76f, 0.4f, roll: -90).Cylinder(0, 0, 0, 0.13f, 0.06f, Paints.Rubber, 0.03f);
        });
        var ramp = m.At(1.62f, 0, 0.16f, pitch: 14 - 118 * open);
        ramp.Box(0, 0, 0, 0.12f, 1.24f, 0.82f, steel, 0.03f);
        foreach (var y in (ReadOnlySpan<float>)[-0.4f, 0, 0.4f])
            ramp.Box(0.07f, y, 0.08f, 0.04f, 0.08f, 0.66f, nation.ArmourDark, 0.015f);
        m.Box(-1.25f, 0, 0.25f, 0.7f, 1.24f, 0.62f, steel, 0.05f);
        m.Box(-1.25f, 0, 0.86f, 0.52f, 0.62f, 0.4f, nation.Armour, 0.05f);
        m.Box(-1.16f, 0, 1f, 0.4f, 0.66f, 0.14f, Paints.Glass, 0.02f);
        m.Box(-1.25f, 0, 1.24f, 0.6f, 0.72f, 0.06f, nation.Signal, 0.02f);
        nation.Emblem(m, -1.25f, 0, 1.3f, 0.2f);
        for (var i = 0; i < crew; i++)
            Soldier.Build(m.At(-0.5f + i / 2 * 0.55f, i % 2 * 0.5f - 0.25f, 0.22f), nation, Role.Rifleman);
    }

    public static void GunHouse(Modeler gun, float recoil = 0)
    {
        gun.Cylinder(0, 0, 0, 0.3f, 0.08f, Paints.DarkSteel, 0.02f);
        gun.Extrude([new(-0.3f, -0.24f), new(0.18f, -0.28f), new(0.32f, -0.16f), new(0.32f, 0.16f), new(0.18f, 0.28f), new(-0.3f, 0.24f)], 0.38f, Upper, 0.05f, 0.85f, 0.85f);
        gun.BothSides(side => side.Rod(new(0.2f - 0.16f * recoil, 0.09f, 0.22f), new(0.88f - 0.16f * recoil, 0.09f, 0.32f), 0.042f, Paints.DarkSteel));
        gun.Socket("muzzle", 0.92f, 0, 0.33f);
    }
}
