namespace Foothold.Client;

/// <summary>A building that upgrades units.</summary>
public sealed partial class BuildingResearch : Component
{
    Building Building => Object.Require<Building>();
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    /// <summary>The same component of the object that stands for the building now.</summary>
    internal BuildingResearch? Current => Building.Current?.Get<BuildingResearch>();

    public Json GetInfo() => Building.infoJson!;

    public void ShowMenu() => Building.ShowMenu();

    /// <summary>Follows the order in the building's record, or announces that it is finished.</summary>
    public void CheckUnderResearching() => Work.Settle(ActState.Research, Announce);

    /// <summary>Announces that the research of a unit is finished.</summary>
    public void Announce(int id)
    {
        var unit = SpecUnit.GetSpecWithId(id);
        var level = UserData.instance!.GetUnitTechLevel(id);
        UI_VillageMenu.ShowToast(
            level > 1
                ? Lang.Get("Toast_Upgrade", Lang.Get(unit.name), TFUtil.NumberFormat(level))
                : Lang.Get("ui_toast_unit_unlock_alarm", Lang.Get(unit.name)),
            unit.name
        );
    }

    public void ActionCancel()
    {
        WWWHelper.instance!.ShowUntilConfirmed(Lang.Get("취소되었습니다."));
        ForceCompleteResearch();
    }

    /// <summary>Stops showing the research, without a message to the server.</summary>
    public void ForceCompleteResearch()
    {
        ProgressDelete();
        if (Building.isSelected)
            ShowMenu();
    }

    /// <summary>Removes the research progress bar.</summary>
    public void ProgressDelete() => Work.Clear();
}
