using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Four by four cells: a barn with its side open, crates of everything before it.</summary>
public static class SupplyDepot
{
    static readonly Material moss = Paints.TinRoof("7d8a46");

    public static void Build(Modeler m, Nation nation, int look)
    {
        Finish.Ground(m, 4, 4, look);
        var height = 1.05f + 0.12f * look;
        var barn = m.At(-0.15f, 0.75f, 0.06f);
        barn.Box(0, 0, 0, 3.2f, 2.05f, 0.16f, look < 3 ? Paints.Timber : Paints.SmoothConcrete, 0.04f);
        barn.Box(0, 0.88f, 0.12f, 3.1f, 0.16f, height, Finish.Wall(look), 0.03f);
        foreach (var x in (ReadOnlySpan<float>)[-1.5f, 1.5f])
            barn.Box(x, 0.1f, 0.12f, 0.16f, 1.6f, height, Finish.Wall(look), 0.03f);
        foreach (var x in (ReadOnlySpan<float>)[-1.5f, -0.5f, 0.5f, 1.5f])
            barn.Box(x, -0.88f, 0.12f, 0.17f, 0.17f, height, Finish.Trim(look), 0.03f);
        barn.Box(0, -0.88f, height + 0.05f, 3.3f, 0.2f, 0.16f, Finish.Trim(look), 0.03f);
        var roof = barn.At(0, 0, 0, 90);
        Kit.Roof(roof, 0, 0, height + 0.16f, 2.4f, 3.5f, 0.62f, moss, Finish.Trim(look));
        nation.Emblem(barn.At(0, -0.6f, height + 0.66f, roll: 27), 0, 0, 0, 0.36f, 90);
        // What shows between the posts
        foreach (var (x, goods) in ((float, Material)[])[(-1, Paints.Gold), (0, Goods.Iron), (1, Goods.Gas)])
        {
            barn.Box(x, 0.15f, 0.14f, 0.75f, 1.2f, 0.5f, Paints.DarkTimber, 0.03f);
            Kit.Bars(barn.At(x, -0.25f, 0.62f, 90), goods, 2);
        }
        Action<Modeler>[] crates = [Goods.GoldCrate, Goods.IronCrate, Goods.GasCrate, Goods.TitaniumCrate];
        for (var i = 0; i < Math.Min(4, look + 1); i++)
            crates[i](m.At(-1.35f + i * 0.86f, -1.25f, 0.08f, i * 5, scale: 0.62f));
        if (look > 2)
        {
            Kit.Crate(m, 1.62f, 0.2f, 0.08f, 0.46f, 8);
            Kit.Crate(m, 1.62f, 0.2f, 0.54f, 0.38f, 25);
        }
        Kit.Flag(m, 1.6f, -0.7f, 0.07f, 2.1f, nation, 0.8f);
    }
}
