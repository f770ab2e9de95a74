namespace Foothold.Workshop.Sound.Synth;

/// <summary>A value over time (seconds): a level, a pitch or the edge of a filter.</summary>
public delegate double Curve(double time);
