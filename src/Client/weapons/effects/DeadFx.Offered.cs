namespace Foothold.Client;

/// <summary>Destroys an effect once its last particle has faded.</summary>
public sealed class DeadFx : Component
{
    public Particles? rootParticle;

    protected override void OnFrame()
    {
        if (rootParticle is { IsAlive: false })
            Object.Destroy();
    }
}
