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
            .. Marks.All(),
            .. Conditions.All(),
            .. Orders.All(),
            .. Kits.All(),
        ];
}
