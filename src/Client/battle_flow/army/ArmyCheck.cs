namespace Foothold.Client;

/// <summary>Stops players who have no soldiers left from starting a battle, and reminds those who have lost some.</summary>
static class ArmyCheck
{
    sealed class SessionState
    {
        public bool wasOfferedRefill;
    }

    /// <summary>Whether the player has been offered to refill the squads since they last fought.</summary>
    internal static ref bool WasOfferedRefill => ref Session.Now.Of<SessionState>().wasOfferedRefill;

    /// <summary>
    /// Begins a battle once the server has answered all orders: only then is the army complete. If soldiers are missing, the player
    /// is first offered to replace them, but only once after each battle.
    /// </summary>
    /// <param name="warning">The text key that tells players who have no soldiers why they can't fight.</param>
    /// <param name="caller">The window with the button. If it is closed before that, the player stays where they are.</param>
    public static void March(string warning, Action begin, Component? caller = null) =>
        UserData.AfterOrders(
            () =>
            {
                if (UserData.instance!.GetHoldingUnits() == 0)
                    Warn(warning, GoOn);
                // The tutorial takes care of the army itself
                else if (!WasOfferedRefill && !qz_tutorialmanager.isTutorialRunning && VillageMain.instance!.CheckUnitReword())
                {
                    WasOfferedRefill = true;
                    OfferRefill(GoOn);
                }
                else
                    begin();

                void GoOn()
                {
                    if (caller is not { IsDestroyed: true })
                        March(warning, begin, caller);
                }
            },
            caller,
            withArmy: true
        );

    /// <summary>Shows a message, and then offers to refill all squads.</summary>
    /// <param name="complete">Called once the squads are full, to continue with what the player was about to do.</param>
    public static void Warn(string words, Action complete) => PopUp.ShowAlert(Lang.Get(words), () => OfferRefill(complete));

    static void OfferRefill(Action complete)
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
