namespace Foothold.Workshop.Art.Models;

/// <summary>Everything that stands on a card or in a list.</summary>
public static class Portraits
{
    public static IEnumerable<Portrait> All() =>
    [
        .. Role.All.Select(role => new Portrait(role.Name, (m, nation) => Soldier.Build(m, nation, role), role == Role.Medic ? -75 : -20, 20)),
        .. Vehicle.All.Select(vehicle => new Portrait(vehicle.Name, (m, nation) => vehicle.Whole(m, nation), -65, 32)),
        .. Fleet.Portraits(),
        .. Buildings(),
        new("gold", (m, _) => Goods.GoldCrate(m), National: false), new("iron", (m, _) => Goods.IronCrate(m), National: false), new("gas", (m, _) => Goods.GasCrate(m), National: false),
        new("titanium", (m, _) => Goods.TitaniumCrate(m), National: false), new("gem", (m, _) => Goods.Gem(m), 0, 48, National: false),
    ];

    /// <summary>As one gets them when they are new, with their guns.</summary>
    static IEnumerable<Portrait> Buildings()
    {
        var heads = Village.Heads.ToDictionary(head => head.Building, head => head.Make);
        foreach (var thing in Village.All().Where(thing => thing.Poses is [{ Name: "", Views: Views.Still }] && thing.Look is null or { Level: 1 }))
            foreach (var name in thing.WithTwins(thing.Name))
            {
                var make = thing.Poses[0].Make;
                yield return heads.TryGetValue(name, out var head)
                    ? new(name, (m, nation) =>
                    {
                        make(m, nation);
                        head(m.At(m.Find("turret"), -62), nation, 0);
                    })
                    : new(name, make, National: thing.National);
            }
    }
}
