using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>What distinguishes the two sides: vehicle paint, uniform, a signal colour, and a plain emblem.</summary>
public sealed record Nation(
    string Letter,
    Material Armour,
    Material ArmourDark,
    Material Uniform,
    Material UniformDark,
    Material Signal,
    Material Roof
)
{
    public static readonly Nation U = new(
        "u",
        Material.Of("747642", 0.3f, 0.05f, 0.75f).With(Patterns.Speckled(0.18f, 0.5f)),
        Material.Of("4a4d2b", 0.25f, 0, 0.6f),
        Material.Of("a8975c", 0.05f),
        Material.Of("6e6540", 0.05f),
        Material.Of("356fa8", 0.2f),
        Paints.TiledRoof("4a7ba6")
    );

    public static readonly Nation G = new(
        "g",
        Material.Of("74808d", 0.3f, 0.05f, 0.75f).With(Patterns.Speckled(0.18f, 0.5f)),
        Material.Of("4d5661", 0.25f, 0, 0.6f),
        Material.Of("8b98a3", 0.05f),
        Material.Of("5c6771", 0.05f),
        Material.Of("d98324", 0.2f),
        Paints.TiledRoof("c9772f")
    );

    public static readonly Nation[] All = [U, G];

    /// <summary>Things drawn separately for each nation have a name for each; the rest use the colours of the first.</summary>
    public static IEnumerable<(string Name, Nation Nation)> Names(string name, bool national) =>
        national ? All.Select(nation => ($"{nation.Letter}-{name}", nation)) : [(name, U)];

    static readonly Vector2[] star = Kit.Star(1, 0.42f);
    static readonly Vector2[] diamond = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];
    static readonly Vector2[] chevron =
    [
        new(0, 0),
        new(-0.45f, 0.45f),
        new(-0.72f, 0.45f),
        new(-0.27f, 0),
        new(-0.72f, -0.45f),
        new(-0.45f, -0.45f),
    ];

    /// <summary>
    /// Paints the nation's emblem onto the surface at z: a star, or two chevrons, one behind the other, on a light diamond.
    /// </summary>
    public void Emblem(Modeler m, float x, float y, float z, float radius, float yaw = 0)
    {
        var at = m.At(x, y, z, yaw, scale: radius);
        if (this == U)
        {
            at.Stencil(star, Paints.White);
            return;
        }
        at.Stencil(diamond, Paints.White);
        foreach (var tip in (ReadOnlySpan<float>)[0.72f, 0.18f])
            at.At(tip, 0).Stencil(chevron, Signal);
    }
}
