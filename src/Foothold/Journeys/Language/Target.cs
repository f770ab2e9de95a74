namespace Foothold.Journeys;

/// <summary>A place on the screen that a finger can go to; none while it isn't seen.</summary>
/// <param name="Approach">Brings it into the picture, for what can lie outside.</param>
/// <param name="Known">What there is in its place, for whoever misspelt it.</param>
sealed record Target(string Name, Func<Play, Spot?> Find, Action<Play>? Approach = null, Func<Play, IEnumerable<string>>? Known = null)
{
    public string Missing(Play play) =>
        Known is null ? Sights.Missing(play, Name) : $"{Name} isn't there. There are {string.Join(", ", Known(play).Distinct())}.";
}
