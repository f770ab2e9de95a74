namespace Foothold.Client;

/// <summary>What is paid for with gems is there at once.</summary>
public sealed partial class Building
{
    public void SetSpeedUpgrade(int lv, double end = 0, int type = 0, int specId = 0)
    {
        if (isSelected)
            ShowMenu();
        if (pickingType == PickingType.Ship)
        {
            AddGridOverlayMessage(Lang.Get("Toast_ShipLevelupComplete", KindName, Text(lv)));
            return;
        }
        ReportLevel(lv);
        level = infoJson!["lv"].Int;
        SetLevelVariation(0);
        CheckCreatingResource();
        AddGridOverlayMessage(Lang.Get("Toast_BuildingLevelupComplete", KindName, Text(lv)));
    }

    /// <summary>Paid for, so it is done now.</summary>
    public void ForceCompleteLevelup()
    {
        level = infoJson!["lv"].Int;
        ClearConstruction();
        if (pickingType == PickingType.Ship)
            AddGridOverlayMessage(Lang.Get(level < 2 ? "Toast_ShipComplete" : "Toast_ShipLevelupComplete", KindName, Text(level)));
        else
        {
            BuildingEditMode.SaveMyVillage(infoJson);
            CheckCreatingResource();
            Get<BuildingExplore>()?.Init();
            if (level >= 2 && !IsTimed)
                ReportLevel(level);
            AddGridOverlayMessage(Lang.Get(level < 2 ? "Toast_BldComplete" : "Toast_BuildingLevelupComplete", KindName, Text(level)));
        }
        if (isSelected)
            ShowMenu();
        SetLevelVariation(0);
        VillageMain.instance!.TakeNewLevel();
    }

    public void ForceCompleteTransform()
    {
        var wasSelected = isSelected;
        ClearConstruction();
        DestroyBuilding(false, 0);
        if (TFGrid.instance!.CreateBuilding(infoJson!) is not { } changed)
            return;
        if (wasSelected)
        {
            changed.SetSelectionState();
            changed.ShowMenu();
        }
        changed.AddGridOverlayMessage(Lang.Get("Toast_BuildingTransformComplete", changed.KindName));
    }
}
