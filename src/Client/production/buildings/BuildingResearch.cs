namespace Foothold.Client;

/// <summary>A building that improves units.</summary>
public sealed partial class BuildingResearch : Component
{
    Building Home => Object.Need<Building>();
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    public Json GetInfo() => Home.infoJson!;

    public void ShowMenu() => Home.ShowMenu();

    /// <summary>Follows the order in the building's record, or tells that it is over.</summary>
    public void CheckUnderResearching() => Work.Settle(ActState.Research, Announce);

    /// <summary>Somebody has learned something.</summary>
    public void Announce(int id)
    {
        var unit = SpecUnit.GetSpecWithId(id);
        var level = UserData.instance!.GetUnitTechLevel(id);
        UI_VillageMenu.SayOverWindows(
            level > 1
                ? Lang.Get("Toast_Upgrade", Lang.Get(unit.name), TFUtil.NumberFormat(level))
                : Lang.Get("ui_toast_unit_unlock_alarm", Lang.Get(unit.name))
        );
    }

    public void ActionCancel()
    {
        PopUp.ShowAlert(Lang.Get("취소되었습니다."));
        ForceCompleteResearch();
    }

    /// <summary>Nobody learns anything here any more.</summary>
    public void ForceCompleteResearch()
    {
        ProgressDelete();
        if (Home.isSelected)
            ShowMenu();
    }

    /// <summary>Takes the bar away that shows how far the research is.</summary>
    public void ProgressDelete() => Work.Clear();
}
