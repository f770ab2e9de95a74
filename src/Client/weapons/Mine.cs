namespace Foothold.Client;

/// <summary>Hidden until somebody steps on it.</summary>
public sealed partial class Mine : Component
{
    public bool isView;

    public void Init(SpecBuilding.Info row, int level) { }
    public void StopCheckCollider() { }
}
