using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// The fleet. Ships have their waterline at z = 0 and face +x. Their guns turn: without its guns, a ship provides the sockets
/// "gun-0" and so on for them, and "heavy-gun-0" for the large ones.
/// </summary>
public static partial class Ships
{
    static readonly Material deck = Material.Of("ab8a62").With(Patterns.Planks(0.14f, turned: true, contrast: 0.18f));
    static readonly Material grey = Material.Of("6d7f8d", 0.3f, 0.05f, 0.7f).With(Patterns.Stained("7b6a5a", 0.25f, 0.8f));
    static readonly Material white = Material.Of("eef0ea", 0.3f, 0, 0.5f).With(Patterns.Stained("b9a58c", 0.2f, 0.8f));
    static readonly Material upper = Material.Of("9fb0ba", 0.25f, 0.05f, 0.7f);
    static readonly Material redLead = Material.Of("a8443a", 0.2f);

    public static void Gunboat(Modeler m, Nation nation, bool armed)
    {
        Hull(m, 5.4f, 0.56f, 0.5f);
        Bridge(m.At(0.35f, 0, 0.52f, scale: 0.82f), nation);
        Funnel(m.At(-0.55f, 0, 0.52f), nation, 0.7f);
        Guns(m, armed, (1.55f, 0.72f, 0.95f), (-1.75f, 0.55f, -0.85f));
        Stern(m, nation, -2.6f, 0.55f);
    }

    /// <summary>A minelayer: black mines roll over its stern on rails.</summary>
    public static void Minelayer(Modeler m, Nation nation, bool armed)
    {
        Hull(m, 6.4f, 0.62f, 0.55f);
        Bridge(m.At(1.05f, 0, 0.57f, scale: 0.9f), nation);
        Funnel(m.At(0.05f, 0, 0.57f), nation, 0.8f);
        m.BothSides(side =>
        {
            side.Box(-1.85f, 0.3f, 0.58f, 2.5f, 0.05f, 0.06f, Paints.PlainSteel, 0.01f);
            for (var i = 0; i < 6; i++)
            {
                var mine = side.At(-0.85f - i * 0.42f, 0.3f, 0.78f);
                mine.Ball(0, 0, 0, 0.15f, 0.15f, 0.15f, Paints.DarkSteel, sides: 12);
                mine.Around(4, 0.1f, (horn, _) => horn.Ball(0, 0, 0.1f, 0.035f, 0.035f, 0.035f, Paints.Red, sides: 6));
            }
        });
        m.At(-1.1f, 0, 0.57f).Rod(default, new(-0.5f, 0, 1.1f), 0.04f, Paints.Hazard, sides: 8);
        Guns(m, armed, (2.15f, 0.78f, 0.85f));
        Stern(m, nation, -3.1f, 0.6f);
    }

    public static void Destroyer(Modeler m, Nation nation, bool armed)
    {
        Hull(m, 8, 0.66f, 0.6f);
        Bridge(m.At(1.05f, 0, 0.62f), nation);
        foreach (var x in (ReadOnlySpan<float>)[0.05f, -1.05f])
            Funnel(m.At(x, 0, 0.62f), nation, 1);
        Boats(m, -0.5f, 0.8f, 0.42f);
        m.Box(-2, 0, 0.62f, 0.8f, 0.7f, 0.34f, upper, 0.05f);
        Guns(m, armed, (2.05f, 0.92f, 1), (2.95f, 0.92f, 0.85f), (-2, 0.96f, -0.8f), (-2.85f, 0.64f, -1));
        Stern(m, nation, -3.75f, 0.62f);
    }

    /// <summary>
    /// The hospital ship: white, with a green band and green crosses. Its healing shells leave from the socket "muzzle-0".
    /// </summary>
    public static void Hospital(Modeler m, Nation nation)
    {
        Hull(m, 7.6f, 0.74f, 0.72f, white);
        m.BothSides(side =>
        {
            side.Box(-0.4f, 0.765f, 0.42f, 4.6f, 0.05f, 0.12f, Paints.MedicGreen, 0.005f);
            foreach (var x in (ReadOnlySpan<float>)[-1.9f, 0.9f])
                Cross(side.At(x, 0.79f, 0.48f, roll: -90), 0.24f);
        });
        m.Box(-0.2f, 0, 0.74f, 4.1f, 1.08f, 0.42f, white, 0.05f);
        m.Box(0, 0, 1.14f, 3.2f, 0.9f, 0.38f, white, 0.05f);
        for (var i = 0; i < 9; i++)
            m.BothSides(side =>
                side.Box(-1.85f + i * 0.42f, 0.53f, 0.88f, 0.2f, 0.05f, 0.14f, i % 3 == 0 ? Paints.LitGlass : Paints.Glass, 0.01f)
            );
        Bridge(m.At(1.25f, 0, 1.46f, scale: 0.75f), nation, white);
        Funnel(m.At(-0.35f, 0, 1.48f), nation, 0.95f, white);
        Cross(m.At(-1.15f, 0, 1.53f), 0.34f);
        Boats(m, 0.2f, 1.32f, 0.56f);
        Boats(m, -0.9f, 1.32f, 0.56f);
        m.Socket("muzzle-0", 2.7f, 0, 1.1f);
        Stern(m, nation, -3.6f, 0.75f);
    }

    /// <summary>A seaplane tender: it carries a plane on its open stern, and a crane to lift it.</summary>
    public static void Tender(Modeler m, Nation nation, bool armed)
    {
        Hull(m, 8.2f, 0.78f, 0.62f);
        Bridge(m.At(1.2f, 0, 0.64f), nation);
        Funnel(m.At(0.2f, 0, 0.64f), nation, 1);
        m.Box(-2.1f, 0, 0.64f, 3, 1.3f, 0.1f, Paints.Steel, 0.02f);
        m.Box(-2.1f, 0, 0.73f, 2.8f, 0.1f, 0.03f, Paints.Hazard, 0.005f);
        Planes.Seaplane(m.At(-2.1f, 0, 1.22f, scale: 0.82f), nation, 0);
        m.Rod(new(-3.4f, 0.4f, 0.7f), new(-3.4f, 0.4f, 1.9f), 0.06f, Paints.Hazard);
        m.Rod(new(-3.5f, 0.5f, 1.85f), new(-2.35f, -0.1f, 2.2f), 0.05f, Paints.Hazard);
        Guns(m, armed, (2.35f, 0.95f, 1), (3.15f, 0.95f, 0.8f));
        Stern(m, nation, -4, 0.65f);
    }

    public static void Cruiser(Modeler m, Nation nation, bool armed)
    {
        Hull(m, 9.4f, 0.8f, 0.7f);
        m.Box(0, 0, 0.72f, 3.6f, 0.95f, 0.3f, upper, 0.05f);
        Bridge(m.At(1.45f, 0, 0.98f, scale: 1.12f), nation);
        foreach (var x in (ReadOnlySpan<float>)[0.35f, -0.85f])
            Funnel(m.At(x, 0, 0.98f), nation, 1.15f);
        Boats(m, -0.25f, 1.12f, 0.52f);
        m.Rod(new(-1.5f, 0, 0.95f), new(-1.55f, 0, 2.7f), 0.05f, upper, 0.6f);
        Heavy(m, armed, (2.75f, 1.02f, 0.72f), (-2.45f, 1.02f, -0.72f), (-3.4f, 0.72f, -0.72f));
        Guns(m, armed, (3.55f, 1.02f, 0.85f));
        Stern(m, nation, -4.5f, 0.72f);
    }

    /// <summary>An aircraft carrier, with its bridge on one side of the runway, and guns before and behind the bridge.</summary>
    public static void Carrier(Modeler m, Nation nation, bool armed)
    {
        Hull(m, 9.6f, 0.85f, 0.7f);
        m.Box(-0.1f, 0, 0.72f, 8, 1.25f, 0.42f, grey, 0.05f);
        m.At(0, 0, 1.12f)
            .Extrude(
                [new(-4.5f, -0.98f), new(4.1f, -0.98f), new(4.6f, -0.6f), new(4.6f, 0.6f), new(4.1f, 0.98f), new(-4.5f, 0.98f)],
                0.1f,
                deck,
                0.02f
            );
        for (var i = 0; i < 8; i++)
            m.Box(-3.7f + i * 1.05f, -0.1f, 1.2f, 0.55f, 0.09f, 0.025f, Paints.White, 0.005f);
        foreach (var x in (ReadOnlySpan<float>)[-4.3f, 4.2f])
            m.Box(x, 0, 1.2f, 0.12f, 1.6f, 0.025f, Paints.Hazard, 0.005f);
        // The island is on the far side of a ship seen from its right
        var island = m.At(0.6f, 0.72f, 1.2f);
        island.Box(0, 0, 0, 1.7f, 0.42f, 0.5f, upper, 0.05f);
        island.Box(0.2f, 0, 0.48f, 0.9f, 0.5f, 0.34f, upper, 0.04f);
        island.Box(0.32f, 0, 0.56f, 0.75f, 0.53f, 0.14f, Paints.Glass, 0.02f);
        island.Box(0.2f, 0, 0.8f, 1, 0.56f, 0.07f, nation.Signal, 0.02f);
        Funnel(island.At(-0.55f, 0, 0.4f), nation, 0.62f);
        island.Rod(new(0.1f, 0, 0.85f), new(0.05f, 0, 2), 0.04f, upper, 0.6f);
        Kit.Dish(island, 0.45f, 0, 0.85f, 0.22f, -70);
        foreach (
            var (x, y, yaw) in ((float, float, float)[])[(-3.5f, 0.35f, -20), (-2.55f, 0.35f, -20), (-1.6f, 0.35f, -20), (2.7f, -0.12f, 0)]
        )
            Planes.Fighter(m.At(x, y, 1.42f, yaw, scale: 0.46f), nation, 0);
        Guns(m.At(0, 0.68f), armed, (1.95f, 1.22f, 0.62f), (-0.72f, 1.22f, -0.62f));
        nation.Emblem(m, 3.75f, 0, 1.22f, 0.3f);
        Stern(m, nation, -4.75f, 1.1f);
    }

    public static void Battleship(Modeler m, Nation nation, bool armed)
    {
        Hull(m, 10.6f, 0.98f, 0.78f);
        m.Box(0, 0, 0.8f, 4.4f, 1.25f, 0.36f, upper, 0.06f);
        Bridge(m.At(1.25f, 0, 1.12f, scale: 1.25f), nation);
        var tower = m.At(1.1f, 0, 2.4f);
        tower.Box(0, 0, 0, 0.72f, 0.7f, 0.55f, upper, 0.05f);
        tower.Box(0.1f, 0, 0.5f, 0.95f, 0.95f, 0.1f, nation.Signal, 0.03f);
        tower.Box(0, 0, 0.58f, 0.5f, 0.55f, 0.45f, upper, 0.05f);
        tower.Rod(new(0, -0.5f, 0.95f), new(0, 0.5f, 0.95f), 0.08f, Paints.DarkSteel);
        foreach (var x in (ReadOnlySpan<float>)[-0.1f, -1.2f])
            Funnel(m.At(x, 0, 1.12f), nation, 1.35f);
        Boats(m, -0.65f, 1.3f, 0.72f);
        m.Rod(new(-1.95f, 0, 1.1f), new(-2, 0, 3.1f), 0.06f, upper, 0.6f);
        Heavy(m, armed, (2.75f, 1.28f, 1), (3.85f, 1.06f, 1), (-2.75f, 1.15f, -1), (-3.85f, 0.82f, -1));
        Stern(m, nation, -5.1f, 0.8f);
    }

    /// <summary>The freighter that brings home the goods of a voyage.</summary>
    public static void Freighter(Modeler m)
    {
        Hull(m, 9, 0.95f, 0.85f, Material.Of("3f5a52", 0.25f).With(Patterns.Stained("8a5a3a", 0.4f, 0.7f)));
        foreach (var (x, i) in ((float, int)[])[(2.3f, 0), (0.9f, 1), (-0.5f, 2)])
        {
            m.Box(x, 0, 0.87f, 1, 1.2f, 0.2f, Paints.DarkTimber, 0.03f);
            for (var k = 0; k < 4; k++)
                Kit.Crate(
                    m,
                    x - 0.25f + k % 2 * 0.5f,
                    -0.3f + k / 2 * 0.6f,
                    1.05f,
                    0.46f,
                    k * 6,
                    k == i ? Material.Of("8a9a4a").With(Patterns.Planks()) : null
                );
        }
        foreach (var x in (ReadOnlySpan<float>)[1.6f, 0.2f])
        {
            m.Rod(new(x, 0, 0.85f), new(x, 0, 2.7f), 0.06f, Paints.Hazard);
            foreach (var side in (ReadOnlySpan<float>)[-0.9f, 0.9f])
                m.Rod(new(x, 0, 1.2f), new(x + side, 0, 2.3f), 0.035f, Paints.Hazard, sides: 8);
        }
        m.Box(-2.7f, 0, 0.87f, 1.7f, 1.35f, 0.7f, white, 0.05f);
        m.Box(-2.6f, 0, 1.55f, 1.2f, 1.15f, 0.5f, white, 0.05f);
        m.Box(-2.3f, 0, 1.7f, 0.7f, 1.18f, 0.2f, Paints.Glass, 0.02f);
        m.Box(-2.6f, 0, 2.03f, 1.35f, 1.3f, 0.08f, Paints.Red, 0.03f);
        m.At(-3.1f, 0, 2).Cylinder(0, 0, 0, 0.3f, 0.8f, Paints.Red, 0.03f, 0.95f);
        m.Cylinder(-3.1f, 0, 2.78f, 0.31f, 0.12f, Paints.DarkSteel, 0.03f);
    }

    public static void PatrolBoat(Modeler m, Nation nation)
    {
        m.At(0, 0, 0, scale: 0.42f).Extrude(Outline(5.6f, 0.85f, 1), 0.62f, nation.Armour, 0.05f, 1.03f, 1.12f);
        m.At(0, 0, 0.25f, scale: 0.42f).Extrude(Outline(5.4f, 0.85f, 1), 0.05f, deck, 0.01f);
        m.Box(0.1f, 0, 0.26f, 0.5f, 0.36f, 0.24f, upper, 0.04f);
        m.Box(0.2f, 0, 0.36f, 0.34f, 0.38f, 0.1f, Paints.Glass, 0.02f);
        m.Box(0.1f, 0, 0.49f, 0.56f, 0.42f, 0.05f, nation.Signal, 0.02f);
        GunHouse(m.At(0.68f, 0, 0.27f, scale: 0.42f), 0);
    }

    /// <summary>A ship under construction in the shipyard, from 1 to 4: keel and ribs, hull, bridge, and ready to launch.</summary>
    public static void Unfinished(Modeler m, Nation nation, int stage)
    {
        if (stage > 1)
        {
            Hull(m, 8, 0.8f, 0.75f, stage < 4 ? Paints.Rust : null);
            if (stage > 2)
                Bridge(m.At(1.05f, 0, 0.77f, scale: 1.1f), nation);
            if (stage > 3)
                foreach (var x in (ReadOnlySpan<float>)[-0.05f, -1.25f])
                    Funnel(m.At(x, 0, 0.77f), nation, 1.1f);
            return;
        }
        m.Extrude(Outline(7.6f, 0.85f, 0.92f), 0.24f, redLead, 0.04f);
        for (var i = 0; i < 15; i++)
        {
            var x = -3.4f + i * 0.48f;
            var half = 0.85f * MathF.Min(1, 1.25f * (1 - MathF.Pow(MathF.Abs(x + 0.3f) / 4.2f, 3)));
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                m.Beam(new(x, side * half * 0.85f, 0.1f), new(x, side * half, 1.25f), 0.12f, Paints.Rust);
            if (i % 3 == 0)
                m.Beam(new(x, -half, 1.2f), new(x, half, 1.2f), 0.11f, Paints.Rust);
        }
    }
}
