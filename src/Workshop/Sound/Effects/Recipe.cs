using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>How a studio makes one sound. What is heard often has several variants.</summary>
public sealed record Recipe<T>(string Name, Kind Kind, Func<T, Stereo> Make, int Variants = 1, bool Loops = false)
    where T : Studio;
