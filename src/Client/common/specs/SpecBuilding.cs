namespace Foothold.Client;

public abstract partial class SpecBuilding : Rules.SpecBuilding
{
    public new partial class Info(Json row) : Rules.SpecBuilding.Info(row);
}
