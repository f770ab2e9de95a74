namespace Foothold.Client;

/// <summary>Small movements of a picture beside its frames: breathing, bobbing, the kick of a gun.</summary>
public sealed partial class qz_additionalmovement : Component
{
    public void QueueAttack() { }
}
