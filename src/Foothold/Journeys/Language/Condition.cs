namespace Foothold.Journeys;

/// <summary>A question about the running game. Instead describes what is there if the answer is no.</summary>
sealed record Condition(Func<Play, bool> Holds, Func<Play, string> Instead);
