namespace Foothold.Client;

public sealed partial class ShipBattlePosition
{
    public static ShipBattlePosition? instance => World.The<ShipBattlePosition>();
}
