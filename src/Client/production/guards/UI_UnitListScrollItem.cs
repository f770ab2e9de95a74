namespace Foothold.Client;

/// <summary>A unit in a list: a row where it can be trained, or a card where it can be researched.</summary>
public sealed partial class UI_UnitListScrollItem : Component
{
    /// <summary>The list that the card belongs to, in a research building.</summary>
    public IUnitInformation? parent;

    /// <summary>The list that the row belongs to, in a barracks.</summary>
    public IUnitInformation? parentbarrack;
    public SpecUnit.Info? thisunit;

    /// <summary>The level that the player has researched.</summary>
    public int thislevel;
    public bool isResearchMenu;

    public int unitSpecId => thisunit?.id ?? -1;

    public void ShowInfo() => (parentbarrack ?? parent)?.ShowInfo(thisunit!, thislevel, false);

    public void ShowPopupUnitConfirm()
    {
        Log.Debug($"ShowPopupUnitConfirm() isResearch : {isResearchMenu}");
        if (isResearchMenu)
        {
            parent?.ShowInfo(thisunit!, UserData.instance!.GetUnitTechLevel(unitSpecId), true);
            return;
        }
        VillageMain.uiCommon!.CloseTopWindow();
        UI_Manager.inst!.Open<UI_PopupUnitConfirm>("UI New/PopupUnitConfirm_t")!.SetUnitSpecId(unitSpecId);
    }
}

/// <summary>A list that can switch to a panel with everything about one unit.</summary>
public interface IUnitInformation
{
    void ShowInfo(SpecUnit.Info unit, int level, bool isUpgrade);
}
