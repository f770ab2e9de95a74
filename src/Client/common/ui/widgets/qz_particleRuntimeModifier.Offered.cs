namespace Foothold.Client;

public sealed partial class qz_particleRuntimeModifier
{
    /// <summary>Stops the effects from playing again whenever they are shown.</summary>
    public void OffAll()
    {
        foreach (var particles in particleList)
            particles.PlaysByItself = false;
    }
}
