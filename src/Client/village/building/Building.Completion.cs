namespace Foothold.Client;

/// <summary>Completes work on a building: when its time is up, or at once for gems.</summary>
public sealed partial class Building
{
    const int NewBuilding = 0;
    const int HigherLevel = 1;
    const int OtherKind = 2;
    const float CoverSeconds = 1.5f;

    /// <summary>Whether the building is just getting its new walls. It can't be touched in the meantime.</summary>
    public bool isCreateBuilding;

    /// <summary>
    /// The object that stands for this building now: an upgrade puts another one in its place, and so does every return to the village.
    /// Windows that were open before then only share its record. Null while the player is on another field.
    /// </summary>
    internal Building? Current => bldList.FindLast(other => other.infoJson == infoJson);

    string KindName => Lang.Get(specShipInfo?.name ?? specBldInfo?.name);

    /// <param name="type">0 a new building, 1 a higher level, 2 another kind of building.</param>
    public IEnumerator<Wait> BuildingAni(int type)
    {
        isCreateBuilding = true;
        // The new walls wait until the player has put down what they are dragging
        while (hasLifted && World.Input.Touches.Count > 0)
            yield return Wait.Frame;
        ClearSigns();
        if (hasLifted)
            CancelPlacing();
        if (isSelected)
            UnsetSelectionState();
        var cover = site.Cover();
        // A new building is already standing here; the walls of an upgrade or a conversion are put up next to the old ones
        var successor = type != NewBuilding && pickingType == PickingType.Building ? MakeSuccessor(isHidden: cover is not null) : null;
        var shown = successor ?? this;
        StopProgress();
        // The old walls stay until the dust hides them
        if (cover is not null)
            yield return Wait.Seconds(CoverSeconds);
        ClearConstruction();
        if (successor is null)
            Get<BuildingExplore>()?.Init();
        else if (buildingSprite is not null)
            buildingSprite.Object.Active = false;
        shown.Announce(type, infoJson!.Level);
        if (cover is not null)
            Sound("jingle-building-finished");
        if (shown.buildingSprite is { } seen)
            seen.Object.Active = true;
        VillageMain.instance!.RefreshUnlocked();
        if (cover is not null)
        {
            cover.Hide();
            yield return Wait.Seconds(CoverSeconds);
            cover.Object.Destroy();
        }
        isCreateBuilding = shown.isCreateBuilding = false;
        if (qz_tutorialmanager.isTutorialRunning)
            qz_tutorialmanager.instance!.TriggerNextTutorial();
        if (successor is null)
        {
            TakeLevel();
            yield break;
        }
        successor.CheckUnitUpgradeAndResearch();
        DestroyBuildingAni();
    }

    /// <summary>Creates another object for the same record, with the new walls.</summary>
    Building? MakeSuccessor(bool isHidden)
    {
        KeepPlace();
        if (TFGrid.instance!.CreateBuilding(infoJson!) is not { } successor)
            return null;
        successor.isCreateBuilding = true;
        successor.UpgradeCheck();
        if (isHidden)
            successor.buildingSprite!.Object.Active = false;
        return successor;
    }

    /// <summary>Writes the building's place to its record, which may be older than the player's last move.</summary>
    void KeepPlace()
    {
        infoJson!.CellX = gridPosX;
        infoJson.CellZ = gridPosZ;
    }

    /// <summary>Removes the bars, ships and guards that belong to the old walls.</summary>
    void ClearSigns()
    {
        Get<BuildingResearch>()?.ProgressDelete();
        Get<BuildingExplore>()?.RemoveCargoShip();
        if (specBldInfo?.ex_type == SpecBuilding.exType.DUB)
            Get<BuildingUnitMake>()?.RemoveYardUnits();
        if (Get<qz_intelStatus>() is not { } intelligence)
            return;
        intelligence.DeleteObj();
        intelligence.Destroy();
    }

    /// <summary>Removes this object: another one has taken over its record and its cells.</summary>
    public void DestroyBuildingAni()
    {
        EndYoYoScale();
        bldList.Remove(this);
        barrackList.Remove(this);
        Get<BuildingExplore>()?.RemoveCargoShip();
        Object.Destroy();
    }

    /// <summary>Updates the building's look and production to the new level in its record.</summary>
    void TakeLevel()
    {
        level = infoJson!.Level;
        SetLevelVariation(0);
        CheckCreatingResource();
        battle?.MyVillageInit();
    }

    void Announce(int type, int lv) =>
        AddGridOverlayMessage(
            type switch
            {
                NewBuilding => Lang.Get("Toast_BldComplete", KindName, TFUtil.NumberFormat(lv)),
                HigherLevel => Lang.Get("Toast_BuildingLevelupComplete", KindName, TFUtil.NumberFormat(lv)),
                _ => Lang.Get("Toast_BuildingTransformComplete", KindName),
            }
        );

    /// <summary>Applies a level that was paid for with gems: it takes effect at once.</summary>
    public void SetSpeedUpgrade(int lv)
    {
        if (isSelected)
            ShowMenu();
        if (pickingType == PickingType.Ship)
        {
            AddGridOverlayMessage(Lang.Get("Toast_ShipLevelupComplete", KindName, TFUtil.NumberFormat(lv)));
            return;
        }
        ReportLevel(lv);
        TakeLevel();
        Announce(HigherLevel, lv);
    }

    /// <summary>Completes work that was finished with gems.</summary>
    public void ForceCompleteLevelup()
    {
        level = infoJson!.Level;
        ClearConstruction();
        if (pickingType == PickingType.Ship)
            AddGridOverlayMessage(
                Lang.Get(level < 2 ? "Toast_ShipComplete" : "Toast_ShipLevelupComplete", KindName, TFUtil.NumberFormat(level))
            );
        else
        {
            Get<BuildingExplore>()?.Init();
            if (level >= 2 && !IsUnderWork)
                ReportLevel(level);
            Announce(level < 2 ? NewBuilding : HigherLevel, level);
        }
        if (isSelected)
            ShowMenu();
        TakeLevel();
        VillageMain.instance!.RefreshUnlocked();
    }

    public void ForceCompleteTransform()
    {
        // The time was up before the answer came: the new walls are already being put up
        if (isCreateBuilding)
            return;
        ClearConstruction();
        if (Rebuild() is { } changed)
            changed.Announce(OtherKind, changed.level);
    }

    /// <summary>Replaces this object after its record has got another kind. The new one is selected if this one was.</summary>
    internal Building? Rebuild()
    {
        var wasSelected = isSelected;
        DestroyBuilding(false, 0);
        KeepPlace();
        var changed = TFGrid.instance!.CreateBuilding(infoJson!);
        if (wasSelected)
            changed.OrNull()?.SetSelectionState();
        return changed;
    }
}
