using Foothold.Client.Talvo;

namespace Foothold.Client;

/// <summary>A film for scenes without a canvas of their own.</summary>
public sealed class qz_videoplayer_v2 : Component
{
    public delegate void OnVideoComplete();

    VideoPlayer? vPlayer;

    public void PlayVideo(string file, OnVideoComplete? onVideoEnd, bool isSkippable)
    {
        vPlayer = VideoPlayer.Template.Make<VideoPlayer>();
        vPlayer.PlayVideo(file, End, isSkippable);

        void End()
        {
            onVideoEnd?.Invoke();
            Object.Destroy();
        }
    }

    public void SkipVideo() => vPlayer.OrNull()?.SkipVideo();
}
