namespace Foothold.Client;

/// <summary>A building that keeps units and trains new ones.</summary>
public sealed partial class BuildingUnitMake : Component
{
    /// <summary>Units that could be trained right now.</summary>
    public int availableCount;

    /// <summary>Who stands in its yard.</summary>
    public readonly List<SceneObject> yardUnits = [];

    Building Home => Object.Need<Building>();

    public void MakeUnitStart(int specId, int unitCount, int trainTimePerUnit, double endTime, int[]? cost) { }
    public void SetUnderMaking(bool state) => Home.underUnitMaking = state;
    public void SetUnit(int unitSpecId, int amount, bool doSave) => Home.infoJson!["holding_units"] = amount;
    public void ShowMenu() => Home.ShowMenu();
    public void CtnUnitMaking() { }
    public void CashCompleteMaking() { }
    public void ActionCancel() { }
    public void Export(Json village) { }

    public void RemoveYardUnits()
    {
        foreach (var one in yardUnits) one.OrNone()?.Destroy();
        yardUnits.Clear();
    }
}
