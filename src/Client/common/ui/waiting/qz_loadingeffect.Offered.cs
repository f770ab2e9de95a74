namespace Foothold.Client;

/// <summary>Burns an image away: its glowing edge grows first, then the holes do.</summary>
public sealed class qz_loadingeffect : Component
{
    public delegate void dataComplete();

    public float startIntensity;
    public float endItensity = 1;
    public float lifetimeIntensity = 1;
    public float delayIntensity = 1;
    public float startEdgeRange;
    public float endEdgeRange = 0.15f;
    public float lifetimeEdgeRange = 1;
    public float delayEdgeRange;
    float timestackIntensity;
    float deltaIntensity;
    float timestackEdgeRange;
    float deltaEdgeRange;
    int progressCount = 2;
    bool destroyAtNextFrame = true;
    Dissolve? thismat;
    dataComplete? callBack;

    Image Picture => Object.Need<Image>();

    public void Init(dataComplete callBack)
    {
        thismat = Picture.Material as Dissolve;
        timestackIntensity = 0;
        timestackEdgeRange = 0;
        delayIntensity = 1;
        delayEdgeRange = 0;
        progressCount = 2;
        deltaIntensity = endItensity - startIntensity;
        deltaEdgeRange = endEdgeRange - startEdgeRange;
        if (thismat is not null)
        {
            thismat.Intensity = startIntensity;
            thismat.Edge = startEdgeRange;
        }
        Picture.Enabled = true;
        callBack();
    }

    public void StartEffect(dataComplete callback)
    {
        thismat ??= Picture.Material as Dissolve;
        callBack = callback;
        destroyAtNextFrame = false;
    }

    protected override void OnFrame()
    {
        if (destroyAtNextFrame || thismat is null)
            return;
        if (Step(ref delayIntensity, ref timestackIntensity, lifetimeIntensity) is { } holes)
            thismat.Intensity = startIntensity + holes * deltaIntensity;
        if (Step(ref delayEdgeRange, ref timestackEdgeRange, lifetimeEdgeRange) is { } edge)
            thismat.Edge = startEdgeRange + edge * deltaEdgeRange;
        if (progressCount > 0)
            return;
        destroyAtNextFrame = true;
        Picture.Enabled = false;
        callBack?.Invoke();
    }

    /// <summary>How much of a change is done; nothing while it waits, and after its end.</summary>
    float? Step(ref float delay, ref float elapsed, float lifetime)
    {
        if (delay > 0)
        {
            delay -= Clock.FrameTime;
            return null;
        }
        if (elapsed > lifetime)
            return null;
        elapsed += Clock.FrameTime;
        var part = GetExp(elapsed / lifetime);
        if (part > 1)
            progressCount--;
        return Math.Min(part, 1);
    }

    public static float GetExp(float inp) => inp * inp;
}
