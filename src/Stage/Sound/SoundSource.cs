namespace Foothold.Stage;

/// <summary>
/// Lets its object play sounds: one continuous sound, and any number of others on top of it. When disabled, it falls silent.
/// </summary>
public sealed class SoundSource : Component
{
    Voice? voice;

    public Sound? Sound { get; set; }

    /// <summary>The volume of everything from this source; changes apply at once.</summary>
    public float Volume { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Whether the sound is heard from the object's position, instead of from everywhere.</summary>
    public bool IsPositional { get; set; }

    /// <summary>The volume control for this source; by default that of the effects.</summary>
    public SoundGroup? Group { get; set; }

    public bool IsPlaying => World.Sounds.Voices.Any(voice => voice.Source == this);

    /// <summary>Plays its own sound from the start.</summary>
    public void Play()
    {
        voice?.Stop();
        voice = Sound is null ? null : Start(Sound, 1, Loops);
    }

    public void PlayOnce(Sound? sound, float volume = 1)
    {
        if (sound is not null)
            Start(sound, volume, loops: false);
    }

    public void Stop() => World.Sounds.Stop(this);

    protected override void OnDisabled() => Stop();

    Voice Start(Sound sound, float volume, bool loops) =>
        World.Sounds.Start(sound, Group ?? World.Sounds.Effects.Group, volume, loops, this);
}
