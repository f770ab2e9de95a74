namespace Foothold.Client;

/// <summary>
/// A step may wait for something that can't happen any more: the squad that it is about has fallen, or the key that it points at is
/// gone. Then the tour finds another way by itself.
/// </summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>How long a step may be stuck.</summary>
    const double StuckSeconds = 8;

    /// <summary>How long it may wait for the end of a fight that still goes on.</summary>
    const double FightSeconds = 120;

    /// <summary>The player's own first battle ends with this step.</summary>
    const string LastFight = "b_32";

    /// <summary>There the tour goes on at home.</summary>
    const string AfterBattle = "r1_1";

    double stuckSince;
    double fightsSince;

    /// <summary>The squads that the step waits for have fallen.</summary>
    static bool HaveFallen =>
        playIntro
            ? DropUnitButton.dropedUnitList.TrueForAll(squad => squad.allDead)
            : DropUnitButton.dropedUnitList is [.., { allDead: true }];

    /// <summary>Loading, questions, results and the server take their time.</summary>
    bool IsBusy =>
        VillageMain.nowLoading
        || BattleCourse.Now.isShowPopUp
        || PopUp.IsShown
        || screen.IsAsking
        || tutorialWaitForNetwork
        || WWWHelper.IsWaiting;

    void LookForWay()
    {
        var isBusy = IsBusy;
        var isHome = TFGrid.gridMyVill;
        // A slow battle takes longer, so it is timed by its own clock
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
        Log.Warning($"Tour: {currentKey} finds another way" + (isKeyGone ? $", as there is no {currentTutorial!.buttonObject}" : ""));
        stuckSince = now;
        fightsSince = now;
        if (isHome)
            TellAgain();
        else if (isKeyGone)
            GoOn();
        else if (currentKey == LastFight)
            Building.GiveUp();
        else
            nextTutorialTriggered = true;
    }

    /// <summary>The last thing that can be told from its beginning, without the windows that were open.</summary>
    void TellAgain()
    {
        var again = "1";
        for (var key = "1"; key != currentKey && tutorialList.TryGetValue(key, out var step); key = step.nextKey)
            if (Tour.IsCheckpoint(key))
                again = key;
        EndStep();
        OffTutorial();
        TFGrid.instance!.CloseWindows();
        Play(again);
    }
}
