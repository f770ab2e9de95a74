namespace Foothold.Rules;

/// <summary>The scenes in which the stages of campaigns are played.</summary>
public enum CampaignScene
{
    StageCoast,
    StageRiver,
    StagePlain,
}
