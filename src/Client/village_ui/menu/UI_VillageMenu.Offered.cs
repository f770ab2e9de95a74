namespace Foothold.Client;

public sealed partial class UI_VillageMenu
{
    public static ref bool isRetreat => ref BattleState.Now.isRetreat;
    public static ref bool timeEnd => ref BattleState.Now.timeEnd;
    public static ref bool isShowPopUp => ref BattleState.Now.isShowPopUp;

    /// <summary>How many squads have yet to land, or are still landing.</summary>
    public int iconCount => DropUnitButton.allUnitList.Count(squad => squad.IsComing);

    public string STR_BATTLE_END_TIME => Lang.Get("ui_battle_end_limit_time");

    public int GetUnitIcons() => iconCount;

    /// <summary>Counts a whole squad as landed: the battle no longer waits for it.</summary>
    /// <param name="id">The squad's place in the deck.</param>
    public void DeleteUnitIcons(int id)
    {
        var squad = DropUnitButton.allUnitList.Find(squad => squad.uniqueIdBuilding == id);
        while (squad is { IsComing: true })
            squad.CountLanded();
    }

    public void UnitButtonLayerShowHide(bool show) => UnitButtonLayer.Active = show;

    public void ShowPopupBuild() => UI_Manager.inst!.ShowBuild();

    public void ShowPopupCampaign() => UI_Manager.inst!.ShowPve();
}
