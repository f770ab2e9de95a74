namespace Foothold.Client;

/// <summary>Finds somebody to attack, and loads their base.</summary>
public sealed partial class qz_pvpbattle
{
    const int Attacked = 403;

    /// <summary>For callers that don't come through the battle menu.</summary>
    public static void FindPVPBattle()
    {
        if (!EmptyArmy.Refuses("ERR_NOT_ENOUGH_UNIT"))
            UI_Manager.inst!.Open(qz_pvppopup.Template.Path);
    }

    /// <summary>Starts the search as soon as the player can pay for it.</summary>
    public static void PayAndFind() => VillageMain.res!.Pay([Cost], isCash => s_instance!.EnterFoundPVPBattle(isCash, 0));

    /// <summary>Another base, please.</summary>
    public void FindOther() => PayAndFind();

    /// <param name="_isCash">1: gems paid for what was missing.</param>
    /// <param name="_isAgain">1: straight from the last battle, which is free.</param>
    public void EnterFoundPVPBattle(int _isCash, int _isAgain)
    {
        if (isOnCommunitation)
            return;
        isOnCommunitation = true;
        shouldCheckTimer = false;
        UserData.instance!.FindPVPCompetite(Found, _isCash, _isAgain);
    }

    /// <summary>For developers.</summary>
    public void EnterTargetPVPBattle(int _targetidx, string _targetnick) =>
        UserData.instance!.TryTargetPVP(Found, 1, _targetidx, _targetnick);

    void Found(WWWHelper.Res answer)
    {
        isOnCommunitation = false;
        var data = answer.data;
        if (answer.IsRefused || data["result_code"].Int == 1)
        {
            Exited();
            answer.Explain(UI_VillageMenu.LeaveBattle);
        }
        else if (!data.Has("found_user"))
        {
            Exited();
            WWWHelper.instance!.ShowUntilConfirmed(Lang.Get("cannot_find_enemy"), UI_VillageMenu.LeaveBattle);
        }
        else if (data["found_user"].Text.Contains('N'))
        {
            Exited();
            UI_VillageMenu.instance!.DoExitBattle(() => PopUp.ShowAlert(Lang.Get(answer.msg)));
        }
        else
        {
            qz_battleresource.instance.OrNull()?.HideBattleStatus();
            LoadBase(data, report: 0);
        }
    }

    /// <summary>Strikes back at somebody who has attacked.</summary>
    public void EnterRevengeBattle(int _tar_acc, int _tar_user, int _tar_shard, int _report_idx) =>
        UserData.instance!.ViewRevengeVill(
            answer =>
            {
                var data = answer.data;
                if (data["attackable"].Text == "Y" && data["found_user"].Text == "Y" && data["result_code"].Int is not (1 or Attacked))
                    LoadBase(data, _report_idx);
                else
                    answer.Tell(Lang.Get(answer.msg));
            },
            _tar_acc,
            _tar_user,
            _tar_shard
        );

    void LoadBase(Json data, int report)
    {
        Building.ResetAllControlState();
        VillageMain.uiCommon!.CloseTopWindow();
        UI_PopupBattle.instance.OrNull()?.Close();
        VillageMain.instance!.LevelChangePrepare();
        UICommon.ShowLoadingBlock(
            () =>
            {
                OpenBook(data, report);
                UserData.instance!.SetPVPData(data["opposite_info"]);
                VillageMain.instance.LoadVillage(FieldScene.Village, false, BaseIsReady, true, false);
            },
            1,
            true
        );
    }

    static void OpenBook(Json data, int report)
    {
        var book = new qz_battleresource.BattleStageData { isPVP = true, report_idx = report };
        qz_battleresource.currentStageResource = book;
        book.InitPVP(data["opposite_info"]);
        book.win_medal_delta = data["winDeltaScore"].Int;
        book.lose_medal_delta = data["loseDeltaScore"].Int;
        qz_battleresource.instance.OrNull()?.InitMissionItems();
        qz_battleresource.RefreshResources();
        qz_battleresource.instance.OrNull()?.ShowOpponent(Markup.Escape(book.opponent_name), "", book.opponent_level);
        ShowMedals(data["winDeltaScore"].Text, data["loseDeltaScore"].Text);
    }

    void BaseIsReady()
    {
        VillageMain.instance!.FieldIsReady();
        VillageCamera.instance!.InitCamera();
        qz_battleresource.currentStageResource!.DevideResources();
        qz_battleresource.RefreshResources();
        qz_demomanager.RefreshRecordableResources();
        // The cover fades slowly, and the battle's own buttons shouldn't show underneath
        ShowPrizes();
        UICommon.HideLoadingBlock(
            () =>
            {
                VillageCamera.instance.InitCameraMovingArea();
                Entered();
            },
            1
        );
    }
}
