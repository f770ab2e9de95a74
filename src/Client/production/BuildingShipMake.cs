namespace Foothold.Client;

/// <summary>A building where ships are laid down.</summary>
public sealed partial class BuildingShipMake : Component
{
    public void CheckUnderShipMaking() { }
    public void ForceCompleteShipMake() { }
    public void CancelShipMake() { }
    public void Export(Json village) { }
}
