namespace Foothold.Client;

/// <summary>For players who already know all this.</summary>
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
        // After a press the back button is blocked for a moment of game time, which is now stopped
        TFGrid.instance!.backbuttonNotAble = false;
    }

    /// <summary>Nobody retreats from a tutorial battle; the player may skip it, where that is allowed.</summary>
    public static bool HandleBackKey()
    {
        if (isTutorialRunning && instance.OrNull() is { } tutorial && tutorial.screen.CanSkip)
            tutorial.ShowSkipTutorial();
        return isTutorialRunning || playIntro;
    }

    /// <summary>The player chose to stay. False if the question wasn't open.</summary>
    public bool ResumeTutorial()
    {
        if (!screen.IsAsking)
            return false;
        screen.StopAsking();
        Clock.Scale = scaleBefore;
        return true;
    }

    /// <summary>Time stops until the server has saved it.</summary>
    public void SkipTutorial()
    {
        screen.StopAsking();
        // Anything that this step is still waiting for would bring the tutorial back
        keeping?.Stop();
        EndStep();
        if (playIntro)
            SaveProgress("1", _ => SkipIntro());
        else
            SaveProgress(Tutorial.Skipped, _ => SkipRest());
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
        // Including a building that the player was just about to place
        Building.ResetAllControlState();
        TFGrid.instance!.CloseWindows();
        ShowHome();
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("Tuto_Main_Skipped");
    }
}
