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
        {
            // The same sound as a window's own close button
            SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.No);
            return;
        }
        if (PutDown() || qz_tutorialmanager.OfferToSkip())
            return;
        if (gridMyVill)
            AskToQuit();
        else if (isVisit)
            UI_Manager.inst!.GoBackHome();
        // The player can't retreat from a battle of the tutorial
        else if (!qz_tutorialmanager.isTutorialRunning && !qz_tutorialmanager.playIntro && !BattleState.Now.Selection.Clear())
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
        return Backbutton_CloseTopDepth() || CloseFrontWindow();
    }

    /// <summary>Closes the front window, whether it is reused, as the shop is, or created each time.</summary>
    bool CloseFrontWindow()
    {
        var hud = UI_Manager.inst!;
        return World
            .Interface.FrontToBack()
            .Any(screen =>
                screen.Parent == hud.popUpLayer ? Backbutton_CloseMinDepth() : screen.Parent == hud.popup && Close(screen, byKey: true)
            );
    }

    /// <summary>
    /// Deselects the selected building, and puts back what the player is placing. Returns false if there is neither. The tutorial needs
    /// what it has selected.
    /// </summary>
    static bool PutDown()
    {
        if (qz_tutorialmanager.isTutorialRunning || !Building.isInstallMode && !Building.selectedBuilding.Exists())
            return false;
        Building.ResetAllControlState();
        return true;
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
            PopUp.Leave();
            UI_VillageMenu.instance!.isSceneLoading = false;
            return true;
        }
        if (UI_BuyResource.instance.OrNull() is { } offer)
        {
            offer.Close();
            return true;
        }
        return qz_tutorialmanager.isTutorialRunning && qz_tutorialmanager.instance!.ResumeTutorial();
    }

    /// <param name="param">If true, a screen with pages goes back one page instead.</param>
    public bool Backbutton_CloseMiddleDepth(bool param) =>
        // Windows hidden during a visit are needed again afterwards
        UI_Manager.inst!.popup.Children.Where(child => child.Active).Reverse().ToArray().Any(window => Close(window, param));

    /// <summary>Closes a window, or goes back a page in it. Returns false for things that aren't windows.</summary>
    /// <param name="byKey">Whether the player is closing it, so that it may ask, or stay.</param>
    static bool Close(SceneObject screen, bool byKey)
    {
        if (byKey && screen.Get<ILeavable>() is { } leavable)
        {
            leavable.Leave();
            return true;
        }
        var window = screen.GetInChildren<Window>().FirstOrDefault();
        // A window without a close button stays until one of its other buttons is pressed: they lead on
        if (byKey && window is { Close: null })
            return true;
        if (screen.Get<BackBtnControl>()?.GetControl().TryPop(out var inner) == true)
        {
            inner();
            return true;
        }
        // Effects that can't be touched, such as cards flying to a squad, aren't windows
        var goesByItself = screen.Get<Layer>() is { Touchable: false } || screen.Get<qz_tutorialObjectScript>() is not null;
        if (goesByItself || qz_tutorialmanager.isTutorialRunning)
            return false;
        if (byKey && window is not null)
            window.Close!();
        else
            screen.Destroy();
        return true;
    }

    /// <summary>Closes all windows over the village, because something else is taking over.</summary>
    public void CloseWindows()
    {
        while (Backbutton_CloseMiddleDepth(false) || Backbutton_CloseMinDepth()) { }
    }

    bool Backbutton_CloseMinDepth()
    {
        var front = lastOpenedPopup;
        ClosePopUp(front);
        return front != PopUpType.NULL;
    }
}
