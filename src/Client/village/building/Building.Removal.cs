namespace Foothold.Client;

/// <summary>Cancelling what is under way, and taking things off the field.</summary>
public sealed partial class Building
{
    const double DustSeconds = 5;

    public void ActionCancel()
    {
        Log.Debug($"action cancel {infoJson}");
        switch (infoJson!["act_state"].Int)
        {
            case ActState.Building when pickingType == PickingType.Ship:
                ud!.ShipCancel(
                    this,
                    null,
                    Unless(() =>
                    {
                        ActionBuildingCancel();
                        UnsetSelectionState();
                    })
                );
                break;
            // Only what never stood before goes with its cancel; a level-1 building that is being changed stays
            case ActState.Building:
                var isFirst = infoJson["lv"].Int == 0;
                var stopped = Unless(() =>
                {
                    if (isFirst)
                        ForceCancelBuild();
                    else
                        ActionBuildingCancel();
                    UnsetSelectionState();
                    VillageMain.instance!.BuildingUpgradeCheck(SpecBuilding.exType.AIR);
                });
                ud!.CancelAction(
                    this,
                    answer =>
                    {
                        if (isFirst && IsDestroyed && !answer.IsRefused)
                            ud.RemoveInfoData(infoJson);
                        else
                            stopped(answer);
                    }
                );
                break;
            case ActState.Research:
                ud!.CancelAction(this, Unless(() => Get<BuildingResearch>()?.ActionCancel()));
                break;
            case ActState.Training:
                ud!.CancelAction(this, Unless(() => Get<BuildingUnitMake>()?.ActionCancel()));
                break;
            case ActState.Ship:
                ud!.ShipCancel(
                    null,
                    this,
                    Unless(() =>
                    {
                        ActionBuildingCancel();
                        Get<BuildingShipMake>()?.CancelShipMake();
                    })
                );
                break;
            case ActState.Parts:
                AddGridOverlayMessage(Lang.Get("ui_making_goes_on"));
                break;
        }
    }

    /// <summary>
    /// What the server refused didn't happen here either. Another field may be
    /// open by now; this one is built anew from the records.
    /// </summary>
    UserData.dataComplete Unless(Action accepted) =>
        answer =>
        {
            if (!answer.IsRefused && !IsDestroyed)
                accepted();
        };

    public void ActionBuildingCancel()
    {
        Log.Debug("ActionBuildingCancel()");
        if (pickingType == PickingType.Building)
            HideMenu();
        ClearConstruction();
        if (infoJson!["lv"].Int == 0)
            ForceCancelBuild();
        // A transformation that was stopped: the record names the old kind again
        else if (specBldInfo is not null && infoJson["spec_bld_id"].Int != specBldInfo.id)
            ForceCompleteTransform();
        else if (isSelected)
            ShowMenu();
    }

    public void ForceCancelBuild()
    {
        DestroyBuilding(false, 0);
        if (specBldInfo!.ex_type != SpecBuilding.exType.RMO)
            ud!.RemoveInfoData(infoJson!);
        // Its builder is free again
        BuildingEditMode.RefreshWorkerUI();
    }

    void DestroyGrade()
    {
        gradePrefabs.OrNone()?.Destroy();
        gradePrefabs = null;
    }

    public void DestroyBuilding(bool isObstacle, int is_cash)
    {
        DestroyGrade();
        EndYoYoScale();
        if (isObstacle)
        {
            isOnRemove = true;
            GetWifi();
            ud!.TreeDig(this, is_cash, OnDug);
            return;
        }
        bldList.Remove(this);
        barrackList.Remove(this);
        if (isMovable)
            SetBoundingGrids(new(gridPosX, 0, gridPosZ), false, false);
        Count(-1);
        Object.Destroy();
    }

    void OnDug(WWWHelper.Res answer)
    {
        Log.Debug("TREE DIG");
        EndWait();
        if (answer.data["result_code"].Int != 0)
        {
            isOnRemove = false;
            return;
        }
        ud!.DeleteObjects(uniqueId);
        if (IsDestroyed)
            return;
        if (answer.data["collect_reward"]["delta"]["cash"].Float is > 0 and var gems)
            Effect.Instance.ResourceAction(4, Object.Position, gems, 1000);
        SetBoundingGrids(new(gridPosX, 0, gridPosZ), false, false);
        if (isSelected)
            UnsetSelectionState();
        if (qz_bundlemanager.bldDefaultExplosionEff is { } dust)
        {
            var cloud = dust.Make();
            cloud.Position = Object.Position;
            cloud.DestroyAfter(DustSeconds);
        }
        VillageMain.instance!.RippleStart(Object.Position);
        sObj?.PlayEffect(SoundObject.SoundType.destroy);
        Object.Destroy();
    }

    public void DeleteObstacle(int is_cash)
    {
        DestroyBuilding(true, is_cash);
        if (isSelected)
            UnsetSelectionState();
    }

    /// <summary>For editors of campaign stages.</summary>
    public void ActionDelete()
    {
        var (path, record) =
            treeOnlyData?.Has("bd_idx") == true ? ("DevPveEditor/VillObjDelete", treeOnlyData) : ("DevPveEditor/BuildingDelete", infoJson);
        if (record?.Has("bd_idx") != true)
            return;
        WWWHelper.PostQueue(
            path,
            new() { ["bd_idx"] = record["bd_idx"] },
            _ =>
            {
                ForceCancelBuild();
                UnsetSelectionState();
            },
            asker: this
        );
    }

    public void CheckAction() => Get<BuildingUnitMake>()?.CtnUnitMaking();
}
