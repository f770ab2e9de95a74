namespace Foothold.Rules;

public static class CampaignTerms
{
    /// <summary>What rows and records of a stage call its three orders. Each that is carried out brings a star.</summary>
    public static readonly string[] Orders = ["mission_a", "mission_b", "mission_c"];
}
