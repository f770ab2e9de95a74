using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Three by three cells: a quiet house under slate that grows ears: wires, masts and dishes.</summary>
public static class IntelligenceOffice
{
    static readonly Material slate = Paints.TiledRoof("6b5f86");
    static readonly Material walls = Material.Of("cfc6cf", 0.1f).With(Patterns.Speckled(0.14f, 0.5f));

    public static void Build(Modeler m, Nation nation, int look)
    {
        Finish.Ground(m, 3, 3, look);
        var height = 0.72f + 0.22f * look;
        var house = m.At(0.1f, 0.3f, 0.06f);
        house.Box(0, 0, 0, 2.05f, 1.85f, 0.18f, Paints.Stone, 0.04f);
        house.Box(
            0,
            0,
            0.13f,
            1.9f,
            1.7f,
            height,
            look == 1 ? Paints.Timber
                : look < 4 ? walls
                : Paints.Concrete,
            0.04f
        );
        if (look < 4)
        {
            house.Box(0, 0, height + 0.1f, 2.2f, 2, 0.1f, look == 1 ? Paints.Beam : Paints.White, 0.03f);
            house.Box(0, 0, height + 0.18f, 2.1f, 1.9f, 0.55f, slate, 0.03f, 0.45f, 0.35f);
        }
        else
        {
            house.Box(0, 0, height + 0.1f, 2.15f, 1.95f, 0.24f, look == 5 ? Paints.Gold : Paints.SmoothConcrete, 0.05f);
            house.Box(-0.35f, 0.3f, height + 0.3f, 1.1f, 1.05f, 0.6f, Paints.Concrete, 0.04f);
            house.Box(-0.35f, 0.3f, height + 0.88f, 1.2f, 1.15f, 0.3f, slate, 0.03f, 0.6f, 0.6f);
            Kit.Window(house, -0.35f, -0.24f, height + 0.45f, 0.7f, 0.22f, true, Paints.DarkSteel);
        }
        Kit.Door(house, -0.45f, -0.86f, 0.15f, nation.Signal, 0.45f, 0.68f);
        Kit.Window(house, 0.4f, -0.85f, 0.42f, 0.5f, 0.3f, true);
        foreach (var y in (ReadOnlySpan<float>)[-0.45f, 0.35f])
        {
            Kit.Window(house.At(0.95f, 0, 0, 90), y, 0, 0.42f, 0.4f, 0.32f, y > 0);
            if (look > 2)
                Kit.Window(house.At(0.95f, 0, 0, 90), y, 0, 0.92f, 0.4f, 0.26f);
        }
        Kit.Mast(m, -1.1f, 1.05f, 0.06f, 1.9f + 0.45f * look, 0.3f);
        if (look > 1)
            Kit.Dish(house, look < 4 ? 0 : 0.55f, look < 4 ? 0 : -0.45f, height + (look < 4 ? 0.62f : 0.3f), 0.28f + 0.07f * look, -65);
        if (look > 2)
            Kit.Mast(m, 1.15f, 1.15f, 0.06f, 2.2f + 0.3f * look, 0.24f);
        if (look == 5)
            Kit.Dish(house, -0.35f, 0.3f, height + 1.12f, 0.5f, -30);
        Kit.Flag(m, -1.2f, -1.15f, 0.06f, 1.6f, nation, 0.7f);
        Kit.Crate(m, 1.1f, -1.05f, 0.07f, 0.34f, 15, nation.ArmourDark);
    }
}
