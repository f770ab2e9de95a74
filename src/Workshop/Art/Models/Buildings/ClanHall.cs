using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Four by four cells: a long hall with carved beams and banners, where friends meet.</summary>
public static class ClanHall
{
    public static void Build(Modeler m, Nation nation)
    {
        Finish.Ground(m, 4, 4, 3);
        var hall = m.At(0, 0.4f, 0.06f);
        hall.Box(0, 0, 0, 2.9f, 3, 0.28f, Paints.Stone, 0.06f);
        hall.Box(0, 0, 0.22f, 2.5f, 2.7f, 0.95f, Paints.DarkTimber, 0.04f);
        foreach (var x in (ReadOnlySpan<float>)[-1.25f, -0.45f, 0.45f, 1.25f])
            hall.Box(x, -1.36f, 0.22f, 0.16f, 0.16f, 1, Paints.Beam, 0.03f);
        foreach (var y in (ReadOnlySpan<float>)[-1.3f, -0.45f, 0.45f, 1.3f])
            hall.Box(1.26f, y, 0.22f, 0.16f, 0.16f, 1, Paints.Beam, 0.03f);
        hall.At(0, 0, 1.12f).Prism([new(-1.25f, 0), new(1.25f, 0), new(0, 1.55f)], 2.65f, Paints.TimberAcross, 0.02f);
        Kit.Roof(hall, 0, 0, 1.02f, 3.2f, 3.25f, 1.85f, nation.Roof, Paints.Beam);
        // Crossed beams at the gable
        foreach (var y in (ReadOnlySpan<float>)[-1.66f, 1.66f])
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            hall.Beam(new(side * -0.35f, y, 2.55f), new(side * 0.28f, y, 3.35f), 0.12f, Paints.Gold);
        Kit.Door(hall, 0, -1.37f, 0.25f, nation.Signal, 0.75f, 0.9f, Paints.Gold);
        nation.Emblem(hall.At(0, -1.33f, 1.65f, roll: 90), 0, 0, 0, 0.32f, 90);
        foreach (var x in (ReadOnlySpan<float>)[-0.86f, 0.86f])
        {
            hall.Box(x, -1.4f, 0.35f, 0.4f, 0.04f, 0.78f, nation.Signal, 0.01f);
            hall.Box(x, -1.43f, 0.5f, 0.4f, 0.02f, 0.1f, Paints.White, 0.005f);
        }
        foreach (var y in (ReadOnlySpan<float>)[-0.86f, 0, 0.86f])
            Kit.Window(hall.At(1.25f, 0, 0, 90), y, 0, 0.55f, 0.4f, 0.36f, true, Paints.Beam);
        foreach (var x in (ReadOnlySpan<float>)[-1.6f, 1.6f])
            Kit.Flag(m, x, -1.55f, 0.07f, 2.6f, nation, 1);
        foreach (var x in (ReadOnlySpan<float>)[-0.75f, 0.75f])
        {
            m.Cylinder(x, -1.55f, 0.07f, 0.1f, 0.5f, Paints.DarkSteel, 0.02f, 1.6f, 12);
            Kit.Flame(m, x, -1.55f, 0.5f, 0.12f);
        }
    }
}
