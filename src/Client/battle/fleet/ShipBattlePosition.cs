namespace Foothold.Client;

/// <summary>Where ships lie before a coast.</summary>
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
