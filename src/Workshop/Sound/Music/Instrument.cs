using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Music;

/// <summary>Something that plays notes. Level in decibels and place (-1 left, 1 right) are its seat in the orchestra.</summary>
public abstract record Instrument(string Name, int Lowest, double Level, double Place)
{
    /// <summary>Notes in a full chord.</summary>
    public int Voices { get; init; } = 3;
    public virtual bool HasPitch => true;

    /// <summary>How many seconds early it has to start in order to be heard in time.</summary>
    public virtual double Lead => 0;

    public abstract Stereo Play(int key, double seconds, double force, int seed);
}
