using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>The system's default output. It switches when headphones are plugged in.</summary>
public sealed unsafe class Speakers : ISpeakers
{
    readonly SDL_AudioStream* stream;
    readonly float[] pairs = new float[4096];
    GCHandle self;
    Action<Span<float>>? fill;

    Speakers(SDL_AudioStream* stream) => this.stream = stream;

    /// <summary>Opens the output; null if the machine has none.</summary>
    public static Speakers? Open()
    {
        // Without a sound card, the last driver in the list writes its own lines to stderr
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd"))
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8);
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var sound = new SDL_AudioSpec
            {
                format = SDL_AUDIO_F32,
                channels = 2,
                freq = Recording.Rate,
            };
            var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &sound, null, 0);
            if (stream is not null)
                return new(stream);
        }
        Log.Info($"No sound output: {SDL_GetError()}");
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    public void Begin(Action<Span<float>> fill)
    {
        this.fill = fill;
        self = GCHandle.Alloc(this);
        SDL_SetAudioStreamGetCallback(stream, &Feed, GCHandle.ToIntPtr(self));
        SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint speakers, SDL_AudioStream* stream, int more, int all) =>
        ((Speakers)GCHandle.FromIntPtr(speakers).Target!).Feed(more / sizeof(float));

    void Feed(int wanted)
    {
        for (; wanted > 0; wanted -= pairs.Length)
        {
            var part = pairs.AsSpan(0, Math.Min(wanted, pairs.Length));
            fill!(part);
            fixed (float* samples = part)
                SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
        }
    }

    public void Dispose()
    {
        // This waits for any callback still running
        SDL_DestroyAudioStream(stream);
        if (self.IsAllocated)
            self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
