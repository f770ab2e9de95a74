namespace Foothold.Journeys;

/// <summary>Something that can be asked of a running game. Instead says what is seen while it isn't so.</summary>
sealed record Condition(Func<Play, bool> Holds, Func<Play, string> Instead);
