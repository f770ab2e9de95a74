namespace Foothold.Client;

public sealed partial class qz_levelupScreenEffect
{
    /// <summary>Ends the announcement early.</summary>
    public void AnimEnd() => Object.Destroy();
}
