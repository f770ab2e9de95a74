namespace Foothold.Client;

/// <summary>The signs on a building: that it can be upgraded, and how much could still be built.</summary>
public sealed partial class Building
{
    public bool canUpgrade;
    public SceneObject? ui_upgradeSign;

    /// <summary>Whether the sign that the building can be upgraded covers a place on the screen.</summary>
    internal bool HasSignAt(Vector2 screenPos) =>
        ui_upgradeSign is { ActiveInTree: true } sign && World.Interface.OnScreen(sign.Children[0]).Contains(screenPos);

    public void UpgradeCheck()
    {
        canUpgrade = false;
        if (TFGrid.instance!.isVisit || infoJson is null)
            return;
        if (specShipInfo is not null)
            canUpgrade = infoJson.ActionState <= 0 && ud!.CheckShipUpgradable(specShipInfo, true);
        else if (specBldInfo is not null)
        {
            if (specBldInfo.ex_type == SpecBuilding.exType.RES)
                CheckResources();
            CheckUnitUpgradeAndResearch();
            canUpgrade = CanBeImproved(specBldInfo, infoJson);
        }
    }

    bool CanBeImproved(SpecBuilding.Info row, Json record)
    {
        var lv = record.Level;
        if (!SpecBuilding.IsUpgradable(row, lv) || record.ActionState > 0)
            return false;
        if (row.ex_type != SpecBuilding.exType.COM && ud!.GetRefId(row.LimitingBuilding) < row.refLv[lv])
            return false;
        // Unanswered orders don't count: nothing would bring the sign back if the server refused them
        return Res.Holds(row.Price(lv)) && ud!.WorkMan(ActState.Building) < BuildingEditMode.maxBldWorker;
    }

    public void CheckUnitUpgradeAndResearch()
    {
        if (!TFGrid.gridMyVill || infoJson is null || specBldInfo is null)
            return;
        switch (specBldInfo.ex_type)
        {
            case SpecBuilding.exType.DUB:
                VillageMain.instance!.CheckShowDefenceBatch();
                break;
            case SpecBuilding.exType.SCB:
                Object.GetOrAdd<qz_intelStatus>().Refresh();
                break;
            case SpecBuilding.exType.COM:
                UI_VillageMenu.instance.OrNull()?.ShowBuildable(TFUtil.CountAffordable());
                break;
        }
    }
}
