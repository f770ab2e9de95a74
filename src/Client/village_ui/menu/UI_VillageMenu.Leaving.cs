namespace Foothold.Client;

/// <summary>The ways home: from a search, from a battle, and from a replay.</summary>
public sealed partial class UI_VillageMenu
{
    public bool isSceneLoading;

    /// <summary>Whether the player is coming back from a replay.</summary>
    public bool isReplay;

    /// <summary>Leaves the field: at once during a search, after a question during a battle.</summary>
    public void ExitBattle()
    {
        var battle = BattleState.Now;
        if (isSceneLoading || VillageMain.nowLoading || battle.isRetreat || battle.battleGameOver || battle.isShowPopUp)
            return;
        if (qz_pvpbattle.IsPreview)
            LeaveSearch();
        else
            AskToRetreat(ExitUnit);
    }

    /// <summary>Asks whether to break off the attack, and returns the question.</summary>
    internal static SceneObject AskToRetreat(UI_ConfirmDial.ConfirmCB retreat)
    {
        UI_ConfirmDial.OffCurrent();
        VillageMain.uiCommon!.ShowDial(null, RetreatQuestion(), retreat, null);
        var question = UI_ConfirmDial.current!;
        // "Cancel" might mean the attack
        PopUp.SetStrings(question, Lang.Get("ui_btn_retreat"), Lang.Get("ui_battle_fight_on"), "");
        return question;
    }

    /// <summary>A raid without a star counts as a defeat, which costs medals.</summary>
    static string RetreatQuestion() =>
        qz_battleresource.currentStageResource is { isPVP: true, StarsNow: 0, lose_medal_delta: < 0 and var medals }
            ? Lang.Get("ui_battle_retreat_defeat", TFUtil.NumberFormat(-medals))
            : Lang.Get("ui_battle_retreat_text_explain");

    void LeaveSearch()
    {
        // The server has been asked to start the battle or to find another base. By the time it answers, the player would be
        // at home
        if (qz_pvpbattle.s_instance is not { shouldCheckTimer: true })
            return;
        StopTimer();
        qz_pvpbattle.Exited();
        DoExitBattle(null);
    }

    /// <summary>
    /// Starts the retreat. If no units are left on the field, the battle is over; otherwise they withdraw first.
    /// </summary>
    public static void ExitUnit()
    {
        BattleState.Now.isRetreat = true;
        if (UnitBattle.unitList.Count == 0 && !qz_tutorialmanager.playIntro)
        {
            ShowResultPopup();
            return;
        }
        // No more squads can land
        BattleState.Now.Selection.Clear();
        ResetHint();
    }

    public static void LeaveBattle() => instance!.DoExitBattle(null);

    public void DoExitBattle(Action? completion)
    {
        Clock.Scale = 1;
        if (TFGrid.gridMyVill)
            completion?.Invoke();
        else
            GoHome(completion);
    }

    /// <summary>Leaves a replay. At home, the list of replays opens again.</summary>
    public void DemoExit(Action? completion)
    {
        isReplay = true;
        Clock.Scale = 1;
        GoHome(completion);
    }

    void GoHome(Action? completion)
    {
        // The next battle may have been refused while the last one's result was open
        UI_PopupResult.instance.OrNull()?.Object.Destroy();
        UICommon.ShowLoadingBlock(Load, 1, false);

        void Load()
        {
            isSceneLoading = true;
            qz_tutorialmanager.instance.OrNull()?.EmptyReusableKey();
            qz_playerinfobinder._instance.OrNull()?.SetAsPlayerName();
            var village = VillageMain.instance!;
            village.LevelChangePrepare();
            village.LoadVillage(FieldScene.Village, true, Arrive, false, false);
        }

        void Arrive()
        {
            VillageMain.instance!.ReadyToStartGame();
            completion?.Invoke();
            isSceneLoading = false;
        }
    }
}
