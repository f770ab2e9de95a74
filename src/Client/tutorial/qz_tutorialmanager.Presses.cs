namespace Foothold.Client;

/// <summary>What the player does to go on.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>The second press of a double click belongs to the step before.</summary>
    const float DoubleClick = 0.3f;

    /// <summary>Real seconds in which no press counts.</summary>
    public float delayTimestack;

    bool IsDeaf => waitDelay || delayTimestack > 0 || isDone;

    /// <summary>What lies in the light was pressed.</summary>
    public void OnTutorialInput()
    {
        if (IsDeaf || reservedFunc is not { } act || !buttonTarget.Exists())
            return;
        reservedFunc = null;
        act();
        GoOn();
    }

    /// <summary>He was heard.</summary>
    public void OnDialogueInput()
    {
        if (IsDeaf)
            return;
        SoundMng.inst.OrNone()?.BtnSound(SoundMng.BtnSoundType.Ok);
        var step = currentTutorial!;
        if (step.type is TutorialType.DIALOGUE_WITH_ARROW or > TutorialType.DIALOGUE_TIME_RESUME)
            return;
        if (step.type == TutorialType.DIALOGUE_TIME_RESUME)
            Clock.Scale = 1;
        if (step.nextKey == "END_INTRO")
            HideDialog();
        GoOn();
    }

    /// <summary>On a keyboard Enter and the space bar are what a press would be.</summary>
    void HearKeys()
    {
        if (!World.Input.Pressed(Key.Enter) && !World.Input.Pressed(Key.Space))
            return;
        // These questions hear the same keys
        if (screen.IsAsking || PopUp.IsShown || BattleCourse.Now.isShowPopUp)
            return;
        if (reservedFunc is null)
            OnDialogueInput();
        else
            OnTutorialInput();
    }
}
