namespace Foothold.Journeys;

/// <summary>What a journey expected, and what it found instead.</summary>
sealed class JourneyException(string line) : Exception(line);
