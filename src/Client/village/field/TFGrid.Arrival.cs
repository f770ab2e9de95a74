namespace Foothold.Client;

/// <summary>Shows the player the complete field.</summary>
public sealed partial class TFGrid
{
    const float BattleSeconds = 240;
    const double FrameCheckSeconds = 5;

    void Arrive(string sceneName)
    {
        if (gridMyVill || isVisit)
        {
            isVillageSetting = true;
            SetShipPosition();
            VillageMain.res!.RefreshResourceUI();
            UI_VillageMenu.instance!.timerLabel.Active = false;
        }
        else
            PrepareBattle(sceneName);
        FindLandingZones();
        SetPoolBuilding();
        if (!isVisit)
            VillageMain.uiCommon!.ChangeMyVillageUI(gridMyVill);
        var ready = loadInfoCallback;
        loadInfoCallback = null;
        ready?.Invoke();
        FlyIn(sceneName);
        BuildingEditMode.RefreshWorkerUI();
        CallAfter(FrameCheckSeconds, SetFrameCheck);
        if (gridMyVill && !isVisit)
            VillageMain.instance!.BuildingUpgradeCheck();
    }

    void PrepareBattle(string sceneName)
    {
        PutMyShipsForBattle(isOcean);
        PrepareAttackUnits();
        ShowMissions(qz_battleresource.currentStageResource is { isPVP: false });
        if (qz_tutorialmanager.playIntro || sceneName == FieldScene.Village)
            return;
        // A stage starts immediately. In a raid the player may look at the base first
        UI_VillageMenu.instance!.StartTimer(BattleSeconds);
        qz_demomanager.StartRecord();
        qz_demomanager.isloaded = true;
    }

    void FlyIn(string sceneName)
    {
        var camera = VillageCamera.instance!;
        var tutorial = qz_tutorialmanager.instance.OrNull();
        if (gridMyVill || isVisit)
            camera.CameraActionMove("PLAYER", Welcome);
        else if (qz_tutorialmanager.playIntro)
        {
            tutorial?.CheckIntro();
            camera.CameraActionMove("PVP_FIGHT1", () => tutorial?.TriggerNextTutorial());
        }
        else if (sceneName == FieldScene.Village)
            camera.CameraActionMove("PVP_ENTER", () => qz_demomanager.isloaded = true);
        else
            camera.CameraActionMove("PVP_FIGHT1", () => camera.CameraActionMove("PVP_FIGHT2", () => tutorial?.TriggerNextTutorial()));
    }

    /// <summary>Welcomes the player home, first with what happened while they were away.</summary>
    static void Welcome()
    {
        var camera = VillageCamera.instance!;
        camera.FocusOnVillage(camera.villViewCamera.Size);
        if (gridMyVill && UserData.defenceLog is { Count: > 0 })
            UI_Manager.inst!.Open("UI New/defenceLog");
        else
            UI_VillageMenu.instance!.CheckToasts();
        qz_tutorialmanager.instance.OrNull()?.ComeHome();
    }

    public void SetFrameCheck() => VillageMain.instance.OrNull()?.SetDefaultFrame();
}
