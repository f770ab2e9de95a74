namespace Foothold.Client;

/// <summary>
/// Building, upgrading and transforming take their time. Nobody has to be
/// asked when it is over: both sides know the moment.
/// </summary>
public sealed partial class Building
{
    const double CheckSeconds = 1;
    const float CoverSeconds = 1.5f;

    public Routine? progressCoroutine;
    public UI_ProgressBarBuilding? progressBarUI;

    bool IsTimed => infoJson?["act_state"].Int == ActState.Building;
    bool IsOutside =>
        specBldInfo!.ex_type
            is SpecBuilding.exType.COM
                or SpecBuilding.exType.HAR
                or SpecBuilding.exType.AIR
                or SpecBuilding.exType.TRN
                or SpecBuilding.exType.SYD
                or SpecBuilding.exType.BAR;
    (int Wide, int Deep) Cells => ((int)MathF.Abs(boundMin.X - boundMax.X) + 1, (int)MathF.Abs(boundMin.Y - boundMax.Y) + 1);
    string KindName => Lang.Get(specShipInfo?.name ?? specBldInfo?.name);

    public void CheckUnderConstruction()
    {
        if (!IsTimed)
            return;
        if (infoJson!["act_end"].Double <= UserData.ServerTime())
        {
            CompleteBuildingTime();
            return;
        }
        if (progressCoroutine is { IsDone: false })
        {
            Log.Warning("Coroutine is already running.");
            return;
        }
        var start = infoJson["act_start"].Double;
        var costTime = (float)(infoJson["act_end"].Double - infoJson["act_start"].Double);
        progressCoroutine = Run(ConstrucCoroutine(costTime));
        if (!progressBarUI.Exists())
        {
            progressBarUI = qz_bundlemanager
                .GetSafePrefab("UI New/ProgressBarBuilding_new")!
                .Make<UI_ProgressBarBuilding>(um!.worldEntityBucket);
            progressBarUI.SetTargetBuilding(this);
            ShowTime(start, costTime);
        }
        if (pickingType == PickingType.Building)
            ConsturctionVisual();
        BuildingEditMode.RefreshWorkerUI();
    }

    public IEnumerator<Wait> ConstrucCoroutine(float costTime)
    {
        while (IsTimed && UserData.ServerTime() < infoJson!["act_end"].Double)
        {
            ShowTime(infoJson["act_start"].Double, costTime);
            yield return Wait.Seconds(CheckSeconds);
        }
        if (IsTimed)
            CompleteBuildingTime();
    }

    void ShowTime(double start, float costTime)
    {
        if (!progressBarUI.Exists())
            return;
        var passed = (float)(UserData.ServerTime() - start);
        progressBarUI.SetSliderValue(passed / costTime);
        progressBarUI.SetTimeLeft(costTime - passed);
    }

    /// <summary>A scaffold: over the whole place of what is new, before the walls of what is only being improved.</summary>
    public void ConsturctionVisual()
    {
        if (buildingSprite is null)
            return;
        var (wide, deep) = Cells;
        var isNew = constructTargetLevel == 1 || infoJson?["lv"].Int == 0;
        if (isNew)
        {
            if (wide > 4 || deep > 4)
                wide = deep = 5;
            Scaffold($"Building/Construct_{wide}x{deep}", Object, Middle);
            if (constAddOn.Exists())
                buildingSprite.Object.Active = false;
            return;
        }
        var size =
            IsOutside ? 7
            : wide < 4 && deep < 4 ? 3
            : 4;
        Scaffold($"Building/Upgrade_{size}x{size}", buildingSprite.Object, new(0, 0, -0.2f));
    }

    /// <summary>The middle of its cells, seen from the one that it is said to stand on.</summary>
    internal Vector3 Middle => new((boundMin.X + boundMax.X) / 2, 0, (boundMin.Y + boundMax.Y) / 2);

    void Scaffold(string path, SceneObject parent, Vector3 place)
    {
        if (constAddOn.Exists() || qz_bundlemanager.GetSafePrefab(path) is not { } template)
            return;
        constAddOn = template.Make(parent);
        constAddOn.LocalPosition = place;
    }

    void ClearConstruction()
    {
        StopProgress();
        constAddOn.OrNone()?.Destroy();
        constAddOn = null;
        if (buildingSprite.OrNone() is { } body)
            body.Object.Active = true;
    }

    void StopProgress()
    {
        progressCoroutine?.Stop();
        progressCoroutine = null;
        progressBarUI.OrNone()?.Object.Destroy();
        progressBarUI = null;
        BuildingEditMode.RefreshWorkerUI();
    }

    /// <summary>
    /// The time is up. The server settles the same record in the same way when it next hears of the player, so this is done once
    /// and never asked for.
    /// </summary>
    public void CompleteBuildingTime()
    {
        uniqueId = infoJson!["bd_idx"].Int;
        DestroyGrade();
        var type = CompletionType();
        if (IsTimed)
            Settle(infoJson);
        Run(BuildingAni(type));
    }

    int CompletionType()
    {
        var record = infoJson!;
        var isPending = IsTimed;
        // After a restart both name the new kind; then only the level tells that it was no improvement
        var isTransform =
            specBldInfo is not null
            && (
                record["spec_bld_id"].Int != specBldInfo.id || isPending && record["lv"].Int > 0 && record["act_lv"].Int == record["lv"].Int
            );
        return isTransform ? 2
            : (isPending ? record["act_lv"] : record["lv"]).Int <= 1 ? 0
            : 1;
    }

    /// <summary>Nothing is under way any more.</summary>
    static void ActReset(Json record)
    {
        foreach (var key in (string[])["act_spec_id", "act_lv", "act_start", "act_end", "act_state"])
            record[key] = 0;
    }

    void Settle(Json record)
    {
        if (record["act_lv"].Int is > 0 and var reached)
            record["lv"] = reached;
        ActReset(record);
        if (specBldInfo?.isCommandCenter == true)
            ud!.data!["user"]["hq_lv"] = record["lv"];
        if (specBldInfo is not null)
            ud!.Learn(specBldInfo.Experience(record["lv"].Int));
        ud!.SetRefId();
        if (specBldInfo is not null)
            ud.MakeKnown(specBldInfo.ex_type);
        ud.SetmaxCapacity();
        UserData.Tell("user");
    }

    /// <param name="type">0 a new building, 1 a higher level, 2 another kind of building.</param>
    public IEnumerator<Wait> BuildingAni(int type)
    {
        isCreateBuilding = true;
        ClearSigns();
        if (hasLifted)
            CancelPlacing();
        if (isSelected)
            UnsetSelectionState();
        var cover = Cover();
        var shown = this;
        if (type > 0 && pickingType == PickingType.Building)
        {
            shown = TFGrid.instance!.CreateBuilding(infoJson!) ?? this;
            shown.isCreateBuilding = true;
            shown.UpgradeCheck();
            if (cover is not null)
                shown.buildingSprite!.Object.Active = false;
        }
        StopProgress();
        // The old walls stand until the dust hides them
        if (cover is not null)
            yield return Wait.Seconds(CoverSeconds);
        ClearConstruction();
        if (shown == this)
            Get<BuildingExplore>()?.Init();
        else if (buildingSprite is not null)
            buildingSprite.Object.Active = false;
        AddGridOverlayMessage(
            type switch
            {
                0 => Lang.Get("Toast_BldComplete", KindName, Text(infoJson!["lv"].Int)),
                1 => Lang.Get("Toast_BuildingLevelupComplete", shown.KindName, Text(infoJson!["lv"].Int)),
                _ => Lang.Get("Toast_BuildingTransformComplete", shown.KindName),
            }
        );
        if (cover is not null)
            Sound("jingle-building-finished");
        if (shown.buildingSprite is { } seen)
            seen.Object.Active = true;
        VillageMain.instance!.TakeNewLevel();
        if (cover is not null)
        {
            cover.Need<BuildingCover>().Hide();
            yield return Wait.Seconds(CoverSeconds);
            cover.Destroy();
        }
        isCreateBuilding = shown.isCreateBuilding = false;
        if (qz_tutorialmanager.isTutorialRunning)
            qz_tutorialmanager.instance!.TriggerNextTutorial();
        if (shown == this)
        {
            level = infoJson!["lv"].Int;
            SetLevelVariation(0);
            CheckCreatingResource();
            battle?.MyVillageInit();
            yield break;
        }
        shown.CheckUnitUpgradeAndResearch();
        DestroyBuildingAni();
    }

    /// <summary>What other rooms have put on and around the old walls goes with them.</summary>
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

    void Sound(string name) => SoundMng.inst.OrNone()?.Effect(World.Sounds.Find(name), 0, 100);

    /// <summary>Dust hides the moment in which the new walls stand there. Wire and mines are laid without it.</summary>
    SceneObject? Cover()
    {
        if (specBldInfo?.ex_type is SpecBuilding.exType.DFO or SpecBuilding.exType.MIN || pickingType != PickingType.Building)
            return null;
        upgradeAni = qz_bundlemanager.GetSafePrefab("Building/Upgrade04_ani")!.Make();
        upgradeAni.Position = Object.Position + Middle;
        var (wide, deep) = Cells;
        upgradeAni.LocalScale = new(
            IsOutside ? 2
            : wide > 3 || deep > 3 ? 1.5f
            : 1
        );
        upgradeAni.Need<BuildingCover>().Over(MathF.Max(wide, deep));
        return upgradeAni;
    }

    /// <summary>Another object has taken over the record and its cells.</summary>
    public void DestroyBuildingAni()
    {
        DestroyGrade();
        EndYoYoScale();
        bldList.Remove(this);
        barrackList.Remove(this);
        Count(-1);
        Get<BuildingExplore>()?.RemoveCargoShip();
        Object.Destroy();
    }

    /// <summary>The server has accepted: the work begins, or is done already if it takes no time.</summary>
    public void SetUpgrade(int lv, double end = 0, int type = 0, int specId = 0)
    {
        if (pickingType == PickingType.Ship)
        {
            CheckUnderConstruction();
            if (isSelected)
                ShowMenu();
            return;
        }
        if (!IsTimed)
            ReportLevel(lv);
        // While it hangs in the air it still belongs to where it was taken from
        var place = hasLifted ? firstBuildingPosition : Object.Position;
        infoJson!["pos_x"] = place.X;
        infoJson["pos_z"] = place.Z;
        if (IsTimed && infoJson["act_end"].Double > UserData.ServerTime())
        {
            CheckCreatingResource();
            CheckUnderConstruction();
            Sound("hammering");
            if (Cover() is { } cover)
            {
                cover.Need<BuildingCover>().Hide();
                cover.DestroyAfter(CoverSeconds);
            }
            if (qz_tutorialmanager.isTutorialRunning)
                qz_tutorialmanager.instance!.TriggerNextTutorial();
        }
        else
            CompleteBuildingTime();
        if (isSelected)
            ShowMenu();
        BuildingEditMode.SaveMyVillage(infoJson);
    }

    /// <summary>The tutorial waits for some of these levels.</summary>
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
            qz_tutorialmanager.instance.OrNone()?.CheckTutorial(key, true);
    }

    public void DoMake() =>
        Object.GetOrAdd<BuildingUnitMake>().MakeUnitStart(infoJson!["holding_unit_id"].Int, infoJson["holding_units"].Int, 0, 0, null);

    public bool CashCompleteConstruction()
    {
        if (infoJson!["act_state"].Int is not (ActState.Building or ActState.Ship))
            return false;
        infoJson["act_end"] = UserData.ServerTime();
        return true;
    }

    /// <summary>The same building in another form, with nothing under way.</summary>
    public Building? CloneNewBuilding(SpecBuilding.Info spec)
    {
        if (qz_bundlemanager.LoadAsset(spec.prefabId!) is not { } template)
        {
            Log.Error($"CloneNewBuilding( {spec.prefabId} ) - ERROR !!! prefab is null.");
            return null;
        }
        var clone = template.Make<Building>();
        clone.Object.Position = Object.Position;
        clone.level = level;
        clone.uniqueId = uniqueId;
        clone.gridPosX = gridPosX;
        clone.gridPosZ = gridPosZ;
        ActReset(infoJson!);
        clone.infoJson = infoJson;
        clone.specBldInfo = spec;
        clone.specId = spec.id;
        clone.destructable = destructable;
        clone.isMovable = spec.movable;
        clone.SetLevelVariation(0);
        clone.SetBoundingGrids();
        clone.Count(+1);
        bldList.Add(clone);
        if (qz_actionbuttonmanager._instance.OrNone() is { } bar && bar.currentSelected?.uniqueId == uniqueId)
            bar.currentSelected = clone;
        return clone;
    }
}
