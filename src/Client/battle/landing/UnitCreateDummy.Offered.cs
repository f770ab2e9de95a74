namespace Foothold.Client;

/// <summary>An empty landing craft.</summary>
public sealed class UnitCreateDummy : Component
{
    public void UnitDrop() { }

    public void DestroyParent() => Object.Destroy();

    public void DestroySelf() => Object.Destroy();
}
