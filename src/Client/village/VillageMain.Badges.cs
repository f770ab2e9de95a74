namespace Foothold.Client;

/// <summary>What lights up when something can be done.</summary>
public sealed partial class VillageMain
{
    public void BuildingUpgradeCheck() { }
    public void CheckSkillUp() { }
}
