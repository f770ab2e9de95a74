namespace Foothold.Client;

/// <summary>A film without subtitles, on whatever carries it. It goes with its film.</summary>
public sealed class qz_videoplayer_v2 : Component
{
    public delegate void OnVideoComplete();

    const double SkippableAfter = 4;
    const double LooksEvery = 1;

    public OnVideoComplete? onVideoEnd;
    public MoviePlayer? vPlayer;
    public SceneObject? skipButton;
    public bool isSkippable;

    protected override void OnCreated()
    {
        vPlayer = Get<MoviePlayer>();
        if (vPlayer is null)
            Log.Error("VideoPlayer 콤포넌트가 없음");
    }

    public void PlayVideo(string file, OnVideoComplete? onVideoEnd, bool isSkippable)
    {
        this.onVideoEnd = onVideoEnd;
        this.isSkippable = isSkippable;
        if (vPlayer?.Load(file) != true)
            Log.Warning($"There is no film {file}");
        Run(Watch());
    }

    IEnumerator<Wait> Watch()
    {
        yield return Wait.RealSeconds(SkippableAfter);
        if (isSkippable && skipButton.Exists())
            skipButton.Active = true;
        while (vPlayer is { IsStopped: false })
            yield return Wait.RealSeconds(LooksEvery);
        SkipVideo();
    }

    public void SkipVideo()
    {
        vPlayer?.Stop();
        Object.Destroy();
        onVideoEnd?.Invoke();
    }
}
