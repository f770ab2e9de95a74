namespace Foothold.Client;

/// <summary>Builds a new field, a few things per frame, while the cover shows the progress.</summary>
public sealed partial class TFGrid
{
    /// <summary>How many buildings or trees are created in one frame.</summary>
    const int MaxPerFrame = 8;

    public IEnumerator<Wait> LoadVillage(string sceneName, bool isMyVill, LoadInfoCallback? callbackFunction)
    {
        qz_mainuimanager._sInstance.OrNull()?.actionBtnScript.OffAllButton();
        Building.ResetAllControlState();
        var isPeaceful = isMyVill || isVisit;
        var stage = qz_battleresource.currentStageResource;
        Site.Begin();
        // The resources of this stage were set when the player chose the battle
        if (!isPeaceful)
            qz_battleresource.currentStageResource = stage;
        ShowMissions(false);
        SoundMng.inst.OrNull()?.ResetSound();
        VillageCamera.instance!.InitCamera();
        loadInfoCallback = callbackFunction;
        Effect.Instance.BattleResetEffect();
        gridMyVill = isMyVill;
        if (World.Find("BlockingVolume") is { } volume)
            volume.Active = false;
        VillageUnitStats.ReCalcUnitEquipStat(isMyVill);
        AddStageParts();
        villageData = DataOf(sceneName, isMyVill);
        if (isPeaceful)
            qz_demomanager.DropRecord();
        else
        {
            UI_VillageMenu.instance!.isReplay = false;
            World.Reseed();
            Log.Debug($"This battle's random seed is {World.Seed}");
            if (!qz_tutorialmanager.playIntro)
                BeginRecord(sceneName);
        }
        SoundMng.inst.OrNull()?.PlayBgm(isPeaceful ? SoundMng.BgmType.Village : SoundMng.BgmType.Battle);
        // Guns and guards start together, however long the loading takes, so that the same random seed gives the same battle
        Clock.AreStepsPaused = !isPeaceful;
        try
        {
            yield return VillageMain.instance!.Run(LoadVillageDetails(sceneName, isMyVill));
        }
        finally
        {
            Clock.AreStepsPaused = false;
        }
    }

    /// <summary>Adds the things that a stage brings to the shared map.</summary>
    static void AddStageParts()
    {
        if (VillageMain.selectedStory is { } story && VillageMain.selectedStage is { } stage)
        {
            if (World.Current.Templates.FindByName($"{story}-{stage}") is { } parts)
                parts.Make().Name = "DYNAMIC_PREFAB";
            else
                Log.Debug("D_P NOT FOUND");
        }
        VillageMain.selectedStory = VillageMain.selectedStage = null;
    }

    static void BeginRecord(string sceneName) =>
        qz_demomanager.SetNewRecord(
            string.Create(
                System.Globalization.CultureInfo.InvariantCulture,
                $"{(sceneName == FieldScene.Village ? "ATK_" : "REC_")}{TFUtil.Time():G15}"
            ),
            sceneName
        );

    public IEnumerator<Wait> LoadVillageDetails(string sceneName, bool isMyVill)
    {
        Clear(isMyVill);
        yield return Wait.EndOfFrame;
        var buildings = villageData.Buildings.ToList();
        var objects = villageData.Obstacles.OrderBy(one => one["id"].Int).ToList();
        Building.SetIsMyBld(isMyVill);
        Res.ResetCapacity();
        ud.SetmaxCapacity();
        foreach (var ship in ShipBattle.list.ToArray().Reverse())
            ship.Object.Destroy();
        VillageMain.instance!.buildingGrids = new bool[mapWidth, mapHeight];
        if (gridMyVill && !VillageMain.DEV_underDevMode)
            BlockCells();
        isVillageSetting = false;
        var overlay = SceneMng.Instance;
        for (var num = 0; num < buildings.Count; num++)
        {
            if (num % MaxPerFrame == 0)
                yield return Wait.Frame;
            CreateBuilding(buildings[num]);
            overlay.SetSliderPer((num + 1f) / buildings.Count, Lang.Get("ui_loading_village_load_building"));
        }
        for (var num = 0; num < objects.Count; num++)
        {
            if (overlay.isPvp || num % MaxPerFrame == 0)
                yield return Wait.Frame;
            CreateBuilding(objects[num], true);
            overlay.SetSliderPer((num + 1f) / objects.Count, Lang.Get("ui_loading_village_load_tree"));
        }
        Arrive(sceneName);
    }

    /// <summary>Clears everything from the last field before a new one is built.</summary>
    internal void Clear(bool isMyVill)
    {
        SoundMng.inst.OrNull()?.ResetSoundCount();
        if (World.Find("AmbienceObject") is { } ambience)
            ambience.Active = isMyVill;
        isOcean = World.Find("IS OCEAN") is not null;
        if (isMyVill)
            ud.QuestCheck();
        VillageMain.instance!.buildingContainner.Active = isMyVill;
        clickMsg.OrNull()?.Destroy();
        clickMsg = null;
        TFUtil.DestroyChildren(UI_Manager.inst!.worldEntityBucket);
        Effect.Instance.BombMarkReset();
        Effect.Instance.HpBarReset();
        Effect.Instance.UpgradeSignReset();
        qz_demomanager.ReSetPool();
        UI_VillageMenu.instance!.ClearGridOverlayMessages();
        Building.ClearVillage();
    }

    /// <summary>Blocks the cells that a developer has marked: nothing can be built there.</summary>
    static void BlockCells()
    {
        foreach (var cell in GridEditor.Saved)
            if (cell["x"].Int is > 0 and < mapWidth and var x && cell["y"].Int is > 0 and < mapHeight and var z)
                VillageMain.instance!.buildingGrids[x, z] = true;
    }

    static void ShowMissions(bool state)
    {
        if (qz_battleresource.instance.OrNull()?.missionStatus.OrNull() is { } missions)
            missions.Active = state;
    }
}
