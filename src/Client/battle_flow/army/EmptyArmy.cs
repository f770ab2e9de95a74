namespace Foothold.Client;

/// <summary>Nobody is left to fight.</summary>
static class EmptyArmy
{
    /// <summary>Tells a player without soldiers why they can't fight.</summary>
    public static bool Refuses(string words)
    {
        if (UserData.instance!.GetHoldingUnits() > 0)
            return false;
        Warn(words);
        return true;
    }

    /// <summary>Says so, and offers to refill all squads.</summary>
    /// <param name="complete">What the player was about to do: it continues once the squads are full.</param>
    public static void Warn(string words, Action? complete = null) => PopUp.ShowAlert(Lang.Get(words), () => CallUp(complete));

    static void CallUp(Action? complete)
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
