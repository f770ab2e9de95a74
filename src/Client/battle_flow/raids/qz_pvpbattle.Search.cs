namespace Foothold.Client;

/// <summary>Finds an opponent, and loads their base.</summary>
public sealed partial class qz_pvpbattle
{
    const int UnderAttackCode = 403;

    /// <summary>Offers a search to players who don't come through the battle window.</summary>
    public static void FindPVPBattle() => ArmyCheck.March("ERR_NOT_ENOUGH_UNIT", () => UI_Manager.inst!.Open(qz_pvppopup.Template.Path));

    /// <summary>Starts the search as soon as the player can pay for it.</summary>
    public static void PayAndFind() => VillageMain.res!.Pay([Cost], isCash => s_instance!.EnterFoundPVPBattle(isCash, 0));

    /// <summary>Looks for another base.</summary>
    public void FindOther() => PayAndFind();

    /// <param name="_isCash">1 if gems replace the gold that the player is missing.</param>
    /// <param name="_isAgain">1 if the player comes straight from the last battle: then the search is free.</param>
    public void EnterFoundPVPBattle(int _isCash, int _isAgain)
    {
        if (isOnCommunitation)
            return;
        isOnCommunitation = true;
        shouldCheckTimer = false;
        UserData.instance!.FindPVPCompetite(ReceiveOpponent, _isCash, _isAgain);
    }

    /// <summary>Loads the base of a particular player, for developers.</summary>
    public void EnterTargetPVPBattle(int _targetidx, string _targetnick) =>
        UserData.instance!.TryTargetPVP(ReceiveOpponent, 1, _targetidx, _targetnick);

    void ReceiveOpponent(WWWHelper.Res answer)
    {
        isOnCommunitation = false;
        var data = answer.data;
        if (answer.IsRefused || data.ResultCode == 1)
            answer.Explain(Leave);
        else if (!data.Has("found_user"))
            WWWHelper.instance!.ShowUntilConfirmed(Lang.Get("cannot_find_enemy"), Leave);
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

    /// <summary>Loads the base of a player who has attacked this one, for revenge.</summary>
    public void EnterRevengeBattle(int _tar_acc, int _tar_user, int _tar_shard, int _report_idx) =>
        UserData.instance!.ViewRevengeVill(
            answer =>
            {
                var data = answer.data;
                if (data["attackable"].Text == "Y" && data["found_user"].Text == "Y" && data.ResultCode is not (1 or UnderAttackCode))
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
                CreateRecord(data, report);
                UserData.instance!.SetPVPData(data.Opponent);
                VillageMain.instance.LoadVillage(FieldScene.Village, false, BaseIsReady, true, false);
            },
            1,
            true
        );
    }

    static void CreateRecord(Json data, int report)
    {
        var battle = new qz_battleresource.BattleStageData { isPVP = true, report_idx = report };
        qz_battleresource.currentStageResource = battle;
        battle.InitPVP(data.Opponent);
        battle.win_medal_delta = data["winDeltaScore"].Int;
        battle.lose_medal_delta = data["loseDeltaScore"].Int;
        qz_battleresource.instance.OrNull()?.InitMissionItems();
        qz_battleresource.RefreshResources();
        qz_battleresource.instance.OrNull()?.ShowOpponent(Markup.Escape(battle.opponent_name), "", battle.opponent_level);
        ShowMedals(data["winDeltaScore"].Text, data["loseDeltaScore"].Text);
    }

    void BaseIsReady()
    {
        VillageMain.instance!.FieldIsReady();
        VillageCamera.instance!.InitCamera();
        qz_battleresource.currentStageResource!.DevideResources();
        qz_battleresource.RefreshResources();
        qz_demomanager.RefreshRecordableResources();
        // The loading screen fades slowly. The buttons of the battle shouldn't be seen underneath, and those of the preview already work
        Entered();
        // But nobody who clicks the search several times should attack a base, or pay for the next, before seeing this one
        findButton.Rest();
        battleButton.Rest();
        UICommon.HideLoadingBlock(VillageCamera.instance.InitCameraMovingArea, 1);
    }
}
