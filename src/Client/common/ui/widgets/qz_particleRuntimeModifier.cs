namespace Foothold.Client;

/// <summary>Lets the interface's effects run in real time while the game is slowed down, sped up or paused.</summary>
public sealed partial class qz_particleRuntimeModifier : Component
{
    public List<Particles> particleList = [];

    protected override void OnFrame()
    {
        foreach (var particles in particleList)
            particles.Pace = 1 / Clock.Scale;
    }
}
