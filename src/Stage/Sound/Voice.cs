namespace Foothold.Stage;

/// <summary>One sound that is being played. Who keeps it can change its volume and stop it.</summary>
public sealed class Voice
{
    public required Sound Sound { get; init; }
    public required SoundFile File { get; init; }
    public required SoundGroup Group { get; init; }
    public float Volume { get; set; } = 1;
    public bool Loops { get; init; }
    public bool IsPlaying { get; internal set; } = true;

    internal SoundSource? Source { get; init; }

    /// <summary>When it is over, in seconds of sound.</summary>
    internal double End { get; init; }

    /// <summary>What it sounds like; none without speakers.</summary>
    internal Chore<Recording?>? Recording { get; init; }

    /// <summary>What the speakers play of it, once the recording is read.</summary>
    internal Track? Track { get; set; }

    public void Stop()
    {
        IsPlaying = false;
        Track?.Stop();
    }
}
