namespace Foothold.Client;

public sealed partial class qz_particleRuntimeModifier
{
    /// <summary>They have played once, and don't restart whenever they are shown.</summary>
    public void OffAll()
    {
        foreach (var particles in particleList)
            particles.PlaysByItself = false;
    }
}
