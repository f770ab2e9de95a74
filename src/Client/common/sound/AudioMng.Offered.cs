namespace Foothold.Client;

/// <summary>Sounds that come from a place in the world. A few voices take turns; the newest sound gets the oldest voice.</summary>
public sealed class AudioMng : Component
{
    /// <summary>Seconds of game time in which a sound isn't repeated.</summary>
    const double Pause = 0.02;

    public static readonly Template AudioPrefab = new("Effect/3D Audio", root => root.Add<SoundSource>());
    static readonly string[] names =
    [
        "Audio/FX/Fire/fire_1",
        "Audio/FX/Fire/explotion_02",
        "Audio/FX/Fire/shoot_m1_001",
        "Audio/shoot_browning_02",
    ];
    static AudioMng? instance;

    readonly PoolManager mp = new();
    qz_bundlemanager? bm;
    Sound? playClip;
    double playTime;

    public Sound?[] ac = [];

    public static AudioMng Instance => instance.OrNone() ?? new SceneObject("AudioManager").Add<AudioMng>();

    protected override void OnCreated()
    {
        instance = this;
        bm = qz_bundlemanager.Instance;
        mp.InitPool(
            AudioPrefab,
            bm is null ? 1
                : bm.use3DSound ? 3
                : 5,
            Object,
            true
        );
        ac = [.. names.Select(name => World.Sounds.Find(name))];
        Object.Persist();
    }

    /// <param name="volume">In percent.</param>
    public void PlaySd(Sound? clip, float x, float y, float z, float volume)
    {
        if (clip is null || clip == playClip && Clock.Time - playTime <= Pause)
            return;
        playClip = clip;
        playTime = Clock.Time;
        if (mp.PopObject() is not { } voice)
            return;
        var source = voice.Need<SoundSource>();
        source.IsPositional = bm.Exists() && bm.use3DSound;
        if (source.IsPositional)
            voice.Position = new(x, y, z);
        source.PlayOnce(clip, volume / 100);
    }

    /// <summary>For sounds that bring a voice of their own: it plays them itself.</summary>
    public void SoundPlay(Sound? clip, SoundSource source, bool isLoop) { }

    /// <summary>Gives a voice back once it is silent.</summary>
    public IEnumerator<Wait> PlayCr(SceneObject audio)
    {
        while (audio.Need<SoundSource>().IsPlaying)
            yield return Wait.Seconds(0.05);
        mp.PushObject(audio);
    }
}
