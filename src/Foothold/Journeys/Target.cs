namespace Foothold.Journeys;

/// <summary>A place on the screen that a finger can go to; none while it isn't seen.</summary>
sealed record Target(string Name, Func<Play, Spot?> Find);
