namespace Foothold.Client;

/// <summary>A unit in the lists of barracks, academy and laboratory, which fill its parts.</summary>
public sealed partial class UI_UnitListScrollItem : Component
{
    public SceneObject? imageSprite;
    public SceneObject? descriptionLabel;
    public SceneObject? unitCountLabel;
    public SceneObject? availableObject;
    public SceneObject? priceGoldLabel;
    public SceneObject? costTime;
    public SceneObject? disableObject;
    public SceneObject? disableDesc;
    public SceneObject? buttonFrame;
    public SceneObject? name;
    public bool isCompleted;
    public bool isResearchMenu;
    public SceneObject? completeMark;
    public SceneObject? researchGroup;
    public SceneObject? research_timeleftIcon;
    public SceneObject? research_timeleft;
    public SceneObject? research_textYellow;
    public SceneObject? research_textBlue;
    public SceneObject? research_needTime;
    public SceneObject? research_needGold;
    public SceneObject? research_needPartsGrid;
    public SceneObject? research_currentLevel;
    public SceneObject? research_needGoldIcon;
    public SceneObject? research_needTimeIcon;
    public SceneObject? blocker;
    public int unitSpecId;
    public SpecUnit.TechType techType;
    public string country = "U";

    /// <summary>The list of a research building or a barracks that the row belongs to.</summary>
    public IUnitInformation? parent;
    public IUnitInformation? parentbarrack;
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
            UI_Manager.inst!.Open<UI_PopupUnitConfirm>("UI New/PopupUnitConfirm_t")!.SetUnitSpecId(unitSpecId);
            return;
        }
        thisunit = SpecUnit.GetSpecWithId(unitSpecId);
        thislevel = UserData.instance!.GetUnitTechLevel(unitSpecId);
        Log.Debug($"{UserData.instance.GetData("parts")}");
        parent?.ShowInfo(thisunit, thislevel, true);
    }
}

/// <summary>A list that turns to a panel with everything about one unit.</summary>
public interface IUnitInformation
{
    void ShowInfo(SpecUnit.Info unit, int level, bool isUpgrade);
}
