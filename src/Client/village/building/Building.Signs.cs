namespace Foothold.Client;

/// <summary>What a building says about itself: that it could be better, and how much could still be built.</summary>
public sealed partial class Building
{
    SpecBuilding.exType Gate =>
        specBldInfo!.ex_type switch
        {
            SpecBuilding.exType.SYD => SpecBuilding.exType.HAR,
            SpecBuilding.exType.TRN => SpecBuilding.exType.AIR,
            _ => SpecBuilding.exType.COM,
        };

    public void UpgradeCheck()
    {
        canUpgrade = false;
        if (TFGrid.instance!.isVisit || specBldInfo is null && specShipInfo is null)
            return;
        if (specBldInfo?.ex_type == SpecBuilding.exType.RES)
            CheckResources();
        if (infoJson is null)
            return;
        if (specBldInfo is null)
        {
            canUpgrade = infoJson["act_state"].Int <= 0 && ud!.CheckShipUpgradable(specShipInfo!, true);
            return;
        }
        var kind = specBldInfo.ex_type;
        if (
            kind
            is SpecBuilding.exType.COM
                or SpecBuilding.exType.HAR
                or SpecBuilding.exType.AIR
                or SpecBuilding.exType.SYD
                or SpecBuilding.exType.ACA
                or SpecBuilding.exType.FAC
                or SpecBuilding.exType.SCB
                or SpecBuilding.exType.DUB
        )
            CheckUnitUpgradeAndResearch();
        var lv = infoJson["lv"].Int;
        if (!SpecBuilding.IsUpgradable(specBldInfo, lv) || infoJson["act_state"].Int > 0)
            return;
        if (kind != SpecBuilding.exType.COM && ud!.GetRefId(Gate) < specBldInfo.refLv[lv])
            return;
        var price = specBldInfo.Price(lv);
        canUpgrade = price.Index().All(cost => Res.resource[cost.Index] >= cost.Item);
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
                UI_VillageMenu.instance.OrNone()?.ShowBuildable(TFUtil.GetCanBuildCount());
                break;
        }
    }
}
