using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// The materials of buildings. Each look is an obvious step up: timber on trodden earth, brick on stone, plaster on paving,
/// concrete, and steel with gold.
/// </summary>
public static class Finish
{
    static readonly Material[] walls = [Paints.Timber, Paints.Brick, Paints.PaleBrick, Paints.Concrete, Paints.Steel];
    static readonly Material[] trims = [Paints.Beam, Paints.Beam, Paints.White, Paints.SmoothConcrete, Paints.Gold];
    static readonly Material[] posts = [Paints.Beam, Paints.Beam, Paints.PlainSteel, Paints.DarkSteel, Paints.DarkSteel];

    public static Material Wall(int look) => walls[look - 1];

    public static Material Trim(int look) => trims[look - 1];

    /// <summary>Poles, masts and frames.</summary>
    public static Material Post(int look) => posts[look - 1];

    /// <summary>The ground that belongs to the building; what stands on it begins at 0.08.</summary>
    public static void Ground(Modeler m, float cellsX, float cellsY, int look)
    {
        if (look < 3)
            Kit.Patch(m, cellsX, cellsY, Paints.Earth, 0.08f);
        else
            Kit.Yard(m, cellsX, cellsY, Paints.Paving, 0.08f);
        if (look < 5)
            return;
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, 1)])
            Kit.LampPost(m, x * (cellsX / 2 - 0.35f), y * (cellsY / 2 - 0.35f), 0.08f);
    }
}
