namespace Foothold.Client;

/// <summary>
/// What happens if a step can't go on as planned. If the server has refused an order, the step begins again. It may also wait for
/// something that can no longer happen: its squad has fallen, or the button it points at is gone. Then the tutorial finds another
/// way.
/// </summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>How many seconds a step may be stuck.</summary>
    const double StuckSeconds = 8;

    /// <summary>How many seconds a step may wait for something in a battle that is still going on.</summary>
    const double FightSeconds = 27;

    /// <summary>The last step of the first campaign battle.</summary>
    const string LastFight = "b_32";

    /// <summary>The step with which the tutorial continues at home after that battle.</summary>
    const string AfterBattle = "r1_1";

    /// <summary>The longest time that a frame counts: the game may have been suspended.</summary>
    const double LongestFrame = 1;

    /// <summary>
    /// Real seconds for which the tutorial has been running. Game time almost stands still while the adjutant explains something.
    /// </summary>
    double runningTime;
    double stuckSince;
    double fightingSince;

    /// <summary>The button that the player has pressed in this step.</summary>
    Button? pressed;

    /// <summary>Whether the server has refused what that button ordered.</summary>
    bool isRefused;

    /// <summary>Whether the squads that the step is waiting for have fallen, or never landed.</summary>
    static bool HaveFallen =>
        playIntro
            ? DropUnitButton.dropedUnitList.TrueForAll(squad => squad.allDead)
            : DropUnitButton.dropedUnitList is not [.., { allDead: false }];

    /// <summary>
    /// Whether the step is waiting for something that may take a while: loading, a question, a result or the server.
    /// </summary>
    bool IsBusy =>
        VillageMain.nowLoading
        || BattleState.Now.isShowPopUp
        || PopUp.IsShown
        || screen.IsAsking
        || tutorialWaitForNetwork
        || WWWHelper.IsWaiting;

    void RescueStuckStep()
    {
        var isBusy = IsBusy;
        var isHome = TFGrid.gridMyVill;
        var now = runningTime += Math.Min(Clock.RealFrameTime, LongestFrame);
        var isButtonGone = reservedFunc is not null && buttonTarget is not { IsDestroyed: false, ActiveInTree: true };
        var waits = isDone && !nextTutorialTriggered;
        if (!waits || isBusy)
            fightingSince = now;
        var isStuck = isButtonGone || waits && (isHome || HaveFallen);
        if (!isStuck || isBusy)
            stuckSince = now;
        if (now < stuckSince + StuckSeconds && now < fightingSince + FightSeconds)
            return;
        Log.Warning(
            $"Tutorial: {currentKey} finds another way" + (isButtonGone ? $", as there is no {currentTutorial!.buttonObject}" : "")
        );
        stuckSince = now;
        fightingSince = now;
        if (isHome)
            RestartFromCheckpoint();
        else if (isButtonGone)
            Proceed();
        else if (currentKey == LastFight)
            Building.GiveUp();
        else
            nextTutorialTriggered = true;
    }

    /// <summary>Called when the server has refused what the player ordered by pressing a button.</summary>
    public void HandleRefusal(Control? button) => isRefused |= TFGrid.gridMyVill && button is not null && ReferenceEquals(button, pressed);

    /// <summary>
    /// Begins the step again after a refusal or, if its button is gone, the part that leads to it.
    /// </summary>
    void Repeat()
    {
        if (currentTutorial!.canSkip && GetObject(currentTutorial.buttonObject) is { ActiveInTree: true })
            Play_b(currentKey);
        else
            RestartFromCheckpoint();
    }

    /// <summary>Restarts from the last checkpoint, and closes all windows.</summary>
    void RestartFromCheckpoint()
    {
        var checkpoint = "1";
        for (var key = "1"; key != currentKey && tutorialList.TryGetValue(key, out var step); key = step.nextKey)
            if (Tutorial.IsCheckpoint(key))
                checkpoint = key;
        EndStep();
        OffTutorial();
        Play(checkpoint);
    }
}
