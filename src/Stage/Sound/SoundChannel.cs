namespace Foothold.Stage;

/// <summary>
/// Plays one-off sounds, wherever they come from. A file is skipped if it has only just been played, so that a salvo doesn't
/// become one loud crack, and so are sounds beyond the maximum number. Both limits use game time.
/// </summary>
public sealed class SoundChannel
{
    public const int MaxVoices = 20;

    /// <summary>
    /// For this many seconds a file isn't played again. The margin is for steps that are slightly shorter than usual.
    /// </summary>
    const double MinInterval = 0.1 + 1e-6;

    readonly Sounds sounds;
    readonly Clock clock;
    readonly List<double> ends = new(MaxVoices);
    SoundFile? last;
    double lastTime;

    internal SoundChannel(Sounds sounds, Clock clock, SoundGroup group)
    {
        this.sounds = sounds;
        this.clock = clock;
        Group = group;
    }

    public SoundGroup Group { get; }

    /// <summary>Plays a sound. Returns whether it was played. A missing sound isn't an error: not everything makes one.</summary>
    public bool Play(Sound? sound, float volume = 1)
    {
        if (sound is null)
            return false;
        var now = clock.Time;
        var file = sounds.Pick(sound);
        if (file == last && now - lastTime <= MinInterval)
            return false;
        last = file;
        lastTime = now;
        for (var i = ends.Count - 1; i >= 0; i--)
            if (ends[i] <= now)
                ends.RemoveAt(i);
        if (ends.Count == MaxVoices)
            return false;
        sounds.Start(sound, Group, volume, file: file);
        ends.Add(now + file.Seconds);
        return true;
    }

    /// <summary>Resets the count; sounds already playing continue.</summary>
    public void Reset() => ends.Clear();
}
