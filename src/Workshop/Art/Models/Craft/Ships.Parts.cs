using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The parts common to all ships.</summary>
public static partial class Ships
{
    /// <summary>A gun turret, which turns about its origin. Recoil runs from 0 to 1.</summary>
    public static void GunHouse(Modeler gun, float recoil)
    {
        gun.Cylinder(0, 0, 0, 0.3f, 0.08f, Paints.DarkSteel, 0.02f);
        gun.Extrude(
            [new(-0.3f, -0.24f), new(0.18f, -0.28f), new(0.32f, -0.16f), new(0.32f, 0.16f), new(0.18f, 0.28f), new(-0.3f, 0.24f)],
            0.38f,
            upper,
            0.05f,
            0.85f,
            0.85f
        );
        gun.BothSides(side =>
            side.Rod(new(0.2f - 0.16f * recoil, 0.09f, 0.22f), new(0.88f - 0.16f * recoil, 0.09f, 0.32f), 0.042f, Paints.DarkSteel)
        );
        gun.Socket("muzzle", 0.92f, 0, 0.33f);
    }

    public static void HeavyGunHouse(Modeler gun, float recoil)
    {
        gun.Cylinder(0, 0, 0, 0.5f, 0.12f, Paints.DarkSteel, 0.03f, sides: 24);
        gun.Extrude(
            [new(-0.52f, -0.36f), new(0.2f, -0.48f), new(0.52f, -0.34f), new(0.52f, 0.34f), new(0.2f, 0.48f), new(-0.52f, 0.36f)],
            0.44f,
            upper,
            0.07f,
            0.86f,
            0.86f
        );
        foreach (var y in (ReadOnlySpan<float>)[-0.2f, 0, 0.2f])
            gun.Rod(new(0.35f - 0.24f * recoil, y, 0.26f), new(1.55f - 0.24f * recoil, y, 0.38f), 0.06f, Paints.DarkSteel, 0.85f, 12);
        gun.Socket("muzzle", 1.6f, 0, 0.39f);
    }

    static Vector2[] Outline(float length, float beam, float grow) =>
        [
            new(-0.4875f * length, -0.64f * beam * grow),
            new(-0.4f * length, -0.94f * beam * grow),
            new(0.15f * length, -beam * grow),
            new(0.3625f * length, -0.64f * beam * grow),
            new(0.5125f * length, -0.06f),
            new(0.5125f * length, 0.06f),
            new(0.3625f * length, 0.64f * beam * grow),
            new(0.15f * length, beam * grow),
            new(-0.4f * length, 0.94f * beam * grow),
            new(-0.4875f * length, 0.64f * beam * grow),
        ];

    /// <summary>A hull. Beam is half its width; the deck is slightly above the given height, and rises towards the bow.</summary>
    static void Hull(Modeler m, float length, float beam, float height, Material? side = null)
    {
        side ??= grey;
        m.Extrude(Outline(length, beam, 0.95f), 0.14f, redLead, 0.02f);
        m.At(0, 0, 0.1f).Extrude(Outline(length, beam, 0.95f), height, side, 0.04f, 1.03f, 1.1f, 0.01f * length);
        m.At(0.01f * length, 0, height + 0.08f).Extrude(Outline(length, beam, 0.97f), 0.05f, deck, 0.01f, 1.02f);
        var bow = m.At(0.306f * length, 0, height + 0.08f);
        Vector2[] Fore(float inset) =>
            [
                new(-0.11f * length, -0.76f * beam + inset),
                new(0.07f * length, -0.58f * beam + inset),
                new(0.214f * length, -0.05f),
                new(0.214f * length, 0.05f),
                new(0.07f * length, 0.58f * beam - inset),
                new(-0.11f * length, 0.76f * beam - inset),
            ];
        bow.Extrude(Fore(0), 0.3f, side, 0.03f, 1.02f, 1.05f);
        bow.At(0, 0, 0.28f).Extrude(Fore(0.04f), 0.04f, deck, 0.01f, 0.98f);
        m.BothSides(hull =>
        {
            for (var x = -0.36f * length; x < 0.2f * length; x += 0.4f)
                hull.At(x, beam * 0.99f, height * 0.75f, roll: -90).Cylinder(0, 0, 0, 0.05f, 0.03f, Paints.DarkSteel, 0.01f, 1, 10);
            for (var x = -0.42f * length; x < 0.1f * length; x += 0.42f)
                hull.Rod(new(x, beam * 0.94f, height + 0.1f), new(x, beam * 0.94f, height + 0.27f), 0.012f, Paints.White, sides: 4);
            hull.Rod(
                new(-0.42f * length, beam * 0.94f, height + 0.27f),
                new(0.1f * length, beam * 0.96f, height + 0.27f),
                0.011f,
                Paints.White,
                sides: 4
            );
        });
    }

    static void Bridge(Modeler m, Nation nation, Material? paint = null)
    {
        paint ??= upper;
        m.Box(0, 0, 0, 1.1f, 0.86f, 0.62f, paint, 0.05f);
        m.Box(0.1f, 0, 0.6f, 0.85f, 1.02f, 0.08f, nation.Signal, 0.03f);
        m.Box(0.07f, 0, 0.66f, 0.72f, 0.78f, 0.4f, paint, 0.05f);
        m.Box(0.25f, 0, 0.78f, 0.4f, 0.81f, 0.16f, Paints.Glass, 0.02f);
        m.Box(0.07f, 0, 1.04f, 0.85f, 0.9f, 0.07f, paint, 0.03f);
        m.Rod(new(-0.3f, 0, 1.03f), new(-0.45f, 0, 2.35f), 0.045f, paint, 0.6f);
        m.Rod(new(-0.37f, -0.45f, 1.78f), new(-0.37f, 0.45f, 1.78f), 0.025f, paint);
        m.Box(-0.4f, 0, 2, 0.12f, 0.62f, 0.2f, Paints.DarkSteel, 0.02f);
    }

    static void Funnel(Modeler m, Nation nation, float scale, Material? paint = null)
    {
        paint ??= upper;
        m.Box(0, 0, 0, 0.8f * scale, 0.66f * scale, 0.26f, paint, 0.05f);
        var pipe = m.At(0, 0, 0.23f, pitch: 6, scale: scale).Stretched(1.35f, 0.9f, 1);
        pipe.Cylinder(0, 0, 0, 0.24f, 0.85f, paint, 0.03f, 0.95f);
        pipe.Cylinder(0, 0, 0.5f, 0.245f, 0.16f, nation.Signal, 0.02f);
        pipe.Cylinder(0, 0, 0.83f, 0.25f, 0.1f, Paints.DarkSteel, 0.02f);
    }

    static void Boats(Modeler m, float x, float z, float side) =>
        m.BothSides(each => each.At(x, side, z).Stretched(1, 1, 0.8f).Ball(0, 0, 0, 0.36f, 0.12f, 0.13f, Paints.White));

    static void Cross(Modeler m, float half)
    {
        m.Box(0, 0, 0, half * 2, half * 0.66f, 0.02f, Paints.MedicGreen, 0.005f);
        m.Box(0, 0, 0, half * 0.66f, half * 2, 0.02f, Paints.MedicGreen, 0.005f);
    }

    static void Stern(Modeler m, Nation nation, float x, float z)
    {
        m.Rod(new(x, 0, z), new(x - 0.1f, 0, z + 0.8f), 0.025f, Paints.White);
        m.At(x - 0.08f, 0, z + 0.4f)
            .Moving(
                8,
                0.8f,
                (flag, round) =>
                    flag.Sheet(
                        8,
                        2,
                        (u, v) =>
                            new(
                                -u * 0.6f,
                                Trig.Sin(u * 6 - round * MathF.Tau) * 0.08f * u,
                                v * 0.36f - u * 0.06f + Trig.Sin(u * 5 - round * MathF.Tau) * 0.03f * u
                            ),
                        nation.Signal
                    )
            );
    }

    /// <summary>Each gun has a position on the deck and a size; those with a negative size face aft.</summary>
    static void Guns(Modeler m, bool armed, params ReadOnlySpan<(float X, float Z, float Size)> guns) =>
        Mount(m, armed, "gun", GunHouse, guns);

    static void Heavy(Modeler m, bool armed, params ReadOnlySpan<(float X, float Z, float Size)> guns) =>
        Mount(m, armed, "heavy-gun", HeavyGunHouse, guns);

    static void Mount(Modeler m, bool armed, string name, Action<Modeler, float> house, ReadOnlySpan<(float X, float Z, float Size)> guns)
    {
        for (var i = 0; i < guns.Length; i++)
        {
            var (x, z, size) = guns[i];
            m.Socket($"{name}-{i}", x, 0, z);
            if (armed)
                house(m.At(x, 0, z, size < 0 ? 180 : 0, scale: MathF.Abs(size)), 0);
        }
    }
}
