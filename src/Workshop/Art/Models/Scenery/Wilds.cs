namespace Foothold.Workshop.Art.Models;

/// <summary>The landscape in and around a village, and the goods found there.</summary>
public static class Wilds
{
    public static IEnumerable<Thing> All()
    {
        foreach (var look in (int[])[0, 1, 2])
        {
            yield return Thing.Still($"oak-{look}", m => Nature.OakTree(m.At(0, 0, 0, look * 120, scale: 0.9f + look * 0.12f), look * 9));
            yield return Thing.Still($"fir-{look}", m => Nature.FirTree(m.At(0, 0, 0, look * 40, scale: 0.95f + look * 0.12f), look));
            yield return Thing.Still($"poplar-{look}", m => Nature.Poplar(m.At(0, 0, 0, scale: 0.9f + look * 0.1f), look));
            yield return Thing.Still($"palm-{look}", m => Nature.Palm(m.At(0, 0, 0, look * 110), look));
            yield return Thing.Still($"rocks-{look}", m => Nature.Rocks(m, look * 7 + 1));
            yield return Thing.Still($"bush-{look}", m => Nature.Bush(m, look));
            yield return Thing.Still($"cargo-{look}", m => Harbour.Cargo(m, look));
            yield return Thing.Still($"crag-{look}", m => Nature.Crag(m, look));
            yield return Thing.Still(
                $"oak-group-{look}",
                m =>
                    Nature.Group(
                        m,
                        look + 1,
                        Nature.OakTree,
                        Nature.OakTree,
                        look switch
                        {
                            1 => Nature.Poplar,
                            2 => Nature.FirTree,
                            _ => Nature.OakTree,
                        }
                    )
            );
            yield return Thing.Still(
                $"fir-group-{look}",
                m => Nature.Group(m, look + 4, Nature.FirTree, Nature.FirTree, look == 1 ? Nature.OakTree : Nature.FirTree)
            );
            yield return Thing.Still(
                $"oak-wood-{look}",
                m => Nature.Wood(m, look + 1, Nature.OakTree, Nature.OakTree, Nature.OakTree, Nature.FirTree, Nature.OakTree)
            );
            yield return Thing.Still(
                $"fir-wood-{look}",
                m => Nature.Wood(m, look + 4, Nature.FirTree, Nature.FirTree, Nature.OakTree, Nature.FirTree, Nature.FirTree)
            );
            yield return Thing.Still($"mixed-wood-{look}", m => Nature.Wood(m, look + 7, Nature.OakTree, Nature.FirTree, Nature.Poplar));
        }
        yield return Thing.Still("rails", Railway.Rails);
        yield return Thing.Still("train", Railway.Train);
        yield return Thing.Still("wagons", Railway.Wagons);
        yield return Thing.Still("jetty", Harbour.Jetty);
        yield return Thing.Still("portal-crane", Harbour.PortalCrane);
        yield return Thing.Still("lighthouse", Harbour.Lighthouse);
        yield return Thing.Still("gold", Goods.GoldCrate);
        yield return Thing.Still("iron", Goods.IronCrate);
        yield return Thing.Still("gas", Goods.GasCrate);
        yield return Thing.Still("titanium", Goods.TitaniumCrate);
        yield return Thing.Still("supplies", Goods.MixedCrate);
        yield return Thing.Still("gem", Goods.Gem);
    }

    /// <summary>Trees, rocks and goods that players can clear away or collect.</summary>
    public static IEnumerable<Portrait> Portraits() =>
        from thing in All()
        where
            thing.Name is "gold" or "iron" or "gas" or "titanium" or "gem"
            || thing.Name.Split('-') is ["poplar" or "palm" or "rocks", _] or [_, "group", _]
        select new Portrait(thing.Name, thing.Poses[0].Make, Pitch: thing.Name == "gem" ? 48 : 40, National: false);
}
