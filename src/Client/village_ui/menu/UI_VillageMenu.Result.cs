namespace Foothold.Client;

/// <summary>The end of a battle: it is reported once, and then its result is shown.</summary>
public sealed partial class UI_VillageMenu
{
    const int StageToRate = 1003;
    const int WrongOpponent = 2;

    /// <summary>Ends the battle and reports it. Further calls for the same battle do nothing.</summary>
    public static void ShowResultPopup()
    {
        qz_pvpbattle.Exited();
        var battle = BattleState.Now;
        if (qz_tutorialmanager.playIntro || battle.isShowPopUp)
            return;
        battle.battleGameOver = true;
        battle.isShowPopUp = true;
        battle.Selection.Clear();
        ResetHint();
        var menu = instance!;
        SoundMng.inst.OrNull()?.ResetSound();
        menu.StopTimer();
        VillageMain.uiCommon!.CloseTopWindow();
        // There is no longer any point in asking whether to retreat
        UI_ConfirmDial.OffCurrent();
        if (qz_battleresource.currentStageResource is not { } stage)
        {
            LeaveBattle();
            return;
        }
        World.Current.Clock.Scale = 0;
        if (stage.isPVP)
            menu.ReportRaid(stage);
        else
            menu.ReportStage(stage);
    }

    void ReportStage(qz_battleresource.BattleStageData stage)
    {
        var before = Stores;
        ud.SetPveData(
            stage,
            answer =>
            {
                if (answer.IsRefused || IsUncounted(answer))
                {
                    ExplainRefusal(answer);
                    return;
                }
                stage.fetchedPVEData = answer.data;
                OpenResult(stage, before, answer);
                AskForReview(answer.data.Campaign[0]);
            }
        );
    }

    void ReportRaid(qz_battleresource.BattleStageData stage)
    {
        string? recording = null;
        if (qz_demomanager.IsRecording)
        {
            qz_demomanager.AddRecord(new() { recordType = RecordType.RECORD_END });
            recording = qz_demomanager.SaveRecord();
        }
        var before = Stores;
        var medals = Medals;
        ud.FinishPVPBattle_v3(
            recording,
            answer =>
            {
                if (answer.data.ResultCode != 0 || IsUncounted(answer))
                {
                    ExplainRefusal(answer);
                    return;
                }
                stage.medalGained = Medals - medals;
                stage.fetchedBattleData = answer.data;
                OpenResult(stage, before, answer);
            }
        );
    }

    /// <summary>Whether the server has accepted the report, but not what it says.</summary>
    static bool IsUncounted(WWWHelper.Res answer) => answer.data["uncounted"].Int == 1;

    /// <summary>
    /// Explains why the server refused the report, and what that means: the battle doesn't count. The player can go home in any
    /// case.
    /// </summary>
    static void ExplainRefusal(WWWHelper.Res answer)
    {
        if (answer.data.ResultCode == WrongOpponent)
            WWWHelper.instance!.ShowUntilConfirmed($"tar_account_idx NOT MATCHES \n server({WrongOpponent})", LeaveBattle);
        else if (IsUncounted(answer))
            ExplainUncounted();
        else
            answer.Explain(ExplainUncounted);
    }

    static void ExplainUncounted() => WWWHelper.instance!.ShowUntilConfirmed(Lang.Get("ui_result_uncounted"), LeaveBattle);

    int Medals => ud.GetData("user").Medals;

    /// <summary>How much the player has of each resource.</summary>
    int[] Stores => qz_battleresource.BattleStageData.ResourcesOf(ud.GetData("user"));

    /// <param name="before">The resources in the stores before the report.</param>
    void OpenResult(qz_battleresource.BattleStageData stage, int[] before, WWWHelper.Res answer)
    {
        stage.received = [.. Stores.Zip(before, (now, then) => now - then)];
        stage.fetchedPartsRewardData = answer.data["star_reward_list"];
        UI_Manager.inst!.Open("UI_2/PopupResult_prr");
    }

    /// <summary>Asks for a review once, when the third stage is won: by then players know whether they like the game.</summary>
    void AskForReview(Json progress)
    {
        var isWon = progress["clear_yn"].Text == "Y";
        if (isWon && progress["combined"].Int == StageToRate && World.Settings.GetInt("ShownPopupRateUs") == 0)
            CallAfter(0.2, UI_Popup_RateUs.ShowPopupRateUs);
    }
}
