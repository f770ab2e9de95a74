using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// Everything on the quays. Cells are given in the game's order: the first number is along its x axis, which is y here.
/// </summary>
public static class Harbour
{
    /// <summary>Six by five cells: a hull on its slipway below a crane; it gets bigger with the looks.</summary>
    public static void Shipyard(Modeler m, Nation nation, int look)
    {
        Kit.Yard(m, 5, 6, Paints.Paving, 0.08f);
        // The slip runs down to the water, which lies towards +x
        var slip = m.At(0.2f, -0.55f, 0.08f);
        slip.Box(0, 0, 0, 4.2f, 2.3f, 0.1f, look < 3 ? Paints.Timber : Paints.SmoothConcrete, 0.02f);
        for (var i = 0; i < 7; i++)
            slip.Box(-1.7f + i * 0.56f, 0, 0.08f, 0.14f, 1.3f, 0.1f, Paints.DarkBeam, 0.02f);
        Ships.Unfinished(slip.At(0, 0, 0.18f, scale: 0.42f + 0.03f * look), nation, look);
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, -0.4f, 0.4f, 1.2f])
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            slip.Rod(new(x, side * 0.75f, 0), new(x, side * 0.28f, 0.34f), 0.035f, Paints.Beam, sides: 6);
        Kit.Gantry(
            m.At(0, 0, 0, 90),
            -0.55f,
            -0.2f - 0.15f * look,
            0.08f,
            2.75f,
            1.7f + 0.22f * look,
            look == 4 ? Paints.Gold : Paints.Hazard,
            load => Kit.Girders(load.At(0, 0, -0.2f), 1, 1, 0.8f, Goods.Iron)
        );
        var shed = m.At(-0.9f, 1.95f, 0.08f);
        shed.Box(0, 0, 0, 2.6f, 1.3f, 0.75f + 0.1f * look, Finish.Wall(look), 0.04f);
        Kit.Roof(shed.At(0, 0, 0, 90), 0, 0, 0.7f + 0.1f * look, 1.65f, 2.9f, 0.45f, nation.Roof, Finish.Trim(look));
        Kit.Door(shed, -0.5f, -0.66f, 0.02f, nation.Signal, 0.7f, 0.62f, Finish.Trim(look));
        Kit.Window(shed, 0.6f, -0.65f, 0.3f, 0.6f, 0.3f, true);
        Kit.Girders(m.At(1.55f, 1.75f, 0.08f, 90), 2, 3, 1.2f, Goods.Iron);
        Kit.Flag(m, -2.2f, -2.6f, 0.08f, 2.3f, nation, 0.95f);
        if (look > 2)
            Kit.Crane(m.At(1.9f, 1.05f, 0.08f), 2.6f, Paints.Red);
    }

    /// <summary>Four by three cells: a boat at its pier.</summary>
    public static void PatrolPier(Modeler m, Nation nation)
    {
        Kit.Yard(m, 3, 4, Paints.Paving, 0.08f);
        var cradle = m.At(0.1f, -0.45f, 0.1f);
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0.7f])
            cradle.Box(x, 0, 0, 0.16f, 1.1f, 0.24f, Paints.Beam, 0.04f);
        Ships.PatrolBoat(cradle.At(0, 0, 0.2f), nation);
        var hut = m.At(-0.6f, 1.35f, 0.08f);
        hut.Box(0, 0, 0, 1.3f, 0.85f, 0.75f, Paints.Timber, 0.04f);
        Kit.Roof(hut.At(0, 0, 0, 90), 0, 0, 0.7f, 1.1f, 1.55f, 0.35f, nation.Roof, Paints.Beam);
        Kit.Door(hut, 0, -0.43f, 0.02f, nation.Signal, 0.4f, 0.55f, Paints.Beam);
        foreach (var (x, y) in ((float, float)[])[(0.7f, 1.2f), (1.1f, 1.35f)])
            Kit.Drum(m, x, y, 0.08f, Goods.Gas, 0.85f);
        Kit.Flag(m, -1.2f, -1.6f, 0.08f, 1.9f, nation, 0.75f);
    }

    /// <summary>Six by five cells: goods wait for the freighter.</summary>
    public static void TransportDock(Modeler m, Nation nation, int look)
    {
        Kit.Yard(m, 5, 6, Paints.Paving, 0.08f);
        var store = m.At(-0.5f, 1.65f, 0.08f);
        store.Box(0, 0, 0, 3.2f, 1.7f, 1, Finish.Wall(look + 1), 0.04f);
        Kit.Roof(store.At(0, 0, 0, 90), 0, 0, 0.95f, 2.1f, 3.5f, 0.55f, Paints.TinRoof("7d8a46"), Finish.Trim(look + 1));
        foreach (var x in (ReadOnlySpan<float>)[-0.9f, 0.3f])
            Kit.Door(store, x, -0.86f, 0.02f, nation.Signal, 0.8f, 0.78f, Paints.White);
        nation.Emblem(store.At(0, -0.45f, 1.3f, roll: 28), 0, 0, 0, 0.34f, 90);
        Action<Modeler>[] goods = [Goods.GoldCrate, Goods.IronCrate, Goods.GasCrate, Goods.TitaniumCrate];
        for (var i = 0; i < 4 + 2 * look; i++)
        {
            var at = m.At(-1.85f + i % 5 * 0.8f, -0.45f - i / 5 * 0.85f, 0.08f, i * 11 % 9);
            if (i % 2 == 0)
                goods[i / 2 % 4](at.At(0, 0, 0, scale: 0.66f));
            else
                Kit.Crate(at, 0, 0, 0, 0.58f, 0);
        }
        Kit.Gantry(
            m,
            0.1f,
            -1.9f,
            0.08f,
            3.6f,
            2 + 0.2f * look,
            look == 3 ? Paints.Gold : Paints.Hazard,
            load => Kit.Crate(load, 0, 0, -0.45f, 0.45f, 20)
        );
        Kit.Flag(m, -2.2f, -2.6f, 0.08f, 2.2f, nation, 0.9f);
        if (look > 1)
            Kit.LampPost(m, 2.2f, 0.6f, 0.08f, 1.4f);
    }

    /// <summary>Four cells of a wooden jetty along the game's z, from the quay out to where ships moor.</summary>
    public static void Jetty(Modeler m)
    {
        const float deck = 0.12f;
        m.Box(0, 0, deck, 4, 1.1f, 0.1f, Paints.Timber.With(Patterns.Speckled(0.2f)), 0.015f);
        foreach (var x in (ReadOnlySpan<float>)[-1.6f, 0, 1.6f])
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Cylinder(x, side * 0.55f, -0.6f, 0.09f, 1, Paints.DarkBeam, 0.02f, sides: 10);
            m.Cylinder(x, side * 0.55f, 0.34f, 0.1f, 0.07f, Paints.White, 0.02f, sides: 10);
        }
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, 0.85f])
            m.Cylinder(x, -0.32f, deck + 0.08f, 0.07f, 0.16f, Paints.DarkSteel, 0.02f, 1.25f, 10);
    }

    /// <summary>A red and white lighthouse on its rock, off the coast.</summary>
    public static void Lighthouse(Modeler m)
    {
        m.Boulder(0, 0, -0.1f, 1.5f, 1.3f, 0.6f, Paints.Rock, 3, 14);
        m.Boulder(0.9f, -0.7f, -0.1f, 0.7f, 0.6f, 0.4f, Paints.Rock, 8, 12);
        m.Boulder(-1, 0.5f, -0.1f, 0.6f, 0.7f, 0.45f, Paints.Rock, 6, 12);
        NavalBase.Light(m.At(0, 0, 0.35f, scale: 1.25f), 3.4f, 3);
    }

    /// <summary>The large crane that unloads ships. It reaches out over the quay, towards the game's -z.</summary>
    public static void PortalCrane(Modeler m)
    {
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
        {
            m.Box(x * 0.75f, y * 0.75f, 0, 0.34f, 0.22f, 0.2f, Paints.DarkSteel, 0.04f);
            m.Beam(new(x * 0.75f, y * 0.75f, 0.15f), new(x * 0.45f, y * 0.45f, 2.2f), 0.16f, Paints.Hazard);
        }
        m.Box(0, 0, 2.15f, 1.3f, 1.3f, 0.16f, Paints.PlainSteel, 0.03f);
        m.Box(-0.15f, 0, 2.3f, 1.1f, 0.85f, 0.75f, Paints.Red, 0.06f);
        m.Box(0.42f, 0.15f, 2.42f, 0.2f, 0.4f, 0.4f, Paints.Glass, 0.03f);
        m.Box(-0.75f, 0, 2.35f, 0.3f, 0.8f, 0.5f, Paints.DarkSteel, 0.05f);
        foreach (var y in (ReadOnlySpan<float>)[-0.22f, 0.22f])
            m.Beam(new(0.2f, y, 2.9f), new(3.1f, y * 0.3f, 4.4f), 0.08f, Paints.Hazard);
        for (var i = 0; i < 7; i++)
            m.Beam(
                Vector3.Lerp(new(0.2f, -0.22f, 2.9f), new(3.1f, -0.07f, 4.4f), i / 7f),
                Vector3.Lerp(new(0.2f, 0.22f, 2.9f), new(3.1f, 0.07f, 4.4f), (i + 1) / 7f),
                0.045f,
                Paints.Hazard
            );
        m.Rod(new(3.05f, 0, 1.9f), new(3.05f, 0, 4.35f), 0.018f, Paints.Rubber, sides: 4);
        Kit.Crate(m, 3.05f, 0, 1.4f, 0.55f, 20);
    }

    /// <summary>The things lying around on every quay.</summary>
    public static void Cargo(Modeler m, int look)
    {
        var dice = new Dice(look + 3);
        Action<Modeler>[] goods = [Goods.GoldCrate, Goods.IronCrate, Goods.GasCrate, Goods.TitaniumCrate];
        for (var i = 0; i < 5; i++)
        {
            var x = i % 3 * 0.72f - 0.7f + dice.Between(-0.06f, 0.06f);
            var y = i / 3 * 0.75f - 0.3f + dice.Between(-0.06f, 0.06f);
            if ((i + look) % 3 == 0)
                foreach (var (dx, dy) in ((float, float)[])[(-0.16f, -0.12f), (0.18f, -0.08f), (0, 0.2f)])
                    Kit.Drum(m, x + dx, y + dy, 0, look == 1 ? Paints.Hazard : Goods.Gas, 0.8f);
            else if ((i + look) % 3 == 1)
                Kit.Crate(m, x, y, 0, 0.6f, dice.Between(-12, 12));
            else
                goods[(i + look) % 4](m.At(x, y, 0, dice.Between(-10, 10), scale: 0.6f));
        }
        Kit.Crate(m, -0.2f, 0.1f, 0.55f, 0.42f, 25);
    }
}
