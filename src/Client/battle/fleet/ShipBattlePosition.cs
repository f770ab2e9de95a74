namespace Foothold.Client;

/// <summary>The positions for ships off a coast.</summary>
public sealed class ShipBattlePosition : Component
{
    public enum ShipDirection
    {
        ToLeft,
        ToRight,
    }

    public sealed record ShipPositionEntity(SceneObject transform, ShipDirection direction);

    public ShipPositionEntity[] shipEntities = [];
}
