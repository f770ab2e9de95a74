using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>What people had before there was a war: houses and fishing boats.</summary>
static class Town
{
    static readonly string[] walls = ["efd8a4", "e8bf8c", "f5ead0", "dda67c", "e9c8b4", "c9d8cc"];
    static readonly string[] roofs = ["b4553a", "c0653f", "a5483a", "8d5a48", "b8743e"];

    public static void House(Modeler m, Dice dice, bool? lit = null)
    {
        var wall = Material.Of(walls[(int)(dice.Next() * walls.Length)], 0.08f).With(Patterns.Speckled(0.16f, 0.6f));
        var roof = Paints.TiledRoof(roofs[(int)(dice.Next() * roofs.Length)]);
        float width = dice.Between(2.3f, 3);
        float height = dice.Next() > 0.45f ? 2.3f : 1.4f;
        m.Box(0, 0, -1, width + 0.15f, 2.6f, 1.15f, Paints.Stone, 0.03f);
        m.Box(0, 0, 0.1f, width, 2.5f, height, wall, 0.03f);
        var gable = dice.Next() > 0.5f;
        if (gable)
            m.At(0, 0, height + 0.08f).Prism([new(-width / 2, 0), new(width / 2, 0), new(0, 1.15f)], 2.45f, wall, 0.02f);
        else
            m.At(0, 0, height + 0.08f, 90).Prism([new(-1.25f, 0), new(1.25f, 0), new(0, 1.15f)], width - 0.05f, wall, 0.02f);
        if (gable)
            Kit.Roof(m, 0, 0, height, width + 0.4f, 2.9f, 1.25f, roof);
        else
            Kit.Roof(m.At(0, 0, 0, 90), 0, 0, height, 2.9f, width + 0.4f, 1.25f, roof);
        Kit.Chimney(m, width * 0.3f, 0.6f, height + 0.5f, 1.1f, Paints.Brick);
        Kit.Door(m, -width * 0.25f, -1.27f, 0.1f, Material.Of(dice.Next() > 0.5f ? "356f86" : "7a4a30"), 0.5f, 0.85f);
        Kit.Window(m, width * 0.22f, -1.27f, 0.55f, 0.42f, 0.46f, lit ?? dice.Next() > 0.5f);
        if (height > 2)
            foreach (var side in (ReadOnlySpan<float>)[-0.24f, 0.22f])
                Kit.Window(m, width * side, -1.27f, 1.6f, 0.4f, 0.44f, lit ?? dice.Next() > 0.6f);
    }

    /// <summary>A fishing boat, small enough for two people to pull it up the beach.</summary>
    public static void Boat(Modeler m, Dice dice)
    {
        var paint = Material.Of(((string[])["c0503c", "3f7f9a", "e0a93a", "5c8f5a"])[(int)(dice.Next() * 4)], 0.25f);
        m.Extrude(
            [new(-1.1f, -0.4f), new(0.5f, -0.42f), new(1.25f, 0), new(0.5f, 0.42f), new(-1.1f, 0.4f)],
            0.42f,
            paint,
            0.04f,
            1.08f,
            1.15f
        );
        m.Extrude(
            [new(-1.12f, -0.44f), new(0.55f, -0.46f), new(1.34f, 0), new(0.55f, 0.46f), new(-1.12f, 0.44f)],
            0.46f,
            Paints.White,
            0.02f,
            1.04f,
            1.08f
        );
        m.Box(-0.05f, 0, 0.4f, 1.6f, 0.62f, 0.08f, Paints.DarkTimber, 0.02f);
        m.Box(-0.6f, 0, 0.45f, 0.6f, 0.5f, 0.5f, Paints.White, 0.04f);
        m.Box(-0.55f, 0, 0.62f, 0.54f, 0.53f, 0.18f, Paints.Glass, 0.02f);
        m.Box(-0.6f, 0, 0.93f, 0.74f, 0.62f, 0.06f, paint, 0.02f);
        m.Rod(new(0.15f, 0, 0.4f), new(0.15f, 0, 1.9f), 0.035f, Paints.Beam);
        m.Rod(new(0.15f, 0, 0.9f), new(0.95f, 0, 1.5f), 0.025f, Paints.Beam);
        m.Ball(0.5f, 0.08f, 0.48f, 0.26f, 0.2f, 0.12f, Material.Of("8a9a70").With(Patterns.Speckled(0.6f, 0.08f)), 0);
    }
}
