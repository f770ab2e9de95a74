namespace Foothold.Stage;

/// <summary>A sound being played. Keep it to change the volume or to stop it.</summary>
public sealed class Voice
{
    public required Sound Sound { get; init; }
    public required SoundFile File { get; init; }
    public required SoundGroup Group { get; init; }
    public float Volume { get; set; } = 1;
    public bool Loops { get; init; }
    public bool IsPlaying { get; internal set; } = true;

    internal SoundSource? Source { get; init; }

    /// <summary>When the sound will be over, in seconds of playback.</summary>
    internal double End { get; init; }

    /// <summary>The audio data; null without speakers.</summary>
    internal BackgroundTask<Recording?>? Recording { get; init; }

    /// <summary>The sound's track in the mixer, once the recording has been loaded.</summary>
    internal Track? Track { get; set; }

    public void Stop()
    {
        IsPlaying = false;
        Track?.Stop();
    }
}
