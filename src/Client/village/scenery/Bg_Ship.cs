namespace Foothold.Client;

/// <summary>The sounds of a ship leaving and coming home.</summary>
public sealed class Bg_Ship : Component
{
    public SoundSource? shipAudio;
    public Sound? takeoffSnd;
    public Sound? readySnd;
    public float effVol = 0.5f;

    protected override void OnCreated() => shipAudio = Get<SoundSource>();

    public void Takeoff() => Sound(takeoffSnd);

    public void Landing() => Sound(takeoffSnd);

    public void Ready()
    {
        Log.Debug("ready snd");
        if (readySnd is null)
        {
            Log.Debug("Attempted to play missing audio clip by name Ready SND");
            return;
        }
        if (shipAudio is null)
            return;
        shipAudio.Sound = readySnd;
        shipAudio.Loops = true;
        shipAudio.Play();
        shipAudio.PlayOnce(readySnd, effVol);
    }

    void Sound(Sound? sound)
    {
        if (sound is null)
        {
            Log.Debug("Attempted to play missing audio clip by name");
            return;
        }
        if (shipAudio is { Loops: true })
        {
            shipAudio.Loops = false;
            shipAudio.Stop();
        }
        shipAudio?.PlayOnce(sound, effVol);
    }
}
