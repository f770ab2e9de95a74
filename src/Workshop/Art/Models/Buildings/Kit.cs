using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Small parts that many models share. Parts on walls face -y; turn them with the joint's yaw.</summary>
public static partial class Kit
{
    /// <summary>The yard around a building: a low slab with rounded corners, slightly smaller than its cells.</summary>
    public static void Yard(Modeler m, float cellsX, float cellsY, Material paint, float height = 0.1f)
    {
        float a = cellsX / 2 - 0.18f;
        float b = cellsY / 2 - 0.18f;
        float c = 0.35f;
        m.Extrude(
            [
                new(-a + c, -b),
                new(a - c, -b),
                new(a, -b + c),
                new(a, b - c),
                new(a - c, b),
                new(-a + c, b),
                new(-a, b - c),
                new(-a, -b + c),
            ],
            height,
            paint,
            0.04f
        );
    }

    /// <summary>Trodden earth with an uneven edge.</summary>
    public static void Patch(Modeler m, float cellsX, float cellsY, Material paint, float height = 0.05f)
    {
        const int corners = 44;
        var outline = new Vector2[corners];
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = Trig.SinCos(i * MathF.Tau / corners);
            var round = MathF.Pow(MathF.Pow(MathF.Abs(cos), 8) + MathF.Pow(MathF.Abs(sin), 8), -0.125f);
            var wobble = 0.96f + 0.04f * Trig.Sin(i * 2.7f) * Trig.Cos(i * 1.3f);
            outline[i] = new(cos * round * wobble * (cellsX / 2 - 0.08f), sin * round * wobble * (cellsY / 2 - 0.08f));
        }
        m.Extrude(outline, height, paint, 0.024f);
    }

    /// <summary>A light anti-aircraft gun, two barrels up.</summary>
    public static void Flak(Modeler m, Nation nation)
    {
        m.Cylinder(0, 0, 0, 0.36f, 0.08f, Paints.DarkSteel, 0.02f);
        m.Cylinder(0, 0, 0.06f, 0.14f, 0.3f, nation.Armour, 0.02f);
        var gun = m.At(0, 0, 0.42f, pitch: 38);
        gun.Box(-0.05f, 0, -0.1f, 0.5f, 0.32f, 0.2f, nation.Armour, 0.04f);
        gun.BothSides(side =>
        {
            side.Rod(new(0.1f, 0.09f, 0.02f), new(1f, 0.09f, 0.02f), 0.045f, Paints.DarkSteel);
            side.Rod(new(0.9f, 0.09f, 0.02f), new(1.04f, 0.09f, 0.02f), 0.065f, Paints.DarkSteel);
            side.Box(0.24f, 0.27f, -0.2f, 0.05f, 0.26f, 0.46f, nation.Armour, 0.02f);
        });
    }

    public static void Window(
        Modeler m,
        float x,
        float y,
        float z,
        float width = 0.42f,
        float height = 0.46f,
        bool lit = false,
        Material? frame = null
    )
    {
        frame ??= Paints.White;
        m.Box(x, y - 0.02f, z, width, 0.06f, height, lit ? Paints.LitGlass : Paints.Glass, 0.01f);
        m.Box(x, y - 0.05f, z - 0.06f, width + 0.16f, 0.14f, 0.07f, frame, 0.015f);
        m.Box(x, y - 0.04f, z + height, width + 0.12f, 0.1f, 0.07f, frame, 0.015f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Box(x + side * (width / 2 + 0.025f), y - 0.04f, z, 0.06f, 0.1f, height, frame, 0.015f);
        m.Box(x, y - 0.045f, z, 0.035f, 0.05f, height, frame, 0.01f);
    }

    public static void Door(
        Modeler m,
        float x,
        float y,
        float z,
        Material paint,
        float width = 0.6f,
        float height = 0.85f,
        Material? frame = null
    )
    {
        frame ??= Paints.White;
        m.Box(x, y - 0.02f, z, width, 0.08f, height, paint, 0.015f);
        m.Box(x, y - 0.05f, z + height, width + 0.2f, 0.14f, 0.09f, frame, 0.02f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Box(x + side * (width / 2 + 0.04f), y - 0.04f, z, 0.09f, 0.12f, height, frame, 0.02f);
        m.Box(x, y - 0.22f, z - 0.02f, width + 0.25f, 0.4f, 0.07f, Paints.Stone, 0.02f);
    }

    public static void Flag(Modeler m, float x, float y, float z, float height, Nation nation, float size = 1)
    {
        m.Cylinder(x, y, z, 0.045f * size, height, Paints.White, 0.01f, 0.7f, 8);
        m.Ball(x, y, z + height + 0.04f, 0.075f * size, 0.075f * size, 0.075f * size, Paints.Gold, sides: 10);
        float width = 1.05f * size;
        float drop = 0.62f * size;
        // The cloth blows to the right on the screen, so its broad side is always visible
        m.At(x, y, z + height - drop - 0.05f, 45)
            .Moving(
                8,
                0.9f,
                (cloth, round) =>
                {
                    Vector3 Wave(float u, float v) =>
                        new(
                            0.04f + u * width,
                            Trig.Sin(u * 6.5f - round * MathF.Tau) * 0.12f * size * u,
                            v * drop - 0.12f * u * size + Trig.Sin(u * 6 - round * MathF.Tau) * 0.035f * MathF.Min(1, u * 3)
                        );
                    cloth.Sheet(14, 3, Wave, SunShinesThrough(nation.Signal));
                    cloth.Sheet(14, 1, (u, v) => Wave(u, 0.36f + v * 0.28f) - new Vector3(0, 0.012f, 0), SunShinesThrough(Paints.White));
                }
            );

        static Material SunShinesThrough(Material paint) => paint with { Glow = paint.Colour * 0.55f };
    }

    public static void Mast(Modeler m, float x, float y, float z, float height, float width = 0.3f)
    {
        var at = m.At(x, y, z);
        float half = width / 2;
        Vector3 Leg(int i, float t) =>
            new((i is 0 or 3 ? -half : half) * (1 - t * 0.8f), (i < 2 ? -half : half) * (1 - t * 0.8f), t * height);
        var steps = (int)MathF.Round(height / 0.45f);
        for (var i = 0; i < 4; i++)
        {
            at.Rod(Leg(i, 0), Leg(i, 1), 0.028f, Paints.Red, sides: 6);
            for (var s = 0; s < steps; s++)
                at.Rod(
                    Leg(i, (float)s / steps),
                    Leg((i + 1) % 4, (s + 1f) / steps),
                    0.02f,
                    s % 2 == 0 ? Paints.White : Paints.Red,
                    sides: 5
                );
        }
        at.Moving(
            2,
            1.7f,
            (lamp, round) => lamp.Ball(0, 0, height + 0.05f, 0.09f, 0.09f, 0.09f, round == 0 ? Paints.Lamp : Paints.Red, sides: 10)
        );
    }

    public static void Flame(Modeler m, float x, float y, float z, float size) =>
        m.At(x, y, z, scale: size)
            .Moving(
                6,
                0.6f,
                (flame, round) =>
                {
                    var (sin, cos) = Trig.SinCos(round * MathF.Tau);
                    flame.Ball(0.12f * sin, 0, 1.2f, 1, 1, 1.5f + 0.5f * cos, Paints.Ember, sides: 12);
                    flame.Ball(0.3f * cos, 0, 2.4f + 0.5f * cos, 0.5f, 0.5f, 0.9f + 0.3f * sin, Paints.Ember, sides: 10);
                }
            );

    public static void Dish(Modeler m, float x, float y, float z, float radius, float yaw)
    {
        var at = m.At(x, y, z);
        at.Cylinder(0, 0, 0, radius * 0.22f, radius * 0.7f, Paints.DarkSteel, 0.03f, 0.8f, 12);
        var head = at.At(0, 0, radius * 0.95f, yaw, 38).At(0, 0, 0, pitch: -90);
        head.Lathe(
            [
                new(0, 0),
                new(radius * 0.55f, radius * 0.1f),
                new(radius, radius * 0.4f),
                new(radius * 0.94f, radius * 0.42f),
                new(radius * 0.5f, radius * 0.17f),
                new(0.001f, radius * 0.07f),
            ],
            Paints.White,
            0.01f,
            24
        );
        head.Rod(Vector3.Zero, new(0, 0, radius * 0.75f), 0.03f, Paints.DarkSteel);
        head.Ball(0, 0, radius * 0.78f, 0.08f, 0.08f, 0.08f, Paints.Red, sides: 10);
    }

    public static void Searchlight(Modeler m, float x, float y, float z, float yaw, float scale = 1)
    {
        var at = m.At(x, y, z, yaw, scale: scale);
        at.Cylinder(0, 0, 0, 0.1f, 0.2f, Paints.DarkSteel, sides: 10);
        var drum = at.At(0, 0, 0.32f, pitch: 10).At(-0.14f, 0, 0, pitch: -90);
        drum.Cylinder(0, 0, 0, 0.17f, 0.26f, Paints.PlainSteel, 0.03f, sides: 16);
        drum.Cylinder(0, 0, 0.25f, 0.14f, 0.03f, Paints.Lamp, 0.01f, sides: 16);
    }

    public static void Ladder(Modeler m, Vector3 foot, Vector3 top, float width = 0.3f)
    {
        var side = Vector3.Normalize(Vector3.Cross(top - foot, Vector3.UnitZ + Vector3.UnitX * 0.01f)) * width / 2;
        m.Rod(foot - side, top - side, 0.025f, Paints.Beam, sides: 6);
        m.Rod(foot + side, top + side, 0.025f, Paints.Beam, sides: 6);
        var rungs = (int)(Vector3.Distance(foot, top) / 0.2f);
        for (var i = 1; i < rungs; i++)
        {
            var at = Vector3.Lerp(foot, top, (float)i / rungs);
            m.Rod(at - side, at + side, 0.02f, Paints.Beam, sides: 5);
        }
    }

    /// <summary>A gable roof: two slopes with a ridge along y, and a light verge board at each end.</summary>
    public static void Roof(
        Modeler m,
        float x,
        float y,
        float z,
        float width,
        float length,
        float height,
        Material paint,
        Material? verge = null
    )
    {
        const float thick = 0.16f;
        float a = width / 2;
        Vector2[] left = [new(-a, 0), new(0, height), new(0, height + thick), new(-a, thick)];
        Vector2[] right = [new(0, height), new(a, 0), new(a, thick), new(0, height + thick)];
        foreach (var slope in (Vector2[][])[left, right])
        {
            m.At(x, y, z).Prism(slope, length, paint, 0.03f);
            m.At(x, y - length / 2, z - 0.03f).Prism(slope, 0.14f, verge ?? Paints.White, 0.03f);
            m.At(x, y + length / 2, z - 0.03f).Prism(slope, 0.14f, verge ?? Paints.White, 0.03f);
        }
        m.Box(x, y, z + height + thick - 0.06f, 0.2f, length + 0.1f, 0.12f, verge ?? Paints.White, 0.04f);
    }

    public static void LampPost(Modeler m, float x, float y, float z, float height = 0.95f)
    {
        m.Cylinder(x, y, z, 0.07f, 0.08f, Paints.DarkSteel, 0.02f, sides: 10);
        m.Cylinder(x, y, z, 0.028f, height, Paints.DarkSteel, 0.005f, sides: 8);
        m.Ball(x, y, z + height + 0.05f, 0.085f, 0.085f, 0.085f, Paints.Lamp, sides: 10);
    }

    /// <summary>A tent. Its entrance faces -y.</summary>
    public static void Tent(Modeler m, float width, float length, Material? cloth = null)
    {
        cloth ??= Paints.Canvas;
        float a = width / 2;
        m.Prism([new(-a, 0), new(a, 0), new(a * 0.92f, 0.55f), new(0, 1.25f), new(-a * 0.92f, 0.55f)], length, cloth, 0.05f);
        m.At(0, -length / 2 - 0.02f).Prism([new(-a * 0.35f, 0), new(a * 0.35f, 0), new(0, 1f)], 0.06f, Paints.DarkBeam, 0.01f);
        m.At(0, -length / 2 - 0.05f).Prism([new(-a * 0.5f, 0), new(-a * 0.3f, 0), new(0, 1.05f), new(-0.08f, 1.05f)], 0.08f, cloth, 0.01f);
    }

    /// <summary>
    /// The outline of a star, given by the distance of its five points from the centre and that of the corners between them.
    /// </summary>
    public static Vector2[] Star(float point, float waist, float scale = 1) =>
        [
            .. Enumerable
                .Range(0, 10)
                .Select(i =>
                    new Vector2(Trig.Cos(i * MathF.Tau / 10), Trig.Sin(i * MathF.Tau / 10)) * scale * (i % 2 == 0 ? point : waist)
                ),
        ];

    /// <summary>A narrow opening in a thick wall, to shoot from.</summary>
    public static void Slit(Modeler wall, bool lit = false)
    {
        wall.Box(0, 0, 0, 0.78f, 0.2f, 0.42f, Paints.SmoothConcrete, 0.05f);
        wall.Box(0, -0.08f, 0.12f, 0.56f, 0.08f, 0.18f, lit ? Paints.LitGlass : Paints.Rubber, 0.01f);
    }
}
