namespace Foothold.Client;

/// <summary>The end of a battle: it is reported once, and its result shown.</summary>
public sealed partial class UI_VillageMenu
{
    const int StageToRate = 1003;

    /// <summary>The battle is over: once, however many reasons there are.</summary>
    public static void ShowResultPopup()
    {
        qz_pvpbattle.Exited();
        if (qz_tutorialmanager.playIntro || BattleCourse.Now.isShowPopUp)
            return;
        BattleCourse.Now.battleGameOver = true;
        BattleCourse.Now.isShowPopUp = true;
        BattleCourse.Now.Hand.PutDown();
        ShowHint("", "");
        var menu = instance!;
        SoundMng.inst.OrNone()?.ResetSound();
        menu.StopTimer();
        VillageMain.uiCommon!.CloseTopWindow();
        // Nobody has to decide any more whether he breaks it off
        UI_ConfirmDial.OffCurrent();
        if (qz_battleresource.currentStageResource is not { } stage)
        {
            menu.DoExitBattle(null);
            return;
        }
        World.Current.Clock.Scale = 0;
        var before = menu.Stores;
        if (stage.isPVP)
            menu.ReportRaid(stage, before);
        else
            UserData.instance!.SetPveData(
                stage,
                answer =>
                {
                    if (answer.IsRefused)
                    {
                        answer.Explain(LeaveBattle);
                        return;
                    }
                    stage.received = menu.Since(before);
                    stage.fetchedPVEData = answer.data;
                    stage.fetchedPartsRewardData = answer.data["star_reward_list"];
                    OpenResult();
                    menu.AskForStars(answer.data["user_pve_progress"][0]["combined"].Int);
                }
            );
    }

    /// <summary>After his third stage somebody knows whether he likes it here. He is asked once.</summary>
    void AskForStars(int stage)
    {
        if (stage == StageToRate && World.Settings.GetInt("ShownPopupRateUs") == 0)
            CallAfter(0.2, UI_Popup_RateUs.ShowPopupRateUs);
    }

    int[] Stores => [.. Enumerable.Range(0, 4).Select(type => ud.GetData("user")[$"res_{type}"].Int)];

    int[] Since(int[] before) => [.. Stores.Zip(before, (now, then) => now - then)];

    void ReportRaid(qz_battleresource.BattleStageData stage, int[] stores)
    {
        string? recording = null;
        if (qz_demomanager.IsRecording)
        {
            qz_demomanager.AddRecord(new() { recordType = RecordType.RECORD_END });
            recording = qz_demomanager.SaveRecord();
        }
        var before = ud.GetData("user")["match_score"].Int;
        ud.FinishPVPBattle_v3(
            recording,
            answer =>
            {
                switch (answer.data["result_code"].Int)
                {
                    case 0:
                        stage.received = Since(stores);
                        stage.medalGained = ud.GetData("user")["match_score"].Int - before;
                        stage.fetchedBattleData = answer.data;
                        stage.fetchedPartsRewardData = answer.data["star_reward_list"];
                        OpenResult();
                        break;
                    case 2:
                        PopUp.ShowAlert($"tar_account_idx NOT MATCHES \n server({answer.data["result_code"].Int})", LeaveBattle);
                        break;
                    // Nobody is left standing in a battle that is over
                    default:
                        answer.Explain(LeaveBattle);
                        break;
                }
            }
        );
    }

    public static void LeaveBattle() => instance!.DoExitBattle(null);

    static void OpenResult() => UI_Manager.inst!.Open("UI_2/PopupResult_prr");
}
