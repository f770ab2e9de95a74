namespace Foothold.Client;

/// <summary>What the player does to continue.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>The second click of a double click belongs to the previous step.</summary>
    const float DoubleClick = 0.3f;

    /// <summary>The number of real seconds in which presses are ignored.</summary>
    public float delayTimestack;

    bool IsDeaf => waitDelay || delayTimestack > 0 || isDone;

    /// <summary>The highlight was pressed.</summary>
    public void OnTutorialInput()
    {
        if (IsDeaf || reservedFunc is not { } act || !buttonTarget.Exists())
            return;
        reservedFunc = null;
        act();
        Proceed();
    }

    /// <summary>The player has read what the adjutant said.</summary>
    public void OnDialogueInput()
    {
        if (IsDeaf)
            return;
        SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Ok);
        var step = currentTutorial!;
        if (step.type is TutorialType.DIALOGUE_WITH_ARROW or > TutorialType.DIALOGUE_TIME_RESUME)
            return;
        if (step.type == TutorialType.DIALOGUE_TIME_RESUME)
            Clock.Scale = 1;
        if (step.nextKey == "END_INTRO")
            HideDialog();
        Proceed();
    }

    /// <summary>On a keyboard, Enter and the space bar count as a press.</summary>
    void HandleKeys()
    {
        if (!World.Input.Pressed(Key.Enter) && !World.Input.Pressed(Key.Space))
            return;
        // These questions react to the same keys
        if (screen.IsAsking || PopUp.IsShown || BattleState.Now.isShowPopUp)
            return;
        if (reservedFunc is null)
            OnDialogueInput();
        else
            OnTutorialInput();
    }
}
