using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>How a studio makes one sound. Frequent ones have several variants.</summary>
public sealed record Recipe<T>(string Name, Kind Kind, Func<T, Stereo> Make, int Variants = 1, bool Loops = false)
    where T : Studio;
