namespace Foothold.Client;

/// <summary>Lets effects of the interface run in real time while the game is slowed down or sped up.</summary>
public sealed class qz_particleRuntimeModifier : Component
{
    public List<Particles> particleList = [];

    protected override void OnFrame()
    {
        // Nothing is fast enough for a time that stands still
        if (Clock.Scale <= 0)
            return;
        foreach (var particles in particleList)
            particles.Pace = 1 / Clock.Scale;
    }

    public void OffAll() => Run(Off());

    IEnumerator<Wait> Off()
    {
        yield return Wait.EndOfFrame;
        foreach (var particles in particleList)
            particles.PlaysByItself = false;
    }
}
