namespace Foothold.Client;

/// <summary>Lets effects of the interface run in real time while the game is slowed down, sped up or stopped.</summary>
public sealed partial class qz_particleRuntimeModifier : Component
{
    public List<Particles> particleList = [];

    protected override void OnFrame()
    {
        foreach (var particles in particleList)
            particles.Pace = 1 / Clock.Scale;
    }
}
