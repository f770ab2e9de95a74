namespace Foothold.Client;

/// <summary>The windows that the buttons open.</summary>
public sealed partial class qz_actionbuttonmanager
{
    /// <summary>
    /// Returns the selected building. If the player is still moving it, it goes back to its old place first.
    /// </summary>
    Building SettleSelected()
    {
        if (!currentSelected!.isValid)
            currentSelected.CancelPlacing();
        return currentSelected;
    }

    public void BtnInfo()
    {
        var selected = currentSelected!;
        if (selected.pickingType == Building.PickingType.Ship)
        {
            ShowShip(selected);
            return;
        }
        var lv = Math.Max(1, selected.infoJson?.Level ?? 1);
        UI_Manager.inst!.Open<qz_infopopup>("UI_2/PopupInfo_tr")?.Init(selected.Kind, lv, selected.uniqueId);
    }

    static void ShowShip(Building ship) =>
        UI_Manager.inst!.Open<qz_unitupgradewithparts>("UI/Final/UI_ShipUpgrade_1120")?.SetData(ship.specShipInfo!, null);

    public void BtnUpgrade()
    {
        var selected = SettleSelected();
        if (selected.level >= SpecBuilding.HighestLevel)
            return;
        if (selected.pickingType == Building.PickingType.Ship)
            ShowShip(selected);
        else
            UI_Manager.inst!.Open<UI_PopupUpgrade>("UI_2/PopupUpgrade_tr")?.InitBuildingUpgrade(selected.specBldInfo!, selected.infoJson!);
    }

    public void BtnHarvest() => SettleSelected().DoHarvest();

    public void BtnAcademyResearch() => Research(SpecBuilding.IsAcademy, 0);

    public void BtnFactoryResearch() => Research(SpecBuilding.IsFactory, 1);

    void Research(Predicate<SpecBuilding.exType> isPlaceForIt, int tab)
    {
        if (isPlaceForIt(SettleSelected().specBldInfo!.ex_type))
            TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.BAR, currentSelected, tab);
        else
            Log.Error("ERROR !!! is not academy but you are attempting to research.");
    }

    public void BtnUnitCreate() => Train(0);

    public void BtnTankCreate() => Train(1);

    /// <summary>Trains soldiers or vehicles. Guards have a separate window.</summary>
    void Train(int tab)
    {
        var selected = SettleSelected();
        var isGuardPost = selected.specBldInfo!.ex_type == SpecBuilding.exType.DUB;
        TFGrid.instance!.OpenPopUp(isGuardPost ? TFGrid.PopUpType.OLD_BAR : TFGrid.PopUpType.BAR, selected, tab);
    }

    public void BtnParts()
    {
        SettleSelected();
        UI_Manager.inst!.Open("UI New/PopupArmory_t");
    }

    /// <param name="type">0 for soldiers, 1 for vehicles, 2 for ships.</param>
    public void BtnIntel(int type)
    {
        SettleSelected();
        TFGrid.instance!.OpenPopUp(
            type switch
            {
                0 => TFGrid.PopUpType.INTEL,
                1 => TFGrid.PopUpType.INTEL_MECH,
                _ => TFGrid.PopUpType.INTEL_SHIP,
            }
        );
    }

    public void BtnIntelOnGoing()
    {
        SettleSelected();
        UI_Manager.inst!.Open("UI_2/PopupIntelActive_tr");
    }

    public void BtnShipConstruct()
    {
        SettleSelected();
        TFGrid.instance!.OpenShipCreate();
    }

    public void BtnShipArrange() => TFGrid.instance!.OpenShipCreate();

    public void BtnWeaponType()
    {
        var record = SettleSelected().infoJson!;
        UI_Manager
            .inst!.Open<UI_PopupBuildingChange>("UI_2/PopupBuildingChange_tr")
            ?.Init(SpecBuilding.GetSpec(record.BuildingType), record.Level);
    }

    public void SetTransPort() => UI_Manager.inst!.Open<UI_Explore>("UI_2/UiExplorePopUp")?.Init(currentSelected!);
}
