namespace Foothold.Client;

/// <summary>Pictures and sounds for the first battle.</summary>
public sealed class ArtTuto : Component
{
    const float Volume = 0.7f;

    public Particles? punchEff;
    public Particles? hotEff;
    public Sound? bombWater;
    public Sound? airPlane;
    public Sound? machineGun;
    public SoundSource? tutoAudio;

    protected override void OnStarted() => tutoAudio = Get<SoundSource>();

    public void dustOn() => punchEff?.Play();

    public void waterPlay() => tutoAudio?.PlayOnce(bombWater, Volume);

    public void airPlay() => tutoAudio?.PlayOnce(airPlane, Volume);

    public void GunPlay() => tutoAudio?.PlayOnce(machineGun, Volume);

    public void GunStop() => tutoAudio?.Stop();
}
