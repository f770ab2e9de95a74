namespace Foothold.Workshop.Art.Effects;

/// Every effect of the game.
public static class Library
{
    public static IEnumerable<Recipe> All() => [.. Blasts.All(), .. Fires.All(), .. Clouds.All(), .. Shots.All(), .. Waters.All(), .. Marks.All()];

    public static Flipbook Make(string name) => All().First(recipe => recipe.Name == name).Make();
}
