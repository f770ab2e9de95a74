namespace Foothold.Client;

/// <summary>The arrow that bobs above a button or place to press, even while the game is paused.</summary>
public sealed partial class qz_arrowmove : Component
{
    const float BobSeconds = 0.5f;
    const float FrameSeconds = 0.016f;

    public Box arrow = null!;

    /// <summary>How high the arrow bobs.</summary>
    public float upperMagnitude = 10;

    /// <summary>How far above its target the arrow is.</summary>
    public float offsetY;
    float initpos;
    float timestack;

    protected override void OnStarted() => initpos = arrow.Position.Y;

    protected override void OnFrame()
    {
        // In slow motion the arrow keeps its normal speed
        timestack += Clock.Scale < 1 ? FrameSeconds : Clock.FrameTime;
        if (timestack >= BobSeconds)
            timestack = 0;
        arrow.Position = arrow.Position with { Y = initpos + offsetY + upperMagnitude * MathF.Cos(timestack * MathF.PI) };
    }
}
