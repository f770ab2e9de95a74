namespace Foothold.Rules;

public static class CampaignRules
{
    /// <summary>The field names of a stage's three missions, in rows and records. Each completed mission earns a star.</summary>
    public static readonly string[] MissionFields = ["mission_a", "mission_b", "mission_c"];
}
