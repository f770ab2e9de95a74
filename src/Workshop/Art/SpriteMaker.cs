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

    public IEnumerable<Job> Jobs() =>
        [
            .. Roster
                .All()
                .Select(thing => new Job(thing.Names().First().Name, () => ThingPainter.Key(thing), () => ThingPainter.Paint(thing))
                {
                    IsPure = true,
                    Seconds = 1,
                }),
            .. Surroundings.Jobs(),
            .. Library.All().Select(recipe => new Job(recipe.Name, recipe.Key, recipe.Make) { IsPure = true }),
            .. Prints.Jobs(),
            new("looks", () => string.Join(' ', Looks().Lines), Looks) { IsPure = true },
        ];

    /// <summary>
    /// What buildings look like: the building's name as used for its icon, the first level with this look, and the picture.
    /// </summary>
    static Product Looks()
    {
        var product = new Product();
        foreach (var (building, level, picture) in Village.Looks())
            product.Add("looks.tsv", building, level, picture);
        return product;
    }
}
