namespace Foothold.Stage;

/// <summary>
/// Everything audible. Without speakers nothing is played and no file is read, but sounds still start, last and end as usual,
/// and can be queried.
/// </summary>
public sealed class Sounds
{
    const int MaxRemembered = 1000;

    readonly World world;
    readonly List<Voice> voices = [];
    readonly Queue<PlayedSound> played = new(MaxRemembered);
    SoundBook? book;
    Mixer? mixer;
    Camera? camera;
    double now;

    internal Sounds(World world)
    {
        this.world = world;
        Effects = new(this, world.Clock, new(Noises));
        Explosions = new(this, world.Clock, new(Noises));
        Engines = new(Noises);
        Music = new(this, world.Clock);
    }

    /// <summary>The overall volume.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>The volume control for everything except music.</summary>
    public SoundGroup Noises { get; } = new();

    /// <summary>The volume control for continuous sounds, such as vehicles and guns that keep firing.</summary>
    public SoundGroup Engines { get; }

    public SoundChannel Effects { get; }
    public SoundChannel Explosions { get; }
    public Music Music { get; }

    /// <summary>The sounds that are currently playing.</summary>
    public IEnumerable<Voice> Voices => voices.Where(static voice => voice.IsPlaying);

    /// <summary>The most recently started sounds, the latest at the end.</summary>
    public IEnumerable<PlayedSound> Played => played;

    /// <summary>Loads the sounds of a folder of finished content.</summary>
    public void Open(string folder, ISpeakers? speakers = null)
    {
        book = new(folder);
        if (speakers is null)
            return;
        mixer = new();
        speakers.Begin(mixer.Fill);
    }

    /// <summary>All sounds of the content, by their own names.</summary>
    public IEnumerable<Sound> All => book?.All ?? [];

    /// <summary>
    /// The sound for the first of these names that exists: start with the specific one, then name alternatives.
    /// </summary>
    public Sound? Find(params ReadOnlySpan<string> names)
    {
        var sound = FindAny(names);
        if (sound is null && book is not null)
            Log.Error($"No sound is called {string.Join(" or ", names)}.");
        return sound;
    }

    /// <summary>The sound for the first of these names that exists, for things that may also be silent.</summary>
    public Sound? FindAny(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            if (book?.Find(name) is { } sound)
                return sound;
        return null;
    }

    /// <summary>Plays over and over until the returned voice is stopped.</summary>
    public Voice Loop(Sound sound, float volume = 1, SoundGroup? group = null) => Start(sound, group ?? Engines, volume, loops: true);

    internal SoundFile Pick(Sound sound) => sound.Pick(world.CosmeticDice);

    /// <param name="file">Which of the sound's files; by default a random one.</param>
    internal Voice Start(
        Sound sound,
        SoundGroup group,
        float volume,
        bool loops = false,
        SoundSource? source = null,
        SoundFile? file = null
    )
    {
        file ??= Pick(sound);
        if (played.Count == MaxRemembered)
            played.Dequeue();
        played.Enqueue(new(sound.Name, file.Name, world.Clock.Time));
        var voice = new Voice
        {
            Sound = sound,
            File = file,
            Group = group,
            Volume = volume,
            Loops = loops,
            Source = source,
            End = loops ? double.PositiveInfinity : now + file.Seconds,
            Recording = mixer is null ? null : file.Load(world.BackgroundTasks),
        };
        voices.Add(voice);
        return voice;
    }

    internal void Stop(SoundSource source)
    {
        foreach (var voice in voices)
            if (voice.Source == source)
                voice.Stop();
    }

    internal void Pause(bool pause)
    {
        if (mixer is not null)
            mixer.IsQuiet = pause;
    }

    /// <summary>Sounds play in real time, whatever the game's time scale. They pause when there are no frames.</summary>
    internal void Step()
    {
        now += world.Clock.RealFrameTime;
        Music.Step();
        // While it is muted, the mixer plays nothing: it would catch up with everything at once
        if (mixer is not null && !world.IsPaused)
            Send(mixer);
        foreach (var voice in voices)
            if (voice.End <= now && voice.Recording is not { IsDone: false })
                voice.IsPlaying = false;
        voices.RemoveAll(static voice => !voice.IsPlaying);
    }

    void Send(Mixer mixer)
    {
        Listener? listener = null;
        foreach (var voice in voices)
        {
            if (!voice.IsPlaying)
                continue;
            var (left, right) = (1f, 1f);
            if (voice.Source is { IsPositional: true } source)
            {
                listener ??= Listen();
                (left, right) = listener?.Locate(source.Object.Position) ?? (1, 1);
            }
            var level = Volume * voice.Group.Level * voice.Volume * (voice.Source?.Volume ?? 1);
            if (voice.Track is { } playing)
                playing.SetLevels(level * left, level * right);
            else if (voice.Recording is { IsDone: true, Result: { } recording })
            {
                voice.Track = new(recording, voice.Loops);
                voice.Track.SetLevels(level * left, level * right);
                mixer.Add(voice.Track);
            }
        }
    }

    Listener? Listen()
    {
        if (camera is not { IsLive: true })
            camera = world.All<Camera>().FirstOrDefault();
        return camera is null ? null : new(camera);
    }
}
