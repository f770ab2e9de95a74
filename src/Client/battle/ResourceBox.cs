namespace Foothold.Client;

/// <summary>Loot that lies where a store stood.</summary>
public sealed partial class ResourceBox : Component
{
    public void Init(qz_battleresource.Stealable loot, Building from, int type) { }
    public void FindTarget() { }
}
