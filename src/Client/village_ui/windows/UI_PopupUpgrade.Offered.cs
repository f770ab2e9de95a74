namespace Foothold.Client;

public sealed partial class UI_PopupUpgrade
{
    public enum PopupType
    {
        BuildingUpgrade,
    }

    public PopupType popupType => PopupType.BuildingUpgrade;

    /// <param name="target">Null for the selected building.</param>
    public void UpgradeBuilding(Building? target)
    {
        if ((target ?? Building.selectedBuilding.OrNull()?.Get<Building>()) is { } selected)
            Upgrade(selected);
        else
            Log.Error("ERROR! 선택된 건물없음");
    }

    /// <summary>Shows that the shipyard has begun to build a ship. If it was already building one, the window closes.</summary>
    public void ShipMake()
    {
        var yard = building!.Object.GetOrAdd<BuildingShipMake>();
        if (yard.GetUnderShipMaking())
        {
            Close();
            return;
        }
        yard.SetUnderShipMaking(true);
        yard.CheckUnderShipMaking();
        yard.ShowMenu();
    }
}
