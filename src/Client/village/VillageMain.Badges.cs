namespace Foothold.Client;

/// <summary>Refilling the army, and the markers for things that can be done.</summary>
public sealed partial class VillageMain
{
    public UserData.UnitUpgradeCount unitCount = new();
    public pell.AdmobManager? admobMng;

    /// <summary>Returns the cost in gold of refilling all squads.</summary>
    public int CheckReStore() => DEV_underDevMode ? 0 : sd!.GetMissingUnits().Sum(squad => squad.Gold);

    public bool CheckUnitReword() => CheckReStore() > 0;

    public void CheckShowBatch() => ShowBatchButton(CheckUnitReword());

    public void ShowBatchButton(bool type)
    {
        if (BatchButton.Exists())
            BatchButton.Active = type;
        if (type)
            qz_batchAssembleChecker.instance.OrNull()?.ShowCost(CheckReStore());
    }

    /// <param name="done">Called once all squads are full.</param>
    public void UnitReword(Action? done = null)
    {
        var cost = CheckReStore();
        res!.Order(
            cost,
            "UnitDeck/RestoreUnits",
            new() { ["cash_type"] = 0, ["client_cost_gold"] = cost },
            "cash_type",
            () =>
            {
                ShowBatchButton(false);
                // The next button has moved to where the mouse rests, and a slow double click mustn't press it
                World.Interface.TurnPage();
                SetBarracks();
                SoundMng.Play("whistle");
                // The tutorial plays a fanfare instead
                if (!qz_tutorialmanager.isTutorialRunning)
                    uiVillageMenu.OrNull()?.AddGridOverlayMessage(Lang.Get("ui_toast_unit_restored_alarm"), true);
                done?.Invoke();
                qz_restorebutton.instance.OrNull()?.Refresh();
            }
        );
    }

    public void CheckUnitUpgradeCount()
    {
        unitCount = sd!.GetUnitUpgradable();
        var user = sd.data!.User;
        var count =
            unitCount.academy + unitCount.factory + unitCount.ship + (user.ArmyRoom < SpecVars.GetLvHq(user.CentreLevel).val1 ? 1 : 0);
        uiVillageMenu.OrNull()?.ShowUpgradable(count);
    }

    public void CheckSkillUp()
    {
        if (skillupButton.Exists() && sd?.data is not null)
            skillupButton.Active = Array.Exists(SpecSkill.GetSpec(), sd.CanUpgrade);
    }

    public void CheckShowDefenceBatch()
    {
        if (defenceBatchButton.Exists())
            defenceBatchButton.Active = sd!.GetMissingGuards().Count > 0 || qz_popupAssemblyComplete.GetTargetBld().Count > 0;
    }

    /// <summary>Updates the buttons at the edge.</summary>
    void ShowWhatCanBeUpgraded()
    {
        CheckSkillUp();
        if (!TFGrid.gridMyVill)
            return;
        CheckUnitUpgradeCount();
        // Soldiers of a higher level cost more to replace
        CheckShowBatch();
    }

    /// <summary>Updates everything that a higher level may have unlocked elsewhere.</summary>
    public void RefreshUnlocked()
    {
        CheckShowDefenceBatch();
        UserData.RaiseMerged("building", "tech_unit", "ship");
    }

    public void BuildingUpgradeCheck()
    {
        if (!TFGrid.gridMyVill)
            return;
        foreach (var building in Building.bldList.ToArray())
            building.UpgradeCheck();
        foreach (var ship in Building.shipList)
            ship.OrNull()?.UpgradeCheck();
    }

    public void BuildingUpgradeCheck(SpecBuilding.exType exType)
    {
        if (TFGrid.gridMyVill)
            sd!.GetExTypeBuildingSc(exType)?.UpgradeCheck();
    }

    public void Click_AdmobManager()
    {
        if (!admobMng.Exists())
            admobMng = UI_Manager.inst!.Open<pell.AdmobManager>(pell.AdmobManager.Template.Path);
        admobMng?.Init();
    }

    public void CheckCrates()
    {
        if (uiVillageMenu.OrNull() is not { } menu)
            return;
        menu.ShowCrates(sd!.CratesToCall());
        menu.CallAt(UserData.Midnight, CheckCrates);
    }
}
