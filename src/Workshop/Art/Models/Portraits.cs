namespace Foothold.Workshop.Art.Models;

/// <summary>Everything that stands on a card or in a list.</summary>
public static class Portraits
{
    public static IEnumerable<Portrait> All() =>
    [
        .. Role.All.Select(role => new Portrait(role.Name, (m, nation) => Soldier.Build(m, nation, role), role == Role.Medic ? -75 : -20, 20)),
        .. Vehicle.All.Select(vehicle => new Portrait(vehicle.Name, (m, nation) => vehicle.Whole(m, nation), -65, 32)),
        new("howitzer", (m, nation) => Vehicles.Howitzer(m, nation, 0), -65, 32),
        new("fighter", (m, nation) => Planes.Fighter(m.At(0, 0, 0.5f), nation), -50, 48),
        new("transport", (m, nation) => Planes.Transport(m.At(0, 0, 0.5f), nation), -50, 48),
        new("destroyer", (m, nation) => Ships.Destroyer(m, nation), 0, 26),
        .. Roster.Buildings().Where(thing => thing.Poses is [{ Name: "" }]).Select(thing => new Portrait(thing.Name, thing.Poses[0].Make, National: thing.National)),
        new("gold", (m, _) => Goods.GoldCrate(m), National: false), new("iron", (m, _) => Goods.IronCrate(m), National: false), new("gas", (m, _) => Goods.GasCrate(m), National: false),
        new("titanium", (m, _) => Goods.TitaniumCrate(m), National: false), new("gem", (m, _) => Goods.Gem(m), 0, 48, National: false),
    ];
}
