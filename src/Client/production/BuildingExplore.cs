namespace Foothold.Client;

/// <summary>The dock that freighters leave from.</summary>
public sealed partial class BuildingExplore : Component
{
    public void Init() { }
    public void RemoveCargoShip() { }
}
