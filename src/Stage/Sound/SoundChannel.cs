namespace Foothold.Stage;

/// <summary>
/// Sounds that are played once, wherever they come from. A file that would repeat itself at once is left out, so that a salvo
/// doesn't grow into one loud crack, and so is what would be one too many. Both are counted in game time.
/// </summary>
public sealed class SoundChannel
{
    public const int MostVoices = 20;

    /// <summary>Seconds in which a file isn't repeated. A step may fall a little short of its length.</summary>
    const double Pause = 0.1 + 1e-6;

    readonly Sounds sounds;
    readonly Clock clock;
    readonly List<double> ends = new(MostVoices);
    SoundFile? last;
    double lastTime;

    internal SoundChannel(Sounds sounds, Clock clock, SoundGroup group)
    {
        this.sounds = sounds;
        this.clock = clock;
        Group = group;
    }

    public SoundGroup Group { get; }

    /// <summary>Whether it is heard. Nothing to play is no fault: not everything makes a sound.</summary>
    public bool Play(Sound? sound, float volume = 1)
    {
        if (sound is null)
            return false;
        var now = clock.Time;
        var file = sounds.Pick(sound);
        if (file == last && now - lastTime <= Pause)
            return false;
        last = file;
        lastTime = now;
        for (var i = ends.Count - 1; i >= 0; i--)
            if (ends[i] <= now)
                ends.RemoveAt(i);
        if (ends.Count == MostVoices)
            return false;
        sounds.Start(sound, Group, volume, file: file);
        ends.Add(now + file.Seconds);
        return true;
    }

    /// <summary>Counts anew; what is heard goes on.</summary>
    public void Reset() => ends.Clear();
}
