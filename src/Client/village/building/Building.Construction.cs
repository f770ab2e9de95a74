namespace Foothold.Client;

/// <summary>
/// Building, upgrading and converting take time. Client and server both know the exact moment when it is over, so neither has to
/// ask the other.
/// </summary>
public sealed partial class Building
{
    const double CheckSeconds = 1;

    public int constructTargetLevel;

    /// <summary>Whether the building is being converted. It produces nothing in the meantime.</summary>
    public bool underConstruct;
    public bool underUnitMaking;
    public bool underShipMaking;
    public Routine? progressCoroutine;
    public UI_ProgressBarBuilding? progressBarUI;
    readonly BuildingSite site;

    /// <summary>Whether builders are working on the building, according to its record.</summary>
    internal bool IsUnderWork => infoJson?.ActionState == ActState.Building;

    /// <summary>Starts work that the server has accepted, or completes it if it takes no time.</summary>
    public void SetUpgrade(int lv, double end = 0, int type = 0, int specId = 0)
    {
        if (pickingType == PickingType.Ship)
        {
            CheckUnderConstruction();
            if (isSelected)
                ShowMenu();
            return;
        }
        if (!IsUnderWork)
            ReportLevel(lv);
        // A building that is being carried still belongs where it was picked up
        var place = hasLifted ? firstBuildingPosition : new(gridPosX, 0, gridPosZ);
        infoJson!.CellX = (int)place.X;
        infoJson.CellZ = (int)place.Z;
        if (IsUnderWork && infoJson.ActionEnd > UserData.ServerTime())
        {
            CheckCreatingResource();
            CheckUnderConstruction();
            Sound("hammering");
            if (site.Cover() is { } cover)
            {
                cover.Hide();
                cover.Object.DestroyAfter(CoverSeconds);
            }
            if (qz_tutorialmanager.isTutorialRunning)
                qz_tutorialmanager.instance!.TriggerNextTutorial();
        }
        else
            CompleteBuildingTime();
        if (isSelected)
            ShowMenu();
    }

    public void CheckUnderConstruction()
    {
        if (!IsUnderWork)
            return;
        if (infoJson!.ActionEnd <= UserData.ServerTime())
        {
            CompleteBuildingTime();
            return;
        }
        if (progressCoroutine is { IsDone: false })
        {
            Log.Warning("Coroutine is already running.");
            return;
        }
        var costTime = (float)(infoJson.ActionEnd - infoJson.ActionStart);
        progressCoroutine = Run(ConstrucCoroutine(costTime));
        if (!progressBarUI.Exists())
        {
            progressBarUI = UI_ProgressBarBuilding.Over(this);
            ShowTime(costTime);
        }
        if (pickingType == PickingType.Building)
            site.ConsturctionVisual();
        BuildingEditMode.RefreshWorkerUI();
    }

    /// <summary>Runs until the time is up. Cancelling the work, or paying for the rest of it, stops it.</summary>
    public IEnumerator<Wait> ConstrucCoroutine(float costTime)
    {
        var type = CompletionType();
        while (IsUnderWork && UserData.ServerTime() < infoJson!.ActionEnd)
        {
            ShowTime(costTime);
            yield return Wait.Seconds(CheckSeconds);
        }
        // The server may have noticed first: then an answer has already changed the record
        Complete(type);
    }

    void ShowTime(float costTime) => progressBarUI.OrNull()?.Show(infoJson!.ActionStart, costTime);

    /// <summary>
    /// Completes work whose time is up. The server will settle the same record in the same way on the player's next request, so
    /// this needs no request of its own.
    /// </summary>
    public void CompleteBuildingTime() => Complete(CompletionType());

    void Complete(int type)
    {
        uniqueId = infoJson!.UniqueId;
        if (IsUnderWork)
            Settle(infoJson);
        Run(BuildingAni(type));
    }

    /// <summary>The building's kind. During a conversion, that is already the new one, which the record names first.</summary>
    internal SpecBuilding.Info Kind => infoJson is { } record ? SpecBuilding.GetSpec(record.BuildingType) : specBldInfo!;

    /// <summary>Whether the building is getting another kind instead of a higher level.</summary>
    internal bool IsConversion =>
        specBldInfo is not null
        && infoJson is { } record
        // On a field that was loaded in the meantime the building already has the new kind, but its level still doesn't rise
        && (record.BuildingType != specBldInfo.id || IsUnderWork && record.Level > 0 && record.ActionLevel == record.Level);

    int CompletionType()
    {
        if (IsConversion)
            return OtherKind;
        return (IsUnderWork ? infoJson!.ActionLevel : infoJson!.Level) <= 1 ? NewBuilding : HigherLevel;
    }

    void Settle(Json record)
    {
        if (specBldInfo is not null && record.ActionLevel > record.Level)
            ud!.Count(Deed.building_levels);
        if (record.ActionLevel is > 0 and var reached)
            record.Level = reached;
        ActReset(record);
        if (specBldInfo is not null)
        {
            if (specBldInfo.isCommandCenter)
            {
                ud!.data!.User.CentreLevel = record.Level;
                ud.Reach(Deed.command_centre, record.Level);
            }
            ud!.AddExperience(specBldInfo.Experience(record.Level));
        }
        ud!.SetRefId();
        if (specBldInfo is not null)
            ud.UnlockFor(specBldInfo.ex_type);
        ud.SetmaxCapacity();
        UserData.RaiseMerged("user");
    }

    /// <summary>Resets the record: nothing is under way any more.</summary>
    static void ActReset(Json record)
    {
        foreach (var key in (string[])["act_spec_id", "act_lv", "act_start", "act_end", "act_state"])
            record[key] = 0;
    }

    void ClearConstruction()
    {
        StopProgress();
        site.Clear();
    }

    void StopProgress()
    {
        progressCoroutine?.Stop();
        progressCoroutine = null;
        progressBarUI.OrNull()?.Object.Destroy();
        progressBarUI = null;
        BuildingEditMode.RefreshWorkerUI();
    }

    /// <summary>Reports the level: the tutorial waits for some of them.</summary>
    void ReportLevel(int lv)
    {
        var key = (lv, specBldInfo!.ex_type) switch
        {
            (1, SpecBuilding.exType.TRD) => "TRANSPORT_SHIP",
            (2, SpecBuilding.exType.HAR) => "TRANSPORT_BAY",
            (2, SpecBuilding.exType.AIR) => "AIRPLANE",
            (3, SpecBuilding.exType.COM) => "INTEL",
            (5, SpecBuilding.exType.COM) => "AIRPORT",
            _ => null,
        };
        if (key is not null)
            qz_tutorialmanager.instance.OrNull()?.CheckTutorial(key, true);
    }
}
