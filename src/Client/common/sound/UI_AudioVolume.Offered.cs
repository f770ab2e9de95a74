namespace Foothold.Client;

/// <summary>Sliders for the levels of the mix itself, underneath the player's own settings.</summary>
public sealed class UI_AudioVolume : Component
{
    const float Silence = -80;
    const float Range = 100;

    public Sounds masterMixer => World.Sounds;

    /// <summary>The volume of the music in decibels, as it was when the panel opened.</summary>
    public float musicLvl;
    public float sfxLvl;

    protected override void OnStarted()
    {
        musicLvl = masterMixer.Music.Group.Decibels;
        sfxLvl = masterMixer.Noises.Decibels;
    }

    /// <param name="level">From 0 to 1; 0.8 leaves the music as it is.</param>
    public void SetMusicLvl(float level) => masterMixer.Music.Group.Decibels = level * Range + Silence;

    public void SetSfxLvl(float level) => masterMixer.Noises.Decibels = level * Range + Silence;

    /// <summary>The overall volume.</summary>
    public void volumeHalf(float level) => masterMixer.Volume = level;
}
