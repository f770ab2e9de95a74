namespace Foothold.Journeys;

/// <summary>A place on the screen that a finger can go to; none while it isn't seen.</summary>
/// <param name="Approach">Brings it into the picture, for what can lie outside.</param>
sealed record Target(string Name, Func<Play, Spot?> Find, Action<Play>? Approach = null);
