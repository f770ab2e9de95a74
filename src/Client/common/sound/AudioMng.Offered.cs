namespace Foothold.Client;

/// <summary>
/// Plays sounds at a place in the world, for scenes. A few voices take turns; a new sound takes over the oldest one.
/// </summary>
public sealed class AudioMng : Component
{
    /// <summary>The seconds of game time during which a sound isn't repeated.</summary>
    const double MinRepeatSeconds = 0.02;

    static readonly string[] names =
    [
        "Audio/FX/Fire/fire_1",
        "Audio/FX/Fire/explotion_02",
        "Audio/FX/Fire/shoot_m1_001",
        "Audio/shoot_browning_02",
    ];

    readonly PoolManager mp = new();
    Sound? playClip;
    double playTime;

    public Sound?[] ac = [];

    public static AudioMng Instance => World.Current.All<AudioMng>().FirstOrDefault() ?? new SceneObject("AudioManager").Add<AudioMng>();

    static int Voices =>
        qz_bundlemanager.Instance switch
        {
            null => 1,
            { use3DSound: true } => 3,
            _ => 5,
        };

    protected override void OnCreated()
    {
        Object.Persist();
        mp.InitPool(SoundMng.AudioPrefab, Voices, Object, recycle: true);
        ac = [.. names.Select(name => World.Sounds.Find(name))];
    }

    /// <param name="volume">In percent.</param>
    public void PlaySd(Sound? clip, float x, float y, float z, float volume)
    {
        if (clip == playClip && Clock.Time - playTime <= MinRepeatSeconds || mp.PopObject() is not { } voice)
            return;
        playClip = clip;
        playTime = Clock.Time;
        voice.Position = new(x, y, z);
        var source = voice.Require<SoundSource>();
        source.IsPositional = qz_bundlemanager.Instance is { use3DSound: true };
        source.PlayOnce(clip, volume / 100);
    }

    /// <summary>Does nothing: a sound that comes with its own source is played by that.</summary>
    public void SoundPlay(Sound? clip, SoundSource source, bool isLoop) { }

    /// <summary>Releases a voice once it is silent.</summary>
    public IEnumerator<Wait> PlayCr(SceneObject audio)
    {
        yield return Wait.Until(() => !audio.Require<SoundSource>().IsPlaying);
        mp.PushObject(audio);
    }
}
