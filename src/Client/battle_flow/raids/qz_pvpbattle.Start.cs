namespace Foothold.Client;

/// <summary>Starts the battle after the preview.</summary>
public sealed partial class qz_pvpbattle
{
    /// <summary>Asks the server to start the battle: time is up, or the player has pressed the attack button.</summary>
    public void StartFoundPVPBattle()
    {
        if (isOnCommunitation)
            return;
        shouldCheckTimer = false;
        UICommon.ShowLoadingBlock(
            () =>
            {
                Building.ResetAllControlState();
                // The player may have opened the shop to buy gems for the next search, and time is up in the meantime
                PopUp.PopupCancel();
                TFGrid.instance!.CloseWindows();
                BattleState.Now.hasAttacked = true;
                UserData.instance!.FightFoundPVPCompetite(ReceiveStart);
            },
            0.5f,
            true
        );
    }

    void ReceiveStart(WWWHelper.Res answer)
    {
        UICommon.HideLoadingBlock(static () => { }, 1.5f);
        BattleState.Now.hasAttacked = answer.data.ResultCode == 0;
        switch (answer.data.ResultCode)
        {
            case 1:
                WWWHelper.instance!.ShowUntilConfirmed(Lang.Get(answer.msg), () => World.Scenes.Load("Intro"));
                break;
            // Going home closes all messages, so the player goes home only after reading this one
            case 2 or 3 or 4 or >= 400:
                answer.Explain(Leave);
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
        UI_VillageMenu.instance!.StartTimer((float)BattleRules.MaxSeconds);
        UI_VillageMenu.ResetHint();
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("PVP_first");
    }
}
