namespace Foothold.Client;

/// <summary>Keeps a positional sound at the player's effects volume. A sound of its own loops for ever.</summary>
public sealed class SoundCtr : Component
{
    /// <summary>The tag by which the settings find all of them.</summary>
    public const string Tag = "3DSound";

    public Sound? sound;

    /// <summary>Its volume relative to other sounds, from 0 to 1.</summary>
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
