namespace Foothold.Client;

public sealed partial class BuildingResearch
{
    /// <summary>Offers to end the research for gems. False when there is none.</summary>
    public bool CashCompleteResearch() => Work.OfferEnd(ActState.Research);
}
