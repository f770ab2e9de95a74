namespace Foothold.Workshop.Sound.Music;

/// <summary>A note of one part; times in beats, force from 0 to 1.</summary>
public sealed record Note(double Beat, double Length, int Key, double Force, bool Roll);
