namespace Foothold.Client;

/// <summary>An effect that is destroyed once the last of it has faded.</summary>
public sealed class DeadFx : Component
{
    public Particles? rootParticle;

    protected override void OnFrame()
    {
        if (rootParticle is { IsAlive: false })
            Object.Destroy();
    }
}
