namespace Foothold.Client;

/// <summary>Tells the player which building is missing, or too small, for what they want.</summary>
static class Requirement
{
    /// <summary>The building that unlocks soldiers, vehicles or ships.</summary>
    public static SpecBuilding.exType ResearchBuildingOf(SpecUnit.TechType kind) =>
        kind switch
        {
            SpecUnit.TechType.Factory => SpecBuilding.exType.FAC,
            SpecUnit.TechType.Harbor => SpecBuilding.exType.HAR,
            _ => SpecBuilding.exType.ACA,
        };

    /// <summary>Says that the building has to be upgraded first.</summary>
    public static string Level(SpecBuilding.exType kind, int level) => Level(SpecBuilding.GetSpec(kind)!, level);

    /// <summary>Says which level the building needs before it has room for even one unit of this kind.</summary>
    public static string Room(SpecBuilding.Info post, SpecUnit.Info unit) =>
        Level(post, Array.FindIndex(post.unitCapacity!, room => room >= unit.unitSize) + 1);

    static string Level(SpecBuilding.Info row, int level) =>
        Lang.Get("ui_upgrade_need_bldlv_desc", TFUtil.NumberFormat(level), Lang.Get(row.name));

    /// <summary>Returns the player's building of this kind. If there is none, tells the player to build it first.</summary>
    public static Building? Find(SpecBuilding.exType kind)
    {
        var building = UserData.instance!.GetExTypeBuildingSc(kind);
        if (building is null)
            UI_VillageMenu.ShowToast(Lang.Get("ui_army_build_first", Lang.Get(SpecBuilding.GetSpec(kind)!.name)));
        return building;
    }

    /// <summary>Opens whatever provides a unit or ship: a building's upgrade, the intelligence office or the shop.</summary>
    /// <param name="link">Such as <see cref="UiTotalDeployMent.ToBuilding"/>.</param>
    /// <param name="leave">Closes the window that the player comes from.</param>
    /// <param name="wanted">The unit or ship itself; null for any.</param>
    public static void Follow(int link, SpecUnit.TechType kind, string nation, Action leave, object? wanted)
    {
        switch (link)
        {
            case UiTotalDeployMent.ToBuilding:
                OpenUpgrade(ResearchBuildingOf(kind), leave);
                break;
            case UiTotalDeployMent.ToIntel:
                leave();
                TFGrid.instance!.OpenPopupIntel(
                    kind switch
                    {
                        SpecUnit.TechType.Factory => TFGrid.PopUpType.INTEL_MECH,
                        SpecUnit.TechType.Harbor => TFGrid.PopUpType.INTEL_SHIP,
                        _ => TFGrid.PopUpType.INTEL,
                    },
                    nation
                );
                if (wanted is not null)
                    (TFGrid.instance.uiPopUpIntel as UI_PopupIntel)?.Find(wanted);
                break;
            case UiTotalDeployMent.ToShop:
                leave();
                TFGrid.instance!.OpenPopupPackageShop(UiShop.Boxes);
                break;
        }
    }

    /// <summary>Opens the upgrade of the player's building of this kind. If there is none, tells the player to build it first.</summary>
    /// <param name="leave">Closes the window that the player comes from.</param>
    public static void OpenUpgrade(SpecBuilding.exType kind, Action leave)
    {
        if (Find(kind) is not { } building)
            return;
        leave();
        UiTotalConstruct.MoveToBuilding(building);
    }
}
