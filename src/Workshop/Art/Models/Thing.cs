using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// A thing in the game, with all the poses that are loaded together. National things exist once for each nation.
/// </summary>
public sealed record Thing(string Name, params Pose[] Poses)
{
    public bool National { get; init; }

    /// <summary>The names of other things with exactly the same shadow.</summary>
    public string[] Twins { get; init; } = [];

    /// <summary>The buildings with this look, and its first level for each.</summary>
    public (string Building, int Level)[] Looks { get; init; } = [];

    /// <summary>The names of its files, and the nation whose colours each shows.</summary>
    public IEnumerable<(string Name, Nation Nation)> Names() => Nation.Names(Name, National);

    public static Thing Still(string name, Action<Modeler> make, int holes = 0) =>
        new(name, new Pose("", (m, _) => make(m)) { Holes = holes });

    public static Thing Still(string name, Action<Modeler, Nation> make, int holes = 0) =>
        new(name, new Pose("", make) { Holes = holes }) { National = true };
}
