namespace Foothold.Client;

public sealed partial class BuildingResearch
{
    public bool GetUnderResearching() => Building.underResearching;

    /// <summary>Asks the server to complete research whose time is up, or announces what it has already completed.</summary>
    /// <param name="speedUp">Ignored: the record shows whether the player has paid.</param>
    public void CompleteResearchTime(bool speedUp)
    {
        if (GetUnderResearching())
            ResetCrt();
        CheckUnderResearching();
    }

    /// <summary>Forgets the research on display, before the building is set up again.</summary>
    public void ResetCrt() => ProgressDelete();

    /// <summary>Ends the research, after it has been paid for. False if none is under way.</summary>
    public bool CashCompleteResearch() => Building.EndWork(ActState.Research);
}
