using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paintings;

namespace Foothold.Workshop.Art.Campaigns;

/// <summary>The pictures on the campaigns' cards, in order.</summary>
static class Cards
{
    public static IEnumerable<Scene> All(Nation attacker, Nation defender) =>
        [
            Faces.Beach(defender),
            Column.Scene(defender),
            RailYard.Scene(defender),
            OilCoast.Scene(defender),
            MountainPass.Scene(attacker, defender),
            Stronghold.Scene(defender),
        ];
}
