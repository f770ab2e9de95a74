namespace Foothold.Client;

/// <summary>Handles the back button: closes the topmost window, or leaves the field, or the game.</summary>
public sealed partial class TFGrid
{
    const double PauseSeconds = 0.3;

    SceneObject? quitQuestion;

    public bool backbuttonNotAble;

    /// <summary>Whether the game is asking whether to quit.</summary>
    public bool appTerminationPop => quitQuestion.Exists();

    public void HandleBackButton()
    {
        if (backbuttonNotAble || !UICommon.backButtonEnabled)
            return;
        backbuttonNotAble = true;
        CallAfter(PauseSeconds, () => backbuttonNotAble = false);
        if (VillageCamera.instance!.isLogout)
            return;
        var menu = UI_VillageMenu.instance!;
        if (menu.isReplay)
        {
            qz_demomanager.OutDemo();
            return;
        }
        // Players can't see what they would close under a loading picture, and a search can't be called back
        if ((SceneMng.Instance.Covers || qz_pvpbattle.isOnCommunitation) && !PopUp.IsShown)
            return;
        if (CloseOne())
            // The same sound as a window's own close button
            SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.No);
        else if (gridMyVill)
            PutDownOrQuit();
        else if (isVisit)
            UI_Manager.inst!.GoBackHome();
        else if (!qz_tutorialmanager.HandleBackButton() && !BattleState.Now.Selection.Clear())
            menu.ExitBattle();
    }

    /// <summary>Closes the frontmost window. False if none is open.</summary>
    bool CloseOne()
    {
        // The tutorial needs the windows it has opened
        if (qz_tutorialmanager.isTutorialRunning)
            return Backbutton_CloseTopDepth();
        if (qz_tutorialmanager.playIntro)
            return false;
        return Backbutton_CloseTopDepth() || Backbutton_CloseMiddleDepth(true) || Backbutton_CloseMinDepth();
    }

    /// <summary>
    /// Deselects the selected building, or asks whether to quit if there is none. The tutorial needs what it has selected.
    /// </summary>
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
            quitQuestion = PopUp.ShowGameTerminate(Lang.Get("app_quit_by_system"), World.Close, () => { });
    }

    bool Backbutton_CloseTopDepth()
    {
        if (UI_ConfirmDial.OffCurrent())
            return true;
        if (PopUp.IsShown)
        {
            if (qz_tutorialmanager.playIntro)
            {
                var box = PopUp.Instance;
                var cancel = box.onCancel;
                box.onCancel = null;
                cancel?.Invoke();
            }
            PopUp.Leave();
            UI_VillageMenu.instance!.isSceneLoading = false;
            return true;
        }
        if (UI_BuyResource.instance.OrNull() is { } offer)
        {
            offer.Cancel();
            return true;
        }
        return qz_tutorialmanager.isTutorialRunning && qz_tutorialmanager.instance!.ResumeTutorial();
    }

    /// <param name="param">If true, a screen with pages goes back one page instead.</param>
    public bool Backbutton_CloseMiddleDepth(bool param)
    {
        // The shop may be in front of the window that led there
        var areBehind = param && World.Interface.FrontWindow?.Object.GetInParents<IPooled>() is not null;
        // Windows hidden during a visit are needed again afterwards
        foreach (var child in UI_Manager.inst!.popup.Children.Where(child => child.Active).Reverse().ToArray())
        {
            var window = child.GetInChildren<Window>().FirstOrDefault();
            if (areBehind && window is not null)
                continue;
            if (param && child.Get<ILeavable>() is { } screen)
            {
                screen.Leave();
                return true;
            }
            // A window without a close button stays until one of its other buttons is pressed: they lead on
            if (param && window is { Close: null })
                return true;
            if (child.Get<BackBtnControl>()?.GetControl().TryPop(out var inner) == true)
            {
                inner();
                return true;
            }
            // Effects that can't be touched, such as cards flying to a squad, aren't windows
            var goesByItself = child.Get<Layer>() is { Touchable: false } || child.Get<qz_tutorialObjectScript>() is not null;
            if (goesByItself || qz_tutorialmanager.isTutorialRunning)
                continue;
            if (param && window is not null)
                window.Close!();
            else
                child.Destroy();
            return true;
        }
        return false;
    }

    /// <summary>Closes all windows over the village, because something else is taking over.</summary>
    public void CloseWindows()
    {
        while (Backbutton_CloseMiddleDepth(false) || Backbutton_CloseMinDepth()) { }
    }

    bool Backbutton_CloseMinDepth()
    {
        // The last entry is only a guess, because windows also open and close by their own buttons
        var open = Enum.GetValues<PopUpType>()
            .Prepend(lastOpenedPopup)
            .FirstOrDefault(type => WindowOf(type) is Component { Object.Active: true }, PopUpType.NULL);
        if (open == PopUpType.NULL)
            return false;
        ClosePopUp(open);
        return true;
    }
}
