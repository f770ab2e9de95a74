namespace Foothold.Client;

/// <summary>Keeps whatever is heard of its object as loud as the player wants effects. A sound of its own never ends.</summary>
public sealed class Murmur : Component
{
    public Sound? sound;
    /// <summary>Beside the other sounds.</summary>
    public float volume = 1;
    SoundSource source = null!;

    protected override void OnStarted()
    {
        source = Object.Need<SoundSource>();
        OnFrame();
        if (sound is null) return;
        (source.Sound, source.Loops) = (sound, true);
        source.Play();
    }

    protected override void OnFrame() => source.Volume = volume * (SoundMng.inst.OrNone()?.effectVolume ?? 0);
}
