namespace Foothold.Workshop.Art.Models;

/// <summary>Everything that stands or moves on a field.</summary>
public static class Roster
{
    public static IEnumerable<Thing> All() => [.. Army.All(), .. Fleet.All(), .. Village.All(), .. Wilds.All(), .. Visitors.All()];
}
