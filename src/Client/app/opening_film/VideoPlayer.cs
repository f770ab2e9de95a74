using System.Globalization;

namespace Foothold.Client.Talvo;

/// <summary>A film over the whole screen, with subtitles and a way to skip it.</summary>
public sealed class VideoPlayer : Component, ILeavable
{
    public delegate void VideoStopCallback();

    public record struct Subtitle(string subtitleTag, float eventStartTime, float eventEndTime);

    const int Lines = 20;
    const float SkippableAfter = 4;
    const float MaxWaitSeconds = 5;

    public static readonly Template Template = new("UI_2/Videoplayer", root => root.OnCanvas(Screens.Popups).Add<VideoPlayer>().Build());

    Label m_captiontext = null!;
    SceneObject m_skipButton = null!;
    MoviePlayer m_mediaPlayer = null!;
    VideoStopCallback? OnVideoStop;
    float m_timeStack;
    float m_subtitleTimestack;
    float waited;
    bool m_videoStarted;
    List<Subtitle> m_subtitleList = [];
    int m_currentSubtitleIndex;

    void Build()
    {
        this.Tint(Theme.SlateDeep);
        m_mediaPlayer = this.Put<MoviePlayer>("Movie");
        m_captiontext = this.Text("", Theme.OnField(Theme.Heading, Weight.Bold), Align.Center, Wrap.Words).AtBottom(6, 114, 240, 240);
        m_skipButton = this.Button(Lang.Get("ui_btn_skip"), Theme.Steel, SkipVideo).AnchorAt(1, 1, 210, 78, -24, -24).Object;
        m_skipButton.Active = false;
    }

    /// <param name="stopCallback">Called once, when the film has ended, was skipped or can't be shown.</param>
    /// <param name="isSkippable">Ignored: every film can be skipped.</param>
    public void PlayVideo(string file, VideoStopCallback stopCallback, bool isSkippable)
    {
        m_subtitleList = [.. Enumerable.Range(1, Lines).Select(i => Read(Lang.Get($"ui_movie_opening_Scene_{i}")))];
        OnVideoStop = stopCallback;
        m_mediaPlayer.Ready += () => m_videoStarted = true;
        m_mediaPlayer.Ended += SkipVideo;
        if ((World.Find("Canvas") ?? UI_Manager.inst.OrNull()?.popup) is { } root)
            Object.SetParent(root, keepWorldPlace: false);
        if (!m_mediaPlayer.Load(file))
        {
            Log.Warning($"There is no film {file}");
            SkipVideo();
        }
    }

    static Subtitle Read(string text)
    {
        var parts = text.Split('$');
        if (parts.Length != 3)
            return default;
        var line = parts[0];
        var start = Seconds(parts[1], "starttime");
        var end = Seconds(parts[2], "endtime");
        return new(line, start, end);

        float Seconds(string part, string which)
        {
            if (float.TryParse(part.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds))
                return seconds;
            Log.Warning($"wrong {which} timeformat at : {text}");
            line = "";
            return 0;
        }
    }

    protected override void OnFrame()
    {
        if (!m_videoStarted)
        {
            // Give up on a film that never starts
            waited += Clock.RealFrameTime;
            if (waited > MaxWaitSeconds)
                SkipVideo();
            return;
        }
        m_timeStack += Clock.FrameTime;
        m_subtitleTimestack += Clock.FrameTime;
        ShowSubtitle();
        if (m_timeStack > SkippableAfter)
            m_skipButton.Active = true;
    }

    void ShowSubtitle()
    {
        if (m_currentSubtitleIndex >= m_subtitleList.Count)
        {
            m_captiontext.Text = "";
            return;
        }
        var line = m_subtitleList[m_currentSubtitleIndex];
        if (m_subtitleTimestack >= line.eventEndTime)
        {
            m_captiontext.Text = "";
            m_currentSubtitleIndex++;
        }
        else if (m_subtitleTimestack >= line.eventStartTime)
            TFUtil.SetUiText(m_captiontext, line.subtitleTag ?? "");
    }

    void ILeavable.Leave() => SkipVideo();

    public void SkipVideo()
    {
        m_mediaPlayer.Stop();
        var stopped = OnVideoStop;
        OnVideoStop = null;
        Object.Destroy();
        stopped?.Invoke();
    }
}
