namespace Foothold.Stage;

/// <summary>Plays one piece of music at a time. The next one waits until the last has faded out.</summary>
public sealed class Music
{
    /// <summary>The duration of a fade, in seconds of game time.</summary>
    const float FadeTime = 2;

    readonly Sounds sounds;
    readonly Clock clock;
    Sound? next;
    Voice? voice;
    float wanted;
    float fade;

    internal Music(Sounds sounds, Clock clock)
    {
        this.sounds = sounds;
        this.clock = clock;
    }

    public SoundGroup Group { get; } = new();

    /// <summary>The piece that is playing, or will be.</summary>
    public Sound? Piece { get; private set; }

    /// <summary>The current volume. A new value applies at once, and a running fade continues towards it.</summary>
    public float Volume
    {
        get => voice?.Volume ?? 0;
        set
        {
            wanted = value;
            if (voice is not null)
                voice.Volume = fade * value;
        }
    }

    /// <summary>Fades out the current piece and fades in this one. If it is already playing, it just continues.</summary>
    public void Play(Sound? piece, float volume = 1)
    {
        if (piece is null || piece == Piece)
            return;
        Piece = piece;
        next = piece;
        wanted = volume;
    }

    /// <summary>Stops the music at once.</summary>
    public void Stop()
    {
        voice?.Stop();
        voice = null;
        Piece = null;
        next = null;
        fade = 0;
    }

    internal void Step()
    {
        var step = clock.FrameTime / FadeTime;
        if (next is null)
        {
            if (fade >= 1)
                return;
            fade = Math.Min(1, fade + step);
        }
        else if ((fade -= step) <= 0 || voice is null)
        {
            voice?.Stop();
            voice = sounds.Loop(next, 0, Group);
            next = null;
            fade = 0;
        }
        if (voice is not null)
            voice.Volume = fade * wanted;
    }
}
