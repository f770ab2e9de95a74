using SkiaSharp;

namespace Foothold.Client;

/// <summary>Fades an image from one colour to another, again and again.</summary>
public sealed class UI_SimpleImageColorLoop : Component
{
    public float duration = 0.6f;
    public float delay;
    public SKColor startColor = SKColors.White;
    public SKColor endColor = SKColors.White.WithAlpha(0);
    public Loop loopType;
    public Image imageRoot = null!;
    float t;
    double delayUntil;

    protected override void OnFrame()
    {
        if (Clock.RealTime < delayUntil)
            return;
        t += Clock.FrameTime / duration;
        imageRoot.Colour = startColor.Blend(endColor, Math.Min(t, 1));
        if (t < 1)
            return;
        t = 0;
        delayUntil = Clock.RealTime + delay;
        if (loopType == Loop.YoYo)
            startColor = endColor;
    }
}
