namespace Foothold.Client;

/// <summary>A building that constructs ships.</summary>
public sealed partial class BuildingShipMake : Component
{
    const int Docked = 0;

    Building Building => Object.Require<Building>();
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    /// <summary>Follows the order in the building's record, if there is one.</summary>
    public void CheckUnderShipMaking()
    {
        if (Building.infoJson!.ActionState == ActState.Ship)
            Work.Follow(ActState.Ship, CompleteShipMakingTime, ForceCompleteShipMake);
    }

    public void MakeShip(int specId, double endTime) => CheckUnderShipMaking();

    /// <summary>Asks the server to complete the ship.</summary>
    public void CompleteShipMakingTime(UserData.dataComplete? answered = null) =>
        UserData.instance!.ShipCompletion(Building, Docked, 0, answered);

    /// <summary>Announces the finished ship, and shows it in its berth if it has one.</summary>
    public void ForceCompleteShipMake()
    {
        SetUnderShipMaking(false);
        Work.Finish(id => UI_VillageMenu.ShowToast(Lang.Get("Toast_ShipComplete", Lang.Get(SpecShip.GetSpec(id).name))));
        if (Building.isSelected)
            ShowMenu();
        TFGrid.instance!.SetShipPosition();
    }

    public void CancelShipMake()
    {
        SetUnderShipMaking(false);
        Work.Clear();
    }

    public void SetUnderShipMaking(bool state) => Building.underShipMaking = state;

    public void ShowMenu() => Building.ShowMenu();
}
