namespace Foothold.Client;

public sealed partial class qz_tutorialdata
{
    public float introTriumpXpos => 36.5f;

    /// <summary>The kinds of units that players of both nations land in the opening battle.</summary>
    public List<int> usableUnit => [.. introStage["myUnit_U"].Concat(introStage["myUnit_G"]).Select(squad => squad.GarrisonType)];
}
