namespace Foothold.Client;

/// <summary>The three large stars above the result of a battle or replay.</summary>
static class ResultStars
{
    static readonly (float X, float Y, float Size, float Tilt)[] places = [(-210, -33, 189, 12), (0, 6, 225, 0), (210, -33, 189, -12)];

    /// <summary>Adds the stars. Returns the earned ones, each of which covers its empty place.</summary>
    public static SceneObject[] Put(Thing window)
    {
        var all = window.Group("Crown").AnchorAt(.5f, 1, 900, 276, 0, 228);
        var stars = Array.ConvertAll(
            places,
            place =>
            {
                var empty = all.Stars(0, 1, place.Size).AnchorAt(.5f, .5f, place.Size, place.Size, place.X, place.Y);
                empty.Object.LocalAngles = new(0, 0, place.Tilt);
                return empty.Stars(1, 1, place.Size).Fill().Object;
            }
        );
        // The middle one overlaps the other two
        stars[1].Parent!.Index = places.Length - 1;
        return stars;
    }
}
