using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>A thing of the game, with all poses that are loaded together. Of national things each nation has its own.</summary>
public sealed record Thing(string Name, params Pose[] Poses)
{
    public bool National { get; init; }

    /// <summary>Others that have just this shadow, under their own names.</summary>
    public string[] Twins { get; init; } = [];

    /// <summary>Which buildings look so, and from which level on.</summary>
    public (string Building, int Level)[] Looks { get; init; } = [];

    /// <summary>The names of its files, and the nation whose colours each shows.</summary>
    public IEnumerable<(string Name, Nation Nation)> Names() => Nation.Names(Name, National);

    public static Thing Still(string name, Action<Modeler> make, int holes = 0) =>
        new(name, new Pose("", (m, _) => make(m)) { Holes = holes });

    public static Thing Still(string name, Action<Modeler, Nation> make, int holes = 0) =>
        new(name, new Pose("", make) { Holes = holes }) { National = true };
}
