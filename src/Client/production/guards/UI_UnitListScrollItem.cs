namespace Foothold.Client;

/// <summary>A unit in the lists of barracks, academy and laboratory, which fill its parts.</summary>
public sealed partial class UI_UnitListScrollItem : Component
{
    public SceneObject? imageSprite, descriptionLabel, unitCountLabel, availableObject, priceGoldLabel, costTime, disableObject, disableDesc, buttonFrame, name;
    public bool isCompleted, isResearchMenu;
    public SceneObject? completeMark, researchGroup, research_timeleftIcon, research_timeleft, research_textYellow, research_textBlue, research_needTime, research_needGold;
    public SceneObject? research_needPartsGrid, research_currentLevel, research_needGoldIcon, research_needTimeIcon, blocker;
    public int unitSpecId;
    public SpecUnit.TechType techType;
    public string country = "U";
    /// <summary>The list of a research building or a barracks that the row belongs to.</summary>
    public IUnitInformation? parent, parentbarrack;
    public int tech_group;
    public SpecUnit.Info? thisunit;
    public int thislevel;
    public Image? nationBg;
    public string[] nationImg = [];

    public void ShowInfo() => (parentbarrack ?? parent)?.ShowInfo(thisunit!, thislevel, false);

    public void ShowPopupUnitConfirm()
    {
        Log.Debug($"ShowPopupUnitConfirm() isResearch : {isResearchMenu}");
        if (!isResearchMenu)
        {
            VillageMain.uiCommon!.CloseTopWindow();
            UICommon.SetMiddleBlackActive(true);
            UI_Manager.inst!.Open<UI_PopupUnitConfirm>("UI New/PopupUnitConfirm_t")!.SetUnitSpecId(unitSpecId);
            return;
        }
        (thisunit, thislevel) = (SpecUnit.GetSpecWithId(unitSpecId), UserData.instance!.GetUnitTechLevel(unitSpecId));
        Log.Debug($"{UserData.instance.GetData("parts")}");
        parent?.ShowInfo(thisunit, thislevel, true);
    }
}

/// <summary>A list that turns to a panel with everything about one unit.</summary>
public interface IUnitInformation
{
    void ShowInfo(SpecUnit.Info unit, int level, bool isUpgrade);
}
