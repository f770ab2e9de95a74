namespace Foothold.Client;

/// <summary>The sounds of the game by what they are for, as loud as the player wants them. It outlives all scenes.</summary>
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

    /// <summary>What sounds for long, kept ready to sound again.</summary>
    public static readonly Template AudioPrefab = new("Effect/Audio Prefab", root => root.Add<SoundSource>());

    /// <summary>The pieces by BgmType.</summary>
    static readonly string[] bgm = ["loginBgm", "villageBgm", "battleBgm", "selectBgm", "tutorialBgm"];

    /// <summary>The keys' sounds by BtnSoundType.</summary>
    static readonly string[] btn = ["btnOk", "btnNo", "btnWr", "btnDropAir", "btnDropLand", "btnChoose"];

    public static SoundMng? inst => World.The<SoundMng>();

    readonly Dictionary<Sound, LoopSoundObject> loopSoundList = [];
    readonly PoolManager loopSound = new();

    /// <summary>How loud the player wants noises, from 0 to 1.</summary>
    public float effectVolume;

    /// <summary>How loud he wants the music, from 0 to 1.</summary>
    public float bgmVolume;

    public SoundChannel effectSound => World.Sounds.Effects;
    public SoundChannel boomSound => World.Sounds.Explosions;
    public Music bgmSound => World.Sounds.Music;

    /// <summary>What goes on for a while.</summary>
    public SoundGroup moveGroup => World.Sounds.Engines;

    /// <summary>The piece that is heard or fades in.</summary>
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
        World.Interface.Tapped += Answer;
    }

    protected override void OnDestroyed() => World.Interface.Tapped -= Answer;

    /// <summary>Every button is heard. One with a sound of its own sees to it itself.</summary>
    void Answer(Control control)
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

    /// <summary>One sound by its name, as it is: "coin". Where nobody has made sound yet, there is none.</summary>
    public static void Play(string name)
    {
        if (inst.OrNone() is { } player)
            player.Effect(player.World.Sounds.Find(name), 0, 100);
    }

    /// <param name="boomType">Anything but 0 is an explosion.</param>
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

    /// <summary>Each sound goes on once at a time, however many ask for it; only who began it can end it.</summary>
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

    /// <summary>Goes on until the caller gives the object back.</summary>
    public SceneObject? ObjectLoopSound(Sound? clip)
    {
        if (clip is null || loopSound.PopObject() is not { } voice)
            return null;
        var source = voice.Need<SoundSource>();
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

    /// <summary>Ends everything that goes on, for a new field.</summary>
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

    /// <summary>Fades over to another piece.</summary>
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
