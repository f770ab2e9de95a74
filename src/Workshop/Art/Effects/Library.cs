namespace Foothold.Workshop.Art.Effects;

/// <summary>Every effect of the game.</summary>
public static class Library
{
    public static IEnumerable<Recipe> All() =>
        [
            .. Blasts.All(),
            .. Fires.All(),
            .. Clouds.All(),
            .. Shots.All(),
            .. Waters.All(),
            .. Markers.All(),
            .. Conditions.All(),
            .. OrderMarkers.All(),
            .. EquipmentEffects.All(),
        ];
}
