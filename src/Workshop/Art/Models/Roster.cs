namespace Foothold.Workshop.Art.Models;

/// <summary>Everything that stands or moves on a field.</summary>
public static class Roster
{
    public static IEnumerable<Thing> All() =>
        [.. Army.All(), .. Fleet.All(), .. Village.All(), .. Wilds.All(), .. DrillGround.All(), .. Visitors.All()];

    /// <summary>
    /// Parses a picture's name, such as "u-rifleman-fire-1", into the pose and the nation. Null if it doesn't exist.
    /// </summary>
    public static (Pose Pose, Nation Nation)? Find(string picture) =>
        (
            from thing in All()
            from one in thing.Names()
            from pose in thing.Poses
            where pose.NameFor(one.Name) == picture
            select ((Pose, Nation)?)(pose, one.Nation)
        ).FirstOrDefault();
}
