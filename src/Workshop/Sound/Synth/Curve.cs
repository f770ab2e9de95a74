namespace Foothold.Workshop.Sound.Synth;

/// <summary>A value over time (in seconds): a level, a pitch or the cutoff of a filter.</summary>
public delegate double Curve(double time);
