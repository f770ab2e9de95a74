using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Everything that stands on a card or in a list.</summary>
public static class Portraits
{
    public static IEnumerable<Portrait> All() =>
        [
            .. Role.All.Select(role => new Portrait(
                role.Name,
                (m, nation) => Soldier.Build(m, nation, role),
                role == Role.Medic ? -75 : -20,
                20
            )),
            .. Vehicle.All.Select(vehicle => new Portrait(vehicle.Name, (m, nation) => vehicle.Whole(m, nation), -65, 32)),
            .. Fleet.Portraits(),
            .. Wilds.Portraits(),
            .. Village.Portraits(),
            .. Adjutant.Portraits(),
            .. Agents.Portraits(),
            .. Wares.Portraits(),
            .. Items().Select(item => new Portrait(item.Name, (m, _) => item.Make(m), -20, 38, National: false)),
        ];

    static IEnumerable<(string Name, Action<Modeler> Make)> Items() =>
        [.. Parts.All(), .. Materials.All(), .. Equipment.All(), .. Equipment.Skills()];
}
