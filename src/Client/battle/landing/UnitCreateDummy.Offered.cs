namespace Foothold.Client;

/// <summary>A landing craft that nobody is in.</summary>
public sealed class UnitCreateDummy : Component
{
    public void UnitDrop() { }

    public void DestroyParent() => Object.Destroy();

    public void DestroySelf() => Object.Destroy();
}
