namespace Foothold.Client;

/// <summary>Nobody is left standing: dice, lines and windows don't always do what the story expects.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>After so long without hope the story finds another way; a fight may take longer.</summary>
    const double HopeSeconds = 8;
    const double FightSeconds = 120;

    double hadHope;
    double fightsSince;

    void LookForWay()
    {
        var isHome = TFGrid.gridMyVill;
        var now = TFGrid.gridMyVill ? Clock.RealTime : Clock.Time;
        var isGone = reservedFunc is not null && buttonTarget is not { IsDestroyed: false, ActiveInTree: true };
        var waits = isDone && !nextTutorialTriggered;
        // Loading, questions, results and the server take their time
        var isBusy =
            VillageMain.nowLoading
            || BattleCourse.Now.isShowPopUp
            || PopUp.IsShown
            || screen.IsAsking
            || tutorialWaitForNetwork
            || WWWHelper.IsWaiting;
        if (isBusy || !waits)
            fightsSince = now;
        if (isBusy || !isGone && !(waits && (isHome || HaveFallen)))
            hadHope = now;
        if (now < hadHope + HopeSeconds && now < fightsSince + FightSeconds)
            return;
        Log.Warning($"Tour: {currentKey} finds another way");
        hadHope = fightsSince = now;
        if (isHome)
            TellAgain();
        else if (isGone)
            GoOn();
        else if (currentKey == LastFight)
            Building.GiveUp();
        else
            nextTutorialTriggered = true;
    }

    const string LastFight = "b_32";

    /// <summary>Whoever was to bring the story on has fallen without it.</summary>
    static bool HaveFallen =>
        playIntro
            ? DropUnitButton.dropedUnitList.TrueForAll(squad => squad.allDead)
            : DropUnitButton.dropedUnitList is [.., { allDead: true }];

    /// <summary>The last thing that can be told from its beginning, without the windows that were open.</summary>
    void TellAgain()
    {
        var again = "1";
        var checkpoints = tutorialList.Values.Select(step => step.failbackKey).ToHashSet();
        for (var key = "1"; key != currentKey && tutorialList.TryGetValue(key, out var step); key = step.nextKey)
            if (checkpoints.Contains(key))
                again = key;
        EndStep();
        OffTutorial();
        TFGrid.instance!.CloseWindows();
        Play(again);
    }
}
