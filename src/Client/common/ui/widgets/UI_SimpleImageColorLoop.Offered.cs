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

    protected override void OnEnabled() => Run(Fade());

    protected override void OnDisabled() => StopRoutines();

    IEnumerator<Wait> Fade()
    {
        while (true)
        {
            // Each round takes at least a frame, even if the image has been destroyed
            yield return Wait.Frame;
            imageRoot.Colour = startColor;
            yield return World.Tweens.Colour(imageRoot).Stop().To(endColor, duration, Ease.Linear);
            yield return Wait.RealSeconds(delay);
            if (loopType == Loop.YoYo)
                startColor = endColor;
        }
    }
}
