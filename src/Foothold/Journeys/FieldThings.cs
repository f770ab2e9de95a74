using System.Globalization;
using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Things on the field, by their name in the tables or by number, and how a player can reach them.</summary>
static class FieldThings
{
    const int Drags = 12;
    const float MinPush = 0.01f;

    /// <summary>The area free of interface elements, as fractions of the picture.</summary>
    static readonly Area clear = new(0.24f, 0.28f, 0.5f, 0.5f);

    /// <summary>Where a finger tries to touch a building: its first cell, then its walls and roof.</summary>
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

    /// <summary>Finds a building by name. If several match, it is the one being placed, or else the oldest.</summary>
    public static Building? Find(Play play, string name) =>
        play.World.All<Building>().Where(building => Fits(building, name)).MinBy(building => building.uniqueId);

    public static Json? Record(Play play, string name) =>
        Find(play, name) is { } building ? building.infoJson ?? building.treeOnlyData : null;

    static bool Fits(Building building, string name) =>
        building.uniqueId.ToString(CultureInfo.InvariantCulture) == name
        || ScreenSearch.Fits($"bld_{name}", building.specBldInfo?.name ?? "")
        || ScreenSearch.Fits($"ship_{name}", building.specShipInfo?.name ?? "");

    static Spot Touchable(Play play, Building building)
    {
        var camera = VillageCamera.instance!;
        var middle = (building.boundMin + building.boundMax) / 2;
        var spots = heights
            .SelectMany(height => (Vector3[])[new(0, height, 0), new(middle.X, height, middle.Y)])
            .Select(direction => camera.villViewCamera.ToScreen(building.Object.Position + direction))
            .ToArray();
        var free = spots
            .Where(spot => play.World.Interface.At(spot) is null && camera.PickObject(spot) == building.Object)
            .Select(spot => (Vector2?)spot)
            .FirstOrDefault();
        var front = free is null ? camera.PickObject(spots[0]) : null;
        return new(
            free ?? spots[0],
            building.Object,
            front is null || front == building.Object ? null : $"{front.Path} is in front of it."
        );
    }

    /// <summary>Drags the map with a finger until a place is in the free part of the screen.</summary>
    public static void Show(Play play, Vector3 position)
    {
        var camera = VillageCamera.instance!;
        var size = play.World.ScreenSize;
        play.Until(
            new(
                _ => camera is { controllable: true, animateTimeStack: <= 0, forceCamMoving: false },
                _ => "The camera is still on its way."
            ),
            Drags
        );
        for (var drag = 0; drag < Drags; drag++)
        {
            var at = camera.villViewCamera.ToScreen(position) / size;
            if (clear.Contains(at))
                return;
            var direction = Vector2.Clamp(clear.Middle - at, new(-0.4f), new(0.4f)) * size;
            if (FreeStart(play, direction) is not { } start)
                return;
            play.Drag(start, start + direction);
            // The map ends here
            if (Vector2.Distance(camera.villViewCamera.ToScreen(position) / size, at) < MinPush)
                return;
        }
    }

    /// <summary>
    /// Finds a place from which a finger can drag the map: not on a button, and not on the selection, which would be dragged
    /// along.
    /// </summary>
    static Vector2? FreeStart(Play play, Vector2 direction)
    {
        var size = play.World.ScreenSize;
        for (var x = 0.1f; x < 1; x += 0.1f)
        for (var y = 0.1f; y < 1; y += 0.1f)
        {
            var start = new Vector2(x, y) * size;
            var end = start + direction;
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
