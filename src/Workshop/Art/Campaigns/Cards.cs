using Foothold.Workshop.Art.Paintings;

namespace Foothold.Workshop.Art.Campaigns;

/// <summary>The pictures on the campaigns' cards, in order.</summary>
static class Cards
{
    public static IEnumerable<Scene> All() =>
        [Faces.Beach(), Column.Scene(), RailYard.Scene(), OilCoast.Scene(), MountainPass.Scene(), Stronghold.Scene()];
}
