namespace Foothold.Client;

/// <summary>Burns an image away: its glowing edge grows first, then the holes do.</summary>
public sealed class qz_loadingeffect : Component
{
    public delegate void dataComplete();

    static readonly Animated<Image, float> holes = new(
        image => image.Dissolve!.Intensity,
        (image, part) => image.Dissolve!.Intensity = part
    );
    static readonly Animated<Image, float> edge = new(image => image.Dissolve!.Edge, (image, width) => image.Dissolve!.Edge = width);

    public float endItensity = 1;
    public float lifetimeIntensity = 1;
    public float delayIntensity = 1;
    public float endEdgeRange = 0.15f;
    public float lifetimeEdgeRange = 1;

    public void StartEffect(dataComplete callback)
    {
        var image = Object.Require<Image>();
        image.Dissolve = new() { Edge = 0 };
        World.Tweens.Of(image, edge).To(endEdgeRange, lifetimeEdgeRange, Ease.InQuad);
        World
            .Tweens.Of(image, holes)
            .To(endItensity, lifetimeIntensity, Ease.InQuad)
            .After(delayIntensity)
            .Then(() =>
            {
                image.Enabled = false;
                callback();
            });
    }
}
