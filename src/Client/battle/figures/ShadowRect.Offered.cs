namespace Foothold.Client;

/// <summary>Gives a unit another shadow, which turns with its body.</summary>
public sealed class ShadowRect : Component
{
    public SpriteSet? shadows;

    protected override void OnCreated() => Object.Require<SpriteView>().Shadow = shadows;
}
