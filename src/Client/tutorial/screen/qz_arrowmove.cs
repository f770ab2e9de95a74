namespace Foothold.Client;

/// <summary>An arrow that bobs over what is to be touched, even while the game stands still.</summary>
public sealed partial class qz_arrowmove : Component
{
    const float Beat = 0.5f;
    const float FrozenStep = 0.016f;

    public Box arrow = null!;

    /// <summary>How high it jumps.</summary>
    public float upperMagnitude = 10;

    /// <summary>How far over its place it hangs.</summary>
    public float offsetY;
    float initpos;
    float timestack;

    protected override void OnStarted() => initpos = arrow.Position.Y;

    protected override void OnFrame()
    {
        // In slow motion the arrow keeps its usual pace
        timestack += Clock.Scale < 1 ? FrozenStep : Clock.FrameTime;
        if (timestack >= Beat)
            timestack = 0;
        arrow.Position = arrow.Position with { Y = initpos + offsetY + upperMagnitude * MathF.Cos(timestack * MathF.PI) };
    }
}
