namespace Foothold.Client;

/// <summary>Keeps a positional sound at the player's effects volume. If it is given a sound, it loops that for ever.</summary>
public sealed class SoundCtr : Component
{
    /// <summary>The tag by which the settings find all positional sounds.</summary>
    public const string Tag = "3DSound";

    public Sound? sound;

    /// <summary>The sound's volume relative to others, from 0 to 1.</summary>
    public float volume = 1;
    SoundSource? audioS;
    TFUtil.OptionData? soundData;

    protected override void OnCreated()
    {
        Object.Tag = Tag;
        soundData = TFUtil.GetOptionData();
        audioS = Get<SoundSource>();
    }

    protected override void OnStarted()
    {
        SetSoundVolume(soundData!.effectSoundOption);
        if (sound is null || audioS is null)
            return;
        audioS.Sound = sound;
        audioS.Loops = true;
        audioS.Play();
    }

    public void SetSoundVolume(float v)
    {
        if (soundData is not null && audioS is not null)
            audioS.Volume = volume * v;
    }
}
