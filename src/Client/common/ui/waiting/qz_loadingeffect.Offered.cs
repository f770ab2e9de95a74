namespace Foothold.Client;

/// <summary>Burns an image away: its glowing edge grows first, then the holes do.</summary>
public sealed class qz_loadingeffect : Component
{
    public delegate void dataComplete();

    public float startIntensity;
    public float endItensity = 1;
    public float lifetimeIntensity = 1;
    public float delayIntensity = 1;
    float timestackIntensity;
    public float startEdgeRange;
    public float endEdgeRange = 0.15f;
    public float lifetimeEdgeRange = 1;
    public float delayEdgeRange;
    float timestackEdgeRange;

    /// <summary>How many of the two values haven't reached their end.</summary>
    int progressCount = 2;
    bool isBurning;
    dataComplete? callBack;

    /// <summary>Shows the image as it was before it burnt, and resets the delays: only the holes start late.</summary>
    public void Init(dataComplete callBack)
    {
        (timestackIntensity, timestackEdgeRange) = (0, 0);
        (delayIntensity, delayEdgeRange) = (1, 0);
        progressCount = 2;
        var image = Object.Require<Image>();
        image.Enabled = true;
        image.Dissolve = new() { Intensity = startIntensity, Edge = startEdgeRange };
        callBack();
    }

    public void StartEffect(dataComplete callback)
    {
        callBack = callback;
        isBurning = true;
    }

    protected override void OnFrame()
    {
        if (!isBurning)
            return;
        var image = Object.Require<Image>();
        image.Dissolve ??= new();
        if (Advance(ref delayIntensity, ref timestackIntensity, lifetimeIntensity) is { } holes)
            image.Dissolve.Intensity = float.Lerp(startIntensity, endItensity, holes);
        if (Advance(ref delayEdgeRange, ref timestackEdgeRange, lifetimeEdgeRange) is { } edge)
            image.Dissolve.Edge = float.Lerp(startEdgeRange, endEdgeRange, edge);
        if (progressCount > 0)
            return;
        isBurning = false;
        image.Enabled = false;
        callBack!();
    }

    /// <summary>Returns how far a value has changed, from 0 to 1. Null if it doesn't change in this frame.</summary>
    float? Advance(ref float delay, ref float elapsed, float lifetime)
    {
        if (delay > 0)
        {
            delay -= Clock.FrameTime;
            return null;
        }
        if (elapsed > lifetime)
            return null;
        elapsed += Clock.FrameTime;
        if (elapsed <= lifetime)
            return GetExp(elapsed / lifetime);
        progressCount--;
        return 1;
    }

    /// <summary>The easing: the edge and the holes grow slowly at first.</summary>
    public float GetExp(float inp) => inp * inp;
}
