using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Three by three cells: a hill that shows its ore everywhere, a gallery into it, and a winding tower that grows.</summary>
public static class Mines
{
    static readonly Material goldRock = Paints.Rock.With(Patterns.Seams("ffb92b", 0.45f));
    static readonly Material violetRock = Material
        .Of("8d8a96", 0.1f, wear: 0.7f)
        .With(Patterns.Speckled(0.3f, 0.4f))
        .With(Patterns.Seams("b9a6ff", 0.45f));

    public static void Gold(Modeler m, int look) => Mine(m, look, goldRock, Paints.Gold, Paints.Red);

    public static void Titanium(Modeler m, int look)
    {
        Mine(m, look, violetRock, Goods.Titanium, Goods.Titanium);
        // Crystals stand out of the hill
        var dice = new Dice(look);
        foreach (
            var (x, y, z) in ((float, float, float)[])
                [(-1.1f, 0.25f, 0.42f), (1.08f, 0.7f, 0.5f), (1.15f, -0.1f, 0.25f), (-0.75f, 0.35f, 0.85f)]
        )
            for (var i = 0; i < 3; i++)
                m.At(
                        x + dice.Between(-0.14f, 0.14f),
                        y + dice.Between(-0.14f, 0.14f),
                        z,
                        dice.Between(0, 360),
                        dice.Between(-24, 24),
                        dice.Between(-24, 24)
                    )
                    .Cylinder(0, 0, 0, 0.13f, dice.Between(0.35f, 0.7f), Goods.Titanium, 0.02f, 0.3f, 6);
    }

    static void Mine(Modeler m, int look, Material rock, Material ore, Material wheel)
    {
        Finish.Ground(m, 3, 3, look);
        var size = 0.86f + 0.045f * look;
        m.Boulder(-0.45f, 0.66f, 0.15f, 0.95f * size, 0.8f * size, 0.95f * size, rock, 5, 11);
        m.Boulder(0.62f, 0.76f, 0.1f, 0.74f * size, 0.66f * size, 0.84f * size, rock, 9, 10);
        m.Boulder(0.95f, 0.1f, 0.05f, 0.46f, 0.5f, 0.5f, rock, 14, 10);
        m.Boulder(-1.05f, 0.1f, 0.05f, 0.4f, 0.5f, 0.55f, rock, 12, 10);
        if (look > 1)
            Tower(m, look, wheel);
        Gallery(m.At(-0.2f, -0.62f, 0.08f), look);
        for (var i = 0; i < 5; i++)
            m.Box(-0.2f, -0.78f - i * 0.15f, 0.07f, 0.62f, 0.07f, 0.05f, Paints.DarkBeam, 0.01f);
        foreach (var x in (ReadOnlySpan<float>)[-0.38f, -0.02f])
            m.Box(x, -1f, 0.11f, 0.045f, 0.85f, 0.05f, Paints.PlainSteel, 0.01f);
        Kit.Cart(m.At(-0.2f, -1.02f, 0.15f, 90), ore);
        Kit.Heap(m.At(0.88f, -0.85f, 0.07f), ore, 0.28f + 0.04f * look, 8 + 3 * look);
        if (look >= 3)
            EngineHouse(m.At(0.62f, 0.05f, 0.08f), look);
        if (look >= 4)
            Kit.Heap(m.At(-1.08f, -0.95f, 0.07f), ore, 0.3f, 10);
    }

    /// <summary>The frame over the shaft, with the wheel that winds the rope.</summary>
    static void Tower(Modeler m, int look, Material wheel)
    {
        float top = 1.75f + 0.22f * look;
        float spread = 1 + 0.05f * look;
        var post = Finish.Post(look);
        foreach (var (x, y) in ((float, float)[])[(-0.45f, -0.3f), (0.45f, -0.3f), (0.45f, 0.3f), (-0.45f, 0.3f)])
            m.Beam(new(-0.1f + x * 1.25f * spread, 0.5f + y * 1.6f, 0.5f), new(-0.1f + x * 0.45f, 0.5f + y * 0.5f, top), 0.12f, post);
        if (look > 2)
            foreach (var z in (ReadOnlySpan<float>)[0.35f, 0.65f])
            {
                var width = float.Lerp(0.56f * spread, 0.2f, z);
                m.Beam(
                    new(-0.1f - width, 0.5f - float.Lerp(0.48f, 0.15f, z), float.Lerp(0.5f, top, z)),
                    new(-0.1f + width, 0.5f - float.Lerp(0.48f, 0.15f, z), float.Lerp(0.5f, top, z)),
                    0.08f,
                    post
                );
            }
        m.Box(-0.1f, 0.5f, top - 0.05f, 0.7f, 0.5f, 0.1f, look > 3 ? Paints.Steel : Paints.Timber, 0.02f);
        foreach (var y in look > 3 ? (ReadOnlySpan<float>)[0.42f, 0.64f] : [0.53f])
        {
            var round = m.At(-0.1f, y, top + 0.35f, roll: 90);
            round.Lathe(
                [new(0.3f, 0), new(0.4f, -0.02f), new(0.4f, 0.08f), new(0.3f, 0.06f), new(0.3f, 0)],
                look == 5 ? Paints.Gold : wheel,
                0.01f,
                24
            );
            round.Moving(
                8,
                0.9f,
                (spokes, turned) =>
                    spokes
                        .At(0, 0, 0, turned * 60)
                        .Around(6, 0, (spoke, _) => spoke.Box(0.16f, 0, 0.02f, 0.32f, 0.045f, 0.03f, Paints.DarkSteel, 0.01f))
            );
            round.Cylinder(0, 0, -0.06f, 0.07f, 0.18f, Paints.DarkSteel);
        }
    }

    static void Gallery(Modeler gate, int look)
    {
        var frame =
            look < 3 ? Paints.Beam
            : look < 5 ? Paints.SmoothConcrete
            : Paints.Gold;
        gate.Box(0, 0.2f, 0, 0.85f, 0.6f, 0.95f, Paints.Rubber, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-0.48f, 0.48f])
            gate.Box(x, -0.12f, 0, 0.17f, 0.17f, 1, frame, 0.03f);
        gate.Box(0, -0.13f, 0.95f, 1.35f, 0.22f, 0.2f, frame, 0.03f);
        gate.Box(0, 0.12f, 1.12f, 1.3f, 0.75f, 0.1f, look < 4 ? Paints.DarkTimber : Paints.Steel, 0.02f);
        gate.Ball(0, -0.28f, 0.9f, 0.07f, 0.07f, 0.09f, Paints.Lamp);
    }

    /// <summary>A small house with a smoking pipe, where steam takes over from muscles.</summary>
    static void EngineHouse(Modeler house, int look)
    {
        house.Box(0.2f, 0.1f, 0, 0.85f, 0.8f, 0.75f, Finish.Wall(look), 0.04f);
        Kit.Roof(house, 0.2f, 0.1f, 0.7f, 1.05f, 0.95f, 0.32f, Paints.TinRoof("a8573a"), Finish.Trim(look));
        Kit.Window(house, 0.2f, -0.3f, 0.25f, 0.3f, 0.28f, true);
        house.Cylinder(0.42f, 0.3f, 0.8f, 0.09f, 0.75f, Paints.DarkSteel, 0.02f, sides: 12);
        house.Cylinder(0.42f, 0.3f, 1.5f, 0.12f, 0.07f, Paints.DarkSteel, 0.02f, sides: 12);
    }
}
