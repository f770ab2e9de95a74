namespace Foothold.Client;

public sealed partial class qz_shipspecificdata
{
    /// <summary>Sets the ship of another player; SetSkillList then shows its skills.</summary>
    public void SetDataVisit(SpecShip.Info info) => thisship = info;
}
