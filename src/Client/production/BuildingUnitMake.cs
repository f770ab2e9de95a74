namespace Foothold.Client;

/// <summary>A building that keeps units and trains new ones.</summary>
public sealed partial class BuildingUnitMake : Component
{
    /// <summary>Units that could be trained right now.</summary>
    public int availableCount;

    public void MakeUnitStart(int unitId, int count, int cashType, int cost, Action? done) { }
    public void CtnUnitMaking() { }
    public void CashCompleteMaking() { }
    public void ActionCancel() { }
    public void SetYardUnits(bool isMine) { }
    public void Export(Json village) { }
}
