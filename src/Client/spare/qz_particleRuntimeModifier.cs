namespace Foothold.Client;

/// <summary>Lets effects of the interface run in real time while the game is slowed down, sped up or stands still.</summary>
public sealed class qz_particleRuntimeModifier : Component
{
    public List<Particles> particleList = [];

    protected override void OnFrame()
    {
        foreach (var particles in particleList) particles.Pace = 1 / Clock.Scale;
    }

    public void OffAll() => Run(Off());

    IEnumerator<Wait> Off()
    {
        yield return Wait.EndOfFrame;
        foreach (var particles in particleList) particles.PlaysByItself = false;
    }
}
