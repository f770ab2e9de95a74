namespace Foothold.Client;

/// <summary>Somebody who has fallen, or a wreck that burns. After a while the ground has it back.</summary>
public sealed class Fallen : Component
{
    const double Seconds = 14;
    const double FadeSeconds = 2;

    public SpriteClip? fall;

    public void Lie(int heading)
    {
        var body = Object.Need<SpriteView>();
        body.Heading = heading;
        if (fall is not null && Get<ClipPlayer>() is { } player)
        {
            // A blast throws nobody down like his neighbour, and who still stands is seen above those who lie
            body.Heading = heading + World.Effects.Between(-2, 3) & 15;
            player.Speed = World.Effects.Between(0.6f, 1.2f);
            player.Play(fall);
            CallAfter(fall.Seconds / player.Speed, () => body.Tier = Tier.Ground);
        }
        World.Tweens.Colour(body).To(SkiaSharp.SKColors.White.WithAlpha(0), FadeSeconds).After(Seconds - FadeSeconds);
        Object.DestroyAfter(Seconds);
    }
}
