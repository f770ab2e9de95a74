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

    public float startIntensity;
    public float endItensity = 1;
    public float lifetimeIntensity = 1;
    public float delayIntensity = 1;
    public float startEdgeRange;
    public float endEdgeRange = 0.15f;
    public float lifetimeEdgeRange = 1;

    /// <summary>Shows the image as it was before it burnt.</summary>
    public void Init(dataComplete callBack)
    {
        var image = Object.Require<Image>();
        World.Tweens.Stop(image);
        image.Enabled = true;
        image.Dissolve = new() { Intensity = startIntensity, Edge = startEdgeRange };
        callBack();
    }

    public void StartEffect(dataComplete callback)
    {
        var image = Object.Require<Image>();
        image.Dissolve ??= new() { Intensity = startIntensity, Edge = startEdgeRange };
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

    /// <summary>The easing: the edge and the holes grow slowly at first.</summary>
    public float GetExp(float inp) => inp * inp;
}
