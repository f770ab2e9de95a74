using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>A thing of the game, with all poses that are loaded together. Of national things each nation has its own.</summary>
public sealed record Thing(string Name, params Pose[] Poses)
{
    public bool National { get; init; }

    /// <summary>Others that look just the same, under their own names.</summary>
    public string[] Twins { get; init; } = [];

    /// <summary>For buildings that grow: which look this is, counted from 1, and the level from which they look so.</summary>
    public (int Number, int Level)? Look { get; init; }

    /// <summary>The names of its files, and the nation whose colours each shows.</summary>
    public IEnumerable<(string Name, Nation Nation)> Names() => Nation.Names(Name, National);

    /// <summary>A picture of this thing is also known under the names of its twins.</summary>
    public string[] WithTwins(string picture) => [picture, .. Twins.Select(twin => picture.Replace(Name, twin))];

    /// <summary>The name of the whole building, given that of one look.</summary>
    public string Building(string picture) => Look is { Number: > 1 and var number } ? picture[..^$"-{number}".Length] : picture;

    public static Thing Still(string name, Action<Modeler> make, int holes = 0) => new(name, new Pose("", (m, _) => make(m)) { Holes = holes });

    public static Thing Still(string name, Action<Modeler, Nation> make, int holes = 0) => new(name, new Pose("", make) { Holes = holes }) { National = true };
}
