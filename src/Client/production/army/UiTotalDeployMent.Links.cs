namespace Foothold.Client;

/// <summary>The links on cards of units and ships that aren't available yet.</summary>
public sealed partial class UiTotalDeployMent
{
    // Where they lead: to whatever provides the unit or ship
    public const int ToBuilding = 0;
    public const int ToIntel = 1;
    public const int ToShop = 2;

    /// <param name="wanted">The unit or ship that isn't available yet.</param>
    public static void MoveToUpgradeAuto(int linkType, object? wanted = null)
    {
        if (instance.OrNull() is { } screen)
            Requirement.Follow(linkType, screen.unitType, screen.selectNation, screen.Close, wanted);
    }

    public void FocusBuilding(SpecBuilding.exType kind) => Requirement.OpenUpgrade(kind, Close);

    /// <summary>Opens the window in which ships are built.</summary>
    void OpenShipyard()
    {
        if (Requirement.Find(SpecBuilding.exType.SYD) is { } yard)
            UI_Manager.inst!.Open<UI_PopupShipConstruct>("UI_2/PopupShipConstruct_tr")!.InitBuilding(yard);
    }

    public void MoveToUpgradeCommandcenter() => FocusBuilding(SpecBuilding.exType.COM);

    public void MoveToUpgradeNabalBase() => FocusBuilding(SpecBuilding.exType.HAR);
}
