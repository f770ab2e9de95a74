namespace Foothold.Client;

/// <summary>Sliders for the levels of the mix itself, below what players choose in the settings.</summary>
public sealed class UI_AudioVolume : Component
{
    const float Silence = -80;
    const float Range = 100;

    /// <summary>In decibels, as the panel found them.</summary>
    public float musicLvl;
    public float sfxLvl;

    protected override void OnStarted()
    {
        musicLvl = World.Sounds.Music.Group.Decibels;
        sfxLvl = World.Sounds.Noises.Decibels;
    }

    /// <param name="level">From 0 to 1; 0.8 leaves the music as it is.</param>
    public void SetMusicLvl(float level) => World.Sounds.Music.Group.Decibels = level * Range + Silence;

    public void SetSfxLvl(float level) => World.Sounds.Noises.Decibels = level * Range + Silence;

    /// <summary>Of everything.</summary>
    public void volumeHalf(float level) => World.Sounds.Volume = level;
}
