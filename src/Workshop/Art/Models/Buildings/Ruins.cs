using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// The remains of a destroyed building: its base plate, and on it one of several heaps, each with a piece in its nation's
/// colour. All of them are low, because tanks drive over them.
/// </summary>
public static class Ruins
{
    public const int Looks = 3;

    static readonly Material burnt = Material.Of("3c332c", 0.05f);
    static readonly Material ash = Material.Of("7d7060", 0.02f, 0, 0).With(Patterns.Speckled(0.5f, 0.4f));

    /// <summary>The base plate after a fire: black in the middle, and clean where nothing burnt.</summary>
    static Material Scorched(Material plate) =>
        plate.With(Patterns.Stained("4a4038", 0.95f, 0.9f)).With(Patterns.Stained("5a4e43", 0.8f, 0.35f));

    public static IEnumerable<Thing> All() =>
        from cells in (int[])[1, 2, 3, 4, 5, 7]
        from look in Enumerable.Range(0, Looks)
        select Thing.Still($"ruin-{cells}-{look}", (m, nation) => Lay(m, nation, cells, look));

    static void Lay(Modeler m, Nation nation, int cells, int look)
    {
        var dice = new Dice(cells * 10 + look);
        if (cells < 3)
            Post(m, nation, cells, look, dice);
        else if (look == 0)
            Corner(m, nation, cells, dice);
        else if (look == 1)
            Roofed(m, nation, cells, dice);
        else
            Frame(m, nation, cells, dice);
    }

    /// <summary>A trench, a nest or a tower: torn sandbags, splinters and a bent barrel.</summary>
    static void Post(Modeler m, Nation nation, int cells, int look, Dice dice)
    {
        var half = cells / 2f - 0.15f;
        Kit.Patch(m, cells, cells, Scorched(Paints.Earth), 0.03f);
        m.Ball(0.05f, 0, 0, half * 0.6f, half * 0.55f, 0.16f, ash, 0);
        m.SandbagRing(0, 0, half * 0.78f, 1, Paints.Sandbag, look * 110, 130);
        m.SandbagRing(0, 0, half * 0.8f, 1, Paints.Sandbag, look * 110 + 190, 50);
        for (var i = 0; i < 3 * cells; i++)
            m.Sandbag(dice.Between(-half, half) * 0.75f, dice.Between(-half, half) * 0.75f, 0.02f, dice.Between(0, 180), Paints.Sandbag);
        Splinters(m, half * 0.8f, 4 * cells, dice, look == 1 ? Paints.Timber : Paints.Beam);
        if (look == 1)
            Roof(m, nation, 0.15f * cells, -0.1f, 0.12f, 0.55f * half, dice);
        else
        {
            m.At(0.1f, 0.1f, 0.12f, 20 + look * 130, 14).Rod(new(-0.3f * half, 0, 0), new(0.75f * half, 0, 0), 0.045f * cells, burnt);
            m.At(-0.25f * half, 0.2f * half, 0.08f, 35, 10, 24).Box(0, 0, 0, 0.5f * half, 0.4f * half, 0.06f, nation.Armour, 0.02f);
        }
    }

    /// <summary>The corner of a house: two walls with empty windows, and a piece of the roof that leans on them.</summary>
    static void Corner(Modeler m, Nation nation, int cells, Dice dice)
    {
        var half = cells / 2f - 0.3f;
        Kit.Patch(m, cells - 0.2f, cells - 0.2f, Scorched(Paints.Paving), 0.05f);
        var far = half * 0.74f;
        Wall(m, new(-far, far), new(far, far), 0.62f, Paints.Brick, dice);
        Wall(m, new(-far, far), new(-far, -far * 0.7f), 0.62f, Paints.Brick, dice);
        Heap(m, half * 0.1f, 0, half * 0.62f, 0.3f, cells * cells * 5, dice, Paints.Brick, Paints.Plaster, Paints.SmoothConcrete);
        Roof(m, nation, -half * 0.2f, half * 0.32f, 0.3f, half * 0.5f, dice);
        Beams(m, half, cells, dice);
    }

    /// <summary>A collapsed house, with its roof in two pieces on top.</summary>
    static void Roofed(Modeler m, Nation nation, int cells, Dice dice)
    {
        var half = cells / 2f - 0.3f;
        Kit.Patch(m, cells, cells, Scorched(Paints.Earth), 0.05f);
        var far = half * 0.72f;
        Wall(m, new(-far, -far * 0.4f), new(-far, far * 0.5f), 0.4f, Paints.Plaster, dice);
        Wall(m, new(far * 0.2f, far), new(far, far), 0.45f, Paints.Plaster, dice);
        Wall(m, new(far, -far), new(far, -far * 0.5f), 0.3f, Paints.Plaster, dice);
        Heap(m, 0, 0, half * 0.8f, 0.24f, cells * cells * 5, dice, Paints.Stone, Paints.Plaster, Paints.DarkTimber);
        Roof(m, nation, -half * 0.28f, half * 0.2f, 0.26f, half * 0.56f, dice);
        Roof(m, nation, half * 0.42f, -half * 0.35f, 0.18f, half * 0.38f, dice);
        Beams(m, half, cells - 1, dice);
    }

    /// <summary>A burnt wooden building: posts, a floor with a hole, and crooked tin.</summary>
    static void Frame(Modeler m, Nation nation, int cells, Dice dice)
    {
        var half = cells / 2f - 0.3f;
        Kit.Yard(m, cells - 0.2f, cells - 0.2f, Scorched(Paints.Concrete), 0.05f);
        var far = half * 0.7f;
        m.Box(0, 0, 0.05f, far * 1.9f, far * 1.9f, 0.07f, Paints.DarkTimber.With(Patterns.Stained("2f2822", 0.9f, 0.9f)), 0.02f);
        foreach (var (x, y) in ((float, float)[])[(-far, far), (0, far), (far, far), (-far, 0), (-far, -far), (far, -far)])
            m.Rod(
                new(x, y, 0.05f),
                new(x + dice.Between(-0.12f, 0.12f), y + dice.Between(-0.12f, 0.12f), dice.Between(0.35f, 0.8f)),
                0.065f,
                burnt,
                0.7f,
                6
            );
        m.Rod(new(-far, far, 0.55f), new(0, far, 0.5f), 0.05f, burnt, 1, 6);
        Heap(m, half * 0.15f, -half * 0.1f, half * 0.5f, 0.26f, cells * cells * 4, dice, burnt, Paints.Stone, Paints.Brick);
        m.At(-half * 0.3f, half * 0.3f, 0.24f, dice.Between(10, 50), 9, 8)
            .Box(0, 0, 0, half * 0.8f, half * 0.55f, 0.04f, Paints.Tin, 0.01f);
        Roof(m, nation, half * 0.35f, half * 0.3f, 0.2f, half * 0.45f, dice);
        Beams(m, half, cells, dice);
    }

    /// <summary>The rest of a wall: a row of stumps of random heights.</summary>
    static void Wall(Modeler m, Vector2 from, Vector2 to, float height, Material paint, Dice dice)
    {
        var length = Vector2.Distance(from, to);
        var count = (int)(length / 0.3f) + 1;
        var along = m.At(from.X, from.Y, 0, Trig.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI);
        var now = height;
        for (var i = 0; i < count; i++)
        {
            now = Math.Clamp(now + dice.Between(-0.2f, 0.16f), 0.12f, height * 1.15f);
            along.Box(
                (i + 0.5f) * length / count,
                0,
                0,
                length / count + 0.02f,
                0.18f,
                now,
                paint,
                0.025f,
                leanY: dice.Between(-0.03f, 0.03f)
            );
        }
    }

    static void Heap(Modeler m, float x, float y, float radius, float height, int stones, Dice dice, params ReadOnlySpan<Material> paints)
    {
        m.Ball(x, y, 0, radius, radius * 0.92f, height, ash, 0);
        for (var i = 0; i < stones; i++)
        {
            var (sin, cos) = Trig.SinCos(dice.Next() * MathF.Tau);
            var part = MathF.Sqrt(dice.Next()) * 1.2f;
            m.At(
                    x + cos * radius * part,
                    y + sin * radius * part,
                    height * MathF.Sqrt(MathF.Max(0, 1 - part * part)),
                    dice.Between(0, 180),
                    dice.Between(-30, 30),
                    dice.Between(-30, 30)
                )
                .Box(
                    0,
                    0,
                    -0.05f,
                    dice.Between(0.14f, 0.4f),
                    dice.Between(0.12f, 0.26f),
                    dice.Between(0.08f, 0.2f),
                    paints[i % paints.Length],
                    0.03f
                );
        }
    }

    /// <summary>A broken piece of the roof, in the nation's style.</summary>
    static void Roof(Modeler m, Nation nation, float x, float y, float z, float size, Dice dice)
    {
        var outline = new Vector2[9];
        for (var i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = Trig.SinCos((i + dice.Between(-0.25f, 0.25f)) * MathF.Tau / outline.Length);
            outline[i] = new Vector2(cos, sin * 0.72f) * size * dice.Between(0.78f, 1.12f);
        }
        m.At(x, y, z, dice.Between(-25, 25), dice.Between(-8, 8), dice.Between(6, 15))
            .Extrude(outline, 0.07f, nation.Roof.With(Patterns.Stained("38363a", 0.85f, 0.45f)), 0.015f);
    }

    static void Beams(Modeler m, float half, int count, Dice dice)
    {
        for (var i = 0; i < count; i++)
        {
            var from = new Vector3(dice.Between(-half, half) * 0.7f, dice.Between(-half, half) * 0.7f, 0.12f);
            m.Beam(
                from,
                from + new Vector3(dice.Between(-0.9f, 0.9f), dice.Between(-0.9f, 0.9f), dice.Between(0.08f, 0.36f)),
                0.1f,
                i % 2 == 0 ? Paints.DarkBeam : burnt
            );
        }
    }

    static void Splinters(Modeler m, float reach, int count, Dice dice, Material wood)
    {
        for (var i = 0; i < count; i++)
            m.At(dice.Between(-reach, reach), dice.Between(-reach, reach), 0.05f, dice.Between(0, 180), dice.Between(-12, 12))
                .Box(0, 0, 0, dice.Between(0.2f, 0.45f), 0.07f, 0.05f, wood, 0.01f);
    }
}
