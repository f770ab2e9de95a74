namespace Foothold.Client;

/// <summary>Nobody is left to fight.</summary>
static class EmptyArmy
{
    /// <summary>Whoever wants to fight all the same is told why he can't.</summary>
    public static bool Refuses(string words)
    {
        if (UserData.instance!.GetHoldingUnits() > 0)
            return false;
        Tell(words);
        return true;
    }

    /// <summary>Says so, and offers to call everybody up again.</summary>
    /// <param name="complete">What the player wanted: it goes on once his squads are complete.</param>
    public static void Tell(string words, Action? complete = null) => PopUp.ShowAlert(Lang.Get(words), () => CallUp(complete));

    static void CallUp(Action? complete)
    {
        if (VillageMain.instance!.CheckUnitReword())
            UI_Manager.inst!.Open<qz_popupAssembly>(qz_popupAssembly.Template.Path)?.Init(complete);
        else if (TFGrid.gridMyVill)
        {
            // Nobody was chosen yet who could be called up
            TFGrid.instance!.CloseWindows();
            UI_Manager.inst!.TotalDeployMentOpen();
        }
    }
}
