namespace Foothold.Client;

/// <summary>A sound that belongs to the place and never ends, as loud as the player wants effects.</summary>
public sealed class Murmur : Component
{
    public Sound? sound;
    /// <summary>Beside the other sounds.</summary>
    public float volume = 0.5f;
    SoundSource source = null!;

    protected override void OnStarted()
    {
        source = Object.GetOrAdd<SoundSource>();
        (source.Sound, source.Loops) = (sound, true);
        OnFrame();
        source.Play();
    }

    protected override void OnFrame() => source.Volume = volume * (SoundMng.inst.OrNone()?.effectVolume ?? 0);
}
