namespace Foothold.Client;

/// <summary>An arrow that bobs over what is to be touched, even while the game stands still.</summary>
public sealed class qz_arrowmove : Component
{
    const float Beat = 0.5f;
    const float FrozenStep = 0.016f;

    public Box arrow = null!;
    public SceneObject? particle;
    public float upperMagnitude = 10;
    public float offsetY;
    float initpos;
    float timestack;

    protected override void OnStarted() => initpos = arrow.Position.Y;

    protected override void OnFrame()
    {
        timestack += Clock.Scale > 0 ? Clock.FrameTime : FrozenStep;
        if (timestack >= Beat)
            timestack = 0;
        arrow.Position = arrow.Position with { Y = initpos + offsetY + upperMagnitude * MathF.Cos(timestack * MathF.PI) };
        if (particle is not null)
            particle.Position = Object.Position;
    }
}
