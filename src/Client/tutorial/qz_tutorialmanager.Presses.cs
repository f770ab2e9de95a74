namespace Foothold.Client;

/// <summary>How the player continues the tutorial: by pressing the highlight or, if there is none, anywhere.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>
    /// How many seconds a new step ignores presses: the second click of a double click belongs to the previous step.
    /// </summary>
    const float DoubleClickSeconds = 0.4f;

    /// <summary>How many more seconds presses are ignored, in real time.</summary>
    public float delayTimestack;

    bool IgnoresPresses => waitDelay || delayTimestack > 0 || isDone;

    /// <summary>Carries out the step, when the highlight is pressed.</summary>
    public void OnTutorialInput()
    {
        if (IgnoresPresses || reservedFunc is not { } act || !buttonTarget.Exists())
            return;
        reservedFunc = null;
        act();
        Proceed();
    }

    /// <summary>Continues after the adjutant's words, when the player presses anywhere.</summary>
    public void OnDialogueInput()
    {
        if (IgnoresPresses)
            return;
        var step = currentTutorial!;
        if (step.type is TutorialType.DIALOGUE_WITH_ARROW or > TutorialType.DIALOGUE_TIME_RESUME)
            return;
        if (step.type == TutorialType.DIALOGUE_TIME_RESUME)
            Clock.Scale = 1;
        if (step.nextKey == "END_INTRO")
            HideDialog();
        Proceed();
    }

    /// <summary>Whether the keyboard belongs to a question or a result, or the step ignores presses.</summary>
    bool IgnoresKeys => IgnoresPresses || screen.IsAsking || PopUp.IsShown || BattleState.Now.isShowPopUp;

    /// <summary>Treats a squad's own key as a press, if the squad's button is highlighted.</summary>
    public void OnSquadKey(Button squad)
    {
        if (IgnoresKeys || reservedFunc is null || buttonTarget.OrNull()?.GetInChildren<Button>().Contains(squad) != true)
            return;
        SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Ok);
        OnTutorialInput();
    }

    /// <summary>Treats Enter and the space bar as a press.</summary>
    void HandleKeys()
    {
        if (!World.Input.Pressed(Key.Enter) && !World.Input.Pressed(Key.Space))
            return;
        if (World.Interface.IsEnterTaken || IgnoresKeys)
            return;
        SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Ok);
        if (reservedFunc is null)
            OnDialogueInput();
        else
            OnTutorialInput();
    }
}
