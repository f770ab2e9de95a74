using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>The boat that brings a squad to the beach. It lies in the water like a ship.</summary>
public static class LandingCraft
{
    /// <summary>In battle, a canvas covers the hold: soldiers and tanks come in the same boats.</summary>
    public static void Covered(Modeler m, Nation nation, float open = 0)
    {
        Build(m, nation, open, crew: 0);
        m.At(0.3f, 0, 0.62f, 90).HalfBarrel(0, 0, 0, 0.56f, 2.2f, Paints.Canvas, 0.04f, 0.85f);
        for (var i = 0; i < 5; i++)
            m.At(-0.75f + i * 0.525f, 0, 0.62f, 90).HalfBarrel(0, 0, 0, 0.575f, 0.05f, Paints.Canvas, 0.015f, 0.85f);
    }

    /// <summary>The ramp opens from 0 to 1; the crew stands in three rows of two.</summary>
    public static void Build(Modeler m, Nation nation, float open = 0, int crew = 6)
    {
        var steel = nation.Armour;
        var deck = Material.Of("ab8a62").With(Patterns.Planks(0.14f, turned: true, contrast: 0.18f));
        m.Extrude(
            [new(-1.6f, -0.7f), new(1.2f, -0.7f), new(1.6f, -0.58f), new(1.6f, 0.58f), new(1.2f, 0.7f), new(-1.6f, 0.7f)],
            0.3f,
            steel,
            0.04f,
            1.03f,
            1.05f
        );
        m.Box(0.25f, 0, 0.22f, 2.5f, 1.1f, 0.1f, deck, 0.02f);
        m.BothSides(side =>
        {
            side.Box(0.05f, 0.66f, 0.25f, 3.15f, 0.16f, 0.5f, steel, 0.04f);
            side.Box(0.05f, 0.66f, 0.74f, 3.2f, 0.2f, 0.06f, nation.ArmourDark, 0.02f);
            side.At(0.3f, 0.76f, 0.4f, roll: -90).Cylinder(0, 0, 0, 0.13f, 0.06f, Paints.Rubber, 0.03f);
            side.At(-0.4f, 0.76f, 0.4f, roll: -90).Cylinder(0, 0, 0, 0.13f, 0.06f, Paints.Rubber, 0.03f);
        });
        var ramp = m.At(1.62f, 0, 0.16f, pitch: 14 - 118 * open);
        ramp.Box(0, 0, 0, 0.12f, 1.24f, 0.82f, steel, 0.03f);
        foreach (var y in (ReadOnlySpan<float>)[-0.4f, 0, 0.4f])
            ramp.Box(0.07f, y, 0.08f, 0.04f, 0.08f, 0.66f, nation.ArmourDark, 0.015f);
        m.Box(-1.25f, 0, 0.25f, 0.7f, 1.24f, 0.62f, steel, 0.05f);
        m.Box(-1.25f, 0, 0.86f, 0.52f, 0.62f, 0.4f, nation.Armour, 0.05f);
        m.Box(-1.16f, 0, 1f, 0.4f, 0.66f, 0.14f, Paints.Glass, 0.02f);
        m.Box(-1.25f, 0, 1.24f, 0.6f, 0.72f, 0.06f, nation.Signal, 0.02f);
        nation.Emblem(m, -1.25f, 0, 1.3f, 0.2f);
        for (var i = 0; i < crew; i++)
            Soldier.Build(m.At(-0.5f + i / 2 * 0.55f, i % 2 * 0.5f - 0.25f, 0.22f), nation, Role.Rifleman);
    }
}
