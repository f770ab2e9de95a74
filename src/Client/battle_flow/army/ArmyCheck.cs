namespace Foothold.Client;

/// <summary>Stops players who have no soldiers left from starting a battle.</summary>
static class ArmyCheck
{
    /// <summary>If the player has no soldiers, tells them why they can't fight, and returns true.</summary>
    public static bool WarnIfEmpty(string words)
    {
        if (UserData.instance!.GetHoldingUnits() > 0)
            return false;
        Warn(words);
        return true;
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
