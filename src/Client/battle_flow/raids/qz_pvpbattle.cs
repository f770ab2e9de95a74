namespace Foothold.Client;

/// <summary>
/// An attack on another player, from the search to the first boat: his base is shown for half a minute, then the server opens
/// the battle.
/// </summary>
public sealed partial class qz_pvpbattle : Component
{
    const int Attacked = 403;

    /// <summary>What a search costs, by the level of the command centre.</summary>
    public static readonly int[] costcheck = RaidTerms.SearchPrices;

    public static qz_pvpbattle? s_instance;

    /// <summary>A search or a start is under way.</summary>
    public static bool isOnCommunitation;

    protected override void OnCreated() => s_instance = this;

    protected override void OnDestroyed()
    {
        if (s_instance != this)
            return;
        s_instance = null;
        isOnCommunitation = false;
        Exited();
    }

    /// <summary>A base is only looked at yet.</summary>
    public static bool IsAhead => qz_battleresource.currentStageResource is { isPVP: true } && !BattleCourse.Now.isCurrentBattleStarted;

    /// <summary>Tells whoever is in a hurry that the battle is still ahead.</summary>
    public static bool MustWait()
    {
        if (IsAhead)
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_need_battle_start"), 2);
        return IsAhead;
    }

    /// <summary>The price of a search for this player.</summary>
    public static int Cost =>
        costcheck[Math.Clamp(UserData.instance.OrNone()?.GetRefId(SpecBuilding.exType.COM) ?? 0, 0, costcheck.Length - 1)];

    /// <summary>In red if the player hasn't got so much.</summary>
    public static void ShowCost(Label price)
    {
        price.Text = price.World.Language.Number(Cost);
        price.Style = price.Style.In(Res.resource[0] < Cost ? Look.BadOnDark : Look.White);
    }

    /// <summary>For those who have no battle menu before them.</summary>
    public static void FindPVPBattle()
    {
        if (UserData.instance!.GetHoldingUnits() <= 0)
            EmptyArmy.Tell("ERR_NOT_ENOUGH_UNIT");
        else
            UI_Manager.inst!.Open(qz_pvppopup.Template.Path);
    }

    /// <summary>Looks for somebody, once the player can pay for it.</summary>
    public static void PayAndFind() => VillageMain.res!.Pay([Cost], isCash => s_instance!.EnterFoundPVPBattle(isCash, 0));

    /// <param name="_isCash">1: gems have paid what was missing.</param>
    /// <param name="_isAgain">1: straight from the last battle, which is free.</param>
    public void EnterFoundPVPBattle(int _isCash, int _isAgain)
    {
        if (isOnCommunitation)
            return;
        isOnCommunitation = true;
        shouldCheckTimer = false;
        UserData.instance!.FindPVPCompetite(Found, _isCash, _isAgain);
    }

    /// <summary>Another base, please.</summary>
    public void FindOther() => PayAndFind();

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
            PopUp.ShowAlert(Lang.Get("cannot_find_enemy"), UI_VillageMenu.LeaveBattle);
        }
        else if (data["found_user"].Text.Contains('N'))
        {
            Exited();
            UI_VillageMenu.instance!.DoExitBattle(() => PopUp.ShowAlert(Lang.Get(answer.msg)));
        }
        else
            LoadBase(data, 0, isSearch: true);
    }

    /// <summary>Back to somebody who has attacked.</summary>
    public void EnterRevengeBattle(int _tar_acc, int _tar_user, int _tar_shard, int _report_idx) =>
        UserData.instance!.ViewRevengeVill(
            answer =>
            {
                var data = answer.data;
                if (data["attackable"].Text == "Y" && data["found_user"].Text == "Y" && data["result_code"].Int is not (1 or Attacked))
                    LoadBase(data, _report_idx, isSearch: false);
                else
                    PopUp.ShowAlert(Lang.Get(answer.msg));
            },
            _tar_acc,
            _tar_user,
            _tar_shard
        );

    void LoadBase(Json data, int report, bool isSearch)
    {
        Building.ResetAllControlState();
        VillageMain.uiCommon!.CloseTopWindow();
        UI_PopupBattle.instance.OrNone()?.Close();
        VillageMain.instance!.LevelChangePrepare();
        if (isSearch)
            qz_battleresource.instance.OrNone()?.HideBattleStatus();
        UICommon.ShowLoadingBlock(
            () =>
            {
                var stage = qz_battleresource.currentStageResource = new() { isPVP = true, report_idx = report };
                stage.InitPVP(data["opposite_info"]);
                stage.win_medal_delta = data["winDeltaScore"].Int;
                stage.lose_medal_delta = data["loseDeltaScore"].Int;
                qz_battleresource.instance.OrNone()?.InitMissionItems();
                qz_battleresource.RefreshResources();
                qz_battleresource.instance.OrNone()?.ShowOpponent(Markup.Escape(stage.opponent_name), "", stage.opponent_level);
                UserData.instance!.SetPVPData(data["opposite_info"]);
                ShowMedals(data["winDeltaScore"].Text, data["loseDeltaScore"].Text);
                VillageMain.instance.LoadVillage("MyVillage", false, BaseIsReady, true, false);
            },
            1,
            true
        );
    }

    void BaseIsReady()
    {
        VillageMain.instance!.FieldIsReady();
        VillageCamera.instance!.InitCamera();
        qz_battleresource.currentStageResource!.DevideResources();
        qz_battleresource.RefreshResources();
        qz_demomanager.RefreshRecordableResources();
        // The cover lifts slowly, and nobody should see the battle's own keys under it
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

    /// <summary>The time to look is over, or the player has seen enough.</summary>
    public void StartFoundPVPBattle()
    {
        if (isOnCommunitation)
            return;
        shouldCheckTimer = false;
        UICommon.ShowLoadingBlock(
            () =>
            {
                Building.ResetAllControlState();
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
                PopUp.ShowAlert(Lang.Get(answer.msg), () => World.Scenes.Load("Intro"));
                break;
            // The way home closes whatever is said, so it waits until the player has read why
            case 2 or 3 or 4 or >= 400:
                Exited();
                answer.Explain(UI_VillageMenu.LeaveBattle);
                break;
            default:
                Begin();
                break;
        }
    }

    void Begin()
    {
        if (qz_battleresource.instance.OrNone() is { missionStatus: { } orders })
            orders.Active = true;
        VillageMain.res!.ClosePopup();
        ShowPreview(false);
        qz_demomanager.StartRecord();
        SelectBottom.HideRangeCircle();
        var camera = VillageCamera.instance!;
        camera.CameraActionMove(
            "PVP_FIGHT1",
            () =>
                camera.CameraActionMove(
                    "PVP_FIGHT2",
                    () =>
                    {
                        BattleCourse.Now.isCurrentBattleStarted = true;
                        VillageMain.instance!.FieldIsReady();
                        camera.InitCamera();
                        camera.InitCameraMovingArea();
                        UI_VillageMenu.instance!.StartTimer((float)Fighting.Seconds);
                        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("PVP_first");
                    }
                )
        );
    }

    /// <summary>Nothing of a raid is seen any more.</summary>
    public static void Exited()
    {
        if (UI_VillageMenu.instance.OrNone() is { } menu)
            menu.timerLabel.Active = false;
        s_instance.OrNone()?.StopPreview();
    }
}
