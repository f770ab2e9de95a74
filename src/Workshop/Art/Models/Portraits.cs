namespace Foothold.Workshop.Art.Models;

/// <summary>Everything that stands on a card or in a list.</summary>
public static class Portraits
{
    public static IEnumerable<Portrait> All() =>
    [
        .. Role.All.Select(role => new Portrait(role.Name, (m, nation) => Soldier.Build(m, nation, role), role == Role.Medic ? -75 : -20, 20)),
        .. Vehicle.All.Select(vehicle => new Portrait(vehicle.Name, (m, nation) => vehicle.Whole(m, nation), -65, 32)),
        .. Fleet.Portraits(), .. Wilds.Portraits(),
        .. Village.Portraits(),
    ];
}
