using CancelEventArgs = System.ComponentModel.CancelEventArgs;

namespace Foothold.Client;

/// <summary>
/// The way out of the game, whether the player closes the window or the system shuts down. The server first receives everything that the
/// player has done, and players who leave a battle have retreated from it. Closing the window a second time ends the game at once.
/// </summary>
sealed class GameExit : Component
{
    /// <summary>How many seconds the server may be silent before the game ends without its answers.</summary>
    const double MaxSilence = 5;

    SceneObject? question;

    /// <summary>When the player last wanted to close the window.</summary>
    double wished = double.NegativeInfinity;
    double end;
    int receivedBytes;

    /// <summary>Whether the game is about to end, and only waits for the server.</summary>
    public bool IsLeaving { get; private set; }

    static bool IsInBattle =>
        UI_VillageMenu.instance.OrNull() is { IsTimeRunning: true } || BattleState.Now is { hasAttacked: true, isShowPopUp: false };

    /// <summary>Whether leaving now would cost the player a battle that they might still win.</summary>
    static bool HasToAsk => IsInBattle && BattleState.Now is { isRetreat: false, battleGameOver: false };

    /// <summary>Whether the server hasn't received everything yet. Before the login, there is nothing to lose.</summary>
    static bool IsBusy =>
        UserData.instance.OrNull() is { data: not null } user && (UserData.HasOrders || WWWHelper.IsWaiting || user.IsUploading);

    protected override void OnCreated() => World.Closing += HandleWish;

    protected override void OnDestroyed() => World.Closing -= HandleWish;

    void HandleWish(CancelEventArgs closing)
    {
        // A double click counts once: nobody has read the question yet
        if (Clock.RealTime < wished + Control.RestSeconds && !World.IsShuttingDown)
        {
            closing.Cancel = true;
            return;
        }
        wished = Clock.RealTime;
        var isFirst = !IsLeaving && !question.Exists();
        if (isFirst && HasToAsk && !World.IsShuttingDown)
        {
            closing.Cancel = true;
            question = UI_VillageMenu.AskToRetreat(Leave);
            question.Require<Canvas>().Order = Screens.Quitting;
            return;
        }
        if (!IsLeaving)
            Leave();
        closing.Cancel = IsBusy && (isFirst || World.IsShuttingDown);
    }

    void Leave()
    {
        IsLeaving = true;
        end = Clock.RealTime + MaxSilence;
        receivedBytes = WWWHelper.receivedBytes;
        if (IsInBattle)
            UI_VillageMenu.ShowResultPopup();
        // Wherever the player wanted to go, and whatever they were being asked, no longer matters
        UserData.CancelDeparture();
        PopUp.PopupCancel();
        UI_ConfirmDial.OffCurrent();
        UICommon.instance.OrNull()?.Wait(InputBlock.Departure, true);
    }

    protected override void OnFrame()
    {
        if (!IsLeaving)
            return;
        // A slow server may take its time for each answer, but the system doesn't wait that long
        if (WWWHelper.receivedBytes != receivedBytes && !World.IsShuttingDown)
            end = Clock.RealTime + MaxSilence;
        receivedBytes = WWWHelper.receivedBytes;
        if (!IsBusy || Clock.RealTime >= end)
            World.Quit();
    }
}
