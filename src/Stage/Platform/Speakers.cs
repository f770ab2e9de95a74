using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>
/// The system's default output. It switches when headphones are plugged in, and comes back after the system's sound server has
/// restarted.
/// </summary>
public sealed unsafe class Speakers : ISpeakers
{
    /// <summary>The time between two checks whether there still is an output.</summary>
    static readonly TimeSpan interval = TimeSpan.FromSeconds(2);

    /// <summary>How long the sound server may take to close the output.</summary>
    static readonly TimeSpan closingTime = TimeSpan.FromSeconds(1);

    readonly float[] pairs = new float[4096];
    readonly Lock turn = new();

    /// <summary>Null while the machine has no output.</summary>
    SDL_AudioStream* stream;
    GCHandle self;

    /// <summary>The driver of the first output that was found. From then on, no other is used.</summary>
    string? driver;
    Action<Span<float>>? fill;
    Timer? timer;

    /// <summary>Whether the output has requested samples since the last check.</summary>
    volatile bool isPlaying;

    Speakers() { }

    /// <summary>Opens the output. If the machine has none, nothing is heard until one appears.</summary>
    public static Speakers Open()
    {
        var speakers = new Speakers();
        if (!speakers.TryConnect())
            Log.Info($"No sound output: {SDL_GetError()}");
        return speakers;
    }

    /// <summary>Lists the drivers to try. On Linux, the last of them writes its own lines to stderr if there is no sound card.</summary>
    static void ListDrivers()
    {
        const string cards = "/dev/snd";
        // Some sandboxes forbid a look inside
        var readable = new EnumerationOptions { IgnoreInaccessible = true };
        var hasCard = Directory.Exists(cards) && Directory.EnumerateFileSystemEntries(cards, "controlC*", readable).Any();
        if (hasCard || !OperatingSystem.IsLinux())
            SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        else
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio");
    }

    bool TryConnect()
    {
        if (driver is null)
            ListDrivers();
        var sound = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = Recording.Rate,
        };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &sound, null, 0);
        if (stream is null)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        else if (driver is null)
        {
            // While the sound server restarts, another driver could take the sound card away from it
            driver = SDL_GetCurrentAudioDriver();
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver);
        }
        return stream is not null;
    }

    void Disconnect()
    {
        // This waits for any callback still running
        SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    public void Begin(Action<Span<float>> fill)
    {
        this.fill = fill;
        self = GCHandle.Alloc(this);
        if (stream is not null)
            Play();
        timer = new(_ => Check(), null, interval, Timeout.InfiniteTimeSpan);
    }

    void Play()
    {
        SDL_SetAudioStreamGetCallback(stream, &Feed, GCHandle.ToIntPtr(self));
        SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Looks for a new output if the old one is gone. This may take a while, so the game doesn't wait for it.</summary>
    void Check()
    {
        lock (turn)
        {
            if (timer is null)
                return;
            // Some sound servers disappear with their devices, others just stop requesting samples
            if (stream is not null && !(isPlaying && HasDevice()))
            {
                Log.Info("The sound output is gone. The game looks for another one.");
                Disconnect();
            }
            if (stream is null)
            {
                SkipSilence();
                if (TryConnect())
                    Play();
            }
            isPlaying = false;
            timer.Change(interval, Timeout.InfiniteTimeSpan);
        }
    }

    static bool HasDevice()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    /// <summary>Takes the samples that nobody can hear. Otherwise all sounds since then would be played at once.</summary>
    void SkipSilence()
    {
        for (var left = interval.TotalSeconds * Recording.Rate * 2; left > 0; left -= pairs.Length)
            fill!(pairs);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint speakers, SDL_AudioStream* stream, int more, int all) =>
        ((Speakers)GCHandle.FromIntPtr(speakers).Target!).Feed(more / sizeof(float));

    void Feed(int wanted)
    {
        isPlaying = true;
        for (; wanted > 0; wanted -= pairs.Length)
        {
            var part = pairs.AsSpan(0, Math.Min(wanted, pairs.Length));
            fill!(part);
            fixed (float* samples = part)
                SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
        }
    }

    /// <summary>Closes the output. If the sound server doesn't answer, the game ends without it.</summary>
    public void Dispose() => Task.Run(Close).Wait(closingTime);

    void Close()
    {
        lock (turn)
        {
            timer?.Dispose();
            timer = null;
            if (stream is not null)
                Disconnect();
            if (self.IsAllocated)
                self.Free();
        }
    }
}
