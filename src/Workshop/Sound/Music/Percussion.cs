using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Music;

/// <summary>Bars, bells and drums: anything that is struck.</summary>
public sealed record Percussion(string Name, int Lowest, double Level, double Place, Func<Strike, Wave> Make, bool HasPitch = true)
    : Instrument(Name, Lowest, Level, Place)
{
    public override bool HasPitch { get; } = HasPitch;

    public override Stereo Play(int key, double seconds, double force, int seed) => Make(new Strike(key, force, seed));
}
