using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Four by four cells: a barrel-roofed works under a big brass gear, with a belt that carries crates out.</summary>
public static class PartsFactory
{
    static readonly Material ochre = Paints.TinRoof("c08a3a");

    public static void Build(Modeler m, Nation nation, int look)
    {
        Finish.Ground(m, 4, 4, look);
        var height = 0.75f + 0.12f * look;
        var halls = look < 3 ? 1 : 2;
        for (var i = 0; i < halls; i++)
        {
            var hall = m.At(halls == 1 ? -0.55f : -1 + i * 1.6f, 0.7f, 0.06f);
            hall.Box(0, 0, 0, 1.75f, 2.4f, 0.2f, Paints.Stone, 0.05f);
            hall.Box(0, 0, 0.15f, 1.6f, 2.25f, height, look == 1 ? Paints.Timber : Finish.Wall(look), 0.04f);
            hall.HalfBarrel(0, 0, height + 0.1f, 0.88f, 2.4f, ochre, 0.03f, 0.7f);
            hall.HalfBarrel(0, -1.15f, height + 0.1f, 0.92f, 0.12f, Finish.Trim(look), 0.03f, 0.72f);
            hall.Moving(
                12,
                2,
                (works, round) =>
                    Kit.Gear(
                        works.At(0, -1.24f, height + 0.42f, roll: 90).At(0, 0, 0, round * 90),
                        0.26f,
                        look == 1 ? Paints.DarkSteel : Paints.Gold
                    )
            );
            if (i == 0)
                Kit.Door(hall, 0, -1.12f, 0.15f, Paints.DarkSteel, 0.65f, 0.7f, look < 3 ? Paints.Beam : Paints.Hazard);
            else
                Kit.Window(hall, 0, -1.12f, 0.4f, 0.8f, 0.4f, true, Paints.DarkSteel);
            if (i == halls - 1)
                foreach (var y in (ReadOnlySpan<float>)[-0.6f, 0.15f, 0.8f])
                    Kit.Window(hall.At(0.8f, 0, 0, 90), y, 0, 0.45f, 0.45f, 0.35f, y != 0.15f, Paints.DarkSteel);
        }
        Belt(m.At(0.95f, -1.15f, 0.08f), look);
        for (var i = 0; i < Math.Min(3, 1 + look / 2); i++)
        {
            var stack = m.At(-1.55f + i * 0.5f, 1.65f, 0.06f);
            stack.Cylinder(0, 0, 0, 0.19f, 1.9f + 0.2f * look, look < 4 ? Paints.Brick : Paints.Steel, 0.03f, 0.8f, 16);
            stack.Cylinder(0, 0, 1.88f + 0.2f * look, 0.19f, 0.12f, look == 5 ? Paints.Gold : Paints.White, 0.03f, 1, 16);
            stack.Effect("chimney", 0, 0, 2 + 0.2f * look);
        }
        m.Moving(
            12,
            2,
            (works, round) =>
            {
                Kit.Gear(works.At(-1.35f, -1.2f, 0.16f, round * 90), 0.36f, Paints.PlainSteel);
                Kit.Gear(works.At(-0.85f, -1.45f, 0.16f, 11 - round * 90), 0.24f, Paints.Gold);
            }
        );
        Kit.Flag(m, -1.75f, -0.75f, 0.07f, 1.8f, nation, 0.75f);
    }

    static void Belt(Modeler m, int look)
    {
        var length = 1.1f + 0.12f * look;
        foreach (var y in (ReadOnlySpan<float>)[-0.22f, 0.22f])
            m.Box(0, y, 0.28f, length, 0.06f, 0.12f, look < 3 ? Paints.Beam : Paints.Red, 0.02f);
        m.Box(0, 0, 0.3f, length, 0.4f, 0.05f, Paints.Rubber, 0.01f);
        foreach (var x in (ReadOnlySpan<float>)[-0.4f, 0.4f])
            m.Box(x * length, 0, 0, 0.08f, 0.42f, 0.3f, Paints.DarkSteel, 0.02f);
        for (var i = 0; i < 1 + look / 2; i++)
            Kit.Crate(m, -length / 2 + 0.25f + i * 0.42f, 0, 0.35f, 0.28f, 5 - i * 7);
    }
}
