namespace Foothold.Client;

/// <summary>Finds out what the player points at.</summary>
public sealed partial class VillageCamera
{
    /// <summary>A distance that includes everything on the field.</summary>
    const float WholeField = 500;

    /// <summary>Colliders are a little smaller than the ground that the buildings stand on.</summary>
    const float Gap = 0.15f;

    readonly List<Collider> standing = [];
    readonly List<SpriteView> pictures = [];

    /// <summary>
    /// Returns the building, ship or tree that the player sees at a place on the screen: the frontmost whose picture covers it, or
    /// else the building on whose ground the place is, because wire and mines are thin.
    /// </summary>
    /// <param name="layers">The layers of the things that count.</param>
    public Building? ThingAt(Vector2 screenPos, uint layers)
    {
        Building? front = null;
        var nearest = float.MaxValue;
        foreach (var thing in Things(cameraPivot.Position, WholeField, layers))
        foreach (var view in PicturesOf(thing))
        {
            var distance = villViewCamera.Depth(view.Object.Position);
            if (distance < nearest && view.Covers(screenPos, villViewCamera))
                (front, nearest) = (thing, distance);
        }
        if (front is not null || ScreenHitGround(screenPos) is not { } ground)
            return front;
        // Players clear the tree that they see, not the one that stands closest
        return Things(ground, Gap, layers)
            .FirstOrDefault(thing => thing.specBldInfo?.ex_type != SpecBuilding.exType.RMO && PicturesOf(thing).Count > 0);
    }

    /// <summary>Returns the building or ship whose sign covers a place on the screen. The time left for its work is in front.</summary>
    Building? SignedAt(Vector2 screenPos) =>
        TimedAt(screenPos)
        ?? Things(cameraPivot.Position, WholeField, layerMask & Layers.Things).FirstOrDefault(thing => thing.HasSignAt(screenPos));

    Building? TimedAt(Vector2 screenPos) =>
        UI_Manager
            .inst!.worldEntityBucket.GetInChildren<Countdown>()
            .Where(time => World.Interface.OnScreen(time.Object).Contains(screenPos))
            .Select(time => time.Object.GetInParents<Marker>()?.To?.Get<Building>())
            // While a building is carried, the others and their times can't be pressed
            .LastOrDefault(building => building is not null && (layerMask >> building.Object.Layer & 1) != 0);

    IEnumerable<Building> Things(Vector3 position, float reach, uint layers) =>
        World.Space.InSphere(position, reach, layers, standing).Select(collider => collider.Object.Get<Building>()).OfType<Building>();

    /// <summary>
    /// The visible pictures of a thing that stand upright. A hidden mine has none. The list is used again for the next thing, because
    /// this runs for all of them whenever the mouse moves.
    /// </summary>
    List<SpriteView> PicturesOf(Building thing)
    {
        pictures.Clear();
        thing.Object.AddInChildren(pictures);
        pictures.RemoveAll(static view => view is not { IsLive: true, Tier: Tier.Standing or Tier.Top });
        return pictures;
    }
}
