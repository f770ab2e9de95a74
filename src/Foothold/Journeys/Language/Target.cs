namespace Foothold.Journeys;

/// <summary>Something on the screen that a finger can touch; null while it isn't visible.</summary>
/// <param name="Approach">Brings it into view, if it can be off the screen.</param>
/// <param name="Known">The alternatives, in case the name was misspelt.</param>
sealed record Target(string Name, Func<Play, Spot?> Find, Action<Play>? Approach = null, Func<Play, IEnumerable<string>>? Known = null)
{
    public string Missing(Play play) =>
        Known is null ? ScreenSearch.Missing(play, Name) : $"{Name} isn't there. There are {string.Join(", ", Known(play).Distinct())}.";
}
