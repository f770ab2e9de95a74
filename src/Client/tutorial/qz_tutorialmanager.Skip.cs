namespace Foothold.Client;

/// <summary>Lets players who already know the game skip the tutorial.</summary>
public sealed partial class qz_tutorialmanager
{
    float scaleBefore = 1;

    public void ShowSkipTutorial()
    {
        if (screen.IsAsking)
            return;
        scaleBefore = Clock.Scale;
        screen.AskToSkip(
            playIntro ? Lang.Get("ui_tutorial_1st_skip_desc") : Lang.Get("ui_tutorial_2nd_skip_desc", TFUtil.NumberFormat(Tutorial.Gems))
        );
        Clock.Scale = 0;
        // After a press the back button is blocked for a moment of game time, which is now stopped
        TFGrid.instance!.backbuttonNotAble = false;
    }

    /// <summary>Offers to skip the tutorial for the back button. Returns false if it can't be skipped now.</summary>
    public static bool OfferToSkip()
    {
        if (!isTutorialRunning || instance.OrNull() is not { screen.CanSkip: true } tutorial)
            return false;
        tutorial.ShowSkipTutorial();
        return true;
    }

    /// <summary>
    /// Closes the question whether to skip, and continues the tutorial. Returns false if the question wasn't open.
    /// </summary>
    public bool ResumeTutorial()
    {
        if (!screen.IsAsking)
            return false;
        screen.StopAsking();
        Clock.Scale = scaleBefore;
        return true;
    }

    /// <summary>
    /// Skips the opening battle, or the rest of the tutorial. Time stands still until the server has saved that.
    /// </summary>
    public void SkipTutorial()
    {
        screen.StopAsking();
        // Anything that this step is still waiting for would bring the tutorial back
        savingStep?.Stop();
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
        ClearVillage();
        ShowHome();
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("Tuto_Main_Skipped");
    }
}
