namespace Foothold.Client;

/// <summary>Nobody is left standing: dice, lines and windows don't always do what the story expects.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>After so long without hope the story finds another way; a fight may take longer.</summary>
    const double HopeSeconds = 8;
    const double FightSeconds = 120;

    /// <summary>The own battle ends with this step, and at home the story goes on from the other.</summary>
    const string LastFight = "b_32";
    const string AfterBattle = "r1_1";

    double hadHope;
    double fightsSince;

    /// <summary>Whoever was to bring the story on has fallen without it.</summary>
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
        var now = isHome ? Clock.RealTime : Clock.Time;
        var isGone = reservedFunc is not null && buttonTarget is not { IsDestroyed: false, ActiveInTree: true };
        var waits = isDone && !nextTutorialTriggered;
        if (!waits || isBusy)
            fightsSince = now;
        var isLost = isGone || waits && (isHome || HaveFallen);
        if (!isLost || isBusy)
            hadHope = now;
        if (now < hadHope + HopeSeconds && now < fightsSince + FightSeconds)
            return;
        Log.Warning($"Tour: {currentKey} finds another way" + (isGone ? $", as there is no {currentTutorial!.buttonObject}" : ""));
        hadHope = now;
        fightsSince = now;
        if (isHome)
            TellAgain();
        else if (isGone)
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
