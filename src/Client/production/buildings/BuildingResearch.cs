namespace Foothold.Client;

/// <summary>A building that improves units.</summary>
public sealed partial class BuildingResearch : Component
{
    internal const int Researching = 2;

    Building Home => Object.Need<Building>();
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    public Json GetInfo() => Home.infoJson!;
    public void ShowMenu() => Home.ShowMenu();

    /// <summary>Follows the order in the building's record, or tells that it is over.</summary>
    public void CheckUnderResearching()
    {
        if (GetInfo()["act_state"].Int == Researching) Work.Follow(Researching, CompleteResearchTime);
        else Work.Finish(Announce);
        if (Home.isSelected) ShowMenu();
    }

    void CompleteResearchTime()
    {
        if (GetInfo()["act_state"].Int != Researching)
        {
            CheckUnderResearching();
            return;
        }
        var fields = Json.NewObject();
        (fields["bd_idx"], fields["is_cash"], fields["exp"]) = (GetInfo()["bd_idx"], 0, 0);
        WWWHelper.PostQueue("Building/Complete", fields, answer =>
        {
            if (IsDestroyed) return;
            if (answer.IsRefused) Work.Clear();
            else CheckUnderResearching();
        }, true);
    }

    /// <summary>Somebody has learned something.</summary>
    public void Announce(int id)
    {
        var (unit, level) = (SpecUnit.GetSpecWithId(id), UserData.instance!.GetUnitTechLevel(id));
        UI_VillageMenu.SayOverWindows(level > 1 ? Lang.Get("Toast_Upgrade", Lang.Get(unit.name), World.Language.Number(level)) : Lang.Get("ui_toast_unit_unlock_alarm", Lang.Get(unit.name)));
        VillageMain.instance!.CheckUnitUpgradeCount();
        ArmyScreens.ShowAgain();
    }

    public void ActionCancel()
    {
        PopUp.ShowAlert(Lang.Get("취소되었습니다."));
        ProgressDelete();
        BuildingEditMode.SaveMyVillage(GetInfo());
        if (Home.isSelected) ShowMenu();
    }

    /// <summary>Takes the bar away that shows how far the research is.</summary>
    public void ProgressDelete() => Work.Clear();

    public void Export(Json village) { }
}
