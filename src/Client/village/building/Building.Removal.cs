namespace Foothold.Client;

/// <summary>Cancels work, and removes things from the field.</summary>
public sealed partial class Building
{
    const double DustSeconds = 5;

    /// <summary>Whether this is a tree or rock that is being cleared.</summary>
    public bool isOnRemove;

    public void ActionCancel()
    {
        Log.Debug($"action cancel {infoJson}");
        switch (infoJson!.ActionState)
        {
            case ActState.Building when pickingType == PickingType.Ship:
                ud!.ShipCancel(
                    this,
                    null,
                    IfAccepted(() =>
                    {
                        ActionBuildingCancel();
                        UnsetSelectionState();
                    })
                );
                break;
            case ActState.Building:
                CancelConstruction();
                break;
            case ActState.Research:
                ud!.CancelAction(this, IfAccepted(() => Get<BuildingResearch>()?.ActionCancel()));
                break;
            case ActState.Training:
                ud!.CancelAction(this, IfAccepted(() => Get<BuildingUnitMake>()?.ActionCancel()));
                break;
            case ActState.Ship:
                ud!.ShipCancel(
                    null,
                    this,
                    IfAccepted(() =>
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

    void CancelConstruction()
    {
        // Cancelling only removes a building that was never finished; a level-1 building being converted stays
        var isFirst = infoJson!.Level == 0;
        ud!.CancelAction(
            this,
            answer =>
            {
                if (answer.IsRefused)
                    return;
                if (!IsDestroyed)
                    EndCancelled(answer, isFirst);
                // The player may be on another field by now, with the record still here
                else if (isFirst)
                    ud.RemoveInfoData(infoJson);
            }
        );
    }

    void EndCancelled(WWWHelper.Res answer, bool isFirst)
    {
        if (isFirst)
            ForceCancelBuild();
        else
            ActionBuildingCancel();
        LeaveAfterOrder(answer);
        VillageMain.instance!.BuildingUpgradeCheck(SpecBuilding.exType.AIR);
    }

    /// <summary>
    /// Does nothing if the server refused, or if the player has left the field in the meantime: it is rebuilt from the records
    /// on their return.
    /// </summary>
    UserData.dataComplete IfAccepted(Action then) =>
        answer =>
        {
            if (!answer.IsRefused && !IsDestroyed)
                then();
        };

    public void ActionBuildingCancel()
    {
        ClearConstruction();
        if (infoJson!.Level == 0)
            ForceCancelBuild();
        // A conversion was cancelled: the record has the old kind again
        else if (specBldInfo is not null && infoJson.BuildingType != specBldInfo.id)
            Rebuild();
        else if (isSelected)
            ShowMenu();
    }

    public void ForceCancelBuild()
    {
        DestroyBuilding(false, 0);
        if (specBldInfo!.ex_type != SpecBuilding.exType.RMO)
            ud!.RemoveInfoData(infoJson!);
        // The building's builder is available again
        BuildingEditMode.RefreshWorkerUI();
    }

    /// <param name="is_cash">1: gems pay for the clearing.</param>
    public void DeleteObstacle(int is_cash)
    {
        DestroyBuilding(true, is_cash);
        if (isSelected)
            UnsetSelectionState();
    }

    public void DestroyBuilding(bool isObstacle, int is_cash)
    {
        EndYoYoScale();
        if (isObstacle)
        {
            isOnRemove = true;
            GetWifi();
            ud!.TreeDig(this, is_cash, OnDug);
            return;
        }
        if (hasLifted)
            CancelPlacing();
        bldList.Remove(this);
        barrackList.Remove(this);
        if (isMovable)
            FreeCells();
        Object.Destroy();
    }

    void OnDug(WWWHelper.Res answer)
    {
        EndWait();
        if (answer.data.ResultCode != 0)
        {
            isOnRemove = false;
            return;
        }
        ud!.DeleteObjects(uniqueId);
        if (IsDestroyed)
            return;
        if (answer.data.GemsFound is > 0 and var gems)
            Effect.Instance.ResourceAction(4, Object.Position, gems, 1000);
        FreeCells();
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
}
