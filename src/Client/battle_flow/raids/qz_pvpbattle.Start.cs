namespace Foothold.Client;

/// <summary>From the last look at a base to the battle.</summary>
public sealed partial class qz_pvpbattle
{
    /// <summary>Time is up, or the player has seen enough.</summary>
    public void StartFoundPVPBattle()
    {
        if (isOnCommunitation)
            return;
        shouldCheckTimer = false;
        UICommon.ShowLoadingBlock(
            () =>
            {
                Building.ResetAllControlState();
                // The way to more gems leads into the shop, and the time to look goes on
                PopUp.PopupCancel();
                TFGrid.instance!.CloseWindows();
                UserData.instance!.FightFoundPVPCompetite(Answered);
            },
            0.5f,
            true
        );
    }

    void Answered(WWWHelper.Res answer)
    {
        UICommon.HideLoadingBlock(static () => { }, 1.5f);
        switch (answer.data["result_code"].Int)
        {
            case 1:
                WWWHelper.instance!.ShowUntilConfirmed(Lang.Get(answer.msg), () => World.Scenes.Load("Intro"));
                break;
            // Going home closes any message, so it waits until the player has read why
            case 2 or 3 or 4 or >= 400:
                Exited();
                answer.Explain(UI_VillageMenu.LeaveBattle);
                break;
            default:
                FlyIn();
                break;
        }
    }

    void FlyIn()
    {
        if (qz_battleresource.instance.OrNull() is { missionStatus: { } orders })
            orders.Active = true;
        VillageMain.res!.ClosePopup();
        ShowPreview(false);
        qz_demomanager.StartRecord();
        SelectBottom.HideRangeCircle();
        var camera = VillageCamera.instance!;
        camera.CameraActionMove("PVP_FIGHT1", () => camera.CameraActionMove("PVP_FIGHT2", Begin));
    }

    static void Begin()
    {
        BattleState.Now.isCurrentBattleStarted = true;
        VillageMain.instance!.FieldIsReady();
        VillageCamera.instance!.InitCamera();
        VillageCamera.instance.InitCameraMovingArea();
        UI_VillageMenu.instance!.StartTimer((float)BattleRules.Seconds);
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("PVP_first");
    }
}
