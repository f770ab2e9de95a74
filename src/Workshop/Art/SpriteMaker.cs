using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Fields;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art;

/// <summary>Everything that stands, moves or burns on a field.</summary>
public sealed class SpriteMaker : IMaker
{
    public string Folder => "sprites";

    public IEnumerable<Work> Works() =>
    [
        .. Roster.All().Select(thing => new Work(thing.Names().First().Name, () => ThingPainter.Key(thing), () => ThingPainter.Paint(thing))),
        .. Surroundings.Works(),
        .. Library.All().Select(recipe => new Work(recipe.Name, recipe.Key, recipe.Make)),
    ];
}
