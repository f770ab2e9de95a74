namespace Foothold.Client;

public sealed partial class BuildingResearch
{
    /// <summary>Offers to finish the research for gems. False if none is under way.</summary>
    public bool CashCompleteResearch() => Work.OfferEnd(ActState.Research);
}
