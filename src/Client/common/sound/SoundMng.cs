namespace Foothold.Client;

/// <summary>Plays the game's sounds by purpose, at the player's volume. It survives every scene.</summary>
public sealed partial class SoundMng : Component
{
    public enum BgmType
    {
        Login,
        Village,
        Battle,
        Select,
        Tutorial,
    }

    public enum BtnSoundType
    {
        Ok,
        No,
        Warn,
        DropAir,
        DropLand,
        Choose,
    }

    /// <summary>The source of a continuous sound. Sources are kept ready for reuse.</summary>
    public static readonly Template AudioPrefab = new("Effect/Audio Prefab", root => root.Add<SoundSource>());

    /// <summary>The music by BgmType.</summary>
    static readonly string[] bgm = ["loginBgm", "villageBgm", "battleBgm", "selectBgm", "tutorialBgm"];

    /// <summary>The button sounds by BtnSoundType.</summary>
    static readonly string[] btn = ["btnOk", "btnNo", "btnWr", "btnDropAir", "btnDropLand", "btnChoose"];

    public static SoundMng? inst => World.The<SoundMng>();

    readonly Dictionary<Sound, LoopSoundObject> loopSoundList = [];
    readonly PoolManager loopSound = new();

    /// <summary>The player's volume for effects, from 0 to 1.</summary>
    public float effectVolume;

    /// <summary>The player's volume for music, from 0 to 1.</summary>
    public float bgmVolume;

    public SoundChannel effectSound => World.Sounds.Effects;
    public SoundChannel boomSound => World.Sounds.Explosions;
    public Music bgmSound => World.Sounds.Music;

    /// <summary>The group of continuous sounds, such as engines.</summary>
    public SoundGroup moveGroup => World.Sounds.Engines;

    /// <summary>The music that is playing or fading in.</summary>
    public Sound? nextBgm => bgmSound.Piece;

    /// <summary>The paintings that cover a change of scene.</summary>
    public string[] bg_image = [.. Enumerable.Range(1, 6).Select(i => $"loading-{i}")];

    readonly record struct LoopSoundObject(SceneObject unit, SceneObject poolObject);

    protected override void OnStarted()
    {
        Object.Persist();
        var options = TFUtil.GetOptionData();
        effectVolume = options.effectSoundOption;
        bgmVolume = options.bgmSoundOption;
        loopSound.InitPool(AudioPrefab, 1, new("PoolObject", Object), false);
        World.Interface.Tapped += PlayButtonSound;
    }

    protected override void OnDestroyed() => World.Interface.Tapped -= PlayButtonSound;

    /// <summary>Plays the sound of a button that was tapped, unless the button has one of its own.</summary>
    void PlayButtonSound(Control control)
    {
        if (control is Button && control.Get<BtnSoundCtr>() is null)
            BtnSound(
                control switch
                {
                    Toggle => BtnSoundType.Choose,
                    { Object.Name: "Close" } => BtnSoundType.No,
                    _ => BtnSoundType.Ok,
                }
            );
    }

    /// <summary>Plays a sound by its exact name: "coin". Does nothing before the sound system exists.</summary>
    public static void Play(string name)
    {
        if (inst.OrNull() is { } player)
            player.Effect(player.World.Sounds.Find(name), 0, 100);
    }

    /// <param name="boomType">Any value but 0 means an explosion.</param>
    /// <param name="volume">In percent of what the player wants.</param>
    public void Effect(Sound? clip, int boomType, float volume) =>
        (boomType == 0 ? effectSound : boomSound).Play(clip, effectVolume * volume / 100);

    public void BtnSound(BtnSoundType type)
    {
        if ((uint)type < btn.Length)
            Effect(World.Sounds.Find(btn[(int)type]), 0, 100);
    }

    public void SkillEffect(int id) => Effect(SkillSound(id), 0, 100);

    Sound? SkillSound(int id) => World.Sounds.FindAny($"skill.{id}");

    /// <summary>
    /// Starts a continuous sound. Each loops only once at a time, however many objects ask for it, and only the object that
    /// started it can stop it.
    /// </summary>
    public bool LoopSound(Sound? clip, SceneObject unit)
    {
        if (clip is null || loopSoundList.ContainsKey(clip) || ObjectLoopSound(clip) is not { } voice)
            return false;
        loopSoundList.Add(clip, new(unit, voice));
        return true;
    }

    public void StopLoopSound(Sound? clip, SceneObject unit)
    {
        if (clip is null || !loopSoundList.TryGetValue(clip, out var loop) || loop.unit != unit)
            return;
        loopSoundList.Remove(clip);
        ObjectLoopSoundStop(loop.poolObject);
    }

    /// <summary>Starts a continuous sound, which plays until the caller returns the object.</summary>
    public SceneObject? ObjectLoopSound(Sound? clip)
    {
        if (clip is null || loopSound.PopObject() is not { } voice)
            return null;
        var source = voice.Require<SoundSource>();
        source.Sound = clip;
        source.Loops = true;
        source.Volume = effectVolume;
        source.Group = moveGroup;
        source.Play();
        return voice;
    }

    public SceneObject? TransPort(Sound? clip) => ObjectLoopSound(clip);

    public SceneObject? AirPlan(int id) => ObjectLoopSound(SkillSound(id));

    public void ObjectLoopSoundStop(SceneObject? voice) => loopSound.PushObject(voice);

    /// <summary>Stops all continuous sounds, for a new field.</summary>
    public void ResetSound()
    {
        loopSoundList.Clear();
        loopSound.ResetPool();
    }

    public void ResetSoundCount()
    {
        effectSound.Reset();
        boomSound.Reset();
    }

    /// <summary>Cross-fades to another piece.</summary>
    /// <param name="volume">In percent of what the player wants.</param>
    public void Bgm(Sound? clip, float volume) => bgmSound.Play(clip, bgmVolume * volume / 100);

    public void PlayBgm(BgmType type)
    {
        if ((uint)type < bgm.Length)
            Bgm(World.Sounds.Find(bgm[(int)type]), 100);
    }

    public void StopBgm() => bgmSound.Stop();

    public void SetBgmVolume(float v)
    {
        bgmVolume = v;
        bgmSound.Volume = v;
    }

    public void SetEffectVolume(float v) => effectVolume = v;
}
