namespace Foothold.Client;

/// <summary>Somebody who has fallen, or a wreck that burns. After a while the ground has it back.</summary>
public sealed class Fallen : Component
{
    const double Seconds = 14, FadeSeconds = 2;

    public SpriteClip? fall;

    public void Lie(int heading)
    {
        var body = Object.Need<SpriteView>();
        body.Heading = heading;
        if (fall is not null) Get<ClipPlayer>()?.Play(fall);
        World.Tweens.Colour(body).To(SkiaSharp.SKColors.White.WithAlpha(0), FadeSeconds).After(Seconds - FadeSeconds);
        Object.DestroyAfter(Seconds);
    }
}
