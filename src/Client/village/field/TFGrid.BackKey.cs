namespace Foothold.Client;

/// <summary>One step back: the topmost thing closes, or the player leaves the field, or the game.</summary>
public sealed partial class TFGrid
{
    const double RestSeconds = 0.3;

    SceneObject? quitting;

    public bool backbuttonNotAble;

    /// <summary>The question whether to quit is on the screen.</summary>
    public bool appTerminationPop => quitting.Exists();

    public void HandleBackButton()
    {
        if (backbuttonNotAble || !UICommon.backButtonEnabled)
            return;
        backbuttonNotAble = true;
        CallAfter(RestSeconds, () => backbuttonNotAble = false);
        if (VillageCamera.instance!.isLogout)
            return;
        var menu = UI_VillageMenu.instance!;
        if (menu.isReplay)
        {
            qz_demomanager.OutDemo();
            return;
        }
        // Nobody sees what he would close under a loading picture
        if (SceneMng.Instance.Covers && !PopUp.IsShown)
            return;
        if (CloseOne())
            // The same as from a window's own key
            SoundMng.inst.OrNone()?.BtnSound(SoundMng.BtnSoundType.No);
        else if (gridMyVill)
            PutDownOrQuit();
        else if (isVisit)
            UI_Manager.inst!.GoBackHome();
        else if (!qz_tutorialmanager.AnswerBackKey() && !BattleCourse.Now.Hand.PutDown())
            menu.ExitBattle();
    }

    /// <summary>Whatever is in front closes.</summary>
    bool CloseOne()
    {
        // The tour needs the windows that it has opened
        if (qz_tutorialmanager.isTutorialRunning)
            return Backbutton_CloseTopDepth();
        if (qz_tutorialmanager.playIntro)
            return false;
        return Backbutton_CloseTopDepth() || Backbutton_CloseMiddleDepth(true) || Backbutton_CloseMinDepth();
    }

    /// <summary>What is in the player's hand comes before the whole game; the tour needs what it has put there.</summary>
    void PutDownOrQuit()
    {
        if (!qz_tutorialmanager.isTutorialRunning && (Building.isInstallMode || Building.selectedBuilding.Exists()))
            Building.ResetAllControlState();
        else
            AskToQuit();
    }

    void AskToQuit()
    {
        if (!appTerminationPop)
            quitting = PopUp.ShowGameTerminate(Lang.Get("app_quit_by_system"), World.Quit, () => { });
    }

    bool Backbutton_CloseTopDepth()
    {
        if (UI_ConfirmDial.OffCurrent())
            return true;
        if (PopUp.IsShown)
        {
            if (qz_tutorialmanager.playIntro)
            {
                var cancel = PopUp.onCancel;
                PopUp.onCancel = null;
                cancel?.Invoke();
            }
            PopUp.PopupCancel();
            UI_VillageMenu.instance!.isSceneLoading = false;
            return true;
        }
        if (UI_BuyResource.instance.OrNone() is { } offer)
        {
            offer.Cancel();
            return true;
        }
        return qz_tutorialmanager.isTutorialRunning && qz_tutorialmanager.instance!.ResumeTutorial();
    }

    /// <param name="param">A screen with pages goes back by one instead.</param>
    public bool Backbutton_CloseMiddleDepth(bool param)
    {
        // Windows that are hidden during a visit are still needed after it
        foreach (var child in UI_Manager.inst!.popup.Children.Where(child => child.Active).Reverse().ToArray())
        {
            if (param && child.Get<ILeavable>() is { } screen)
            {
                screen.Leave();
                return true;
            }
            // What has no cross stays until one of its keys is pressed: they lead on
            if (param && child.GetInChildren<Case>().FirstOrDefault() is { CloseKey: null })
                return true;
            if (child.Get<BackBtnControl>()?.GetControl().TryPop(out var inner) == true)
            {
                inner();
                return true;
            }
            var goesByItself = child.Get<qz_levelupScreenEffect>() is not null || child.Get<qz_tutorialObjectScript>() is not null;
            if (goesByItself || qz_tutorialmanager.isTutorialRunning)
                continue;
            child.Destroy();
            return true;
        }
        return false;
    }

    /// <summary>Something else takes the stage: nothing stays open over the village.</summary>
    public void CloseWindows()
    {
        while (Backbutton_CloseMiddleDepth(false) || Backbutton_CloseMinDepth()) { }
    }

    bool Backbutton_CloseMinDepth()
    {
        // The last one is only a guess: windows open and close by keys of their own, too
        var open = Enum.GetValues<PopUpType>()
            .Prepend(lastOpenedPopup)
            .FirstOrDefault(type => WindowOf(type) is Component { Object.Active: true }, PopUpType.NULL);
        if (open == PopUpType.NULL)
            return false;
        ClosePopUp(open);
        return true;
    }
}
