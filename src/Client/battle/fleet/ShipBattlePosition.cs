namespace Foothold.Client;

/// <summary>The positions for ships off a coast.</summary>
public sealed partial class ShipBattlePosition : Component
{
    public enum ShipDirection
    {
        ToLeft,
        ToRight,
    }

    public sealed record ShipPositionEntity(SceneObject transform, ShipDirection direction);

    public ShipPositionEntity[] shipEntities = [];

    /// <summary>The parent of the player's ships in a battle.</summary>
    public static SceneObject shipContainer => World.Current.Find("/SHIPS") ?? new("SHIPS");
}
