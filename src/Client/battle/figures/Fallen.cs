namespace Foothold.Client;

/// <summary>A fallen soldier, or a burning wreck. After a while it sinks into the ground.</summary>
public sealed class Fallen : Component
{
    const double VisibleSeconds = 14;
    const double FadeSeconds = 2;

    public SpriteClip? fall;

    public void Lie(int heading)
    {
        var body = Object.Require<SpriteView>();
        body.Heading = heading;
        if (fall is not null && Get<ClipPlayer>() is { } player)
        {
            // A blast throws everyone in a slightly different direction; those still standing are drawn above those on the ground
            body.Heading = heading + World.CosmeticDice.Between(-2, 3) & 15;
            player.Speed = World.CosmeticDice.Between(0.6f, 1.2f);
            player.Play(fall);
            CallAfter(fall.Seconds / player.Speed, () => body.Tier = Tier.Ground);
        }
        World.Tweens.Colour(body).To(SkiaSharp.SKColors.White.WithAlpha(0), FadeSeconds).After(VisibleSeconds - FadeSeconds);
        Object.DestroyAfter(VisibleSeconds);
    }
}
