namespace Foothold.Client;

/// <summary>Whoever knows all this already.</summary>
public sealed partial class qz_tutorialmanager
{
    float scaleBefore = 1;

    public void ShowSkipTutorial()
    {
        if (screen.IsAsking)
            return;
        scaleBefore = Clock.Scale;
        screen.AskToSkip(Lang.Get(playIntro ? "ui_tutorial_1st_skip_desc" : "ui_tutorial_2nd_skip_desc"));
        Clock.Scale = 0;
        // After a press the back key rests for a moment of game time, which stands still now
        TFGrid.instance!.backbuttonNotAble = false;
    }

    /// <summary>Nobody retreats from a battle of the tour; he may skip it, where that can be skipped.</summary>
    public static bool AnswerBackKey()
    {
        if (isTutorialRunning && instance.OrNone() is { } tour && tour.screen.CanSkip)
            tour.ShowSkipTutorial();
        return isTutorialRunning || playIntro;
    }

    /// <summary>He stays. False if nobody had asked.</summary>
    public bool ResumeTutorial()
    {
        if (!screen.IsAsking)
            return false;
        screen.StopAsking();
        Clock.Scale = scaleBefore;
        return true;
    }

    /// <summary>Time stands still until the server has it.</summary>
    public void SkipTutorial()
    {
        screen.StopAsking();
        // Whatever this step still waits for would bring the tour back
        keeping?.Stop();
        EndStep();
        if (playIntro)
            Tell("1", _ => SkipIntro());
        else
            Tell(Tour.Skipped, _ => SkipRest());
    }

    void SkipIntro()
    {
        OffTutorial();
        LeaveIntro();
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("Tuto_Intro_Skipped");
    }

    void SkipRest()
    {
        OffTutorial();
        // Also what he was just about to build
        Building.ResetAllControlState();
        TFGrid.instance!.CloseWindows();
        ShowHome();
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("Tuto_Main_Skipped");
    }
}
