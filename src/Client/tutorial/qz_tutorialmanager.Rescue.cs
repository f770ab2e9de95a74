namespace Foothold.Client;

/// <summary>
/// A step may be waiting for something that can no longer happen: its squad has fallen, or the button it points at is gone.
/// Then the tutorial finds another way on its own.
/// </summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>How long a step may be stuck.</summary>
    const double StuckSeconds = 8;

    /// <summary>How long it may wait for the end of a battle that is still going on.</summary>
    const double FightSeconds = 120;

    /// <summary>The player's own first battle ends with this step.</summary>
    const string LastFight = "b_32";

    /// <summary>There the tutorial continues at home.</summary>
    const string AfterBattle = "r1_1";

    double stuckSince;
    double fightsSince;

    /// <summary>Whether the squads that the step is waiting for have fallen.</summary>
    static bool HaveFallen =>
        playIntro
            ? DropUnitButton.dropedUnitList.TrueForAll(squad => squad.allDead)
            : DropUnitButton.dropedUnitList is [.., { allDead: true }];

    /// <summary>Loading, questions, results and the server take a while.</summary>
    bool IsBusy =>
        VillageMain.nowLoading
        || BattleState.Now.isShowPopUp
        || PopUp.IsShown
        || screen.IsAsking
        || tutorialWaitForNetwork
        || WWWHelper.IsWaiting;

    void LookForWay()
    {
        var isBusy = IsBusy;
        var isHome = TFGrid.gridMyVill;
        // A slowed-down battle takes longer, so it is timed by its own clock
        var now = isHome ? Clock.RealTime : Clock.Time;
        var isKeyGone = reservedFunc is not null && buttonTarget is not { IsDestroyed: false, ActiveInTree: true };
        var waits = isDone && !nextTutorialTriggered;
        if (!waits || isBusy)
            fightsSince = now;
        var isStuck = isKeyGone || waits && (isHome || HaveFallen);
        if (!isStuck || isBusy)
            stuckSince = now;
        if (now < stuckSince + StuckSeconds && now < fightsSince + FightSeconds)
            return;
        Log.Warning($"Tutorial: {currentKey} finds another way" + (isKeyGone ? $", as there is no {currentTutorial!.buttonObject}" : ""));
        stuckSince = now;
        fightsSince = now;
        if (isHome)
            RestartFromCheckpoint();
        else if (isKeyGone)
            Proceed();
        else if (currentKey == LastFight)
            Building.GiveUp();
        else
            nextTutorialTriggered = true;
    }

    /// <summary>Restarts from the last step that can stand on its own, without the windows that were open.</summary>
    void RestartFromCheckpoint()
    {
        var again = "1";
        for (var key = "1"; key != currentKey && tutorialList.TryGetValue(key, out var step); key = step.nextKey)
            if (Tutorial.IsCheckpoint(key))
                again = key;
        EndStep();
        OffTutorial();
        TFGrid.instance!.CloseWindows();
        Play(again);
    }
}
