/*
 * Runs the opening film once from start to end, driven by the lists of shots and cues. The
 * constructor builds the screen, title and curtain and starts loading the first paintings;
 * TryBegin is then called until they are ready, and Play moves the time on each frame until it
 * returns false. Play cuts to shots that are due and loaded, starts and stops sounds, and passes
 * the time to the screen. This class owns the paintings, which it loads one shot ahead in the
 * background, and End releases whatever is left.
 */
using SkiaSharp;

namespace Foothold.Client;

/// <summary>The film for new players: a harbour town, a landing at dawn, and a commander who leaves.</summary>
sealed partial class OpeningFilm : Film
{
    const float TitleAt = 54.2f;
    const float TitleFadeIn = 1.4f;
    const float FadeOutAt = 59.2f;
    const float Length = 61;
    const float TitleSize = 0.88f;

    readonly FilmScreen screen;
    readonly Layer title;
    readonly Tint curtain;
    /// <summary>
    /// A finished task can hold null instead of a painting.
    /// </summary>
    readonly Dictionary<string, BackgroundTask<ScenePaintings?>> paintings = [];
    readonly List<(float End, Voice Voice)> loops = [];
    float time;
    /// <summary>
    /// At -1 no shot is shown yet, so the first call of Play cuts to shot 0.
    /// </summary>
    int shot = -1;
    int cue;

    public OpeningFilm(SceneObject parent)
    {
        // Pictures aren't mirrored for languages that are written from right to left
        parent.GetOrAdd<Layer>().IsUpright = true;
        screen = parent.Put<FilmScreen>("Film");
        title = parent
            .Group("Title")
            .Fill(top: FilmScreen.BarHeight, bottom: FilmScreen.BarHeight)
            .Object.Add<Layer>(layer =>
            {
                layer.Alpha = 0;
                layer.Clips = true;
            });
        var name = Title.Put(title.Object, rays: false).Fill(top: 30);
        name.Pivot = new(0.5f, 1);
        name.Object.LocalScale = new(TitleSize);
        curtain = parent.Tint(SKColors.Transparent);
        // Load reaches World through the screen, so the screen must exist by now.
        Load(shots[0]);
    }

    World World => screen.World;

    void Load(FilmShot next)
    {
        var folder = Path.Combine(Game.Content, "paintings");
        foreach (var scene in (string?[])[next.Scene, next.Later])
            if (scene is not null && !paintings.ContainsKey(scene))
                paintings[scene] = World.BackgroundTasks.Begin(() => ScenePaintings.Open(folder, scene));
    }

    /// <summary>
    /// Load enters both scenes of a shot together, so Later is present whenever Scene is.
    /// </summary>
    bool IsLoaded(FilmShot next) =>
        paintings.TryGetValue(next.Scene, out var first) && first.IsDone && (next.Later is null || paintings[next.Later].IsDone);

    public override bool TryBegin()
    {
        if (!IsLoaded(shots[0]))
            return false;
        SoundMng.inst.OrNull()?.Bgm(World.Sounds.Find("openingBgm"), 100);
        IsRunning = true;
        return true;
    }

    public override bool Play(float seconds)
    {
        // Time runs on while a painting is loading, so the sounds stay on schedule. A shot that
        // appears late joins its camera path and dissolve partway through.
        time += seconds;
        // A painting may load slowly: the previous shot stays until it is ready
        while (shot + 1 < shots.Length && time >= shots[shot + 1].Begin && IsLoaded(shots[shot + 1]))
            CutToNext();
        PlaySounds();
        screen.Time = time;
        title.Alpha = Ease.OutQuad.At(Math.Clamp((time - TitleAt) / TitleFadeIn, 0, 1));
        // The curtain is half closed at 59.9 and fully black at 60.6, which leaves 0.4 seconds of
        // black. The music fades until 61.
        curtain.Colour = SKColors.Black.Fade((time - FadeOutAt) / (Length - 0.4f - FadeOutAt));
        if (time > FadeOutAt)
            World.Sounds.Music.Volume = (SoundMng.inst.OrNull()?.bgmVolume ?? 0) * Math.Clamp((Length - time) / (Length - FadeOutAt), 0, 1);
        return time < Length;
    }

    void CutToNext()
    {
        shot++;
        var next = shots[shot];
        // If a painting is null, the screen keeps the shot it has, while the count of shots still
        // moves on.
        if (paintings[next.Scene].Result is { } painted)
        {
            screen.Previous = screen.Current;
            screen.Current = (next, painted, next.Later is null ? null : paintings[next.Later].Result);
        }
        if (shot + 1 < shots.Length)
            Load(shots[shot + 1]);
        // Keeps the previous shot, which may still lie under a dissolve, the current one and the
        // next. The scene "islet" is used by two shots far apart, so it is released in between and
        // loaded again.
        var neighbours = shots[Math.Max(0, shot - 1)..Math.Min(shots.Length, shot + 2)];
        foreach (var (scene, old) in paintings.ToArray())
            if (!Array.Exists(neighbours, one => one.Scene == scene || one.Later == scene))
            {
                paintings.Remove(scene);
                old.Result?.Dispose();
            }
    }

    void PlaySounds()
    {
        // The index only moves forward, so the cues must be sorted by time. A long frame starts
        // all the cues it passed, and a missing sound is skipped for good.
        for (; cue < cues.Length && time >= cues[cue].Time; cue++)
        {
            var (_, name, volume, end) = cues[cue];
            if (World.Sounds.Find(name) is not { } sound || SoundMng.inst.OrNull() is not { } player)
                continue;
            if (end > 0)
                loops.Add((end, World.Sounds.Loop(sound, player.effectVolume * volume / 100)));
            else
                player.Effect(sound, 0, volume);
        }
        // Going backwards keeps the remaining indices valid after a removal.
        for (var i = loops.Count - 1; i >= 0; i--)
            if (time >= loops[i].End)
            {
                loops[i].Voice.Stop();
                loops.RemoveAt(i);
            }
    }

    public override void End()
    {
        foreach (var (_, voice) in loops)
            voice.Stop();
        loops.Clear();
        // The screen must let go of the paintings before they are disposed.
        screen.Current = null;
        screen.Previous = null;
        foreach (var one in paintings.Values)
            World.BackgroundTasks.Begin(() => Close(one));
        paintings.Clear();
        SoundMng.inst.OrNull()?.StopBgm();
    }

    /// <summary>Releases a painting. If it is still being loaded, waits for it first.</summary>
    static bool Close(BackgroundTask<ScenePaintings?> one)
    {
        one.Result?.Dispose();
        return true;
    }
}
