namespace Foothold.Journeys;

/// <summary>What a journey expected, and what there was instead.</summary>
sealed class JourneyFailure(string line) : Exception(line);
