namespace Foothold.Client;

/// <summary>Stops players who have no soldiers left from starting a battle, and reminds those who have lost some.</summary>
static class ArmyCheck
{
    sealed class SessionState
    {
        /// <summary>The price of the soldiers who were missing when the player last wanted to fight.</summary>
        public int knownLosses;
    }

    /// <summary>
    /// Begins a battle once the server has answered all orders: only then is the army complete. If soldiers are missing, the player
    /// is first offered to replace them, but only once for the same losses.
    /// </summary>
    /// <param name="warning">The text key that tells players who have no soldiers why they can't fight.</param>
    /// <param name="caller">The window with the button. If it is closed before that, the player stays where they are.</param>
    public static void March(string warning, Action begin, Component? caller = null) =>
        UserData.AfterOrders(
            () =>
            {
                if (UserData.instance!.GetHoldingUnits() == 0)
                    Warn(warning);
                else if (HasNewLosses())
                    OfferRefill(() =>
                    {
                        if (caller is not { IsDestroyed: true })
                            March(warning, begin, caller);
                    });
                else
                    begin();
            },
            caller,
            withArmy: true
        );

    /// <summary>Whether soldiers are missing whom the player hasn't been offered to replace yet.</summary>
    static bool HasNewLosses()
    {
        // The tutorial takes care of the army itself
        if (qz_tutorialmanager.isTutorialRunning)
            return false;
        var state = Session.Now.Of<SessionState>();
        var losses = VillageMain.instance!.CheckReStore();
        var areNew = losses > 0 && losses != state.knownLosses;
        state.knownLosses = losses;
        return areNew;
    }

    /// <summary>Shows a message, and then offers to refill all squads.</summary>
    /// <param name="complete">Called once the squads are full, to continue with what the player was about to do.</param>
    public static void Warn(string words, Action? complete = null) => PopUp.ShowAlert(Lang.Get(words), () => OfferRefill(complete));

    static void OfferRefill(Action? complete)
    {
        if (VillageMain.instance!.CheckUnitReword())
            UI_Manager.inst!.Open<qz_popupAssembly>(qz_popupAssembly.Template.Path)?.Init(complete);
        else if (TFGrid.gridMyVill)
        {
            // There are no squads yet that could be refilled
            TFGrid.instance!.CloseWindows();
            UI_Manager.inst!.TotalDeployMentOpen();
        }
    }
}
