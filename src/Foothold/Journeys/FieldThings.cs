using System.Globalization;
using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>What stands on the field, by the name that tables have for it or by its number, and how a player gets at it.</summary>
static class FieldThings
{
    const int Drags = 12;
    const float LeastPush = 0.01f;

    /// <summary>Where nothing of the interface lies, as parts of the picture.</summary>
    static readonly Area clear = new(0.24f, 0.28f, 0.5f, 0.5f);

    /// <summary>Where a finger tries to touch a building: its first cell, then its walls and its roof.</summary>
    static readonly float[] heights = [0, 0.5f, 1, 1.6f];

    public static Target Of(string name) =>
        new(
            $"building {name}",
            play => Find(play, name) is { } building ? Touchable(play, building) : null,
            play =>
            {
                if (Find(play, name) is { } building)
                    Show(play, building.Object.Position);
            }
        );

    /// <summary>The first of several that are alike: one whose place is being picked, or the oldest.</summary>
    public static Building? Find(Play play, string name) =>
        play.World.All<Building>().Where(building => Fits(building, name)).MinBy(building => building.uniqueId);

    public static Json? Record(Play play, string name) =>
        Find(play, name) is { } building ? building.infoJson ?? building.treeOnlyData : null;

    static bool Fits(Building building, string name) =>
        building.uniqueId.ToString(CultureInfo.InvariantCulture) == name
        || Sights.Fits($"bld_{name}", building.specBldInfo?.name ?? "")
        || Sights.Fits($"ship_{name}", building.specShipInfo?.name ?? "");

    static Spot Touchable(Play play, Building building)
    {
        var camera = VillageCamera.instance!;
        var middle = (building.boundMin + building.boundMax) / 2;
        var spots = heights
            .SelectMany(height => (Vector3[])[new(0, height, 0), new(middle.X, height, middle.Y)])
            .Select(way => camera.villViewCamera.ToScreen(building.Object.Position + way))
            .ToArray();
        var free = spots
            .Where(spot => play.World.Interface.At(spot) is null && camera.PickObject(spot) == building.Object)
            .Select(spot => (Vector2?)spot)
            .FirstOrDefault();
        var front = free is null ? camera.PickObject(spots[0]) : null;
        return new(
            free ?? spots[0],
            building.Object,
            front is null || front == building.Object ? null : $"{front.Path} stands in front of it."
        );
    }

    /// <summary>Pushes the map with a finger until the place lies where a player would look at it.</summary>
    public static void Show(Play play, Vector3 place)
    {
        var camera = VillageCamera.instance!;
        var size = play.World.ScreenSize;
        play.Until(new(_ => camera is { controllable: true, animateTimeStack: <= 0 }, _ => "The camera is still on its way."), Drags);
        for (var drag = 0; drag < Drags; drag++)
        {
            var at = camera.villViewCamera.ToScreen(place) / size;
            if (clear.Contains(at))
                return;
            var way = Vector2.Clamp(clear.Middle - at, new(-0.4f), new(0.4f)) * size;
            if (FreeStart(play, way) is not { } start)
                return;
            play.Drag(start, start + way);
            // The map ends here
            if (Vector2.Distance(camera.villViewCamera.ToScreen(place) / size, at) < LeastPush)
                return;
        }
    }

    /// <summary>A place from which a finger can push the map: not on a key, and not on what is selected, which would come along.</summary>
    static Vector2? FreeStart(Play play, Vector2 way)
    {
        var size = play.World.ScreenSize;
        for (var x = 0.1f; x < 1; x += 0.1f)
        for (var y = 0.1f; y < 1; y += 0.1f)
        {
            var start = new Vector2(x, y) * size;
            var end = start + way;
            if (
                new Area(0, 0, size.X, size.Y).Contains(end)
                && play.World.Interface.At(start) is null
                && VillageCamera.instance!.PickObject(start) is null
            )
                return start;
        }
        return null;
    }
}
