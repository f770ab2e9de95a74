namespace Foothold.Client;

/// <summary>The end of a battle: it is reported once, and its result shown.</summary>
public sealed partial class UI_VillageMenu
{
    const int StageToRate = 1003;

    /// <summary>The battle is over: once, however many reasons there are.</summary>
    public static void ShowResultPopup()
    {
        qz_pvpbattle.Exited();
        if (qz_tutorialdata.playIntro || isShowPopUp) return;
        isShowPopUp = true;
        var menu = instance!;
        SoundMng.inst.OrNone()?.ResetSound();
        menu.StopTimer();
        VillageMain.uiCommon!.CloseTopWindow();
        if (qz_battleresource.currentStageResource is not { } stage)
        {
            menu.DoExitBattle(null);
            return;
        }
        World.Current.Clock.Scale = 0;
        if (stage.isPVP) menu.ReportRaid(stage);
        else UserData.instance!.SetPveData(stage, answer =>
        {
            if (answer.IsRefused)
            {
                menu.DoExitBattle(null);
                return;
            }
            (stage.fetchedPVEData, stage.fetchedPartsRewardData) = (answer.data, answer.data["star_reward_list"]);
            OpenResult();
            menu.AskForStars(answer.data["user_pve_progress"][0]["combined"].Int);
        });
    }

    /// <summary>After his third stage somebody knows whether he likes it here. He is asked once.</summary>
    void AskForStars(int stage)
    {
        if (stage == StageToRate && World.Settings.GetInt("ShownPopupRateUs") == 0) CallAfter(0.2, UI_Popup_RateUs.ShowPopupRateUs);
    }

    void ReportRaid(qz_battleresource.BattleStageData stage)
    {
        string? recording = null;
        if (qz_demomanager.IsRecording)
        {
            qz_demomanager.AddRecord(new() { recordType = RecordType.RECORD_END });
            recording = qz_demomanager.SaveRecord();
        }
        var before = ud.GetData("user")["match_score"].Int;
        ud.FinishPVPBattle_v3(recording, answer =>
        {
            switch (answer.data["result_code"].Int)
            {
                case 0:
                    stage.medalGained = ud.GetData("user")["match_score"].Int - before;
                    (stage.fetchedBattleData, stage.fetchedPartsRewardData) = (answer.data, answer.data["star_reward_list"]);
                    OpenResult();
                    break;
                case 2: PopUp.ShowAlert($"tar_account_idx NOT MATCHES \n server({answer.data["result_code"].Int})", () => DoExitBattle(null)); break;
                default:
                    // Whoever was refused has read why; nobody is left standing in a battle that is over
                    if (answer.IsRefused || answer.msg.Length == 0) DoExitBattle(null);
                    else PopUp.ShowAlert(Lang.Get(answer.msg), () => DoExitBattle(null));
                    break;
            }
        });
    }

    static void OpenResult() => UI_Manager.inst!.Open("UI_2/PopupResult_prr");
}
