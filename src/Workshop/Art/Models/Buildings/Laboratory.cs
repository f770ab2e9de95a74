using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Four by four cells: a hall lit through the teeth of its roof, and the latest gun on its stand outside.</summary>
public static class Laboratory
{
    static readonly Material slate = Paints.TinRoof("55707c");

    public static void Build(Modeler m, Nation nation, int look)
    {
        Finish.Ground(m, 4, 4, look);
        var height = 0.85f + 0.14f * look;
        var teeth = Math.Min(look, 3);
        float width = 1.05f * teeth + 0.15f;
        float left = -1.7f;
        var hall = m.At(left + width / 2, 0.65f, 0.06f);
        hall.Box(0, 0, 0, width + 0.1f, 2.35f, 0.2f, Paints.Stone, 0.05f);
        hall.Box(0, 0, 0.15f, width, 2.2f, height, Finish.Wall(look), 0.04f);
        hall.Box(0, 0, height + 0.1f, width + 0.12f, 2.35f, 0.12f, Finish.Trim(look), 0.03f);
        for (var i = 0; i < teeth; i++)
        {
            // Glass looks to the right, where the viewer sees it
            var tooth = hall.At(-width / 2 + 0.075f + (i + 1) * 1.05f, 0, height + 0.2f);
            tooth.Prism([new(-1.02f, 0), new(0, 0), new(0, 0.68f)], 2.15f, look == 1 ? Paints.DarkTimber : slate, 0.03f);
            tooth.Box(0.02f, 0, 0.12f, 0.05f, 1.9f, 0.42f, Paints.LitGlass, 0.01f);
            foreach (var y in (ReadOnlySpan<float>)[-0.63f, 0, 0.63f])
                tooth.Box(0.04f, y, 0.1f, 0.05f, 0.06f, 0.46f, Finish.Post(look), 0.01f);
        }
        // The wide gate
        hall.Box(0, -1.11f, 0.15f, 1.05f, 0.08f, 0.8f, Paints.DarkSteel, 0.02f);
        hall.Box(0, -1.14f, 0.93f, 1.3f, 0.16f, 0.14f, look < 3 ? Paints.Beam : Paints.Hazard, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-0.59f, 0.59f])
            hall.Box(x, -1.14f, 0.15f, 0.14f, 0.14f, 0.8f, look < 3 ? Paints.Beam : Paints.Hazard, 0.02f);
        if (look > 2)
            foreach (var x in (ReadOnlySpan<float>)[-1.15f, 1.15f])
                Kit.Window(hall, x, -1.1f, 0.5f, 0.4f, 0.35f, true, Paints.DarkSteel);
        foreach (var y in (ReadOnlySpan<float>)[-0.55f, 0.45f])
            Kit.Window(hall.At(width / 2, 0, 0, 90), y, 0, 0.45f, 0.5f, 0.35f, true, Paints.DarkSteel);
        Kit.Chimney(hall, -width / 2 + 0.35f, 0.8f, height + 0.3f, 0.7f + 0.15f * look, Paints.Brick, 0.3f);
        TestStand(m.At(0.75f, -1.2f, 0.07f), nation, look);
        Kit.Drum(m, -1.5f, -0.95f, 0.07f, nation.Signal, 0.9f);
        Kit.Crate(m, -1.4f, -1.45f, 0.07f, 0.42f, 20);
        Kit.Flag(m, -0.95f, -1.6f, 0.07f, 1.7f, nation, 0.7f);
        if (look > 3)
            Kit.Gantry(m, 0.72f, -1.2f, 0.07f, 1.75f, 1.55f, look == 5 ? Paints.Gold : Paints.Hazard);
    }

    /// <summary>The weapon being tested: a field gun, then heavier and heavier turrets.</summary>
    static void TestStand(Modeler m, Nation nation, int look)
    {
        m.Box(0, 0, 0, 1.35f, 0.95f, 0.12f, look < 3 ? Paints.Timber : Paints.SmoothConcrete, 0.03f);
        if (look == 1)
        {
            Howitzers.Field(m.At(0, 0, 0.12f, -30, scale: 0.72f), nation, 0);
            return;
        }
        m.Cylinder(-0.1f, 0, 0.1f, 0.4f, 0.2f, Paints.DarkSteel, 0.03f);
        if (look < 4)
            Tanks.LightTurret(m.At(-0.1f, 0, 0.3f, -38), nation, 0);
        else
            Tanks.HeavyTurret(m.At(-0.1f, 0, 0.3f, -38, scale: 0.85f), nation, 0);
    }
}
