namespace Foothold.Client;

/// <summary>What there is to win in a battle.</summary>
public sealed partial class qz_battleresource : Component
{
    public static Json? currentStageResource;
}
