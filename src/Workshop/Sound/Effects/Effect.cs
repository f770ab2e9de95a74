using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>One sound of the game, and the studio that makes it; the same seed gives the same sound.</summary>
public sealed record Effect(string Name, Kind Kind, int Variants, bool Loops, string Studio, Func<int, Stereo> Make)
{
    public static IEnumerable<Effect> All =>
        [
            .. Interface.All,
            .. Village.All,
            .. Nature.All,
            .. Harbour.All,
            .. Troops.All,
            .. Engines.All,
            .. Guns.All,
            .. Blasts.All,
            .. Signals.All,
        ];

    public static IEnumerable<Effect> Of<T>(Func<int, T> studio, params Recipe<T>[] recipes)
        where T : Studio =>
        recipes.Select(recipe => new Effect(
            recipe.Name,
            recipe.Kind,
            recipe.Variants,
            recipe.Loops,
            typeof(T).Name,
            seed => recipe.Make(studio(seed))
        ));
}
